#include "game/data/save/settings_local.h"

namespace QX {

SettingsLocal::SettingsLocal() {
    OptionNotification_SpawnerList.Set(ItemCategory::GardenToolbox, true);
    OptionNotification_SpawnerList.Set(ItemCategory::Terrarium, true);
}

const base::MemberTable& SettingsLocal::Members() {
    using Self = SettingsLocal;
    static const base::MemberTable table =
        base::MembersOf<Self>()
            .Add("OptionSoundEffect", &Self::OptionSoundEffect)
            .Add("OptionBGM", &Self::OptionBGM)
            .Add("OptionHaptic", &Self::OptionHaptic)
            .Add("SelectedLanguage", &Self::SelectedLanguage)
            .Add("OptionNotification", &Self::OptionNotification)
            .Add("OptionNotification_Chest", &Self::OptionNotification_Chest)
            .Add("OptionNotification_DailyDeals", &Self::OptionNotification_DailyDeals)
            .Add("OptionNotification_Energy", &Self::OptionNotification_Energy)
            .Add("OptionNotification_SpawnerList", &Self::OptionNotification_SpawnerList)
            .KeepUnknown(&Self::Unknown)
            .Table();
    return table;
}

}  // namespace QX
