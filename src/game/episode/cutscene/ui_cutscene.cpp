#include "game/episode/cutscene/ui_cutscene.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/episode/hud_keys.h"
#include "game/sound/play_sfx.h"
#include "game/util/debug.h"

namespace QX {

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
    nCurrentCutsceneIdx_ = 0;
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
    uiCharacterSpeaking_->SetInfo(cutsceneInfo_.cutsceneScripts[static_cast<size_t>(nCurrentCutsceneIdx_++)]);
}

bool UICutscene::AddNextOrPlay(const NamedCall<>& action) {
    if (!IsPlaying()) {
        action();
        return true;
    }
    if (std::ranges::find(nextActionQueue_, action) == nextActionQueue_.end())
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
    if (nextActionQueue_.empty()) return;
    const NamedCall<> next = nextActionQueue_.front();
    nextActionQueue_.pop_front();
    next();
}

const base::MemberTable& UICutscene::Members() {
    using Self = UICutscene;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("CoverMoveSize", &Self::coverMoveSize_)
                                               .Add("Blocker", &Self::blocker_)
                                               .Add("TopBlocker", &Self::topBlocker_)
                                               .Add("BottomBlocker", &Self::bottomBlocker_)
                                               .Add("TapAnywhere", &Self::tapAnywhereText_)
                                               .Add("CharacterSpeaking", &Self::uiCharacterSpeaking_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UICutscene)

}  // namespace QX
