#pragma once

#include <optional>

#include "Base/Geometry/CameraState.h"
#include "Features/BuildMode/Editing/Fwd.h"

// Keep what the camera looks at on the plot that is built on.
namespace Nimb::Game::CameraAreaPasses {

// The box that the building may fill, as it stands in the world.
Bounds BoundsOf(const IBuildArea& buildArea, const IStructureRootProvider& root);

// Beyond the plot the camera looks at the nearest side of the box, along its line of sight.
CameraState KeepOnArea(CameraState state, const Bounds& area);
// The picture stays the same, but for what the edges of the plot hold back.
CameraState SlideToHeight(CameraState state, float height, const Bounds& area);

}
