/*
 * Finds the first camera whose culling mask contains the layer, separately for world, interface
 * and pins, so one camera that shows several of these layers is returned for each of them.
 */
#include "Framework/System/SceneObjects/CameraResolver.h"

#include <algorithm>

#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Framework::CameraResolver {

ResolvedCameras ResolveCameras() {
    const std::vector<Camera*> cameras = Camera::All();
    const auto find = [&](int layer) {
        const auto found =
            std::ranges::find_if(cameras, [&](const Camera* camera) { return HasSight(camera->CullingMask, layer); });
        return found == cameras.end() ? nullptr : *found;
    };
    return {find(WorldLayer), find(InterfaceLayer), find(PinLayer)};
}

}
