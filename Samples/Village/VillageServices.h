#pragma once

#include "Engine/Injection/Fwd.h"
#include "Engine/Objects/Fwd.h"

// What scenes of the sample world stand on.
namespace Nimb::Samples {

class SampleIsland;

// The art comes first, as in the game's title, and then the same scene once more. False while it comes.
bool HasArt(Engine::Scene& scene);
void BindData(Engine::Container& container, const SampleIsland& island);
void BindArt(Engine::Container& container);
// What pictures and models of buildings in screens need besides.
void BindBuildingPreviews(Engine::Container& container);

}
