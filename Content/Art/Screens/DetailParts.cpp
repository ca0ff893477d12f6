/*
 * Assembles the parts from which a building's panel is put together. Panel gathers the two arrows
 * and whatever stands beside the card into one free part, then passes it to PanelOfOne, which sets
 * it next to the card within the safe area and hangs the behaviours on the root. The component
 * finds its children by paths such as "Safe/Card/Name", so a part that is renamed here needs its
 * path changed as well.
 */
#include "Content/Art/Screens/DetailParts.h"

#include <fmt/format.h>

namespace Nimb::Content::DetailParts {

namespace {

constexpr float edge = 32, arrowSize = 104;

// The plate fits its width to the word, with 22 kept at either side: a word 100 wide makes it 144,
// whatever the 200 says.
ScreenPart Kind() {
    return ScreenPart("Kind")
        .At({0, 1}, {side, -98}, {200, 46})
        .With("UIImage", Plate(inner, 23, R"("RaycastTarget":false)"))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Padding":{"Left":22,"Right":22}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .Add(ScreenPart("Text")
                 .With("UIText", Words("", calm, 26, "MiddleCenter"))
                 .With("UIBuildingTypePresenter", R"({"_buildingType":"@"})"));
}

ScreenPart Close() {
    ScreenPart close("Close");
    close.At({1, 1}, {-side, -30}, {80, 80})
        .With("UIImage", Plate(inner, 40))
        .With("PanelExitActionBehaviour", "{}")
        .Add(Glyph("Close", text, 32));
    return CallsOnClick(close, "@:PanelExitActionBehaviour", "Execute");
}

ScreenPart Arrow(std::string_view name, std::string_view component, float end) {
    ScreenPart arrow{std::string(name)};
    // An end of 0 gives x = 32 and an end of 1 gives 32 - 64 = -32, so either arrow is moved
    // inwards from its own side.
    arrow.At({end, 0.5f}, {edge - end * 2 * edge, 40}, {arrowSize, arrowSize})
        .With("UIImage", Plate(card, arrowSize / 2, shadow))
        .Add(Glyph(name, blue, 36));
    return CallsOnClick(arrow, fmt::format(".:{}", component),
                        end > 0 ? "HandleClickNextBuilding" : "HandleClickPrevBuilding");
}

}

ScreenPart Card(float height) {
    // A card of the full 1016 is centred with no offset. One of 700 gets top = 1 and hangs 32
    // below the upper edge.
    const float top = height < cardHeight ? 1 : 0.5f;
    return ScreenPart("Card")
        .At({1, top}, {-edge, top > 0.5f ? -edge : 0}, {cardWidth, height})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(ScreenPart("Name")
                 .At({0, 1}, {side, -28}, {600, 62})
                 .With("UIText", FittingWords(text, 46, "MiddleLeft"))
                 .With("UIBuildingNamePresenter", R"({"_buildingName":"@"})"))
        .Add(Kind())
        .Add(Close());
}

ScreenPart Panel(std::string_view component, std::string_view fields, ScreenPart card, ScreenPart besideCard) {
    ScreenPart arrows("Arrows"), free("Free");
    arrows.Fill().Add(Arrow("Previous", component, 0)).Add(Arrow("Next", component, 1));
    free.Add(std::move(arrows)).Add(std::move(besideCard));
    // The comma depends on further fields, as the JSON would break if one were left at its end.
    return PanelOfOne(component, fmt::format(R"("_arrows":"Safe/Free/Arrows"{}{})", fields.empty() ? "" : ",", fields),
                      std::move(card), std::move(free));
}

ScreenPart PanelOfOne(std::string_view component, std::string_view fields, ScreenPart card, ScreenPart free) {
    ScreenPart safe("Safe"), panel("");
    // Takes 880 + 32 = 912 off the width and moves the rest left by half of that, 456, so the left
    // edge stays and the right one ends at the card.
    free.Fill({cardWidth + edge, 0}, {-(cardWidth + edge) / 2, 0})
        .Add(ScreenPart("Focus").At({0.5f, 0.5f}, {0, 20}, {10, 10}));
    safe.Fill().With("SafeArea", safeArea).Add(std::move(free)).Add(std::move(card));
    return panel.Fill()
        .With(component, fmt::format(R"({{"_buildingName":"Safe/Card/Name","_buildingType":"Safe/Card/Kind/Text",
"_focusArea":"Safe/Free/Focus",{}}})",
                                     fields))
        .With("PanelPoolReturnExit", fmt::format(R"({{"_target":".:{}"}})", component))
        .With("PanelExitOnBackKeyBehaviour", "{}")
        // Before the village has a use for the tap.
        .With("ClosePanelOnTapEmpty", R"({"_priority":-10})")
        .With("GlobalUIActiveBehaviour", "{}")
        .Add(std::move(safe));
}

ScreenPart SignButton(std::string_view name, std::string_view sign, std::string_view color, Vector2 size) {
    // The name also completes the key of the label's text, "BuildingDetail." and the name, so a
    // new button needs a text under that key.
    ScreenPart button{std::string(name)};
    return button.At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate(color, 32, shadow))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -20}, {52, 52})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)))
        .Add(Says("Label", fmt::format("BuildingDetail.{}", name), {white, 28})
                 .At({0.5f, 0}, {0, 14}, {size.x - 24, 40}));
}

}
