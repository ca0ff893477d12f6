/*
 * Shows the license of a new creator and closes on a click. LoadContents passes the user info on
 * to the license presenter, together with an empty summary of blueprints.
 */
#include "Features/CreatorStudio/Challenge/UIGetCreatorLicensePopupPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIGetCreatorLicensePopupPresenter> registeredUIGetCreatorLicensePopupPresenter;
}

void UIGetCreatorLicensePopupPresenter::LoadContents(const UserInfoRecord& userInfoRecord) const {
    // Nothing is sold yet.
    _creatorLicensePresenter->LoadContents(userInfoRecord, CreatorBlueprintSummaryRecord());
}

// The exit is started but not awaited, so the handler returns before the popup has gone.
void UIGetCreatorLicensePopupPresenter::HandleOnClick() { _popupExit->ExitAsync(); }

void UIGetCreatorLicensePopupPresenter::Describe(ComponentRecord<UIGetCreatorLicensePopupPresenter>& record) {
    using Self = UIGetCreatorLicensePopupPresenter;
    // The license presenter comes from the popup's own fields, while the exit is injected.
    record.Fields<&Self::_creatorLicensePresenter>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_popupExit>();
}

}
