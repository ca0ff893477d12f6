/*
 * Declares a component that holds the camera on a block from Link until Unlink or its own
 * destruction. The handler and the ownership scope exist only in between.
 */
#pragma once

#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/PipoPlacement/Camera/PipoPlacementCameraFSMFactory.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Game {

class GlobalCameraGraph;

// Shows one block close up, behind a part of the interface.
class UIFocusBlockCameraController : public Component {
public:
    void Link(Entity block);
    // May be called without a link, as Link and OnDestroy do.
    void Unlink();
    void OnDestroy() override { Unlink(); }
    static void Describe(ComponentRecord<UIFocusBlockCameraController>& record);

private:
    CameraState LookAt(Entity block) const;
    Vector2 ViewportOffset() const;

    // Supplies the starting distance here, and the limits and turning speeds to the camera
    // factory.
    PipoPlacementCameraSettings _settings;
    Handle<Transform> _focusArea;
    // Measures where _focusArea lies on the screen.
    Named<Camera, "UICamera"> _uiCamera;
    const PipoPlacementCameraFSMFactory* _cameras = nullptr;
    CameraOwnership* _cameraOwnership = nullptr;
    GlobalCameraGraph* _cameraGraph = nullptr;
    const BlockPropertyGetter* _blockPropertyGetter = nullptr;
    const IStructureRootProvider* _structureRoot = nullptr;
    // Null while the camera is elsewhere.
    Owned<SimpleCameraHandler> _cameraHandler;
    // Declared after the handler it refers to, so that it is also destroyed before it.
    std::optional<CameraOwnershipAcquireScope> _link;
};

}
