/*
 * Opens the profile popup for a player's id, choosing between the player's own and that of others.
 * The model is fetched first, under the loading flag, and only then is the popup opened and
 * filled. Success means just that the own profile was not refused: an alert in place of the popup
 * gives the same result.
 */
#include "Game/Hud/Profiles/UserProfilePopupOpener.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Hud/Opening.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<IUserProfilePopupOpener::Result> UserProfilePopupOpener::OpenAsync(Mid mid, bool allowMyProfile, bool isVisitable,
                                                                        UserProfileTabType openIndex) {
    if (mid == _user.Mid && !allowMyProfile) co_return Result::MyProfileDisallow;
    // Only until the popup stands, since profiles lead to other profiles.
    co_await _opening.Run([=, this] { return OpenPopupAsync(mid, isVisitable, openIndex); });
    co_return Result::Success;
}

Task<> UserProfilePopupOpener::OpenPopupAsync(Mid mid, bool isVisitable, UserProfileTabType openIndex) {
    const std::string address = mid == _user.Mid ? "UIMyProfilePopup" : "UIOtherUserProfilePopup";
    // Asked before the fetch, so that no model is loaded for a screen that cannot open.
    if (!ScreenExists(address)) co_return _alert.Pop_NotYetImplemented();
    const UserProfileModelPointer model =
        co_await Framework::LoadingFlagUtils::WithLoading(_models.CreateModelAsync(mid), _loadingFlag);
    // The server still knows the ids of those who have left, and nothing else.
    if (model->UserName().empty()) co_return _alert.Pop(SocialTextKeys::AlertPlayerHasLeft);
    // Has to be set before LoadContents, where the view reads it.
    model->IsVisitable = isVisitable;
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address);
    auto* view = popup ? popup->GetComponent<IUIUserProfilePopupInterface>() : nullptr;
    if (!view) co_return;
    view->LoadContents(model);
    view->SelectTab(openIndex);
}

}
