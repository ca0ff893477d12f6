/*
 * Supplies the parts that screens about published blueprints share: texts, facts, pictures of
 * buildings, a plate telling the position in a list, and a choice of order. Portrait, Window and
 * Picture build on the same sky, and differ in whether a loading sign is there and whether states
 * switch it. Their strings start with "@", the part itself, so they keep working wherever a screen
 * puts them, as long as the names of the children stay.
 */
#include "Content/Art/Screens/StudioParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/BlueprintCards.h"
#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace StudioParts {

namespace {

constexpr float orderWidth = 240, orderHeight = 72;

// The value is both the row and the Data of the item. Row 2 starts 8 + 2 * 72 = 152 below the top
// of the list. The plate's alpha of 01 leaves it all but invisible, yet gives the Toggle a
// graphic.
ScreenPart Order(const char* key, int value) {
    return ScreenPart(key)
        .At({0.5f, 1}, {0, -8 - static_cast<float>(value) * orderHeight}, {orderWidth - 16, orderHeight})
        .With("UIImage", Plate("#FFFFFF01", 24))
        .With("Toggle", R"({"TargetGraphic":"@"})")
        .With("UIDropdownItem", fmt::format(R"({{"Text":"@/Text","Data":{}}})", value))
        .Add(Says("Text", fmt::format("PublishedBlueprint.{}", key), {text, 28, "MiddleLeft"}).Fill({36, 16}));
}

// The text is only what stands there at first; the dropdown gets a path to each caption's "Text".
ScreenPart Caption(const char* name, std::string_view sign) {
    return ScreenPart(name)
        .Fill()
        .Add(Says("Text", "PublishedBlueprint.Newest", {calm, 28, "MiddleLeft"}).At({0, 0.5f}, {32, 0}, {150, 44}))
        .Add(ScreenPart("Sign")
                 .At({1, 0.5f}, {-20, 0}, {44, 44})
                 .With("UIImage", ScreenKit::Picture(fmt::format("Glyph_{}", sign), calm)));
}

}

// Phrase("Newest") looks up "PublishedBlueprint.Newest"; pass the key without the prefix.
std::string Phrase(std::string_view key) { return Localized(fmt::format("PublishedBlueprint.{}", key)); }

// The sign takes 38 and the text starts at 48, so a width of 200 leaves 152 for words. Widths of
// 48 or less leave none.
ScreenPart Fact(const char* name, std::string_view sign, std::string_view color, float width) {
    return ScreenPart(name)
        .At({0, 0}, {}, {width, 48})
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {}, {38, 38})
                 .With("UIImage", ScreenKit::Picture(fmt::format("Glyph_{}", sign), color)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {48, 0}, {width - 48, 44})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft")));
}

namespace {

// Changes the given part and returns that same one, so the callers can move their local building
// on.
ScreenPart& ShowBuilding(ScreenPart& part) {
    return part.With("RawImage", R"({"RaycastTarget":false})")
        .With("BuildingPreviewImage", R"({"_option":{"IsSnapshot":true}})");
}

// Stands for a building whose blocks are on their way.
ScreenPart Loading() {
    return ScreenPart("Loading")
        .At({0.5f, 0.5f}, {}, {84, 84})
        .With("UIImage", ScreenKit::Picture("Glyph_Blueprint", white));
}

}

ScreenPart Portrait(const char* name, float radius) {
    ScreenPart building("Building");
    return BlueprintCards::Sky(name, radius).Add(std::move(ShowBuilding(building.Fill())));
}

// Both the building and the sign are present at once and no states are set up here. A screen that
// uses this has to hide "Loading" itself, by that name.
ScreenPart Window(const char* name, float radius) { return Portrait(name, radius).Add(Loading()); }

// The digits stand for states, not for parts: in the first state "01" hides the building and "10"
// shows the sign, in the second it is the other way round.
ScreenPart Picture(const char* name, float radius) {
    ScreenPart building("Building");
    return BlueprintCards::Sky(name, radius)
        .Add(SeenIn(std::move(ShowBuilding(building.Fill())), "01"))
        .Add(SeenIn(Loading(), "10"))
        .With("SimpleFSMController", TwoStates({"@/Building:SimpleFSMSetActive", "@/Loading:SimpleFSMSetActive"}))
        .With("UIPublishedBlueprintPicture", R"({"_fsmController":"@","_buildingPreview":"@/Building"})");
}

// The plate is hidden at first, and the presenter put on the list is given it together with its
// text. The list itself is changed and returned.
ScreenPart& TellPosition(ScreenPart& list) {
    ScreenPart position("Position");
    position.At({0.5f, 0}, {0, 28}, {132, 76})
        .Hidden()
        .With("UIImage", Plate("#1F3140E0", 38, unseen))
        .Add(ScreenPart("Text").Fill({24, 12}).With("UIText", FittingWords(white, 42, "MiddleCenter")));
    return list
        .With("UIPublishedBlueprintListShownIndexPresenter",
              R"({"_listView":"@","_plate":"@/Position","_countText":"@/Position/Text"})")
        .Add(std::move(position));
}

ScreenPart SortOrder(Vector2 position) {
    // The list hangs below the button: it is 3 * 72 + 16 = 232 high and its lower edge lies 244
    // down, so 12 stay free between them. A fourth order needs the 3 changed in both places.
    ScreenPart sort("Sort"), orders("Orders");
    orders.At({0.5f, 0}, {0, -3 * orderHeight - 28}, {orderWidth, 3 * orderHeight + 16})
        .With("UIImage", Plate(card, 32, shadow))
        .With("ToggleGroup", "{}")
        .Add(Order("Newest", 0))
        .Add(Order("MostSold", 1))
        .Add(Order("MostLiked", 2));
    // All three captions fill the button, and the dropdown gets each with its text. Only "Open"
    // points up.
    sort.At({1, 1}, position, {orderWidth, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("UIDropdown",
              R"({"_captionDefault":"@/Usual","_captionTextDefault":"@/Usual/Text","_captionNormal":"@/Chosen",
"_captionTextNormal":"@/Chosen/Text","_captionPress":"@/Open","_captionTextPress":"@/Open/Text","_dropdownList":"@/Orders"})")
        .Add(Caption("Usual", "Down"))
        .Add(Caption("Chosen", "Down"))
        .Add(Caption("Open", "Up"))
        .Add(std::move(orders));
    return std::move(CallsOnClick(sort, "@:UIDropdown", "OnClickCaption"));
}

}

}
