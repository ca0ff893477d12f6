/*
 * Builds small models of houses and attractions, and draws any icon on a round backdrop.
 * BuildingIcons pairs names with builder functions and disc colours, and no shape is made until
 * DrawIcon calls a builder on a fresh Model. Plain houses go through Like to House, Home adds a
 * tower to a House, and the attractions put together their own shapes. DrawIcon then blends the
 * portrait over the disc pixel by pixel.
 */
#include <algorithm>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

namespace Nimb::Content {

namespace {

struct HouseLook {
    Vector3 Size;
    Ink Walls;
    Ink Roof;
    bool HasAwning = false;
};

void Windows(Model& model, const HouseLook& look) {
    // Rows are 2.6 apart, and one is left out unless it ends below the top of the walls. A height
    // of 4 gives one row, as 3.6 + 1.6 is over 4; a height of 6 gives two and 10 gives three.
    for (float y = 1; y + 1.6f < look.Size.y; y += 2.6f) {
        for (const float side : {-0.27f, 0.27f}) {
            const Vector3 place{side * look.Size.x, y, look.Size.z / 2};
            model.Box(place, {1.3f, 1.4f, 0.14f}, Inks::White)
                .Box(place + Vector3{0, 0.2f, 0.04f}, {0.9f, 1, 0.14f}, Inks::Window);
        }
    }
}

void House(Model& model, const HouseLook& look) {
    model.Box({0, -0.2f, 0}, {look.Size.x + 3, 0.2f, look.Size.z + 3}, Inks::Grass);
    model.Box({}, look.Size, look.Walls);
    model.Gable({0, look.Size.y, 0}, {look.Size.x, 2.4f, look.Size.z}, 0.5f, look.Roof, look.Walls);
    Windows(model, look);
    model.Box({0, 0, look.Size.z / 2}, {1.1f, 2, 0.2f}, Inks::Door);
    if (!look.HasAwning) return;
    for (int strip = 0; strip < 6; ++strip) {
        // The middle of a strip. For a width of 6 these run from -2.5 to 2.5 in steps of 1, so six
        // strips cover exactly -3 to 3.
        const float x = (static_cast<float>(strip) - 2.5f) * look.Size.x / 6;
        model.Box({x, 2.3f, look.Size.z / 2 + 0.5f}, {look.Size.x / 6, 0.25f, 1},
                  strip % 2 == 0 ? look.Roof : Inks::White);
    }
}

void Home(Model& model) {
    House(model, {{9, 4, 6}, Inks::Peach, Inks::Red});
    model.Box({0, 4, -1}, {2.6f, 5, 2.6f}, Inks::Cream).Cone({0, 9, -1}, 2.2f, 0, 3, 4, Inks::Blue);
}
void Windmill(Model& model) {
    model.Cone({}, 2.4f, 1.6f, 7, 8, Inks::Cream).Cone({0, 7, 0}, 2, 0, 2, 8, Inks::Red);
    for (int sail = 0; sail < 4; ++sail) {
        // Sails stand at 20, 110, 200 and 290 degrees about one hub, and the box below is placed
        // from that hub.
        const Model::Placed turned(model, {0, 6, 2}, {0, 0, static_cast<float>(sail) * 90 + 20});
        model.Box({0.3f, 0.4f, 0}, {0.9f, 3.6f, 0.12f}, Inks::White);
    }
}
void Carousel(Model& model) {
    model.Cylinder({}, 3, 0.6f, 10, Inks::Sand)
        .Cylinder({}, 0.5f, 4, 8, Inks::Gold)
        .Cone({0, 3.6f, 0}, 3.4f, 0, 2, 10, Inks::Red);
    for (int i = 0; i < 5; ++i) {
        const Vector3 place = Quaternion::Euler(0, static_cast<float>(i) * 72, 0) * Vector3{0, 0, 2.2f};
        model.SoftBox(place + Vector3{0, 1.3f, 0}, {0.7f, 0.8f, 0.9f}, i % 2 == 0 ? Inks::Blue : Inks::Orange, 0.15f);
    }
}
void Castle(Model& model) {
    model.Box({}, {6, 4, 6}, Inks::Stone);
    // Half the width of the walls, so that each tower is centred on a corner. These numbers have
    // to change together with the size of the walls.
    for (const float x : {-3.0f, 3.0f}) {
        for (const float z : {-3.0f, 3.0f})
            model.Cylinder({x, 0, z}, 1.2f, 6, 8, Inks::Paving).Cone({x, 6, z}, 1.5f, 0, 2.4f, 8, Inks::Blue);
    }
    model.Box({0, 0, 3}, {1.6f, 2.4f, 0.2f}, Inks::Door);
}
void Train(Model& model) {
    model.SoftBox({0, 0.6f, 0}, {1.8f, 0.5f, 6}, Inks::Slate, 0.1f);
    model.SoftBox({0, 1.1f, -1.7f}, {1.7f, 1.7f, 2}, Inks::Red, 0.2f)
        .SoftBox({0, 1.1f, 1}, {1.5f, 1, 3}, Inks::Red, 0.25f);
    model.Cone({0, 2, 1.8f}, 0.2f, 0.4f, 0.9f, 6, Inks::Dark);
}

// An icon holds a plain function pointer, which can't carry a size or colours. As template
// arguments they give each house a function of its own, and as constants the whole numbers may
// stand in braces where floats are wanted.
template <int Width, int Height, Ink Walls, Ink Roof, bool HasAwning>
void Like(Model& model) {
    House(model, {{Width, Height, 5}, Walls, Roof, HasAwning});
}

}

std::vector<Icon> BuildingIcons() {
    return {{"Error_BuildingThumbnail", &Like<4, 3, Inks::Stone, Inks::Slate, false>, Inks::Cream},
            {"Icon_Building_Home", &Home, Inks::Sky},
            {"Icon_Building_Cottage", &Like<5, 3, Inks::Cream, Inks::Red, false>, Inks::Sky},
            {"Icon_Building_Townhouse", &Like<5, 6, Inks::Sky, Inks::Slate, false>, Inks::Peach},
            {"Icon_Building_RowHouses", &Like<9, 5, Inks::Rose, Inks::Orange, false>, Inks::Sky},
            {"Icon_Building_GardenTower", &Like<4, 10, Inks::Mint, Inks::Green, false>, Inks::Sky},
            {"Icon_Building_Bakery", &Like<6, 4, Inks::Peach, Inks::Orange, true>, Inks::Sky},
            {"Icon_Building_Florist", &Like<6, 4, Inks::Mint, Inks::Green, true>, Inks::Sky},
            {"Icon_Building_Cafe", &Like<6, 5, Inks::Cream, Inks::Red, true>, Inks::Sky},
            {"Icon_Building_Workshop", &Like<7, 4, Inks::Sand, Inks::Blue, true>, Inks::Sky},
            {"Icon_Attraction_2x2", &Windmill, Inks::Sky},
            {"Icon_Attraction_3x3", &Carousel, Inks::Sky},
            {"Icon_Attraction_4x4", &Castle, Inks::Mint},
            {"Icon_Attraction_6x2", &Train, Inks::Sky}};
}

Image DrawIcon(const Icon& icon, Palette& palette) {
    constexpr int size = 128;
    Model model(palette);
    icon.Build(model);
    // Asked for at 112 of the 128 pixels, which leaves 8 on each side; left and bottom below take
    // off those 8.
    Image image = DrawPortrait(model, size * 7 / 8);
    Image onDisc(size, size);
    const auto channel = [](Ink ink, int shift) { return static_cast<float>(ink >> shift & 255) / 255; };
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const Vector2 way{static_cast<float>(x) + 0.5f - size / 2, static_cast<float>(y) + 0.5f - size / 2};
            // Opaque up to 62 pixels from the middle and clear from 63 on, with a soft edge
            // between.
            const float disc = std::clamp(size / 2 - 1 - way.Length(), 0.0f, 1.0f);
            const int left = x - size / 16;
            const int bottom = y - size / 16;
            const bool isInside = left >= 0 && bottom >= 0 && left < image.Width && bottom < image.Height;
            const Color front = isInside ? Color(image.At(left, bottom)) : Color::Clear;
            const Color back{channel(icon.Disc, 16), channel(icon.Disc, 8), channel(icon.Disc, 0), disc};
            const float alpha = front.a + back.a * (1 - front.a);
            const auto mix = [&](float over, float under) {
                // Dividing by the total alpha undoes the weighting, or soft edges would turn dark.
                // With both alphas at 0.5 the total is 0.75 and the front counts for two thirds.
                // Where both are clear, the test avoids dividing zero by zero.
                return alpha > 0 ? (over * front.a + under * back.a * (1 - front.a)) / alpha : 0;
            };
            onDisc.At(x, y) = Color32(Color{mix(front.r, back.r), mix(front.g, back.g), mix(front.b, back.b), alpha});
        }
    }
    return onDisc;
}

}
