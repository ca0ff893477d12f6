#include <array>

#include "Server/Content/NamedShapes.h"

namespace Nimb::Server {

namespace {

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

void AddCottage(BlockStack& blocks) {
    constexpr HouseStyle style{"Lilac", "Orange", "ShutterWindow"};
    const HousePlan house{1, 1, 4, 3, 1};
    AddWalls(blocks, house, style);
    AddGableRoof(blocks, house, style);
    blocks.Put("Chimney", 4, 2, 1);
    AddGarden(blocks, 6);
}

void AddTownhouse(BlockStack& blocks) {
    constexpr HouseStyle style{"Sky", "Blue", "Window", "ShutterWindow"};
    const HousePlan house{1, 1, 4, 4, 2};
    AddWalls(blocks, house, style);
    AddHipRoof(blocks, house, style);
    AddGarden(blocks, 6);
}

// Three fronts of their own, of which the middle one is the highest.
void AddRowHouses(BlockStack& blocks) {
    constexpr std::array<HouseStyle, 3> styles{
        HouseStyle{"Peach", "Red", "Window"}, {"Mint", "Red", "Window"}, {"Sky", "Red", "Window"}};
    for (int i = 0; i < 3; ++i) {
        const HousePlan house{2 * i, 1, 2, 3, i == 1 ? 3 : 2};
        AddWalls(blocks, house, styles[static_cast<std::size_t>(i)]);
        AddGableRoof(blocks, house, styles[static_cast<std::size_t>(i)]);
        blocks.Put("FlowerBed", 2 * i, 0, 5);
        blocks.Put("Bush", 2 * i, 0, 4);
    }
    blocks.Put("Lamp", 5, 0, 5);
    blocks.Put("TreeBlossom", 1, 0, 0);
}

void AddGardenTower(BlockStack& blocks) {
    const HousePlan house{1, 1, 4, 4, 4};
    AddWalls(blocks, house, {"Mint", "Red", "TallWindow", "Balcony"});
    AddFlatRoof(blocks, house);
    for (const int x : {1, 4}) {
        blocks.PutOnRoof("TreeRound", x, house.Floors, 5 - x);
        blocks.PutOnRoof("Hedge", x, house.Floors, x, Side::Left);
    }
    for (const int x : {2, 3}) {
        blocks.PutOnRoof("Grass", x, house.Floors, 3);
        blocks.PutOnRoof("FlowerBed", x, house.Floors, 4);
    }
    blocks.PutOnRoof("ParasolTable", 2, house.Floors, 2);
    AddGarden(blocks, 6);
}

struct ShopLooks {
    HouseStyle Style;
    int Floors;
    std::string_view Awning;
    std::string_view InFront;
    void (*AddRoof)(BlockStack& blocks, const HousePlan& plan, const HouseStyle& style);
};

void AddShop(BlockStack& blocks, const ShopLooks& looks) {
    const HousePlan house{1, 0, 4, 4, looks.Floors};
    AddWalls(blocks, house, looks.Style);
    looks.AddRoof(blocks, house, looks.Style);
    // Its upper edge meets the eaves.
    for (int x = 1; x < 5; ++x) blocks.PutAt(looks.Awning, Base::BlockCoord3(x * 8 + 4, 36, 4));
    blocks.Put("Lamp", 0, 0, 4);
    blocks.Put("Signpost", 5, 0, 4);
    for (const int x : {0, 2, 4}) blocks.Put(looks.InFront, x, 0, 5);
}

void AddRoofGarden(BlockStack& blocks, const HousePlan& plan, const HouseStyle&) {
    AddFlatRoof(blocks, plan);
    for (int i = 0; i < plan.Width; ++i) {
        blocks.PutOnRoof(i % 2 == 0 ? "FlowerBed" : "Bush", plan.X + i, plan.Floors, plan.Z + i % 3);
    }
}

template <const ShopLooks& looks>
void AddShopLike(BlockStack& blocks) {
    AddShop(blocks, looks);
}

constexpr ShopLooks bakery{{"Sand", "Orange", "ShopFront"}, 1, "AwningOrange", "Crate", &AddGableRoof};
constexpr ShopLooks florist{{"Mint", "Green", "ShopFront"}, 1, "AwningGreen", "FlowerBed", &AddRoofGarden};
constexpr ShopLooks cafe{{"Rose", "Slate", "ShopFront", "Balcony"}, 2, "Awning", "ParasolTable", &AddHipRoof};
constexpr ShopLooks workshop{{"Brick", "Green", "ShopFront"}, 1, "AwningBlue", "Barrel", &AddGableRoof};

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
