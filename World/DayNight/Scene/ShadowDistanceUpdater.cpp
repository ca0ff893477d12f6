/*
 * Sets the shadow distance in each late tick: 1.7 times the camera's distance, but at least 150,
 * which holds up to about 88.
 */
#include "World/DayNight/Scene/ShadowDistanceUpdater.h"

#include <algorithm>

#include "Engine/Rendering/Quality.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

void ShadowDistanceUpdater::LateTick() {
    constexpr float nearest = 150, beyondTheMiddle = 1.7f;
    Quality().ShadowDistance = std::max(nearest, _cameraArm.CameraDistance() * beyondTheMiddle);
}

}
