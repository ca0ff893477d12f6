#include "World/Camera/Arm/CameraArm.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/LODByCameraDistanceDaemon.h"

namespace Nimb::Game {

void FocusedCellProvider::Tick() { _focused = _coords.ToGeo(FCell2::Round(_cameraArm.RootPosition())); }

LOD LODByCameraDistanceDaemon::TopLevelAt(float cameraDistance) {
    if (cameraDistance > 1200) return LOD::Basic;
    return cameraDistance > 250 ? LOD::Detailed : LOD::MostDetailed;
}

void LODByCameraDistanceDaemon::Tick() {
    const LOD top = TopLevelAt(_cameraArm.CameraDistance());
    if (top == _top) return;
    _top = top;
    RenderMaskManagerUtils::SetRenderMaskAllTrueUnderLOD(_renderMasks, top);
}

}
