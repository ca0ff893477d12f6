#pragma once

#include "Engine/Rendering/Image.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Samples {

using namespace Engine;

// A straight piece of road on the left, a crossing on the right.
Image PaintRoads();
// A round pool of light.
Image PaintGlow();
// A slab with the corners of a cell, one metre thick.
void BuildCell(Mesh& mesh);
// Many boxes combined to one mesh.
void BuildTownHall(Mesh& mesh);

}
