/*
 * Fills one row of the room list from the saved data. InitItem works out whether the room is
 * locked, finished or in between, and Show puts that on the widgets.
 */
#include "game/episode/views/episode_list_item.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/tables/story_rows.h"
#include "game/episode/flow/episode_manager.h"
#include "game/util/loc_format.h"

namespace QX {

void EpisodeListItem::InitItem(int episodeCode, const EpisodeDataLocal& episode) {
    const auto episodes = GameTables::GetAll<EpisodeListRow>();
    const auto row = std::ranges::find(episodes, episodeCode, &EpisodeListRow::id);
    if (row != episodes.end()) GameUtils::LocFormat(*titleText_, "Dialogue/" + row->title);
    // Save data outweighs the order of codes. With 4 as the furnished code and nothing saved, 5 is
    // locked and 3 counts as finished; once 5 has save data, it is open.
    const int furnished = episode.FurnishedCode();
    const bool isBegun = episode.EpisodeSaveData.contains(episodeCode);
    const bool isLocked = episodeCode > furnished && !isBegun;
    const bool isFinished = episode.IsFinished(episodeCode) || (episodeCode < furnished && !isBegun);
    const std::string picture = "Img_episode_" + std::to_string(episodeCode);
    bgImg_->SetSprite(AtlasSetting::GetEpisodeBg(isLocked ? picture + "_before" : picture));
    // Only a room that is neither locked nor finished is asked for its progress.
    Show(isLocked ? 0 : isFinished ? 1 : episode.GetProgressOf(episodeCode), isLocked, isFinished);
    // Without a manager no room counts as shown, so having save data is then enough for a visit.
    const bool isHere = EpisodeManager::Instance && EpisodeManager::Instance->IsShown(episodeCode);
    buttonVisit_->GetObject().SetActive(isBegun && !isHere);
}

void EpisodeListItem::Show(float progress, bool isLocked, bool isFinished) {
    progressSlider_->SetValue(progress);
    // The cast cuts off the fraction: 0.999 reads 99%, not 100%.
    sliderText_->SetText(std::to_string(static_cast<int>(progress * 100)) + "%");
    unlockObject_->SetActive(isLocked);
    checkObject_->SetActive(isFinished);
}

void EpisodeListItem::Members(base::MembersOf<EpisodeListItem>& list) {
    list.Add("Picture", &EpisodeListItem::bgImg_)
        .Add("Slider", &EpisodeListItem::progressSlider_)
        .Add("Title", &EpisodeListItem::titleText_)
        .Add("SliderText", &EpisodeListItem::sliderText_)
        .Add("Locked", &EpisodeListItem::unlockObject_)
        .Add("Finished", &EpisodeListItem::checkObject_)
        .Add("Visit", &EpisodeListItem::buttonVisit_);
}
ENGINE_COMPONENT(EpisodeListItem)

}  // namespace QX
