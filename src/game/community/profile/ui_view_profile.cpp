/*
 * Shows the player's name, level and face and lets him pick another face. Name and level follow
 * the save through subscriptions; the portrait has none, so it is set in SetView and again by the
 * action given to UIViewProfileImage. A tap on a face only marks it as selectedKey; the close
 * button sends it through Accept, which makes it beforeKey and stores it.
 * UIViewProfileImage::Construct has to run before Accepted is asked, or the stored face is not
 * known yet.
 */
#include "game/community/profile/ui_view_profile.h"

#include <utility>

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/community/profile/portraits.h"
#include "game/community/profile/ui_view_set_nickname.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"
#include "game/util/random.h"
#include "game/util/save_util.h"
#include "game/util/toast_helper.h"

namespace QX {

// --- UIViewProfile --------------------------------------------------------------------------------------

void UIViewProfile::Construct(base::Container& scene) {
    UIViewNotice::Construct(scene);
    Instance = this;
    auto& userData = scene.Resolve<UserData>();
    _profileData = &*userData.ProfileData;
    Subscriptions() +=
        userData.Level.Subscribe([this](int level) { Text_Level->SetTerm("Tooltip_Level", {level}); });
    Subscriptions() +=
        _profileData->NickName.Subscribe([this](const std::string& name) { ShowName(*Text_Nickname, name); });
    Subscriptions() += OnClickSoundAsObservable(*Btn_EditPortrait).Subscribe([this](base::Unit) {
        OnPortraitEditButtonClicked();
    });
    Subscriptions() += OnClickSoundAsObservable(*Btn_EditNickname).Subscribe([this](base::Unit) {
        OnNicknameEditButtonClicked();
    });
}

void UIViewProfile::ShowName(engine::Text& text, const std::string& name) {
    // The placeholder is a term to translate, while a name is shown as text.
    if (name.empty())
        text.SetTerm("UINickname_Placeholder");
    else
        text.SetText(GameUtils::ForeignName(name));
}

void UIViewProfile::SetView() {
    Img_Portrait->SetSprite(UIViewProfileImage::Accepted());
    Show();
}

void UIViewProfile::OnPortraitEditButtonClicked() {
    // Runs at closing whether or not a new face was taken; Accepted then simply gives the old one.
    UIViewProfileImage::Instance->SetView(
        [this] { Img_Portrait->SetSprite(UIViewProfileImage::Accepted()); });
}
void UIViewProfile::OnNicknameEditButtonClicked() {
    UIViewSetNickname::Instance->SetView();
}

void UIViewProfile::Members(base::MembersOf<UIViewProfile>& list) {
    list.Add("Portrait", &UIViewProfile::Img_Portrait)
        .Add("TextName", &UIViewProfile::Text_Nickname)
        .Add("TextLevel", &UIViewProfile::Text_Level)
        .Add("ButtonPortrait", &UIViewProfile::Btn_EditPortrait)
        .Add("ButtonName", &UIViewProfile::Btn_EditNickname)
        .Inherit<UIViewNotice>();
}
ENGINE_COMPONENT(UIViewProfile)

// --- UIItem_ProfileImage --------------------------------------------------------------------------------

void UIItem_ProfileImage::Construct(base::Container&) {
    // Key must be filled in before Construct, since the face is fetched once, here.
    portrait_->SetSprite(AtlasSetting::GetFace(Key));
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            UIViewProfileImage::Instance->SetSelected(Key);
        });
}

void UIItem_ProfileImage::SetSelected(bool selected) {
    Img_Selected->SetActive(selected);
}

void UIItem_ProfileImage::Members(base::MembersOf<UIItem_ProfileImage>& list) {
    list.Add("Key", &UIItem_ProfileImage::Key)
        .Add("Portrait", &UIItem_ProfileImage::portrait_)
        .Add("Selected", &UIItem_ProfileImage::Img_Selected);
}
ENGINE_COMPONENT(UIItem_ProfileImage)

// --- UIViewProfileImage ---------------------------------------------------------------------------------

static constexpr char StoreKey[] = "Portrait";

void UIViewProfileImage::Construct(base::Container& scene) {
    UIViewNotice::Construct(scene);
    Instance = this;
    beforeKey = SaveUtil::LoadText(StoreKey);
}

const engine::Sprite* UIViewProfileImage::Accepted() {
    return AtlasSetting::GetFace(beforeKey.empty() ? Portraits::Usual : beforeKey);
}

void UIViewProfileImage::SetView(std::function<void()> action) {
    onCloseAction = std::move(action);
    // Lets the usual face be marked for a player without a choice, and gives the close button a
    // real key to compare with. This stays in memory; Accept does the saving.
    if (beforeKey.empty()) beforeKey = Portraits::Usual;
    SetSelected(beforeKey);
    Show();
}

void UIViewProfileImage::SetSelected(const std::string& key) {
    selectedKey = key;
    // Each face is told, so the earlier mark goes out as the new one lights up.
    for (const auto& face : ProfileImageList) face->SetSelected(face->GetKey() == key);
}

void UIViewProfileImage::OnCloseButtonClicked() {
    // Nothing changed: no request and no saving.
    if (selectedKey == beforeKey) return Hide();
    base::Start(GetLife(), Accept(selectedKey));
}

base::Task<> UIViewProfileImage::Accept(std::string key) {
    // A refusal leaves the view open with the mark in place, so the next press tries the same face
    // again.
    if (!co_await TrySetProfileImage(key))
        co_return ToastHelper::Refuse(GameUtils::LocFormat("UIProfile_Image_Again"));
    // Has to precede Hide: OnClosed copies beforeKey back to selectedKey, and the caller's action
    // reads it through Accepted.
    beforeKey = key;
    SaveUtil::Save(StoreKey, key);
    Hide();
}

// Stands for a service that will look at pictures one day and ask for another try now and then.
base::Task<bool> UIViewProfileImage::TrySetProfileImage(std::string) {
    constexpr float refused = 0.3f;
    // A true draw is a refusal, hence the negation.
    co_return !GameUtils::RandomBoolFromPercent(refused);
}

void UIViewProfileImage::OnClosed() {
    selectedKey = beforeKey;
    // Emptied before it runs, so it runs once, and an action that opens this view again can leave
    // a new one behind.
    if (const auto action = std::exchange(onCloseAction, {})) action();
}

void UIViewProfileImage::Members(base::MembersOf<UIViewProfileImage>& list) {
    list.Add("Faces", &UIViewProfileImage::ProfileImageList).Inherit<UIViewNotice>();
}
ENGINE_COMPONENT(UIViewProfileImage)

}  // namespace QX
