/*
 * Declares a drop-down list of names and the cell that stands for one of them. DropDown is the
 * source of its own engine::ListView: it answers how many cells there are, how high they are, and
 * which cell belongs to an index.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/list_view.h"
#include "engine/ui/text.h"

namespace QX {

class DropDown;

// One name in the open list; a tap on it goes to the owner's Choose.
class DropDownOption final : public engine::ListCell {
  public:
    void Show(DropDown& owner, const std::string& name);
    static void Members(base::MembersOf<DropDownOption>& list);
    void Construct(base::Container&) override;

  private:
    engine::Ref<engine::Text> name_;
    // Empty until Show; a tap before that is ignored.
    engine::Ref<DropDown> owner_;
};

// Shows the chosen one of several names. A tap opens the list of all.
class DropDown final : public engine::Component, public engine::IListSource {
  public:
    void SetOptions(std::vector<std::string> options);  // the first one is chosen
    int Value() const { return value_; }                // its place in the list
    // For setting up: the name changes but Changes() stays silent. A place outside the options
    // throws.
    void SetValueWithoutEvent(int value);
    base::Observable<int> Changes() const { return changes_.AsObservable(); }
    // What a tap on an option calls: closes the list, and emits through Changes() if the place is
    // a different one.
    void Choose(int value);

    static void Members(base::MembersOf<DropDown>& list);
    void Construct(base::Container&) override;

    int GetNumberOfCells(engine::ListView&) override { return static_cast<int>(options_.size()); }
    float GetCellViewSize(engine::ListView&, int) override { return rowHeight_; }
    engine::ListCell* GetCellView(engine::ListView& list, int index) override;

  private:
    engine::Ref<engine::Button> button_;
    engine::Ref<engine::Text> name_;
    engine::Ref<engine::ListView> list_;
    const engine::Template* row_ = nullptr;
    float rowHeight_ = 64;
    std::vector<std::string> options_;
    int value_ = 0;
    base::Subject<int> changes_;
};

}  // namespace QX
