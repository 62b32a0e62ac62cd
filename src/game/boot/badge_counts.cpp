/*
 * Binds one BadgeCounts for the scene, a function that turns a badge's kind into a live count. The
 * manager behind a count is resolved when a badge asks for it, not when the binding is made.
 */
#include "game/boot/badge_counts.h"

#include "game/community/friends_manager.h"
#include "game/community/mailbox/mail_list.h"
#include "game/progress/quest/quest_manager.h"
#include "game/ui/misc/count_badge.h"
#include "game/ui/neighbours.h"

namespace QX {

static base::Observable<int> CountOf(BadgeKind kind, base::Container& scene) {
    switch (kind) {
        case BadgeKind::Wishes:
            // A change of either count gives a new sum: 2 complete quests and 3 complete custom
            // ones make 5.
            return CombineLatest(scene.Resolve<QuestManager>().CompleteCount().AsObservable(),
                                 scene.Resolve<ICustomQuests>().CompleteCount().AsObservable())
                .Map([](const auto& counts) { return std::get<0>(counts) + std::get<1>(counts); });
        case BadgeKind::Letters:
            return scene.Resolve<MailList>().Count().AsObservable();
        case BadgeKind::Friends:
            return scene.Resolve<FriendsManager>().TotalCount().AsObservable();
        case BadgeKind::FriendRequests:
            return scene.Resolve<FriendsManager>().RequestCount().AsObservable();
    }
    throw std::logic_error("a badge of no kind");
}

void BindBadgeCounts(base::Container& scene) {
    scene.Single<BadgeCounts>().From([](base::Container& services) {
        // The function holds the container by reference, so it must not be called once the
        // container is gone.
        return std::make_unique<BadgeCounts>(
            BadgeCounts{[&services](BadgeKind kind) { return CountOf(kind, services); }});
    });
}

}  // namespace QX
