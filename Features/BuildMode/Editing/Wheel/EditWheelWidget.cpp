/*
 * Keeps the wheel and the selected group together in both directions. At rest the wheel is moved
 * until its crosshair lies over the foot of the block. In a drag it follows the finger instead and
 * sends rays through crosshair and finger into a stream, which StartMove hands to its listeners.
 * The end of a drag completes that stream and a cancelled drag disposes of it; both then put the
 * wheel back over the block. Changes of validity switch the confirm and copy buttons.
 */
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Scenes/GroundPoints.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Camera.h"
#include "Features/BuildMode/Editing/Wheel/BuildModeLockCopyButtonChecker.h"
#include "Features/BuildMode/Editing/Wheel/CanvasGroupFader.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/Looks/Pointers/DragButton.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {

// The controller of the copy button cannot know this local type and gets plain numbers, so their
// order must match its states.
enum CopyButtonState { Ready, Locked, Hidden };

// The middle of the side that the block rests on. There the ray through the crosshair meets what holds it, and a drag
// begins where the block is.
Vector3 FootOf(const BlockTransform& pose, const UMeter3& size) {
    // CalculatePivot fills in the bottom direction too. Half a unit on each axis leads from the
    // pivot to the middle of its cell, and half the direction on to the side: pivot (2, 0, 3) with
    // bottom (0, -1, 0) gives (2.5, 0, 3.5).
    Dir3 bottom{};
    const Vector3 pivot = ToFloat(pose.CalculatePivot(size, bottom).ToUnit());
    return pivot + Vector3::One * 0.5f + ToFloat(ToUnit(bottom)) * 0.5f;
}

// In the interface.
Vector2 PlaceOf(const PointerEventData& finger) {
    const Vector3 place = finger.PressCamera()->ScreenToWorldPoint({finger.Position.x, finger.Position.y, 0});
    return {place.x, place.y};
}

}

void EditWheelWidget::Construct(IEditWheelWidgetProvider& provider) { provider.Register(*this); }

void EditWheelWidget::OnAwake() {
    WireDragButtons();
    _subscriptions += _signalBus->Subscribe<CollisionValidityChangedSignal>(
        [this](const auto& signal) { ApplyValidity(signal.Valid); });
    _subscriptions += _signalBus->Subscribe<BlockDragInterruptSignal>([this](const auto&) { ImmediateEndDrag(); });
    // The sign needs both a checker that reports and an object to show, and the wheel works
    // without either.
    if (_validityChecker && _rotationNeededSign) {
        _subscriptions += _validityChecker->OnRotationNeededStateUpdate.Subscribe(
            [this](bool isNeeded) { _rotationNeededSign->SetActive(isNeeded); });
    }
}

void EditWheelWidget::WireDragButtons() {
    // Inactive buttons are wired as well, because the two confirm buttons take turns and the
    // hidden one may be dragged later.
    for (DragButton* button : Owner().GetComponentsInChildren<DragButton>(Inactive::Included)) {
        button->BeginDragCallback = [this](PointerEventData& data) { HandleBeginDrag(PlaceOf(data)); };
        button->DragCallback = [this](PointerEventData& data) { HandleDrag(data); };
        button->EndDragCallback = [this](PointerEventData&) { HandleEndDrag(); };
        // For the world behind the wheel.
        button->ClickCallback = [this](PointerEventData& data) {
            _signalBus->Fire(WorldClickSignal{data.PressPosition});
        };
    }
}

void EditWheelWidget::OpenWithTarget(BlockGroup::Pointer group) {
    _target = std::move(group);
    // The reason belongs to the block before. RefreshCopyButtonState can return without setting a
    // new one, and the old one would then be reported for this block.
    _disabledCopyButtonReason.reset();
    // The wheel is placed before it is shown, so that it does not appear at its old position. Both
    // this and the refresh below need the target, which is therefore set first.
    SetMyPositionToTargetCenter();
    Owner().SetActive(true);
    // Asks for the present validity, since the signal may have come before the wheel was opened.
    ApplyValidity(_collisionState->IsPlacementValid());
}

void EditWheelWidget::CloseWithoutCallback() { Owner().SetActive(false); }
void EditWheelWidget::TryCloseWithCallback() { _signalBus->Fire(BlockPlacementConfirmSignal()); }

void EditWheelWidget::OnLateUpdate() {
    if (!_isDragging) SetMyPositionToTargetCenter();
    // The camera may have moved below a finger that rests.
    if (!std::exchange(_draggedInThisFrame, false)) PleaseSetTargetCenterToMyPosition();
}

void EditWheelWidget::SetMyPositionToTargetCenter() {
    if (!_target) return;
    const Entity block = _target->Representative();
    const Vector3 foot =
        FootOf(_blockPropertyGetter->GetBlockTransform(block), _blockPropertyGetter->GetBlockGeometry(block).Size);
    const Vector3 world = _structureRootProvider->Get().TransformPoint(foot);
    const Vector3 crosshair = _crosshair->Position();
    // Moves by the gap between crosshair and block, since the crosshair need not lie at the origin
    // of the wheel.
    MoveBy(_cameraTranslator->WorldPositionToUIPosition(world) - Vector2{crosshair.x, crosshair.y});
}

void EditWheelWidget::PleaseSetTargetCenterToMyPosition() {
    // There is a stream only during a drag, so the call from each late update ends here at rest.
    if (!_currentMove) return;
    const Vector3 crosshair = _crosshair->Position();
    // The finger is kept in two dimensions and borrows the depth of the crosshair, so both rays
    // start from the same plane of the interface.
    _currentMove->Next({_cameraTranslator->UIPositionToWorldRay(crosshair),
                        _cameraTranslator->UIPositionToWorldRay({_finger.x, _finger.y, crosshair.z})});
}

void EditWheelWidget::MoveBy(Vector2 way) {
    GetTransform().SetPosition(GetTransform().Position() + Vector3{way.x, way.y, 0});
}

void EditWheelWidget::SetHandleAndMoveTarget(Vector2 position) {
    const Vector3 handle = _moveButton->Position();
    MoveBy(position - Vector2{handle.x, handle.y});
    _finger = position;
    // Counts as the drag of this frame, so neither HandleDrag nor OnLateUpdate sends the rays a
    // second time.
    _draggedInThisFrame = true;
    PleaseSetTargetCenterToMyPosition();
}

void EditWheelWidget::HandleBeginDrag(Vector2 finger) {
    // A second begin leaves the running stream alone. Replacing it would cut off its listeners
    // without an end.
    if (std::exchange(_isDragging, true)) return;
    _finger = finger;
    _fader->FadeOut();
    _currentMove = std::make_shared<Subject<DragRays>>();
    // The stream goes out before the first rays, so that whoever subscribes at once receives those
    // too.
    _eventBus->StartMove(_currentMove);
    PleaseSetTargetCenterToMyPosition();
}

// The structure is searched once a frame at most.
void EditWheelWidget::HandleDrag(const PointerEventData& data) {
    // The order of the two tests matters: without a drag the flag stays untouched.
    if (!_isDragging || std::exchange(_draggedInThisFrame, true)) return;
    _finger = PlaceOf(data);
    MoveBy(ScreenVectorToWorldVector(*data.PressCamera(), data.Delta));
    PleaseSetTargetCenterToMyPosition();
}

void EditWheelWidget::HandleEndDrag() {
    if (!_isDragging) return;
    // The drag is over before the listeners hear of it. If one of them calls HandleEndDrag or
    // CancelDrag in turn, it returns at once instead of reaching for a stream that is already
    // null.
    StopDrag();
    std::exchange(_currentMove, nullptr)->Complete();
    SetMyPositionToTargetCenter();
}

void EditWheelWidget::CancelDrag() {
    if (!_isDragging) return;
    StopDrag();
    _eventBus->CancelMove();
    // Disposing instead of completing keeps the listeners from taking the cancelled move for a
    // finished one.
    std::exchange(_currentMove, nullptr)->Dispose();
    SetMyPositionToTargetCenter();
}

void EditWheelWidget::StopDrag() {
    _isDragging = false;
    _fader->FadeIn();
}

void EditWheelWidget::Fade(bool visible, float delay) {
    (visible ? _fader->FadeIn() : _fader->FadeOut()).SetDelay(delay);
}
void EditWheelWidget::Fade(bool visible, float alpha, float delay) {
    // A fade out to 1 is a fade in, so one call serves both ways.
    _fader->FadeOut(visible ? 1 : alpha).SetDelay(delay);
}

void EditWheelWidget::ApplyValidity(bool isValid) {
    // Stored before the refresh, which reads it, and kept for HandleClickDisabledCopy.
    _isValid = isValid;
    _confirmButton->SetActive(isValid);
    _confirmDisableButton->SetActive(!isValid);
    RefreshCopyButtonState();
}

void EditWheelWidget::RefreshCopyButtonState() {
    if (!_target) return;
    // An expanded group hides the button even at an invalid place, and an invalid place locks it
    // without asking for a reason. A block that is not selected leaves the button as it was.
    if (_target->IsExpanded()) return _copyButtonFsmController->SetStateWithoutTransition(Hidden);
    if (!_isValid) return _copyButtonFsmController->SetStateWithoutTransition(Locked);
    const Entity block = _target->Representative();
    if (!_blockPropertyGetter->IsSelected(block)) return;
    _disabledCopyButtonReason =
        _buildModeLockCopyButtonChecker->CheckIsLocked(_blockPropertyGetter->GetBlockComponent(block).Key);
    _copyButtonFsmController->SetStateWithoutTransition(_disabledCopyButtonReason ? Locked : Ready);
}

void EditWheelWidget::HandleClickCancel() {
    // Closes before the event goes out, while HandleClickRemove confirms with the wheel still
    // open.
    CloseWithoutCallback();
    _eventBus->OnCancel();
}

void EditWheelWidget::HandleClickCopy() {
    if (!_target) return;
    const BlockKey key = _blockPropertyGetter->GetBlockComponent(_target->Representative()).Key;
    _signalBus->Fire(BlockAddCellSelectedSignal{key});
}

void EditWheelWidget::HandleClickDisabledCopy() {
    // A reason from an earlier valid place may still be stored while the place is invalid, so the
    // reason alone does not decide which alert is shown.
    if (_isValid && _disabledCopyButtonReason) {
        _alertProcessor->AlertLockedCopyButton(*_disabledCopyButtonReason);
    } else {
        _alertProcessor->DisabledCopyButton();
    }
}

void EditWheelWidget::HandleClickRemove() {
    _eventBus->ConfirmRemove();
    CloseWithoutCallback();
}

void EditWheelWidget::OnDisable() {
    // The end of a drag does not reach a wheel that is gone by then.
    HandleEndDrag();
    // Let go only after the drag has ended, because HandleEndDrag still places the wheel by it.
    _target = nullptr;
    // OpenWithTarget does not touch the fader, so the wheel must be left fully visible for its
    // next use.
    _fader->FadeInImmediately();
}

void EditWheelWidget::Describe(ComponentRecord<EditWheelWidget>& record) {
    using Self = EditWheelWidget;
    record.Fields<&Self::_crosshair, &Self::_moveButton, &Self::_confirmButton, &Self::_confirmDisableButton,
                  &Self::_copyButtonFsmController, &Self::_fader, &Self::_rotationNeededSign>();
    record.Injects<&Self::_eventBus, &Self::_structureRootProvider, &Self::_cameraTranslator, &Self::_collisionState,
                   &Self::_blockPropertyGetter, &Self::_validityChecker, &Self::_alertProcessor, &Self::_signalBus,
                   &Self::_buildModeLockCopyButtonChecker>();
    record.Construct(&Self::Construct);
    record
        .Operations<&Self::HandleClickOK, &Self::HandleClickDisableOK, &Self::HandleClickCancel, &Self::HandleClickCopy,
                    &Self::HandleClickDisabledCopy, &Self::HandleClickRotate, &Self::HandleClickRemove>();
}

namespace {
const RegisterComponent<EditWheelWidget> registeredEditWheelWidget;
}

}
