#include "game/data/save/episode_data_local.h"

namespace QX {

const base::MemberTable& EpisodeProgressInfo::Members() {
    using Self = EpisodeProgressInfo;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("episodeCode", &Self::episodeCode)
                                               .Add("episodeClearReward", &Self::episodeClearReward)
                                               .Add("isProloguePlayed", &Self::isProloguePlayed)
                                               .Add("isEpiloguePlayed", &Self::isEpiloguePlayed)
                                               .Add("isOpened", &Self::isOpened)
                                               .AddArray("selectedSlotItems", &Self::selectedSlotItems)
                                               .AddComputed<&Self::episodeNo>("episodeNo")
                                               .AddComputed<&Self::episodeSubNo>("episodeSubNo")
                                               .AddComputed<&Self::episodeTitleKey>("episodeTitleKey")
                                               .AddComputed<&Self::episodeDescKey>("episodeDescKey")
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& EpisodeDataLocal::Members() {
    using Self = EpisodeDataLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("currentEpisodeCode", &Self::currentEpisodeCode)
                                               .Add("lastEpisodeCode", &Self::lastEpisodeCode)
                                               .Add("finalEpisodeCode", &Self::finalEpisodeCode)
                                               .Add("episodeProgressInfo", &Self::episodeProgressInfo)
                                               .Add("EpisodeSaveData", &Self::EpisodeSaveData)
                                               .AddComputed<&Self::currentEpisodeNo>("currentEpisodeNo")
                                               .AddComputed<&Self::currentEpisodeSubNo>("currentEpisodeSubNo")
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
