/*
 * Gives new settings their first per-category notification switches and ties the settings members
 * to the names they have in the saved document.
 */
#include "game/data/save/settings_local.h"

#include "game/data/enums/item_names.h"

namespace QX {

SettingsLocal::SettingsLocal() {
    // Only these two categories start with an entry, both switched on. For others the dictionary
    // holds nothing until something sets them, so whoever reads it must reckon with a missing key.
    OptionNotification_SpawnerList.Set(ItemCategory::GardenToolbox, true);
    OptionNotification_SpawnerList.Set(ItemCategory::Terrarium, true);
}

void SettingsLocal::Members(base::MembersOf<SettingsLocal>& list) {
    list.Add("OptionSoundEffect", &SettingsLocal::OptionSoundEffect)
        .Add("OptionBGM", &SettingsLocal::OptionBGM)
        .Add("OptionHaptic", &SettingsLocal::OptionHaptic)
        .Add("SelectedLanguage", &SettingsLocal::SelectedLanguage)
        .Add("OptionNotification", &SettingsLocal::OptionNotification)
        .Add("OptionNotification_Chest", &SettingsLocal::OptionNotification_Chest)
        .Add("OptionNotification_DailyDeals", &SettingsLocal::OptionNotification_DailyDeals)
        .Add("OptionNotification_Energy", &SettingsLocal::OptionNotification_Energy)
        .Add("OptionNotification_SpawnerList", &SettingsLocal::OptionNotification_SpawnerList)
        .KeepUnknown(&SettingsLocal::Unknown);
}

}  // namespace QX
