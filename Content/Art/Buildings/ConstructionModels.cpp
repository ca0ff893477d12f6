/*
 * Builds the meshes of a building site and of the robot, each by a function that adds solids to an
 * empty Model. WriteConstructionModels runs them one by one and stores the results under the names
 * that the templates in ConstructionBoxes.cpp use. Where a part is moved or stretched later, its
 * origin lies at the point that must stay in place, so shifting a mesh also changes its animation.
 */
#include "Content/Art/Buildings/Construction.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

// Scaffold and barrier both fill X from 0 to -12, which keeps them together as one chunk.
constexpr float ChunkLength = 12;

// One chunk of a scaffold, from its corner along -X. Its outside looks along Z.
void BuildScaffold(Model& model) {
    // Posts stand 3.8 apart, with the outer ones 0.3 inside both ends of the chunk.
    for (const float x : {-0.3f, -4.1f, -7.9f, -11.7f}) model.Box({x, 0, -0.5f}, {0.35f, 8.4f, 0.35f}, Inks::Wood);
    for (const float floor : {3.6f, 7.2f}) {
        model.Box({-ChunkLength / 2, floor, -1.1f}, {ChunkLength, 0.22f, 1.7f}, Inks::Sand);
        model.Box({-ChunkLength / 2, floor + 1.0f, -0.3f}, {ChunkLength, 0.18f, 0.14f}, Inks::Wood);
    }
    const Ink sheets[] = {Inks::Mint, Inks::Cream, Inks::Mint};
    for (int i = 0; i < 3; ++i) {
        // Gives -2.2, -6 and -9.8, the middles between the posts. A sheet of 3.4 fits between two
        // of them. The middle one hangs below the first floor, the others between the floors at
        // 3.6 and 7.2.
        const float x = -2.2f - static_cast<float>(i) * 3.8f;
        model.Box({x, i == 1 ? 0.9f : 4.0f, -0.55f}, {3.4f, 2.9f, 0.08f}, sheets[i]);
    }
}

// Keeps people off.
void BuildBarrier(Model& model) {
    constexpr int stripes = 8;
    // ChunkLength is a float, so this is 1.5 and not a whole number. The boards are centred from
    // -0.75 to -11.25.
    constexpr float width = ChunkLength / stripes;
    for (int i = 0; i < stripes; ++i) {
        const float x = -width * (static_cast<float>(i) + 0.5f);
        model.Box({x, 0.9f, -0.1f}, {width, 0.7f, 0.16f}, i % 2 ? Inks::White : Inks::Orange);
        // Only the white boards have a foot, which makes four along the chunk.
        if (i % 2) model.Box({x, 0, -0.1f}, {0.2f, 1, 0.4f}, Inks::Dark);
    }
}

void BuildFence(Model& model) {
    BuildScaffold(model);
    BuildBarrier(model);
}

void BuildBricks(Model& model) {
    for (int row = 0; row < 3; ++row) {
        for (int i = 0; i < 3 - row; ++i) {
            // Centres each row: three bricks at -1.5, 0 and 1.5, then two at -0.75 and 0.75, then
            // one at 0. Halving as a float keeps the half step of the middle row.
            const float x = (static_cast<float>(i) - static_cast<float>(2 - row) / 2) * 1.5f;
            model.Box({x, static_cast<float>(row) * 0.7f, 0}, {1.35f, 0.62f, 1.1f},
                      row == 1 ? Inks::Peach : Inks::Brick);
        }
    }
    model.Box({3.4f, 0, 0.8f}, {3, 0.35f, 0.5f}, Inks::Sand).Box({3.4f, 0.35f, 0.8f}, {3, 0.35f, 0.5f}, Inks::Wood);
}

void BuildSand(Model& model) {
    model.Cone({-1, 0, 0}, 2.2f, 0.3f, 1.3f, 9, Inks::Sand).Cone({1.2f, 0, 0.8f}, 1.4f, 0.2f, 0.8f, 8, Inks::Cream);
    model.Cylinder({2.6f, 0, -1.6f}, 0.6f, 1.1f, 8, Inks::Blue);
}

void BuildMast(Model& model) {
    // The shaft starts on top of the base and is shorter by its 0.5, so it ends exactly at
    // CraneHeight, where the arm is placed.
    model.Box({}, {2.6f, 0.5f, 2.6f}, Inks::Stone).Box({0, 0.5f, 0}, {0.7f, CraneHeight - 0.5f, 0.7f}, Inks::Gold);
    // Makes six rings, from 2 to 15; the next, at 17.6, would lie above the mast.
    for (float height = 2; height < CraneHeight - 1; height += 2.6f) {
        model.Box({0, height, 0}, {0.95f, 0.2f, 0.95f}, Inks::Orange);
    }
}

// Turns on the mast, and reaches along -X.
void BuildCraneArm(Model& model) {
    // The beam reaches from -12 to 3.2 around the origin, which lies on the mast. Rope and load
    // hang at -9.6, so they stay under it.
    model.Box({-4.4f, 0, 0}, {15.2f, 0.6f, 0.7f}, Inks::Gold).Box({2.6f, -1.3f, 0}, {1.7f, 1.7f, 1.4f}, Inks::Stone);
    model.Box({0, 0.6f, 0}, {0.5f, 2.2f, 0.5f}, Inks::Gold).Box({-0.2f, -2.1f, 0.9f}, {1.5f, 1.9f, 1.2f}, Inks::Cream);
    model.Box({-0.95f, -1.4f, 0.9f}, {0.1f, 0.9f, 0.9f}, Inks::Window);
}

// Hangs down by one metre, and is stretched.
void BuildRope(Model& model) { model.Box({0, -1, 0}, {0.14f, 1, 0.14f}, Inks::Dark); }

void BuildLoad(Model& model) {
    // Built downwards from the origin, which is the point where the rope ends.
    model.Box({0, -0.4f, 0}, {0.5f, 0.4f, 0.5f}, Inks::Dark).Box({0, -1.5f, 0}, {2, 1.1f, 1.3f}, Inks::Brick);
}

// Says that a building waits to be uncovered. Looks along Z.
void BuildBow(Model& model) {
    for (const float side : {-1.0f, 1.0f}) {
        // The side mirrors the loops and tails. The loops reach 3.4 to the left and right.
        model.Extrusion({side * 0.3f, 0, 0}, {{0, 0}, {side * 2.7f, 1.5f}, {side * 3.1f, 0}, {side * 2.7f, -1.3f}},
                        0.5f, Inks::Red);
        model.Extrusion({side * 0.2f, -0.3f, -0.1f}, {{0, 0}, {side * 1.9f, -3.3f}, {side * 0.7f, -3.6f}}, 0.3f,
                        Inks::Orange);
    }
    model.Ball({0, 0, 0.1f}, {0.75f, 0.75f, 0.5f}, Inks::Gold, 1, 0);
}

// Waters the home's roof while the land around it recovers.
void BuildCleanRobot(Model& model) {
    // The feet stand at height 0, so a Body at 0 in the robot's timelines stands on the roof. The
    // legs go up to 1.2 and into the body, which begins at 1.1.
    model.SoftBox({0, 1.1f, 0}, {3, 2.6f, 2.6f}, Inks::White, 0.5f)
        .Ball({0, 4.6f, 0}, {1.3f, 1.1f, 1.2f}, Inks::Sky, 1, 0);
    for (const float side : {-1.0f, 1.0f}) {
        model.Cylinder({side * 0.9f, 0, 0}, 0.6f, 1.2f, 8, Inks::Dark)
            .Box({side * 1.9f, 1.7f, 0}, {0.7f, 1.6f, 0.8f}, Inks::Sky);
        model.Ball({side * 0.45f, 4.7f, 1.05f}, {0.2f, 0.26f, 0.14f}, Inks::Dark, 0, 0);
    }
    model.Cylinder({0, 5.6f, 0}, 0.08f, 1.1f, 5, Inks::Leaves)
        .Ball({0.35f, 6.9f, 0}, {0.5f, 0.2f, 0.3f}, Inks::Leaves, 0, 0);
}

}

void WriteConstructionModels(ArtFolder& art, Palette& palette) {
    const std::pair<const char*, void (*)(Model&)> models[] = {
        {"ConstructionFence", &BuildFence}, {"ConstructionBricks", &BuildBricks}, {"ConstructionSand", &BuildSand},
        {"ConstructionMast", &BuildMast},   {"ConstructionArm", &BuildCraneArm},  {"ConstructionRope", &BuildRope},
        {"ConstructionLoad", &BuildLoad},   {"ConstructionBow", &BuildBow},       {"CleanRobot", &BuildCleanRobot}};
    for (const auto& [name, build] : models) {
        // A new Model for each mesh, or it would also hold the parts of those before it. The
        // palette is shared by all of them.
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    }
}

}
