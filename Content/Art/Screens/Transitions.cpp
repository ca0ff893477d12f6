/*
 * Builds one covering screen transition for each look and a single animation that they share. A
 * leaning plate with stripes at both edges rushes in from the left, rests over the middle while a
 * round sign pops up, and leaves to the right. The animation finds its parts by the names "Sweep"
 * and "Sign" directly below the screen's root, so these names tie the screens and the clip
 * together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenPart.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

namespace {

// From the widest screen's left to its right, with the stripes before and behind the plate.
constexpr float way = 3700;
// From the middle to the outermost stripe it is 2900 / 2 + 2 * 90 = 1630. At 3700 from the centre
// the nearest edge is thus still about 2070 away, less what the lean takes.
constexpr float lean = -14, plateWidth = 2900, stripeWidth = 90, height = 2600;

// Address is the name the screen is registered under. Near colours the inner stripes and the disc
// of the sign as well.
struct Look {
    const char* Address;
    const char* Sign;
    std::string_view Plate, Near, Far;
};
constexpr Look looks[] = {
    {"UITransition_VeskMasterReward", "Glyph_Reward", "#F2A23AFF", "#FFC978FF", "#FFF1D6FF"},
    {"UITransition_CreatorChallenge", "Glyph_Studio", "#2F80C9FF", "#6FB4EAFF", "#DDF0FCFF"},
};

ScreenPart Stripe(std::string_view name, std::string_view color, float position, float width) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {position, 0}, {width, height})
        .With("UIImage", fmt::format(R"({{"Color":"{}"}})", color));
}

ScreenPart Sweep(const Look& look) {
    ScreenPart sweep("Sweep");
    // The same place as the first key of the clip, so the sweep does not jump when it starts.
    sweep.At({0.5f, 0.5f}, {-way, 0}, {100, 100}).Turned(lean);
    for (const float side : {-1.0f, 1.0f}) {
        const std::string_view name = side < 0 ? "Behind" : "Before";
        // On the right this is 1450 + 45 = 1495, so the near stripe covers 1450 to 1540 and the
        // far one 1540 to 1630. The left side mirrors it.
        const float edge = side * (plateWidth / 2 + stripeWidth / 2);
        sweep.Add(Stripe(fmt::format("Near{}", name), look.Near, edge, stripeWidth))
            .Add(Stripe(fmt::format("Far{}", name), look.Far, edge + side * stripeWidth, stripeWidth));
    }
    // Two units wider than the gap between the stripes, so it overlaps each by one and no seam
    // shows in the leaning edge.
    return sweep.Add(Stripe("Plate", look.Plate, 0, plateWidth + 2));
}

// It stands beside the sweep and not in it, so it neither leans nor travels. The radius of 150 is
// half its size and makes it a circle.
ScreenPart Sign(const Look& look) {
    return ScreenPart("Sign")
        .At({0.5f, 0.5f}, {0, 0}, {300, 300})
        .With("UIImage",
              fmt::format(R"({{"Color":"{}","CornerRadius":150,"Border":{{"Color":"#FFFFFFFF","Width":14}}}})",
                          look.Near))
        .Add(ScreenPart("Glyph").Fill({130, 130}).With("UIImage", fmt::format(R"({{"Sprite":"{}"}})", look.Sign)));
}

// The trigger named here must be the parameter "Play" of the controller written below.
ScreenPart Transition(const Look& look) {
    return ScreenPart("")
        .Fill()
        .With("TouchArea", "{}")
        .With("Animator", R"({"Controller":"ScreenSweep"})")
        .With("UITransitionBehaviour", R"({"_animator":".","_playTrigger":"Play"})")
        .Add(Sweep(look))
        .Add(Sign(look));
}

// Each key holds time, value, incoming slope and outgoing slope. The sweep starts at 3700 * 5 =
// 18500 units a second, while the average over the first half second is 7400, so it slows down
// into its rest. It leaves the same way in reverse.
void WriteTransitionAnimation(ArtFolder& art) {
    // Fast in, a moment of rest, and away.
    const std::string sweep = fmt::format("[0,-{0},0,{1}],[0.5,0,0,0],[0.8,0,0,0],[1.3,{0},{1},0]", way, way * 5);
    // Grows from 0.3 on, overshoots to 1.12, settles at 1 and is gone at 0.95, before the sweep
    // has left. Both axes use these keys, which keeps it round.
    constexpr std::string_view sign = "[0.3,0,0,0],[0.52,1.12,0,0],[0.62,1,0,0],[0.78,1,0,0],[0.95,0,0,0]";
    // The event at 0.64 lies within the rest from 0.5 to 0.8, when the plate stands in the middle.
    // Whoever changes the keys has to keep it there, and keep the length equal to the last key,
    // 1.3.
    art.AddSettings(
        {"ScreenSweep"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Play","kind":"Trigger"}}],"layers":[{{"name":"Base","states":[
{{"name":"Wait","transitions":[{{"to":"Sweep","conditions":[{{"parameter":"Play"}}]}}]}},{{"name":"Sweep","clip":"Sweep"}}]}}]}},
"clips":[{{"name":"Sweep","length":1.3,"events":[{{"time":0.64,"function":"HandleOnCovered"}}],"curves":[
{{"path":"Sweep","component":"RectTransform","field":"AnchoredPosition.x","values":[{0}]}},
{{"path":"Sign","component":"RectTransform","field":"LocalScale.x","values":[{1}]}},
{{"path":"Sign","component":"RectTransform","field":"LocalScale.y","values":[{1}]}}]}}]}})",
            sweep, sign));
}

// The clip names parts and no colours, so one controller serves every look and is written once,
// after the loop.
const RegisterScreens transitions([](ScreenFolder& screens) {
    for (const Look& look : looks) screens.Add(look.Address, Transition(look));
    WriteTransitionAnimation(screens.Art);
});

}

}
