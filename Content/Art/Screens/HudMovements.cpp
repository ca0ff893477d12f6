#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

namespace {

const RegisterScreens hudMovements([](ScreenFolder& screens) {
    // Out of sight, the group learns what is to be seen when it comes back.
    constexpr const char* clip = R"({{"name":"{}","length":0.3,"curves":[{{"path":"Content","component":"RectTransform",
"field":"AnchoredPosition.y","values":[[0,{},0,0],[0.3,{},0,0]]}}],"events":[{{"time":{},"function":"FlushChanges"}}]}})";
    screens.Art.AddSettings(
        {"HudFromAbove"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Visible","kind":"Bool","default":1}}],"layers":[{{"name":"Base","states":[
{{"name":"Shown","clip":"Show","transitions":[{{"to":"Hidden","conditions":[{{"parameter":"Visible","test":"IsNotSet"}}]}}]}},
{{"name":"Hidden","clip":"Hide","transitions":[{{"to":"Shown","conditions":[{{"parameter":"Visible"}}]}}]}}]}}]}},"clips":[{},{}]}})",
            fmt::format(clip, "Show", 260, 0, 0), fmt::format(clip, "Hide", 0, 260, 0.3f)));
    // For a button that has nothing to do, or wants to be seen.
    screens.Art.AddSettings(
        {"HudRefusal"}, "AnimatorController",
        R"({"machine":{"parameters":[{"name":"Alert","kind":"Trigger"}],"layers":[{"name":"Base","states":[
{"name":"Idle","transitions":[{"to":"Alert","conditions":[{"parameter":"Alert"}]}]},
{"name":"Alert","clip":"Shake","transitions":[{"to":"Idle","exitTime":1}]}]}]},
"clips":[{"name":"Shake","length":0.4,"curves":[{"path":"Glyph","component":"RectTransform","field":"AnchoredPosition.x",
"values":[[0,0,0,0],[0.08,9,0,0],[0.16,-8,0,0],[0.24,5,0,0],[0.32,-3,0,0],[0.4,0,0,0]]}]}]})");
});

}

}
