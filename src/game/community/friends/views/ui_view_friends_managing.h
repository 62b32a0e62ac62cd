#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/pager_view.h"
#include "engine/ui/text.h"
#include "game/community/friends/views/managing_lists.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct ProfileDataLocal;

// Where friends are found, accepted and removed: a page for each.
class UIViewFriendsManaging final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewFriendsManaging> Instance;

    base::Task<> SetViewAsync();  // where the player left it, or on the first page

    static void Members(base::MembersOf<UIViewFriendsManaging>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    void OnClosed() override;

  private:
    void OnSelectionChange(int page);
    UIViewFriends_BaseList& ListOf(int page) const { return *pages_[static_cast<std::size_t>(page)]; }

    engine::Ref<engine::PagerView> ScrollRect;
    std::vector<engine::Ref<UIViewFriends_BaseList>> pages_;
    engine::Ref<engine::Text> Text_MyName;
    engine::Ref<engine::Image> portrait_;
    FriendsManager* _friendsManager = nullptr;
    const ProfileDataLocal* _profileData = nullptr;
    bool CheckVisible = false;
};

}  // namespace QX
