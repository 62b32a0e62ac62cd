#include "game/ui/hud/lesson/tutorial_dialog.h"

#include <algorithm>
#include <array>

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

static constexpr std::array<float, 4> ContentRectY{250, 886, 1050, 1440};

// What the hand points at is to be seen, most of which is above the fingertip.
static bool HidesPointedPlace(const engine::Transform& content) {
    constexpr float beside = 80, below = 115;
    const engine::Rect box = content.LocalRect();
    const engine::Rect covered = engine::Rect::FromCorners(box.Min() - engine::Vec2{beside, below},
                                                           box.Max() + engine::Vec2{beside, beside});
    const auto isCovered = [&](engine::Vec2 place) { return covered.Contains(content.WorldToLocal(place)); };
    return std::ranges::any_of(TutorialHandClick::Places(), isCovered) ||
           std::ranges::any_of(TutorialHandMerge::Places(), isCovered);
}

static bool HidesFurniture(const engine::Transform& content) {
    constexpr float portrait = 60;  // so much higher than the box
    const engine::Object* const thing = TutorialDialog::Furniture.Get();
    if (!thing || !LobbyPlaces::Instance || LobbyPlaces::Instance->Place().Value() != LobbyPlace::Room)
        return false;
    const engine::Rect seen = thing->GetTransform().WorldRect(), box = content.LocalRect();
    return engine::Rect::FromCorners(content.WorldToLocal(seen.Min()), content.WorldToLocal(seen.Max()))
        .Overlaps(engine::Rect::FromCorners(box.Min(), box.Max() + engine::Vec2{0, portrait}));
}

void TutorialDialog::Construct(base::Container&) {
    Instance = this;
    Subscriptions() += OnClickSoundAsObservable(*buttonOK_).Subscribe([this](base::Unit) { OnClickOK(); });
}

void TutorialDialog::Show(const std::string& term, Height height) {
    locTerms_.clear();
    ShowTerm(term, height);
}
void TutorialDialog::Show(const std::vector<std::string>& terms, Height height) {
    if (terms.empty()) return;
    locTerms_.assign(terms.begin() + 1, terms.end());
    ShowTerm(terms.front(), height);
}

void TutorialDialog::ShowTerm(const std::string& term, Height height) {
    text_->SetTerm(term);
    Place(height);
    if (GetObject().ActiveSelf()) return;
    GetObject().SetActive(true);
    engine::Transform& content = contentRect_->GetTransform();
    engine::KillTweens(*contentRect_);
    content.SetScale(0.6f);
    engine::ScaleTo(*contentRect_, 1, 0.25f).SetEase(engine::Ease::OutBack);
}

void TutorialDialog::Place(Height height) {
    engine::Transform& content = contentRect_->GetTransform();
    for (const Height one : {height, Height::High, Height::Low, Height::Top}) {
        content.SetPosition({content.Position().x, ContentRectY.at(static_cast<std::size_t>(one))});
        if (!HidesPointedPlace(content) && !HidesFurniture(content)) return;
    }
}

bool TutorialDialog::IsSaying(std::string_view term) const {
    return GetObject().ActiveSelf() && text_->Term() == term;
}

void TutorialDialog::OnClickOK() {
    if (locTerms_.empty()) {
        Hide();
    } else {
        const std::string next = locTerms_.front();
        locTerms_.pop_front();
        ShowTerm(next, Height::Low);
    }
    subjectOk_.Emit();
}

void TutorialDialog::Members(base::MembersOf<TutorialDialog>& list) {
    list.Add("Text", &TutorialDialog::text_)
        .Add("ButtonOK", &TutorialDialog::buttonOK_)
        .Add("ContentRect", &TutorialDialog::contentRect_);
}
ENGINE_COMPONENT(TutorialDialog)

}  // namespace QX
