/*
 * Declares a component that takes a user's record in LoadContents, answers a click, and keeps a
 * licence presenter and the exit of its popup.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Hands a new creator his licence.
class UIGetCreatorLicensePopupPresenter : public Component {
public:
    void LoadContents(const UserInfoRecord& userInfoRecord) const;
    void HandleOnClick();
    static void Describe(ComponentRecord<UIGetCreatorLicensePopupPresenter>& record);

private:
    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    Framework::IPopupExit* _popupExit = nullptr;
};

}
