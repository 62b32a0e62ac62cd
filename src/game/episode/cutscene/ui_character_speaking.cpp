/*
 * Shows one spoken line at a time and tells when the next may come. SetInfo fills in name, text
 * and portrait and starts an entry of 0.4 seconds, whose completion sets isAbleToSkip_. Entry and
 * close share inSequence_, and each kills what runs there before it starts its own. Construct must
 * come before OnCreated, which already asks the bundles for the atlas.
 */
#include "game/episode/cutscene/ui_character_speaking.h"

#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/ui/members.h"
#include "game/assets/asset_bundle_manager.h"
#include "game/episode/shown_names.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"

namespace QX {

static constexpr float Seconds = 0.2f;  // of each half of a line's entry

void UICharacterSpeaking::Construct(base::Container& scene) {
    UIObjectWithEffectBase::Construct(scene);
    bundles_ = &scene.Resolve<AssetBundleManager>();
}

void UICharacterSpeaking::OnCreated() {
    // The scales found at creation are those of the closed state: an entry goes to 1,
    // PlayCloseAnimation goes back to these.
    defaultTextBaloonScale_ = tweenTextBaloon_->GetTransform().Scale();
    defaultCharacterScale_ = tweenCharacter_->GetTransform().Scale();
    SetCharacterAtlas();
    SetDefaultCharacterName();
}

void UICharacterSpeaking::SetCharacterAtlas() {
    // The name stays empty until the bundle is there; SetCharacterImage takes that as the sign to
    // try again.
    if (bundles_->GetCharacterAtlasBundle()) characterLegacyAtlas_ = AssetBundleManager::CharacterAtlas;
}

void UICharacterSpeaking::SetDefaultCharacterName() {
    // Both lists need the same order and length, as TranslateCharacterName pairs them by index.
    for (const char* term : {"character_m_key", "character_f_key"})
        defaultCharacterNames_.push_back(GameUtils::LocFormat(term));
    for (const char* term : {"character_m_legacy_key", "character_f_legacy_key"})
        legacyDefaultCharacterNames_.push_back(GameUtils::LocFormat(term));
}

std::string UICharacterSpeaking::TranslateCharacterName(std::string text) const {
    for (size_t i = 0; i < legacyDefaultCharacterNames_.size(); ++i) {
        const std::string& old = legacyDefaultCharacterNames_[i];
        const std::string& name = defaultCharacterNames_[i];
        // The search goes on behind the inserted name: with AB replaced by ABC it would otherwise
        // find the same place for ever. An empty old name is left out because find would match it
        // everywhere.
        for (size_t at = text.find(old); !old.empty() && at != std::string::npos;
             at = text.find(old, at + name.size()))
            text.replace(at, old.size(), name);
    }
    return text;
}

void UICharacterSpeaking::OnProgress(float fraction) {
    Debug::LogError(std::to_string(fraction));
}

void UICharacterSpeaking::SetInfo(const CutsceneScript& line) {
    isAbleToSkip_ = false;
    // A close still running would switch the object off under the new line.
    inSequence_.Kill();
    GetObject().SetActive(true);
    speakerName_->SetText(ShownNames::OfSpeaker(line.characterName));
    messageText_->SetText(GameUtils::LocFormat("Dialogue/" + line.textKey));
    // Every value but 2 means left.
    SetSide(line.pos == 2);
    inSequence_ = engine::Tween::Sequence();
    inSequence_.SetTarget(*this)
        .Append(engine::ScaleTo(*tweenTextBaloon_, 1, Seconds).SetEase(engine::Ease::OutBack))
        .Append(engine::ScaleTo(*tweenCharacter_, 1, Seconds).SetEase(engine::Ease::OutBack))
        .OnComplete([this] { isAbleToSkip_ = true; });
    // A missing portrait ends just this last step: the earlier picture stays, and the line still
    // comes in.
    SetCharacterImage(line);
}

void UICharacterSpeaking::SetSide(bool isRight) {
    characterImage_->SetFlip(isRight, false);
    chracRect_->GetTransform().SetPosition({isRight ? 164.0f : -500.0f, 436});
    nameRect_->GetTransform().SetPosition({isRight ? 350.0f : -350.0f, 328});
}

void UICharacterSpeaking::SetCharacterImage(const CutsceneScript& line) {
    if (characterLegacyAtlas_.empty()) SetCharacterAtlas();  // it may have arrived since
    if (characterLegacyAtlas_.empty()) return Debug::LogError("character null");
    const engine::Sprite* const portrait =
        engine::App::Instance()->Sprites().Find(characterLegacyAtlas_, "character_" + line.characterType);
    if (!portrait) return;
    characterImage_->SetSprite(portrait);
    characterImage_->SetNativeSize();
}

void UICharacterSpeaking::UIClose() {
    UIObjectWithEffectBase::UIClose();
    isAbleToSkip_ = false;
}

void UICharacterSpeaking::PlayCloseAnimation(const Action& endAnimation) {
    inSequence_.Kill();
    inSequence_ = engine::Tween::Sequence();
    inSequence_.SetTarget(*this)
        .Append(engine::ScaleTo(*tweenCharacter_, defaultCharacterScale_, Seconds))
        .Append(engine::ScaleTo(*tweenTextBaloon_, defaultTextBaloonScale_, Seconds))
        .OnComplete([this, endAnimation] {
            // Switched off before the action runs, so that an action which shows a new line by
            // SetInfo is not undone.
            GetObject().SetActive(false);
            if (endAnimation) endAnimation();
        });
}

void UICharacterSpeaking::Members(base::MembersOf<UICharacterSpeaking>& list) {
    list.Add("SpeakerName", &UICharacterSpeaking::speakerName_)
        .Add("MessageText", &UICharacterSpeaking::messageText_)
        .Add("CharacterImage", &UICharacterSpeaking::characterImage_)
        .Add("TextBaloon", &UICharacterSpeaking::tweenTextBaloon_)
        .Add("Character", &UICharacterSpeaking::tweenCharacter_)
        .Add("NameRect", &UICharacterSpeaking::nameRect_)
        .Add("CharacterRect", &UICharacterSpeaking::chracRect_);
}
ENGINE_COMPONENT(UICharacterSpeaking)

}  // namespace QX
