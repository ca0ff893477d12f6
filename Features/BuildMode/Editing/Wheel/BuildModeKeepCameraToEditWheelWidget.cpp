/*
 * Has the camera helper track whichever wheel is being dragged, and stops it when none is. The
 * choice is made anew in each update and compared with what is tracked already.
 */
#include "Features/BuildMode/Editing/Wheel/BuildModeKeepCameraToEditWheelWidget.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Dragging/AddBlockByDragDaemon.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "World/Camera/Boundaries/ScreenZones.h"

namespace Nimb::Game {

Transform* BuildModeKeepCameraToEditWheelWidget::FindDragged() const {
    // A block being dragged in comes first, even if the edit wheel reports a drag as well.
    if (_addBlockByDragDaemon->IsDragging()) return _simpleWheelWidget.Get();
    return _editWheelWidget->IsDragging() ? &_editWheelWidget->GetTransform() : nullptr;
}

void BuildModeKeepCameraToEditWheelWidget::OnUpdate() {
    Transform* const dragged = FindDragged();
    // Two nulls are equal too, so an idle frame ends here, and tracking restarts only on a change.
    if (dragged == _keepCameraPosition->TrackingTransform()) return;
    _keepCameraPosition->StopTrackTransform();
    if (dragged) _keepCameraPosition->StartTrackTransform(*dragged);
}

void BuildModeKeepCameraToEditWheelWidget::OnDisable() {
    if (_keepCameraPosition) _keepCameraPosition->StopTrackTransform();
}

void BuildModeKeepCameraToEditWheelWidget::Describe(ComponentRecord<BuildModeKeepCameraToEditWheelWidget>& record) {
    using Self = BuildModeKeepCameraToEditWheelWidget;
    record.Fields<&Self::_keepCameraPosition, &Self::_editWheelWidget, &Self::_simpleWheelWidget>();
    record.Injects<&Self::_addBlockByDragDaemon>();
}

namespace {
const RegisterComponent<BuildModeKeepCameraToEditWheelWidget> registeredBuildModeKeepCameraToEditWheelWidget;
}

}
