/*
 * Builds the models and pictures around the gate for new Pipos: the square, an unlit lamp, and a
 * plane and a sky disc for each grade. The table of grades gives the colours, names and star
 * counts, and both the meshes and the badge icons draw on it. The open gate is put together from
 * pieces that Gifts returns and is kept as a sprite, not as a mesh. Badges are painted from shape
 * functions, then listed in a catalog by grade name.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Painting.h"
#include "Content/Art/Tools/Portrait.h"

// The square before the gate for new Pipos, and what tells how rare they are. It is seen from -Z.
namespace Nimb::Content {

namespace {

// Name is the key in the icon catalog and the end of the sprite's name. Badge also colours the
// wings, tail and nose of the plane.
struct GradeLook {
    const char* Name;
    // Behind the open gate.
    Ink Sky;
    Ink Badge;
    int Stars;
};
// The position counts: Plane and SkyDisc take it as their template argument. WritePipoGates pairs
// 0, 1 and 2 with mesh names written out by hand, so a new order here would give those meshes the
// wrong colours.
constexpr GradeLook gradeLooks[] = {
    {"Citizen", 0x7FC8C2, 0x3F9C95, 1}, {"Expert", 0x72AEE6, 0x2F78BE, 2}, {"Master", 0xF7B766, 0x7B62C4, 3}};

void Planter(Model& model, Vector3 place, float size) {
    const Model::Placed placed(model, place, {}, size);
    model.SoftBox({}, {4, 1.7f, 2.6f}, 0xE6CBA2, 0.14f).SoftBox({0, 1.6f, 0}, {4.3f, 0.4f, 2.9f}, 0xF3E0C0, 0.1f);
    model.Ball({0, 2.9f, 0}, {1.9f, 1.7f, 1.4f}, Inks::Hedge, 1);
    // The flowers sit about on the surface of the hedge, a ball around y 2.9, and have a negative
    // Z because the square is seen from there. Further in, the hedge would swallow them.
    constexpr std::pair<Vector3, Ink> flowers[] = {{{-1.2f, 3.7f, -0.9f}, Inks::Blossom},
                                                   {{0.3f, 4.4f, -0.5f}, Inks::White},
                                                   {{1.2f, 3.5f, -1}, Inks::Orange},
                                                   {{-0.5f, 2.8f, -1.5f}, Inks::Gold},
                                                   {{0.8f, 2.5f, -1.4f}, Inks::Blossom}};
    for (const auto& [flower, ink] : flowers) model.Ball(flower, {0.32f, 0.28f, 0.32f}, ink, 0, 0);
}

// Each part starts where the one below ends: foot to 0.4, pole to 5, lamp to 6.2, roof to 7.
void Lantern(Model& model, Vector3 place) {
    const Model::Placed placed(model, place);
    model.Cylinder({}, 0.55f, 0.4f, 8, Inks::Slate).Cylinder({0, 0.4f, 0}, 0.22f, 4.6f, 8, Inks::Slate);
    model.Cone({0, 5, 0}, 0.5f, 0.75f, 1.2f, 6, Inks::Lamp).Cone({0, 6.2f, 0}, 0.95f, 0, 0.8f, 6, Inks::Slate);
}

// The discs are stacked without gaps: -3.4 + 2.6 = -0.8, then -0.4, then 0. The slabs rise to
// 0.02, so that their top does not coincide with the disc beneath, which would flicker.
void GateSquare(Model& model) {
    model.Cylinder({0, -3.4f, 0}, 21, 2.6f, 48, 0xC9AE8A)
        .Cylinder({0, -0.8f, 0}, 21.4f, 0.4f, 48, 0xF3E0C0)
        .Cylinder({0, -0.4f, 0}, 15, 0.4f, 48, 0xE6CBA2)
        .Cylinder({0, -0.02f, 0}, 14.4f, 0.04f, 48, Inks::Slabs);
    for (const float side : {-1.0f, 1.0f}) {
        Planter(model, {side * 8.6f, 0, -1.4f}, 1);
        Planter(model, {side * 13, -0.4f, -3}, 0.8f);
        Lantern(model, {side * 11, 0, 0.8f});
    }
}

void LampOff(Model& model) {
    model.Cylinder({}, 0.22f, 0.35f, 8, Inks::Slate).Ball({0, 0.62f, 0}, {0.48f, 0.48f, 0.48f}, 0x9AA5B5, 1, 0);
}

// Brings whoever comes, and flies to the right.
template <int grade>
void Plane(Model& model) {
    // The grade is a template parameter because the builders are passed on as plain function
    // pointers, which cannot carry a value along.
    constexpr Ink ink = gradeLooks[grade].Badge;
    {
        // Turns up into +X. Tail, body and nose add up to 2.4 + 1.8 + 1 = 5.2 and so reach from
        // -2.6 to 2.6, just short of the propeller at 2.75.
        const Model::Placed lying(model, {-2.6f, 0, 0}, {0, 0, -90});
        model.Cone({}, 0.35f, 1, 2.4f, 10, Inks::White).Cylinder({0, 2.4f, 0}, 1, 1.8f, 10, Inks::White);
        model.Cone({0, 4.2f, 0}, 1, 0.5f, 1, 10, ink);
    }
    model.SoftBox({0.4f, -0.2f, 0}, {1.7f, 0.26f, 8.4f}, ink, 0.06f).Box({-2.3f, 0.2f, 0}, {1, 1.6f, 0.2f}, ink, 0.1f);
    model.Box({-2.3f, 0.3f, 0}, {0.9f, 0.16f, 3}, ink).Ball({0.7f, 0.8f, 0}, {0.8f, 0.55f, 0.55f}, Inks::Sky, 1, 0);
    model.Box({2.75f, -1.2f, 0}, {0.14f, 2.4f, 0.3f}, Inks::Dark);
}

// Round, and as wide as two.
template <int grade>
void SkyDisc(Model& model) {
    // A cylinder rises along Y. This turn points its top to -Z, towards the viewer.
    const Model::Placed upright(model, {}, {-90, 0, 0});
    model.Cylinder({}, 1, 0.02f, 64, gradeLooks[grade].Sky);
}

// What the panel shows around those who may come.
void OpenGate(Model& model) {
    // Finds its pieces by name among the gifts. If one is renamed there, it is missing from the
    // picture without an error.
    for (const SceneryPiece& piece : Gifts()) {
        if (piece.Name == "PipoGate") piece.Build(model);
        if (piece.Name != "PipoGateDoor") continue;
        for (const float side : {-1.0f, 1.0f}) {
            // One door piece serves for both sides. A line along X turned by -80 and by 260
            // degrees comes out mirrored, so both leaves swing towards +Z, away from the viewer.
            const Model::Placed opened(model, {side * 3.4f, 0, 0}, {0, side > 0 ? 260.0f : -80.0f, 0});
            piece.Build(model);
        }
    }
}

// Tells how far a place lies from the edge of a five-pointed star: below 0 inside, above 0
// outside. The place is folded into half a ray, since the ten halves are alike. There one straight
// edge is left to measure against, from the tip to an inner corner at half the radius. For radius
// 0.5 the centre gives about -0.22. Past a tip the value is less than the true distance, as the
// edge is taken as an endless line.
float Star(Vector2 place, Vector2 center, float radius) {
    constexpr float step = std::numbers::pi_v<float> / 5;
    const Vector2 from = place - center;
    // The angle is counted from straight up, so one tip points upwards. Rounding finds the nearest
    // ray, 72 degrees apart, which leaves at most 36 degrees for away.
    const float angle = std::atan2(from.x, from.y), turns = std::round(angle / (2 * step));
    const float away = std::abs(angle - turns * 2 * step), length = from.Length();
    // In the half of a ray, from its tip to the inner corner beside it.
    const Vector2 point{length * std::cos(away), length * std::sin(away)}, tip{radius, 0};
    const Vector2 inner = Vector2{std::cos(step), std::sin(step)} * (radius * 0.5f), side = inner - tip;
    const Vector2 outwards = Vector2{side.y, -side.x} / side.Length();
    return (point.x - tip.x) * outwards.x + (point.y - tip.y) * outwards.y;
}

void WriteGradeIcons(ArtFolder& art) {
    std::string icons;
    for (const GradeLook& look : gradeLooks) {
        Painting badge(128, 2, Inks::White);
        // Later fills cover earlier ones. The white disc shows as a rim from 0.88 to 0.97.
        badge.Fill(Inks::White, [](Vector2 place) { return Shapes::Circle(place, {}, 0.97f); })
            .Fill(look.Badge, [](Vector2 place) { return Shapes::Circle(place, {}, 0.88f); })
            .Fill(Inks::White, [](Vector2 place) { return Star(place, {0, 0.16f}, 0.5f); });
        for (int i = 0; i < look.Stars; ++i) {
            // Keeps the row centred: one star at 0, two at -0.18 and 0.18, three at -0.36, 0 and
            // 0.36.
            const Vector2 middle{(static_cast<float>(i) - static_cast<float>(look.Stars - 1) / 2) * 0.36f, -0.52f};
            badge.FillNear(Inks::Gold, middle, 0.3f, [=](Vector2 place) { return Star(place, middle, 0.2f); });
        }
        const std::string name = fmt::format("Img_PipoGrade_{}", look.Name);
        art.AddSprite({name}, badge.Picture());
        // The list is empty for the first grade alone, so commas stand just between entries.
        icons += fmt::format(R"({}{{"Key":"{}","Icon":"{}"}})", icons.empty() ? "" : ",", look.Name, name);
    }
    art.AddSettings({"PerkPipoGradeIconCatalog"}, "PerkPipoGradeIconCatalog",
                    fmt::format(R"({{"_data":[{}],"_fallbackIcon":"Img_PipoGrade_Citizen"}})", icons));
}

}

void WritePipoGates(ArtFolder& art, Palette& palette) {
    // Starts with an empty model for each mesh, while all of them share the palette.
    const auto add = [&](const std::string& name, void (*build)(Model&)) {
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    };
    add("PipoGateSquare", &GateSquare);
    add("PipoGateLampOff", &LampOff);
    add("PipoPlane_Citizen", &Plane<0>);
    add("PipoPlane_Expert", &Plane<1>);
    add("PipoPlane_Master", &Plane<2>);
    add("PipoGateSky_Citizen", &SkyDisc<0>);
    add("PipoGateSky_Expert", &SkyDisc<1>);
    add("PipoGateSky_Master", &SkyDisc<2>);
    Model gate(palette);
    OpenGate(gate);
    art.AddSprite({"PipoGate_Open"}, DrawPortrait(gate, 640));
    WriteGradeIcons(art);
}

}
