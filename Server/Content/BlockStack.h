#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Server/Content/BuildingShapes.h"

namespace Nimb::Server {

// Where the front of a block looks.
enum class Side { Front, Right, Back, Left };

// Puts blocks into the grid cells of a building, which begin with 1. Its front is at the largest z.
class BlockStack {
public:
    explicit BlockStack(const FindBlock& findBlock) : _findBlock(findBlock) {}

    void Put(std::string_view block, int x, int floor, int z, Side side = Side::Front);
    // On a flat roof that lies above so many floors.
    void PutOnRoof(std::string_view block, int x, int floors, int z, Side side = Side::Front);
    // Off the grid: the middle of its bottom, in half metres.
    void PutAt(std::string_view block, Base::BlockCoord3 place, Side side = Side::Front);
    // On a front: the middle of its back, in half metres.
    void Hang(std::string_view block, Base::BlockCoord3 place);
    void Fill(std::string_view block, int x, int floor, int z, int width, int depth);
    Base::StructureModel Take() { return Base::StructureModel(std::move(_blocks)); }

private:
    const FindBlock& _findBlock;
    std::vector<Base::BlockNode> _blocks;
};

struct HouseStyle {
    // Colours.
    std::string_view Wall = "Cream";
    std::string_view Roof = "Red";
    std::string_view Window = "Window";
    // Above the ground floor.
    std::string_view UpperWindow = "ShutterWindow";

    // A block of its walls, such as "Door", or of its roof.
    std::string InWall(std::string_view block) const { return Colored(block, Wall == "Cream" ? "" : Wall); }
    std::string OnRoof(std::string_view block) const { return Colored(block, Roof == "Red" ? "" : Roof); }
    static std::string Colored(std::string_view block, std::string_view color) {
        return std::string(block).append(color);
    }
};

struct HousePlan {
    int X, Z, Width, Depth, Floors;
};

// Walls with windows between their corners, and a door in the middle of the front.
void AddWalls(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
// The ridge runs along the front.
void AddGableRoof(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
// The lowest part of a roof that slopes to all sides.
void AddHipRing(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
void AddHipRoof(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
void AddFlatRoof(BlockStack& blocks, const HousePlan& plan);

}
