/*
 * Paints a looping film of a figure walking round a ring while a thumb leans the stick its way,
 * and builds the popup that plays it. MakeFilm gets PaintWalk as the painter, and the clip is
 * stored under the name that the popup's load behaviour is given. A picture depends on the
 * progress alone, not on the picture before it.
 */
#include <cmath>
#include <numbers>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Film.h"
#include "Content/Art/Tools/Painting.h"

// A short video that shows new players how to walk: the Pipo goes where the stick is led.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr int pixels = 480, pictures = 80;

// In metres, from the middle of the picture.
Engine::Image PaintWalk(float progress) {
    using namespace Shapes;
    // One unit of progress is a full turn, so 0 and 1 give the same picture and the loop shows no
    // jump.
    const float angle = progress * 2 * std::numbers::pi_v<float>;
    // Side is direction turned a quarter to the left, the heading of an anticlockwise walk. At
    // progress 0 the Pipo stands at {7, 2} and the thumb leans straight up.
    const Vector2 direction{std::cos(angle), std::sin(angle)}, side{-direction.y, direction.x};
    const Vector2 stick{-6, -5}, thumb = stick + side * 1.6f, pipo = Vector2{3, 2} + direction * 4;
    Painting picture(pixels, 20);
    // A ring from 2.8 to 5.2 about its centre; the Pipo, 1.1 in radius on a circle of 4, stays on
    // it.
    picture.FillAll(Inks::Grass).Fill(Inks::Paving, [](Vector2 place) {
        return std::abs(Circle(place, {3, 2}, 4)) - 1.2f;
    });
    const auto add = [&](Ink ink, Vector2 center, float radius, float opacity = 1) {
        picture.Fill(ink, [=](Vector2 place) { return Circle(place, center, radius); }, opacity);
    };
    // Later discs cover earlier ones, so the shadow comes first. The pale disc leans 0.3 the way
    // the Pipo walks and still lies inside the body, as 0.3 + 0.75 is below 1.1.
    add(0x10202C, pipo + Vector2{0.2f, -0.3f}, 1.1f, 0.3f), add(0xF2A23A, pipo, 1.1f),
        add(0xF4C9A5, pipo + side * 0.3f, 0.75f);
    add(0x15242F, stick, 3.2f, 0.45f), add(0xFFFFFF, thumb, 1.3f);
    return picture.Picture();
}

// On the meadow, where the thumb leaves room.
ScreenPart Keys() {
    constexpr float size = 60, step = size + 8;
    ScreenPart keys("Keys");
    keys.At({1, 0}, {-28, 24}, {3 * step, 2 * step});
    // In steps of 68 from the middle of the bottom row, so W lands at {0, 68}.
    const std::pair<const char*, Vector2> places[] = {{"W", {0, 1}}, {"A", {-1, 0}}, {"S", {0, 0}}, {"D", {1, 0}}};
    for (const auto& [letter, place] : places) {
        keys.Add(ScreenPart(letter)
                     .At({0.5f, 0}, place * step, {size, size})
                     .With("UIImage", Plate(white, 14, shadow))
                     .Add(ScreenPart("Letter").Fill().With("UIText", Words(letter, text, 34, "MiddleCenter"))));
    }
    return keys;
}

ScreenPart GotItButton() {
    ScreenPart button("GotIt");
    button.At({0.5f, 0}, {0, 36}, {340, 100})
        .With("UIImage", Plate(orange, 36, shadow))
        .Add(ScreenPart("Label")
                 .Fill({40, 16})
                 .With("UIText", FittingWords(white, 40, "MiddleCenter"))
                 .With("LocalizedText", Translated("GotIt")));
    return std::move(MakeButton(button, "MoveTutorialGotIt", "PopupCloseActionBehaviour", "{}", "Execute"));
}

ScreenPart MoveTutorial() {
    ScreenPart card("Card");
    card.At({0.5f, 0.5f}, {}, {640, 880})
        .With("UIImage", Plate(paper, 44, shadow))
        .Add(ScreenPart("Video")
                 .At({0.5f, 1}, {0, -32}, {576, 576})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("VideoPlayer", R"({"IsLooping":true})")
                 .With("MoveTutorialVideoLoadBehaviour",
                       R"({"_videoClipResourcesPath":"MoveTutorialVideo","_videoPlayer":"@","_displayImage":"@"})")
                 .Add(Keys()))
        .Add(ScreenPart("Words")
                 .At({0.5f, 0}, {0, 168}, {560, 70})
                 .With("UIText", FittingWords(text, 36, "MiddleCenter"))
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"Guide.Walk.1"})"))
        .Add(GotItButton());
    // A click beside the card does not count as the back key.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"InvokeBackKeyOnBGClick":false})")
        .Add(std::move(card));
}

const RegisterScreens moveTutorial([](ScreenFolder& screens) {
    screens.Art.AddSettings({"MoveTutorialVideo"}, "VideoClip", MakeFilm(pictures, pixels, &PaintWalk));
    screens.Add("MoveTutorial", MoveTutorial());
});

}

}
