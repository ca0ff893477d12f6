/*
 * Small faces are drawn in code, so no picture files are needed. DrawFace lays rounded boxes over
 * each other with Draw, and PortraitOf turns the result into a sprite, once for each face, and
 * keeps it until the program ends.
 */
#include "Samples/Portrait.h"

#include <array>
#include <cmath>
#include <map>

namespace Nimb::Samples {

using namespace Engine;

namespace {

constexpr int Size = 192;

struct Face {
    Color Hair, Skin, Shirt;
};
const std::array<Face, 5> faces{{
    {{0.35f, 0.22f, 0.17f}, {1.00f, 0.85f, 0.72f}, {0.95f, 0.47f, 0.29f}},
    {{0.17f, 0.17f, 0.22f}, {0.93f, 0.73f, 0.58f}, {0.25f, 0.55f, 0.80f}},
    {{0.89f, 0.62f, 0.27f}, {1.00f, 0.89f, 0.79f}, {0.48f, 0.36f, 0.66f}},
    {{0.55f, 0.30f, 0.22f}, {0.76f, 0.54f, 0.41f}, {0.98f, 0.78f, 0.32f}},
    {{0.80f, 0.82f, 0.86f}, {0.98f, 0.83f, 0.72f}, {0.33f, 0.66f, 0.49f}},
}};

// Lays a rounded box over the picture, from -1 to 1 along both axes.
void Draw(Image& image, Color color, Vector2 center, Vector2 half, float radius) {
    for (int y = 0; y < Size; ++y) {
        for (int x = 0; x < Size; ++x) {
            // The middle of the pixel, measured from the box's center. One unit is 96 pixels, half
            // the picture.
            const Vector2 point = (Vector2{x + 0.5f, y + 0.5f} / (Size / 2.0f)) - Vector2::One - center;
            // Measured from an inner box that is smaller by the radius, which rounds the corners.
            // The radius must not exceed the smaller half side.
            const float outX = std::max(std::abs(point.x) - half.x + radius, 0.0f);
            const float outY = std::max(std::abs(point.y) - half.y + radius, 0.0f);
            const float distance = std::hypot(outX, outY) - radius;
            // The distance in pixels makes an edge one pixel wide: half a pixel inside gives 1, on
            // the edge 0.5, half a pixel outside 0.
            const float cover = Clamp01(0.5f - distance * Size / 2);
            if (cover <= 0) continue;
            // An empty pixel takes the new color without alpha, so a soft edge does not darken
            // towards black.
            const Color below = image.At(x, y).a > 0 ? Color(image.At(x, y)) : color.WithAlpha(0);
            image.At(x, y) = Color32(Lerp(below, color, cover));
        }
    }
}

Image DrawFace(const Face& face) {
    Image image(Size, Size);
    // Later boxes cover earlier ones. The hair reaches up to 0.76 and the skin only to 0.44, which
    // leaves the hair above the forehead. The shirt runs out of the picture below.
    Draw(image, face.Shirt, {0, -0.82f}, {0.5f, 0.3f}, 0.2f);
    Draw(image, face.Hair, {0, 0.16f}, {0.56f, 0.6f}, 0.3f);
    Draw(image, face.Skin, {0, -0.02f}, {0.46f, 0.46f}, 0.22f);
    for (const float side : {-0.2f, 0.2f}) Draw(image, {0.17f, 0.17f, 0.2f}, {side, 0.02f}, {0.05f, 0.09f}, 0.05f);
    Draw(image, face.Shirt * Color{0.9f, 0.6f, 0.6f}, {0, -0.24f}, {0.1f, 0.03f}, 0.03f);
    return image;
}

}

Sprite& PortraitOf(int number) {
    struct Portrait {
        // Has to stand before the sprite, whose initialiser reads it.
        Texture2D Texture;
        Engine::Sprite Sprite{Texture};
    };
    static std::map<std::size_t, std::unique_ptr<Portrait>> portraits;
    // Numbers beyond the last face begin again: 7 gives face 2. The cast also keeps a negative
    // number within the array.
    auto& portrait = portraits[static_cast<std::size_t>(number) % faces.size()];
    if (!portrait) {
        portrait.reset(new Portrait{
            .Texture = Texture2D(DrawFace(faces[static_cast<std::size_t>(number) % faces.size()]), Mipmaps::Generate)});
        portrait->Texture.Wrap = WrapMode::Clamp;
    }
    return portrait->Sprite;
}

}
