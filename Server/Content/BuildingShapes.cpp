#include "Server/Content/BuildingShapes.h"

#include <array>

#include "Base/Records/StructureFiles.h"
#include "Base/Records/StructureModelConverter.h"
#include "Engine/Records/Json.h"
#include "Server/Content/BlockStack.h"

namespace Nimb::Server {

using namespace Base;

namespace {

constexpr int heightLimit = 100, vertexLimit = 60000;
// The last blocks of a building are the player's.
constexpr std::size_t blocksForPlayer = 5;

void AddGarden(BlockStack& blocks, int size) {
    for (int i = 0; i < size; i += 2) blocks.Put(i % 4 == 0 ? "FlowerBed" : "Bush", i, 0, size - 1);
    blocks.Put("TreeRound", size - 1, 0, 0);
}

void AddTower(BlockStack& blocks, int x, int z, int floors, std::string_view wall) {
    for (int floor = 0; floor < floors; ++floor) {
        blocks.Put(floor % 2 == 1 ? "TallWindow" : wall, x, floor, z);
    }
    blocks.Put("RoofPeak", x, floors, z);
    blocks.Put("Flag", x, floors + 1, z);
}

// Each level keeps the house before it and adds to it, so that growth is seen.
void AddHome(BlockStack& blocks, int level) {
    const HouseStyle style{"CubeCream", "ShutterWindow"};
    const HousePlan house{2, 2, 5, 4, level >= 3 ? 2 : 1};
    AddWalls(blocks, house, style);
    AddGableRoof(blocks, house, style);
    AddGarden(blocks, 9);
    if (level >= 2) {
        const HousePlan wing{0, 3, 2, 3, 1};
        AddWalls(blocks, wing, {"CubePeach"});
        AddFlatRoof(blocks, wing);
    }
    if (level >= 3) blocks.Put("Balcony", 4, 1, 6);
    if (level >= 4) AddTower(blocks, 7, 3, 6, "CubeSand");
    if (level >= 5) {
        AddTower(blocks, 7, 5, 4, "CubeSand");
        AddTower(blocks, 0, 1, 4, "CubeSand");
    }
}

void AddCottage(BlockStack& blocks) {
    const HousePlan house{1, 1, 4, 3, 1};
    AddWalls(blocks, house, {"CubeRose"});
    AddGableRoof(blocks, house, {"CubeRose"});
    blocks.Put("Chimney", 4, 2, 1);
    AddGarden(blocks, 6);
}

void AddTownhouse(BlockStack& blocks) {
    const HousePlan house{1, 1, 4, 4, 2};
    AddWalls(blocks, house, {"CubeSky", "ShutterWindow"});
    AddGableRoof(blocks, house, {"CubeSky"});
    AddGarden(blocks, 6);
}

void AddRowHouses(BlockStack& blocks) {
    constexpr std::array<std::string_view, 3> fronts{"CubePeach", "CubeMint", "CubeLilac"};
    for (int i = 0; i < 3; ++i) {
        const HousePlan house{2 * i, 1, 2, 4, 2};
        AddWalls(blocks, house, {fronts[static_cast<std::size_t>(i)]});
        AddGableRoof(blocks, house, {fronts[static_cast<std::size_t>(i)]});
    }
}

void AddGardenTower(BlockStack& blocks) {
    const HousePlan house{1, 1, 4, 4, 5};
    AddWalls(blocks, house, {"CubeMint", "Balcony"});
    AddFlatRoof(blocks, house);
    for (int i = 1; i < 5; ++i) blocks.Put(i % 2 == 0 ? "Bush" : "TreeBlossom", i, 6, i);
}

void AddShop(BlockStack& blocks, std::string_view wall, std::string_view inFront) {
    const HousePlan house{1, 1, 4, 3, 1};
    AddWalls(blocks, house, {wall, "ShopFront"});
    AddFlatRoof(blocks, house);
    for (int x = 1; x < 5; ++x) blocks.Put("Awning", x, 1, 4);
    blocks.Put("SignWall", 2, 2, 3);
    for (const int x : {0, 2, 4}) blocks.Put(inFront, x, 0, 5);
}

void AddWindmill(BlockStack& blocks) {
    const HousePlan mill{2, 2, 3, 3, 3};
    AddWalls(blocks, mill, {"CubeWhite"});
    AddGableRoof(blocks, mill, {"CubeWhite"});
    for (int i = 1; i <= 2; ++i) {
        blocks.Put("BeamWood", 3 - i, 3, 5);
        blocks.Put("BeamWood", 3 + i, 3, 5);
        blocks.Put("PostWood", 3, 3 - i, 5);
        blocks.Put("PostWood", 3, 3 + i, 5);
    }
    AddGarden(blocks, 6);
}

BuildingBlueprint MakeSteps(const BuildingShape& shape) {
    const std::vector<BlockNode> blocks(shape.Blocks.begin(), shape.Blocks.end());
    const auto last = blocks.end() - static_cast<std::ptrdiff_t>(std::min(blocksForPlayer, blocks.size()));
    return {shape.Name, {{{blocks.begin(), last}, true}, {{last, blocks.end()}, false}}};
}

}

std::vector<BuildingShape> MakeBuildingShapes(const FindBlock& findBlock) {
    std::vector<BuildingShape> shapes;
    const auto add = [&](std::string name, int size, auto make) {
        BlockStack blocks(findBlock);
        make(blocks);
        shapes.push_back({std::move(name), size, size, blocks.Take()});
    };
    for (int level = 1; level <= 5; ++level) {
        add("Home" + std::to_string(level), 3, [level](BlockStack& blocks) { AddHome(blocks, level); });
    }
    add("Cottage", 2, AddCottage);
    add("Townhouse", 2, AddTownhouse);
    add("RowHouses", 2, AddRowHouses);
    add("GardenTower", 2, AddGardenTower);
    add("Bakery", 2, [](BlockStack& blocks) { AddShop(blocks, "CubeSand", "Crate"); });
    add("Florist", 2, [](BlockStack& blocks) { AddShop(blocks, "CubeMint", "FlowerBed"); });
    add("Cafe", 2, [](BlockStack& blocks) { AddShop(blocks, "CubePeach", "ParasolTable"); });
    add("Workshop", 2, [](BlockStack& blocks) { AddShop(blocks, "CubeBrick", "Barrel"); });
    add("Windmill", 2, AddWindmill);
    return shapes;
}

void AddBuildingFiles(FileTree& files, const FindBlock& findBlock) {
    for (const BuildingShape& shape : MakeBuildingShapes(findBlock)) {
        const SegmentConstraint limits{shape.ChunkWidth, shape.ChunkLength, heightLimit, vertexLimit};
        const StructureModelSerde structure{
            MetaPoco{limits}, {}, StructureModelConverter::ToBytes(shape.Blocks.Blocks())};
        files.emplace("BuildingTemplate/" + shape.Name + ".json", Json::Write(structure));
        files.emplace("BuildingBlueprint/" + shape.Name + ".json", Json::Write(MakeSteps(shape).MarshalToPoco()));
        files.emplace("BuildingMannequin/" + shape.Name + ".json", Json::Write(MannequinModelSerde()));
    }
}

}
