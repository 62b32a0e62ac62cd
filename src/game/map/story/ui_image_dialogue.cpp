#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"

namespace QX {

static constexpr float ListenerScale = 0.93f;

void UIImage_Dialogue::SetView(const std::string& actor, DialogueExpressionType expression) {
    const auto* row = GameTables::Get<CharacterRow>(actor);
    if (!row) return GameUtils::Error("There is no character '" + actor + "'");
    const auto picture = [row](int number) {
        return AtlasSetting::GetOutGameIcon(GameUtils::StringConcat({row->Illust, "_", number}));
    };
    const engine::Sprite* sprite = picture(static_cast<int>(expression) + 1);
    portrait_->SetSprite(sprite ? sprite : picture(1));
    portrait_->SetNativeSize();
    GameUtils::LocFormat(*name_, row->NameKey);
}

void UIImage_Dialogue::SetColor(bool isMain) {
    const float light = isMain ? 1 : 0.7f;
    portrait_->SetColor({light, light, light, 1});
    talk_->SetActive(isMain);
    SetScale(isMain ? 1 : ListenerScale);
}

void UIImage_Dialogue::SetScale(float value) {
    portrait_->GetTransform().SetScale(engine::Vec2{reverseX_ ? -value : value, value});
}

const base::MemberTable& UIImage_Dialogue::Members() {
    using Self = UIImage_Dialogue;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Portrait", &Self::portrait_)
                                               .Add("Talk", &Self::talk_)
                                               .Add("Name", &Self::name_)
                                               .Add("ReverseX", &Self::reverseX_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UIImage_Dialogue)

}  // namespace QX
