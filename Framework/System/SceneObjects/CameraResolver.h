#pragma once

#include <cstdint>

#include "Framework/System/Fwd.h"

// Knows the cameras of the scene by the layers that they show.
namespace Nimb::Framework::CameraResolver {

// Null where there is none.
struct ResolvedCameras {
    Camera* WorldCamera;
    Camera* UICamera;
    Camera* PinCamera;
};
ResolvedCameras ResolveCameras();

constexpr bool HasSight(std::uint32_t cullingMask, int layer) { return cullingMask >> (layer & 31) & 1; }

}
