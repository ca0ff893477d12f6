/*
 * Shapes gifts, crates, a gate with its lamps and doors, and wagons, and returns them as a list of
 * names with the functions that build them. The colours are template arguments, so one shape gives
 * several plain functions that fit the list without carrying any data. Closed gifts are built from
 * the same two parts that are also listed singly, which keeps an opening box equal to the closed
 * one. Other code finds the pieces by these names, such as the crates of the block boxes.
 */
#include <cmath>
#include <numbers>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"

// The boxes of tours, machines and events, the gate that new Pipos come through, and the wagons of the train of gifts.
// A Pipo is 3.4 high.
namespace Nimb::Content {

namespace {

struct GiftInks {
    Ink Body, Lid, Ribbon;
};

void GiftBody(Model& model, const GiftInks& inks) {
    model.SoftBox({}, {2, 1.35f, 2}, inks.Body, 0.06f);
    // The ribbons are slightly larger than the box on every side they share, 1.36 against 1.35 and
    // 2.05 against 2, so that the two surfaces do not flicker.
    model.Box({}, {0.4f, 1.36f, 2.05f}, inks.Ribbon).Box({}, {2.05f, 1.36f, 0.4f}, inks.Ribbon);
}
// Built at its height above the body, so lid and body fit together when both stand at the same
// place. The lid of a crate differs: it starts at 0 and has to be lifted.
void GiftLid(Model& model, const GiftInks& inks) {
    model.SoftBox({0, 1.3f, 0}, {2.26f, 0.46f, 2.26f}, inks.Lid, 0.08f);
    model.Box({0, 1.29f, 0}, {0.44f, 0.5f, 2.32f}, inks.Ribbon).Box({0, 1.29f, 0}, {2.32f, 0.5f, 0.44f}, inks.Ribbon);
    for (const float side : {-1.0f, 1.0f}) {
        // Turns each loop of the bow 62 degrees to its side around the knot. The ball is moved
        // along the turned axis, so its inner end stays at the knot.
        const Model::Placed turned(model, {0, 1.74f, 0}, {0, 0, side * 62});
        model.Ball({0, 0.5f, 0}, {0.27f, 0.52f, 0.3f}, inks.Ribbon, 1, 0);
    }
    model.Ball({0, 1.9f, 0}, {0.24f, 0.22f, 0.26f}, Darker(inks.Ribbon, 0.1f), 1, 0);
}

// These have to be constants with a fixed place in the program, since the templates below take
// them by reference.
constexpr GiftInks silverGift{0x9DBBD6, 0xB9D2E6, Inks::White}, goldGift{0xEFB03C, 0xFBC557, Inks::Red},
    platinumGift{0x8873D2, 0x9F8CE2, Inks::Gold},
    // Also the picture of the item that wins a Pipo over.
    redGift{Inks::Red, 0xE9776C, Inks::Gold};

template <const GiftInks& inks>
void OpenGift(Model& model) {
    GiftBody(model, inks);
}
template <const GiftInks& inks>
void LidOfGift(Model& model) {
    GiftLid(model, inks);
}
template <const GiftInks& inks>
void Gift(Model& model) {
    GiftBody(model, inks);
    GiftLid(model, inks);
}

// The boxes of machines have the colours of their grades.
struct CrateInks {
    Ink Body, Frame, Inside;
};
constexpr CrateInks gradeS{0xF2B544, 0xD08A22, 0x8A5A17}, gradeA{0x9A83DB, 0x6E57B4, 0x47377C},
    gradeB{0x5C97D2, 0x3B6FA8, 0x274B74}, gradeC{0x8FB6A0, 0x5F8F78, 0x3E5F52};
// The height is repeated by the block boxes, both as their lidHeight and within the curves that
// move the lid.
constexpr float crateWidth = 3.4f, crateHeight = 2.5f, crateWall = 0.24f;

void Emblem(Model& model, Ink ink) {
    const Vector3 middle{0, crateHeight * 0.56f, crateWidth / 2};
    {
        // The disc starts 0.02 inside the wall and ends 0.08 outside it. Being white, it takes the
        // emblem colour of a machine in the repainted palette.
        const Model::Placed upright(model, middle - Vector3{0, 0, 0.02f}, {90, 0, 0});
        model.Cylinder({}, 0.78f, 0.1f, 18, Inks::White);
    }
    for (int ray = 0; ray < 5; ++ray) {
        const Model::Placed turned(model, middle + Vector3{0, -0.03f, 0.09f}, {0, 0, static_cast<float>(ray) * 72},
                                   0.56f);
        // Five kites make a star. Their side corners lie about 37 degrees off the axis, just over
        // half of the 72 between rays, so neighbours meet without a gap. At the scale of 0.56 a
        // point reaches 0.62, within the disc's 0.78.
        model.Extrusion({}, {{0, 0}, {0.3f, 0.4f}, {0, 1.1f}, {-0.3f, 0.4f}}, 0.18f, ink);
    }
}

// Open at the top, so that a block can rise from it.
template <const CrateInks& inks>
void BlockCrate(Model& model) {
    for (const float x : {-1.0f, 1.0f}) {
        model.Box({x * (crateWidth - crateWall) / 2, 0, 0}, {crateWall, crateHeight, crateWidth}, inks.Body);
        // The same sign serves for front and back here. These walls are shorter by two wall widths
        // to fit between the others.
        model.Box({0, 0, x * (crateWidth - crateWall) / 2}, {crateWidth - 2 * crateWall, crateHeight, crateWall},
                  inks.Body);
        for (const float z : {-1.0f, 1.0f}) {
            // The posts stand out 0.1 from the walls and rise 0.1 above them, into the lid, which
            // is wide enough to cover them.
            model.SoftBox({x * (crateWidth / 2 - 0.18f), 0, z * (crateWidth / 2 - 0.18f)},
                          {0.56f, crateHeight + 0.1f, 0.56f}, inks.Frame, 0.06f);
        }
    }
    model.Box({}, {crateWidth + 0.1f, 0.4f, crateWidth + 0.1f}, inks.Frame);
    // A dark floor 0.9 below the rim, so that the open crate looks deep without showing its lower
    // part.
    model.Box({0, crateHeight - 0.9f, 0}, {crateWidth - 2 * crateWall, 0.05f, crateWidth - 2 * crateWall}, inks.Inside);
    for (const float turn : {0.0f, 90.0f, 180.0f, 270.0f}) {
        const Model::Placed turned(model, {}, {0, turn, 0});
        Emblem(model, inks.Frame);
    }
}

// Lies on the crate at its crateHeight, and flies off when it opens.
template <const CrateInks& inks>
void BlockCrateLid(Model& model) {
    model.SoftBox({}, {crateWidth + 0.34f, 0.6f, crateWidth + 0.34f}, Lighter(inks.Body, 0.18f), 0.12f);
    model.Box({}, {0.7f, 0.66f, crateWidth + 0.42f}, inks.Frame).Box({}, {crateWidth + 0.42f, 0.66f, 0.7f}, inks.Frame);
    model.SoftBox({0, 0.58f, 0}, {1.1f, 0.24f, 1.1f}, Inks::White, 0.08f);
}

// The width is half of the opening, and also the radius of the arch: 4.6 + 3.4 gives the 8 of its
// height.
constexpr float archWidth = 3.4f, archHeight = 4.6f, stoneHeight = 1.25f;

// The opening is 6.8 wide and 8 high. The lamps are models of their own: they light up with the grade of who comes.
void PipoGate(Model& model) {
    constexpr Ink light = 0xF3E3C8, dark = 0xE2C9A4, base = 0xC9AE8A;
    for (const float side : {-1.0f, 1.0f}) {
        const float x = side * (archWidth + 0.68f);
        model.SoftBox({x, 0, 0}, {1.95f, 0.9f, 2.9f}, base, 0.14f).Box({x, 0.8f, 0}, {1.25f, 3.6f, 2.2f}, light);
        // Ends at 4.65, a little above where the arch begins, so the lowest stones leave no gap.
        model.SoftBox({x, 4.15f, 0}, {1.75f, 0.5f, 2.7f}, dark, 0.1f);
    }
    constexpr int stones = 11;
    for (int i = 0; i < stones; ++i) {
        // The number of stones is odd, so that the middle one, 5 of 0 to 10, gets an angle of 0
        // and stands at the top.
        const bool isKey = i == stones / 2;
        const Model::Placed turned(model, {0, archHeight, 0},
                                   {0, 0, (static_cast<float>(i) + 0.5f) / stones * 180 - 90});
        // Half a stone's angle, about 8.2 degrees, made slightly smaller to leave a thin joint.
        // Multiplied by a radius it gives half the stone's width there, so the stones widen
        // outwards.
        const float slope = std::tan(std::numbers::pi_v<float> / stones / 2 * 0.985f);
        const float top = archWidth + stoneHeight + (isKey ? 0.45f : 0);
        const Ink ink = isKey ? Inks::Red : i % 2 ? light : dark;
        model.Extrusion(
            {},
            {{-archWidth * slope, archWidth}, {archWidth * slope, archWidth}, {top * slope, top}, {-top * slope, top}},
            isKey ? 2.7f : 2.2f, ink);
    }
}
void PipoGateLamp(Model& model) {
    model.Cylinder({}, 0.22f, 0.35f, 8, Inks::Slate).Ball({0, 0.62f, 0}, {0.5f, 0.5f, 0.5f}, Inks::Lamp, 1, 0);
}

// Hangs at x = 0. Planks are higher towards the middle of the gate.
void PipoGateDoor(Model& model) {
    constexpr int planks = 4;
    for (int i = 0; i < planks; ++i) {
        const float x = (static_cast<float>(i) + 0.5f) * archWidth / planks, away = 1 - x / archWidth;
        // The tops follow the circle of the arch, 0.2 below it. The first plank, at x = 0.425, is
        // 0.875 of the radius from the middle and about 6.05 high, the last about 7.77.
        model.Box({x, 0, 0}, {archWidth / planks - 0.05f, 7.8f - archWidth * (1 - std::sqrt(1 - away * away)), 0.42f},
                  i % 2 ? 0xB9774A : Darker(0xB9774A, 0.08f));
    }
    // Thicker than the planks, so the bars show on both faces of the door.
    for (const float y : {1.1f, 3.6f})
        model.Box({archWidth / 2 - 0.1f, y, 0}, {archWidth - 0.25f, 0.34f, 0.56f}, 0x6E4A35);
    for (const float z : {-0.34f, 0.34f})
        model.Ball({archWidth - 0.5f, 2.7f, z}, {0.22f, 0.22f, 0.16f}, Inks::Gold, 1, 0);
}

// As long as the wagon among the blocks, with a gift of 0.9 in place of the roof, 1.1 above the rails.
template <Ink ink>
void GiftWagon(Model& model) {
    // Brings the wheels down to the ground: their middles at 0.95 end up at 0.5, which is their
    // radius.
    const Model::Placed lowered(model, {0, -0.45f, 0}, {});
    for (const float z : {-1.1f, 1.1f}) {
        // The turned wheel extends 0.2 to -X from its place, so -0.75 and 0.95 put both wheels
        // between 0.75 and 0.95 from the middle.
        for (const float x : {-0.75f, 0.95f}) {
            const Model::Placed turned(model, {x, 0.95f, z}, {0, 0, 90});
            model.Cylinder({}, 0.5f, 0.2f, 8, Inks::Dark);
        }
    }
    model.SoftBox({0, 1, 0}, {2.1f, 0.45f, 3.7f}, Inks::Slate, 0.12f)
        .Box({0, 1.4f, 0}, {2.1f, 0.14f, 3.5f}, Darker(ink));
    for (const float side : {-1.0f, 1.0f}) {
        model.SoftBox({side, 1.45f, 0}, {0.18f, 0.6f, 3.5f}, ink, 0.05f);
        model.SoftBox({0, 1.45f, side * 1.68f}, {2.1f, 0.6f, 0.18f}, ink, 0.05f);
    }
    // The coupling is at the +Z end only, reaching beyond the wagon's floor.
    model.Box({0, 1.12f, 2}, {0.3f, 0.2f, 0.7f}, Inks::Dark);
}

}

// The red gift is listed closed only, without an open body or a loose lid. A new grade of crate
// needs both a Crate_ and a CrateLid_ entry.
std::vector<SceneryPiece> Gifts() {
    return {{"Gift_Silver", &Gift<silverGift>},
            {"Gift_Gold", &Gift<goldGift>},
            {"Gift_Platinum", &Gift<platinumGift>},
            {"Gift_Red", &Gift<redGift>},
            {"GiftOpen_Silver", &OpenGift<silverGift>},
            {"GiftOpen_Gold", &OpenGift<goldGift>},
            {"GiftOpen_Platinum", &OpenGift<platinumGift>},
            {"GiftLid_Silver", &LidOfGift<silverGift>},
            {"GiftLid_Gold", &LidOfGift<goldGift>},
            {"GiftLid_Platinum", &LidOfGift<platinumGift>},
            {"Crate_S", &BlockCrate<gradeS>},
            {"Crate_A", &BlockCrate<gradeA>},
            {"Crate_B", &BlockCrate<gradeB>},
            {"Crate_C", &BlockCrate<gradeC>},
            {"CrateLid_S", &BlockCrateLid<gradeS>},
            {"CrateLid_A", &BlockCrateLid<gradeA>},
            {"CrateLid_B", &BlockCrateLid<gradeB>},
            {"CrateLid_C", &BlockCrateLid<gradeC>},
            {"PipoGate", &PipoGate},
            {"PipoGateLamp", &PipoGateLamp},
            {"PipoGateDoor", &PipoGateDoor},
            {"GiftWagon_Blue", &GiftWagon<Inks::Blue>},
            {"GiftWagon_Green", &GiftWagon<Inks::Green>},
            {"GiftWagon_Orange", &GiftWagon<Inks::Orange>}};
}

}
