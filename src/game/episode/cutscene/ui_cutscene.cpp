/*
 * Carries a talk from the opening slide of the bars, through its lines, to the closing slide and
 * End, which starts one queued action. The playing flag is set from UIOpen until End, so callers
 * open the talk first and hand over their follow-up afterwards. The number of each shown line goes
 * into the save, and a named scene resumes from it.
 */
#include "game/episode/cutscene/ui_cutscene.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/data/save/dialogue_data_local.h"
#include "game/data/save/user_data.h"
#include "game/episode/hud_keys.h"
#include "game/server/user_data_save_manager.h"
#include "game/sound/play_sfx.h"
#include "game/util/debug.h"

namespace QX {

void UICutscene::Construct(base::Container& scene) {
    UIObjectBase::Construct(scene);
    userData_ = &scene.Resolve<UserData>();
    saves_ = &scene.Resolve<UserDataSaveManager>();
}

// The bars move opposite ways: 150 puts the bottom one at 150 and the top one at -150, and closing
// passes -150 to reverse both.
engine::Tween UICutscene::SlideBars(float height) {
    constexpr float seconds = 1;
    engine::Tween slide = engine::Tween::Sequence();
    slide.SetTarget(*this)
        .Append(engine::MoveYTo(*bottomBlocker_, height, seconds).SetEase(engine::Ease::OutCubic))
        .Join(engine::MoveYTo(*topBlocker_, -height, seconds).SetEase(engine::Ease::OutCubic));
    return slide;
}

void UICutscene::UIOpen() {
    HudKeys::Push(HudKeys::Cutscene, TopUIType::Empty);
    nCurrentCutsceneIdx_ = FirstLine();
    isPlaying_.SetValue(true);
    GetObject().SetActive(true);
    blocker_->SetEnabled(true);
    inSequence_ = SlideBars(static_cast<float>(coverMoveSize_)).OnComplete([this] {
        engine::ScaleTo(*tapAnywhereText_, 1, 0.2f);
        ShowCharacterSpeaking();
    });
}

void UICutscene::ShowCharacterSpeaking() {
    if (!HasLine()) return Debug::LogError("Error");
    // The index moves past the shown line, so RememberLine stores that line's number counted from
    // 1.
    uiCharacterSpeaking_->SetInfo(cutsceneInfo_.cutsceneScripts[static_cast<size_t>(nCurrentCutsceneIdx_++)]);
    RememberLine();
}

// The line last shown is shown again: of 5 lines, a saved 3 gives index 2, and a saved 9 is
// clamped to 5 and gives 4. Without lines the clamp is skipped, as its upper bound would lie below
// its lower one.
int UICutscene::FirstLine() const {
    const SceneProgress* const told = userData_->DialogueData->Find(scene_);
    const int count = static_cast<int>(cutsceneInfo_.cutsceneScripts.size());
    return told && count > 0 ? std::clamp(told->Line, 1, count) - 1 : 0;
}

void UICutscene::RememberLine() {
    if (scene_.empty()) return;
    userData_->DialogueData->Begin(scene_).Line = nCurrentCutsceneIdx_;
    saves_->Save();
}

// Name is a view, so its text must outlive the wait in the queue.
bool UICutscene::AddNextOrPlay(const Next& action) {
    if (!IsPlaying()) {
        action.Run();
        return true;
    }
    const bool isQueued = std::ranges::any_of(nextActionQueue_, [&action](const Next& next) {
        return next.Owner == action.Owner && next.Name == action.Name;
    });
    if (!isQueued)
        nextActionQueue_.push_back(action);
    else
        Debug::LogError("중복 제거");
    return false;
}

void UICutscene::OnClick() {
    if (isClosing_ || inSequence_.IsRunning()) return;
    if (nCurrentCutsceneIdx_ > 0 && !uiCharacterSpeaking_->IsAbleToMoveNext()) return;  // still coming in
    PlaySfx(SFX::qx_tap);
    HasLine() ? ShowCharacterSpeaking() : UIClose();
}

void UICutscene::UIClose() {
    if (isClosing_) return;
    isClosing_ = true;
    engine::ScaleTo(*tapAnywhereText_, 0, 0.1f);
    inSequence_.Kill();
    SlideBars(static_cast<float>(-coverMoveSize_)).OnComplete([this] { End(); });
    if (uiCharacterSpeaking_->GetObject().ActiveSelf()) uiCharacterSpeaking_->UIClose();
    HudKeys::Pop(HudKeys::Cutscene);
}

void UICutscene::End() {
    isClosing_ = false;
    blocker_->SetEnabled(false);
    GetObject().SetActive(false);
    isPlaying_.SetValue(false);
    // This comes before the action, which may set another scene.
    userData_->DialogueData->End(scene_);
    if (!nextActionQueue_.empty()) {
        // Popped before it runs, since the action may open a new talk and queue its own follow-up.
        const Next next = nextActionQueue_.front();
        nextActionQueue_.pop_front();
        if (next.Owner) next.Run();
    }
    saves_->Save();  // with what it has led to
}

void UICutscene::Members(base::MembersOf<UICutscene>& list) {
    list.Add("CoverMoveSize", &UICutscene::coverMoveSize_)
        .Add("Blocker", &UICutscene::blocker_)
        .Add("TopBlocker", &UICutscene::topBlocker_)
        .Add("BottomBlocker", &UICutscene::bottomBlocker_)
        .Add("TapAnywhere", &UICutscene::tapAnywhereText_)
        .Add("CharacterSpeaking", &UICutscene::uiCharacterSpeaking_);
}
ENGINE_COMPONENT(UICutscene)

}  // namespace QX
