#pragma once

#include <vector>

#include "Engine/Core/Vector.h"
#include "Server/Content/BlockStack.h"

// What the sample world builds.
namespace Nimb::Server {

struct NamedShape {
    const char* Name;
    // In chunks, each of which has room for three blocks.
    Vector2Int Size;
    void (*Build)(BlockStack& blocks);
};

// Each level keeps the house before it and adds to it, so that growth is seen.
void AddHome(BlockStack& blocks, int level);
std::vector<NamedShape> ResidenceShapes();
std::vector<NamedShape> ShopShapes();
std::vector<NamedShape> AttractionShapes();

}
