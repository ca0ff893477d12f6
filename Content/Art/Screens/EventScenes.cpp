/*
 * Draws a village in the evening from gradients, star plates and tinted house pictures.
 * EveningVillage stacks them from back to front: sky and land meet at horizonHeight, then come the
 * stars and the houses. Places are shares of the parent's size, so the scene spreads with the
 * screen, while stars and houses keep fixed sizes. The scene itself is not stretched here; whoever
 * takes it has to do that, as EventPage does.
 */
#include "Content/Art/Screens/EventScenes.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenLooks.h"

namespace Nimb::Content {

using namespace ScreenLooks;

namespace {

constexpr float horizonHeight = 0.42f;

ScreenPart Gradient(const char* name, std::string_view upper, std::string_view lower) {
    return ScreenPart(name)
        .With("UIImage", Plate(white, 0, unseen))
        .With("GradientEffect", fmt::format(R"({{"FirstColor":"{}","SecondColor":"{}"}})", upper, lower));
}

ScreenPart Stars() {
    struct Star {
        Vector2 Place;
        float Size;
    };
    constexpr Star stars[] = {{{0.28f, 0.95f}, 5}, {{0.36f, 0.8f}, 4},  {{0.43f, 0.9f}, 7},  {{0.52f, 0.97f}, 4},
                              {{0.57f, 0.84f}, 5}, {{0.66f, 0.92f}, 4}, {{0.71f, 0.78f}, 6}, {{0.8f, 0.88f}, 4},
                              {{0.87f, 0.8f}, 5},  {{0.94f, 0.93f}, 7}, {{0.97f, 0.74f}, 4}, {{0.31f, 0.7f}, 4}};
    ScreenPart sky("Stars");
    for (const Star& star : stars) {
        // The index is the star's distance from the start of the array, so the loop has to take it
        // by reference and not as a copy.
        sky.Add(ScreenPart(fmt::format("Star{}", &star - stars))
                    .Share(star.Place, star.Place, {star.Size, star.Size})
                    .With("UIImage", Plate("#FFFFFFB0", star.Size / 2, unseen)));
    }
    return sky.Fill();
}

// From one edge to the other, the nearer ones before those behind them.
ScreenPart Houses() {
    struct House {
        const char* Name;
        float Place, Height, Size;
    };
    // A picture's middle is Height over the horizon, so GardenTower's lower edge is at 66 - 330 /
    // 2 = -99. The first four end 75 to 101 below the horizon; the other five, drawn over them,
    // end 134 to 146 below and so seem nearer.
    constexpr House houses[] = {
        {"GardenTower", 0.31f, 66, 330}, {"Cottage", 0.52f, 50, 250}, {"RowHouses", 0.73f, 60, 320},
        {"Townhouse", 0.92f, 64, 330},   {"Bakery", 0.41f, 10, 290},  {"Home", 0.62f, 16, 320},
        {"Florist", 0.83f, 6, 280},      {"Cafe", 1.0f, 0, 290},      {"Workshop", 0.22f, 4, 300}};
    ScreenPart village("Houses");
    for (const auto& [name, place, height, size] : houses) {
        village.Add(ScreenPart(name)
                        .Share({place, horizonHeight}, {place, horizonHeight}, {size, size}, {0, height})
                        .With("UIImage", Picture(fmt::format("Event_Village_{}", name), "#8E9CC8FF")));
    }
    return village.Fill();
}

}

ScreenPart EveningVillage(std::string_view sky, std::string_view horizon) {
    return ScreenPart("Scene")
        .With("TouchArea", "{}")
        .Add(Gradient("Sky", sky, horizon).Share({0, horizonHeight}, {1, 1}))
        .Add(Gradient("Land", "#4C7A72FF", "#2E4F5CFF").Share({0, 0}, {1, horizonHeight}))
        .Add(Stars())
        .Add(Houses());
}

}
