#pragma once

#include "World/Camera/Fwd.h"

namespace Nimb::Game::CameraArmInstaller {

// Puts the scene's "WorldCamera" on a rig, and binds that with all that steers it. Where nobody has bound a camera of
// that name or a CameraArmConfig before, it makes them.
CameraSystem& InstallBindings(Container& container);

}
