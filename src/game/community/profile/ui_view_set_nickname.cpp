/*
 * Leads the player through two steps to a new name. Check tests the typed text, lets the server
 * clean it and moves to State::Confirm with the result in _nickName; Store then checks the funds,
 * sends that name for good, takes the jewels, saves and runs the caller's action. SetData is the
 * one place that switches steps and redraws the view. Both requests run while the indicator's lock
 * is held and look at state_ again after the wait, since the step may have changed meanwhile.
 */
#include "game/community/profile/ui_view_set_nickname.h"

#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <utility>

#include "base/waits.h"
#include "engine/draw/font.h"
#include "engine/ui/members.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/shop_rows.h"
#include "game/reports/app_event_manager.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"
#include "game/server/save_at_once.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/indicator.h"
#include "game/ui/misc/fade.h"
#include "game/util/loc_format.h"

namespace QX {

static int ChangeCost() {
    // The table sets the price; the constant serves when the row is absent.
    const Game_BaseRow* const row = GameTables::Get<Game_BaseRow>("SetNickname_ChangeCost");
    return row ? row->Var_1 : ProfileDataLocal::NicknameChangeCost;
}

// A name that is taken and a server that is away look the same from here.
static void TellFailure() {
    UIViewDialog::Instance->DialogForget("UINickname_Refused", "UINameKey_Friends");
}

void UIViewSetNickname::Construct(base::Container& scene) {
    UIViewNotice::Construct(scene);
    Instance = this;
    _profileData = &*scene.Resolve<UserData>().ProfileData;
    _indicator = &scene.Resolve<IIndicator>();
    fund_ = &scene.Resolve<FundManager>();
    Subscriptions() += Btn_Back->Clicks().Subscribe([this](base::Unit) { SetData(State::Input, ""); });
}

// --- Steps ----------------------------------------------------------------------------------------------

void UIViewSetNickname::SetView(std::function<void()> onChange) {
    onChangeAction = std::move(onChange);
    SetData(State::Input, "");
}

void UIViewSetNickname::SetData(State state, const std::string& nickName) {
    // A warning still running would go on fading the text after it has been hidden here.
    warning_.CancelAll();
    text_SubDescription->GetObject().SetActive(false);
    state_ = state;
    Btn_Close->GetObject().AppearAnew();  // a double click asks, and does not answer
    SetDescription(nickName);
    // Runs on Back as well, so the field returns to the stored name and not to what was typed.
    _inputField->SetText(_profileData->NickName.Value());
    if (!IsShown()) Show(false);
}

void UIViewSetNickname::SetDescription(const std::string& nickName) {
    const int count = _profileData->nickNameChangeCount.Value();
    // Counts 0 and 1 are free and 2 is the first to cost. CanPay and Store draw the same line and
    // must change along with this.
    const bool isInput = state_ == State::Input, isPaid = !isInput && count > 1;
    Obj_InputNickname->SetActive(isInput);
    Obj_ConfirmNickname->SetActive(!isInput);
    Btn_Back->GetObject().SetActive(!isInput);
    GameUtils::LocFormat(*text_NicknameTitle, !isInput     ? "UINickname_ConfirmTitleKey"
                                              : count == 0 ? "UINameKey_initialTitle"
                                                           : "UINickname_TitleKey");
    GameUtils::LocFormat(*text_NicknameBtn, isInput ? "Popup_btn_Continue" : "Text_OK");
    text_NicknameBtn->GetObject().SetActive(!isPaid);
    cost_->SetActive(isPaid);
    text_NicknameCost->SetText(GlobalFunctions::GetAmountWithComma(ChangeCost()));
    text_ConfirmName->SetText(GameUtils::ForeignName(nickName));
    GameUtils::LocFormat(*Text_Description, count == 0   ? "UINickname_ChangeFirst"
                                            : count == 1 ? "UINickname_ChangeSecond"
                                                         : "UINickname_ChangeThird");
}

void UIViewSetNickname::OnCloseButtonClicked() {
    base::Start(GetLife(), state_ == State::Input ? Check(_inputField->Content()) : Store());
}

void UIViewSetNickname::Warn(const std::string& text) {
    // The earlier warning ends first, or its fade-out would hide the new text.
    warning_.CancelAll();
    base::Start(warning_, ShowWarning(text));
    _inputField->BeginEdit();
}

base::Task<> UIViewSetNickname::ShowWarning(std::string text) {
    constexpr float fade = 0.25f, stay = 2.5f;
    text_SubDescription->SetText(text);
    FadeForce(*text_SubDescription, true, fade);
    // The wait covers the fade-in: 0.25 and 2.5 make 2.75 seconds before the text fades out.
    co_await base::Delay(fade + stay);
    Fade(*text_SubDescription, false, fade);
}

// --- Asking the server ----------------------------------------------------------------------------------

// Spaces alone are no name.
static std::string Trim(const std::string& name) {
    std::string result;
    // toUTF8String appends to result, which therefore starts empty.
    return icu::UnicodeString::fromUTF8(name).trim().toUTF8String(result);
}

static int UnitsOf(const std::string& name) {
    // A letter beyond the basic plane, such as many emoji, counts as 2, so one alone meets MinText
    // and seven fit into MaxText.
    return icu::UnicodeString::fromUTF8(name).length();
}

// Some letters only steer others or leave a gap: nobody could call a player by a name of these alone.
static bool IsVisible(const std::string& name) {
    constexpr UChar32 emptyBraille = 0x2800;
    const icu::UnicodeString text = icu::UnicodeString::fromUTF8(name);
    // Steps by whole code points, so a surrogate pair is not read as two halves.
    for (int32_t at = 0; at < text.length(); at = text.moveIndex32(at, 1)) {
        const UChar32 letter = text.char32At(at);
        // One visible letter is enough. Blank Braille counts as graphic in Unicode and needs its
        // own test; the Hangul filler U+3164 is a letter, too, and is caught as ignorable.
        if (u_isgraph(letter) && letter != emptyBraille &&
            !u_hasBinaryProperty(letter, UCHAR_DEFAULT_IGNORABLE_CODE_POINT))
            return true;
    }
    return false;
}

// What the server makes of a name; nothing when it cannot be reached. A game without one takes it as it is.
template <class Reply, class Request>
static base::Task<std::string> Clean(std::string name) {
    if (!NetManager::HasServer()) co_return name;
    const auto reply = co_await NetManager::AsyncPost<Reply>(Request(name));
    // Failure and an empty cleaned name both come back as "", which the callers treat as a
    // refusal.
    if (!reply.result || !reply.data) co_return "";
    co_return reply.data->clean_word;
}

base::Task<> UIViewSetNickname::Check(std::string name) {
    name = Trim(name);
    // An empty name skips this test and is stopped by the ones below.
    if (!name.empty() && (!IsVisible(name) || !engine::FontLibrary::Shared().CanShow(name)))
        co_return Warn(GameUtils::LocFormat("UINickname_LettersWarning"));
    // Without a server Clean returns the name as it is, so ForeignName is applied here, ahead of
    // the comparison and the length test.
    if (!NetManager::HasServer()) name = GameUtils::ForeignName(name);
    if (name == _profileData->NickName.Value())
        co_return Warn(GameUtils::LocFormat("UINickname_SameWarning"));
    if (UnitsOf(name) < MinText || UnitsOf(name) > MaxText)
        co_return Warn(GameUtils::LocFormat("UINickname_LengthWarning2", {MinText, MaxText}));
    // Held until the coroutine ends, by whichever return.
    const base::Subscription lock = _indicator->ScopeLock();
    const std::string clean = co_await Clean<RecvTrySetProfile, ReqTrySetProfile>(name);
    if (clean.empty() || state_ != State::Input) co_return TellFailure();
    _nickName = clean;
    SetData(State::Confirm, _nickName);
}

// Looks before the server is asked: a name that is stored there has to be paid.
bool UIViewSetNickname::CanPay() const {
    if (_profileData->nickNameChangeCount.Value() < 2 || fund_->EnoughJewel(ChangeCost())) return true;
    fund_->DialogNotEnoughResource("Diamonds", ChangeCost());
    return false;
}

base::Task<> UIViewSetNickname::Store() {
    if (!CanPay()) co_return;
    const base::Subscription lock = _indicator->ScopeLock();
    // The reply, not _nickName, is what gets stored, as the server may clean once more.
    const std::string clean = co_await Clean<RecvSetProfile, ReqSetProfile>(_nickName);
    if (clean.empty() || state_ != State::Confirm) co_return TellFailure();
    // Read before SetNickName, so report and price go by the changes made earlier.
    const int count = _profileData->nickNameChangeCount.Value();
    AppEventManager::LogEvent_FRIENDS_RESET_NAME(count);
    if (count > 1) fund_->UseJewel(ChangeCost(), JewelSpent::Etc);
    _profileData->SetNickName(clean);
    // Follows both payment and name, so one save holds the two.
    SaveAtOnce();
    Hide(false);
    if (const auto action = std::exchange(onChangeAction, {})) action();
}

void UIViewSetNickname::Members(base::MembersOf<UIViewSetNickname>& list) {
    list.Add("Input", &UIViewSetNickname::_inputField)
        .Add("TextConfirm", &UIViewSetNickname::text_ConfirmName)
        .Add("TextTitle", &UIViewSetNickname::text_NicknameTitle)
        .Add("TextButton", &UIViewSetNickname::text_NicknameBtn)
        .Add("TextCost", &UIViewSetNickname::text_NicknameCost)
        .Add("Cost", &UIViewSetNickname::cost_)
        .Add("TextWarning", &UIViewSetNickname::text_SubDescription)
        .Add("InputStep", &UIViewSetNickname::Obj_InputNickname)
        .Add("ConfirmStep", &UIViewSetNickname::Obj_ConfirmNickname)
        .Add("ButtonBack", &UIViewSetNickname::Btn_Back)
        .Inherit<UIViewNotice>();
}
ENGINE_COMPONENT(UIViewSetNickname)

// --- UIButtonSetNickname --------------------------------------------------------------------------------

void UIButtonSetNickname::Construct(base::Container&) {
    // Instance is looked up at the click, so this button may be constructed before the view.
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe(
        [](base::Unit) { UIViewSetNickname::Instance->SetView(); });
}
ENGINE_COMPONENT(UIButtonSetNickname)

}  // namespace QX
