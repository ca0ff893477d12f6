/*
 * Keeps the controller, the buttons, the info card and the world's transparency in step while a
 * building is held. Hold starts all of them and Release ends them, so the two must come in pairs.
 * Moves come from the widget or from a ray, pass the checks in MoveTo, and then refresh the colour
 * and the confirm buttons before the move event goes out. HandleConfirm raises OnConfirm, but does
 * not itself let go of the building.
 */
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"

#include "Base/Scenes/GroundPoints.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageEdit/Editing/Effects/CustomWorldTransparencyService.h"
#include "Features/VillageEdit/Editing/Held/EditingSegmentController.h"
#include "Features/VillageEdit/Editing/Held/SegmentHandle.h"
#include "Features/VillageEdit/Editing/Held/UIEditingSegmentInfoPresenter.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/Editing/VillageInsideChecker.h"
#include "Game/Travel/Focus/RoamingWorldTransparencyService.h"

namespace Nimb::Game {

const std::shared_ptr<SegmentProxy>& HeldSegment::Segment() const {
    static const std::shared_ptr<SegmentProxy> none;
    // What stands in the world can end before the screen does.
    return _controller ? _controller->Segment() : none;
}
ScenePlacement HeldSegment::Placement() const { return _controller->CalculatePlacement(); }
bool HeldSegment::IsOccupied() const { return _occupancyModel->IsOccupied(_controller->CalculateAABB()); }

void HeldSegment::OnAwake() {
    // As a root of the scene it no longer follows this object, so OnEnable, OnDisable and
    // OnDestroy pass on its state by hand.
    _worldPart->SetParent(nullptr);
    _subscriptions += _widget->DoUpdatePosition.Subscribe([this](Transform&, const XZ& place) { MoveTo(place); });
    _subscriptions += _widget->DoRotate.Subscribe([this](Transform&, bool ccw) {
        _controller->RotateAndSnap(ccw);
        HandleMoved();
    });
    Show(false);
}

void HeldSegment::OnEnable() { _worldPart->Owner().SetActive(true); }
void HeldSegment::OnDisable() {
    if (_worldPart) _worldPart->Owner().SetActive(false);
}
void HeldSegment::OnDestroy() {
    if (!_worldPart) return;
    // Something still held means an Activate without its Deactivate.
    if (Segment()) _transparency->Deactivate();
    Destroy(&_worldPart->Owner());
}

void HeldSegment::Show(bool isShown) const {
    _controller->Owner().SetActive(isShown);
    _widget->Owner().SetActive(isShown);
    _info->Owner().SetActive(isShown);
}

void HeldSegment::Hold(std::shared_ptr<SegmentProxy> segment) {
    Show(true);
    _controller->CreateHandle(std::move(segment));
    _transparency->Activate(RoamingWorldTransparencyOption::AllButSegmentSkin);
    _widget->ConnectTransform(_controller->GetTransform());
    RefreshValidity();
    // Comes last, since listeners ask the controller where the building is, as the drop-down guide
    // does.
    _eventBus->OnBeginEditSegment(Segment());
}

SegmentHandle& HeldSegment::Release() {
    // Must come before Show(false), which would switch off the copy along with the controller's
    // object.
    SegmentHandle& handle = _controller->DetachHandle(nullptr);
    _transparency->Deactivate();
    _widget->DisconnectTransform();
    Show(false);
    return handle;
}

void HeldSegment::RefreshValidity() const {
    const bool isOccupied = IsOccupied();
    _controller->RefreshTintColor(isOccupied);
    _confirmButton->SetActive(!isOccupied);
    _confirmDisableButton->SetActive(isOccupied);
}

void HeldSegment::HandleMoved() const {
    RefreshValidity();
    _eventBus->OnMoveSegment();
}

// Snap is asked last because it moves the building. It is false within the same chunk, so no event
// is raised for a drag that changes nothing.
void HeldSegment::MoveTo(const XZ& position) {
    // A second tap may come between the first and the end of the mode.
    if (Segment() && _insideChecker->IsInside(position) && _controller->Snap(position)) HandleMoved();
}

void HeldSegment::MoveTo(const Ray& ray) {
    // A ray that misses the ground moves nothing.
    if (const auto place = RaycastToGround(ray)) MoveTo(*place);
}

void HeldSegment::HandleConfirm() {
    // The room is checked again here, so the outcome doesn't hang on which confirm button is
    // shown.
    if (Segment()) IsOccupied() ? _controller->PlayNopeAnimation() : OnConfirm();
}

void HeldSegment::Describe(ComponentRecord<HeldSegment>& record) {
    using Self = HeldSegment;
    record.Fields<&Self::_widget, &Self::_info, &Self::_confirmButton, &Self::_confirmDisableButton, &Self::_controller,
                  &Self::_worldPart>();
    record.Injects<&Self::_occupancyModel, &Self::_insideChecker, &Self::_eventBus, &Self::_transparency>();
    record.Operations<&Self::HandleConfirm>();
}

namespace {
const RegisterComponent<HeldSegment> registeredHeldSegment;
}

}
