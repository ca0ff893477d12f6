/*
 * Builds the animation controllers that slide the HUD's corner groups in and out, one that shakes
 * a glyph, and the tween CurrencyShake. Slide makes the curves, Clip wraps them with an event, and
 * AddCorner ties two clips to the Bool Visible. The results are JSON text, written by callbacks
 * that static objects hand to RegisterScreens.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

namespace {

constexpr float length = 0.3f;

// From the place where it is seen, or back to it.
std::string Slide(std::string_view path, std::string_view axis, float from, float to) {
    return Curve(path, "RectTransform", fmt::format("AnchoredPosition.{}", axis),
                 fmt::format("[0,{},0,0],[{},{},0,0]", from, length, to));
}

// Out of sight, the group learns what is to be seen when it comes back.
std::string Clip(std::string_view name, std::string curves, float flushTime) {
    // Curves are strung together by plain concatenation, so each brings its own separator at the
    // end, and the last one must go before the closing bracket. At least one curve is needed:
    // pop_back on an empty string is undefined.
    curves.pop_back();
    return fmt::format(
        R"({{"name":"{}","length":{},"curves":[{}],"events":[{{"time":{},"function":"FlushChanges"}}]}})", name, length,
        curves, flushTime);
}

// Show flushes at 0, while the group is still out of view, and Hide at 0.3, once it is gone.
void AddCorner(ArtFolder& art, const std::string& name, const std::string& show, const std::string& hide) {
    art.AddSettings(
        {name}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Visible","kind":"Bool","default":1}}],"layers":[{{"name":"Base","states":[
{{"name":"Shown","clip":"Show","transitions":[{{"to":"Hidden","conditions":[{{"parameter":"Visible","test":"IsNotSet"}}]}}]}},
{{"name":"Hidden","clip":"Hide","transitions":[{{"to":"Shown","conditions":[{{"parameter":"Visible"}}]}}]}}]}}]}},"clips":[{},{}]}})",
            Clip("Show", show, 0), Clip("Hide", hide, length)));
}

void WriteHudMovements(ScreenFolder& screens) {
    constexpr float up = 300, right = 140;
    const std::string show = Slide("Content", "y", up, 0), hide = Slide("Content", "y", 0, up);
    AddCorner(screens.Art, "HudFromLeftCorner", show, hide);
    // The column below it is too long for that way.
    constexpr const char* column = "Content/RightButtons";
    // The column rests at minus the margin, not at 0. Both clips must name the same value, or it
    // would jump between them.
    AddCorner(screens.Art, "HudFromRightCorner", show + Slide(column, "x", right, -ScreenKit::margin),
              hide + Slide(column, "x", -ScreenKit::margin, right));
    // For a button that has nothing to do, or wants to be seen.
    screens.Art.AddSettings(
        {"HudRefusal"}, "AnimatorController",
        R"({"machine":{"parameters":[{"name":"Alert","kind":"Trigger"}],"layers":[{"name":"Base","states":[
{"name":"Idle","transitions":[{"to":"Alert","conditions":[{"parameter":"Alert"}]}]},
{"name":"Alert","clip":"Shake","transitions":[{"to":"Idle","exitTime":1}]}]}]},
"clips":[{"name":"Shake","length":0.4,"curves":[{"path":"Button/Glyph","component":"RectTransform","field":"AnchoredPosition.x",
"values":[[0,0,0,0],[0.08,9,0,0],[0.16,-8,0,0],[0.24,5,0,0],[0.32,-3,0,0],[0.4,0,0,0]]}]}]})");
}

const RegisterScreens hudMovements(&WriteHudMovements);
const RegisterScreens currencyShake([](ScreenFolder& screens) {
    // ShakesWith refers to this preset by name, so the two strings must stay equal.
    screens.Add("CurrencyShake",
                ScreenPart("").With("TweenAnimation", R"({"AutoPlay":false,"Kind":"ShakeRotation","Vector":[0,0,24],
"Vibrato":12,"Randomness":0,"Duration":0.5})"));
});

}

}
