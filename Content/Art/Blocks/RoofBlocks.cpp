#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

// How far it reaches over the wall.
constexpr float overhang = 0.3f;
constexpr float eave = 2 + overhang, thickness = 0.4f;
// Where rows of tiles begin, on the way from the eave to the ridge.
constexpr float tileRows[] = {0.02f, 0.26f, 0.5f, 0.74f};

// Rises from the front to the back, on a gable of its own.
void Slope(Model& model, Ink roof) {
    const Model::Placed turned(model, {}, {0, 90, 0});
    model.Extrusion({}, {{-2, 0}, {2, 0}, {2, 3.7f}}, 4, Inks::Cream);
    // The white boards show at the ends of a roof only.
    model.Extrusion({}, {{0.1f - eave, 0.12f}, {2, 3.55f}, {2, 3.95f}, {1.4f, 3.95f}, {0.1f - eave, 0.42f}}, 4.04f,
                    Inks::White);
    model.Extrusion({}, {{-eave, 0.05f}, {2, 3.6f}, {2, 4}, {1.4f, 4}, {-eave, thickness}}, 4, roof);
    for (const float part : tileRows) {
        const float x = -eave + part * 3.7f, y = thickness + part * 3.6f;
        model.Extrusion({}, {{x, y}, {x + 0.3f, y + 0.29f}, {x + 0.24f, y + 0.4f}, {x - 0.06f, y + 0.11f}}, 4,
                        Darker(roof));
    }
}

void Ridge(Model& model, Ink roof) {
    model.Gable({}, {4, 2, 4}, overhang, roof, Inks::Cream);
    model.Box({0, 2.1f, 0}, {4.6f, 0.35f, 0.7f}, Lighter(roof));
}

struct HipSide {
    // How far it reaches back to where it is highest.
    float Length;
    // Slants at its left end as well, not only at its right.
    bool IsPointed;
    // Looks to the right instead of the front.
    bool IsMirrored = false;

    Vector3 At(float side, float part) const {
        const float z = eave - part * Length;
        const Vector3 place{side > 0 ? z : IsPointed ? -z : -2, thickness + part * Length * 0.973f, z};
        return IsMirrored ? Vector3{place.z, place.y, place.x} : place;
    }
};

void AddHipSide(Model& model, const HipSide& side, Ink roof) {
    const Vector3 inside{-0.5f, 0, -0.5f}, down{0, -thickness, 0}, up{0, 0.1f, 0};
    model.Face({side.At(-1, 0), side.At(1, 0), side.At(1, 1), side.At(-1, 1)}, roof, inside);
    model.Face({side.At(-1, 0), side.At(1, 0), side.At(1, 0) + down, side.At(-1, 0) + down}, Lighter(roof), inside);
    for (const float part : tileRows) {
        const float end = part + 0.07f;
        model.Face({side.At(-1, part) + up, side.At(1, part) + up, side.At(1, end) + up, side.At(-1, end) + up},
                   Darker(roof), inside);
    }
}

// Joins two slopes, and is highest at its back left corner.
void HipCorner(Model& model, Ink roof) {
    constexpr float length = 3.7f, top = 4, edge = eave - length;
    for (const bool isMirrored : {false, true}) AddHipSide(model, {length, false, isMirrored}, roof);
    model.Face({{edge, top, edge}, {-2, top, edge}, {-2, top, -2}, {edge, top, -2}}, roof, {});
    model.Face({{-2, 0, -2}, {eave, 0, -2}, {eave, 0, eave}, {-2, 0, eave}}, Inks::White, {0, 1, 0});
    // Only seen while it lies alone.
    model.Face({{-2, 0, -2}, {-2, 0, eave}, {-2, thickness, eave}, {-2, top, edge}, {-2, top, -2}}, Inks::Cream, {});
    model.Face({{-2, 0, -2}, {eave, 0, -2}, {eave, thickness, -2}, {edge, top, -2}, {-2, top, -2}}, Inks::Cream, {});
}

// Ends a tower, or a roof whose slopes meet in one point.
void Peak(Model& model, Ink roof) {
    for (int side = 0; side < 4; ++side) {
        const Model::Placed turned(model, {}, {0, static_cast<float>(side) * 90, 0});
        AddHipSide(model, {eave, true}, roof);
    }
    // Carries a flag.
    model.Cone({0, 2.4f, 0}, 0.34f, 0.24f, 0.6f, 6, Lighter(roof));
    model.Face({{-eave, 0, -eave}, {eave, 0, -eave}, {eave, 0, eave}, {-eave, 0, eave}}, Inks::White, {0, 1, 0});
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

template <Ink roof>
void AddTiled(std::vector<BlockShape>& blocks, const std::string& ending) {
    blocks.push_back({"roof_slope" + ending, [](Model& model) { Slope(model, roof); }});
    blocks.push_back({"roof_ridge" + ending, [](Model& model) { Ridge(model, roof); }});
    blocks.push_back({"roof_corner" + ending, [](Model& model) { HipCorner(model, roof); }});
    blocks.push_back({"roof_peak" + ending, [](Model& model) { Peak(model, roof); }});
}

}

std::vector<BlockShape> RoofBlocks() {
    std::vector<BlockShape> blocks{{"roof_flat", &Flat}, {"chimney", &Chimney}};
    AddTiled<Inks::Red>(blocks, "");
    AddTiled<Inks::Blue>(blocks, "_blue");
    AddTiled<Inks::Orange>(blocks, "_orange");
    AddTiled<Inks::Green>(blocks, "_green");
    AddTiled<Inks::Slate>(blocks, "_slate");
    return blocks;
}

}
