/*
 * Runs one speaking place of the dialogue: the picture, its light and size, and the name. An empty
 * actor_ means the place is free, and this decides whether a new picture replaces an old one or
 * fades in from nothing. Fade, light and scale are separate tweens on separate targets, so that
 * one can be stopped without ending the others.
 */
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/ui/misc/fade.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"

namespace QX {

static constexpr float ListenerScale = 0.93f, Seconds = 0.25f;

// Pictures are numbered from 1 and expressions from 0: for the illustration "anna", expression 2
// looks for "anna_3". If there is none, "anna_1" is taken, and the result is null when that is
// missing too.
static const engine::Sprite* PictureOf(const CharacterRow& row, DialogueExpressionType expression) {
    const auto picture = [&row](int number) {
        return AtlasSetting::GetOutGameIcon(GameUtils::StringConcat({row.Illust, "_", number}));
    };
    const engine::Sprite* const sprite = picture(static_cast<int>(expression) + 1);
    return sprite ? sprite : picture(1);
}

void UIImage_Dialogue::SetView(const std::string& actor, DialogueExpressionType expression) {
    const auto* row = GameTables::Get<CharacterRow>(actor);
    if (!row) return GameUtils::Error("There is no character '" + actor + "'");
    GetObject().SetActive(true);
    // Must come before actor_ is overwritten, since the old value tells whether somebody stood
    // here. An unknown actor has already returned above, leaving the place as it was.
    Change(PictureOf(*row, expression), !actor_.empty());
    actor_ = actor;
    GameUtils::LocFormat(*name_, row->NameKey);
}

// The former picture goes in front of the new one, so that neither is seen through.
void UIImage_Dialogue::Change(const engine::Sprite* sprite, bool wasHere) {
    if (wasHere && sprite == portrait_->GetSprite()) return;
    if (wasHere) {
        former_->SetSprite(portrait_->GetSprite());
        former_->SetNativeSize();
        former_->SetColor(portrait_->GetColor());
        // The colour copied above brings the portrait's alpha along, which may be low in the
        // middle of a fade, so it is raised to full before fading out.
        former_->SetAlpha(1);
        JustFade(*former_, false, Seconds);
    } else {
        portrait_->SetAlpha(0);
    }
    portrait_->SetSprite(sprite);
    portrait_->SetNativeSize();
    JustFade(*portrait_, true, Seconds);
}

void UIImage_Dialogue::Leave() {
    // Empties actor_ and tests the old value in one step, so leaving a free place, or leaving
    // twice, does nothing.
    if (std::exchange(actor_, {}).empty()) return;
    talk_->SetActive(false);
    engine::KillTweens(*former_);
    former_->SetAlpha(0);
    JustFade(*portrait_, false, Seconds).OnComplete([this] { GetObject().SetActive(false); });
}

void UIImage_Dialogue::Clear() {
    actor_.clear();
    // Running fades are stopped first, or they would go on changing the alpha after the place has
    // been emptied.
    engine::KillTweens(*portrait_);
    engine::KillTweens(*former_);
    former_->SetAlpha(0);
    talk_->SetActive(false);
    GetObject().SetActive(false);
}

void UIImage_Dialogue::SetColor(bool isMain) {
    talk_->SetActive(isMain);
    engine::KillTweens(*this);
    // Red alone serves as the present light, because the three channels are always set to the same
    // value here. The alpha is read anew at each step, so a fade running at the same time is kept.
    engine::NumberTo(
        *this, [this] { return portrait_->GetColor().r; },
        [this](float light) {
            portrait_->SetColor({light, light, light, portrait_->GetColor().a});
            former_->SetColor({light, light, light, former_->GetColor().a});
        },
        isMain ? 1 : 0.7f, Seconds);
    SetScale(isMain ? 1 : ListenerScale);
}

void UIImage_Dialogue::SetScale(float value) {
    engine::Object& picture = portrait_->GetObject();
    engine::KillTweens(picture);
    const engine::Vec2 scale{reverseX_ ? -value : value, value};
    // A portrait that cannot be seen yet takes its size at once, so a newcomer fades in at the
    // right size instead of growing. Mirroring is a negative x: a listener at 0.93 gets (-0.93,
    // 0.93).
    if (portrait_->GetColor().a > 0)
        engine::ScaleTo(picture, scale, Seconds);
    else
        picture.GetTransform().SetScale(scale);
}

void UIImage_Dialogue::Members(base::MembersOf<UIImage_Dialogue>& list) {
    list.Add("Portrait", &UIImage_Dialogue::portrait_)
        .Add("Former", &UIImage_Dialogue::former_)
        .Add("Talk", &UIImage_Dialogue::talk_)
        .Add("Name", &UIImage_Dialogue::name_)
        .Add("ReverseX", &UIImage_Dialogue::reverseX_);
}
ENGINE_COMPONENT(UIImage_Dialogue)

}  // namespace QX
