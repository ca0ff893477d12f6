/*
 * Lets one button open the list of variables and close it again, with a look that tells which
 * comes next. A click either closes the popup held in _popup or starts the task that opens one and
 * stores it. The field is emptied in the subscription to OnPopupClose, so a close by click and a
 * close from elsewhere end the same way.
 */
#include "Features/MultiPlay/Screens/Variables/UIOpenVariablePopupButton.h"

#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Room/Display/MultiPlayInGamePopupOpener.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIOpenVariablePopupButton> registeredUIOpenVariablePopupButton;
}

void UIOpenVariablePopupButton::OnStart() {
    // Another popup closes the list by itself, so that it is gone whichever popup that was.
    _closing = _globalEventBus->OnPopupClose.Subscribe([this](int) {
        _popup = nullptr;
        Refresh();
    });
    Refresh();
}

void UIOpenVariablePopupButton::HandleOnClick() {
    // Doesn't empty _popup itself, as the close event does that. The cast gives both branches the
    // type void.
    _popup ? _popupStack->Close(*_popup) : static_cast<void>(HandleOnOpenVariablePopupAsync());
}

Task<> UIOpenVariablePopupButton::HandleOnOpenVariablePopupAsync() {
    // The wait is tied to this button, because what follows writes to its fields.
    _popup = co_await IfAlive(*this, _inGamePopupOpener->OpenVariablePopupAsync());
    Refresh();
}

void UIOpenVariablePopupButton::Refresh() const {
    _fsmController->SetStateWithoutTransition(static_cast<bool>(_popup));
}

void UIOpenVariablePopupButton::Describe(ComponentRecord<UIOpenVariablePopupButton>& record) {
    using Self = UIOpenVariablePopupButton;
    record.Fields<&Self::_fsmController>();
    record.Injects<&Self::_inGamePopupOpener, &Self::_popupStack, &Self::_globalEventBus>();
    record.Operations<&Self::HandleOnClick>();
}

}
