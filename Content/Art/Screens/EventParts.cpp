#include "Content/Art/Screens/EventParts.h"

#include <fmt/format.h>

namespace Nimb::Content::EventParts {

namespace {

// The tabs end there, and the bar above.
constexpr float left = 452, top = 160;

ScreenPart EventName(SceneLight light) {
    const bool isDay = light == SceneLight::Day;
    ScreenPart name("Name");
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
    return ScreenPart("TimeLeft")
        .At({1, 1}, {-edge, -40}, {328, 72})
        .With("UIEventTimerPresenter", R"({"_timer":"@/Plate/Text","_plate":"@/Plate"})")
        .Add(std::move(plate));
}

}

ScreenPart EventPage(std::string_view component, std::string_view fields, ScreenPart scene, ScreenPart body,
                     SceneLight light) {
    body.Fill({left + edge, top + edge}, {(left - edge) / 2, (edge - top) / 2});
    ScreenPart safe("Safe");
    safe.Fill().With("SafeArea", safeArea).Add(EventName(light)).Add(TimeLeft()).Add(std::move(body));
    return ScreenPart("").Fill().With(component, fields).Add(std::move(scene.Fill())).Add(std::move(safe));
}

ScreenPart OpenLand(std::string_view sky, std::string_view horizon, std::string_view land) {
    const auto gradient = [](std::string_view upper, std::string_view lower) {
        return fmt::format(R"({{"FirstColor":"{}","SecondColor":"{}"}})", upper, lower);
    };
    return ScreenPart("Scene")
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", gradient(sky, horizon))
        .Add(ScreenPart("Land")
                 .Share({0, 0}, {1, 0.38f})
                 .With("UIImage", Plate(white, 0, unseen))
                 .With("GradientEffect", gradient(horizon, land)));
}

}
