/*
 * Collects the shapes of homes, residences, shops and attractions in one list. Each gets a
 * BlockStack of its own, which a build function fills and Take empties into the shape. The shape's
 * name later becomes the name of its files.
 */
#include "Server/Content/BuildingShapes.h"

#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

using namespace Base;

namespace {

// Before its awning, with any pose.
MannequinModelSerde MakeShopPlaces(const FindBlock& findBlock) {
    MannequinModelSerde places;
    // Coordinates count half metres, so 11 is 5.5 metres. These placements are still raw and are
    // settled together with the blocks.
    for (const int doubledX : {11, 27}) {
        places.Blocks.push_back({findBlock("PostWood"), BlockPlacement(BlockCoord3(doubledX, 45, 0)), -1});
    }
    return places;
}

}

std::vector<BuildingShape> MakeBuildingShapes(const FindBlock& findBlock) {
    std::vector<BuildingShape> shapes;
    const auto add = [&](std::string name, Vector2Int size, auto make) {
        BlockStack blocks(findBlock);
        make(blocks);
        shapes.push_back({std::move(name), size.x, size.y, blocks.Take()});
    };
    for (int level = 1; level <= 5; ++level) {
        add("Home" + std::to_string(level), {3, 3}, [level](BlockStack& blocks) { AddHome(blocks, level); });
    }
    for (const NamedShape& house : ResidenceShapes()) add(house.Name, house.Size, house.Build);
    for (const NamedShape& shop : ShopShapes()) {
        add(shop.Name, shop.Size, shop.Build);
        // Relies on add having just pushed this shop to the end of the list.
        shapes.back().Places = MakeShopPlaces(findBlock);
    }
    for (const NamedShape& attraction : AttractionShapes()) add(attraction.Name, attraction.Size, attraction.Build);
    return shapes;
}

}
