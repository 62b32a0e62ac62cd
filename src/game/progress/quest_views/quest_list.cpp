/*
 * Builds the quest list, turns progress objects into cells and sends a tap on a cell to the place
 * where the quest goes on. UIViewQuest reloads the controller when it starts to show; the
 * controller gathers, sorts and keeps the progresses, and the scroller then asks it for cells by
 * index. Both cell types keep the shared progress given to SetData, because a later tap reads it
 * again. Construct has to run before SetData and before a tap, since it resolves the services that
 * they use.
 */
#include "game/progress/quest_views/quest_list.h"

#include <algorithm>
#include <iterator>

#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/data/episode/global_functions.h"
#include "game/progress/customers/event_customer_controller.h"
#include "game/progress/customers/way_to_item.h"
#include "game/progress/quest/quest_manager.h"
#include "game/ui/home_map.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/screen_manager.h"

namespace QX {

// Looks upwards from the cell for its view, so cells need no pointer to it. A cell outside a
// UIViewQuest hides nothing.
static void HideList(const engine::Component& cell) {
    if (auto* const list = cell.GetObject().GetInParents<UIViewQuest>()) list->Hide();
}

// --- QuestScrollerCellView ------------------------------------------------------------------------------

void QuestScrollerCellView::Construct(base::Container& scene) {
    customQuests_ = &scene.Resolve<ICustomQuests>();
    screenManager_ = &scene.Resolve<ScreenManager>();
    homeMap_ = &scene.Resolve<IHomeMap>();
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonShow_).Subscribe([this](base::Unit) { OnClickShow(); });
}

// The progress must not be null: it is dereferenced at once. It is stored first, so the reference
// used below stays valid for as long as the cell keeps this quest.
void QuestScrollerCellView::SetData(std::shared_ptr<const IQuestProgress> shown) {
    quest_ = std::move(shown);
    const IQuestProgress& quest = *quest_;
    goIsComplete_->SetActive(quest.IsComplete());
    if (dynamic_cast<const ICustomQuestProgress*>(&quest))
        dec_->SetCustomQuestId(quest.Id());
    else
        dec_->SetQuestId(quest.Id());
    SetCustomer(quest);

    // At most one of the two casts is expected to matter for the layout; a quest of another kind
    // gets null from both and shows neither item rows nor a level.
    const auto* const items = dynamic_cast<const QuestProgressItem*>(&quest);
    const auto* const level = dynamic_cast<const QuestProgressLevel*>(&quest);
    // Only a quest with an empty type has its reward looked up. Any other counts as 0, which
    // switches off the parent of the pay text, and so whatever else stands under that parent.
    const int pay = quest.Type().empty() ? DataQuest::GetReward(quest.Id()) : 0;
    pay_->GetObject().Parent()->SetActive(pay > 0);
    pay_->SetText(GlobalFunctions::GetAmountWithComma(pay));
    // An empty vector is passed on purpose when the quest asks for no items: FillRows then
    // switches every row off instead of leaving earlier ones visible.
    FillRows(listItem_, items ? items->Items : std::vector<QuestProgressItem::Item>());
    // Level and event level exclude each other. With LevelGoal 12 and an empty TargetEvent, level_
    // shows "12" and eventLevel_ is off; with a TargetEvent it is the other way round. Without a
    // level quest both are off.
    level_->GetObject().SetActive(level && level->TargetEvent.empty());
    eventLevel_->GetObject().SetActive(level && !level->TargetEvent.empty());
    if (level) (level->TargetEvent.empty() ? level_ : eventLevel_)->SetText(std::to_string(level->LevelGoal));
}

// Portrait and description share the cell: exactly one of them is on. The description therefore
// also serves as the fallback when no sprite is found.
void QuestScrollerCellView::SetCustomer(const IQuestProgress& quest) {
    const engine::Sprite* portrait = nullptr;
    // The table row is tried first and only for an empty type. A custom quest gets its actor's
    // face if there is no such row; any other quest without a row ends with no portrait.
    if (const auto* const row = quest.Type().empty() ? DataQuest::GetData(quest.Id()) : nullptr)
        portrait = AtlasSetting::GetEventCustomer(row->Actor);
    else if (dynamic_cast<const ICustomQuestProgress*>(&quest))
        portrait = AtlasSetting::GetFace(customQuests_->GetActor(quest.Id()));
    customer_->GetObject().SetActive(portrait != nullptr);
    dec_->GetObject().SetActive(portrait == nullptr);
    if (portrait) customer_->SetSprite(portrait);
}

// The list is hidden first, whichever way the tap leads. A complete custom quest goes to its bed
// on the grounds; an unfinished custom quest and any other quest lead to the board.
void QuestScrollerCellView::OnClickShow() {
    HideList(*this);
    const auto* const place = dynamic_cast<const ICustomQuestProgress*>(quest_.get());
    if (place && quest_->IsComplete()) {
        // Map, area and index are captured by themselves, not through the cell, so the callback
        // does not depend on which quest the cell holds when it runs.
        const auto show = [map = homeMap_, area = place->AreaKey(), bed = place->ObjIndex()] {
            map->ShowBed(area, bed);
        };
        return screenManager_->TransitionLobby(LobbyPlace::Grounds, show);
    }
    // Custom quests are left out here, so only the others have an event customer pointed at before
    // the way to the board is taken.
    if (!place) EventCustomerController::PointAt(quest_->Id());
    LeadToBoard(GetScene().Container(), *quest_);
}

void QuestScrollerCellView::Members(base::MembersOf<QuestScrollerCellView>& list) {
    list.Add("ListItem", &QuestScrollerCellView::listItem_)
        .Add("Level", &QuestScrollerCellView::level_)
        .Add("EventLevel", &QuestScrollerCellView::eventLevel_)
        .Add("Dec", &QuestScrollerCellView::dec_)
        .Add("Customer", &QuestScrollerCellView::customer_)
        .Add("ButtonShow", &QuestScrollerCellView::buttonShow_)
        .Add("Pay", &QuestScrollerCellView::pay_)
        .Add("GoIsComplete", &QuestScrollerCellView::goIsComplete_);
}
ENGINE_COMPONENT(QuestScrollerCellView)

// --- OpenEventScrollerCellView --------------------------------------------------------------------------

void OpenEventScrollerCellView::Construct(base::Container& scene) {
    screenManager_ = &scene.Resolve<ScreenManager>();
    homeMap_ = &scene.Resolve<IHomeMap>();
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonShow_).Subscribe([this](base::Unit) { OnClickShow(); });
}

void OpenEventScrollerCellView::SetData(std::shared_ptr<const IQuestProgress> event) {
    event_ = std::move(event);
    // The cast also yields null for a null event. The texts then stay as they are, and a tap does
    // no more than hide the list.
    const auto* const local = dynamic_cast<const ILocalEventProgress*>(event_.get());
    if (!local) return;
    textName_->SetTerm(local->NameKey());
    textDesc_->SetTerm(local->DescKey());
    // The order of the tests matters: an event that has begun and also has its reward waiting
    // shows "Tooltip_Receive", not "Popup_btn_Continue".
    textShow_->SetTerm(local->IsReward()  ? "Tooltip_Receive"
                       : local->IsBegun() ? "Popup_btn_Continue"
                                          : "Text_Start");
}

void OpenEventScrollerCellView::OnClickShow() {
    HideList(*this);
    const auto* const local = dynamic_cast<const ILocalEventProgress*>(event_.get());
    if (!local) return;
    const auto show = [map = homeMap_, area = local->AreaKey(), index = local->ObjIndex()] {
        map->Show(area, index);
    };
    screenManager_->TransitionLobby(LobbyPlace::Grounds, show);
}

void OpenEventScrollerCellView::Members(base::MembersOf<OpenEventScrollerCellView>& list) {
    list.Add("TextName", &OpenEventScrollerCellView::textName_)
        .Add("TextDesc", &OpenEventScrollerCellView::textDesc_)
        .Add("TextShow", &OpenEventScrollerCellView::textShow_)
        .Add("ButtonShow", &OpenEventScrollerCellView::buttonShow_);
}
ENGINE_COMPONENT(OpenEventScrollerCellView)

// --- QuestScrollerController ----------------------------------------------------------------------------

void QuestScrollerController::Construct(base::Container& scene) {
    questManager_ = &scene.Resolve<QuestManager>();
    customQuests_ = &scene.Resolve<ICustomQuests>();
    localEvent_ = &scene.Resolve<ILocalEvent>();
    // Comes last so that the services are already set should the scroller call back at once;
    // datas_ is still empty then and gives 0 cells.
    scroller_->SetSource(this);
}

void QuestScrollerController::Reload() {
    datas_ = questManager_->GetSortProgresses();
    std::ranges::copy(customQuests_->GetCurrentQuestProgresses(), std::back_inserter(datas_));
    // Higher SortOrder comes first, and the stable sort keeps equal ones as they were gathered,
    // managed quests before custom ones. Managed A(2), B(0) and custom C(2), D(5) become D, A, C,
    // B.
    std::ranges::stable_sort(datas_, std::greater{}, [](const auto& quest) { return quest->SortOrder(); });
    // Inserted after the sort, so the event heads the list whatever its SortOrder is. Without an
    // event nothing is added.
    if (auto event = localEvent_->GetProgress()) datas_.insert(datas_.begin(), std::move(event));
    empty_->SetActive(datas_.empty());
    // Must follow the last change to datas_, because cell indexes refer to positions in it.
    scroller_->ReloadData();
}

engine::ListCell* QuestScrollerController::GetCellView(engine::ListView& list, int index) {
    // An index outside datas_ throws; a negative one turns into a huge unsigned value and throws
    // as well.
    const auto& quest = datas_.at(static_cast<std::size_t>(index));
    // The type string picks the template, and the template has to carry the matching cell class.
    // Otherwise the cast fails and null is returned to the scroller.
    if (quest->Type() == "OpenedEvent") {
        auto* const cell = dynamic_cast<OpenEventScrollerCellView*>(list.GetCell(*eventOpenTemplate_));
        if (cell) cell->SetData(quest);
        return cell;
    }
    auto* const cell = dynamic_cast<QuestScrollerCellView*>(list.GetCell(*eventTemplate_));
    if (cell) cell->SetData(quest);
    return cell;
}

void QuestScrollerController::Members(base::MembersOf<QuestScrollerController>& list) {
    list.Add("Scroller", &QuestScrollerController::scroller_)
        .Add("Empty", &QuestScrollerController::empty_)
        .Add("EventTemplate", &QuestScrollerController::eventTemplate_)
        .Add("EventOpenTemplate", &QuestScrollerController::eventOpenTemplate_)
        .Add("CellViewSize", &QuestScrollerController::cellViewSize_);
}
ENGINE_COMPONENT(QuestScrollerController)

// --- UIViewQuest ----------------------------------------------------------------------------------------

void UIViewQuest::OnStartShow() {
    UIViewBase::OnStartShow();
    // Reloads at each show, so the list reflects the quests as they are at that moment.
    controller_->Reload();
}
void UIViewQuest::Members(base::MembersOf<UIViewQuest>& list) {
    list.Add("Controller", &UIViewQuest::controller_).Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewQuest)

}  // namespace QX
