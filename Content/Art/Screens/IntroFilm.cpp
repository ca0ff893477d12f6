/*
 * Builds the intro as a stack of full-screen layers and writes the curves that move them. Film()
 * creates the parts, Movement() writes keys against their paths, and the registration at the end
 * joins both under the timeline IntroFilm and the track Film. A renamed part or a changed nesting
 * leaves its curves without a target. The layers take turns by fading: the outside until 8
 * seconds, the inside until 16, the outside again, and white at the end, which is also where
 * skipping leads.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"
#include "Content/Art/Tools/SeededRandom.h"

// How the player came to the island: a grey world from above, a rocket whose engine coughs, and a fall towards the one
// green spot.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// In seconds: when the player is seen, when the rocket falls, and when all is white.
constexpr double inside = 8, falling = 16, white0 = 22.6, white1 = 23.2, end = 23.6;
constexpr Vector2 middle{0.5f, 0.5f};

// Starts fully clear, so only the keys in Movement() bring a layer up. It blocks no taps, seen or
// unseen.
ScreenPart Layer(const char* name) {
    return std::move(ScreenPart(name).Fill().With("CanvasGroup", R"({"Alpha":0,"BlocksRaycasts":false})"));
}

ScreenPart Stars() {
    ScreenPart stars("Stars");
    stars.Fill();
    // The seed keeps the sky the same each time. Every star draws size, x and y in that order, so
    // an extra draw moves all later stars, while a higher count only adds new ones.
    SeededRandom random("stars");
    for (int i = 0; i < 46; ++i) {
        const float size = random.Range(3.0f, 9.0f);
        stars.Add(ScreenPart(fmt::format("Star{}", i))
                      .At(middle, {random.Range(-1150.0f, 1150.0f), random.Range(-100.0f, 520.0f)}, {size, size})
                      .With("UIImage", Plate("#FFFFFFB0", size / 2, unseen)));
    }
    return stars;
}

ScreenPart Outside() {
    ScreenPart outside = Layer("Outside");
    ScreenPart island("Island");
    // Spot is a child of the island and grows with it. At the final scale of 2.6 it stands at 60 *
    // 2.6 = 156 and 40 * 2.6 - 60 = 44, close to the 150 and 20 where the rocket ends. Move one
    // and the other has to follow.
    island.At(middle, {0, -60}, {1250, 1250})
        .With("UIImage", Picture("IntroIsland", white))
        .Add(ScreenPart("Spot").At(middle, {60, 40}, {120, 120}).With("UIImage", Picture("IntroSpot", "#9BEF6CFF")));
    // Later parts are drawn over earlier ones, so this runs from the sky to the rocket.
    return std::move(
        outside
            .Add(ScreenPart("Sky")
                     .Fill({-8, -8})
                     .With("UIImage", R"({"RaycastTarget":false})")
                     .With("GradientEffect", R"({"FirstColor":"#0D1B33FF","SecondColor":"#46617EFF"})"))
            .Add(Stars())
            .Add(std::move(island))
            .Add(ScreenPart("Rocket").At(middle, {}, {300, 300}).With("UIImage", Picture("IntroRocket", white))));
}

// Down to the hips, behind the glass.
ScreenPart Passenger(const char* name, float place) {
    // Hung from the top edge and 860 high, more than the whole window, so the RectangleMask of the
    // glass cuts off the rest.
    return ScreenPart(name)
        .At({0.5f, 1}, {place, -20}, {620, 860})
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("PipoPreviewImage", "{}")
        .With("UIPipoFullImageRenderPresenter", "{}");
}

// The window of the rocket, from outside.
ScreenPart Inside() {
    ScreenPart window("Window");
    window.At(middle, {}, {1240, 780})
        .With("UIImage", Plate(orange, 190, fmt::format("{},{}", unseen, shadow)))
        .Add(ScreenPart("Glass")
                 .Fill({92, 92})
                 .With("UIImage", Plate("#2C4A6BFF", 150, unseen))
                 .With("RectangleMask", "{}")
                 .Add(Passenger("Cosmo", -250))
                 .Add(Passenger("Player", 250)));
    ScreenPart inside = Layer("Inside");
    inside.Add(ScreenPart("Hull").Fill({-200, -200}).With("UIImage", Plate("#E9EDF0FF", 0, unseen)))
        .Add(std::move(window))
        .Add(ScreenPart("Alarm")
                 .Fill({-200, -200})
                 .With("CanvasGroup", R"({"Alpha":0})")
                 .Add(ScreenPart("Red").Fill().With("UIImage", Plate("#E8534F90", 0, unseen))));
    return inside;
}

ScreenPart Film() {
    ScreenPart skip("Skip");
    skip.At({1, 1}, {-48, -48}, {240, 104})
        .With("UIImage", Plate("#15242F90", 52))
        .Add(Says("Label", "Celebration.Skip", {white, 36}).Fill({32, 8}));
    CallsOnClick(skip, ".:IntroCinematicBehaviour", "HandleOnClickSkipButton");
    // White comes last so that it covers even the skip button, and it blocks no taps while it is
    // still clear.
    return std::move(
        ScreenPart("")
            .Fill()
            .With("Director", R"({"Timeline":"IntroFilm","PlaysOnAwake":true,"AtEnd":"Hold",
"Bindings":[{"track":"Film","target":"."}]})")
            .With("CutsceneReceiver", "{}")
            .With("IntroCinematicBehaviour", R"({"_cutsceneReceiver":".","_jumpOnSkipMarker":{"type":"LabelMarkerAsset",
"name":"White"},"_player":"Inside/Window/Glass/Player","_cosmo":"Inside/Window/Glass/Cosmo"})")
            .Add(ScreenPart("Black").Fill({-8, -8}).With("UIImage", Plate("#000000FF", 0)))
            .Add(Outside())
            .Add(Inside())
            .Add(std::move(skip))
            .Add(ScreenPart("White")
                     .Fill({-8, -8})
                     .With("CanvasGroup", R"({"Alpha":0,"BlocksRaycasts":false})")
                     .Add(ScreenPart("Light").Fill().With("UIImage", Plate(white, 0, unseen)))));
}

// A key is time, value, slope on arrival and slope on leaving. Slopes of zero ease a movement to
// rest.
std::string Fade(std::string_view path, std::string_view keys) { return Curve(path, "CanvasGroup", "Alpha", keys); }
std::string Place(std::string_view path, std::string_view axis, std::string_view keys) {
    return Curve(path, "RectTransform", fmt::format("AnchoredPosition.{}", axis), keys);
}

// By short jerks, whenever the engine coughs.
std::string Shake(double first) {
    // Here first is 10.6, so the coughs come at 10.6, 12, 12.8 and 13.6. Each swings 34 up, 26
    // down and 12 up and is over after 0.32 seconds, less than the shortest gap of 0.8, which
    // keeps the keys in order of time.
    std::string keys = "[0,0,0,0]";
    for (const double cough : {first, first + 1.4, first + 2.2, first + 3}) {
        keys += fmt::format(",[{},0,0,0],[{},34,0,0],[{},-26,0,0],[{},12,0,0],[{},0,0,0]", cough, cough + 0.06,
                            cough + 0.14, cough + 0.22, cough + 0.32);
    }
    return keys;
}

std::string Movement() {
    // The rocket leaves on the right at 8 and has to fall from the left at 16. Most of its way
    // back, and its turn from 9 on, fall in the time when Outside is gone, from 8.5 to 16. Alarm
    // flashes from 12.2 to 15 and then stays lit, but fades with Inside, whose child it is.
    return Fade("Outside", fmt::format("[0,0,0,0],[1.2,1,0,0],[{0},1,0,0],[{1},0,0,0],[{2},0,0,0],[{3},1,0,0]", inside,
                                       inside + 0.5, falling, falling + 0.5)) +
           Fade("Inside", fmt::format("[0,0,0,0],[{0},0,0,0],[{1},1,0,0],[{2},1,0,0],[{3},0,0,0]", inside, inside + 0.5,
                                      falling, falling + 0.5)) +
           Fade("Inside/Alarm",
                fmt::format("[0,0,0,0],[{0},0,0,0],[{1},1,0,0],[{2},0.1,0,0],[{3},1,0,0],[{4},0.1,0,0],"
                            "[{5},1,0,0]",
                            inside + 4.2, inside + 4.6, inside + 5.2, inside + 5.8, inside + 6.4, inside + 7)) +
           Place("Inside/Window", "y", Shake(inside + 2.6)) +
           ScaleCurves("Outside/Island", "RectTransform", "xy",
                       fmt::format("[0,0.7,0,0.02],[{0},0.86,0.02,0.02],[{1},0.9,0,0.05],[{2},2.6,0.6,0]", inside,
                                   falling, white1)) +
           ScaleCurves(
               "Outside/Island/Spot", "RectTransform", "xy",
               "[0,0.8,0,0],[1,1.1,0,0],[2,0.8,0,0],[3,1.1,0,0],[4,0.8,0,0],[5,1.1,0,0],[6,0.8,0,0],[7,1.1,0,0],"
               "[16,0.9,0,0],[23,1.2,0,0]") +
           Place("Outside/Rocket", "x",
                 fmt::format("[0,-1250,0,0],[2,-1250,0,380],[{0},1250,380,0],[{1},-520,0,60],[{2},150,120,0]", inside,
                             falling, white1)) +
           Place("Outside/Rocket", "y",
                 fmt::format("[0,-120,0,0],[2,-120,0,70],[{0},420,70,0],[{1},560,0,-30],[{2},20,-120,0]", inside,
                             falling, white1)) +
           Curve("Outside/Rocket", "RectTransform", "LocalEulerAngles.z",
                 fmt::format("[0,-62,0,0],[{0},-62,0,0],[{1},-150,0,0],[{2},-330,0,0]", inside + 1, falling, white1)) +
           ScaleCurves("Outside/Rocket", "RectTransform", "xy",
                       fmt::format("[0,0.6,0,0],[{0},0.8,0,0],[{1},1.3,0,0],[{2},0.25,0,0]", inside, falling, white1)) +
           Fade("White", fmt::format("[0,0,0,0],[{0},0,0,0],[{1},1,0,0],[{2},1,0,0]", white0, white1, end));
}

const RegisterScreens introFilm([](ScreenFolder& screens) {
    screens.Add("IntroCinematic", Film());
    // The timeline runs 0.1 past the end, so that the closing signal at 23.6 lies inside it. The
    // label White is the name on which _jumpOnSkipMarker in Film() relies.
    AddTimeline(screens.Art, "IntroFilm", "Film", end + 0.1, Movement(),
                LabelMarker(white0, "White") + SignalMarker(end, "PhaseSignalAsset", R"("phase":"Close")"));
});

}

}
