#pragma once

#include <optional>

#include "base/task.h"
#include "engine/core/object.h"
#include "engine/core/template.h"
#include "game/progress/customers/event_customer.h"

namespace QX {

// Who can be served now stands in front, then who has waited longest.
class EventCustomerSiblingSort final : public engine::Component {
  public:
    void Sort();
    static bool Compare(const EventCustomer& lhs, const EventCustomer& rhs);  // whether lhs comes first
};

// A place for one customer.
class EventCustomerSlot final : public engine::Component {
  public:
    bool IsEmpty() const { return GetObject().ChildCount() == 0; }
    void Set(EventCustomer& customer) { customer_ = customer; }

  private:
    engine::Ref<EventCustomer> customer_;
};

// The customers above the board, one for each open wish. They come anew whenever a board is entered.
class EventCustomerController final : public engine::Component {
  public:
    // Whose wish this is shows himself when he comes.
    static void PointAt(int questId) { sought_ = questId; }

    void InitQuest();
    base::Task<> AddQuest(int questId, float delay, base::CancelSource cancel);
    void Dispose();

    static void Members(base::MembersOf<EventCustomerController>& list);
    void Construct(base::Container& scene) override;

  private:
    bool IsSomebodyLeaving() const;
    void FitContent();
    void ShowSought(EventCustomer& customer);

    static inline std::optional<int> sought_;
    const engine::Template* customer_ = nullptr;
    engine::Ref<engine::Object> content_, nobody_;  // nobody_: shown while there is no wish
    engine::Ref<EventCustomerSiblingSort> sort_;
    base::Container* scene_ = nullptr;
    ICustomerQuests* quests_ = nullptr;
    base::CancelSource visit_;  // of the board: customers on their way turn back when it is left
    base::Subscription added_, counted_;
};

}  // namespace QX
