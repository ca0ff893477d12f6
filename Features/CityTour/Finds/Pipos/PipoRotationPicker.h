#pragma once

#include "Engine/Core/Rotation.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game::PipoRotationPicker {

// Towards some free space around the Pipo, or as it stands where there is none.
Quaternion Pick(const Transform& pipo);

}
