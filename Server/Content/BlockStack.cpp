/*
 * Turns house plans, counted in grid cells, into a list of placed blocks. The Add functions walk
 * over a plan and call Put or Fill, which scale cells to half metres and end in PutAt, where a
 * name becomes a block key. Roofs begin at floor number plan.Floors, just above the last wall. The
 * list accepts two blocks in one cell, so callers must keep them apart.
 */
#include "Server/Content/BlockStack.h"

namespace Nimb::Server {

using namespace Base;

namespace {

// In half metres.
constexpr int cellSize = 8;

struct Wall {
    Side Side;
    bool IsCorner;
};

// Empty within the house.
std::optional<Wall> WallAt(const HousePlan& plan, int x, int z) {
    // Here x and z count from the plan's own corner, not from the plot. A cell on two edges still
    // gets one side: front wins over back, and back over right and left. With a depth of 1, each
    // cell therefore belongs to the front.
    const bool isLeft = x == 0, isRight = x == plan.Width - 1, isBack = z == 0, isFront = z == plan.Depth - 1;
    if (!(isLeft || isRight || isBack || isFront)) return std::nullopt;
    const Side side = isFront ? Side::Front : isBack ? Side::Back : isRight ? Side::Right : Side::Left;
    return Wall{side, (isLeft || isRight) && (isBack || isFront)};
}

}

// The cast makes the order of Side matter: Front, Right, Back and Left are passed on as 0 to 3,
// the turn about the upward axis.
void BlockStack::PutAt(std::string_view block, BlockCoord3 place, Side side) {
    _blocks.emplace_back(_findBlock(block),
                         BlockPlacement(place, FixedRotation(Dir3::Up, static_cast<int>(side)).Pack()));
}

void BlockStack::Hang(std::string_view block, BlockCoord3 place) {
    _blocks.emplace_back(_findBlock(block), BlockPlacement(place, FixedRotation(Dir3::Forward, 0).Pack()));
}

// Height is the third coordinate, so floor and z change places: x 3, floor 1, z 2 becomes (24, 16,
// 8).
void BlockStack::Put(std::string_view block, int x, int floor, int z, Side side) {
    PutAt(block, BlockCoord3(x * cellSize, z * cellSize, floor * cellSize), side);
}

void BlockStack::PutOnRoof(std::string_view block, int x, int floors, int z, Side side) {
    constexpr int thickness = 2;
    PutAt(block, BlockCoord3(x * cellSize, z * cellSize, floors * cellSize + thickness), side);
}

void BlockStack::Fill(std::string_view block, int x, int floor, int z, int width, int depth) {
    for (int dz = 0; dz < depth; ++dz) {
        for (int dx = 0; dx < width; ++dx) Put(block, x + dx, floor, z + dz);
    }
}

void AddWalls(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style) {
    for (int floor = 0; floor < plan.Floors; ++floor) {
        for (int z = 0; z < plan.Depth; ++z) {
            for (int x = 0; x < plan.Width; ++x) {
                const auto wall = WallAt(plan, x, z);
                if (!wall) continue;
                // The division rounds down, so a width of 3 gives cell 1 and a width of 4 gives
                // cell 2. The door is chosen before the window: a house of width 2 has a window at
                // 0 and its door at 1, though both are corners.
                const bool isDoor = floor == 0 && wall->Side == Side::Front && x == plan.Width / 2;
                // Narrow houses have nothing but corners.
                const bool isWindow = !wall->IsCorner || (plan.Width < 3 && wall->Side == Side::Front);
                const std::string_view window = floor == 0 ? style.Window : style.UpperWindow;
                blocks.Put(isDoor     ? style.InWall("Door")
                           : isWindow ? style.InWall(window)
                                      : HouseStyle::Colored("Cube", style.Wall),
                           plan.X + x, floor, plan.Z + z, wall->Side);
            }
        }
    }
}

void AddGableRoof(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style) {
    // Each layer moves both slopes one cell inwards and one floor up. A depth of 3 ends with back
    // and front on one row, which gets a ridge; a depth of 4 ends with two slopes side by side and
    // needs none.
    for (int layer = 0; layer * 2 < plan.Depth; ++layer) {
        const int floor = plan.Floors + layer, back = plan.Z + layer, front = plan.Z + plan.Depth - 1 - layer;
        for (int x = plan.X; x < plan.X + plan.Width; ++x) {
            const bool isGable = x == plan.X || x == plan.X + plan.Width - 1;
            if (back == front) {
                blocks.Put(style.OnRoof("RoofRidge"), x, floor, back);
                continue;
            }
            blocks.Put(style.OnRoof("RoofSlope"), x, floor, back, Side::Back);
            blocks.Put(style.OnRoof("RoofSlope"), x, floor, front);
            for (int z = back + 1; isGable && z < front; ++z) blocks.Put("CubeCream", x, floor, z);
        }
    }
}

void AddHipRing(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style) {
    // The plan must be at least two cells wide and deep, or two corners would land in the same
    // cell.
    const int right = plan.X + plan.Width - 1, front = plan.Z + plan.Depth - 1;
    const auto put = [&](std::string_view block, int x, int z, Side side) {
        blocks.Put(style.OnRoof(block), x, plan.Floors, z, side);
    };
    put("RoofCorner", right, front, Side::Front), put("RoofCorner", right, plan.Z, Side::Right);
    put("RoofCorner", plan.X, plan.Z, Side::Back), put("RoofCorner", plan.X, front, Side::Left);
    for (int x = plan.X + 1; x < right; ++x) {
        put("RoofSlope", x, front, Side::Front), put("RoofSlope", x, plan.Z, Side::Back);
    }
    for (int z = plan.Z + 1; z < front; ++z) {
        put("RoofSlope", right, z, Side::Right), put("RoofSlope", plan.X, z, Side::Left);
    }
}

void AddHipRoof(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style) {
    HousePlan rest = plan;
    // Each round takes one cell off every side. A plan of 5 by 3 leaves 3 by 1, a ridge of three
    // blocks; 3 by 3 leaves 1 by 1, the peak; 4 by 4 ends at 0 by 0, with nothing left to cover.
    while (rest.Width > 1 && rest.Depth > 1) {
        AddHipRing(blocks, rest, style);
        // Nobody sees what carries the next ring.
        if (rest.Width > 2 && rest.Depth > 2) blocks.Put("CubeCream", rest.X + 1, rest.Floors, rest.Z + 1);
        rest = {rest.X + 1, rest.Z + 1, rest.Width - 2, rest.Depth - 2, rest.Floors + 1};
    }
    const bool isPoint = rest.Width == 1 && rest.Depth == 1;
    for (int x = rest.X; x < rest.X + rest.Width && rest.Depth > 0; ++x)
        blocks.Put(style.OnRoof(isPoint ? "RoofPeak" : "RoofRidge"), x, rest.Floors, rest.Z);
}

void AddFlatRoof(BlockStack& blocks, const HousePlan& plan) {
    blocks.Fill("RoofFlat", plan.X, plan.Floors, plan.Z, plan.Width, plan.Depth);
}

}
