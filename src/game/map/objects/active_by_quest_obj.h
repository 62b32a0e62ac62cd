#pragma once

#include <vector>

#include "base/enum_names.h"
#include "base/task.h"
#include "engine/ui/image.h"

namespace QX {

struct UserData;

#define ACTIVE_QUEST_TYPES(X) \
    X(None, 0)                \
    X(IsOpened, 1)            \
    X(IsCleared, 2)
BASE_ENUM(ActiveQuestType, ACTIVE_QUEST_TYPES)

// What must have become of a quest of the main board.
struct ActiveByQuestData {
    int questId = 0;
    ActiveQuestType activeQuestType = ActiveQuestType::None;

    bool CheckCondition(const UserData& player) const;
    static void Members(base::MembersOf<ActiveByQuestData>& list);
};

// Comes or goes for good once all its conditions hold. For something that comes and later goes, put one into
// another.
class ActiveByQuestObj final : public engine::Component {
  public:
    bool DependsOn(int quest) const;
    bool IsDue() const;  // its conditions hold, and it has not changed yet
    void Check(bool isAtStart);

    static void Members(base::MembersOf<ActiveByQuestObj>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    base::Task<> FadeAndSwitch();

    std::vector<ActiveByQuestData> questDatas_;
    bool onOff_ = false, initOnOff_ = false, isFaded_ = false;
    bool isDone_ = false;
    UserData* userData_ = nullptr;
};

}  // namespace QX
