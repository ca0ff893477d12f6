/*
 * Yields the player's first name as one awaitable step: it ends with nothing if a name is already
 * registered, else it opens the input popup, fills it and waits for its result.
 */
#include "Features/Profiles/Names/EditUserNameFlow.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Features/Profiles/Names/UIUserNicknameInputPopup.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<std::optional<std::string>> EditUserNameFlow::RunAsync(ShowAlert showAlert) {
    if (UIUserNicknameInputPopup::CheckSubmittedUserNickname(_userRecord)) {
        if (showAlert == ShowAlert::Yes) _alert.Pop(ProfilePopupTextKeys::AlertTempEditUserName);
        co_return std::nullopt;
    }
    auto* popup = co_await PopupViews::OpenAsync<UIUserNicknameInputPopup>(_popupOpener, "UIUserNicknameInputPopup");
    // Lives in the coroutine until the wait below ends, so the popup closes with it.
    const Subscription closes = PopupViews::CloseAtEnd(popup->Owner());
    popup->LoadContents();
    co_return co_await popup->WaitInputAsync();
}

}
