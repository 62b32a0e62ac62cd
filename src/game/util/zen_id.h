/*
 * Holds the binding ids as named text constants, so that a mistyped name fails to compile instead
 * of matching nothing at run time. Each constant's text repeats its own name, and no two texts are
 * alike, which keeps the ids apart. The compiler rejects a second constant of the same name, but
 * not a second name with the same text. Being inline, each array is one object in the whole
 * program, however many source files include the header.
 */
#pragma once

// The ids of bindings that have one. Those called RectTransform are places on the screen: counters and
// buttons to which rewards fly and hands point.
namespace QX::ZenId {

// These are char arrays: == between two of them compares addresses, not letters. Compare the text
// through std::string_view or strcmp.
inline constexpr char InGame[] = "InGame";
inline constexpr char Board[] = "Board";
inline constexpr char Facade[] = "Facade";
inline constexpr char BoardEffectParent[] = "BoardEffectParent";
inline constexpr char MergeItemParent[] = "MergeItemParent";
inline constexpr char MergeItemMoveParent[] = "MergeItemMoveParent";
inline constexpr char TestRunnerEditMode[] = "TestRunnerEditMode";
inline constexpr char ButtonStack[] = "ButtonStack";
inline constexpr char RectTransformLevel[] = "RectTransformLevel";
inline constexpr char RectTransformGold[] = "RectTransformGold";
inline constexpr char RectTransformJewel[] = "RectTransformJewel";
inline constexpr char RectTransformEnergy[] = "RectTransformEnergy";
inline constexpr char RectTransformMainBoardButton[] = "RectTransformMainBoardButton";
inline constexpr char RectTransformEventBoardButton[] = "RectTransformEventBoardButton";
inline constexpr char RectTransformFlowerBoardButton[] = "RectTransformFlowerBoardButton";
inline constexpr char RectTransformLobbyButton[] = "RectTransformLobbyButton";
inline constexpr char RectTransformEpisodeSelectButton[] = "RectTransformEpisodeSelectButton";
inline constexpr char RectTransformGetEffectParent[] = "RectTransformGetEffectParent";
inline constexpr char RectTransformOpenChest[] = "RectTransformOpenChest";
inline constexpr char RectTransformQuestButton[] = "RectTransformQuestButton";
// RectTransformQuestButton is the beginning of this text, so ids must be compared whole; a test of
// the prefix would take one for the other.
inline constexpr char RectTransformQuestButtonInGame[] = "RectTransformQuestButtonInGame";
inline constexpr char RectTransformInventoryButton[] = "RectTransformInventoryButton";
inline constexpr char RectTransformQuestRewardCompleteButton[] = "RectTransformQuestRewardCompleteButton";
inline constexpr char BoardEditor[] = "BoardEditor";
inline constexpr char TopUI[] = "TopUI";
inline constexpr char RectTransformSettingButton[] = "RectTransformSettingButton";
inline constexpr char RectTransformMailboxButton[] = "RectTransformMailboxButton";
inline constexpr char RectTransformEventBoardButtonInGame[] = "RectTransformEventBoardButtonInGame";
inline constexpr char RectTransformEventCoinInGame[] = "RectTransformEventCoinInGame";
inline constexpr char RectTransformFriendsButton[] = "RectTransformFriendsButton";
inline constexpr char FriendsSlider[] = "FriendsSlider";
inline constexpr char FriendsMailBox[] = "FriendsMailBox";
inline constexpr char RectTransformFlowerQuestButtonInGame[] = "RectTransformFlowerQuestButtonInGame";
inline constexpr char RectTransformHalloweenPoint[] = "RectTransformHalloweenPoint";

}  // namespace QX::ZenId
