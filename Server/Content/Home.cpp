/*
 * Builds the home for its levels out of a hall, a clock tower in the hall's front, turrets and a
 * forecourt. AddHome fixes the plans, and the hall's walls and roof receive the tower's plan too,
 * so that they leave its cells free. Higher levels add floors, dormers and turrets and lengthen
 * the tower's shaft. The cells of all parts are chosen by hand to fit each other, so moving one
 * part means checking the rest.
 */
#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

using namespace Base;

namespace {

// Red is the roof colour without a suffix, so roof blocks keep their plain names, while walls
// become names such as "TallWindowPeach".
constexpr HouseStyle style{"Peach", "Red", "TallWindow", "TallWindow"};

void AddHallWalls(BlockStack& blocks, const HousePlan& hall, const HousePlan& tower) {
    const int right = hall.X + hall.Width - 1, front = hall.Z + hall.Depth - 1;
    for (int floor = 0; floor < hall.Floors; ++floor) {
        for (int z = hall.Z; z <= front; ++z) {
            for (int x = hall.X; x <= right; ++x) {
                const bool isEnd = x == hall.X || x == right, isLong = z == hall.Z || z == front;
                // There is no upper bound for z, since the tower reaches out beyond the hall's
                // front. With the plans of AddHome, this opens the front wall at x 3 to 5.
                const bool isTower = x >= tower.X && x < tower.X + tower.Width && z >= tower.Z;
                if (isTower || !(isEnd || isLong)) continue;
                const Side side = z == front    ? Side::Front
                                  : z == hall.Z ? Side::Back
                                  : x == right  ? Side::Right
                                                : Side::Left;
                blocks.Put(isEnd && isLong ? std::string("CubePeach") : style.InWall("TallWindow"), x, floor, z, side);
            }
        }
    }
}

// A gable roof whose front has dormers, which grow out of its lowest row.
void AddHallRoof(BlockStack& blocks, const HousePlan& hall, const HousePlan& tower, bool hasDormers) {
    // The hall is 4 deep, so the layers end with two slopes side by side, on rows 3 and 4, and no
    // row is left for a ridge.
    for (int layer = 0; layer * 2 < hall.Depth; ++layer) {
        const int floor = hall.Floors + layer, back = hall.Z + layer, front = hall.Z + hall.Depth - 1 - layer;
        for (int x = hall.X; x < hall.X + hall.Width; ++x) {
            const bool isGable = x == hall.X || x == hall.X + hall.Width - 1;
            const bool isTower = x >= tower.X && x < tower.X + tower.Width;
            blocks.Put(style.OnRoof("RoofSlope"), x, floor, back, Side::Back);
            // The tower begins at row 4, so the front slopes of both layers, on rows 5 and 4, stop
            // at it. The back slopes on rows 2 and 3 run through behind it.
            if (!(isTower && front >= tower.Z)) {
                if (hasDormers && layer == 0 && (x == hall.X + 1 || x == hall.X + hall.Width - 2)) {
                    blocks.Put(style.InWall("Window"), x, floor, front);
                    // A ridge runs along the front unless turned. The quarter turn makes it run
                    // from front to back, over the window below.
                    blocks.Put(style.OnRoof("RoofRidge"), x, floor + 1, front, Side::Right);
                } else {
                    blocks.Put(style.OnRoof("RoofSlope"), x, floor, front);
                }
            }
            for (int z = back + 1; isGable && z < front; ++z) blocks.Put("CubePeach", x, floor, z);
        }
    }
}

// A broad foot in the front wall, with a roof of its own, from which the clock rises.
void AddClockTower(BlockStack& blocks, const HousePlan& tower, int shaft) {
    const int right = tower.X + tower.Width - 1, front = tower.Z + tower.Depth - 1;
    // The middle of the foot, which has to be 3 by 3 for this. Its cell stays empty on the lower
    // floors, and the shaft starts above it, in the gap that the ring of the roof leaves.
    const int x0 = tower.X + 1, z0 = tower.Z + 1;
    for (int floor = 0; floor < tower.Floors; ++floor) {
        for (int z = tower.Z; z <= front; ++z) {
            for (int x = tower.X; x <= right; ++x) {
                const bool isMiddleX = x == x0, isMiddleZ = z == z0;
                if (isMiddleX && isMiddleZ) continue;
                const Side side = z == front     ? Side::Front
                                  : z == tower.Z ? Side::Back
                                  : x == right   ? Side::Right
                                                 : Side::Left;
                if (!isMiddleX && !isMiddleZ)
                    blocks.Put("CubeCream", x, floor, z, side);
                else if (z == front)
                    blocks.Put(floor == 0 ? "Door" : floor == 1 ? "Balcony" : "TallWindow", x, floor, z, side);
                else
                    blocks.Put(floor + 1 == tower.Floors ? "TallWindow" : "CubeCream", x, floor, z, side);
            }
        }
    }
    AddHipRing(blocks, tower, {"Cream", "Blue"});
    // The shaft counts from the floor of the roof ring. With 3 floors and a shaft of 4, it fills
    // floors 3 to 6, the clock is on 6 and the peak on 7.
    for (int floor = 0; floor < shaft; ++floor)
        blocks.Put(floor + 1 == shaft ? "ClockWall" : "CubeCream", x0, tower.Floors + floor, z0);
    blocks.Put("RoofPeakBlue", x0, tower.Floors + shaft, z0);
    // The flag stands off the grid, 3 metres above the bottom of the peak's cell. The factor 8
    // must equal cellSize in BlockStack.cpp, or the flag leaves the tower.
    blocks.PutAt("Flag", BlockCoord3(x0 * 8, z0 * 8, (tower.Floors + shaft) * 8 + 6));
}

void AddTurret(BlockStack& blocks, int x, int z, int floors) {
    for (int floor = 0; floor < floors; ++floor) blocks.Put("CylinderCream", x, floor, z);
    blocks.Put("ConeBlue", x, floors, z);
}

void AddForecourt(BlockStack& blocks, int level) {
    // Columns 3 to 5 stay free here, as the tower's door opens at x 4. Row 6 is also left free at
    // x 1 and 7, where the front turrets stand.
    for (const int x : {2, 6}) {
        blocks.Put("Flag", x, 0, 7);
        blocks.Put("Lamp", x, 0, 8);
    }
    for (const int x : {1, 7}) blocks.Put("FlowerBed", x, 0, 7);
    for (const int x : {2, 6}) blocks.Put("Bush", x, 0, 6);
    for (const int x : {1, 7}) blocks.Put(level >= 3 ? "TreeBlossom" : "TreeRound", x, 0, 8);
    for (const int z : {6, 7}) blocks.Put("Bench", 8, 0, z, Side::Left);
}

}

void AddHome(BlockStack& blocks, int level) {
    const HousePlan hall{1, 2, 7, 4, level >= 3 ? 2 : 1};
    // It stands in the front wall.
    const HousePlan tower{3, 4, 3, 3, hall.Floors + 1};
    AddHallWalls(blocks, hall, tower);
    AddHallRoof(blocks, hall, tower, level >= 2);
    AddClockTower(blocks, tower, level >= 5 ? 4 : level >= 4 ? 3 : 2);
    if (level >= 2) {
        // Turrets stand just outside the hall, which covers rows 2 to 5: these on row 6, those of
        // level 4 on row 1. At level 2 they are 1 + 2 = 3 cylinders high, at level 5 they are 2 +
        // 3 = 5, with the cone on top.
        for (const int x : {1, 7}) AddTurret(blocks, x, 6, hall.Floors + (level >= 5 ? 3 : 2));
    }
    if (level >= 4) {
        for (const int x : {1, 7}) AddTurret(blocks, x, 1, hall.Floors + (level >= 5 ? 3 : 2));
    }
    AddForecourt(blocks, level);
}

}
