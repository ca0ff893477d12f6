#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr Ink roof = Inks::Red;
// How far it reaches over the wall.
constexpr float overhang = 0.3f;

// Rises from the front to the back. Rows of tiles lie on it.
void Slope(Model& model) {
    const Model::Placed turned(model, {}, {0, 90, 0});
    model.Extrusion({}, {{-2 - overhang, 0}, {2, 0}, {2, 4}, {2 - 0.6f, 4}, {-2 - overhang, 0.4f}}, 4, roof);
    for (const float part : {0.28f, 0.56f, 0.84f}) {
        const float x = -2 - overhang + part * 3.7f;
        const float y = 0.4f + part * 3.6f;
        model.Extrusion({}, {{x, y}, {x + 0.3f, y + 0.29f}, {x + 0.24f, y + 0.4f}, {x - 0.06f, y + 0.11f}}, 4.02f,
                        Darker(roof));
    }
}

void Ridge(Model& model) {
    model.Gable({}, {4, 2, 4}, overhang, roof, Inks::Cream);
    model.Box({0, 2.1f, 0}, {4.6f, 0.35f, 0.7f}, Lighter(roof));
}

void Pyramid(Model& model, float height, Vector3 tip) {
    constexpr float reach = 2 + overhang;
    model.Box({}, {2 * reach, 0.35f, 2 * reach}, Lighter(roof, 0.4f));
    const Vector3 corners[] = {
        {-reach, 0.35f, -reach}, {reach, 0.35f, -reach}, {reach, 0.35f, reach}, {-reach, 0.35f, reach}};
    for (int i = 0; i < 4; ++i) {
        model.Face({corners[i], corners[(i + 1) % 4], tip + Vector3::Up * height},
                   i % 2 == 0 ? roof : Darker(roof, 0.05f), {0, 0.4f, 0});
    }
}

// Large roofs are laid of many, so the rim of each is low.
void Flat(Model& model) {
    model.Box({}, {4, 1, 4}, Inks::Sand);
    for (const float side : {-1.0f, 1.0f}) {
        model.Box({side * 1.95f, 1, 0}, {0.16f, 0.12f, 4}, Lighter(Inks::Sand, 0.4f));
        model.Box({0, 1, side * 1.95f}, {4, 0.12f, 0.16f}, Lighter(Inks::Sand, 0.4f));
    }
}

void Chimney(Model& model) {
    model.Box({}, {1.4f, 2.7f, 1.4f}, Inks::Brick);
    for (const float y : {0.7f, 1.5f, 2.2f}) model.Box({0, y, 0}, {1.46f, 0.12f, 1.46f}, Darker(Inks::Brick));
    model.SoftBox({0, 2.7f, 0}, {1.9f, 0.5f, 1.9f}, Inks::Stone, 0.15f);
    model.Cylinder({0, 3.2f, 0}, 0.45f, 0.5f, 6, Inks::Brick);
}

}

std::vector<BlockShape> RoofBlocks() {
    return {
        {"roof_slope", &Slope},
        {"roof_ridge", &Ridge},
        {"roof_corner", [](Model& model) { Pyramid(model, 3.6f, {-2, 0, -2}); }},
        {"roof_peak", [](Model& model) { Pyramid(model, 3.6f, {}); }},
        {"roof_flat", &Flat},
        {"chimney", &Chimney},
    };
}

}
