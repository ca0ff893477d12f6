#pragma once

#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Structures/BlockGroup.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class CanvasGroupFader;
struct IAdditionalValidityChecker;
struct IBuildModeLockCopyButtonChecker;
struct IEditWheelWidgetProvider;

// The buttons around the selected group. They stay with it, but for a drag, when it follows them: the block goes where
// the ray through the crosshair ends.
class EditWheelWidget : public Component {
public:
    void OpenWithTarget(BlockGroup::Pointer group);
    void CloseWithoutCallback();
    // Lets the tool in use decide.
    void TryCloseWithCallback();
    void UpdatePosition() { SetMyPositionToTargetCenter(); }
    bool IsDragging() const { return _isDragging; }

    // Moves the wheel until its handle is there, in the interface's own metres, and the block with it.
    void SetHandleAndMoveTarget(Vector2 position);
    void HandleBeginDrag(Vector2 finger);
    void HandleDrag(const PointerEventData& data);
    void HandleEndDrag();
    // The block goes back by other hands.
    void CancelDrag();
    void ImmediateEndDrag() { HandleEndDrag(); }

    void Fade(bool visible, float delay);
    void Fade(bool visible, float alpha, float delay);

    void HandleClickOK() { TryCloseWithCallback(); }
    void HandleClickDisableOK() { _alertProcessor->InvalidBlockPlace(); }
    void HandleClickCancel();
    void HandleClickCopy();
    void HandleClickDisabledCopy();
    void HandleClickRotate(int direction) { _eventBus->ConfirmRotate(direction); }
    void HandleClickRemove();

    void Construct(IEditWheelWidgetProvider& provider);
    void OnAwake() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<EditWheelWidget>& record);

private:
    void WireDragButtons();
    void SetMyPositionToTargetCenter();
    void PleaseSetTargetCenterToMyPosition();
    void MoveBy(Vector2 way);
    void StopDrag();
    void ApplyValidity(bool isValid);
    void RefreshCopyButtonState();

    Handle<Transform> _crosshair, _moveButton;
    Handle<SceneObject> _confirmButton, _confirmDisableButton, _rotationNeededSign;
    Handle<Framework::SimpleFSMController> _copyButtonFsmController;
    Handle<CanvasGroupFader> _fader;
    EditWheelWidgetEventBus* _eventBus = nullptr;
    const IStructureRootProvider* _structureRootProvider = nullptr;
    const CameraTranslator* _cameraTranslator = nullptr;
    const CollisionStateSystem* _collisionState = nullptr;
    const BlockPropertyGetter* _blockPropertyGetter = nullptr;
    Optional<IAdditionalValidityChecker> _validityChecker;
    IBuildModeAlertProcessor* _alertProcessor = nullptr;
    SignalBus* _signalBus = nullptr;
    const IBuildModeLockCopyButtonChecker* _buildModeLockCopyButtonChecker = nullptr;

    bool _isDragging = false;
    // While it drags.
    Vector2 _finger;
    bool _draggedInThisFrame = false;
    bool _isValid = false;
    std::optional<BuildModeLockCopyButtonReason> _disabledCopyButtonReason;
    // While the handle is held.
    RayStream _currentMove;
    BlockGroup::Pointer _target;
    Subscriptions _subscriptions;
};

}
