/*
 * Builds the cards on which blueprints are offered and the sideways list that holds them. SaleCell
 * puts together window, name, maker or stars, likes, size and price, and a controller with two
 * states decides which of them are seen. Columns wraps such cells into hidden originals, one cell
 * wide, two halves or double width, with a waiting wheel as the fourth, and SaleList names these
 * as its templates. Presenters find their parts by path, so the names of children are part of the
 * contract.
 */
#include "Content/Art/Screens/BlueprintCards.h"

#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;

namespace {

using namespace BlueprintCards;

// With @ the target is the part that is clicked, so several cells in one column do not get each
// other's clicks.
constexpr std::string_view component = "@:UIBlueprintMarketCellPresenter";

// Half a turn takes 0.8, and the linear ease keeps the pace even within it. It must be called
// Loading, because SaleCell looks for @/Window/Loading.
ScreenPart Wheel() {
    return ScreenPart("Loading")
        .At({0.5f, 0.5f}, {}, {84, 84})
        .With("UIImage", Picture("Glyph_TurnRight", white))
        .With(
            "TweenAnimation",
            R"({"Kind":"LocalRotate","Vector":[0,0,-180],"IsRelative":true,"Duration":0.8,"Ease":"Linear","Loops":-1})");
}

// The colours go to the price element, which gets one for an amount that the player can pay and
// red for one that he cannot.
ScreenPart Price() {
    return ScreenPart("Price")
        .At({1, 0}, {-20, 18}, {156, 60})
        .With("UIImage", Plate("#FDF0DCFF", 30, unseen))
        .With("UIElementPrice",
              fmt::format(R"({{"_amountText":"@/Amount","_enoughColor":"{}","_overrideNotEnoughColor":true,
"_notEnoughColor":"{}"}})",
                          text, red))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {14, 0}, {40, 40}).With("UIImage", Picture("Glyph_Block", orange)))
        .Add(
            ScreenPart("Amount").At({0, 0.5f}, {60, 0}, {84, 46}).With("UIText", FittingWords(text, 32, "MiddleLeft")));
}

// The count has a presenter of its own here, and the cell refers to this part instead of the text
// in it.
ScreenPart Likes() {
    return ScreenPart("Likes")
        .At({0, 0}, {20, 18}, {140, 60})
        .With("UIBlueprintInteractionCountPresenter", R"({"_likeCountText":"@/Amount","_formatWithSIUnit":true})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {}, {36, 36}).With("UIImage", Picture("Glyph_Like", red)))
        .Add(
            ScreenPart("Amount").At({0, 0.5f}, {46, 0}, {90, 46}).With("UIText", FittingWords(calm, 30, "MiddleLeft")));
}

// Blueprints of the game have the sign of its makers in place of stars.
ScreenPart Maker() {
    // Stands almost where the stars do, at 92 against 94. SaleCell never shows both in the same
    // state.
    return ScreenPart("Official").At({0, 0}, {20, 92}, {36, 36}).With("UIImage", Picture("Glyph_Member", blue));
}

// Begins at 88, which is 10 above the price, as that ends at 18 + 60 = 78.
ScreenPart Size() {
    return ScreenPart("Size")
        .At({1, 0}, {-20, 88}, {116, 44})
        .With("UIImage", Plate(inner, 22, unseen))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {12, 0}, {26, 26}).With("UIImage", Picture("Glyph_Tile", calm)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {46, 0}, {60, 38}).With("UIText", FittingWords(text, 26, "MiddleLeft")));
}

// Hidden because these are originals for the list and lie within its content.
ScreenPart Column(const char* name, float width) {
    return ScreenPart(name).At({0, 0.5f}, {}, {width, columnHeight}).Hidden();
}

ScreenPart Columns() {
    // Two halves and the gap between them fill a column exactly: one of 620 with a gap of 20 would
    // give 300 each. The double one is as wide as two columns and their gap, so it keeps step with
    // the others.
    constexpr float half = (columnHeight - cellGap) / 2;
    ScreenPart normal = Column("Normal", cellWidth), halves = Column("Half", cellWidth),
               wide = Column("Double", 2 * cellWidth + cellGap);
    // The group presenter takes a list of cells, so the list can treat a column with one cell like
    // the one with two.
    normal.With("UIBlueprintMarketGroupCellPresenter", R"({"_presenters":["@/Cell"]})")
        .Add(SaleCell("Cell", {cellWidth, columnHeight}));
    wide.With("UIBlueprintMarketGroupCellPresenter", R"({"_presenters":["@/Cell"]})")
        .Add(SaleCell("Cell", {2 * cellWidth + cellGap, columnHeight}));
    halves.With("UIBlueprintMarketGroupCellPresenter", R"({"_presenters":["@/Upper","@/Lower"]})")
        .Add(SaleCell("Upper", {cellWidth, half}).At({0.5f, 1}, {}, {cellWidth, half}))
        .Add(SaleCell("Lower", {cellWidth, half}).At({0.5f, 0}, {}, {cellWidth, half}));
    return ScreenPart("Content")
        .At({0, 0.5f}, {}, {10, columnHeight})
        .Add(std::move(normal))
        .Add(std::move(halves))
        .Add(std::move(wide))
        .Add(Column("More", 160).Add(Wheel()));
}

}

// Puts the key behind the prefix that the texts of this magazine share: Title becomes
// BlueprintMagazine.Title before Localized gets it.
std::string BlueprintCards::Phrase(std::string_view key) { return Localized(fmt::format("BlueprintMagazine.{}", key)); }

ScreenPart BlueprintCards::Sky(const char* name, float radius) {
    return ScreenPart(name)
        .With("UIImage", Plate(white, radius, unseen))
        .With("GradientEffect", R"({"FirstColor":"#BFE2F7FF","SecondColor":"#DDF0E0FF"})");
}

// The size is given at once because cells come in three shapes. The window loses 204 of the height
// and moves up by 88, which leaves 102 - 88 = 14 above it and 102 + 88 = 190 below for name,
// stars, likes, size and price. That part does not shrink, so in a half column the window gets
// what remains.
ScreenPart BlueprintCards::SaleCell(const char* name, Vector2 size) {
    ScreenPart made(name), window = Sky("Window", 20), stars = BlueprintGrade("Stars", 32);
    window.Fill({28, 204}, {0, 88})
        .Add(ScreenPart("Building")
                 .Fill()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("BuildingPreviewImage", R"({"_option":{"IsSnapshot":true}})"))
        .Add(Wheel());
    stars.At({0, 0}, {20, 94}, {160, 32});
    made.At({0.5f, 0.5f}, {}, size).With("UIImage", Plate(card, 28, shadow));
    // The digits given to SeenIn stand for the two states: 10 is seen in the first alone, 01 in
    // the second alone. So the maker's sign gives way to stars and likes. A part with such digits
    // must also be in the list of TwoStates, or nothing would switch it.
    return std::move(
        CallsOnClick(made, component, "HandleOnClick")
            .With("SimpleFSMController", TwoStates({"@/Official:SimpleFSMSetActive", "@/Stars:SimpleFSMSetActive",
                                                    "@/Likes:SimpleFSMSetActive"}))
            .With("UIBlueprintMarketCellPresenter",
                  R"({"_previewImage":"@/Window/Building","_attractionNameText":"@/Name","_blueprintGrade":"@/Stars",
"_loadingImage":"@/Window/Loading","_interactionCountPresenter":"@/Likes","_sizeText":"@/Size/Text","_price":"@/Price",
"_blueprintTypeFSMController":"@"})")
            .Add(std::move(window))
            .Add(ScreenPart("Name")
                     .Share({0, 0}, {1, 0}, {-40, 52}, {0, 160})
                     .With("UIText", FittingWords(text, 34, "MiddleLeft")))
            .Add(SeenIn(Maker(), "10"))
            .Add(SeenIn(std::move(stars), "01"))
            .Add(SeenIn(Likes(), "01"))
            .Add(Size())
            .Add(Price()));
}

ScreenPart BlueprintCards::SaleList(const char* name) {
    ScreenPart view("View");
    view.Fill().Add(Columns());
    // The templates are the children that Columns makes, found by name, in the order Normal, Half,
    // Double, More. Whoever picks a template by its number depends on that order. The gap is
    // written once and used four times through {0}, and it is the same that the double column
    // counts with.
    return ScreenPart(name)
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Vertical":false})")
        .With("ListView", fmt::format(R"({{"DistanceForNew":600,"ItemTemplates":[
{{"Original":"@/View/Content/Normal","Padding":{0}}},{{"Original":"@/View/Content/Half","Padding":{0}}},
{{"Original":"@/View/Content/Double","Padding":{0}}},{{"Original":"@/View/Content/More","Padding":{0}}}]}})",
                                      cellGap))
        .Add(std::move(view));
}

}
