/*
 * Holds the player's options as observable values next to a plain language text. A new object has
 * sound, music, haptics and the notification switches on, and its constructor adds the first
 * per-category entries.
 */
#pragma once

#include <string>

#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"

namespace QX {

struct SettingsLocal {
    base::ReactiveProperty<bool> OptionSoundEffect{true};
    base::ReactiveProperty<bool> OptionBGM{true};
    base::ReactiveProperty<bool> OptionHaptic{true};
    std::string SelectedLanguage;                           // empty: the device's
    base::ReactiveProperty<bool> OptionNotification{true};  // the switch above all the following
    base::ReactiveProperty<bool> OptionNotification_Chest{true};
    base::ReactiveProperty<bool> OptionNotification_DailyDeals{true};
    base::ReactiveProperty<bool> OptionNotification_Energy{true};
    // One switch per item category. A missing key differs from a stored false.
    base::ReactiveDictionary<ItemCategory, bool> OptionNotification_SpawnerList;
    base::UnknownMembers Unknown;

    SettingsLocal();
    static void Members(base::MembersOf<SettingsLocal>& list);
};

}  // namespace QX
