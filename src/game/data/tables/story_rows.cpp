#include "game/data/tables/story_rows.h"

#include "game/util/loc_format.h"

namespace QX {

namespace {

// The variant's own entry where there is a usable one, else the first; `none` for an empty list.
template <class T, class IsUsable>
const T& EntryOrFirst(const std::vector<T>& entries, int variant, IsUsable isUsable, const T& none) {
    const auto place = static_cast<std::size_t>(variant);
    if (place < entries.size() && isUsable(entries[place])) return entries[place];
    return entries.empty() ? none : entries.front();
}

const std::string NoText;
constexpr int NoQuest = 0;

}  // namespace

const std::string& ChangeableObjectRow::GetAfterImage(int variant) const {
    return EntryOrFirst(DefaultAfterImages, variant, GameStaticUtils::IsAvailableKey, NoText);
}
const std::string& ChangeableObjectRow::GetAfterFX(int variant) const {
    return EntryOrFirst(AfterFX, variant, GameStaticUtils::IsAvailableKey, NoText);
}
int ChangeableObjectRow::GetAfterCustomQuest(int variant) const {
    return EntryOrFirst(AfterCustomQuest, variant, [](int quest) { return quest != 0; }, NoQuest);
}

const base::MemberTable& ChangeableObjectRow::Members() {
    static const base::MemberTable table =
        base::MembersOf<ChangeableObjectRow>()
            .Add("Index", &ChangeableObjectRow::Index)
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
            .Add("DefaultImages", &ChangeableObjectRow::DefaultImages)
            .Table();
    return table;
}

const base::MemberTable& CustomQuestRow::Members() {
    static const base::MemberTable table = base::MembersOf<CustomQuestRow>()
                                               .Add("Id", &CustomQuestRow::Id)
                                               .Add("NeedLevel", &CustomQuestRow::NeedLevel)
                                               .Add("OpenDialogue", &CustomQuestRow::OpenDialogue)
                                               .Add("CompleteDialogue", &CustomQuestRow::CompleteDialogue)
                                               .Add("Title", &CustomQuestRow::Title)
                                               .Add("Desc", &CustomQuestRow::Desc)
                                               .Add("NeedItemCount", &CustomQuestRow::NeedItemCount)
                                               .Add("Reward", &CustomQuestRow::Reward)
                                               .Add("NeedItem", &CustomQuestRow::NeedItem)
                                               .Table();
    return table;
}

const base::MemberTable& DialogueRow::Members() {
    static const base::MemberTable table = base::MembersOf<DialogueRow>()
                                               .Add("CanSkip", &DialogueRow::CanSkip)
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
                                               .Add("AreaName", &DialogueRow::AreaName)
                                               .Table();
    return table;
}

const base::MemberTable& CharacterRow::Members() {
    static const base::MemberTable table = base::MembersOf<CharacterRow>()
                                               .Add("Illust", &CharacterRow::Illust)
                                               .Add("NameKey", &CharacterRow::NameKey)
                                               .Add("DescriptionKey", &CharacterRow::DescriptionKey)
                                               .Add("Key", &CharacterRow::Key)
                                               .Add("Icon", &CharacterRow::Icon)
                                               .Table();
    return table;
}

const base::MemberTable& CutsceneRow::Members() {
    static const base::MemberTable table = base::MembersOf<CutsceneRow>()
                                               .Add("episodeCode", &CutsceneRow::episodeCode)
                                               .Add("cid", &CutsceneRow::cid)
                                               .Add("pos", &CutsceneRow::pos)
                                               .Add("type", &CutsceneRow::type)
                                               .Add("characterName", &CutsceneRow::characterName)
                                               .Add("textKey", &CutsceneRow::textKey)
                                               .Table();
    return table;
}

const base::MemberTable& EpisodeRow::Members() {
    static const base::MemberTable table = base::MembersOf<EpisodeRow>()
                                               .Add("hasDefaultImage", &EpisodeRow::hasDefaultImage)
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
                                               .Add("iconPos", &EpisodeRow::iconPos)
                                               .Table();
    return table;
}

const base::MemberTable& EpisodeDataRow::Members() {
    static const base::MemberTable table = base::MembersOf<EpisodeDataRow>()
                                               .Add("hasDefaultImage", &EpisodeDataRow::hasDefaultImage)
                                               .Add("slotID", &EpisodeDataRow::slotID)
                                               .Add("slotType", &EpisodeDataRow::slotType)
                                               .Add("slotCategory", &EpisodeDataRow::slotCategory)
                                               .Add("price", &EpisodeDataRow::price)
                                               .Add("layerPriority", &EpisodeDataRow::layerPriority)
                                               .Add("priority_1", &EpisodeDataRow::priority_1)
                                               .Add("priority_2", &EpisodeDataRow::priority_2)
                                               .Add("use", &EpisodeDataRow::use)
                                               .Add("itemName", &EpisodeDataRow::itemName)
                                               .Add("iconPos", &EpisodeDataRow::iconPos)
                                               .Table();
    return table;
}

const base::MemberTable& EpisodeListRow::Members() {
    static const base::MemberTable table = base::MembersOf<EpisodeListRow>()
                                               .Add("id", &EpisodeListRow::id)
                                               .Add("title", &EpisodeListRow::title)
                                               .Add("descript", &EpisodeListRow::descript)
                                               .Add("reward_num", &EpisodeListRow::reward_num)
                                               .Add("reward_type", &EpisodeListRow::reward_type)
                                               .Table();
    return table;
}

}  // namespace QX
