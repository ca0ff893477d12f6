/*
 * Lets the world follow the camera arm on each tick: the focused cell, the level of detail, and a
 * push back to land when the focus is over sea.
 */
#include "Engine/Tasks/FrameTime.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Catalogs/TerrainMap.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/LODByCameraDistanceDaemon.h"
#include "World/Streaming/MoveCameraOutOfSeaDaemon.h"
#include "World/Streaming/TerrainMapProvider.h"

namespace Nimb::Game {

void FocusedCellProvider::Tick() { _focused = _coords.ToGeo(FCell2::Round(_cameraArm.RootPosition())); }

// The limits belong to the finer level: 250 is still MostDetailed, 1200 still Detailed.
LOD LODByCameraDistanceDaemon::TopLevelAt(float cameraDistance) {
    if (cameraDistance > 1200) return LOD::Basic;
    return cameraDistance > 250 ? LOD::Detailed : LOD::MostDetailed;
}

// The masks are rewritten only when the level changes.
void LODByCameraDistanceDaemon::Tick() {
    const LOD top = TopLevelAt(_cameraArm.CameraDistance());
    if (top == _top) return;
    _top = top;
    RenderMaskManagerUtils::SetRenderMaskAllTrueUnderLOD(_renderMasks, top);
}

// The push grows with the camera's distance: at 100, with a tick of 0.02 seconds, the direction is
// scaled by 5 * 100 * 0.02 = 10.
void MoveCameraOutOfSeaDaemon::Tick() {
    constexpr float speed = 5;
    const TerrainModel& terrain = _terrain.Get()[_focusedCell.Get()];
    if (terrain.IsLand()) return;
    const Vector3 push = terrain.GetDirectionToLand() * (speed * _cameraArm.CameraDistance() * Time::Delta());
    _cameraArm.SetRootVelocity(_cameraArm.RootVelocity() + XZ(push.x, push.z));
}

}
