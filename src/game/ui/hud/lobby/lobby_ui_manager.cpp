#include "game/ui/hud/lobby/lobby_ui_manager.h"

#include "base/scheduler.h"
#include "engine/ui/layout.h"
#include "engine/ui/members.h"
#include "game/ui/hud/lobby/lobby_button.h"
#include "game/ui/hud/top_bar/top_ui_manager.h"
#include "game/ui/misc/fade.h"

namespace QX {

void LobbyUIManager::Construct(base::Container&) {
    Instance = this;
    group_ = &GetObject().Need<engine::CanvasGroup>();
    buttons_ = GetObject().AllInChildren<LobbyButton>();
    firstShow_ = base::Scheduler::Current().NextFrame([this] {
        hasPlaces_ = true;
        UpdatePositions();
        if (uiStack_.IsEmpty() || uiStack_.Last() == LobbyBtnType::SelectShow)
            Show(uiStack_.IsEmpty() ? LobbyBtnType::Default : LobbyBtnType::SelectShow, 0.5f);
        else
            Hide(0.3f);
    });
}

void LobbyUIManager::Push(std::string_view key, LobbyBtnType btnType) {
    return_.End();
    if (!hasPlaces_) {
        // A level that is due opens its view at once. Whatever left now would come back to a place that the
        // layout never gave it.
    } else if (btnType == LobbyBtnType::SelectShow) {
        if (current_ != LobbyBtnType::SelectShow) Show(LobbyBtnType::SelectShow, 0.5f);
    } else if (uiStack_.IsEmpty()) {
        Hide(0.3f);
    }
    uiStack_.Set(key, btnType);
}

void LobbyUIManager::Pop(std::string_view key) {
    return_.End();
    uiStack_.Remove(key);
    if (uiStack_.IsEmpty())
        return_ = base::Scheduler::Current().After(TopUIManager::ShowDelay, base::TimeKind::Scaled,
                                                   [this] { Show(LobbyBtnType::Default, 0.5f); });
    else if (current_ == LobbyBtnType::SelectShow && uiStack_.Last() != current_)
        Hide(0.3f);
}

void LobbyUIManager::Show(LobbyBtnType btnType, float duration) {
    for (LobbyButton* button : buttons_)
        if (button->GetLobbyBtnType() == btnType)
            button->Show(duration);
        else
            SlideOut(*button, duration);
    current_ = btnType;
}

void LobbyUIManager::Hide(float duration) {
    for (LobbyButton* button : buttons_) SlideOut(*button, duration);
    current_ = LobbyBtnType::Default;
}

// They come back when he stops for a moment: several pulls in a row are one.
void LobbyUIManager::SetSeeThrough(bool on) {
    solidAgain_.End();
    if (on) {
        group_->SetBlocksRaycasts(false);
        FadeGroup(*group_, 0.15f, 0.2f);
        return;
    }
    solidAgain_ = base::Scheduler::Current().After(0.5, base::TimeKind::Scaled, [this] {
        group_->SetBlocksRaycasts(true);
        FadeGroup(*group_, 1, 0.25f);
    });
}

void LobbyUIManager::SlideOut(LobbyButton& button, float duration) {
    const float way = GetTransform().Size().x / 2 + button.GetTransform().Size().x;
    button.Hide({button.HideType() == LobbyHideType::Right ? way : -way, button.InitPos().y}, duration);
}

void LobbyUIManager::UpdateInGameBtnPos() {
    for (const auto& column : columns_) engine::MarkLayout(*column);
    nextFrame_ = base::Scheduler::Current().NextFrame([this] { UpdatePositions(); });
}

// Those that are out of sight keep their places: they only stand where the layout put them while they are
// shown.
void LobbyUIManager::UpdatePositions() {
    for (LobbyButton* button : buttons_)
        if (button->IsShowed()) button->UpdateInitPos();
}

void LobbyUIManager::Members(base::MembersOf<LobbyUIManager>& list) {
    list.Add("Columns", &LobbyUIManager::columns_);
}
ENGINE_COMPONENT(LobbyUIManager)

}  // namespace QX
