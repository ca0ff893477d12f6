/*
 * Paints a round badge with a letter for each of the block grades S, A, B and C. Each letter is a
 * function that combines lines and arcs by taking the smallest of their values, which merges the
 * strokes into one shape. WriteBlockGradePictures passes it to the painting as the last fill.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

namespace {

using namespace Shapes;

// Of the strokes of letters, on a badge that is two wide.
constexpr float stroke = 0.095f;

float LetterS(Vector2 place) {
    // The arcs meet in the middle: the upper ends at 270 degrees, the lower begins at 90, and both
    // points are {0, 0}.
    return std::min(Arc(place, {0, 0.2f}, 0.2f, 15, 270, stroke), Arc(place, {0, -0.2f}, 0.2f, -165, 90, stroke));
}
float LetterA(Vector2 place) {
    return std::min({Line(place, {-0.31f, -0.4f}, {0, 0.4f}, stroke), Line(place, {0.31f, -0.4f}, {0, 0.4f}, stroke),
                     Line(place, {-0.2f, -0.14f}, {0.2f, -0.14f}, stroke)});
}
float LetterB(Vector2 place) {
    float nearest = Line(place, {-0.2f, -0.4f}, {-0.2f, 0.4f}, stroke);
    // The three bars end at x = 0.05, where the two half circles of radius 0.2 take over.
    for (const float height : {-0.4f, 0.0f, 0.4f}) {
        nearest = std::min(nearest, Line(place, {-0.2f, height}, {0.05f, height}, stroke));
    }
    return std::min(
        {nearest, Arc(place, {0.05f, 0.2f}, 0.2f, -90, 90, stroke), Arc(place, {0.05f, -0.2f}, 0.2f, -90, 90, stroke)});
}
// The arc leaves 360 - 264 = 96 degrees open on the right.
float LetterC(Vector2 place) { return Arc(place, {0.06f, 0}, 0.38f, 48, 312, stroke); }

}

void WriteBlockGradePictures(ArtFolder& art) {
    struct Badge {
        char Grade;
        Ink Plate;
        float (*Letter)(Vector2 place);
    };
    for (const auto& [grade, plate, letter] : {Badge{'S', 0xE09A24, &LetterS},
                                               {'A', 0x7B62C4, &LetterA},
                                               {'B', 0x3B78B8, &LetterB},
                                               {'C', 0x5F8F78, &LetterC}}) {
        Painting badge(96, 2, Inks::White);
        // Later fills cover earlier ones, so the order matters. The white rim is what the plate
        // leaves free: 0.97 - 0.86 = 0.11.
        badge.Fill(Inks::White, [](Vector2 place) { return Circle(place, {}, 0.97f); })
            .Fill(plate, [](Vector2 place) { return Circle(place, {}, 0.86f); })
            .Fill(Inks::White, letter);
        art.AddSprite({fmt::format("Img_BlockGrade_{}", grade)}, badge.Picture());
    }
}

}
