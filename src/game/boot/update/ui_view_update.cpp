/*
 * Shows a notice of a newer version and runs the button that leads to it. UIViewUpdate keeps
 * asking CheckVersion while it lives; an answer other than None goes to Show, which decides
 * whether the notice can be closed. ButtonUpdate chooses once, at its start, between opening the
 * store and quitting.
 */
#include "game/boot/update/ui_view_update.h"

#include "engine/core/app.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/boot/update/version_check.h"
#include "game/server/country_code.h"
#include "game/util/store_info.h"

namespace QX {

ENGINE_COMPONENT(ButtonUpdate)

void ButtonUpdate::OnStart() {
    const bool hasStore = !StoreInfo::StoreUrl().empty();
    if (!hasStore) GetObject().Child(0).Need<engine::Text>().SetTerm("Title_LoadFault_Quit");
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().Subscribe([this, hasStore](base::Unit) {
        if (hasStore) return StoreInfo::MoveToStore();
        GetScene().GetApp().Quit();
    });
}

void UIViewUpdate::Members(base::MembersOf<UIViewUpdate>& list) {
    list.Add("CloseButtons", &UIViewUpdate::btn_Hides);
}
ENGINE_COMPONENT(UIViewUpdate)

void UIViewUpdate::Construct(base::Container&) {
    for (const auto& button : btn_Hides)
        Subscriptions() +=
            button->Clicks().Subscribe([this](base::Unit) { GetObject().Need<engine::UIView>().Hide(); });
    base::Start(GetLife(), CheckAgainAndAgain());
}

void UIViewUpdate::Show(bool isForceUpdate) {
    GetObject().Need<engine::UIView>().Show();
    // Set anew on each call, so a forced notice also takes away the buttons an optional one had
    // left.
    for (const auto& button : btn_Hides) button->GetObject().SetActive(!isForceUpdate);
}

base::Task<> UIViewUpdate::CheckAgainAndAgain() {
    co_await base::Delay(5);
    while (true) {
        base::Start(GetLife(), CheckUpdate());  // a slow answer does not put off the next question
        co_await base::Delay(30 * 60);
    }
}

base::Task<> UIViewUpdate::CheckUpdate() {
    const UpdateNeed need = co_await CheckVersion(GetScene().Container().Resolve<CountryCode>());
    // None does nothing here: a notice that is already open stays open.
    if (need != UpdateNeed::None) Show(need == UpdateNeed::Forced);
}

}  // namespace QX
