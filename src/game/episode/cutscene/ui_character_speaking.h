/*
 * Lets a cut-scene show its lines one after another: a caller hands each to SetInfo, asks
 * IsAbleToMoveNext before going on, and ends with UIClose. The Ref fields are the parts on screen,
 * listed in Members; the others are state kept between lines.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/data/episode/cutscene_data.h"
#include "game/episode/cutscene/text_transition.h"
#include "game/episode/panel/ui_object.h"

namespace QX {

class AssetBundleManager;

// Who speaks in a cut-scene, and one line of it.
class UICharacterSpeaking final : public UIObjectWithEffectBase {
  public:
    void SetInfo(const CutsceneScript& line);
    bool IsAbleToMoveNext() const { return isAbleToSkip_; }  // the line has come in
    void OnProgress(float fraction);
    // An old story's names become those of today.
    std::string TranslateCharacterName(std::string text) const;

    static void Members(base::MembersOf<UICharacterSpeaking>& list);
    void Construct(base::Container& scene) override;
    void OnCreated() override;
    void UIClose() override;

  protected:
    // Empty, as SetInfo plays the entry anew for each line; the action passed in is not called.
    void PlayOpenAnimation(const Action&) override {}
    void PlayCloseAnimation(const Action& endAnimation) override;

  private:
    void SetCharacterAtlas();
    void SetDefaultCharacterName();
    void SetCharacterImage(const CutsceneScript& line);
    void SetSide(bool isRight);

    engine::Ref<engine::Text> speakerName_;
    engine::Ref<TextTransition> messageText_;
    engine::Ref<engine::Image> characterImage_;
    engine::Ref<engine::Object> tweenTextBaloon_, tweenCharacter_, nameRect_, chracRect_;
    engine::Vec2 defaultTextBaloonScale_, defaultCharacterScale_;
    std::string characterLegacyAtlas_;
    std::vector<std::string> defaultCharacterNames_, legacyDefaultCharacterNames_;
    // The entry or the close, whichever was started last.
    engine::Tween inSequence_;
    bool isAbleToSkip_ = false;
    // Borrowed from the scene's container; null until Construct.
    AssetBundleManager* bundles_ = nullptr;
};

}  // namespace QX
