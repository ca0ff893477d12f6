/*
 * Turns the selection signals and the pan gesture into edits of one chosen instance. Select and
 * UnSelect bracket its time: between them the outline, the palette, the forward object and one
 * handler belong to it, and the handler gets each drag. The palette's buttons switch handlers or
 * act on the instance, and deletion and duplication go through the instance collection. Apart from
 * the selection, it keeps the records of every scene inside the border, at the start and on
 * request.
 */
#include "Features/MapEditor/Editing/Screen/UIPlayMapEditorPresenter.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Areas/PlayMapBorder.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"
#include "Features/MapEditor/Editing/Handles/MoveInstanceHandle.h"
#include "Features/MapEditor/Editing/Handles/MultiPlayInstanceForwardObjectBehaviour.h"
#include "Features/MapEditor/Editing/Handles/PlayMapDirectionMoveHandler.h"
#include "Features/MapEditor/Editing/Handles/PlayMapInstanceRotateHandler.h"
#include "Features/MapEditor/Editing/Handles/PlayMapInstanceScaleHandler.h"
#include "Features/MapEditor/Editing/Stocks/StockServices.h"
#include "Features/MapEditor/Editing/Stocks/UIStockInstanceDetailPopup.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Flows/PopupViews.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Input/FrameBufferManager.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Taps/GestureProvider.h"

namespace Nimb::Game {

void UIPlayMapEditorPresenter::OnStart() {
    SignalBus& signals = *_signalBus;
    _subscriptions += signals.Subscribe<SelectInstanceSignal>([this](const auto& signal) { Select(*signal.Instance); });
    // A new instance starts with free moving. Both members are set before Select, which picks the
    // handler by them.
    _subscriptions += signals.Subscribe<CreateInstanceSignal>([this](const auto& signal) {
        _isFixAxisMove = false;
        _lastEditType = InstanceEditType::Move;
        Select(*signal.Instance);
    });
    _subscriptions += signals.Subscribe<UnSelectInstanceSignal>([this](const auto&) { UnSelect(); });
    _subscriptions +=
        signals.Subscribe<AfterUpdateInstanceSignal>([this](const auto&) { HandleAfterUpdateInstance(); });
    _subscriptions += signals.Subscribe<RequestRefreshInstancePositionByAreaSignal>(
        [this](const auto&) { RefreshInstancePositionByArea(); });
    PanGesture& pan = *_gestureProvider->PanGesture;
    _subscriptions += pan.TransformStarted.Subscribe([this] { OnDragStarted(); });
    _subscriptions += pan.Transformed.Subscribe([this] { OnDrag(); });
    _subscriptions += pan.TransformCompleted.Subscribe([this] { OnDragCompleted(); });
    _instanceEditPallet->SetActive(false);
    ShowToggles();
    // Records that lie outside the border are already brought in at the start.
    RefreshInstancePositionByArea();
}

void UIPlayMapEditorPresenter::OnUpdate() {
    // Select sets the instance and the handler together, so with an instance chosen there is a
    // handler to update.
    if (!_currentInstance) return;
    _currentHandler->UpdateHandles();
    _forwardObjectBehaviour->OnUpdate();
}

// Also ends a running drag, so the camera gets its pan gestures back.
void UIPlayMapEditorPresenter::OnDisable() { UnSelect(); }

void UIPlayMapEditorPresenter::Select(PlayMapInstanceEdited& instance) {
    // Clears whatever was chosen before, even if it is the same instance, so the steps below start
    // from nothing.
    UnSelect();
    _currentInstance = instance;
    _instanceEditPallet->SetActive(true);
    instance.SetOutlined(true);
    _forwardObjectBehaviour->CreateDefaultObject(instance);
    // Comes after _currentInstance is set, because ChangeHandler passes that on to the handler.
    ChangeHandler(_lastEditType);
}

void UIPlayMapEditorPresenter::UnSelect() {
    // The drag has to end first: it still needs _currentHandler, which the next line clears.
    OnDragCompleted();
    // The member is emptied before the call, so anything reached from UnSelectInstance finds no
    // current handler.
    if (_currentHandler) std::exchange(_currentHandler, nullptr)->UnSelectInstance();
    _forwardObjectBehaviour->ClearDefaultObject();
    // This also runs from OnDisable, when the palette may already be gone.
    if (_instanceEditPallet) _instanceEditPallet->SetActive(false);
    const auto instance = std::exchange(_currentInstance, nullptr);
    // The outline is taken off only while the object still exists and has a record.
    if (instance && instance->Instance) instance->SetOutlined(false);
}

void UIPlayMapEditorPresenter::HandleAfterUpdateInstance() {
    if (!_currentInstance) return;
    const auto& instances = _sceneEditedModel->CurrentScene().Get()->Instances;
    // The pointers are compared, not the ids: a new record with the same id does not count as the
    // chosen one.
    if (std::ranges::find(instances, _currentInstance->Instance) == instances.end()) UnSelect();
}

// One signal for all of them, since each one lets all lists be made anew.
void UIPlayMapEditorPresenter::RefreshInstancePositionByArea() {
    const Vector3 origin = _root->Root().Position();
    bool hasMoved = false;
    for (int scene = 0; scene < _sceneEditedModel->Count(); ++scene) {
        for (const auto& instance : (*_sceneEditedModel)[scene].Instances) {
            // Records hold places relative to the root, while the border gets them with the origin
            // added. With the origin at x 100, a record at x 60 is checked as 160; if the border
            // returns 150, the record becomes 50.
            const Vector3 place = origin + instance->Position, inside = _border->KeepInside(place);
            if (inside == place) continue;
            instance->Position = inside - origin;
            hasMoved = true;
        }
    }
    // With everything inside already, no signal is fired and no list is rebuilt.
    if (!hasMoved) return;
    // The loop above changed records only; the objects in the collection follow them here.
    for (const PlayMapInstanceEdited* shown : _instanceCollection->Instances()) {
        shown->GetTransform().SetLocalPosition(shown->Instance->Position);
    }
    _signalBus->Fire<AfterUpdateInstanceSignal>();
}

// The fixed axis matters for moving alone; rotating and scaling ignore it.
IInstanceEditHandler& UIPlayMapEditorPresenter::HandlerFor(InstanceEditType type) const {
    if (type == InstanceEditType::Rotate) return *_rotateHandler;
    if (type == InstanceEditType::Scale) return *_scaleHandler;
    if (_isFixAxisMove) return *_directionMoveHandler;
    return *_moveHandler;
}

void UIPlayMapEditorPresenter::ChangeHandler(InstanceEditType type) {
    // The old handler lets go before the next one takes over, also when both are the same. It may
    // have had no instance, since an edit button works with nothing chosen, so UnSelectInstance
    // has to bear that.
    if (_currentHandler) _currentHandler->UnSelectInstance();
    _lastEditType = type;
    _currentHandler = &HandlerFor(type);
    if (_currentInstance) _currentHandler->OnSelectInstance(*_currentInstance);
    // The palette's states follow the order of InstanceEditType: Rotate 0, Scale 1, Move 2.
    _palletFSM->SetStateWithoutTransition(static_cast<int>(type));
    ShowToggles();
}

void UIPlayMapEditorPresenter::ShowToggles() const {
    _fixAxisMoveFSM->SetStateWithoutTransition(_isFixAxisMove);
    _fixScaleFSM->SetStateWithoutTransition(_scaleHandler->IsFixedScaleRatio);
    _fixRotateAngleFSM->SetStateWithoutTransition(_rotateHandler->IsFixedRotateAngle);
}

void UIPlayMapEditorPresenter::OnDragStarted() {
    if (!_currentInstance) return;
    // Where the finger was before it had moved far enough.
    if (!_currentHandler->OnDragStarted(_gestureProvider->PanGesture->PreviousScreenPosition())) return;
    // As long as this subscription is held, pans are removed from the camera's gestures. It also
    // marks the drag as running, which OnDrag and OnDragCompleted check.
    _stillCamera = _cameraSystem->TakeGesturePostprocessor([](GestureFrameBuffer& gestures) { gestures.Pan.reset(); });
}

void UIPlayMapEditorPresenter::OnDrag() {
    // No handle was gripped, so the pan is left to the camera.
    if (!_stillCamera) return;
    const PanGesture& pan = *_gestureProvider->PanGesture;
    // A second finger means the camera.
    if (pan.ActivePointers().size() > 1) return OnDragCompleted();
    _currentHandler->OnDrag(pan.PreviousScreenPosition(), pan.ScreenPosition());
}

void UIPlayMapEditorPresenter::OnDragCompleted() {
    // Calls come from UnSelect, from a second finger and from the end of the gesture, so one drag
    // may reach this more than once; just the first call acts.
    if (!_stillCamera) return;
    _stillCamera.Dispose();
    // The frame still holds the last way of the finger.
    _cameraSystem->FrameBufferManager->Gesture.Pan.reset();
    _currentHandler->OnDragCompleted();
}

void UIPlayMapEditorPresenter::HandleOnClickInitInstance() {
    if (_currentInstance) _currentHandler->InitInstance();
}

void UIPlayMapEditorPresenter::HandleOnClickInstanceDeleteButton() {
    // Kept aside because UnSelect empties the member. The selection is released before the object
    // is destroyed, so the handler and the outline let go of something that still exists.
    const auto instance = _currentInstance;
    UnSelect();
    if (instance) _instanceCollection->DestroyInstance(*instance);
}

void UIPlayMapEditorPresenter::HandleOnClickDuplicate() {
    if (!_currentInstance) return;
    const PlayMapInstanceEdited& source = *_currentInstance;
    const IPlayStockEdited* stock = _sceneEditedModel->CurrentScene().Get()->FindStock(source.Instance->StockId);
    PlayMapInstanceEdited* copy = _instanceCollection->CreateInstance(*stock);
    // No copy could be made, so the selection stays on the source.
    if (!copy) return;
    constexpr float besides = 10;
    // Only the camera's turn around the vertical axis counts, so the copy appears to the right on
    // the screen whatever the tilt. With a spin of 0 it goes 10 units along Vector3::Right, unless
    // the border pulls it back.
    const Vector3 right = Quaternion::Euler(0, _cameraSystem->CameraArm->RootSpin(), 0) * Vector3::Right;
    Transform& place = copy->GetTransform();
    place.SetPosition(_border->KeepInside(source.GetTransform().Position() + right * besides));
    place.SetLocalRotation(source.GetTransform().LocalRotation());
    place.SetLocalScale(source.GetTransform().LocalScale());
    copy->Instance->Constants = source.Instance->Constants;
    // Comes last, after the place, rotation and scale are final.
    copy->ApplyTransform();
    // Set before the signal, since Select chooses the handler by it.
    _lastEditType = InstanceEditType::Move;
    _signalBus->Fire(SelectInstanceSignal{copy});
}

void UIPlayMapEditorPresenter::HandleOnClickInstanceDetailButton() {
    if (_currentInstance) _flow.Run([this] { return OpenDetailAsync(_currentInstance->Instance); });
}

// The record, the scene and the stock are held as shared pointers, so they outlive a change of
// selection or scene while the popup is open.
Task<> UIPlayMapEditorPresenter::OpenDetailAsync(std::shared_ptr<PlayPropInstancePacked> instance) {
    const std::shared_ptr<PlaySceneEdited> scene = _sceneEditedModel->CurrentScene().Get();
    // The scene has to hold the stock of the instance, as the result is used at once.
    const auto stock =
        *std::ranges::find(scene->Stocks, instance->StockId, [](const auto& one) { return one->StockId; });
    const Owned<Container> services = StockServices::Create(*_container, scene, stock);
    const SceneObject* popup =
        co_await IfAlive(*this, _popupOpener->OpenAsync("UIStockInstanceDetailPopup", *services));
    PopupViews::Find<UIStockInstanceDetailPopup>(popup, "UIStockInstanceDetailPopup")
        .LoadContent(instance, stock, scene);
    // Waiting here keeps services, which the popup was opened with, alive until it is closed.
    co_await PopupViews::WaitUntilClosedAsync(*popup);
}

void UIPlayMapEditorPresenter::HandleOnClickFixAxisMove() {
    _isFixAxisMove = !_isFixAxisMove;
    // Choosing the handler again swaps the free and the fixed one at once when moving; in the
    // other modes the toggle takes effect with the next move.
    ChangeHandler(_lastEditType);
}
void UIPlayMapEditorPresenter::HandleOnClickFixRotateAngle() {
    // The flag lives in the handler itself, so the handler stays and only the toggles are shown
    // again.
    _rotateHandler->IsFixedRotateAngle = !_rotateHandler->IsFixedRotateAngle;
    ShowToggles();
}
void UIPlayMapEditorPresenter::HandleOnClickFixScaleRatio() {
    _scaleHandler->IsFixedScaleRatio = !_scaleHandler->IsFixedScaleRatio;
    ShowToggles();
}

void UIPlayMapEditorPresenter::Describe(ComponentRecord<UIPlayMapEditorPresenter>& record) {
    using Self = UIPlayMapEditorPresenter;
    record.Fields<&Self::_instanceEditPallet, &Self::_palletFSM, &Self::_fixAxisMoveFSM, &Self::_fixScaleFSM,
                  &Self::_fixRotateAngleFSM, &Self::_moveHandler>();
    record.Injects<&Self::_directionMoveHandler, &Self::_rotateHandler, &Self::_scaleHandler,
                   &Self::_forwardObjectBehaviour, &Self::_signalBus, &Self::_gestureProvider, &Self::_cameraSystem,
                   &Self::_sceneEditedModel, &Self::_instanceCollection, &Self::_border, &Self::_root,
                   &Self::_container, &Self::_popupOpener>();
    record.Operations<&Self::HandleOnClickEditButton, &Self::HandleOnClickInitInstance,
                      &Self::HandleOnClickInstanceDeleteButton, &Self::HandleOnClickInstanceDetailButton,
                      &Self::HandleOnClickDuplicate, &Self::HandleOnClickFixAxisMove,
                      &Self::HandleOnClickFixRotateAngle, &Self::HandleOnClickFixScaleRatio>();
}

namespace {
const RegisterComponent<UIPlayMapEditorPresenter> registeredUIPlayMapEditorPresenter;
}

}
