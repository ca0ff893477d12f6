/*
 * Makes the frame that event pages share: a scene over the whole screen and, inside the safe area,
 * the event's name, the time left and the body. EventPage puts them together and expects a body
 * that is already named Body, since the callers' paths go through Safe/Body. OpenLand draws a
 * scene from plain plates, with clouds and hills as rounded shapes.
 */
#include "Content/Art/Screens/EventParts.h"

#include <fmt/format.h>

namespace Nimb::Content::EventParts {

namespace {

// The tabs end there, and the bar above.
constexpr float left = 452, top = 160;

ScreenPart EventName(SceneLight light) {
    const bool isDay = light == SceneLight::Day;
    ScreenPart name("Name");
    // Half of 452 + 420 is 436, and the middle moves right by 24, so 460 is free on the left, past
    // the tabs, and 412 on the right, where the time stands.
    name.Share({0, 1}, {1, 1}, {-left - 420, 88}, {(left - 420) / 2 + 8, -80})
        .With("UIText", FittingWords(isDay ? text : white, 60, "MiddleLeft"))
        .With("UIEventNamePresenter", R"({"_text":"@"})");
    if (!isDay) name.With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade));
    return name;
}

// It has no plate while the event goes on for good.
ScreenPart TimeLeft() {
    ScreenPart plate("Plate");
    plate.Fill()
        .With("UIImage", Plate(paper, 36, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {40, 40}).With("UIImage", Picture("Glyph_Time", calm)))
        .Add(ScreenPart("Text")
                 .At({1, 0.5f}, {-24, 0}, {244, 48})
                 .With("UIText", FittingWords(text, 30, "MiddleCenter"))
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"));
    // The presenter sits on the parent, so it stays active when the plate is hidden.
    return ScreenPart("TimeLeft")
        .At({1, 1}, {-edge, -40}, {328, 72})
        .With("UIEventTimerPresenter", R"({"_timer":"@/Plate/Text","_plate":"@/Plate"})")
        .Add(std::move(plate));
}

constexpr float hillSize = 5200;

// The top of a large circle.
ScreenPart Hill(std::string_view name, float position, float height, std::string_view color) {
    // The lower edge lies hillSize below the wanted height, so the circle's top is at height. With
    // a radius of 2600 it falls by about 161 at 900 to the side.
    return ScreenPart(std::string(name))
        .At({0.5f, 0}, {position, height - hillSize}, {hillSize, hillSize})
        .With("UIImage", Plate(color, hillSize / 2, unseen));
}

ScreenPart Cloud(std::string_view name, Vector2 corner, Vector2 position, float scale) {
    // The puffs are partly see-through, so High begins at 66, right where Long ends, and no
    // overlap shows as a denser patch.
    const auto puff = [](std::string_view part, Vector2 place, Vector2 size) {
        return ScreenPart(std::string(part))
            .At({0.5f, 0}, place, size)
            .With("UIImage", Plate("#FFFFFFB0", size.y / 2, unseen));
    };
    return ScreenPart(std::string(name))
        .At(corner, position, {340, 120})
        .Scaled(scale)
        .Add(puff("Long", {0, 0}, {340, 66}))
        .Add(puff("High", {-30, 66}, {170, 54}));
}

}

ScreenPart EventPage(std::string_view component, std::string_view fields, ScreenPart scene, ScreenPart body,
                     SceneLight light) {
    // Fill takes what both sides lose together, then the shift of the middle. (452 + edge) / 2 +
    // (452 - edge) / 2 leaves 452 on the left, and edge on the right; likewise 160 is free above
    // and edge below.
    body.Fill({left + edge, top + edge}, {(left - edge) / 2, (edge - top) / 2});
    ScreenPart safe("Safe");
    safe.Fill().With("SafeArea", safeArea).Add(EventName(light)).Add(TimeLeft()).Add(std::move(body));
    return ScreenPart("").Fill().With(component, fields).Add(std::move(scene.Fill())).Add(std::move(safe));
}

ScreenPart Counter(std::string_view name, ScreenPart sign) {
    return ScreenPart(std::string(name))
        .At({0, 1}, {20, -4}, {250, 92})
        .With("UIImage", Plate(paper, 46, shadow))
        .Add(std::move(sign.At({0, 0.5f}, {10, 0}, {72, 72})))
        .Add(Told("Text", {text, 46}).At({1, 0.5f}, {-24, 0}, {130, 64}));
}

// horizon is cut after the # and six digits and gets a new alpha: #D8EFF8FF becomes #D8EFF880,
// about half see-through.
ScreenPart OpenLand(std::string_view sky, std::string_view horizon, std::string_view land) {
    // The farther one has some of the air's colour.
    const std::string haze = fmt::format("{}80", horizon.substr(0, 7));
    return ScreenPart("Scene")
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", fmt::format(R"({{"FirstColor":"{}","SecondColor":"{}"}})", sky, horizon))
        .Add(Cloud("Cloud1", {0.34f, 1}, {0, -230}, 1))
        .Add(Cloud("Cloud2", {0.9f, 1}, {0, -180}, 0.8f))
        .Add(Cloud("Cloud3", {0.62f, 1}, {0, -440}, 0.6f))
        .Add(Hill("Far", 900, 470, land)
                 .Add(ScreenPart("Haze").Fill().With("UIImage", Plate(haze, hillSize / 2, unseen))))
        .Add(Hill("Near", -500, 360, land));
}

}
