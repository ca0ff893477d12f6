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
    record.Field<&PopupConfigBehaviour::BackgroundCoverMode>();
    record.Field<&PopupConfigBehaviour::CustomBackgroundCover>().With(LeftOut());
    record.Field<&PopupConfigBehaviour::InvokeBackKeyOnBGClick>();
    record.Field<&PopupConfigBehaviour::CloseOnBackKey>();
    record.Field<&PopupConfigBehaviour::UseDefaultPopupSound>();
    record.Field<&PopupConfigBehaviour::LockCharacterControl>();
    record.Field<&PopupConfigBehaviour::RestoreIfPanelReactivated>();
}

}
