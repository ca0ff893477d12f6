/*
 * Offers the way from a licence to a profile popup, as a component with its own setting and as a
 * helper for callers that bring their own opener.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

namespace UserProfilePopupOpenerUtils {

// The player's own licence is marked as his instead.
Task<> OpenWithYouMarkHandleAsync(IUserProfilePopupOpener& opener, UserInfoRecord userInfoRecord,
                                  Handle<ICreatorLicensePresenter> presenter, bool isVisitable);

}

// Leads from a creator's licence to his profile.
class ProfilePopupOpenActionBehaviour : public Component {
public:
    void OpenProfilePopup(const UserInfoRecord& userInfoRecord, ICreatorLicensePresenter& presenter) const;
    static void Describe(ComponentRecord<ProfilePopupOpenActionBehaviour>& record);

private:
    // OpenProfilePopup turns this into a bool by comparing it with True.
    enum class VisitEnum { False, True };

    VisitEnum _isVisitable = VisitEnum::False;
    // A plain pointer that OpenProfilePopup dereferences, so it must be injected before the first
    // call.
    IUserProfilePopupOpener* _userProfilePopupOpener = nullptr;
};

}
