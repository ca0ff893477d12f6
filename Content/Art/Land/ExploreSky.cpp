/*
 * Paints the skies and the fog table for the view of the globe. PaintSky asks a function for the
 * colour of each pixel, and the gradients, clouds, stars and fog differ only in that function.
 * AddSkyPicture then writes each sky as a texture and a material that refers to it by name. Clouds
 * and stars are clear between their shapes.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

namespace {

constexpr int skyWidth = 800, skyHeight = 480;

// The place goes from 0 to 1 to the right and up.
Image PaintSky(int width, int height, FunctionRef<Color(Vector2 place)> color) {
    Image image(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // The middle of the pixel is taken, so a place never quite reaches 0 or 1. StarAt thus
            // stays within its 80 by 48 fields.
            const Vector2 place{(static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                                (static_cast<float>(y) + 0.5f) / static_cast<float>(height)};
            image.At(x, y) = Color32(color(place));
        }
    }
    return image;
}

float Between(float low, float high, float value) {
    // Low and high must differ, since their distance is the divisor.
    const float share = std::clamp((value - low) / (high - low), 0.0f, 1.0f);
    return share * share * (3 - 2 * share);
}

Image PaintGradient(Ink top, Ink horizon) {
    // Four pixels are wide enough, as the colour changes only with height.
    return PaintSky(4, 256, [&](Vector2 place) {
        // The lowest 35 percent keep one colour. The blend is half done at 0.675 of the height.
        const Ink ink = Blend(horizon, top, Between(0.35f, 1, place.y));
        // An ink holds red, green and blue in one byte each, from the top down: 0xFFB98A gives
        // 255, 185 and 138.
        return Color{static_cast<float>(ink >> 16 & 255) / 255, static_cast<float>(ink >> 8 & 255) / 255,
                     static_cast<float>(ink & 255) / 255, 1};
    });
}

// Thin and far away. They go on without a seam, since they roll.
Color CloudAt(Vector2 place) {
    const float cloud = SoftNoise({place.x * 10, place.y * 12}, 60, 11) * 0.55f +
                        SoftNoise({place.x * 20, place.y * 30}, 60, 12) * 0.3f +
                        SoftNoise({place.x * 60, place.y * 60}, 60, 13) * 0.15f;
    // The three weights above add up to 1. A sum up to 0.5 leaves the sky clear, 0.625 gives an
    // alpha of 0.25, and from 0.75 on it stays at 0.5.
    return Color::White.WithAlpha(0.5f * Between(0.5f, 0.75f, cloud));
}

Color StarAt(Vector2 place) {
    const Vector2 field{place.x * 80, place.y * 48};
    const int x = static_cast<int>(field.x), y = static_cast<int>(field.y);
    // The sky is a grid of fields of 10 by 10 pixels, each with one star at most. Speckle depends
    // on the field alone, so all pixels of a field agree on its star.
    if (Speckle(x, y, 21) > 0.11f) return Color::White.WithAlpha(0);
    // The star keeps away from the edge of its field, because the next field knows nothing of it
    // and would cut it off.
    const Vector2 from{field.x - std::floor(field.x) - 0.2f - 0.6f * Speckle(x, y, 22),
                       field.y - std::floor(field.y) - 0.2f - 0.6f * Speckle(x, y, 23)};
    const float size = 0.1f + 0.12f * Speckle(x, y, 24);
    return Color{1, 0.97f, 0.88f, 1}.WithAlpha(1 - Between(size * 0.4f, size, from.Length()));
}

void AddSkyPicture(ArtFolder& art, const std::string& name, const Image& picture) {
    art.AddTexture({name + "Texture"}, picture);
    // The doubled braces come out as single ones, so ExploreDusk gets a material that names
    // ExploreDuskTexture.
    art.AddMaterial({name}, "Nimb/Background", fmt::format(R"({{"_MainTex":"{}Texture"}})", name));
}

}

void WriteExploreSky(ArtFolder& art) {
    AddSkyPicture(art, "ExploreDusk", PaintGradient(0x6A6BB5, 0xFFB98A));
    AddSkyPicture(art, "ExploreDay", PaintGradient(0x6DB9F0, 0xDDF2FA));
    AddSkyPicture(art, "ExploreClouds", PaintSky(skyWidth, skyHeight, [](Vector2 place) { return CloudAt(place); }));
    AddSkyPicture(art, "ExploreNight", PaintGradient(0x1B2A57, 0x41588F));
    AddSkyPicture(art, "ExploreStars", PaintSky(skyWidth, skyHeight, [](Vector2 place) { return StarAt(place); }));
    // Air is thickest along the rim of the globe.
    art.AddTexture({"ExploreFogLookup"}, PaintSky(64, 4, [](Vector2 place) {
                       // No fog up to 0.35, about 0.32 at 0.675, and 0.9 at the end.
                       const float thickness = 0.9f * std::pow(Between(0.35f, 1, place.x), 1.5f);
                       return Color{thickness, thickness, thickness, 1};
                   }));
    // DayFog, DayFar, DuskFar and NightFar repeat colours of the gradients above, so change them
    // together.
    art.AddSettings({"ExploreFogColor"}, "DayNightFogColor",
                    R"({"DayFog":"#DDF2FAFF","DayFar":"#6DB9F0FF","DuskFog":"#FFC79EFF","DuskFar":"#6A6BB5FF",
"NightFog":"#4C639CFF","NightFar":"#1B2A57FF","DawnFog":"#FFDCC2FF","DawnFar":"#8FB4E8FF"})");
}

}
