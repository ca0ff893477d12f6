#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

using namespace Base;

namespace {

constexpr HouseStyle style{"Peach", "Red", "TallWindow"};
// The middle of the house, in blocks and in half metres.
constexpr int middle = 4, middlePlace = 36;

// What leads in, under a gable of its own.
void AddEntrance(BlockStack& blocks, int z, int floors) {
    blocks.Put(style.InWall("Door"), middle, 0, z);
    if (floors > 1) blocks.Put(style.InWall("Balcony"), middle, 1, z);
    blocks.Put("RoofRidge", middle, floors, z, Side::Right);
}

void AddTurret(BlockStack& blocks, int x, int z, int floors) {
    for (int floor = 0; floor < floors; ++floor) blocks.Put("CylinderCream", x, floor, z);
    blocks.Put("ConeBlue", x, floors, z);
}

// Behind the house, and wide enough to be seen above it.
void AddClockTower(BlockStack& blocks, int floors) {
    for (int floor = 0; floor < floors; ++floor) {
        for (const int x : {-4, 4}) {
            const bool hasWindow = floor + 1 == floors;
            blocks.PutAt(hasWindow ? "TallWindow" : "CubeCream", BlockCoord3(middlePlace + x, 12, floor * 8));
            blocks.PutAt("CubeCream", BlockCoord3(middlePlace + x, 4, floor * 8), Side::Back);
        }
    }
    blocks.PutAt("ClockWall", BlockCoord3(middlePlace, 8, floors * 8));
    blocks.PutAt("RoofPeakBlue", BlockCoord3(middlePlace, 8, floors * 8 + 8));
    blocks.PutAt("Flag", BlockCoord3(middlePlace, 8, floors * 8 + 13));
}

void AddForecourt(BlockStack& blocks) {
    for (const int x : {1, 7}) {
        blocks.Put("Flag", x, 0, 7);
        blocks.Put("Lamp", x, 0, 8);
    }
    for (const int x : {2, 6}) blocks.Put("FlowerBed", x, 0, 7);
    for (const int x : {3, 5}) blocks.Put("Bush", x, 0, 6);
    for (const int x : {0, 8}) {
        blocks.Put("TreeRound", x, 0, 8);
        blocks.Put("Bench", x, 0, 7, x == 0 ? Side::Right : Side::Left);
    }
}

}

void AddHome(BlockStack& blocks, int level) {
    const HousePlan house{2, 2, 5, 4, level >= 3 ? 2 : 1};
    AddWalls(blocks, house, style);
    AddGableRoof(blocks, house, style);
    AddEntrance(blocks, house.Z + house.Depth, house.Floors);
    AddTurret(blocks, 1, 5, level >= 5 ? 5 : house.Floors + 2);
    AddForecourt(blocks);
    if (level >= 2) {
        const HousePlan wing{7, 2, 2, 3, 1};
        AddWalls(blocks, wing, style);
        AddHipRoof(blocks, wing, style);
    }
    if (level >= 4) AddClockTower(blocks, level >= 5 ? 8 : 6);
    if (level >= 5) AddTurret(blocks, 7, 5, 5);
}

}
