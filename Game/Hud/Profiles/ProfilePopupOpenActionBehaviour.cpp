/*
 * Opens the profile of the creator on a licence, and plays an animation on the licence when the
 * opener answers with MyProfileDisallow. The component adds its injected opener and its setting
 * and leaves the waiting to the helper.
 */
#include "Game/Hud/Profiles/ProfilePopupOpenActionBehaviour.h"

namespace Nimb::Game {

// The record and the presenter's handle are taken by value to last through the wait; the opener is
// a reference and has to outlive it.
Task<> UserProfilePopupOpenerUtils::OpenWithYouMarkHandleAsync(IUserProfilePopupOpener& opener,
                                                               UserInfoRecord userInfoRecord,
                                                               Handle<ICreatorLicensePresenter> presenter,
                                                               bool isVisitable) {
    const auto result =
        co_await opener.OpenAsync(userInfoRecord.Mid(), false, isVisitable, UserProfileTabType::Profile);
    // The handle is tested after the wait, as the licence can be gone by then.
    if (result == IUserProfilePopupOpener::Result::MyProfileDisallow && presenter) {
        presenter->PlayYouMarkTweenAnimation();
    }
}

void ProfilePopupOpenActionBehaviour::OpenProfilePopup(const UserInfoRecord& userInfoRecord,
                                                       ICreatorLicensePresenter& presenter) const {
    // The task is not awaited, so this returns while the popup may still be opening.
    UserProfilePopupOpenerUtils::OpenWithYouMarkHandleAsync(*_userProfilePopupOpener, userInfoRecord, presenter,
                                                            _isVisitable == VisitEnum::True);
}

void ProfilePopupOpenActionBehaviour::Describe(ComponentRecord<ProfilePopupOpenActionBehaviour>& record) {
    using Self = ProfilePopupOpenActionBehaviour;
    record.Fields<&Self::_isVisitable>();
    record.Injects<&Self::_userProfilePopupOpener>();
}

namespace {
const RegisterComponent<ProfilePopupOpenActionBehaviour> registeredProfilePopupOpenActionBehaviour;
}

}
