/*
 * Builds the blocks of house walls, and what hangs on or stands beside them, out of simple solids.
 * WallBlocks returns a list of names with the functions that draw them; nothing is drawn until
 * such a function is called with a Model. The walls start from the same cube and add layers that
 * stand out of its front by small, rising steps. Colours of houses come in as template arguments,
 * and the colour of doors and shutters follows from them.
 */
#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

// The cube is 4 deep around the origin, so its front face lies at Z 2. Boxes are centred in depth,
// so one of 0.24 placed here stands out by 0.12. Awning uses the same number as half the length of
// its slope.
constexpr float front = 2;

// Doors and shutters have the one strong colour of their house.
constexpr Ink AccentOf(Ink wall) {
    // Peach, Mint and Lilac have no case of their own and get Blue by the default, as would a new
    // wall colour.
    switch (wall) {
        case Inks::Cream: return Inks::Red;
        case Inks::Rose:
        case Inks::Sand: return Inks::Green;
        case Inks::Sky: return Inks::Orange;
        case Inks::Brick: return Inks::Slate;
        default: return Inks::Blue;
    }
}

// A box is placed by the middle of its base, so the cube reaches from 0 to 4 in height and from -2
// to 2 in X and Z.
void Wall(Model& model, Ink wall) { model.Box({}, {4, 4, 4}, wall); }

// White frame, glass, a cross bar and a sill.
void Pane(Model& model, float x, float bottom, Vector2 size) {
    // Each layer ends a little further out than the last: frame 2.12, glass 2.17, bar 2.21. Faces
    // in one plane would flicker. The glass is 0.5 smaller and raised by 0.25, which leaves a rim
    // of 0.25 on each side.
    model.Box({x, bottom, front}, {size.x, size.y, 0.24f}, Inks::White);
    model.Box({x, bottom + 0.25f, front + 0.05f}, {size.x - 0.5f, size.y - 0.5f, 0.24f}, Inks::Window);
    model.Box({x, bottom + size.y * 0.55f, front + 0.09f}, {size.x - 0.5f, 0.16f, 0.24f}, Inks::White);
    model.Box({x, bottom - 0.2f, front + 0.15f}, {size.x + 0.3f, 0.24f, 0.5f}, Inks::White);
}

void Door(Model& model, Ink wall) {
    Wall(model, wall);
    model.Box({0, 0.2f, front}, {2.5f, 3.3f, 0.3f}, Inks::White);
    // The leaf ends at 2.23, between the frame at 2.15 and the little window at 2.27. Keep that
    // order when depths change, or one part hides another.
    model.Box({0, 0.2f, front + 0.08f}, {1.9f, 2.95f, 0.3f}, AccentOf(wall));
    model.Box({0, 2, front + 0.14f}, {1.1f, 0.75f, 0.26f}, Inks::Window);
    model.Box({0.65f, 1.4f, front + 0.3f}, {0.2f, 0.2f, 0.2f}, Inks::Gold);
    model.Box({0, 0, front + 0.5f}, {3, 0.3f, 1}, Inks::Stone);
}

void ShopFront(Model& model, Ink wall) {
    Wall(model, wall);
    model.Box({0, 0.4f, front}, {3.6f, 2.7f, 0.24f}, Inks::White);
    model.Box({0, 0.65f, front + 0.06f}, {3.1f, 2.2f, 0.24f}, Inks::ShopWindow);
    model.Box({0, 0.65f, front + 0.1f}, {0.16f, 2.2f, 0.24f}, Inks::White);
    model.SoftBox({0, 0.1f, front + 0.3f}, {3.6f, 0.55f, 0.6f}, Inks::Wood, 0.12f);
    for (const float x : {-1.2f, -0.4f, 0.4f, 1.2f})
        model.Box({x, 0.55f, front + 0.3f}, {0.55f, 0.35f, 0.45f}, Inks::Hedge);
}

void Railing(Model& model, Vector3 base, float length) {
    model.Box(base + Vector3{0, 1, 0}, {length, 0.2f, 0.26f}, Inks::White);
    // Posts begin 0.3 from the left end and follow every 0.68. A length of 4 gives six, from -1.7
    // to 1.7, evenly placed; 3.8 gives six from -1.6 to 1.8, the last one flush with the right
    // end.
    for (float x = -length / 2 + 0.3f; x < length / 2; x += 0.68f) {
        model.Box(base + Vector3{x, 0, 0}, {0.2f, 1, 0.18f}, Inks::White);
    }
}

void Balcony(Model& model, Ink wall) {
    Wall(model, wall);
    Pane(model, 0, 0.5f, {2.3f, 3});
    // The slab reaches from the wall at 2 out to 3.5. The railing stands on its top at 0.35, just
    // inside the outer edge.
    model.Box({0, 0, front + 0.75f}, {3.8f, 0.35f, 1.5f}, Inks::White);
    Railing(model, {0, 0.35f, front + 1.4f}, 3.8f);
}

// What hangs on walls has its back below and its top at -Z.
void Awning(Model& model, Ink accent) {
    const Model::Placed hung(model, {0, front, 1.875f}, {-90, 0, 0});
    for (int strip = 0; strip < 5; ++strip) {
        // Five strips of 0.8, centred from -1.6 to 1.6, fill the width of 4. Even strips take the
        // accent, so both outer ones are coloured.
        const float x = -1.6f + static_cast<float>(strip) * 0.8f;
        const Ink ink = strip % 2 == 0 ? accent : Inks::White;
        const Model::Placed turned(model, {x, 0, 0}, {0, 90, 0});
        // The slope climbs from 1.1 at one end to 2.75 at the other and is 0.25 thick. The box
        // below hangs at the low end from 0.75 to 1.2, and so overlaps the slope without a gap.
        model.Extrusion({}, {{-front, 1.1f}, {-front, 1.35f}, {front, 3}, {front, 2.75f}}, 0.8f, ink);
        model.Box({-front + 0.08f, 0.75f, 0}, {0.16f, 0.45f, 0.8f}, ink);
    }
}

void Fence(Model& model) {
    model.Box({0, 0.55f, 0}, {4, 0.22f, 0.16f}, Inks::White).Box({0, 1.1f, 0}, {4, 0.22f, 0.16f}, Inks::White);
    for (const float x : {-1.5f, -0.5f, 0.5f, 1.5f}) {
        // A post 0.48 wide with its tip at 1.75. Posts are 1 apart and the outer ones 0.5 from the
        // ends, so the spacing carries on across fences placed side by side.
        model.Extrusion({x, 0, 0.1f}, {{-0.24f, 0}, {0.24f, 0}, {0.24f, 1.4f}, {0, 1.75f}, {-0.24f, 1.4f}}, 0.16f,
                        Inks::White);
    }
}

void SignWall(Model& model, Ink wall) {
    Wall(model, wall);
    model.SoftBox({0, 1.3f, front + 0.1f}, {3.4f, 1.5f, 0.4f}, Inks::Blue, 0.15f);
    model.Ball({0, 2.05f, front + 0.3f}, {0.5f, 0.5f, 0.15f}, Inks::White, 0, 0);
}

// With a clock on each side, for towers.
void ClockWall(Model& model) {
    BuildClockWithoutHands(model);
    for (int side = 0; side < 4; ++side) {
        // Turning about the middle of the cube lets the hands be given from the centre of the
        // dial. The turn holds for one side, so each angle counts from the unturned model.
        const Model::Placed turned(model, {0, 2, 0}, {0, static_cast<float>(side) * 90, 0});
        const auto hand = [&](Vector2 from, Vector2 to) {
            // Above the white disc, which lies at 0.12. The long hand points up and the short one
            // along X.
            constexpr float z = front + 0.16f;
            model.Face({{from.x, from.y, z}, {to.x, from.y, z}, {to.x, to.y, z}, {from.x, to.y, z}}, Inks::Dark, {});
        };
        hand({-0.12f, -0.12f}, {0.12f, 1.1f}), hand({-0.12f, -0.12f}, {0.8f, 0.12f});
    }
}

void ShutterWindow(Model& model, Ink wall) {
    Wall(model, wall);
    Pane(model, 0, 1, {1.7f, 2.2f});
    // Shutters cover 0.9 to 1.7 on either side, just beyond the frame, which ends at 0.85.
    for (const float x : {-1.3f, 1.3f}) {
        model.Box({x, 0.95f, front + 0.04f}, {0.8f, 2.3f, 0.2f}, AccentOf(wall));
        for (const float y : {1.35f, 1.95f, 2.55f})
            model.Box({x, y, front + 0.1f}, {0.56f, 0.2f, 0.16f}, Lighter(AccentOf(wall)));
    }
}

// Since the colour is a template argument, the lambdas use it without a capture, and each colour
// gets its own set of functions. A colour known only at run time can't be passed here.
template <Ink wall>
void AddWalls(std::vector<BlockShape>& blocks, const std::string& ending) {
    blocks.push_back({"window" + ending, [](Model& model) { Wall(model, wall), Pane(model, 0, 1, {2.3f, 2.2f}); }});
    blocks.push_back(
        {"tall_window" + ending, [](Model& model) { Wall(model, wall), Pane(model, 0, 0.5f, {2, 3.1f}); }});
    blocks.push_back({"door" + ending, [](Model& model) { Door(model, wall); }});
    blocks.push_back({"shop_front" + ending, [](Model& model) { ShopFront(model, wall); }});
    blocks.push_back({"balcony" + ending, [](Model& model) { Balcony(model, wall); }});
    blocks.push_back({"shutter_window" + ending, [](Model& model) { ShutterWindow(model, wall); }});
}

}

void BuildClockWithoutHands(Model& model) {
    Wall(model, Inks::Cream);
    for (int side = 0; side < 4; ++side) {
        const Model::Placed turned(model, {0, 2, 0}, {0, static_cast<float>(side) * 90, 0});
        const auto disc = [&](float radius, float depth, Ink ink) {
            std::vector<Vector3> rim;
            for (int i = 0; i < 12; ++i) {
                // Twelve points 30 degrees apart make the rim, running from X towards Y. The hands
                // in ClockWall list their corners the same way round, so both face the same way.
                rim.push_back(Quaternion::Euler(0, 0, static_cast<float>(i) * 30) * Vector3{radius, 0, front + depth});
            }
            model.Face(std::move(rim), ink, {});
        };
        // The smaller white disc lies 0.04 in front of the gold one, which leaves a gold ring 0.35
        // wide.
        disc(1.75f, 0.08f, Inks::Gold), disc(1.4f, 0.12f, Inks::White);
    }
}

std::vector<BlockShape> WallBlocks() {
    std::vector<BlockShape> blocks{
        {"awning", [](Model& model) { Awning(model, Inks::Red); }},
        {"awning_blue", [](Model& model) { Awning(model, Inks::Blue); }},
        {"awning_orange", [](Model& model) { Awning(model, Inks::Orange); }},
        {"awning_green", [](Model& model) { Awning(model, Inks::Green); }},
        {"fence", &Fence},
        {"railing", [](Model& model) { Railing(model, {}, 4); }},
        {"sign_wall", [](Model& model) { SignWall(model, Inks::Cream); }},
        {"clock_wall", &ClockWall},
    };
    // Each call adds six shapes, such as door_sky, so the eight colours and the eight shapes above
    // make 56.
    AddWalls<Inks::Cream>(blocks, "");
    AddWalls<Inks::Peach>(blocks, "_peach");
    AddWalls<Inks::Rose>(blocks, "_rose");
    AddWalls<Inks::Sky>(blocks, "_sky");
    AddWalls<Inks::Mint>(blocks, "_mint");
    AddWalls<Inks::Lilac>(blocks, "_lilac");
    AddWalls<Inks::Sand>(blocks, "_sand");
    AddWalls<Inks::Brick>(blocks, "_brick");
    return blocks;
}

}
