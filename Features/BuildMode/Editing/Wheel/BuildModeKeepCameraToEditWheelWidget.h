#pragma once

#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

class AddBlockByDragDaemon;
class KeepCameraPositionOnUICameraZone;
class SimpleWheelWidget;

// Moves the camera on when a block is dragged to the edge of the screen.
class BuildModeKeepCameraToEditWheelWidget : public Component {
public:
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<BuildModeKeepCameraToEditWheelWidget>& record);

private:
    // Null while nothing is dragged.
    Transform* FindDragged() const;

    Handle<KeepCameraPositionOnUICameraZone> _keepCameraPosition;
    Handle<EditWheelWidget> _editWheelWidget;
    Handle<Transform> _simpleWheelWidget;
    const AddBlockByDragDaemon* _addBlockByDragDaemon = nullptr;
};

}
