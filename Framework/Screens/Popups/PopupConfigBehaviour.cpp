/*
 * Turns the settings on a popup template into the options that PopupStack opens it with.
 */
#include "Framework/Screens/Popups/PopupConfigBehaviour.h"

#include "Engine/DefaultScreens/ScreenNotes.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PopupConfigBehaviour> registeredPopupConfigBehaviour;
}

PopupOptions PopupConfigBehaviour::Options() const {
    // Filled by position in the order of the PopupOptions fields; the last four are bools, so a
    // swapped pair would still compile.
    return {BackgroundConfig(), InvokeBackKeyOnBGClick, CloseOnBackKey, UseDefaultPopupSound, LockCharacterControl};
}

void PopupConfigBehaviour::Describe(ComponentRecord<PopupConfigBehaviour>& record) {
    using Self = PopupConfigBehaviour;
    record.Fields<&Self::BackgroundCoverMode>();
    record.Field<&Self::CustomBackgroundCover>().With(LeftOut());
    record.Fields<&Self::InvokeBackKeyOnBGClick, &Self::CloseOnBackKey, &Self::UseDefaultPopupSound,
                  &Self::LockCharacterControl, &Self::RestoreIfPanelReactivated>();
}

}
