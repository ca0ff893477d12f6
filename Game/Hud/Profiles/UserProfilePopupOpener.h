#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Hud/Fwd.h"
#include "Game/Openers/Players.h"
#include "Game/Travel/Profiles/UserProfileModelFactory.h"

namespace Nimb::Game {

// The popups of both kinds have it on their root.
struct IUIUserProfilePopupInterface {
    virtual ~IUIUserProfilePopupInterface() = default;
    virtual void LoadContents(UserProfileModelPointer model) = 0;
    // The profiles of others have no tabs.
    virtual void SelectTab(UserProfileTabType) {}
};

// Everything that shows a player leads to his profile through this. What it shows is always fetched anew.
class UserProfilePopupOpener : public Object, public IUserProfilePopupOpener {
public:
    using Interfaces = Types<IUserProfilePopupOpener>;
    UserProfilePopupOpener(UserProfileModelFactory& models, const UserRecord& user, PopupOpener& popupOpener,
                           Framework::ILoadingFlag& loadingFlag, Alert& alert)
        : _models(models), _user(user), _popupOpener(popupOpener), _loadingFlag(loadingFlag), _alert(alert) {}

    Task<Result> OpenAsync(Mid mid, bool allowMyProfile, bool isVisitable, UserProfileTabType openIndex) override;

private:
    Task<> OpenPopupAsync(Mid mid, bool isVisitable, UserProfileTabType openIndex);

    UserProfileModelFactory& _models;
    const UserRecord& _user;
    PopupOpener& _popupOpener;
    Framework::ILoadingFlag& _loadingFlag;
    Alert& _alert;
    OneFlow _opening;
};

}
