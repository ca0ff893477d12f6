#pragma once

#include <string_view>
#include <vector>

#include "Server/Content/BuildingShapes.h"

namespace Nimb::Server {

// Where the front of a block looks.
enum class Side { Front, Right, Back, Left };

// Puts blocks into the grid cells of a building. Its front is at the largest z.
class BlockStack {
public:
    explicit BlockStack(const FindBlock& findBlock) : _findBlock(findBlock) {}

    void Put(std::string_view block, int x, int floor, int z, Side side = Side::Front);
    // On a flat roof that lies above so many floors.
    void PutOnRoof(std::string_view block, int x, int floors, int z, Side side = Side::Front);
    void Fill(std::string_view block, int x, int floor, int z, int width, int depth);
    Base::StructureModel Take() { return Base::StructureModel(std::move(_blocks)); }

private:
    void PutAt(std::string_view block, Base::BlockCoord3 place, Side side);

    const FindBlock& _findBlock;
    std::vector<Base::BlockNode> _blocks;
};

// A storey's walls and the roof above it.
struct HouseStyle {
    std::string_view Wall = "CubeCream";
    std::string_view Window = "Window";
    std::string_view Roof = "RoofSlope";
    // Above the ground floor.
    std::string_view UpperWindow = "ShutterWindow";
};

struct HousePlan {
    int X, Z, Width, Depth, Floors;
};

// Walls with windows between their corners, and a door in the middle of the front.
void AddWalls(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
// The ridge runs along the front.
void AddGableRoof(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
void AddFlatRoof(BlockStack& blocks, const HousePlan& plan);

}
