// What the earlier game does when its server answers, but not with a yes.

#include "game/legacy/framework/define_values.h"
#include "game/legacy/framework/network_core.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/framework/scene_controller.h"
#include "game/legacy/framework/ui_loading_blocker.h"

namespace Legacy {

// True ends the matter for the caller, false lets it go on. A halting code ends it for a fresh
// message, while one from the failed cache is only logged and forgotten. With other codes `result`
// decides. errorMessage must be set, as it is read unchecked.
bool NetworkCore::HandleErrorMessage(const NetEventPtr& message) {
    const NetErrorMessage error = *message->errorMessage;
    if (!CheckErrorCode(error.error)) {
        if (!message->isFromFailedCache) {
            Forget(*message);
            DoFitalErrorAction(error);
            return true;
        }
        myLog_.LogError("메시지 버림1: {0} {1}", {static_cast<int>(error.error), error.error_name});
        Forget(*message);
        return false;
    }
    if (error.result) return false;
    myLog_.LogError("메시지 버림2: {0} {1}", {static_cast<int>(error.error), error.error_name});
    Forget(*message);
    myLog_.LogError("오프라인 상태에서 조작이 일어나 메시지를 저장 {0}, {1}",
                    {error.error, DefineValues::DeviceUniqueID()});
    return true;
}

// More than a test: UnauthorizedError restarts the game here and still returns true, so the caller
// goes on to look at `result`.
bool NetworkCore::CheckErrorCode(Enum_NetErrorCode code) {
    if (code == Enum_NetErrorCode::UnauthorizedError) SceneController::ResetAndRestartGame();
    return code != Enum_NetErrorCode::HaltError && code != Enum_NetErrorCode::FatalError;
}

void NetworkCore::DoFitalErrorAction(const NetErrorMessage& error) {
    if (UILoadingBlocker* const blocker = UILoadingBlocker::Find()) blocker->CloseLoadingBlocker();
    const std::string text =
        base::Format("Fatal error: {0} {1}", {static_cast<int>(error.error), error.error_name});
    myLog_.LogError(text);
    // Must come before the error popup is shown, or the manager would forget that one too. The
    // restart waits until the player closes it.
    if (PopupManager* const popups = PopupManager::Instance()) popups->ClearAll();
    ShowErrorPopup(text, SceneController::ResetAndRestartGame);
}

}  // namespace Legacy
