/*
 * Draws plants, ground, water and rocks from simple solids, on a base of about 4 by 4 where they
 * fill a whole block. NatureBlocks pairs each drawing function with the name of its block, and
 * AllBlocks joins that list with the others. Scattered details come from a SeededRandom with a
 * fixed text as its seed, so changing a seed or the order of draws changes the look of the block.
 */
#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/SeededRandom.h"

namespace Nimb::Content {

namespace {

void RoundTree(Model& model) {
    model.Cone({}, 0.5f, 0.35f, 2.4f, 5, Inks::Trunk);
    model.Ball({0, 3.7f, 0}, {1.95f, 1.8f, 1.95f}, Inks::Leaves);
    model.Ball({0.7f, 5, 0.4f}, {1.2f, 1, 1.2f}, Blend(Inks::Leaves, 0xD8E86A, 0.2f), 0);
}

void PineTree(Model& model) {
    model.Cone({}, 0.45f, 0.35f, 1.6f, 5, Inks::Trunk);
    // Tiers start 1.95 apart but are 2.7 high, so each reaches 0.75 into the next: they begin at
    // 1.4, 3.35 and 5.3, with radii of 1.95, 1.5 and 1.05.
    for (int tier = 0; tier < 3; ++tier) {
        const auto height = static_cast<float>(tier);
        model.Cone({0, 1.4f + height * 1.95f, 0}, 1.95f - height * 0.45f, 0, 2.7f, 7,
                   Blend(Inks::Pine, 0xBFE07A, 0.1f * height));
    }
}

void BlossomTree(Model& model) {
    model.Cone({}, 0.45f, 0.3f, 2.2f, 5, Inks::Trunk);
    model.Ball({0, 3.5f, 0}, {1.95f, 1.6f, 1.95f}, Inks::Blossom);
    model.Ball({-0.7f, 4.6f, 0.4f}, {1.2f, 0.95f, 1.2f}, Lighter(Inks::Blossom, 0.35f), 0);
}

void Flower(Model& model, Vector3 base, Ink ink) {
    model.Cone(base, 0.07f, 0.07f, 0.45f, 3, Inks::Leaves);
    // The bloom starts at 0.4, a little below the stem's end at 0.45, so no gap shows.
    model.Cone(base + Vector3::Up * 0.4f, 0.16f, 0.34f, 0.28f, 5, ink);
}

void Bed(Model& model) { model.SoftBox({}, {3.9f, 0.35f, 3.9f}, Inks::Trunk, 0.1f); }

void FlowerBed(Model& model) {
    constexpr Ink inks[] = {0xF27C8A, 0xFFD257, 0xFFFBF2, 0xB58BE0, 0xFF9D5C};
    Bed(model);
    SeededRandom random("flower bed");
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            // Stems start at 0.3, inside the bed that ends at 0.35.
            const Vector3 place{static_cast<float>(column) * 1.15f - 1.15f, 0.3f,
                                static_cast<float>(row) * 1.15f - 1.15f};
            // Braces draw x before z on every compiler, which the arguments of a plain call would
            // not. Shifts of 0.2 leave neighbours at least 1.15 - 0.4 = 0.75 apart, more than two
            // blooms of radius 0.34 need. The rows take inks 0 1 2, 2 3 4 and 4 0 1, so no
            // neighbours look the same.
            Flower(model, place + Vector3{random.Range(-0.2f, 0.2f), 0, random.Range(-0.2f, 0.2f)},
                   inks[(row * 2 + column) % 5]);
        }
    }
}

void Wheat(Model& model) {
    constexpr Ink ripe = 0xF2C14E;
    Bed(model);
    for (const float z : {-1.35f, -0.45f, 0.45f, 1.35f}) {
        model.Box({0, 0.3f, z}, {3.7f, 0.8f, 0.5f}, Darker(ripe, 0.2f)).Box({0, 1.1f, z}, {3.8f, 0.5f, 0.62f}, ripe);
    }
}

void Cabbages(Model& model) {
    Bed(model);
    for (const float x : {-1.2f, 0.0f, 1.2f}) {
        for (const float z : {-0.9f, 0.9f}) {
            model.Ball({x, 0.6f, z}, {0.6f, 0.42f, 0.6f}, Lighter(Inks::Hedge, 0.2f), 0, 0);
        }
    }
}

void Grass(Model& model) {
    model.Box({}, {4, 1, 4}, Inks::Grass);
    SeededRandom random("grass");
    for (int i = 0; i < 6; ++i) {
        // Tufts stand on the top at 1, and stay 2 - 1.6 - 0.16 = 0.24 away from the edges.
        const Vector3 place{random.Range(-1.6f, 1.6f), 1, random.Range(-1.6f, 1.6f)};
        model.Cone(place, 0.16f, 0, random.Range(0.25f, 0.5f), 3, Blend(Inks::Grass, Inks::Leaves, 0.4f));
    }
}

void Water(Model& model) {
    // Ends at 0.8, so the surface lies 0.2 below that of grass.
    model.Box({}, {4, 0.8f, 4}, Inks::Water);
    for (const Vector3 wave : {Vector3{-0.8f, 0.8f, 0.9f}, Vector3{0.9f, 0.8f, -0.7f}}) {
        model.Box(wave, {1.3f, 0.05f, 0.18f}, Lighter(Inks::Water, 0.6f));
    }
}

void Rock(Model& model) {
    model.Ball({0, 0.9f, 0}, {1.7f, 1.3f, 1.5f}, Inks::Stone, 0, 0.15f);
    model.Ball({1.1f, 0.4f, 0.9f}, {0.7f, 0.6f, 0.7f}, Lighter(Inks::Stone), 0, 0.15f);
}

}

std::vector<BlockShape> NatureBlocks() {
    return {
        {"tree_round", &RoundTree},
        {"tree_pine", &PineTree},
        {"tree_blossom", &BlossomTree},
        {"bush",
         [](Model& model) {
             model.Ball({0, 0.9f, 0}, {1.5f, 1.1f, 1.4f}, Inks::Hedge, 0);
             model.Ball({1, 0.6f, 0.7f}, {0.8f, 0.7f, 0.8f}, Lighter(Inks::Hedge), 0);
         }},
        {"hedge", [](Model& model) { model.SoftBox({}, {4, 2, 1.4f}, Inks::Hedge, 0.3f); }},
        {"flower_bed", &FlowerBed},
        {"wheat", &Wheat},
        {"cabbages", &Cabbages},
        {"grass", &Grass},
        {"water", &Water},
        {"rock", &Rock},
    };
}

}
