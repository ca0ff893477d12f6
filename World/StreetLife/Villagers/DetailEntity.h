#pragma once

#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Shows the object in place of a walker's other figures when the camera is near. It goes with the walker.
Entity CreateDetailEntity(World& world, Entity walker, SceneObject& object);

}
