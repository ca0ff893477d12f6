/*
 * Draws the square icons for tiles and for the eraser, on paintings that reach from -1 to 1 both
 * ways, and adds them to the ArtFolder as sprites.
 */
#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/Inks.h"

// What players choose tiles by.
namespace Nimb::Content {

namespace {

constexpr int iconPixels = 160;

// Lays one colour over another by its alpha but keeps the alpha below, so that the round corners
// of an icon stay clear.
Color Mix(Color below, Color above) { return (below * (1 - above.a) + above * above.a).WithAlpha(below.a); }

}

// Shows the part of the tile's picture that starts at pixel 0 and covers the given share of its
// width, on grass that shows through where the tile is clear. The share should not exceed 1.
void AddTileIcon(ArtFolder& art, const std::string& name, const Image& tile, float share) {
    Painting icon(iconPixels, 2, Inks::Grass);
    icon.Fill(Inks::Grass, [](Vector2 place) { return Shapes::Box(place, {}, {1, 1}, 0.28f); });
    const auto pixelAt = [&](float way) {
        // With a share of 0.5 and a width of 512, the middle of the icon reads pixel 128. The
        // width serves for both directions, so the picture has to be square.
        return static_cast<int>((way + 1) / 2 * share * static_cast<float>(tile.Width));
    };
    icon.Tint([&](Vector2 place, Color before) { return Mix(before, tile.At(pixelAt(place.x), pixelAt(place.y))); });
    art.AddSprite({name}, icon.Picture());
}

// A rubber that lies aslant, with the line that it takes away.
void AddEraserIcon(ArtFolder& art) {
    // Turns places by 45 degrees, so boxes given along the axes appear aslant. The factor, about
    // one over the root of 2, keeps lengths as they are.
    const auto turned = [](Vector2 place) { return Vector2{place.x + place.y, place.y - place.x} * 0.7071f; };
    const auto add = [&](Painting& icon, Ink ink, Vector2 center, Vector2 halfSize) {
        icon.Fill(ink, [&](Vector2 place) { return Shapes::Box(turned(place), center, halfSize, 0.1f); });
    };
    Painting icon(iconPixels, 2, 0xE8625A);
    add(icon, 0xE8625A, {0.08f, 0.12f}, {0.62f, 0.36f});
    // Comes after the body, which would otherwise cover it.
    add(icon, Inks::White, {-0.24f, 0.12f}, {0.2f, 0.26f});
    icon.Fill(0xE8625A, [](Vector2 place) { return Shapes::Line(place, {-0.3f, -0.68f}, {0.7f, -0.68f}, 0.06f); });
    art.AddSprite({"Icon_TileEraser"}, icon.Picture());
}

}
