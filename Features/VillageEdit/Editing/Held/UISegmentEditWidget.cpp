/*
 * Keeps the edit buttons and the held building together on the screen. Without a drag, the widget
 * moves to the building in every late update. During a drag the pointer moves the widget, and a
 * ray through its sync point finds the ground place that is offered to DoUpdatePosition. The
 * widget never moves or turns the building itself: listeners of its events do. Once the drag ends,
 * it goes back to wherever the building really stands.
 */
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Scenes/GroundPoints.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/Looks/Pointers/DragButton.h"
#include "Framework/System/IFeatureLock.h"
#include "World/Camera/Boundaries/ScreenZones.h"

namespace Nimb::Game {

void UISegmentEditWidget::OnAwake() {
    // Inactive buttons are included, since one that is shown later would otherwise have no
    // callbacks.
    for (DragButton* button : Owner().GetComponentsInChildren<DragButton>(Inactive::Included)) {
        button->BeginDragCallback = [this](PointerEventData&) { HandleBeginDrag(); };
        button->DragCallback = [this](PointerEventData& data) { HandleOnDrag(data); };
        button->EndDragCallback = [this](PointerEventData&) {
            // On a slow machine, a whole drag may have come since the last frame.
            if (_connected) DragAlong();
            // Comes after the last DragAlong, so listeners still see IsDragging as true for that
            // update.
            HandleEndDrag();
        };
        button->ClickCallback = [this](PointerEventData& data) {
            const Vector3 place = data.PressCamera()->ScreenToWorldPoint({data.Position.x, data.Position.y, 0});
            // The pointer's place is turned from screen to interface to world ray, so listeners
            // get a ray into the village.
            OnTap(_cameraTranslator->UIPositionToWorldRay(place));
        };
    }
}

void UISegmentEditWidget::ConnectTransform(Transform& transform) {
    // Moves there at once, so the buttons do not spend a frame at their old place.
    _connected = transform;
    SyncPositionWithConnectTransform();
}

// Hands back what was followed and forgets it in one step. The building stays where it is.
Transform* UISegmentEditWidget::DisconnectTransform() { return std::exchange(_connected, nullptr).Get(); }

void UISegmentEditWidget::SyncPositionWithConnectTransform() {
    if (!_connected) return;
    const Vector3 point = _syncPoint->Position();
    // Moves the widget by the gap between building and sync point, so that the point, not the
    // widget's own origin, lies over the building. With the building at 300, 200 and the point at
    // 280, 230, the way is 20, -30.
    MoveBy(_cameraTranslator->WorldPositionToUIPosition(_connected->Position()) - Vector2{point.x, point.y});
}

void UISegmentEditWidget::MoveBy(Vector2 way) {
    GetTransform().SetPosition(GetTransform().Position() + Vector3{way.x, way.y, 0});
}

void UISegmentEditWidget::OnLateUpdate() {
    if (!_connected) return;
    _isDragging ? DragAlong() : SyncPositionWithConnectTransform();
}

void UISegmentEditWidget::DragAlong() {
    const Ray ray = _cameraTranslator->UIPositionToWorldRay(_syncPoint->Position());
    // A ray that misses the ground sends no update, and the building keeps its last place.
    if (const auto ground = RaycastToGround(ray)) DoUpdatePosition(*_connected, *ground);
}

void UISegmentEditWidget::HandleBeginDrag() {
    _isDragging = true;
    // While dragged, the widget is what the camera helper tracks, until HandleEndDrag stops it.
    if (_keepCameraPosition) _keepCameraPosition->StartTrackTransform(GetTransform());
}

void UISegmentEditWidget::HandleOnDrag(const PointerEventData& data) {
    // The pointer's step is in screen pixels and has to be converted before it can move the
    // widget.
    if (_isDragging) MoveBy(ScreenVectorToWorldVector(*data.PressCamera(), data.Delta));
}

// OnDisable calls this too, so it may come without a drag having begun, and a drag cannot outlast
// the widget being switched off.
void UISegmentEditWidget::HandleEndDrag() {
    _isDragging = false;
    if (_keepCameraPosition) _keepCameraPosition->StopTrackTransform();
}

void UISegmentEditWidget::Rotate(bool ccw) {
    if (_connected) DoRotate(*_connected, ccw);
}

void UISegmentEditWidget::SetActiveArchiveAttractionButton(bool value) {
    _archiveButtonRoot->SetActive(value && _featureLock->IsUnlocked(FeatureType::AttractionStorage));
}

void UISegmentEditWidget::Describe(ComponentRecord<UISegmentEditWidget>& record) {
    using Self = UISegmentEditWidget;
    record.Fields<&Self::_syncPoint, &Self::_archiveButtonRoot, &Self::_keepCameraPosition>();
    record.Injects<&Self::_featureLock, &Self::_cameraTranslator>();
    record.Operations<&Self::HandleOnClickRotateCW, &Self::HandleOnClickRotateCCW, &Self::HandleOnClickArchiveButton>();
}

namespace {
const RegisterComponent<UISegmentEditWidget> registeredUISegmentEditWidget;
}

}
