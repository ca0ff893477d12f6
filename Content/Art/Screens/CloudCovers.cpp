/*
 * Writes a screen and a timeline for each entry of covers. The timeline slides two banks of clouds
 * together, fades in a veil behind them, flies the camera and sends the signals for loading and
 * closing. The four times leaving, closed, parting and open must stay in rising order, because
 * curves, flights and signals are computed from them. Day and night have separate clouds and
 * veils, and the curves move both pairs, whichever is shown.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenPart.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Two banks of clouds close in front of the camera while the player is taken elsewhere, and part again.
namespace Nimb::Content {

namespace {

// In seconds. The camera leaves when the clouds hide the edges of the land, and between the next two nothing is seen.
constexpr double leaving = 0.25, closed = 0.6, parting = 0.75, open = 1.5;
// The picture is that of a round cloud, which is wider than it is thick.
constexpr float cloudSize = 1150, bankWay = 2100;

// Place is counted from the middle of the bank, and Size multiplies cloudSize, so 1.1 gives a
// picture of 1265.
struct Cloud {
    Vector2 Place;
    float Size;
};
// Those of the right bank. The far ones stand first.
constexpr Cloud clouds[] = {{{1150, 620}, 1.1f}, {{1180, -40}, 1.2f}, {{1120, -640}, 1.1f}, {{560, 640}, 1.0f},
                            {{600, -60}, 1.1f},  {{540, -620}, 1},    {{60, 420}, 0.9f},    {{30, -330}, 0.95f}};

struct Cover {
    const char* Address;
    // Where the camera goes before the change and comes from behind it, in metres.
    float Away, Back;
    // How much nearer the clouds are at the start and at the end.
    float From, To;
};
// Entering starts with the clouds at 1.5 and ends at 0.8, and leaving goes the other way. In the
// closed middle both are at 1.
constexpr Cover covers[] = {{"VillageEnterTransition", 1100, 2300, 1.5f, 0.8f},
                            {"VillageExitTransition", 1200, 1000, 0.8f, 1.5f}};

// The side is -1 for left and 1 for right. It multiplies both coordinates of a cloud, so the left
// bank is the right one turned by half a circle, not its mirror image: (1150, 620) becomes (-1150,
// -620).
ScreenPart Bank(const char* name, float side, std::string_view color) {
    ScreenPart bank(name);
    bank.At({0.5f, 0.5f}, {side * bankWay, 0}, {100, 100});
    int number = 0;
    // Even clouds drift down by 30 and odd ones up by 30. The duration grows from 1.8 s for the
    // first to 3.41 s for the eighth, so that they don't sway in step. The four pictures are used
    // in turn by the remainder of the number.
    for (const auto& [place, size] : clouds) {
        // They keep moving, however long the way takes.
        const std::string drift = fmt::format(
            R"({{"Kind":"Move","Vector":[{},{},0],"IsRelative":true,"Duration":{},"Ease":"InOutSine","Loops":-1,
"LoopKind":"Yoyo"}})",
            side * 50, number % 2 * 60 - 30, 1.8 + 0.23 * number);
        bank.Add(ScreenPart(fmt::format("Cloud{}", number))
                     .At({0.5f, 0.5f}, {side * place.x, side * place.y}, {cloudSize * size, cloudSize * size})
                     .With("UIImage", fmt::format(R"({{"Sprite":"CloudPuffs{}","Color":"{}","RaycastTarget":false}})",
                                                  number % 4, color))
                     .With("TweenAnimation", drift));
        ++number;
    }
    return bank;
}

// Movement names "Left" and "Right" in its paths.
ScreenPart Both(const char* name, std::string_view color) {
    return ScreenPart(name).At({0.5f, 0.5f}, {}, {100, 100}).Add(Bank("Left", -1, color)).Add(Bank("Right", 1, color));
}

std::string Movement(const Cover& cover) {
    // The right bank starts at 2100 with a slope of -2100, is at 0 from 0.6 to 0.75 s and is back
    // at 2100 at 1.5 s. The slopes at both outer ends let it come and go at speed, while the zero
    // slopes inside let it settle gently.
    const auto way = [](float side) {
        return fmt::format("[0,{0},0,{1}],[{2},0,0,0],[{3},0,0,0],[{4},{0},{1},0]", side * bankWay, -side * bankWay,
                           closed, parting, open);
    };
    // With the present times the veil begins at 0.24 s, is opaque from 0.6 to 0.75 and gone at
    // 1.2, which is 0.3 s before the clouds have left.
    const std::string veil = fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0],[{},1,0,0],[{},0,0,0]", closed * 0.4, closed,
                                         parting, parting + (open - parting) * 0.6);
    // This scales the parent of both pairs, on top of the size of each cloud.
    const std::string size =
        fmt::format("[0,{},0,0],[{},1,0,0],[{},1,0,0],[{},{},0,0]", cover.From, closed, parting, open, cover.To);
    return Curve("Veil", "CanvasGroup", "Alpha", veil) +
           Curve("Clouds/Day/Left", "RectTransform", "AnchoredPosition.x", way(-1)) +
           Curve("Clouds/Day/Right", "RectTransform", "AnchoredPosition.x", way(1)) +
           Curve("Clouds/Night/Left", "RectTransform", "AnchoredPosition.x", way(-1)) +
           Curve("Clouds/Night/Right", "RectTransform", "AnchoredPosition.x", way(1)) +
           ScaleCurves("Clouds", "RectTransform", "xy", size);
}

// The name of the easing is itself a key of the JSON, and its value is the whole length of the
// clip, so the easing spans all of it.
std::string Flight(double start, double end, std::string_view ease, float distance) {
    return fmt::format(R"({{"start":{},"duration":{},"{}":{},"asset":{{"type":"CameraArmControlClip",
"template":{{"cameraChange":{{"CameraDistance":{}}}}}}}}})",
                       start, end - start, ease, end - start, distance);
}

std::string Phase(double time, std::string_view phase) {
    return SignalMarker(time, "PhaseSignalAsset", fmt::format(R"("phase":"{}")", phase));
}

ScreenPart CloudCover(const Cover& cover) {
    // The Clouds track is bound to the root because its curves reach into both "Veil" and
    // "Clouds". The veil is added first and so lies behind the clouds. Its opacity of 0 is that of
    // the curve's first key, so nothing flashes before the timeline runs.
    return ScreenPart("")
        .Fill()
        .With("Director", fmt::format(R"({{"Timeline":"{}Timeline","Bindings":[{{"track":"Clouds","target":"."}},
{{"track":"Camera","target":".:CameraArmControlBehaviour"}}]}})",
                                      cover.Address))
        .With("PhaseSignalReceiver", "{}")
        .With("CameraArmControlBehaviour", R"({"DirtyFlag":"CameraDistance"})")
        .With("VillageExploreTransition", "{}")
        .With("ForceUnsetLoadingIndicatorBehaviour", "{}")
        .Add(ScreenPart("Veil")
                 .Fill()
                 .With("CanvasGroup", R"({"Alpha":0})")
                 .With("ChangeAppearanceByDayNightPhase", R"({"_dayObject":"@/Day","_nightObject":"@/Night"})")
                 .Add(ScreenPart("Day").Fill().With("UIImage", R"({"Color":"#E3EFF8FF","RaycastTarget":false})"))
                 .Add(ScreenPart("Night").Fill().With("UIImage", R"({"Color":"#46578CFF","RaycastTarget":false})")))
        .Add(ScreenPart("Clouds")
                 .At({0.5f, 0.5f}, {}, {100, 100})
                 .With("ChangeAppearanceByDayNightPhase", R"({"_dayObject":"@/Day","_nightObject":"@/Night"})")
                 .Add(Both("Day", "#FFFFFFFF"))
                 .Add(Both("Night", "#6C7CB4FF")));
}

void WriteCloudCovers(ScreenFolder& screens) {
    // The first flight runs from 0.25 to 0.65 s and the second from there to 1.45. The change from
    // one to the other falls between closed and parting, so the jump in distance is hidden.
    // LoadNext is sent at 0.6, when the clouds have met, and Close at the very end. The text of
    // the camera track ends with a comma because other tracks follow it.
    for (const Cover& cover : covers) {
        screens.Add(cover.Address, CloudCover(cover));
        const std::string camera = fmt::format(R"({{"type":"CameraArmControlTrack","name":"Camera","clips":[{},{}]}},)",
                                               Flight(leaving, closed + 0.05, "easeIn", cover.Away),
                                               Flight(closed + 0.05, open - 0.05, "easeOut", cover.Back));
        AddTimeline(screens.Art, fmt::format("{}Timeline", cover.Address), "Clouds", open, Movement(cover),
                    Phase(closed, "LoadNext") + Phase(open, "Close"), camera);
    }
}

const RegisterScreens cloudCovers(&WriteCloudCovers);

}

}
