/*
 * Gives the story rows their column lists and lets a changeable object answer for what comes after
 * its change. Each Members function pairs the text of a column with the field that holds it, so
 * code handed the list can reach the fields without knowing the row type. The three getters share
 * one lookup, EntryOrFirst, and differ in the list they pass, in what counts as usable and in the
 * value that stands for nothing.
 */
#include "game/data/tables/story_rows.h"

#include "game/util/loc_format.h"

namespace QX {

namespace {

// The variant's own entry where there is a usable one, else the first; `none` for an empty list.
template <class T, class IsUsable>
const T& EntryOrFirst(const std::vector<T>& entries, int variant, IsUsable isUsable, const T& none) {
    // A negative variant needs no test of its own: -1 turns into the largest std::size_t, which
    // fails the size comparison below like any other place past the end.
    const auto place = static_cast<std::size_t>(variant);
    // The size test has to come first, since it keeps entries[place] from reading past the end.
    if (place < entries.size() && isUsable(entries[place])) return entries[place];
    // The first entry is returned without asking isUsable, so an unusable one can come back.
    // Callers must be ready for an empty text or 0 even when the list has entries.
    return entries.empty() ? none : entries.front();
}

// EntryOrFirst hands out a reference to its fallback, and two getters pass that reference on. The
// fallback therefore has to outlive the call, which a temporary string would not.
const std::string NoText;
constexpr int NoQuest = 0;

}  // namespace

// The result refers into this row's list or to NoText. Copy it if it must survive a reload of the
// tables.
const std::string& ChangeableObjectRow::GetAfterImage(int variant) const {
    return EntryOrFirst(DefaultAfterImages, variant, GameStaticUtils::IsAvailableKey, NoText);
}
const std::string& ChangeableObjectRow::GetAfterFX(int variant) const {
    return EntryOrFirst(AfterFX, variant, GameStaticUtils::IsAvailableKey, NoText);
}
int ChangeableObjectRow::GetAfterCustomQuest(int variant) const {
    // With {12, 0, 15}, variant 2 gives 15, while variants 1 and 3 both give 12: one holds 0, the
    // other lies past the end. A 0 in a later place therefore does not switch the quest off; it
    // falls back to the first.
    return EntryOrFirst(AfterCustomQuest, variant, [](int quest) { return quest != 0; }, NoQuest);
}

void ChangeableObjectRow::Members(base::MembersOf<ChangeableObjectRow>& list) {
    // The texts are independent of the C++ names: renaming a field leaves its column name as it
    // was, and a new field stays out of the list until it is added here. RowKey is left out
    // because it is the row's name and not a column.
    list.Add("Index", &ChangeableObjectRow::Index)
        .Add("Key", &ChangeableObjectRow::Key)
        .Add("BaseLobbyObject", &ChangeableObjectRow::BaseLobbyObject)
        .Add("NeedItemCounts", &ChangeableObjectRow::NeedItemCounts)
        .Add("ItemDurations", &ChangeableObjectRow::ItemDurations)
        .Add("AfterCustomQuest", &ChangeableObjectRow::AfterCustomQuest)
        .Add("ShowAlways", &ChangeableObjectRow::ShowAlways)
        .Add("AfterFirstSetDialogue", &ChangeableObjectRow::AfterFirstSetDialogue)
        .Add("NeedItemTypes", &ChangeableObjectRow::NeedItemTypes)
        .Add("NeedLobbyObjects", &ChangeableObjectRow::NeedLobbyObjects)
        .Add("AfterFX", &ChangeableObjectRow::AfterFX)
        .Add("DefaultAfterImages", &ChangeableObjectRow::DefaultAfterImages)
        .Add("DefaultImages", &ChangeableObjectRow::DefaultImages);
}

void CustomQuestRow::Members(base::MembersOf<CustomQuestRow>& list) {
    list.Add("Id", &CustomQuestRow::Id)
        .Add("NeedLevel", &CustomQuestRow::NeedLevel)
        .Add("OpenDialogue", &CustomQuestRow::OpenDialogue)
        .Add("CompleteDialogue", &CustomQuestRow::CompleteDialogue)
        .Add("Title", &CustomQuestRow::Title)
        .Add("Desc", &CustomQuestRow::Desc)
        .Add("NeedItemCount", &CustomQuestRow::NeedItemCount)
        .Add("Reward", &CustomQuestRow::Reward)
        .Add("NeedItem", &CustomQuestRow::NeedItem);
}

void DialogueRow::Members(base::MembersOf<DialogueRow>& list) {
    list.Add("CanSkip", &DialogueRow::CanSkip)
        .Add("IsSpeechBubble", &DialogueRow::IsSpeechBubble)
        .Add("Group", &DialogueRow::Group)
        .Add("Index", &DialogueRow::Index)
        .Add("SelectableIndex", &DialogueRow::SelectableIndex)
        .Add("SelectingGroup", &DialogueRow::SelectingGroup)
        .Add("Episode", &DialogueRow::Episode)
        .Add("CharacterPos", &DialogueRow::CharacterPos)
        .Add("CoolTime", &DialogueRow::CoolTime)
        .Add("Key", &DialogueRow::Key)
        .Add("Expression", &DialogueRow::Expression)
        .Add("DescriptionKey", &DialogueRow::DescriptionKey)
        .Add("VoiceKey", &DialogueRow::VoiceKey)
        .Add("Actor", &DialogueRow::Actor)
        .Add("OpenQuest", &DialogueRow::OpenQuest)
        .Add("AreaIndex", &DialogueRow::AreaIndex)
        .Add("MoveCharacters", &DialogueRow::MoveCharacters)
        .Add("AreaName", &DialogueRow::AreaName);
}

void CharacterRow::Members(base::MembersOf<CharacterRow>& list) {
    list.Add("Illust", &CharacterRow::Illust)
        .Add("NameKey", &CharacterRow::NameKey)
        .Add("DescriptionKey", &CharacterRow::DescriptionKey)
        .Add("Key", &CharacterRow::Key)
        .Add("Icon", &CharacterRow::Icon);
}

void CutsceneRow::Members(base::MembersOf<CutsceneRow>& list) {
    list.Add("episodeCode", &CutsceneRow::episodeCode)
        .Add("cid", &CutsceneRow::cid)
        .Add("pos", &CutsceneRow::pos)
        .Add("type", &CutsceneRow::type)
        .Add("characterName", &CutsceneRow::characterName)
        .Add("textKey", &CutsceneRow::textKey);
}

void EpisodeRow::Members(base::MembersOf<EpisodeRow>& list) {
    list.Add("hasDefaultImage", &EpisodeRow::hasDefaultImage)
        .Add("slotID", &EpisodeRow::slotID)
        .Add("slotType", &EpisodeRow::slotType)
        .Add("slotCategory", &EpisodeRow::slotCategory)
        .Add("price", &EpisodeRow::price)
        .Add("layerPriority", &EpisodeRow::layerPriority)
        .Add("priority_1", &EpisodeRow::priority_1)
        .Add("priority_2", &EpisodeRow::priority_2)
        .Add("use", &EpisodeRow::use)
        .Add("rewardXp", &EpisodeRow::rewardXp)
        .Add("itemName", &EpisodeRow::itemName)
        .Add("iconPos", &EpisodeRow::iconPos);
}

// The same columns as EpisodeRow except rewardXp. The member pointers belong to this struct, so a
// column added to both types has to be added to both lists.
void EpisodeDataRow::Members(base::MembersOf<EpisodeDataRow>& list) {
    list.Add("hasDefaultImage", &EpisodeDataRow::hasDefaultImage)
        .Add("slotID", &EpisodeDataRow::slotID)
        .Add("slotType", &EpisodeDataRow::slotType)
        .Add("slotCategory", &EpisodeDataRow::slotCategory)
        .Add("price", &EpisodeDataRow::price)
        .Add("layerPriority", &EpisodeDataRow::layerPriority)
        .Add("priority_1", &EpisodeDataRow::priority_1)
        .Add("priority_2", &EpisodeDataRow::priority_2)
        .Add("use", &EpisodeDataRow::use)
        .Add("itemName", &EpisodeDataRow::itemName)
        .Add("iconPos", &EpisodeDataRow::iconPos);
}

void EpisodeListRow::Members(base::MembersOf<EpisodeListRow>& list) {
    list.Add("id", &EpisodeListRow::id)
        .Add("title", &EpisodeListRow::title)
        .Add("descript", &EpisodeListRow::descript)
        .Add("reward_num", &EpisodeListRow::reward_num)
        .Add("reward_type", &EpisodeListRow::reward_type);
}

}  // namespace QX
