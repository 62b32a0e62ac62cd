/*
 * Turns one list of view names into string constants, so that code compares a view's name with a
 * constant instead of repeating the text. Both macros are undefined at the end and don't reach the
 * files that include this one.
 */
#pragma once

#include <string_view>

// The names of the views that others open, ask for or treat specially.
namespace QX::UIViewName {

// Each entry but the last needs the backslash, as the list is a single macro.
#define UI_VIEW_NAMES(X)     \
    X(Inventory)             \
    X(ItemInfo)              \
    X(ChestInfo)             \
    X(Quest)                 \
    X(QuestInfoLevel)        \
    X(QuestInfoItem)         \
    X(PlayerLevel)           \
    X(Shop)                  \
    X(BuyEnergy)             \
    X(CoinMore)              \
    X(Request)               \
    X(Notice)                \
    X(Friends)               \
    X(FriendsManaging)       \
    X(SetProfile)            \
    X(SetProfileImage)       \
    X(SetNickname)           \
    X(ExitGame)              \
    X(InduceRating)          \
    X(InduceReview)          \
    X(DetailedMail)          \
    X(MailBox)               \
    X(BuyEnergyBooster)      \
    X(EventLevel)            \
    X(EventProgress)         \
    X(LobbyEventNotice)      \
    X(Language)              \
    X(StarterPack)           \
    X(BoosterPack)           \
    X(ChangeObject)          \
    X(CrossPromotion)        \
    X(FlowerGardenInventory) \
    X(FlowerBoardQuest)      \
    X(TutorialFlowerGarden)  \
    X(FullDialogue)          \
    X(HalloweenNotice)       \
    X(HalloweenPoint)        \
    X(TutorialHalloweenPoint)
// X(Shop) becomes a constant Shop with the text "Shop". Renaming an entry therefore also changes
// the text that is compared with ViewName().
#define UI_VIEW_NAME_CONSTANT(name) inline constexpr std::string_view name = #name;
UI_VIEW_NAMES(UI_VIEW_NAME_CONSTANT)
#undef UI_VIEW_NAME_CONSTANT
#undef UI_VIEW_NAMES

}  // namespace QX::UIViewName
