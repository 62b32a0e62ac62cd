/*
 * Keeps the chosen place in a list of names and shows that list while it is open. A tap on the
 * button opens or closes it; the list view asks GetCellView for its rows, each DropDownOption
 * passes its tap to Choose, and Choose closes the list and emits the new place. SetOptions has to
 * come before a value is set.
 */
#include "game/devtools/board/drop_down.h"

#include "engine/ui/members.h"

namespace QX {

void DropDownOption::Construct(base::Container&) {
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe([this](base::Unit) {
        // The index is asked for at the tap, so it is the one the cell has at that moment.
        if (owner_) owner_->Choose(DataIndex());
    });
}

void DropDownOption::Show(DropDown& owner, const std::string& name) {
    owner_ = owner;
    name_->SetText(name);
}

void DropDown::Construct(base::Container&) {
    list_->SetSource(this);
    Subscriptions() += button_->Clicks().Subscribe([this](base::Unit) {
        const bool opens = !list_->GetObject().ActiveSelf();
        list_->GetObject().SetActive(opens);
    });
}

void DropDown::SetOptions(std::vector<std::string> options) {
    options_ = std::move(options);
    list_->ReloadData();
    // Starts again at the first name without an event; with no options at all, at() throws here.
    SetValueWithoutEvent(0);
}

void DropDown::SetValueWithoutEvent(int value) {
    value_ = value;
    name_->SetText(options_.at(static_cast<size_t>(value)));
}

void DropDown::Choose(int value) {
    list_->GetObject().SetActive(false);
    // Choosing the same name again just closes the list.
    if (value == value_) return;
    // Set before the event, so that a listener reading Value() gets the new place.
    SetValueWithoutEvent(value);
    changes_.Emit(value);
}

engine::ListCell* DropDown::GetCellView(engine::ListView& list, int index) {
    // The template must carry a DropDownOption, as the cast does not check it.
    auto* const cell = static_cast<DropDownOption*>(list.GetCell(*row_));
    cell->Show(*this, options_[static_cast<size_t>(index)]);
    return cell;
}

void DropDownOption::Members(base::MembersOf<DropDownOption>& list) {
    list.Add("Name", &DropDownOption::name_);
}
void DropDown::Members(base::MembersOf<DropDown>& list) {
    list.Add("Button", &DropDown::button_)
        .Add("Name", &DropDown::name_)
        .Add("List", &DropDown::list_)
        .Add("Row", &DropDown::row_)
        .Add("RowHeight", &DropDown::rowHeight_);
}
ENGINE_COMPONENT(DropDownOption)
ENGINE_COMPONENT(DropDown)

}  // namespace QX
