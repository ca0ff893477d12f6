/*
 * Draws the island, the cloud and the sky as three separate images. The island is a model: the
 * ground goes in first, then buildings and plants found by name in the lists of icons and blocks,
 * and the whole becomes one portrait. The cloud is painted from distances to simple shapes, and
 * the sky is filled row by row from a table of colour steps.
 */
#include <algorithm>
#include <cmath>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Painting.h"
#include "Content/Art/Tools/Portrait.h"

// What players see first: a small island with all that they can build.
namespace Nimb::Content {

namespace {

// The top of each layer lies a little above the one it covers, so that no two of them flicker at
// one height: sand rises from -2.4 to -0.8, grass from there to 0, and the discs on it end at
// 0.06, 0.11 and 0.16.
void TitleGround(Model& model) {
    model.Cylinder({0, -2.6f, 0}, 31.5f, 0.1f, 48, Lighter(Inks::Water, 0.35f));
    model.Cylinder({0, -2.5f, 0}, 29.2f, 0.1f, 48, 0xF4FCFB);
    model.Cone({0, -2.4f, 0}, 28.6f, 27, 1.6f, 48, 0xF3E2B3).Cone({0, -0.8f, 0}, 25.4f, 25, 0.8f, 48, Inks::Grass);
    model.Cylinder({}, 14.6f, 0.06f, 48, 0xB9BAC2).Cylinder({0, 0.05f, 0}, 11.4f, 0.06f, 48, Inks::Grass);
    model.Cylinder({0, 0.1f, 5}, 5.5f, 0.06f, 30, Inks::Slabs);
}

// At an angle round the middle.
struct Thing {
    const char* Name;
    // Degrees round the vertical axis, distance from the middle, and size. A negative Way leads to
    // the other side, as for the home at -2.5.
    float Angle, Way, Scale;
};

void AddThings(Model& model) {
    constexpr Thing houses[] = {
        {"Icon_Building_Home", 0, -2.5f, 1.22f},          {"Icon_Attraction_2x2", 62, 19.91f, 1.22f},
        {"Icon_Building_Cafe", 28, 19.91f, 0.98f},        {"Icon_Building_Florist", -4, 20.36f, 0.92f},
        {"Icon_Building_Townhouse", -62, 19.47f, 1.04f},  {"Icon_Building_Bakery", -34, 19.91f, 0.98f},
        {"Icon_Building_GardenTower", 118, 19.47f, 1.1f}, {"Icon_Building_RowHouses", 165, 19.47f, 1.1f},
        {"Icon_Attraction_4x4", -118, 19.03f, 0.98f}};
    constexpr Thing plants[] = {
        {"tree_round", 14, 18.14f, 0.8f},  {"tree_round", 17, 20.8f, 0.7f},     {"tree_pine", 45, 18.23f, 0.8f},
        {"tree_pine", 46, 21.24f, 0.9f},   {"tree_blossom", -19, 21.24f, 0.8f}, {"tree_blossom", -20, 18.23f, 0.7f},
        {"tree_round", -48, 21.68f, 0.8f}, {"tree_blossom", 80, 21.24f, 0.8f},  {"tree_pine", -80, 19.47f, 0.9f},
        {"tree_pine", -88, 21.24f, 0.8f},  {"tree_round", 95, 18.59f, 0.9f},    {"tree_round", -145, 20.36f, 1},
        {"fountain", 0, 6.45f, 0.8f},      {"tree_round", 60, 8.17f, 0.7f},     {"tree_blossom", -60, 8.17f, 0.7f},
        {"tree_round", -95, 8.6f, 0.7f},   {"tree_blossom", 100, 8.6f, 0.7f},   {"flag", 38, 6.45f, 0.7f},
        {"flag", -38, 6.45f, 0.7f}};
    const auto add = [&](const Thing& thing, auto build) {
        const Quaternion turn = Quaternion::Euler(0, thing.Angle, 0);
        // Those in the back look over the middle.
        const float front = std::abs(thing.Angle) > 90 ? thing.Angle + 180 : thing.Angle;
        // The placement holds while this object lives, so build must run before the lambda ends. A
        // tree at -145 stands there but is turned by 35.
        const Model::Placed placed(model, turn * Vector3{0, 0, thing.Way}, {0, front, 0}, thing.Scale);
        build(model);
    };
    const std::vector<Icon> icons = BuildingIcons();
    // Every name must be in the list, as what find returns is used at once.
    for (const Thing& house : houses) add(house, std::ranges::find(icons, house.Name, &Icon::Name)->Build);
    const std::vector<BlockShape> blocks = AllBlocks();
    for (const Thing& plant : plants) add(plant, std::ranges::find(blocks, plant.Name, &BlockShape::Name)->Build);
}

}

Image DrawTitleIsland(Palette& palette) {
    Model model(palette);
    TitleGround(model);
    AddThings(model);
    return DrawPortrait(model, 680);
}

Image PaintTitleCloud() {
    Painting painting(256, 10, Inks::White);
    constexpr std::pair<Vector2, float> puffs[] = {
        {{-2.9f, -0.5f}, 1.1f}, {{-1.3f, 0.2f}, 1.6f}, {{0.8f, 0.6f}, 1.9f}, {{2.7f, -0.3f}, 1.3f}};
    const auto cloud = [&](Vector2 place) {
        float nearest = Shapes::Line(place, {-3, -0.9f}, {3.1f, -0.9f}, 0.7f);
        for (const auto& [middle, radius] : puffs) nearest = std::min(nearest, Shapes::Circle(place, middle, radius));
        return nearest;
    };
    // Its own shape once more, higher, leaves a shadow below.
    painting.Fill(0xD5E8F4, cloud).Fill(0xFFFFFF, [&](Vector2 place) {
        // The larger distance keeps only what lies in both shapes, while the smaller one above
        // joins them. So the white lacks the lowest 0.4 of the cloud, where the first colour
        // stays.
        return std::max(cloud(place), cloud(place - Vector2{0, 0.4f}));
    });
    return painting.Picture();
}

Image PaintTitleSky() {
    // From the sea below to the top of the sky. One column is enough.
    constexpr std::pair<float, Ink> steps[] = {{0, 0x3FA3CC},     {0.3f, 0x58B8D8}, {0.52f, 0x80D3E4},
                                               {0.53f, 0xF2FBFF}, {0.7f, 0xCDEBFA}, {1, 0x6DB9F0}};
    constexpr int height = 256;
    Image image(4, height);
    for (int y = 0; y < height; ++y) {
        const float place = static_cast<float>(y) / (height - 1);
        // The last step is 1 and place ends at 255 / 255, so a step is always found. In row 64
        // place is 0.251, between 0 and 0.3, which gives a share of 0.84.
        const auto* next = std::ranges::find_if(steps, [&](const auto& step) { return step.first >= place; });
        const auto* last = next == std::begin(steps) ? next : next - 1;
        // In row 0 both pointers are the first step, and the test avoids a division by zero.
        const float share = next == last ? 0 : (place - last->first) / (next->first - last->first);
        const Ink ink = Blend(last->second, next->second, share);
        for (int x = 0; x < image.Width; ++x) {
            image.At(x, y) = Color32(static_cast<std::uint8_t>(ink >> 16), static_cast<std::uint8_t>(ink >> 8),
                                     static_cast<std::uint8_t>(ink));
        }
    }
    return image;
}

}
