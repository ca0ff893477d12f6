/*
 * Builds the resident's body as a mesh and decides which spot of the clothes texture a vertex
 * shows. The torso is made in the coordinates of the whole body, the limbs around their own
 * pivots, and the limb table says where those go. The dressed figure then hangs parts on that
 * body, chosen by a running number.
 */
#include <algorithm>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr float waist = 0.65f;
constexpr float neck = 1.9f;

// The upper half of the texture belongs to the upper body, the lower half to the legs. Seen from the front.
Vector2 PlaceOnClothes(Vector3 vertex) {
    // Only x and y count, so the back shows the same picture as the front. A vertex at x = 0 takes
    // the middle column, one at 1.2 would reach 1 and is held at 0.98.
    const float x = std::clamp(0.5f + vertex.x / 2.4f, 0.02f, 0.98f);
    const bool isUpper = vertex.y >= waist - 0.01f;
    const float height = isUpper ? (vertex.y - waist) / (neck - waist) : vertex.y / waist;
    // The clamp keeps both halves apart: the waist at 0.65 gives 0.51, the top of the legs at most
    // 0.49.
    return {x, (isUpper ? 0.5f : 0.0f) + std::clamp(height, 0.02f, 0.98f) / 2};
}

void BuildTorso(Model& model) {
    const std::size_t chest = model.Vertices().size();
    model.Cone({0, waist, 0}, 0.78f, 0.5f, neck - waist, 8, Inks::Red);
    model.Smooth({0, waist + 0.4f, 0}, chest);
    model.Tone = Tone::Skin;
    const std::size_t head = model.Vertices().size();
    model.Ball({0, 2.75f, 0}, {0.96f, 0.88f, 0.9f}, Inks::Peach, 1, 0);
    model.Smooth({0, 2.75f, 0}, head);
    // The tone stays on the model, so without this the next limb would be skin too.
    model.Tone = Tone::Palette;
}

void Leg(Model& model) { model.Box({0, -waist, 0}, {0.46f, waist - 0.02f, 0.52f}, Inks::Blue); }
void Arm(Model& model) {
    model.Box({0, -0.72f, 0}, {0.34f, 0.7f, 0.36f}, Inks::Red);
    model.Tone = Tone::Skin;
    model.Ball({0, -0.84f, 0.02f}, {0.2f, 0.2f, 0.2f}, Inks::Peach, 0, 0);
    model.Tone = Tone::Palette;
}

}

const std::vector<FigureLimb>& FigureLimbs() {
    // The idle movement starts from the same 28 degrees, so change both together.
    static const std::vector<FigureLimb> limbs{{"LegL", {-0.32f, waist, 0}, 0, &Leg},
                                               {"LegR", {0.32f, waist, 0}, 0, &Leg},
                                               {"ArmL", {-0.55f, 1.75f, 0}, -28, &Arm},
                                               {"ArmR", {0.55f, 1.75f, 0}, 28, &Arm}};
    return limbs;
}

void BuildFigureTorso(Model& model) { BuildTorso(model); }

void BuildFigureBody(Model& model) {
    BuildTorso(model);
    for (const FigureLimb& limb : FigureLimbs()) {
        const Model::Placed placed(model, limb.Pivot, {0, 0, limb.Spread});
        limb.Build(model);
    }
}

void BuildDressedFigure(Model& model, int look) {
    BuildFigureBody(model);
    const std::vector<FigurePart> parts = FigureParts();
    for (const FigurePlace& place : FigurePlaces()) {
        std::vector<const FigurePart*> fitting;
        for (const FigurePart& part : parts) {
            // The underscores keep "Eye" from also finding the eyebrows.
            if (part.Name.find("_" + std::string(place.Name) + "_") != std::string::npos) fitting.push_back(&part);
        }
        // Nothing is made for the hands, and the remainder below must not divide by zero.
        if (fitting.empty()) continue;
        const Model::Placed placed(model, place.Position);
        fitting[static_cast<std::size_t>(look) % fitting.size()]->Build(model);
        model.Tone = Tone::Palette;
    }
}

void PutOnClothes(Model& body, Vector3 pivot) {
    // A limb's vertices count from its pivot. Adding it brings a foot at -0.65 back to height 0,
    // the bottom of the texture.
    body.Project([&](Vector3 vertex) { return PlaceOnClothes(vertex + pivot); });
}

std::vector<FigurePlace> FigurePlaces() {
    return {{"Hair", {0, 2.8f, 0}},      {"Eye", {0, 2.68f, 0.86f}},       {"Eyebrow", {0, 3, 0.84f}},
            {"Mouth", {0, 2.4f, 0.82f}}, {"Face", {0, 2.68f, 0.9f}},       {"Breast", {0, 1.5f, 0.6f}},
            {"Waist", {0, 0.85f, 0}},    {"HandL", {-0.95f, 0.95f, 0.1f}}, {"HandR", {0.95f, 0.95f, 0.1f}}};
}

}
