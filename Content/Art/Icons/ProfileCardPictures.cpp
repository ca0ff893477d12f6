/*
 * Paints three small backgrounds for profile cards and stores them as item icons. Sky lays down
 * the card and its ground, and further shapes are filled on top, so the order of the fills decides
 * what covers what.
 */
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

namespace {

using namespace Shapes;

// How small a background is shown. The ground is round and lies at the bottom.
Painting Sky(Ink sky, Ink ground) {
    const auto card = [](Vector2 place) { return Box(place, {}, {0.98f, 0.98f}, 0.28f); };
    Painting picture(128, 2, sky);
    // The larger of two distances is that to the part both shapes share, which keeps the ground
    // within the card. Its circle reaches up to -2.1 + 1.9 = -0.2.
    picture.Fill(sky, card).Fill(
        ground, [&](Vector2 place) { return std::max(card(place), Circle(place, {0.2f, -2.1f}, 1.9f)); });
    return picture;
}

}

void WriteProfileCardPictures(ArtFolder& art) {
    art.AddSprite({"Icon_ProfileCard_Plain", "ItemIcons"}, Sky(0xCDE9F5, 0xB4DAEA).Picture());
    Painting meadow = Sky(0xBFE6F7, 0x8CC063);
    meadow.Fill(0xFFDF7E, [](Vector2 place) { return Circle(place, {0.42f, 0.42f}, 0.24f); });
    // These places lie within the ground's circle, so the flowers do not float in the sky.
    for (const auto& [place, ink] : {std::pair(Vector2{-0.5f, -0.62f}, Ink(0xF27C8A)),
                                     {{0, -0.45f}, Inks::White},
                                     {{0.45f, -0.6f}, Ink(0xFFD257)}}) {
        meadow.Fill(ink, [middle = place](Vector2 point) { return Circle(point, middle, 0.08f); });
    }
    art.AddSprite({"Icon_ProfileCard_Meadow", "ItemIcons"}, meadow.Picture());
    Painting night = Sky(0x3A4A78, 0x56689C);
    night.Fill(0xFFF3C4, [](Vector2 place) { return Circle(place, {-0.4f, 0.4f}, 0.24f); });
    // The lowest star, at height 0, is still clear of the ground.
    for (const Vector2 star : {Vector2{0.1f, 0.7f}, {0.55f, 0.5f}, {0.25f, 0.2f}, {0.7f, 0.05f}, {-0.7f, 0.0f}}) {
        night.Fill(Inks::White, [&](Vector2 place) { return Circle(place, star, 0.045f); });
    }
    art.AddSprite({"Icon_ProfileCard_Stars", "ItemIcons"}, night.Picture());
}

}
