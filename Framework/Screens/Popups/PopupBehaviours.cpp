/*
 * Gives scene objects ready-made popup actions whose services are injected and whose settings come
 * from the described fields. Opening goes to PopupOpener by address, closing goes through the exit
 * of the popup around the object, and stack actions get the stack handed to them. The tasks that
 * opening and closing return are not awaited.
 */
#include "Framework/Screens/Popups/PopupBehaviours.h"

#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PopupOpenActionBehaviour> registeredPopupOpenActionBehaviour;
const RegisterComponent<PopupCloseActionBehaviour> registeredPopupCloseActionBehaviour;
const RegisterComponent<PopupDelayedExitBehaviour> registeredPopupDelayedExitBehaviour;

const RegisterCommonPart<PopupCloseActionBehaviour> commonPopupCloseActionBehaviour(ScreenKind::Popup,
                                                                                    CommonPlace::CloseButton);
}

void PopupOpenActionBehaviour::Execute() {
    if (!_popupOpener) return;
    // The scoped container lets the popup resolve from the services around this object, and a load
    // that outlasts that container is cancelled. Otherwise the stack's own container serves.
    _useScopedContainer ? _popupOpener->OpenAsync(_assetRef, *_container) : _popupOpener->OpenAsync(_assetRef);
}

void PopupOpenActionBehaviour::Describe(ComponentRecord<PopupOpenActionBehaviour>& record) {
    using Self = PopupOpenActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_assetRef, &Self::_useScopedContainer>();
    record.Injects<&Self::_popupOpener, &Self::_container>();
}

void PopupCloseActionBehaviour::Execute() { PopupUtils::ExitNearestPopupAsync(Owner()); }

void PopupCloseActionBehaviour::Describe(ComponentRecord<PopupCloseActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
}

void PopupDelayedExitBehaviour::OnStart() { _startTime = Time::Now(); }

void PopupDelayedExitBehaviour::Execute() {
    // Counts from OnStart. With the default delay of 1, a call after 0.4 is dropped, not
    // postponed, and one after 1.2 leaves.
    if (Time::Now() - _startTime > _delay) _popupExit->ExitAsync();
}

void PopupDelayedExitBehaviour::Describe(ComponentRecord<PopupDelayedExitBehaviour>& record) {
    using Self = PopupDelayedExitBehaviour;
    record.Fields<&Self::_delay>();
    record.Injects<&Self::_popupExit>();
    record.Operations<&Self::Execute>();
}

void PopupStackActionBehaviourBase::Execute() {
    // Without an injected stack nothing happens, so derived classes get a reference and need no
    // check.
    if (_popupStack) Execute(*_popupStack);
}

void PopupStackActionBehaviourBase::Describe(ComponentRecord<PopupStackActionBehaviourBase>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&PopupStackActionBehaviourBase::_popupStack>();
}

}
