#include "Framework/Screens/Popups/PopupConfigBehaviour.h"

#include "Engine/DefaultScreens/ScreenNotes.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PopupConfigBehaviour> registeredPopupConfigBehaviour;
}

PopupOptions PopupConfigBehaviour::Options() const {
    return {BackgroundConfig(), InvokeBackKeyOnBGClick, CloseOnBackKey, UseDefaultPopupSound, LockCharacterControl};
}

void PopupConfigBehaviour::Describe(ComponentRecord<PopupConfigBehaviour>& record) {
    record.Field("BackgroundCoverMode", &PopupConfigBehaviour::BackgroundCoverMode);
    record.Field("CustomBackgroundCover", &PopupConfigBehaviour::CustomBackgroundCover).With(LeftOut());
    record.Field("InvokeBackKeyOnBGClick", &PopupConfigBehaviour::InvokeBackKeyOnBGClick);
    record.Field("CloseOnBackKey", &PopupConfigBehaviour::CloseOnBackKey);
    record.Field("UseDefaultPopupSound", &PopupConfigBehaviour::UseDefaultPopupSound);
    record.Field("LockCharacterControl", &PopupConfigBehaviour::LockCharacterControl);
    record.Field("RestoreIfPanelReactivated", &PopupConfigBehaviour::RestoreIfPanelReactivated);
}

}
