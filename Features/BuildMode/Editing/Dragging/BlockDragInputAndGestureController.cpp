/*
 * Holds build mode's input flag for as long as a block is dragged, and shows the state of that
 * flag in the interface. A drag comes in either from the wheel's event bus or as a signal, and
 * each source has its own key and its own hold, so that the end of one leaves the other in force.
 * The two halves meet only in the flag: whoever sets it, the faders and the canvas group follow.
 */
#include "Features/BuildMode/Editing/Dragging/BlockDragInputAndGestureController.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Wheel/CanvasGroupFader.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

void BlockDragInputAndGestureController::OnStart() {
    _subscriptions += _eventBus->StartMove.Subscribe([this](const RayStream& rays) {
        HoldInputDuring(*rays, "BlockDragInputAndGestureController_e", _fromEventBus);
    });
    _subscriptions += _eventBus->CancelMove.Subscribe([this] { _fromEventBus.Input.Dispose(); });
    _subscriptions += _signalBus->Subscribe<BeginBlockDragSignal>([this](const auto& signal) {
        HoldInputDuring(*signal.DragObservable, "BlockDragInputAndGestureController_s", _fromSignal);
    });
    _subscriptions +=
        _buildModeFlag->IgnoreInput.OnFlagChanged.Subscribe([this](bool isIgnored) { HandleIgnoreInput(isIgnored); });
    // The event above tells of changes, so a flag that is set already has to be applied by hand.
    HandleIgnoreInput(static_cast<bool>(_buildModeFlag->IgnoreInput));
}

void BlockDragInputAndGestureController::OnDestroy() {
    // Goes first, so that giving the flag back below no longer reaches the interface.
    _subscriptions.Dispose();
    _fromEventBus = {};
    _fromSignal = {};
}

template <class T>
void BlockDragInputAndGestureController::HoldInputDuring(Subject<T>& drag, std::string_view key, Hold& hold) {
    // The old hold must go before the key is set. Given back afterwards, it would unset the same
    // key under the new drag.
    hold = {};
    _buildModeFlag->IgnoreInput.Set(key);
    hold.Input = Subscription([flag = &_buildModeFlag->IgnoreInput, key] { flag->Unset(key); });
    const auto release = [&hold](const auto&...) { hold.Input.Dispose(); };
    // Input is held by now, so a drag that ends during this very call still gives it back.
    hold.End = drag.Subscribe({[](const T&) {}, release, release});
}

void BlockDragInputAndGestureController::HandleIgnoreInput(bool isIgnored) {
    // At the end of the mode the interface goes before those who hold the flag.
    if (!_canvasGroupBlockRoot) return;
    _canvasGroupBlockRoot->Interactable = !isIgnored;
    for (const Handle<CanvasGroupFader>& fader : _faders) isIgnored ? fader->FadeOut() : fader->FadeIn();
    if (_fadeOutOnlyActiveObject) _fadeOutOnlyActiveObject->SetActive(isIgnored);
}

void BlockDragInputAndGestureController::Describe(ComponentRecord<BlockDragInputAndGestureController>& record) {
    using Self = BlockDragInputAndGestureController;
    record.Fields<&Self::_faders, &Self::_canvasGroupBlockRoot, &Self::_fadeOutOnlyActiveObject>();
    record.Injects<&Self::_eventBus, &Self::_buildModeFlag, &Self::_signalBus>();
}

namespace {
const RegisterComponent<BlockDragInputAndGestureController> registeredBlockDragInputAndGestureController;
}

}
