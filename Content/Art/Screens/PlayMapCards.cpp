/*
 * Makes the parts that show a play map and, in the Shows functions, the pipes that fill them. They
 * agree by names: ShowsPicture looks for the Picture within MapPicture, ShowsFact for the Number
 * within Fact. MapCard puts the parts together and gives its pipes to one PipelineDefComponent on
 * the card.
 */
#include "Content/Art/Screens/PlayMapCards.h"

#include <fmt/format.h>

namespace Nimb::Content::PlayMapCards {

namespace {

struct FactLook {
    std::string_view Name, Sign, Color, Plug, Processor;
};
constexpr std::string_view withUnit = R"({"type":"NumberToSIUnitProcessorDef"})";
// The rows must keep the order of MapFact, whose value is the index in LookOf. A new fact without
// a row would read past the end.
constexpr FactLook looks[] = {{"Likes", "Like", red, "PlayMapLikePlugDef", withUnit},
                              {"Plays", "PlayCount", blue, "PlayMapPlayCountPlugDef", withUnit},
                              {"Players", "Social", calm, "PlayMapPlayerCountPlugDef", ""},
                              {"Size", "MapSize", calm, "PlayMapSizePlugDef", ""}};
const FactLook& LookOf(MapFact fact) { return looks[static_cast<int>(fact)]; }

// The controller stays on Star while Shown is switched, so it is not switched off with it. Shown
// begins hidden, which agrees with state 0.
ScreenPart Star() {
    return ScreenPart("Star")
        .At({1, 1}, {-24, -24}, {56, 56})
        .With("SimpleFSMController", TwoStates({"@/Shown:SimpleFSMSetActive"}))
        .Add(ScreenPart("Shown")
                 .Fill()
                 .Hidden()
                 .With("UIImage", Plate(white, 28, unseen))
                 .With("SimpleFSMSetActive", R"({"_target":"@","StateDefs":[{"Active":false},{"Active":true}]})")
                 .Add(Glyph("Special", orange, 18)));
}

}

// The picture has square corners, so a frame in the colour of the ground covers them. With a
// radius of 24 they reach about 10 beyond the round ones, and the frame is 12 wide.
ScreenPart MapPicture(std::string_view name, Vector2 size, float radius, std::string_view ground) {
    // As wide as the square corners reach beyond the round ones.
    const float frame = radius * 0.5f;
    // Cuts the longer side of a square picture to the shape of the part. For 418 by 248 this is
    // the full width and 0.593 of the height, beginning at 0.203. Neither side may be zero.
    const Vector2 part{std::min(1.0f, size.x / size.y), std::min(1.0f, size.y / size.x)};
    return ScreenPart(std::string(name))
        .At({0.5f, 1}, {0, -14}, size)
        .With("UIImage", Plate(cell, radius, unseen))
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {}, {96, 96}).With("UIImage", Picture("Glyph_Map", "#9DB0BCFF")))
        .Add(ScreenPart("Picture")
                 .Fill()
                 .With("RawImage", fmt::format(R"({{"RaycastTarget":false,"UvRect":[{},{},{},{}]}})", (1 - part.x) / 2,
                                               (1 - part.y) / 2, part.x, part.y))
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"))
        .Add(ScreenPart("Frame")
                 .Fill({-2 * frame, -2 * frame})
                 .With("UIImage",
                       Plate("#FFFFFF00", radius + frame, fmt::format("{},{}", unseen, Border(ground, frame)))));
}

// The number loses 1.5 of the text size and moves by half of that, so only its left edge shifts.
// At 26 the sign is 31.2 wide and the number begins at 39.
ScreenPart Fact(MapFact fact, float textSize, std::string_view color) {
    const FactLook& look = LookOf(fact);
    return ScreenPart(std::string(look.Name))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {}, {textSize * 1.2f, textSize * 1.2f})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", look.Sign), look.Color)))
        .Add(Told("Number", {color, textSize, "MiddleLeft"}).Fill({textSize * 1.5f, 0}, {textSize * 0.75f, 0}));
}

std::string ShowsPicture(std::string_view picture) {
    return Pipe("PlayMapThumbnailPlugDef", "",
                fmt::format(R"({{"type":"SetRawImageAsyncActionDef","ImageAsync":"{}/Picture"}})", picture));
}

std::string ShowsText(std::string_view plug, std::string_view text) {
    return Pipe(plug, "", fmt::format(R"({{"type":"SetTextActionDef","Text":"{}"}})", text));
}

std::string ShowsFact(MapFact fact, std::string_view part) {
    const FactLook& look = LookOf(fact);
    return Pipe(look.Plug, look.Processor,
                fmt::format(R"({{"type":"SetTextActionDef","Text":"{}/{}/Number"}})", part, look.Name));
}

ScreenPart MapCard(std::string_view name, std::string_view component, std::string_view moreFields, float roomBelow) {
    ScreenPart map{std::string(name)}, facts("Facts");
    facts.At({0, 0}, {22, 22 + roomBelow}, {410, 40});
    float left = 0;
    // The widths add up to the 410 of Facts, and each fact is made 8 narrower to leave a gap.
    for (const auto& [fact, width] : {std::pair(MapFact::Likes, 112.0f), std::pair(MapFact::Plays, 112.0f),
                                      std::pair(MapFact::Players, 84.0f), std::pair(MapFact::Size, 102.0f)}) {
        const bool isQuiet = fact == MapFact::Players || fact == MapFact::Size;
        facts.Add(std::move(Fact(fact, 26, isQuiet ? calm : text).At({0, 0.5f}, {left, 0}, {width - 8, 40})));
        left += width;
    }
    // Room below makes the card higher and lifts name and facts by as much. Picture and star hang
    // from the top and keep their places. Further fields come without a leading comma, which is
    // added here.
    map.At({0, 1}, {}, {mapCardSize.x, mapCardSize.y + roomBelow})
        .With("UIImage", Plate(card, 32, shadow))
        .With("PipelineDefComponent",
              Pipes({ShowsPicture("@/Window"), ShowsText("PlayMapNamePlugDef", "@/Name"),
                     ShowsFact(MapFact::Likes, "@/Facts"), ShowsFact(MapFact::Plays, "@/Facts"),
                     ShowsFact(MapFact::Players, "@/Facts"), ShowsFact(MapFact::Size, "@/Facts")}))
        .With(component,
              fmt::format(R"({{"_pipelineDefComponent":"@"{}{}}})", moreFields.empty() ? "" : ",", moreFields))
        .Add(MapPicture("Window", {418, 248}, 24))
        .Add(Star())
        .Add(Told("Name", {text, 34, "MiddleLeft"}).At({0, 0}, {22, 72 + roomBelow}, {402, 48}))
        .Add(std::move(facts));
    return map;
}

}
