/*
 * Paints a film of a village growing on an island, and builds the screen that plays it and the one
 * that shows the title. PaintVillage depends on nothing but the progress from 0 to 1, so a picture
 * can be made without those before it. MakeFilm takes it as a callback, and the clip's name ties
 * the result to the screen.
 */
#include <algorithm>
#include <cmath>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Film.h"
#include "Content/Art/Tools/Painting.h"

// How a village comes to be, seen from above, and the title that then stands over the player's own.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr int pixels = 480, pictures = 120;

// From 0 to 1 within its part of the film.
float Within(float progress, float begin, float end) {
    // End must be greater than begin, as their difference divides. Within(0.3, 0.1, 0.5) gives
    // 0.5.
    return std::clamp((progress - begin) / (end - begin), 0.0f, 1.0f);
}

float Coast(Vector2 place) {
    using std::sin;
    // Below 0 on land, above 0 at sea. The waves shift the radius of 7.4 by at most 0.9, so the
    // shore lies between 6.5 and 8.3 from the middle.
    return place.Length() - 7.4f - 0.5f * sin(place.x * 1.1f) - 0.4f * sin(place.y * 1.6f + 1);
}

void PaintHouse(Painting& picture, Vector2 place, Ink roof, float size) {
    using namespace Shapes;
    // At size 0 building has not begun, and even the shadow is left out. Otherwise shadow, walls
    // and roof follow in this order, each over the last.
    if (size == 0) return;
    const auto box = [&](Ink ink, Vector2 center, float half, float opacity = 1) {
        picture.Fill(
            ink, [=](Vector2 at) { return Box(at, center, Vector2{half, half} * size, 0.2f * size); }, opacity);
    };
    box(Inks::Dark, place + Vector2{0.2f, -0.25f}, 0.95f, 0.3f);
    box(Inks::Cream, place, 0.95f);
    box(roof, place, 0.75f);
}

Engine::Image PaintVillage(float progress) {
    using namespace Shapes;
    // Growing to 11 takes the green circle past the farthest shore. Grass needs at most 8.0,
    // reached at progress 0.39, just before the roads set out at 0.4.
    const float green = 11 * Within(progress, 0.1f, 0.5f), road = Within(progress, 0.4f, 0.65f);
    Painting picture(pixels, 20);
    // Each layer covers part of the one before. Grass stops about 0.3 short of the shore, which
    // leaves a strip of stone; the larger of two distances keeps what lies inside both shapes.
    picture.FillAll(Inks::DeepWater)
        .Fill(
            Inks::Water, [](Vector2 at) { return Coast(at) - 0.7f; }, 0.7f, 0.5f)
        .Fill(Inks::Stone, &Coast)
        .Fill(Inks::Grass, [=](Vector2 at) { return std::max(Coast(at) + 0.3f, at.Length() - green); }, 1, 0.3f);
    if (road > 0) {
        picture.Fill(Inks::Paving, [=](Vector2 at) { return Line(at, {}, Vector2{-4.2f, -2.4f} * road, 0.4f); })
            .Fill(Inks::Paving, [=](Vector2 at) { return Line(at, {}, Vector2{4.4f, 1.8f} * road, 0.4f); });
    }
    const struct {
        Vector2 Place;
        Ink Roof;
    } houses[] = {{{0, 0.4f}, Inks::Orange}, {{-4.2f, -1.2f}, Inks::Red},    {{-2.2f, -3.4f}, Inks::Blue},
                  {{4.4f, 3}, Inks::Green},  {{2.6f, -0.8f}, Inks::Blossom}, {{-2, 3.6f}, Inks::Gold}};
    // Houses rise one after another in the order of the table: the first from 0.2 to 0.26, the
    // sixth from 0.75 to 0.81. After that the village stands finished.
    float begin = 0.2f;
    for (const auto& [place, roof] : houses) {
        PaintHouse(picture, place, roof, Within(progress, begin, begin + 0.06f));
        begin += 0.11f;
    }
    return picture.Picture();
}

// The clip's path here must equal the name under which villageFilm stores the film.
ScreenPart Film() {
    ScreenPart video("Video");
    video.At({0.5f, 0.5f}, {}, {1000, 1000})
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("VideoPlayer", "{}")
        .With("MoveTutorialVideoLoadBehaviour",
              R"({"_videoClipResourcesPath":"FussLongTakeVideoClip","_videoPlayer":"@","_displayImage":"@"})");
    // The sea of the film goes on to the edges of the screen.
    const std::string sea = Plate("#3DA2CBFF", 0, R"("RaycastTarget":false)");
    return std::move(ScreenPart("").Fill().With("UIImage", sea).Add(std::move(video)));
}

// The clear plate fills the screen, so that a tap beside the name counts as well.
ScreenPart Title() {
    ScreenPart title("Title");
    title.Fill().Hidden().With("UIImage", Plate("#00000000", 0));
    CallsOnClick(title, ".:InputNicknameEventPresenter", "HandleOnClickLogo");
    return std::move(title.Add(ScreenPart("Name")
                                   .At({0.5f, 1}, {0, -70}, {1200, 200})
                                   .With("UIText", Words("Lumaret", white, 150, "MiddleCenter"))
                                   .With("OutlineEffect", R"({"EffectColor":"#1F5F86FF","EffectDistance":[5,-5]})")));
}

// Title is added after Black and so lies over it.
ScreenPart IntroView() {
    return std::move(
        ScreenPart("")
            .Fill()
            .With("PopupConfigBehaviour",
                  R"({"BackgroundCoverMode":"Transparent","InvokeBackKeyOnBGClick":false,"CloseOnBackKey":false,
"UseDefaultPopupSound":false})")
            .With("InputNicknameEventPresenter",
                  R"({"_blackBackGround":"Black","_titleLogoRoot":"Title","_cameraDistance":420})")
            .Add(ScreenPart("Black").Fill({-8, -8}).With("UIImage", Plate("#000000FF", 0)))
            .Add(Title()));
}

const RegisterScreens villageFilm([](ScreenFolder& screens) {
    screens.Art.AddSettings({"FussLongTakeVideoClip"}, "VideoClip", MakeFilm(pictures, pixels, &PaintVillage));
    screens.Add("MoveVillageVideo", Film());
    screens.Add("IntroView", IntroView());
});

}

}
