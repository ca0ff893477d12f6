/*
 * Draws street furniture and other single objects from simple solids, and lists them by name in
 * StreetBlocks, together with the flag and the sails of MovingBlocks.cpp. Several have a second
 * life as templates that show the same mesh with colliders, pivots or particles at fixed places.
 * Whoever changes a size here has to check those numbers in MovingBlocks.cpp and UsableBlocks.cpp
 * too.
 */
#include <array>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

void Lamp(Model& model) {
    model.Cone({}, 0.5f, 0.28f, 0.5f, 6, Inks::Slate);
    model.Cylinder({0, 0.5f, 0}, 0.15f, 4, 5, Inks::Slate);
    // The lamp's "Glow" in UsableBlocks.cpp sits at this same height of 4.85.
    model.Ball({0, 4.85f, 0}, {0.6f, 0.6f, 0.6f}, Inks::Lamp, 0, 0);
    model.Cone({0, 5.2f, 0}, 0.7f, 0, 0.5f, 6, Inks::Slate);
}

void Bench(Model& model) {
    for (const float x : {-1.2f, 1.2f}) model.Box({x, 0, 0}, {0.3f, 0.7f, 1}, Inks::Slate);
    // The seat ends at 0.7 + 0.22 = 0.92, the height of its collider in the usable bench.
    for (const float z : {-0.3f, 0.25f}) model.SoftBox({0, 0.7f, z}, {3.2f, 0.22f, 0.46f}, Inks::Wood, 0.08f);
    for (const float y : {1.1f, 1.55f}) model.SoftBox({0, y, -0.55f}, {3.2f, 0.34f, 0.2f}, Inks::Wood, 0.08f);
}

void Parasol(Model& model) {
    model.Cylinder({0, 1.05f, 0}, 1.05f, 0.2f, 8, Inks::White).Cylinder({}, 0.12f, 3.9f, 5, Inks::White);
    const Vector3 tip{0, 4.1f, 0};
    // The last corner, at 8 * 45 = 360 degrees, falls on the first, which closes the cloth. As the
    // number of parts is even, the two inks alternate all the way round.
    for (int i = 0; i < 8; ++i) {
        const auto corner = [](int index) {
            return Quaternion::Euler(0, static_cast<float>(index) * 45, 0) * Vector3{1.95f, 3, 0};
        };
        const Ink ink = i % 2 == 0 ? Inks::Orange : Inks::White;
        // Seen from above, and from below where people sit.
        model.Face({corner(i), corner(i + 1), tip}, ink, {0, 2, 0});
        model.Face({corner(i), corner(i + 1), tip}, Darker(ink), {0, 6, 0});
    }
    for (const float side : {-1.0f, 1.0f}) model.Cylinder({side * 1.5f, 0, 0}, 0.4f, 0.65f, 6, Inks::Wood);
}

void Signpost(Model& model) {
    model.Cylinder({}, 0.16f, 3.6f, 5, Inks::Trunk);
    const std::vector<Vector2> arrow{{-0.9f, 0}, {0.9f, 0}, {1.4f, 0.35f}, {0.9f, 0.7f}, {-0.9f, 0.7f}};
    model.Extrusion({0.3f, 2.6f, 0.15f}, arrow, 0.2f, Inks::Wood);
    // Holds until the function ends, so it turns only the second arrow.
    const Model::Placed turned(model, {}, {0, 150, 0});
    model.Extrusion({0.3f, 1.75f, 0.15f}, arrow, 0.2f, Lighter(Inks::Wood));
}

void Fountain(Model& model) {
    model.Cylinder({}, 1.7f, 0.7f, 10, Inks::Water);
    // A side of a ten-sided ring at 1.75 is about 1.14 long, so pieces of 1.2 overlap at the
    // corners. They also hide the edge of the water, as they reach in to 1.55.
    for (int side = 0; side < 10; ++side) {
        const Model::Placed turned(model, {}, {0, static_cast<float>(side) * 36, 0});
        model.SoftBox({0, 0, 1.75f}, {1.2f, 1, 0.4f}, Inks::Paving, 0.1f);
    }
    model.Cone({0, 0.6f, 0}, 0.35f, 0.25f, 1.4f, 6, Inks::Paving);
    model.Cone({0, 2, 0}, 0.35f, 0.95f, 0.4f, 8, Inks::Paving).Cylinder({0, 2.4f, 0}, 0.85f, 0.06f, 8, Inks::Water);
    // The jet ends at 3.3. The drops of the moving fountain start at 3, inside it.
    model.Cone({0, 2.4f, 0}, 0.22f, 0, 0.9f, 5, Lighter(Inks::Water, 0.6f));
}

void Crate(Model& model) {
    model.Box({}, {2, 2, 2}, Inks::Wood);
    // Boards stand out by 0.06 and posts by 0.08, so their sides do not fall into one plane.
    for (const float y : {0.0f, 1.7f}) model.Box({0, y, 0}, {2.12f, 0.3f, 2.12f}, Darker(Inks::Wood));
    for (const float x : {-0.95f, 0.95f}) {
        for (const float z : {-0.95f, 0.95f}) model.Box({x, 0, z}, {0.26f, 2, 0.26f}, Darker(Inks::Wood));
    }
}

void Barrel(Model& model) {
    constexpr std::array<Vector2, 4> profile{Vector2{0.75f, 0}, Vector2{0.98f, 0.7f}, Vector2{0.98f, 1.3f},
                                             Vector2{0.75f, 2}};
    model.Lathe({}, profile, 8, Inks::Wood);
    // Slightly wider than the barrel's 0.98, so the hoops show.
    for (const float y : {0.5f, 1.3f}) model.Cylinder({0, y, 0}, 1.02f, 0.2f, 8, Inks::Slate);
}

// As high as a storey.
void Ladder(Model& model) {
    for (const float x : {-0.5f, 0.5f}) model.Box({x, 0, 0}, {0.2f, 4, 0.2f}, Inks::Wood);
    for (int rung = 0; rung < 5; ++rung) {
        // Rungs are at 0.3, 1.1, 1.9, 2.7 and 3.5. On a ladder put on top the next one is at 4.3,
        // again 0.8 higher.
        model.Box({0, 0.3f + 0.8f * static_cast<float>(rung), 0}, {1, 0.16f, 0.14f}, Inks::Trunk);
    }
}

void JumpSpring(Model& model) {
    model.Cylinder({}, 1.2f, 0.2f, 8, Inks::Slate);
    for (const float y : {0.35f, 0.65f, 0.95f}) model.Cylinder({0, y, 0}, 0.7f, 0.14f, 8, Inks::Gold);
    // The plate ends at 1.45 and is 2.6 wide, as is the collider of the usable spring.
    model.Cylinder({0, 0.2f, 0}, 0.5f, 1, 6, Inks::Dark).Cylinder({0, 1.2f, 0}, 1.3f, 0.25f, 10, Inks::Red);
}

}

std::vector<BlockShape> StreetBlocks() {
    return {{"lamp", &Lamp},         {"bench", &Bench},    {"parasol_table", &Parasol}, {"signpost", &Signpost},
            {"fountain", &Fountain}, {"flag", &BuildFlag}, {"sails", &BuildSails},      {"crate", &Crate},
            {"barrel", &Barrel},     {"ladder", &Ladder},  {"spring", &JumpSpring}};
}

}
