#include "game/progress/quest_views/quest_buttons.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/progress/quest/quest_manager.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void ButtonQuest::Construct(base::Container& scene) {
    Subscriptions() += OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([](base::Unit) {
        if (IDecoration::Instance) IDecoration::Instance->ShowList();
    });
    Subscriptions() +=
        scene.Resolve<MergeBoardManager>().BoardIdent().Subscribe([this](MergeBoardIdent live) {
            GetObject().SetActive(live == MergeBoardIdent::Main || live == MergeBoardIdent::None);
        });
}
ENGINE_COMPONENT(ButtonQuest)

void QuestNoticeCompleteCount::Construct(base::Container& scene) {
    OnCount(0);
    auto count = scene.Resolve<QuestManager>().CompleteCount().AsObservable();
    auto* const grounds = scene.TryResolve<ICustomQuests>();
    if (!grounds) {
        Subscriptions() += count.Subscribe([this](int main) { OnCount(main); });
        return;
    }
    Subscriptions() +=
        CombineLatest(count, grounds->CompleteCount().AsObservable()).Subscribe([this](const auto& counts) {
            OnCount(std::get<0>(counts) + std::get<1>(counts));
        });
}

void QuestNoticeCompleteCount::OnCount(int count) {
    if (textCount_) textCount_->SetText(std::to_string(count));
    GetObject().SetActive(count > 0);
}

const base::MemberTable& QuestNoticeCompleteCount::Members() {
    static const base::MemberTable table = base::MembersOf<QuestNoticeCompleteCount>()
                                               .Add("TextCount", &QuestNoticeCompleteCount::textCount_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(QuestNoticeCompleteCount)

}  // namespace QX
