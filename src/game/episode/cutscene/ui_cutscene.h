#pragma once

#include <deque>
#include <functional>
#include <string_view>

#include "base/reactive.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/data/episode/cutscene_data.h"
#include "game/episode/cutscene/ui_character_speaking.h"

namespace QX {

struct UserData;
class UserDataSaveManager;

// Plays the talk before and after a room, line by line, between two bars. What its callers queue runs when it
// has closed: one action for each close. What was cut off goes on from its line.
class UICutscene final : public UIObjectBase, public engine::IPointerClick {
  public:
    // What follows a talk. The same of one owner waits only once, and it comes to nothing when he is gone.
    struct Next {
        engine::Ref<engine::Component> Owner;
        std::string_view Name;
        std::function<void()> Run;
    };

    // The name is that in the save; one without is not taken up again.
    void SetCutSceneInfo(CutsceneDataContainer info, std::string scene = {}) {
        cutsceneInfo_ = std::move(info), scene_ = std::move(scene);
    }
    void UIOpen() override;
    void UIClose() override;
    // True: nothing plays, and the action has run.
    bool AddNextOrPlay(const Next& action);
    bool IsPlaying() const { return isPlaying_.Value(); }
    const base::ReactiveProperty<bool>& Playing() const { return isPlaying_; }
    void OnClick();
    void OnPointerClick(engine::PointerEvent&) override { OnClick(); }

    static void Members(base::MembersOf<UICutscene>& list);
    void Construct(base::Container& scene) override;

  private:
    void ShowCharacterSpeaking();
    int FirstLine() const;
    void RememberLine();
    engine::Tween SlideBars(float height);
    void End();
    bool HasLine() const { return nCurrentCutsceneIdx_ < std::ssize(cutsceneInfo_.cutsceneScripts); }

    int coverMoveSize_ = 150;
    engine::Ref<engine::Image> blocker_;
    engine::Ref<engine::Object> topBlocker_, bottomBlocker_, tapAnywhereText_;
    engine::Ref<UICharacterSpeaking> uiCharacterSpeaking_;
    CutsceneDataContainer cutsceneInfo_;
    std::string scene_;
    int nCurrentCutsceneIdx_ = 0;
    base::ReactiveProperty<bool> isPlaying_;
    bool isClosing_ = false;
    engine::Tween inSequence_;
    std::deque<Next> nextActionQueue_;
    UserData* userData_ = nullptr;
    UserDataSaveManager* saves_ = nullptr;
};

}  // namespace QX
