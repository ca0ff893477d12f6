/*
 * Declares the presenter that holds the chosen instance and the one handler that edits it. Signals
 * set the instance, the palette's buttons set the way of editing, and both meet in ChangeHandler.
 * The way of editing outlives the selection, so the next instance opens with the last one used.
 */
#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
class SimpleFSMController;
}

namespace Nimb::Game {

class CameraSystem;
class GestureProvider;
class MoveInstanceHandle;
class MultiPlayInstanceForwardObjectBehaviour;
class PlayMapBorder;
class PlayMapDirectionMoveHandler;
class PlayMapInstanceRotateHandler;
class PlayMapInstanceScaleHandler;

// The order is a contract: HandleOnClickEditButton casts a button's index to it, and the palette's
// state is its number.
enum class InstanceEditType { Rotate, Scale, Move };

// The chosen thing, and what the player can do with it.
class UIPlayMapEditorPresenter : public Component {
public:
    // The index has to be 0 for Rotate, 1 for Scale or 2 for Move; it is cast unchecked.
    void HandleOnClickEditButton(int index) { ChangeHandler(static_cast<InstanceEditType>(index)); }
    void HandleOnClickInitInstance();
    void HandleOnClickInstanceDeleteButton();
    void HandleOnClickInstanceDetailButton();
    void HandleOnClickDuplicate();
    void HandleOnClickFixAxisMove();
    void HandleOnClickFixRotateAngle();
    void HandleOnClickFixScaleRatio();

    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlayMapEditorPresenter>& record);

private:
    void Select(PlayMapInstanceEdited& instance);
    // Also called by Select, OnDisable and the delete button, so there may be nothing chosen.
    void UnSelect();
    // The record may have gone with its kind.
    void HandleAfterUpdateInstance();
    void RefreshInstancePositionByArea();
    IInstanceEditHandler& HandlerFor(InstanceEditType type) const;
    void ChangeHandler(InstanceEditType type);
    void ShowToggles() const;
    Task<> OpenDetailAsync(std::shared_ptr<PlayPropInstancePacked> instance);

    // OnDrag and OnDragCompleted do nothing unless OnDragStarted gripped a handle before them.
    void OnDragStarted();
    void OnDrag();
    void OnDragCompleted();

    using States = Handle<Framework::SimpleFSMController>;

    Handle<SceneObject> _instanceEditPallet;
    // By the way of editing, and whether each of them is free.
    States _palletFSM, _fixAxisMoveFSM, _fixScaleFSM, _fixRotateAngleFSM;
    Handle<MoveInstanceHandle> _moveHandler;
    PlayMapDirectionMoveHandler* _directionMoveHandler = nullptr;
    PlayMapInstanceRotateHandler* _rotateHandler = nullptr;
    PlayMapInstanceScaleHandler* _scaleHandler = nullptr;
    MultiPlayInstanceForwardObjectBehaviour* _forwardObjectBehaviour = nullptr;
    SignalBus* _signalBus = nullptr;
    GestureProvider* _gestureProvider = nullptr;
    CameraSystem* _cameraSystem = nullptr;
    PlaySceneEditedModel* _sceneEditedModel = nullptr;
    PlayMapInstanceCollection* _instanceCollection = nullptr;
    const PlayMapBorder* _border = nullptr;
    const PlayMapEditorRootProvider* _root = nullptr;
    Container* _container = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;

    // Empty when nothing is chosen, which the buttons and the gestures test first.
    Handle<PlayMapInstanceEdited> _currentInstance;
    // Not owned: points to one of the four handlers above. UnSelect clears it, yet an edit button
    // can set it without an instance.
    IInstanceEditHandler* _currentHandler = nullptr;
    // Read by Select, so whoever wants another way of editing sets it beforehand.
    InstanceEditType _lastEditType = InstanceEditType::Move;
    // Chooses between the two move handlers and has no say in rotating or scaling.
    bool _isFixAxisMove = false;
    // While a handle is held.
    Subscription _stillCamera;
    OneFlow _flow;
    Subscriptions _subscriptions;
};

}
