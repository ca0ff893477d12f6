/*
 * Makes two small parts shared by the screens of play rooms: a disc for a place among the leaders,
 * coloured by its state, and a bubble for what is said. Callers move them with At and fill in the
 * words through the names of the inner parts.
 */
#include "Content/Art/Screens/PlayMapParts.h"

#include <fmt/format.h>

namespace Nimb::Content::PlayMapParts {

// "Other" has no colour of its own for the disc and takes the pale one; its number turns from
// white to calm to stay readable.
ScreenPart RankDisc(std::string_view name, float size) {
    constexpr States places{"First", "Second", "Third", "Other"};
    constexpr std::string_view gold = "#EBA92AFF", silver = "#8FA3B5FF", bronze = "#B9764AFF";
    return ScreenPart(std::string(name))
        .At({0, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(gold, size / 2, unseen))
        .With("SimpleFSMGraphicColor",
              places.Colors("#DCE4E9FF", {{"First", gold}, {"Second", silver}, {"Third", bronze}}))
        .With("SimpleFSMController", places.Switch({"@:SimpleFSMGraphicColor", "@/Number:SimpleFSMGraphicColor"}))
        .Add(Told("Number", {white, size * 0.56f})
                 .Fill({size * 0.2f, size * 0.16f})
                 .With("SimpleFSMGraphicColor", places.Colors(white, {{"Other", calm}})));
}

// The corner is half the height, but at most 28: a bubble 64 high gets 28, one 40 high gets 20.
// Margins count both sides together, so 44 leaves 156 of a width of 200.
ScreenPart ChatBubble(std::string_view name, std::string_view color, const TextLook& look, Vector2 size,
                      Vector2 margins) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0}, {}, size)
        .With("UIImage", Plate(color, std::min(size.y / 2, 28.0f), unseen))
        .Add(ScreenPart("Text").Fill(margins).With(
            "UIText",
            fmt::format(
                R"({{"Color":"{}","RaycastTarget":false,"Style":{{"IsBold":true,"FontSize":{},"Alignment":"{}","Horizontal":"Wrap"}}}})",
                look.Color, look.Size, look.Alignment)));
}

}
