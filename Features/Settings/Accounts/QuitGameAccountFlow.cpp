/*
 * Walks the player through deleting his account: he writes his name, confirms once more, and only
 * then is the request sent. A no at either step ends the flow with nothing deleted. Once the
 * request has been answered, the app restarts, whether it succeeded or not.
 */
#include "Features/Settings/Accounts/QuitGameAccountFlow.h"

#include "Base/Scenes/IGameSceneLoader.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Features/Settings/Accounts/UIQuitGameAccountInputPopup.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Network/Login/AccountApi.h"

namespace Nimb::Game {

Task<> QuitGameAccountFlow::RunAsync() {
    const Handle<UIQuitGameAccountInputPopup> input =
        co_await PopupViews::OpenAsync<UIQuitGameAccountInputPopup>(_popupOpener, "UIQuitGameAccountInputPopup");
    // A no comes from the popup being destroyed, so there is nothing left to close.
    if (!co_await input->PromptAsync()) co_return;
    if (co_await IsSureAsync()) co_return co_await DeleteAsync();
    // The popup can vanish while the question is open, hence the check of the handle.
    if (input) input->Exit();
}

Task<bool> QuitGameAccountFlow::IsSureAsync() {
    return _commonPopupOpener.Open(SettingsPopupTextKeys::AskQuitGameAccountTitle)
        .ShowDescription(SettingsPopupTextKeys::AskQuitGameAccountMessageNormal)
        .ShowActionButtonWithClose(SettingsPopupTextKeys::ActionQuitGameAccountConfirm,
                                   FormattedTextKey(CorvishTextKeys::Action_Cancel))
        .WaitAsync();
}

Task<> QuitGameAccountFlow::DeleteAsync() {
    const auto result = co_await _accountApi.QuitGameAccountAsync();
    const Task<> told =
        _commonPopupOpener.Open(SettingsPopupTextKeys::AskQuitGameAccountTitle)
            .ShowDescription(result.Success() ? SettingsPopupTextKeys::MessageQuitGameAccountSuccess
                                              : SettingsPopupTextKeys::MessageQuitGameAccountNoExistUser)
            .HideXButton()
            .ShowCloseButton(FormattedTextKey(CorvishTextKeys::Action_Confirm))
            .WaitAsync();
    // The player has to close the message first, or the restart would come before he has read it.
    co_await told;
    // After a failure there is a restart but no logout.
    if (result.Success()) _loginManager.Logout(LogoutSource::Setting);
    _sceneLoader.RestartApp();
}

}
