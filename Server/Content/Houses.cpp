/*
 * Puts together the houses and shops of the sample world from single blocks. ResidenceShapes and
 * ShopShapes hand out names, sizes and build functions, which fill the BlockStack they are given:
 * walls first, then the roof, then what stands around. Houses have a function each, while shops
 * share AddShop and differ only in a ShopLooks constant. Blocks placed by hand stay within 0 to 5
 * in x and z, the room of two chunks.
 */
#include <array>

#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

namespace {

// A fence with a way to the door, and what grows beside the house.
void AddGarden(BlockStack& blocks) {
    constexpr int front = 5, side = 5;
    // x % 4 == 1 holds for 1 and 5, so flower beds stand at the ends and fences at 2 and 4.
    // Nothing stands at 3, which keeps the way open.
    for (const int x : {1, 2, 4, 5}) blocks.Put(x % 4 == 1 ? "FlowerBed" : "Fence", x, 0, front);
    blocks.Put("TreeRound", side, 0, 1);
    blocks.Put("Hedge", side, 0, 2, Side::Left);
    blocks.Put("Bush", side, 0, 3);
    blocks.Put("Lamp", side, 0, 4);
}

void AddCottage(BlockStack& blocks) {
    constexpr HouseStyle style{"Lilac", "Orange", "ShutterWindow"};
    const HousePlan house{1, 1, 4, 3, 1};
    AddWalls(blocks, house, style);
    AddGableRoof(blocks, house, style);
    blocks.Put("Chimney", 4, 2, 1);
    AddGarden(blocks);
}

void AddTownhouse(BlockStack& blocks) {
    constexpr HouseStyle style{"Sky", "Blue", "Window", "ShutterWindow"};
    const HousePlan house{1, 1, 4, 4, 2};
    AddWalls(blocks, house, style);
    AddHipRoof(blocks, house, style);
    AddGarden(blocks);
}

// Three fronts of their own, of which the middle one is the highest.
void AddRowHouses(BlockStack& blocks) {
    constexpr std::array<HouseStyle, 3> styles{
        HouseStyle{"Peach", "Red", "Window"}, {"Mint", "Red", "Window"}, {"Sky", "Red", "Window"}};
    // Each house begins where the one before it ends: 1 + 2 = 3 and 3 + 1 = 4. Whoever changes a
    // width must move the houses after it. Styles belong to plans by index.
    constexpr std::array<HousePlan, 3> houses{{{1, 1, 2, 3, 2}, {3, 1, 1, 3, 3}, {4, 1, 2, 3, 2}}};
    for (std::size_t i = 0; i < houses.size(); ++i) {
        AddWalls(blocks, houses[i], styles[i]);
        AddGableRoof(blocks, houses[i], styles[i]);
    }
    for (const int x : {1, 4}) {
        blocks.Put("FlowerBed", x, 0, 5);
        blocks.Put("Bush", x, 0, 4);
    }
    blocks.Put("Lamp", 5, 0, 5);
}

void AddGardenTower(BlockStack& blocks) {
    const HousePlan house{1, 1, 4, 4, 4};
    AddWalls(blocks, house, {"Mint", "Red", "TallWindow", "Balcony"});
    AddFlatRoof(blocks, house);
    // 5 - x swaps 1 and 4: trees stand at (1, 4) and (4, 1), hedges at (1, 1) and (4, 4).
    for (const int x : {1, 4}) {
        blocks.PutOnRoof("TreeRound", x, house.Floors, 5 - x);
        blocks.PutOnRoof("Hedge", x, house.Floors, x, Side::Left);
    }
    for (const int x : {2, 3}) {
        blocks.PutOnRoof("Grass", x, house.Floors, 3);
        blocks.PutOnRoof("FlowerBed", x, house.Floors, 4);
    }
    blocks.PutOnRoof("ParasolTable", 2, house.Floors, 2);
    AddGarden(blocks);
}

struct ShopLooks {
    HouseStyle Style;
    int Floors;
    std::string_view Awning;
    std::string_view InFront, Beside;
    void (*AddRoof)(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
};

void AddShop(BlockStack& blocks, const ShopLooks& looks) {
    const HousePlan house{1, 1, 4, 4, looks.Floors};
    AddWalls(blocks, house, looks.Style);
    looks.AddRoof(blocks, house, looks.Style);
    // Its upper edge meets the eaves.
    for (int x = 1; x < 5; ++x) blocks.Hang(looks.Awning, Base::BlockCoord3(x * 8, 36, 8));
    blocks.Put("Signpost", 5, 0, 4);
    blocks.Put("Lamp", 5, 0, 2);
    for (const int x : {1, 4}) blocks.Put(looks.InFront, x, 0, 5);
    blocks.Put(looks.Beside, 5, 0, 5);
}

// Takes a style only to fit the pointer in ShopLooks.
void AddRoofGarden(BlockStack& blocks, const HousePlan& plan, const HouseStyle&) {
    AddFlatRoof(blocks, plan);
    for (int i = 0; i < plan.Width; ++i) {
        // A plan 4 wide at (1, 1) gets flower beds at (1, 1) and (3, 3), and bushes at (2, 2) and
        // (4, 1). As i % 3 reaches 2, wide plans must be three blocks deep.
        blocks.PutOnRoof(i % 2 == 0 ? "FlowerBed" : "Bush", plan.X + i, plan.Floors, plan.Z + i % 3);
    }
}

// NamedShape::Build takes nothing but the blocks, so the looks come in as a template argument.
// Such a reference needs an object with static storage, as the constants below are.
template <const ShopLooks& looks>
void AddShopLike(BlockStack& blocks) {
    AddShop(blocks, looks);
}

constexpr ShopLooks bakery{{"Sand", "Orange", "ShopFront"}, 1, "AwningOrange", "Crate", "Crate", &AddGableRoof};
constexpr ShopLooks florist{{"Mint", "Green", "ShopFront"}, 1, "AwningGreen", "FlowerBed", "FlowerBed", &AddRoofGarden};
constexpr ShopLooks cafe{{"Rose", "Slate", "ShopFront", "Balcony"}, 2, "Awning", "Bench", "ParasolTable", &AddHipRoof};
constexpr ShopLooks workshop{{"Brick", "Green", "ShopFront"}, 1, "AwningBlue", "Barrel", "Barrel", &AddGableRoof};

}

std::vector<NamedShape> ResidenceShapes() {
    return {{"Cottage", {2, 2}, &AddCottage},
            {"Townhouse", {2, 2}, &AddTownhouse},
            {"RowHouses", {2, 2}, &AddRowHouses},
            {"GardenTower", {2, 2}, &AddGardenTower}};
}

std::vector<NamedShape> ShopShapes() {
    return {{"Bakery", {2, 2}, &AddShopLike<bakery>},
            {"Florist", {2, 2}, &AddShopLike<florist>},
            {"Cafe", {2, 2}, &AddShopLike<cafe>},
            {"Workshop", {2, 2}, &AddShopLike<workshop>}};
}

}
