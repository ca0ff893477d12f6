#include "Game/Hud/Profiles/UserProfilePopupOpener.h"

#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Hud/Opening.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<IUserProfilePopupOpener::Result> UserProfilePopupOpener::OpenAsync(Mid mid, bool allowMyProfile, bool isVisitable,
                                                                        UserProfileTabType openIndex) {
    const bool isOwn = mid == _user.Mid;
    if (isOwn && !allowMyProfile) co_return Result::MyProfileDisallow;
    const std::string address = isOwn ? "UIMyProfilePopup" : "UIOtherUserProfilePopup";
    if (!ScreenExists(address)) {
        _alert.Pop_NotYetImplemented();
        co_return Result::Success;
    }
    const UserProfileModelPointer model =
        co_await Framework::LoadingFlagUtils::WithLoading(_models.CreateModelAsync(mid), _loadingFlag);
    model->IsVisitable = isVisitable;
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address);
    auto* view = popup ? popup->GetComponent<IUIUserProfilePopupInterface>() : nullptr;
    if (!view) co_return Result::Success;
    view->LoadContents(model);
    view->SelectTab(openIndex);
    co_return Result::Success;
}

}
