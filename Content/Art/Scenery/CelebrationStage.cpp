/*
 * Builds the three meshes of a celebration, a gate, half a ribbon and a bow, each in a model of
 * its own on the shared palette.
 */
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr float halfWidth = 7, gateHeight = 12.4f;

// Two posts that carry a board for a name, high enough to see what is opened below it.
void Gate(Model& model) {
    for (const float side : {-halfWidth, halfWidth}) {
        model.Cylinder({side, 0, 0}, 1.1f, 0.5f, 10, Inks::Paving)
            .Cylinder({side, 0.5f, 0}, 0.42f, gateHeight, 8, Inks::White)
            .Ball({side, gateHeight + 0.9f, 0}, {0.75f, 0.75f, 0.75f}, Inks::Gold, 1, 0);
        // The bands are 0.05 wider than the post, so that their red covers its white instead of
        // flickering with it.
        for (const float height : {2.2f, 4.6f, 7.0f, 9.4f}) {
            model.Cylinder({side, height, 0}, 0.47f, 0.7f, 8, Inks::Red);
        }
    }
    // The cream panel is lower by 0.25 above and below and stands 0.2 further to -Z, which leaves
    // the orange as a border around it. The board begins at 10.3 above the ground.
    model.SoftBox({0, gateHeight - 2.1f, 0}, {halfWidth * 2 - 1, 2.8f, 0.6f}, Inks::Orange)
        .SoftBox({0, gateHeight - 1.85f, -0.2f}, {halfWidth * 2 - 1.6f, 2.3f, 0.6f}, Inks::Cream);
}

// From its post to the middle.
void HalfRibbon(Model& model) { model.Box({halfWidth / 2, -0.35f, 0}, {halfWidth, 0.7f, 0.12f}, Inks::Red); }

void Bow(Model& model) {
    for (const float side : {-1.0f, 1.0f}) {
        const Model::Placed loop(model, {side * 0.9f, 0.15f, -0.15f}, {0, 0, side * 18});
        model.Ball({}, {0.95f, 0.5f, 0.28f}, Inks::Red, 1, 0);
    }
    // The knot reaches further to -Z than the loops, -0.6 against -0.43, and so covers where they
    // meet.
    model.Ball({0, 0.1f, -0.25f}, {0.4f, 0.4f, 0.35f}, Inks::Gold, 1, 0);
}

}

void WriteCelebrationStage(ArtFolder& art, Palette& palette) {
    const auto add = [&](const char* name, void (*build)(Model&)) {
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    };
    add("CelebrationGate", &Gate);
    add("CelebrationRibbon", &HalfRibbon);
    add("CelebrationBow", &Bow);
}

}
