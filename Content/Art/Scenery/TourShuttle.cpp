#include <cmath>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"

// What flies players to the villages of others, and what they see on the way. The shuttle flies to +X.
namespace Nimb::Content {

namespace {

// Three rows, of which the first belongs to the player.

void Seats(Model& model) {
    for (const float row : {2.6f, -0.9f, -4.4f}) {
        model.SoftBox({row, 0.7f, 0}, {1.9f, 0.5f, 4.6f}, Inks::Cream, 0.1f);
        model.SoftBox({row - 1.05f, 0.7f, 0}, {0.4f, 2.3f, 4.6f}, Inks::Blue, 0.12f);
    }
}

void TourShuttle(Model& model) {
    // A hull that is round below and open above, with a nose and a tail.
    model.SoftBox({-0.8f, -0.9f, 0}, {12.4f, 1.7f, 5.6f}, Inks::Orange, 0.5f)
        .SoftBox({-0.8f, -1.5f, 0}, {9, 0.9f, 3.6f}, Inks::White, 0.3f);
    {
        const Model::Placed lying(model, {5.2f, -0.15f, 0}, {0, 0, -90});
        model.Cone({}, 1.5f, 0.7f, 1.8f, 12, Inks::Orange).Cone({0, 1.8f, 0}, 0.7f, 0.2f, 0.5f, 12, Inks::White);
    }
    for (const float side : {-1.0f, 1.0f}) {
        model.SoftBox({-0.8f, 0.6f, side * 2.65f}, {12, 0.9f, 0.4f}, Inks::White, 0.1f);
        model.SoftBox({-2, -0.4f, side * 4.6f}, {2.6f, 0.3f, 4}, Inks::Blue, 0.08f);
        const Model::Placed lying(model, {-3.6f, -0.25f, side * 6.2f}, {0, 0, -90});
        model.Cylinder({}, 0.62f, 2.6f, 10, Inks::White).Cone({0, 2.6f, 0}, 0.62f, 0.2f, 0.6f, 10, Inks::Red);
    }
    model.SoftBox({-6.2f, 0.6f, 0}, {1.5f, 3.8f, 0.4f}, Inks::Blue, 0.1f)
        .SoftBox({-6.3f, 4.1f, 0}, {1.3f, 0.3f, 4.4f}, Inks::Orange, 0.08f);
    model.Box({4.35f, 0.7f, 0}, {0.2f, 1.1f, 3.8f}, Inks::Sky, 0.1f);
    Seats(model);
}

void Puff(Model& model, Vector3 place, float size) {
    model.Ball(place, Vector3{1.7f, 1, 1.3f} * size, Inks::White, 2, 0.02f);
}
void SkyCloud(Model& model) {
    Puff(model, {0, 0.6f, 0}, 2.2f);
    Puff(model, {-3.2f, 0, 0.6f}, 1.5f);
    Puff(model, {3.3f, -0.1f, -0.4f}, 1.7f);
    Puff(model, {1.2f, -0.2f, -1.6f}, 1.5f);
}

// The land of one player, as it lies in the sea.
void FarVillage(Model& model) {
    model.Cylinder({0, -0.6f, 0}, 16.5f, 0.7f, 6, Inks::Sand).Cylinder({}, 15, 0.8f, 6, Inks::Meadow);
    constexpr Ink roofs[] = {Inks::Red, Inks::Orange, Inks::Slate, Inks::Blue};
    for (int i = 0; i < 22; ++i) {
        const float angle = static_cast<float>(i) * 2.4f, away = 2.8f * std::sqrt(static_cast<float>(i));
        const Vector3 place{away * std::cos(angle), 0.8f, away * std::sin(angle)};
        if (i % 3 == 0) {
            model.Gable(place, {1.9f, 1.4f, 1.6f}, 0.2f, roofs[i / 3 % 4], Inks::Cream);
        } else {
            model.Ball(place + Vector3{0, 0.9f, 0}, {0.8f, 1, 0.8f}, i % 2 ? Inks::Leaves : Inks::Hedge, 1);
        }
    }
}

}

void WriteTourShuttle(ArtFolder& art, Palette& palette) {
    const auto add = [&](const char* name, void (*build)(Model&)) {
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    };
    add("TourShuttle", &TourShuttle);
    add("TourSkyCloud", &SkyCloud);
    add("TourFarVillage", &FarVillage);
    add("TourSea", [](Model& model) { model.Cylinder({}, 800, 0.1f, 48, Inks::Water); });
}

}
