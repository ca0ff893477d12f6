#include <algorithm>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Portrait.h"

namespace Nimb::Content {

namespace {

// The island before anything grew on it again.
Image WithoutColor(Image image) {
    for (Color32& pixel : image.Pixels) {
        const Color color = pixel;
        const float light = 0.18f + 0.5f * (color.r * 0.3f + color.g * 0.55f + color.b * 0.15f);
        pixel = Color32(Color{light, light * 0.99f, light * 0.97f, color.a});
    }
    return image;
}

Image SoftDisc() {
    constexpr int size = 128;
    Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const Vector2 way{(static_cast<float>(x) + 0.5f) * 2 / size - 1,
                              (static_cast<float>(y) + 0.5f) * 2 / size - 1};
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
}

}
