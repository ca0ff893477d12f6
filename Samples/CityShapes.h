#pragma once

#include "Engine/Rendering/Image.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Samples {

using namespace Engine;

// A straight piece of road on the left, a crossing on the right.
Image PaintRoads();
// A round pool of light.
Image PaintGlow();
// The soft shadow of a cloud, in its alpha.
Image PaintCloud();
// A slab with the corners of a cell, one metre thick.
void BuildCell(Mesh& mesh);
// Many boxes combined to one mesh.
void BuildTownHall(Mesh& mesh);

}
