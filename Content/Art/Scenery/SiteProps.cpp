/*
 * Builds the props of wild sites from simple solids: trees, stones, a pond, a cart, scrap and a
 * fallen ship. A builder adds its shapes around the origin, with the ground at y 0, and leaves the
 * placing to its caller. Parts mostly sink a little into each other, so that no gaps show.
 * Scattered props draw their numbers from a generator seeded with a fixed word. SiteProps hands
 * the builders out by name, and SpaceShip can also be called directly.
 */
#include <array>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/SeededRandom.h"

namespace Nimb::Content {

namespace {

// The crown reaches down to 5 - 2.4 = 2.6, and the trunk up to 3, so it ends inside the leaves.
void Oak(Model& model) {
    model.Cone({}, 0.8f, 0.55f, 3, 6, Inks::Trunk);
    model.Ball({0, 5, 0}, {3, 2.4f, 3}, Inks::Leaves)
        .Ball({1.8f, 4.2f, 1.2f}, {1.8f, 1.5f, 1.8f}, Blend(Inks::Leaves, Inks::Meadow, 0.3f), 0);
}

// Built like the oak: the crown starts at 2.5, below the end of the trunk at 2.8.
void Blossoming(Model& model) {
    model.Cone({}, 0.75f, 0.5f, 2.8f, 6, Inks::Trunk);
    model.Ball({0, 4.7f, 0}, {2.8f, 2.2f, 2.8f}, Inks::Blossom)
        .Ball({-1.2f, 6, 0.7f}, {1.6f, 1.3f, 1.6f}, Lighter(Inks::Blossom, 0.3f), 0);
}

// The cap starts at 2.4, a little below the top of the stem at 2.6. Its flat upper cone goes on at
// 3.6 with the same radius of 0.9, so the outline has no step.
void Mushroom(Model& model) {
    model.Cone({}, 0.8f, 0.6f, 2.6f, 7, Inks::Cream).Cone({0, 2.4f, 0}, 2.3f, 0.9f, 1.2f, 9, Inks::Red);
    model.Cone({0, 3.6f, 0}, 0.9f, 0, 0.4f, 9, Lighter(Inks::Red));
    // The dots lie close to the slope of the cap. At height 3.1 the cap is 1.48 wide from its axis
    // and the first dot lies 1.58 out, so about half of it shows.
    for (const Vector3 dot : {Vector3{1.3f, 3.1f, 0.9f}, Vector3{-1.2f, 3.1f, 1.1f}, Vector3{0.1f, 3.2f, -1.4f}}) {
        model.Ball(dot, {0.34f, 0.24f, 0.34f}, Inks::White, 0, 0);
    }
}

// The numbers are drawn inside braces, where C++ goes from left to right, so the order is fixed.
// One more draw in the loop would change all reeds after it.
void Reeds(Model& model) {
    SeededRandom random("reeds");
    for (int i = 0; i < 9; ++i) {
        const Vector3 place{random.Range(-1.0f, 1.0f), 0, random.Range(-1.0f, 1.0f)};
        const float height = random.Range(1.4f, 2.4f);
        model.Cone(place, 0.09f, 0.05f, height, 3, Inks::Hedge);
        // Five of the nine stems get a head, which rises 0.35 above the tip of its stem.
        if (i % 2 == 0) model.Cylinder(place + Vector3{0, height - 0.2f, 0}, 0.14f, 0.55f, 5, Inks::Trunk);
    }
}

// The water tops out at 0.18, above the bank at 0.12, and leaves 0.6 of the bank showing around
// it. The leaves start at the height of the water.
void Pond(Model& model) {
    model.Cylinder({}, 4.2f, 0.12f, 12, Blend(Inks::Grass, Inks::Leaves, 0.35f))
        .Cylinder({0, 0.1f, 0}, 3.6f, 0.08f, 12, Inks::Water);
    for (const Vector3 leaf : {Vector3{1.2f, 0.18f, 0.8f}, Vector3{-1.5f, 0.18f, -0.6f}})
        model.Cylinder(leaf, 0.5f, 0.05f, 7, Inks::Hedge);
}

void Column(Model& model) {
    model.SoftBox({}, {1.8f, 0.5f, 1.8f}, Inks::Paving, 0.12f).Cylinder({0, 0.5f, 0}, 0.6f, 3.2f, 8, Inks::Paving);
    // The slab is sunk 0.1 into the shaft, which ends at 3.7. At the edge of the shaft the tilt
    // lifts it by 0.6 * sin 9° = 0.094, so no gap opens on the high side.
    const Model::Placed tilted(model, {0, 3.6f, 0}, {0, 20, 9});
    model.Box({}, {1.5f, 0.45f, 1.5f}, Lighter(Inks::Paving, 0.4f));
}

void Cart(Model& model) {
    for (const float x : {-1.25f, 1.25f}) {
        const Model::Placed turned(model, {x, 1, 0}, {0, 0, 90});
        model.Cylinder({}, 1, 0.25f, 8, Inks::Trunk);
    }
    model.Box({0, 1, 0}, {2, 0.25f, 3.4f}, Inks::Wood);
    for (const float x : {-0.95f, 0.95f}) model.Box({x, 1.2f, 0}, {0.16f, 0.7f, 3.4f}, Inks::Wood);
    model.Ball({0, 1.5f, -0.3f}, {0.8f, 0.7f, 1.2f}, Inks::Gold, 0, 0.1f);
    // Tips the two shafts down to the front. They start at the bed and end about 0.2 above the
    // ground.
    const Model::Placed lowered(model, {0, 1, 1.7f}, {25, 0, 0});
    for (const float x : {-0.6f, 0.6f}) model.Box({x, 0, 0.9f}, {0.14f, 0.14f, 1.9f}, Inks::Wood);
}

void Scrap(Model& model) {
    SeededRandom random("scrap");
    constexpr Ink inks[] = {Inks::Slate, Inks::Brick, Inks::Wood, Inks::Blue, Inks::Stone};
    for (int i = 0; i < 9; ++i) {
        const Vector3 place{random.Range(-1.2f, 1.2f), random.Range(0.0f, 1.0f), random.Range(-1.2f, 1.2f)};
        // The tilt stays within 25 degrees, while the turn around Y is free. The numbers are drawn
        // in braces here too, which keeps their order: place, tilt, then size.
        const Model::Placed thrown(
            model, place, {random.Range(-25.0f, 25.0f), random.Range(0.0f, 360.0f), random.Range(-25.0f, 25.0f)});
        model.Box({}, {random.Range(0.5f, 1.6f), random.Range(0.3f, 0.9f), random.Range(0.5f, 1.4f)}, inks[i % 5]);
    }
}

void Flowers(Model& model) {
    constexpr Ink inks[] = {0xF27C8A, 0xFFD257, Inks::White, 0xB58BE0, 0xFF9D5C};
    SeededRandom random("meadow");
    for (int i = 0; i < 12; ++i) {
        const Vector3 place{random.Range(-1.6f, 1.6f), 0, random.Range(-1.6f, 1.6f)};
        // The inks change after three flowers: 0 to 2 take the first, 3 to 5 the second. The bloom
        // starts at 0.45, inside the stem of 0.5.
        model.Cone(place, 0.06f, 0.06f, 0.5f, 3, Inks::Hedge)
            .Cone(place + Vector3{0, 0.45f, 0}, 0.14f, 0.32f, 0.25f, 5, inks[i / 3 % 5]);
    }
}

// The pale disc rises 0.03 above the wood, so it is seen as the cut.
void Stump(Model& model) {
    model.Cone({}, 0.95f, 0.7f, 0.9f, 8, Inks::Trunk).Cylinder({0, 0.88f, 0}, 0.6f, 0.05f, 8, Inks::Sand);
}

// It has come down on its side.
void FallenShip(Model& model) {
    // This tilt acts on top of the turns that SpaceShip makes for its fins.
    const Model::Placed tilted(model, {0, 0.2f, 0}, {0, 25, 28});
    SpaceShip(model);
}

// Everything wild stands on a patch of darker green.
void Patch(Model& model) { model.Cylinder({}, 5, 0.08f, 22, 0x9ED975); }

void Boulder(Model& model) {
    model.Ball({0, 1.2f, 0}, {2.1f, 1.7f, 1.9f}, Inks::Stone, 0, 0.15f)
        .Ball({1.7f, 0.5f, 1.1f}, {0.9f, 0.7f, 0.8f}, Lighter(Inks::Stone), 0, 0.15f);
}

void TallPine(Model& model) {
    model.Cone({}, 0.55f, 0.4f, 1.8f, 5, Inks::Trunk);
    // Tiers are 1.8 apart but 2.8 high, so each covers the tip of the one below by 1. They start
    // at 1.5, 3.3, 5.1 and 6.9, get narrower from 2.5 to 1, and grow lighter towards the top.
    for (int tier = 0; tier < 4; ++tier) {
        const auto height = static_cast<float>(tier);
        model.Cone({0, 1.5f + height * 1.8f, 0}, 2.5f - height * 0.5f, 0.1f, 2.8f, 7,
                   Blend(Inks::Pine, 0xBFE07A, 0.09f * height));
    }
}

}

// The hull is turned from pairs of radius and height. It starts and ends at radius 0, which closes
// it at both ends. Its lowest point is at 0.8, so the ship stands on its fins, which reach down to
// 0.
void SpaceShip(Model& model) {
    constexpr std::array<Vector2, 6> hull{Vector2{0, 0.8f}, Vector2{1.5f, 1.2f}, Vector2{2.1f, 3},
                                          Vector2{1.7f, 5}, Vector2{0.8f, 6.6f}, Vector2{0, 7.2f}};
    model.Lathe({}, hull, 12, Inks::White).Cone({0, 5.6f, 0}, 1.4f, 0, 2, 12, Inks::Orange);
    model.Ball({0, 4, 1.6f}, {0.8f, 0.8f, 0.5f}, Inks::Blue, 1, 0).Cylinder({0, 0.5f, 0}, 1.1f, 0.6f, 10, Inks::Slate);
    // The fins stand at 60, 180 and 300 degrees. Their inner edge at 1.3 lies inside the hull,
    // which is over 1.5 wide there, so they join it without a gap.
    for (int fin = 0; fin < 3; ++fin) {
        const Model::Placed turned(model, {}, {0, static_cast<float>(fin) * 120 + 60, 0});
        model.Extrusion({0, 0, 0}, {{1.3f, 2.6f}, {2.9f, 1}, {2.9f, 0}, {1.3f, 1.3f}}, 0.3f, Inks::Orange);
    }
}

// The builders are local to this file, so other code reaches them through these names. A changed
// name has to be changed wherever it is looked up.
std::vector<SceneryPiece> SiteProps() {
    return {{"Prop_Oak", &Oak},           {"Prop_Blossom", &Blossoming}, {"Prop_Pine", &TallPine},
            {"Prop_Boulder", &Boulder},   {"Prop_Reeds", &Reeds},        {"Prop_Pond", &Pond},
            {"Prop_Column", &Column},     {"Prop_Scrap", &Scrap},        {"Prop_Cart", &Cart},
            {"Prop_Mushroom", &Mushroom}, {"Prop_Flowers", &Flowers},    {"Prop_Stump", &Stump},
            {"Prop_Patch", &Patch},       {"Prop_Ship", &FallenShip}};
}

}
