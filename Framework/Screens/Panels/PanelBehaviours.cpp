/*
 * Components that link scene objects to panels: one puts a ready-made panel on the stack, others
 * close the panel around them by an action, a tap or the back key, and one opens a panel by its
 * address. All but the first just pass the request on, to PanelStackUtils, the panel's exit or the
 * opener, and don't wait for the task that it starts.
 */
#include "Framework/Screens/Panels/PanelBehaviours.h"

#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"
#include "Framework/System/BackKey/BackKeyHandler.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PanelStackPushBehaviour> registeredPanelStackPushBehaviour;
const RegisterComponent<PanelExitActionBehaviour> registeredPanelExitActionBehaviour;
const RegisterComponent<PanelExitButton> registeredPanelExitButton;
const RegisterComponent<PanelExitOnBackKeyBehaviour> registeredPanelExitOnBackKeyBehaviour;
const RegisterComponent<PanelOpenActionBehaviour> registeredPanelOpenActionBehaviour;

const RegisterCommonPart<PanelExitActionBehaviour> commonPanelExitActionBehaviour(ScreenKind::Panel,
                                                                                  CommonPlace::CloseButton);
const RegisterCommonPart<PanelExitOnBackKeyBehaviour> commonPanelExitOnBackKeyBehaviour(ScreenKind::Panel,
                                                                                        CommonPlace::Root);
}

void PanelStackPushBehaviour::Construct(Optional<PanelStack> panelStack, Container& container) {
    // Stays null without a stack; the panel is then left as it is, and OnDestroy has nothing to
    // remove.
    _panelStack = panelStack.target;
    if (!_panelStack) return;
    // It wakes on the stack, before its turn would come.
    Inject(*_panel, container);
    // Popups go and come back with it, as with any other panel.
    _panel->AddComponent<PanelContextBehaviour>().Context.PopupStack = container.TryResolve<PopupStack>();
    // Comes last, so that the context with its popup stack is already there when the stack takes
    // the panel.
    _panelStack->Push(*_panel);
}

void PanelStackPushBehaviour::OnDestroy() {
    // The panel or the stack may be gone before this component, so both handles are checked. With
    // _autoDestroyPanel off, the panel is left to the stack.
    if (_autoDestroyPanel && _panelStack && _panel) _panelStack->Destroy(*_panel);
}

void PanelStackPushBehaviour::Describe(ComponentRecord<PanelStackPushBehaviour>& record) {
    using Self = PanelStackPushBehaviour;
    record.Fields<&Self::_panel, &Self::_autoDestroyPanel>();
    record.Construct(&Self::Construct);
}

// Gives its own object as the place to start from, so no panel has to be set on the component.
void PanelExitActionBehaviour::Execute() { PanelStackUtils::RemoveNearestPanelAsync(Owner()); }

void PanelExitActionBehaviour::Describe(ComponentRecord<PanelExitActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
}

void PanelExitButton::OnPointerClick(PointerEventData&) { PanelStackUtils::RemoveNearestPanelAsync(Owner()); }

void PanelExitOnBackKeyBehaviour::OnEnable() {
    // Either service may be missing, and then nothing is pushed. OnDisable makes the same test
    // before it erases.
    if (!_panelExit || !_backKeyHandler) return;
    // This component is the key under which OnDisable erases the entry. The exit is captured by
    // handle, so a press after it is gone does nothing.
    _backKeyHandler->Push(*this, [exit = Handle(_panelExit.target)] {
        if (exit) exit->ExitAsync();
    });
}

void PanelExitOnBackKeyBehaviour::OnDisable() {
    if (_panelExit && _backKeyHandler) _backKeyHandler->Erase(*this);
}

void PanelExitOnBackKeyBehaviour::Describe(ComponentRecord<PanelExitOnBackKeyBehaviour>& record) {
    using Self = PanelExitOnBackKeyBehaviour;
    record.Injects<&Self::_panelExit, &Self::_backKeyHandler>();
}

void PanelOpenActionBehaviour::Execute() {
    // Without an opener the action does nothing.
    if (_panelOpener) _panelOpener->PushAsync(_assetRef, *_container);
}

void PanelOpenActionBehaviour::Describe(ComponentRecord<PanelOpenActionBehaviour>& record) {
    using Self = PanelOpenActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_assetRef>();
    record.Injects<&Self::_panelOpener, &Self::_container>();
}

}
