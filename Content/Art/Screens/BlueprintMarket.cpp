/*
 * Puts together a creator's market panel and a market button for walks, then files both under
 * their names. The panel holds a list that scrolls sideways, the owner's plate, a sort choice and
 * an amount. No data is filled in here: parts get names, and the fields of the presenters find
 * them by path. A path with "@" starts at the part that holds the component, others at the root of
 * the screen, so a renamed part needs its paths changed too.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlueprintCards.h"
#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/StudioParts.h"

// All that one creator sells.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;
using BlueprintCards::cellGap, BlueprintCards::cellWidth, BlueprintCards::columnHeight;

namespace {

// The four templates of the list start from this. They stay hidden, since the list names them as
// originals for its items.
ScreenPart Cell(const char* name, float width) {
    return BlueprintCards::SaleCell(name, {width, columnHeight}).At({0, 0.5f}, {}, {width, columnHeight}).Hidden();
}

// The ribbon is 28 narrower than the cell, so it follows the width it is given, usual or wide.
ScreenPart BestSeller(const char* name, float width) {
    return Cell(name, width)
        .Add(ScreenPart("Ribbon")
                 .At({0.5f, 1}, {0, -14}, {width - 28, 64})
                 .With("UIImage", Plate(orange, 20, unseen))
                 .Add(Says("Text", "PublishedBlueprint.BestSeller", {white, 32}).Fill({30, 12})));
}

ScreenPart List() {
    // Two usual cells and the gap between them, so that a wide cell ends where the second of two
    // usual ones would.
    constexpr float wideWidth = 2 * cellWidth + cellGap;
    ScreenPart view("View"), content("Content");
    content.At({0, 0.5f}, {}, {10, columnHeight})
        .With("MovingDetectBehaviour", "{}")
        .Add(Cell("Usual", cellWidth))
        .Add(BestSeller("Best", cellWidth))
        .Add(Cell("Wide", wideWidth))
        .Add(BestSeller("WideBest", wideWidth));
    view.Fill().Add(std::move(content));
    ScreenPart list("List");
    // Fill takes what stays free in sum, then a shift: one edge at either side, and on a screen
    // 1080 high just columnHeight for the cells, moved down by 60. The single argument cellGap
    // goes into all four paddings through {0}.
    list.Fill({2 * edge, 1080 - columnHeight}, {0, -60})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Vertical":false})")
        .With("ListView", fmt::format(R"({{"DistanceForNew":600,"ItemTemplates":[
{{"Original":"@/View/Content/Usual","Padding":{0}}},{{"Original":"@/View/Content/Best","Padding":{0}}},
{{"Original":"@/View/Content/Wide","Padding":{0}}},{{"Original":"@/View/Content/WideBest","Padding":{0}}}]}})",
                                      cellGap))
        .With("UIBlueprintMarketListPresenter", R"({"_listView":"@","_endMovingDetectBehaviour":"@/View/Content",
"_shownIndexPresenter":"@"})")
        .Add(std::move(view));
    return std::move(StudioParts::TellPosition(list));
}

// The avatar ends at 10 + 84 = 94, and both texts begin at 116. They get no words here:
// MarketPanel hands them to its presenter as the owner's text and the amount of blueprints.
ScreenPart Owner() {
    return ScreenPart("Owner")
        .At({0, 1}, {156, -32}, {620, 104})
        .With("UIImage", Plate(paper, 52, shadow))
        .With("PipelineDefComponent", Pipes({FillAvatar("@/Avatar")}))
        .With("UIUserProfilePresenter", R"({"_pipeline":"@"})")
        .Add(FramedAvatar({0, 0.5f}, {10, 0}, 84))
        .Add(ScreenPart("Name").At({0, 1}, {116, -10}, {470, 46}).With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(
            ScreenPart("Count").At({0, 0}, {116, 10}, {470, 36}).With("UIText", FittingWords(muted, 26, "MiddleLeft")));
}

ScreenPart MarketPanel() {
    ScreenPart content("Content");
    content.Add(List())
        .Add(Owner())
        .Add(StudioParts::SortOrder({-edge - 260, -44}))
        .Add(Amount("BlockPiece", "Block", orange, {-edge - 12, -55}));
    // BlockPiece is named twice, for the part that shows the amount and for its pipe. The two have
    // to agree.
    return ConnectPipes(
        MeadowPanel(
            "UIBlueprintMarketPanelPresenter",
            R"({"_listPresenter":"Content/List","_sortDropDown":"Content/Sort","_blueprintAmountText":"Content/Owner/Count",
"_marketOwnerText":"Content/Owner/Name","_userProfilePresenter":"Content/Owner"})",
            std::move(content)),
        {AmountPipe("BlockPiece")});
}

// For those who walk through a creator's village.
ScreenPart WalkButton() {
    ScreenPart button("Button");
    // The button begins hidden inside a root that is not, and the initializer on that root holds
    // its path.
    button.Fill()
        .Hidden()
        .With("UIImage", Plate(paper, 32, shadow))
        .With("SimpleFSMController", TwoStates({"@/Glyph:SimpleFSMGraphicColor"}))
        .Add(Glyph("Blueprint", blue, 44).With("SimpleFSMGraphicColor", TwoColors(blue, locked)));
    MakeButton(button, "WalkMarketButton", "UIBlueprintMarketButton", R"({"_fsmController":"@"})");
    return ScreenPart("")
        .Fill()
        .With("BlueprintMarketButtonInitializerOnPipoControlMode", R"({"_button":"Button"})")
        .Add(std::move(button));
}

// The screens are built when this function is called with a folder, not where it is written down.
const RegisterScreens blueprintMarket([](ScreenFolder& screens) {
    screens.Add("UIWalkMarketButton", WalkButton());
    screens.Add("UIBlueprintMarketPanel", MarketPanel());
});

}

}
