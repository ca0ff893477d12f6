#pragma once

#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Palette.h"

// The parts of Buildings.h.
namespace Nimb::Content {

constexpr float CraneHeight = 17;

void WriteConstructionModels(ArtFolder& art, Palette& palette);
// The crane at work, and the whole story of a building site up to the uncovered building.
void WriteConstructionMoves(ArtFolder& art);

}
