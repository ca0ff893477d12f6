#include "Server/Content/BuildingShapes.h"

#include <array>

#include "Base/Records/StructureModelConverter.h"
#include "Engine/Records/Json.h"
#include "Server/Content/BlockStack.h"

namespace Nimb::Server {

using namespace Base;

namespace {

constexpr int heightLimit = 100, vertexLimit = 60000;
// The last blocks of a building are the player's.
constexpr std::size_t blocksForPlayer = 5;

// A fence with a way to the door, and what grows around the house.
void AddGarden(BlockStack& blocks, int size) {
    const int front = size - 1, door = size / 2;
    for (int x = 0; x < size; ++x) {
        if (x != door) blocks.Put(x % 3 == 0 ? "FlowerBed" : "Fence", x, 0, front);
    }
    for (int z = 1; z < front; z += 2) blocks.Put("Hedge", 0, 0, z, Side::Left);
    blocks.Put("TreeRound", front, 0, 0);
    blocks.Put("Bush", 1, 0, 0);
    blocks.Put("Lamp", front, 0, front - 1);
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
    const HouseStyle style{"CubePeach", "TallWindow"};
    const HousePlan house{2, 2, 5, 4, level >= 3 ? 2 : 1};
    AddWalls(blocks, house, style);
    AddGableRoof(blocks, house, style);
    for (const int x : {1, 7}) {
        blocks.Put("Flag", x, 0, 6);
        blocks.Put("Lamp", x, 0, 8);
    }
    for (const int x : {2, 3, 5, 6}) blocks.Put(x % 3 == 0 ? "Bench" : "FlowerBed", x, 0, 7);
    for (const int z : {0, 8}) blocks.Put("TreeRound", 0, 0, z);
    blocks.Put("TreeBlossom", 8, 0, 0);
    if (level >= 2) {
        const HousePlan wing{0, 3, 2, 3, 1};
        AddWalls(blocks, wing, {"CubeCream"});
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
    AddWalls(blocks, house, {"CubeRose", "ShutterWindow"});
    AddGableRoof(blocks, house, {"CubeRose"});
    blocks.Put("Chimney", 4, 2, 1);
    AddGarden(blocks, 6);
}

void AddTownhouse(BlockStack& blocks) {
    const HousePlan house{1, 1, 4, 4, 2};
    const HouseStyle style{"CubeSky", "ShutterWindow", "SlopeBlue", "Window"};
    AddWalls(blocks, house, style);
    AddGableRoof(blocks, house, style);
    AddGarden(blocks, 6);
}

void AddRowHouses(BlockStack& blocks) {
    constexpr std::array<HouseStyle, 3> styles{HouseStyle{"CubePeach", "Window", "SlopeOrange"},
                                               {"CubeMint", "Window", "SlopeGreen"},
                                               {"CubeLilac", "Window", "SlopeBlue"}};
    for (int i = 0; i < 3; ++i) {
        const HousePlan house{2 * i, 1, 2, 4, 2};
        AddWalls(blocks, house, styles[static_cast<std::size_t>(i)]);
        AddGableRoof(blocks, house, styles[static_cast<std::size_t>(i)]);
        blocks.Put(i == 1 ? "Bush" : "FlowerBed", 2 * i, 0, 5);
    }
    blocks.Put("Lamp", 5, 0, 0);
    blocks.Put("TreeBlossom", 1, 0, 0);
}

void AddGardenTower(BlockStack& blocks) {
    const HousePlan house{1, 1, 4, 4, 3};
    AddWalls(blocks, house, {"CubeMint", "TallWindow", "RoofSlope", "Balcony"});
    AddFlatRoof(blocks, house);
    for (const int x : {1, 4}) {
        blocks.PutOnRoof("TreeRound", x, house.Floors, 5 - x);
        blocks.PutOnRoof("Hedge", x, house.Floors, x, Side::Left);
    }
    blocks.PutOnRoof("ParasolTable", 2, house.Floors, 2);
    AddGarden(blocks, 6);
}

struct ShopLooks {
    HouseStyle Style;
    int Floors;
    // Empty for a flat roof with a small garden.
    std::string_view Roof;
    std::string_view InFront;
};

void AddShop(BlockStack& blocks, const ShopLooks& looks) {
    const HousePlan house{1, 0, 4, 4, looks.Floors};
    AddWalls(blocks, house, looks.Style);
    if (looks.Roof.empty()) {
        AddFlatRoof(blocks, house);
        for (const int x : {1, 3}) blocks.PutOnRoof(x == 1 ? "Bush" : "FlowerBed", x, looks.Floors, x);
    } else {
        AddGableRoof(blocks, house, {looks.Style.Wall, looks.Style.Window, looks.Roof});
    }
    for (int x = 1; x < 5; ++x) blocks.Put("Awning", x, 1, 4);
    blocks.Put("Lamp", 0, 0, 4);
    blocks.Put("Signpost", 5, 0, 4);
    for (const int x : {0, 2, 4}) blocks.Put(looks.InFront, x, 0, 5);
}

// Between what stands before the shop, with any pose.
MannequinModelSerde MakeShopPlaces(const FindBlock& findBlock) {
    MannequinModelSerde places;
    for (const int doubledX : {12, 28}) {
        places.Blocks.push_back({findBlock("PostWood"), BlockPlacement(BlockCoord3(doubledX, 44, 0)), -1});
    }
    return places;
}

void AddWindmill(BlockStack& blocks) {
    const HousePlan mill{2, 1, 3, 3, 4};
    AddWalls(blocks, mill, {"CubeWhite", "Window", "RoofSlope", "Window"});
    AddGableRoof(blocks, mill, {"CubeWhite"});
    for (int i = 1; i <= 2; ++i) {
        blocks.Put("BeamWood", 3 - i, 3, 4);
        blocks.Put("BeamWood", 3 + i, 3, 4);
        blocks.Put("PostWood", 3, 3 - i, 4);
        blocks.Put("PostWood", 3, 3 + i, 4);
    }
    AddGarden(blocks, 6);
}

// Where people meet: a fountain, with places to sit around it.
void AddFountainSquare(BlockStack& blocks) {
    constexpr int middle = 4;
    blocks.Put("Fountain", middle, 0, middle);
    for (const int side : {-1, 1}) {
        blocks.Put("Bench", middle + 2 * side, 0, middle, side > 0 ? Side::Left : Side::Right);
        blocks.Put("Bench", middle, 0, middle + 2 * side, side > 0 ? Side::Back : Side::Front);
        for (const int other : {-1, 1}) {
            blocks.Put("FlowerBed", middle + 2 * side, 0, middle + 2 * other);
            blocks.Put(side == other ? "TreeRound" : "TreeBlossom", middle + 4 * side, 0, middle + 4 * other);
            blocks.Put("ParasolTable", middle + 4 * side, 0, middle + other);
        }
        blocks.Put("Lamp", middle + 3 * side, 0, middle + 3);
        blocks.Put("Flag", middle + 3 * side, 0, middle - 3);
    }
}

void AddGrove(BlockStack& blocks) {
    blocks.Put("TreeRound", 0, 0, 0);
    blocks.Put("TreeBlossom", 2, 0, 1);
    blocks.Put("TreeRound", 1, 0, 2);
    blocks.Put("Bush", 0, 0, 1);
    blocks.Put("Bush", 2, 0, 2);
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
    const auto addShop = [&](const char* name, const ShopLooks& looks) {
        add(name, 2, [&](BlockStack& blocks) { AddShop(blocks, looks); });
        shapes.back().Places = MakeShopPlaces(findBlock);
    };
    addShop("Bakery", {{"CubeSand", "ShopFront"}, 1, "SlopeOrange", "Crate"});
    addShop("Florist", {{"CubeMint", "ShopFront"}, 1, "", "FlowerBed"});
    addShop("Cafe", {{"CubeRose", "ShopFront", "", "Balcony"}, 2, "SlopeSlate", "ParasolTable"});
    addShop("Workshop", {{"CubeBrick", "ShopFront"}, 1, "SlopeGreen", "Barrel"});
    add("Grove", 1, AddGrove);
    add("Windmill", 2, AddWindmill);
    add("FountainSquare", 3, AddFountainSquare);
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
