/*
 * Builds one item for each row of the episode table whenever the list is shown, and scrolls to the
 * room that is on display. A click on an item travels through its Visits stream to Visit, which
 * hides the list and hands the code to the episode manager.
 */
#include "game/episode/views/ui_view_episode_list.h"

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/story_rows.h"
#include "game/episode/flow/episode_manager.h"
#include "game/episode/views/episode_list_item.h"

namespace QX {

void UIViewEpisodeList::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    userData_ = &scene.Resolve<UserData>();
}

void UIViewEpisodeList::ShowWithParam() {
    // The items of the last showing must go first, or each room would appear twice.
    for (const auto& object : objs_)
        if (object) object->Destroy();
    objs_.clear();
    Show();
    InitList();
}

void UIViewEpisodeList::Visit(int code) {
    Hide();
    if (EpisodeManager::Instance) EpisodeManager::Instance->Visit(code);
}

void UIViewEpisodeList::InitList() {
    constexpr float width = 900.982f, rowHeight = 380;
    engine::Object& content = *scroll_->Content();
    const EpisodeDataLocal& episode = *userData_->Episode;
    float current = 0;
    for (const EpisodeListRow& row : GameTables::GetAll<EpisodeListRow>()) {
        // The count before the push is this row's index. If no row matches, the list opens at the
        // top.
        if (row.id == episode.shownCode) current = static_cast<float>(objs_.size());
        engine::Object& item = GetScene().GetApp().Templates().Instantiate(*item_, content);
        auto& room = item.Need<EpisodeListItem>();
        room.InitItem(row.id, episode);
        room.Subscriptions() += room.Visits().Subscribe([this, code = row.id](base::Unit) { Visit(code); });
        objs_.push_back(item);
    }
    // Five rooms make 5 * 380 = 1900 of height; the third has index 2 and is scrolled to 760.
    content.GetTransform().SetSizeDelta({width, static_cast<float>(objs_.size()) * rowHeight});
    scroll_->SetOffset({0, current * rowHeight});
}

void UIViewEpisodeList::Members(base::MembersOf<UIViewEpisodeList>& list) {
    list.Add("Scroll", &UIViewEpisodeList::scroll_)
        .Add("Item", &UIViewEpisodeList::item_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewEpisodeList)

}  // namespace QX
