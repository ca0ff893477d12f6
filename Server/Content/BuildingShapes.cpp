#include "Server/Content/BuildingShapes.h"

#include "Base/Records/StructureModelConverter.h"
#include "Engine/Records/Json.h"
#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

using namespace Base;

namespace {

constexpr int heightLimit = 100, vertexLimit = 60000;
// The last blocks of a building are the player's.
constexpr std::size_t blocksForPlayer = 5;

// Between what stands before the shop, with any pose.
MannequinModelSerde MakeShopPlaces(const FindBlock& findBlock) {
    MannequinModelSerde places;
    for (const int doubledX : {12, 28}) {
        places.Blocks.push_back({findBlock("PostWood"), BlockPlacement(BlockCoord3(doubledX, 44, 0)), -1});
    }
    return places;
}

BuildingBlueprint MakeSteps(const BuildingShape& shape) {
    const std::vector<BlockNode> blocks(shape.Blocks.begin(), shape.Blocks.end());
    const auto last = blocks.end() - static_cast<std::ptrdiff_t>(std::min(blocksForPlayer, blocks.size()));
    return {shape.Name, {{{blocks.begin(), last}, true}, {{last, blocks.end()}, false}}};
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
        shapes.back().Places = MakeShopPlaces(findBlock);
    }
    for (const NamedShape& attraction : AttractionShapes()) add(attraction.Name, attraction.Size, attraction.Build);
    return shapes;
}

void AddBuildingFiles(FileTree& files, const FindBlock& findBlock) {
    for (const BuildingShape& shape : MakeBuildingShapes(findBlock)) {
        const SegmentConstraint limits{shape.ChunkWidth, shape.ChunkLength, heightLimit, vertexLimit};
        const StructureModelSerde structure{
            MetaPoco{limits}, {}, StructureModelConverter::ToBytes(shape.Blocks.Blocks())};
        files.emplace("BuildingTemplate/" + shape.Name + ".json", Json::Write(structure));
        files.emplace("BuildingBlueprint/" + shape.Name + ".json", Json::Write(MakeSteps(shape).MarshalToPoco()));
        files.emplace("BuildingMannequin/" + shape.Name + ".json", Json::Write(shape.Places));
    }
}

}
