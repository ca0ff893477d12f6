#pragma once

#include "Game/Previews/Fwd.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"

// How players look for a picture.
namespace Nimb::Game::PictureCamera {

// Begins where the player is looking, and leads back there.
CameraHandlerOptions CreateOptions(const CameraArm& cameraArm);

}
