/*
 * Asks for the game scene first and waits for the start-up loading, then shows the lines one after
 * another on one text before the scene is activated.
 */
#include "game/boot/title_screen.h"

#include "base/waits.h"
#include "engine/core/app.h"
#include "engine/core/object.h"
#include "engine/ui/text.h"
#include "game/boot/init_load_manager.h"

namespace QX {

const base::MemberTable& TitleScreen::Members() {
    static const base::MemberTable table = base::MembersOf<TitleScreen>().Add("Lines", &TitleScreen::lines_).Table();
    return table;
}
ENGINE_COMPONENT(TitleScreen)

void TitleScreen::OnStart() { base::Start(GetLife(), Load()); }

base::Task<> TitleScreen::Load() {
    const auto load = GetScene().GetApp().BeginLoad("SceneGame");
    co_await InitLoadManager::AsyncLoad();
    // An empty list skips the waiting, so the scene is activated right after AsyncLoad.
    for (const std::string& line : lines_) {
        GetObject().Need<engine::Text>().SetText(line);
        co_await base::Delay(1);
    }
    load->Activate();
}

}  // namespace QX
