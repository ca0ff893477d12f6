/*
 * Closes a panel on a tap beside it, and runs a popup that comes in, waits for a touch and leaves.
 * The first widget keeps its handler in up to two tap chains while it is enabled. The second moves
 * one way: OnStart waits for the start animation and opens it to touch, HandleOnTouch shuts it
 * again and begins LeaveAsync, which plays the end and exits the popup.
 */
#include "Game/Previews/Widgets/PanelWidgets.h"

#include "Base/Scenes/Animators.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ClosePanelOnTapEmpty> registeredClosePanelOnTapEmpty;
const RegisterComponent<UISimpleTouchPopupPresenter> registeredUISimpleTouchPopupPresenter;

}

void ClosePanelOnTapEmpty::OnEnable() {
    // The comma starts ExitAsync and then yields true, so the handler answers the tap at once and
    // does not wait for the exit to finish.
    const auto close = [this](const auto&) { return _panelExit->ExitAsync(), true; };
    if (_siteTapHandlerChain) _siteTapHandlerChain->Add(*this, _priority, close);
    if (_emptySpaceTapHandlerChain) _emptySpaceTapHandlerChain->Add(*this, _priority, close);
}

void ClosePanelOnTapEmpty::OnDisable() {
    if (_siteTapHandlerChain) _siteTapHandlerChain->Remove(*this);
    if (_emptySpaceTapHandlerChain) _emptySpaceTapHandlerChain->Remove(*this);
}

void ClosePanelOnTapEmpty::Describe(ComponentRecord<ClosePanelOnTapEmpty>& record) {
    using Self = ClosePanelOnTapEmpty;
    record.Fields<&Self::_priority>();
    record.Injects<&Self::_panelExit, &Self::_siteTapHandlerChain, &Self::_emptySpaceTapHandlerChain>();
}

Task<> UISimpleTouchPopupPresenter::WaitForStartAsync() {
    co_await IfAlive(*this, WaitUntilFinishAnimationAsync(*_animator, _startStateName, _cts.Token()));
    _isTouchable = true;
}

void UISimpleTouchPopupPresenter::HandleOnTouch() {
    // Reading and clearing the flag in one step lets a second touch find false, so LeaveAsync is
    // not started twice.
    if (std::exchange(_isTouchable, false)) LeaveAsync();
}

Task<> UISimpleTouchPopupPresenter::LeaveAsync() {
    _animator->SetTrigger(_trigger);
    // The wait below ends as soon as there is no next state, so the animator is updated, by no
    // time at all, between setting the trigger and the first look.
    _animator->Update(0);
    // The way into the last state may take a while.
    co_await IfAlive(*this, WaitWhile([this] { return _animator && _animator->NextState(); }, _cts.Token()));
    co_await IfAlive(*this, WaitUntilFinishAnimationAsync(*_animator, _endStateName, _cts.Token()));
    co_await _popupExit->ExitAsync();
}

void UISimpleTouchPopupPresenter::Describe(ComponentRecord<UISimpleTouchPopupPresenter>& record) {
    using Self = UISimpleTouchPopupPresenter;
    record.Fields<&Self::_animator, &Self::_startStateName, &Self::_trigger, &Self::_endStateName>();
    record.Operations<&Self::HandleOnTouch>();
    record.Injects<&Self::_popupExit>();
}

}
