/*
 * Makes the four sprites of the intro: a grey island, a soft spot of light, a rocket and the first
 * village. The island is the title's own picture with its colours taken out afterwards, the spot
 * is computed pixel by pixel, and the other two are portraits of models built here.
 */
#include <algorithm>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Icons/PictureModels.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

namespace Nimb::Content {

namespace {

// The island before anything grew on it again.
Image WithoutColor(Image image) {
    for (Color32& pixel : image.Pixels) {
        const Color color = pixel;
        // The weights add up to 1, so light goes from 0.18 for black to 0.68 for white, and pure
        // red gives 0.33.
        const float light = 0.18f + 0.5f * (color.r * 0.3f + color.g * 0.55f + color.b * 0.15f);
        pixel = Color32(Color{light, light * 0.99f, light * 0.97f, color.a});
    }
    return image;
}

// Where friends show new players how to build and to walk.
void FirstVillage(Model& model) {
    using namespace PictureModels;
    const Model::Placed seen(model, {}, {0, facing.y, 0});
    model.Cone({0, -2.6f, 0}, 10, 14.5f, 2.5f, 40, 0xE8D3A0).Cylinder({0, -0.1f, 0}, 14.5f, 0.1f, 40, Inks::Grass);
    // The grass ends at height 0, and 0.06 more lifts the slabs into view above it.
    model.Cylinder({0, 0, 2.5f}, 5.6f, 0.06f, 36, Inks::Slabs);
    PutBuilding(model, "Icon_Building_Home", {{0.5f, 0, -7}, -20, 1.1f});
    PutBuilding(model, "Icon_Building_Townhouse", {{8.6f, 0, -1}, -40, 0.9f});
    PutBuilding(model, "Icon_Building_Bakery", {{-8.6f, 0, -1}, 10, 0.9f});
    PutBlock(model, "fountain", {{0, 0, 1.8f}, 0, 0.9f});
    PutBlock(model, "tree_blossom", {{6.6f, 0, 6.6f}, 0, 0.9f});
    PutBlock(model, "tree_round", {{-7.6f, 0, 6.2f}, 0, 0.9f});
    PutPipo(model, 3, Inks::Blossom, {{-3, 0, 8}, -10, 1.7f});
    PutPipo(model, 15, Inks::Green, {{2.2f, 0, 8.8f}, 10, 1.7f});
}

Image SoftDisc() {
    constexpr int size = 128;
    Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const Vector2 way{(static_cast<float>(x) + 0.5f) * 2 / size - 1,
                              (static_cast<float>(y) + 0.5f) * 2 / size - 1};
            // The clamp has to come before the squaring: in a corner the length is about 1.4, and
            // -0.4 squared would bring light back there. Halfway out, 0.5 becomes an alpha of
            // 0.25.
            const float light = std::clamp(1 - way.Length(), 0.0f, 1.0f);
            image.At(x, y) = Color32(Color{1, 1, 1, light * light});
        }
    }
    return image;
}

}

void WriteIntroPictures(ArtFolder& art, Palette& palette) {
    art.AddSprite({"IntroIsland"}, WithoutColor(DrawTitleIsland(palette)));
    art.AddSprite({"IntroSpot"}, SoftDisc());
    Model ship(palette);
    SpaceShip(ship);
    art.AddSprite({"IntroRocket"}, DrawPortrait(ship, 512));
    Model village(palette);
    FirstVillage(village);
    art.AddSprite({"FirstVillage"}, DrawPortrait(village, 640));
}

}
