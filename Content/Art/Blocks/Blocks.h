#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Content/Art/Tools/Model.h"

// What buildings are made of. A block stands on the middle of its bottom; most fill a cube of four metres, and fronts
// look to +Z.
namespace Nimb::Content {

struct BlockShape {
    // As the tables name it.
    std::string Name;
    void (*Build)(Model& model);
};

// These have one colour, which the tables change.
std::vector<BlockShape> BasicBlocks();
std::vector<BlockShape> WallBlocks();
std::vector<BlockShape> RoofBlocks();
std::vector<BlockShape> NatureBlocks();
std::vector<BlockShape> StreetBlocks();
std::vector<BlockShape> SpecialBlocks();
std::vector<BlockShape> AllBlocks();

}
