/*
 * Slides and fades one lobby button at the manager's call, and holds it back while its rule
 * forbids it. isShowed_ records what the manager last asked for, not whether the object is active,
 * so a button that is held back can still count as shown. Such a button returns by itself when the
 * lobby is entered or an event check finds its rule lifted. Both ways back start from initPos_,
 * which has to hold the place given by the layout.
 */
#include "game/ui/hud/lobby/lobby_button.h"

#include "base/message_broker.h"
#include "engine/ui/members.h"
#include "game/board/messages.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/hud/lobby/button_move_to_in_game.h"
#include "game/ui/misc/fade.h"
#include "game/ui/neighbours.h"
#include "game/util/game_time.h"

namespace QX {

void LobbyButton::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
    contentPossible_ = &scene.Resolve<IContentPossible>();
    group_ = GetObject().Get<engine::CanvasGroup>();
    if (!group_) group_ = &GetObject().Add<engine::CanvasGroup>();
    UpdateInitPos();
    // What opened while a board was shown is there when the player comes back.
    Subscriptions() += base::Receive<EnterScreen>().Subscribe([this](const EnterScreen& entered) {
        if (entered.Screen == ScreenState::Lobby && isShowed_ && !GetObject().ActiveSelf() &&
            !CheckTutorial())
            ComeBack();
    });
    const auto* entry = GetObject().Get<ButtonMoveToInGame>();
    // The event's own board button is left out: ButtonMoveToInGame already switches that object at
    // each event check.
    if (tutorialType_ == LobbyBtnTutorialType::EventBtn &&
        !(entry && entry->GetBoardIdent() == MergeBoardIdent::LemonTree))
        Subscriptions() += scene.Resolve<ILocalEvent>().ObservableCheckEvent().Subscribe([this](base::Unit) {
            if (isShowed_ && !CheckEvent()) ComeBack();
        });
}

void LobbyButton::UpdateInitPos() {
    initPos_ = GetTransform().Position();
}

void LobbyButton::ComeBack() {
    // A slide that is still running would carry the button away again from the place set next.
    tweener_.Kill();
    GetTransform().SetPosition(initPos_);
    FadeAll(true, 1);
    // The object may just have become active, which changes what its column has to lay out.
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->UpdateInGameBtnPos();
}

void LobbyButton::Show(float duration) {
    if (isShowed_) return;
    isShowed_ = true;
    // The flag is set before this, so ComeBack can bring the button in later. Until then it is
    // neither activated nor moved.
    if (CheckTutorial()) {
        group_->SetAlpha(1);
        return;
    }
    tweener_.Kill();
    GetTransform().SetPosition(initPos_);
    FadeAll(true, duration);
}

void LobbyButton::Hide(engine::Vec2 pos, float duration) {
    if (!isShowed_) return;
    isShowed_ = false;
    tweener_.Kill();
    tweener_ = engine::MoveTo(GetObject(), pos, duration);
    FadeAll(false, duration);
}

void LobbyButton::FadeAll(bool on, float duration) {
    if (on && !GetObject().ActiveSelf()) {
        // Made transparent before it is activated, or it would flash at its old opacity. A button
        // that is still active keeps its alpha.
        group_->SetAlpha(0);
        GetObject().SetActive(true);
    }
    engine::Tween fade = FadeGroup(*group_, on ? 1 : 0, duration);
    // Switched off only at the end, or the fade would not be seen.
    if (!on) fade.OnComplete([this] { GetObject().SetActive(false); });
}

void LobbyButton::OnStart() {
    // Not asked in Construct, because the rule may be another component, such as LobbyDoor, whose
    // answer needs the scene pointer that its own Construct stores.
    if (CheckTutorial()) GetObject().SetActive(false);
}

// True means that the button must stay away. A rule component that objects settles it; otherwise
// the type decides, and the types without a case here hold nothing back.
bool LobbyButton::CheckTutorial() const {
    const auto* const rule = GetObject().Get<ILobbyButtonTutorial>();
    if (rule && rule->CantEnable()) return true;
    switch (tutorialType_) {
        case LobbyBtnTutorialType::Friends:
            return !contentPossible_->PossibleFriends();
        case LobbyBtnTutorialType::EventBtn:
            return CheckEvent();
        case LobbyBtnTutorialType::MailBox:
            return !contentPossible_->PossibleShopSale();
        case LobbyBtnTutorialType::StarterPack:
            return CheckStarterPack();
        default:
            return false;
    }
}

// True when there is nothing to show. A button that enters a board depends on that board being
// open, another one only on an event key being set.
bool LobbyButton::CheckEvent() const {
    if (const auto* entry = GetObject().Get<ButtonMoveToInGame>())
        return !ButtonMoveToInGame::IsOpened(*userData_, entry->GetBoardIdent());
    return userData_->EventDataLocal->EventKey.Value().empty();
}

bool LobbyButton::CheckStarterPack() const {
    static const std::string pack = "StarterPack_0";
    ShopLocal& shop = *userData_->Shop;
    // Held back once it is bought or its end lies in the past; an end equal to the present time
    // still passes.
    return shop.GetPurchaseCount(pack) > 0 || shop.GetEndTime(pack) < GameUtils::GetGameTime();
}

void LobbyButton::Members(base::MembersOf<LobbyButton>& list) {
    list.Add("Side", &LobbyButton::hideType_)
        .Add("Rule", &LobbyButton::tutorialType_)
        .Add("Set", &LobbyButton::btnType_);
}
ENGINE_COMPONENT(LobbyButton)

}  // namespace QX
