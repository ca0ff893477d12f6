#include <array>
#include <span>

#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

using namespace Base;

namespace {

// A tower that rises out of a low house, and turns into the wind with its red cap.
void AddWindmill(BlockStack& blocks) {
    constexpr int top = 5;
    const HousePlan house{1, 0, 4, 4, 1}, tower{2, 1, 2, 2, top};
    AddWalls(blocks, house, {"Brick", "Red"});
    AddHipRing(blocks, house, {"Brick", "Red"});
    for (int floor = 1; floor < top; ++floor) {
        for (const int z : {1, 2}) {
            blocks.Put(floor == 3 ? "Window" : "CubeCream", 3, floor, z, Side::Right);
            blocks.Put("CubeCream", 2, floor, z, Side::Left);
        }
    }
    AddHipRoof(blocks, tower, {});
    blocks.PutAt("Sails", BlockCoord3(24, 27, 32));
    for (const int x : {0, 1, 4, 5}) blocks.Put(x % 4 == 0 ? "FlowerBed" : "Fence", x, 0, 5);
    blocks.Put("Crate", 5, 0, 3);
    blocks.Put("Barrel", 0, 0, 3);
    blocks.Put("TreeRound", 5, 0, 0);
}

// Rows of what grows on a field, behind a fence.
void AddFarm(BlockStack& blocks) {
    for (int x = 0; x < 6; ++x) {
        for (const int z : {0, 1}) blocks.Put("Wheat", x, 0, z);
        blocks.Put("Cabbages", x, 0, 2);
        blocks.Put(x % 2 == 0 ? "FlowerBed" : "Cabbages", x, 0, 3);
        if (x != 2) blocks.Put("Fence", x, 0, 5);
    }
    blocks.Put("Signpost", 3, 0, 4);
    blocks.Put("Barrel", 0, 0, 4);
    blocks.Put("Crate", 1, 0, 4);
    blocks.Put("TreeRound", 5, 0, 4);
}

// A basin of three blocks in each direction around what springs up in its middle.
void AddBasin(BlockStack& blocks, int middle) {
    blocks.Fill("Water", middle - 1, 0, middle - 1, 3, 3);
    const int place = middle * 8 + 4, rim = place + 13, back = place - 13;
    for (const int along : {place - 8, place, place + 8}) {
        blocks.PutAt("BeamWhite", BlockCoord3(along, rim, 0));
        blocks.PutAt("BeamWhite", BlockCoord3(along, back, 0));
        blocks.PutAt("BeamWhite", BlockCoord3(rim, along, 0), Side::Right);
        blocks.PutAt("BeamWhite", BlockCoord3(back, along, 0), Side::Right);
    }
    blocks.PutAt("Fountain", BlockCoord3(place, place, 2));
}

// Where people meet: a fountain, with places to sit around it.
void AddFountainSquare(BlockStack& blocks) {
    constexpr int middle = 4;
    AddBasin(blocks, middle);
    for (const int side : {-1, 1}) {
        blocks.Put("Bench", middle + 3 * side, 0, middle, side > 0 ? Side::Left : Side::Right);
        blocks.Put("Bench", middle, 0, middle + 3 * side, side > 0 ? Side::Back : Side::Front);
        for (const int other : {-1, 1}) {
            blocks.Put("FlowerBed", middle + 3 * side, 0, middle + 3 * other);
            blocks.Put(side == other ? "TreeRound" : "TreeBlossom", middle + 4 * side, 0, middle + 4 * other);
            blocks.Put("ParasolTable", middle + 4 * side, 0, middle + 2 * other);
            blocks.Put("Lamp", middle + 2 * side, 0, middle + 4 * other);
        }
    }
}

struct GroveTree {
    const char* Block;
    // Of its middle, in half metres.
    int X, Z;
};

// Three to five of a kind, never in a row.
void AddTrees(BlockStack& blocks, std::span<const GroveTree> trees) {
    for (const GroveTree& tree : trees) blocks.PutAt(tree.Block, BlockCoord3(tree.X, tree.Z, 0));
}

void AddGrove(BlockStack& blocks) {
    constexpr GroveTree trees[] = {
        {"TreeRound", 5, 6}, {"TreeRound", 14, 4}, {"TreeRound", 11, 14}, {"Bush", 4, 15}, {"TreeRound", 20, 12}};
    AddTrees(blocks, trees);
}

// Where two can meet.
void AddMeeting(BlockStack& blocks) {
    blocks.Put("ParasolTable", 1, 0, 1);
    blocks.Put("FlowerBed", 0, 0, 0);
    blocks.Put("Bench", 1, 0, 2, Side::Back);
    blocks.Put("Lamp", 2, 0, 0);
}

void AddBlossoms(BlockStack& blocks) {
    constexpr GroveTree trees[] = {
        {"TreeBlossom", 6, 8}, {"TreeBlossom", 16, 5}, {"TreeBlossom", 15, 16}, {"FlowerBed", 5, 19}};
    AddTrees(blocks, trees);
}

void AddPines(BlockStack& blocks) {
    constexpr GroveTree trees[] = {
        {"TreePine", 5, 5}, {"TreePine", 13, 7}, {"TreePine", 7, 14}, {"TreePine", 19, 15}, {"Rock", 14, 19}};
    AddTrees(blocks, trees);
}

// Seats go round a tent on a wide floor.
void AddCarousel(BlockStack& blocks) {
    constexpr int middle = 4, way = 15;
    const HousePlan tent{3, 3, 3, 3, 2};
    blocks.Fill("PlateSand", 2, 0, 2, 5, 5);
    constexpr std::array seats{"SmallBlue", "SmallOrange", "SmallRed", "SmallGreen"};
    constexpr std::array<std::pair<int, int>, 8> ring{
        {{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}}};
    for (std::size_t i = 0; i < ring.size(); ++i) {
        const auto [x, z] = ring[i];
        const int height = i % 2 == 0 ? 6 : 9;
        blocks.PutAt("PostWhite", BlockCoord3(36 + x * way, 36 + z * way, 2));
        blocks.PutAt(seats[i % seats.size()], BlockCoord3(36 + x * way, 36 + z * way, height));
    }
    for (const int height : {2, 9}) blocks.PutAt("CylinderPeach", BlockCoord3(36, 36, height));
    AddHipRoof(blocks, tent, {"Cream", "Orange"});
    blocks.Put("Flag", middle, 4, middle);
    for (const int x : {0, 8}) {
        for (const int z : {0, 8}) blocks.Put("TreeBlossom", x, 0, z);
        for (const int z : {2, 4, 6}) {
            blocks.Put(z == 4 ? "Bench" : "FlowerBed", x, 0, z, x > 0 ? Side::Left : Side::Right);
        }
        blocks.Put("Lamp", x == 0 ? 2 : 6, 0, 8);
    }
}

void AddCastleTower(BlockStack& blocks, int x, int z) {
    for (int floor = 0; floor < 5; ++floor) {
        for (const int dx : {0, 1}) {
            for (const int dz : {0, 1}) blocks.Put("CylinderStone", x + dx, floor, z + dz);
        }
    }
    AddHipRoof(blocks, {x, z, 2, 2, 5}, {"Cream", "Blue"});
}

void AddCastle(BlockStack& blocks) {
    constexpr int last = 11, gate = 5;
    for (int floor = 0; floor < 3; ++floor) {
        for (int i = 2; i < last - 1; ++i) {
            const bool isOpen = floor < 2 && (i == gate || i == gate + 1);
            if (!isOpen) blocks.Put("CubeStone", i, floor, last);
            blocks.Put("CubeStone", i, floor, 0, Side::Back);
            blocks.Put("CubeStone", 0, floor, i, Side::Left);
            blocks.Put("CubeStone", last, floor, i, Side::Right);
        }
    }
    for (int i = 2; i < last - 1; i += 2) {
        for (const int edge : {0, last}) blocks.Put("SmallStone", i, 3, edge), blocks.Put("SmallStone", edge, 3, i);
    }
    for (const int x : {0, last - 1}) {
        for (const int z : {0, last - 1}) AddCastleTower(blocks, x, z);
    }
    const HousePlan keep{3, 2, 6, 4, 4};
    const HouseStyle style{"Sand", "Blue", "TallWindow", "TallWindow"};
    AddWalls(blocks, keep, style);
    AddHipRoof(blocks, keep, style);
    blocks.Put("Flag", gate, 3, last), blocks.Put("Flag", gate + 1, 3, last);
    for (const int x : {3, 8}) blocks.Put("TreeRound", x, 0, 8), blocks.Put("FlowerBed", x, 0, 7);
}

void AddTrainLoop(BlockStack& blocks) {
    constexpr int right = 16, front = 4;
    blocks.Put("TrackCurve", 1, 0, 1, Side::Left), blocks.Put("TrackCurve", right, 0, 1, Side::Back);
    blocks.Put("TrackCurve", right, 0, front, Side::Right), blocks.Put("TrackCurve", 1, 0, front);
    for (int x = 2; x < right; ++x) {
        for (const int z : {1, front}) blocks.Put("TrackStraight", x, 0, z, Side::Right);
    }
    for (const int x : {1, right}) {
        for (const int z : {2, 3}) blocks.Put("TrackStraight", x, 0, z);
    }
    const HousePlan station{7, 2, 4, 2, 1};
    const HouseStyle style{"Brick", "Green", "ShopFront"};
    AddWalls(blocks, station, style);
    AddHipRoof(blocks, station, style);
    for (const int x : {3, 5, 12, 14}) blocks.Put(x % 2 == 1 ? "TreeRound" : "TreePine", x, 0, x % 3 == 0 ? 2 : 3);
    for (const int x : {0, 6, 11, 17}) blocks.Put("Lamp", x, 0, 5);
    for (const int x : {2, 4, 13, 15}) blocks.Put("FlowerBed", x, 0, 5);
}

}

std::vector<NamedShape> AttractionShapes() {
    return {{"Grove", {1, 1}, &AddGrove},       {"Blossoms", {1, 1}, &AddBlossoms},
            {"Pines", {1, 1}, &AddPines},       {"Meeting", {1, 1}, &AddMeeting},
            {"Farm", {2, 2}, &AddFarm},         {"Windmill", {2, 2}, &AddWindmill},
            {"Carousel", {3, 3}, &AddCarousel}, {"FountainSquare", {3, 3}, &AddFountainSquare},
            {"Castle", {4, 4}, &AddCastle},     {"TrainLoop", {6, 2}, &AddTrainLoop}};
}

}
