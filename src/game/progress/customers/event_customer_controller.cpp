/*
 * Fills the strip above the board with a card for each open quest that needs something, and keeps
 * the cards in order. Entering InGame leads to InitQuest, which picks the quests of the current
 * board, listens to their open set and starts one AddQuest task per id. Leaving the screen goes
 * through Dispose, which stops the tasks still on their way by means of visit_. The sought id is
 * static, so it can be set from elsewhere before the board is entered, and it is forgotten once
 * its card is shown or the screen is left.
 */
#include "game/progress/customers/event_customer_controller.h"

#include <algorithm>
#include <tuple>

#include "engine/core/app.h"
#include "engine/core/scene.h"
#include "engine/tween/tween.h"
#include "engine/ui/layout.h"
#include "engine/ui/members.h"
#include "engine/ui/scroll_area.h"
#include "game/board/merge_board_manager.h"
#include "game/progress/customers/event_customer.h"
#include "game/progress/quest/quest_manager.h"
#include "game/ui/screen_manager.h"

namespace QX {

static constexpr engine::Vec2 CardSize{486, 300};
static constexpr float ArrivalSeconds = 0.5f;

// --- EventCustomerSiblingSort ---------------------------------------------------------------------------

bool EventCustomerSiblingSort::Compare(const EventCustomer& lhs, const EventCustomer& rhs) {
    // Tuples compare from left to right and false sorts before true, so completeness outweighs the
    // id. A complete quest 7 gives (false, 7) and an incomplete quest 3 gives (true, 3), so 7
    // comes first; among equals the lower id does.
    const auto key = [](const EventCustomer& customer) {
        return std::tuple(!customer.IsComplete(), customer.QuestId());
    };
    return key(lhs) < key(rhs);
}

void EventCustomerSiblingSort::Sort() {
    auto customers = GetObject().AllInChildren<EventCustomer>(false);
    std::ranges::sort(customers, [](const auto* lhs, const auto* rhs) { return Compare(*lhs, *rhs); });
    for (EventCustomer* const customer : customers) customer->GetObject().MoveToFront();
}
ENGINE_COMPONENT(EventCustomerSiblingSort)
ENGINE_COMPONENT(EventCustomerSlot)

// --- EventCustomerController ----------------------------------------------------------------------------

void EventCustomerController::Construct(base::Container& scene) {
    scene_ = &scene;
    auto& screen = scene.Resolve<ScreenManager>().ScreenState();
    Subscriptions() += screen.AsObservable()
                           .Where([](ScreenState state) { return state == ScreenState::InGame; })
                           .BatchFrame()
                           .Subscribe([this](base::Unit) { InitQuest(); });
    Subscriptions() += screen.Subscribe([this](ScreenState state) {
        if (state == ScreenState::InGame) return;
        Dispose();
        sought_.reset();
    });
}

void EventCustomerController::InitQuest() {
    Dispose();
    const auto& boards = ICustomerQuests::OfBoard;
    // A board without an entry of its own falls back to the QuestManager.
    const auto own = boards.find(scene_->Resolve<MergeBoardManager>().BoardIdent().Value());
    quests_ = own == boards.end() ? &scene_->Resolve<QuestManager>() : own->second;

    const auto& open = quests_->ObservableOpen();
    // The task gets its own copy of visit_ as it is when the task starts, so it stays tied to that
    // visit even after Dispose has put a new source in the member.
    const auto add = [this](int id) { base::Start(GetLife(), AddQuest(id, ArrivalSeconds, visit_)); };
    added_ = open.ObserveAdd().Subscribe([add](const auto& event) { add(event.Value); });
    counted_ = open.ObserveCountChanged(true).BatchFrame().Subscribe([this](base::Unit) {
        FitContent();
        sort_->Sort();
    });
    // The subscription above reports additions, so the quests that are already open need this pass
    // of their own.
    for (const int id : open) add(id);
}

void EventCustomerController::Dispose() {
    visit_.Cancel();
    // A cancelled source would end the tasks of the next visit at their first wait, hence a fresh
    // one.
    visit_ = {};
    added_ = {};
    counted_ = {};
}

base::Task<> EventCustomerController::AddQuest(int questId, float delay, base::CancelSource cancel) {
    if (!co_await base::Delay(delay, cancel)) co_return;
    // IsLeaving stays true while a served customer holds his place, so newcomers wait until he is
    // gone.
    if (!co_await base::Until([this] { return !IsSomebodyLeaving(); }, cancel)) co_return;
    if (quests_->GetWish(questId).Needs.empty()) co_return;
    engine::Object& card = GetScene().GetApp().Templates().Instantiate(*customer_, *content_, scene_);
    const engine::Ref<EventCustomer> customer = card.Need<EventCustomer>();
    customer->SetEventId(*quests_, questId);
    FitContent();
    sort_->Sort();
    // An empty sought_ is unequal to any id, so only the sought card goes on to the second wait.
    if (questId != sought_ || !co_await base::Delay(ArrivalSeconds, cancel)) co_return;
    if (customer) ShowSought(*customer);  // who was served at once has left by now
}

bool EventCustomerController::IsSomebodyLeaving() const {
    const auto customers = content_->AllInChildren<EventCustomer>(false);
    return std::ranges::any_of(customers, &EventCustomer::IsLeaving);
}

void EventCustomerController::ShowSought(EventCustomer& customer) {
    sought_.reset();
    engine::Object& card = customer.GetObject();
    // The layout has to be up to date before the scroll offset is derived from the card's place.
    engine::RebuildLayout(*content_);
    // The offset is whole cards: sibling index 2 gives 2 * 486 = 972.
    if (auto* const window = content_->GetInParents<engine::ScrollArea>())
        window->SetOffset({CardSize.x * static_cast<float>(card.SiblingIndex()), 0});
    engine::PunchScale(card, {0.12f, 0.12f}, 0.8f, 4);
}

// Sized by the number of open quests, not of cards, so there is room before a card arrives: three
// open quests make 1458.
void EventCustomerController::FitContent() {
    const auto customers = static_cast<float>(quests_->ObservableOpen().Count());
    content_->GetTransform().SetSize({customers * CardSize.x, CardSize.y});
    nobody_->SetActive(customers == 0);
}

void EventCustomerController::Members(base::MembersOf<EventCustomerController>& list) {
    list.Add("Customer", &EventCustomerController::customer_)
        .Add("Content", &EventCustomerController::content_)
        .Add("Sort", &EventCustomerController::sort_)
        .Add("Nobody", &EventCustomerController::nobody_);
}
ENGINE_COMPONENT(EventCustomerController)

}  // namespace QX
