#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Lets a camera that looks at the sea drift back to the land.
class MoveCameraOutOfSeaDaemon : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;
    MoveCameraOutOfSeaDaemon(const IFocusedCellProvider& focusedCell, TerrainMapProvider& terrain, CameraArm& cameraArm)
        : _focusedCell(focusedCell), _terrain(terrain), _cameraArm(cameraArm) {}

    void Tick() override;

private:
    const IFocusedCellProvider& _focusedCell;
    TerrainMapProvider& _terrain;
    CameraArm& _cameraArm;
};

}
