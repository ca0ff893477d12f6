/*
 * Models the parts that residents can wear or change: hair, eyes, brows, mouths and small
 * accessories. Each is built around the origin, looking to +Z, and whoever uses it moves it to its
 * place on the figure. A part chooses the tone of what it adds, and that tone stays on the model
 * afterwards, so the order of steps inside a part matters. The table at the end gives them their
 * names.
 */
#include <cmath>
#include <numbers>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr Ink hairInk = 0x7A4E34;
constexpr Ink ink = 0x33303A;

// Sits on the head and leaves the face free.
void Cap(Model& model) {
    // Stays set after the return, so the tufts and boxes added to a cap are hair as well. Tuft
    // itself sets no tone, so call Cap first.
    model.Tone = Tone::Hair;
    // From the hair's place at 2.8 this comes to 3.06, higher than the middle of the head at 2.75
    // and 0.16 further back.
    constexpr Vector3 middle{0, 0.26f, -0.16f};
    const std::size_t first = model.Vertices().size();
    model.Ball(middle, {1.02f, 0.8f, 0.94f}, hairInk, 1, 0.02f);
    model.Smooth(middle, first);
}
void Tuft(Model& model, Vector3 place, Vector3 size) { model.Ball(place, size, hairInk, 0, 0.04f); }

void Pigtails(Model& model) {
    Cap(model);
    for (const float side : {-1.0f, 1.0f}) Tuft(model, {side * 1.1f, -0.15f, -0.2f}, {0.3f, 0.5f, 0.3f});
}
void Bun(Model& model) { Cap(model), Tuft(model, {0, 1.2f, -0.2f}, {0.4f, 0.36f, 0.4f}); }
void LongHair(Model& model) {
    Cap(model);
    model.SoftBox({0, -1, -0.72f}, {1.5f, 1.5f, 0.5f}, hairInk, 0.2f);
}
void Curls(Model& model) {
    Cap(model);
    // Seven steps of 51 degrees make 357, nearly a full circle of radius 0.72. The ring is then
    // lifted by 0.72 and moved back by 0.2.
    for (int i = 0; i < 7; ++i) {
        const Vector3 around = Quaternion::Euler(0, static_cast<float>(i) * 51, 0) * Vector3{0, 0, 0.72f};
        Tuft(model, around + Vector3{0, 0.72f, -0.2f}, {0.36f, 0.32f, 0.36f});
    }
}
void Spikes(Model& model) {
    Cap(model);
    for (const float x : {-0.5f, 0.0f, 0.5f}) {
        // The outer spikes lean outwards: x = -0.5 turns by 25 degrees, x = 0.5 by -25, and the
        // middle one leans only forward or back.
        const Model::Placed turned(model, {x, 0.85f, 0.1f}, {25, 0, -x * 50});
        model.Cone({}, 0.3f, 0, 0.6f, 4, hairInk);
    }
}
void Fringe(Model& model) { Cap(model), model.SoftBox({0, 0.35f, 0.72f}, {1.3f, 0.3f, 0.3f}, hairInk, 0.1f); }
void Ponytail(Model& model) { Cap(model), Tuft(model, {0, 0.35f, -1.25f}, {0.32f, 0.6f, 0.34f}); }

// The size is the full width and height, hence the halves below.
void Oval(Model& model, Vector3 middle, Vector2 size, Ink color) {
    constexpr int corners = 10;
    std::vector<Vector2> outline;
    for (int i = 0; i < corners; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / corners;
        outline.push_back({std::cos(angle) * size.x / 2, std::sin(angle) * size.y / 2});
    }
    model.Extrusion(middle, outline, 0.08f, color);
}

void Pair(Model& model, Vector2 size, float apart = 0.33f) {
    for (const float side : {-1.0f, 1.0f}) Oval(model, {side * apart, 0, 0.02f}, size, ink);
}
void SparklingEyes(Model& model) {
    Pair(model, {0.24f, 0.36f});
    // Both sparks are moved by 0.04 to the same side instead of mirrored, as if one light fell on
    // them. They lie 0.03 further to the front than the eyes, which would hide them otherwise.
    for (const float side : {-1.0f, 1.0f})
        Oval(model, {side * 0.33f + 0.04f, 0.08f, 0.05f}, {0.1f, 0.12f}, Inks::White);
}

void Brows(Model& model, float tilt, float thickness) {
    model.Tone = Tone::Hair;
    for (const float side : {-1.0f, 1.0f}) {
        // The tilt is mirrored. A positive one raises the outer ends of both brows, a negative one
        // lowers them.
        const Model::Placed turned(model, {side * 0.33f, 0, 0}, {0, 0, side * tilt});
        model.Box({}, {0.34f, thickness, 0.08f}, hairInk);
    }
}

void Lips(Model& model, Vector2 size) {
    model.Tone = Tone::Lips;
    Oval(model, {0, 0, 0.03f}, size, Inks::Red);
}
// Part of a circle, open to the top.
void Smile(Model& model, float width) {
    model.Tone = Tone::Lips;
    constexpr int parts = 5;
    for (int i = 0; i < parts; ++i) {
        // Gives -52, -26, 0, 26 and 52 degrees.
        const float angle = (static_cast<float>(i) - (parts - 1) / 2.0f) * 26;
        // Turns around a point above the mouth. For a width of 0.34 the middle piece is placed at
        // -0.04 and the outer ones at 0.04, so the corners go up.
        const Model::Placed turned(model, {0, width * 0.5f, 0.03f}, {0, 0, angle});
        model.Box({0, -width * 0.62f, 0}, {width * 0.34f, 0.07f, 0.08f}, Inks::Red);
    }
}
void OpenMouth(Model& model) {
    Lips(model, {0.34f, 0.22f});
    // Lips leaves its own tone behind, and the teeth have to keep their white.
    model.Tone = Tone::Palette;
    Oval(model, {0, 0.04f, 0.05f}, {0.24f, 0.08f}, Inks::White);
}

// Without panes, so that the eyes stay to be seen.
void Glasses(Model& model) {
    constexpr int sides = 8;
    constexpr float radius = 0.25f, side = 0.22f;
    for (const float place : {-1.0f, 1.0f}) {
        // Eight bars, each turned 45 degrees further around the middle of the eye, close to a
        // ring.
        for (int i = 0; i < sides; ++i) {
            const Model::Placed turned(model, {place * 0.34f, 0, 0.06f}, {0, 0, static_cast<float>(i) * 360 / sides});
            model.Box({0, radius - 0.035f, 0}, {side, 0.07f, 0.06f}, Inks::Gold);
        }
    }
    model.Box({0, 0, 0.06f}, {0.2f, 0.07f, 0.06f}, Inks::Gold);
}
void ClownNose(Model& model) { model.Ball({0, -0.12f, 0.1f}, {0.18f, 0.18f, 0.18f}, Inks::Red, 0, 0); }
void BowTie(Model& model) {
    for (const float side : {-1.0f, 1.0f}) {
        model.Extrusion({0, 0.25f, 0}, {{0, -0.06f}, {side * 0.32f, -0.18f}, {side * 0.32f, 0.18f}, {0, 0.06f}}, 0.12f,
                        Inks::Blue);
    }
}
void Badge(Model& model) {
    // A cylinder stands upright, so a quarter turn makes its flat end look to the front.
    const Model::Placed turned(model, {0.28f, 0, 0.02f}, {90, 0, 0});
    model.Cylinder({}, 0.17f, 0.08f, 5, Inks::Gold);
}
void Belt(Model& model) {
    // A little wider than the chest, which measures 0.78 at its lower end and gets narrower from
    // there.
    model.Cylinder({}, 0.8f, 0.18f, 8, Inks::Wood).Box({0, -0.03f, 0.78f}, {0.26f, 0.24f, 0.1f}, Inks::Gold);
}
void Pouch(Model& model) {
    model.Cylinder({}, 0.8f, 0.1f, 8, Inks::Green)
        .SoftBox({0.35f, -0.3f, 0.75f}, {0.5f, 0.42f, 0.28f}, Inks::Green, 0.1f);
}

}

std::vector<FigurePart> FigureParts() {
    // The word between the underscores decides where BuildDressedFigure hangs a part, and the
    // order here which number picks it. The functions without a name capture nothing, as Build
    // holds a plain function pointer.
    return {
        {"Pipo_Hair_01", &Cap},
        {"Pipo_Hair_02", &Pigtails},
        {"Pipo_Hair_03", &Bun},
        {"Pipo_Hair_04", &LongHair},
        {"Pipo_Hair_05", &Curls},
        {"Pipo_Hair_06", &Spikes},
        {"Pipo_Hair_07", &Fringe},
        {"Pipo_Hair_08", &Ponytail},
        {"Pipo_Eye_01", [](Model& model) { Pair(model, {0.17f, 0.28f}); }},
        {"Pipo_Eye_02", [](Model& model) { Pair(model, {0.2f, 0.2f}); }},
        {"Pipo_Eye_03", [](Model& model) { Pair(model, {0.28f, 0.07f}); }},
        {"Pipo_Eye_04", &SparklingEyes},
        {"Pipo_Eye_05", [](Model& model) { Pair(model, {0.14f, 0.38f}); }},
        {"Pipo_Eye_06", [](Model& model) { Pair(model, {0.24f, 0.16f}, 0.38f); }},
        {"Pipo_Eyebrow_01", [](Model& model) { Brows(model, 0, 0.07f); }},
        {"Pipo_Eyebrow_02", [](Model& model) { Brows(model, 14, 0.07f); }},
        {"Pipo_Eyebrow_03", [](Model& model) { Brows(model, -14, 0.07f); }},
        {"Pipo_Eyebrow_04", [](Model& model) { Brows(model, 0, 0.13f); }},
        {"Pipo_Mouth_01", [](Model& model) { Smile(model, 0.34f); }},
        {"Pipo_Mouth_02", &OpenMouth},
        {"Pipo_Mouth_03", [](Model& model) { Lips(model, {0.14f, 0.14f}); }},
        {"Pipo_Mouth_04", [](Model& model) { Smile(model, 0.5f); }},
        {"Pipo_Mouth_05", [](Model& model) { Lips(model, {0.2f, 0.06f}); }},
        {"Pipo_AccFace_01", &Glasses},
        {"Pipo_AccFace_02", &ClownNose},
        {"Pipo_AccBreast_01", &BowTie},
        {"Pipo_AccBreast_02", &Badge},
        {"Pipo_AccWaist_01", &Belt},
        {"Pipo_AccWaist_02", &Pouch},
    };
}

}
