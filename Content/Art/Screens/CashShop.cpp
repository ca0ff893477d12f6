/*
 * Builds the shop panel, the contents of several of its tabs, and the badge and banner that lead
 * to the shop from the village. The panel holds a tab button group and an empty root for cards;
 * for each kind of tab it names the screen to use as a template. Those names, and the cell
 * template UICashShopPackageCell, are plain strings that have to match the names under which
 * screens are registered. Roots have an empty name, and paths from the root begin with the name of
 * a child.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CashShopParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The shop, its tabs, and what leads to it from the village.
namespace Nimb::Content {

using namespace ScreenKit;
using CashShopParts::cardSize;

namespace {

constexpr float tabWidth = 288;

// Sideways. They are as long as what is in them.
ScreenPart Line(const char* name, std::string_view padding) {
    // The padding is put between the braces of a JSON object, so an empty string gives
    // "Padding":{} and is valid. The width of 100 is a mere start, as the size fitter replaces it
    // with the preferred width.
    return ScreenPart(name)
        .At({0, 0.5f}, {}, {100, cardSize.y})
        .With("HorizontalLayoutGroup", fmt::format(R"({{"ChildAlignment":"MiddleLeft","Spacing":24,"Padding":{{{}}},
"ControlWidth":false,"ControlHeight":false}})",
                                                   padding))
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})");
}

// The content has to be named "Content", since the scroll rectangle looks for View/Content. Extra
// fields follow the cell template directly, so they must begin with a comma or be empty.
ScreenPart CardList(std::string_view component, std::string_view fields, ScreenPart content) {
    ScreenPart view("View"), list("");
    view.Fill().With("RectangleMask", "{}").Add(std::move(content));
    return list.Fill()
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"View/Content","Viewport":"View","Vertical":false})")
        .With(component, fmt::format(R"({{"_scrollRect":".","_cellTemplate":"UICashShopPackageCell"{}}})", fields))
        .Add(std::move(view));
}

constexpr std::string_view cardEdge = R"("Left":32,"Right":32)";
ScreenPart Cards() { return CardList("UICashShopPackageListTabPresenter", "", Line("Content", cardEdge)); }

// Two lines lie inside a third, so that packages and advertisements have roots of their own but
// scroll as one. The inner lines get no padding, or the margin of 32 would be added again within
// the row.
ScreenPart CurrencyCards() {
    return CardList("UICashShopCurrencyTabPresenter",
                    R"(,"_currencyContentRoot":"View/Content/Currencies",
"_advertisementContentRoot":"View/Content/Advertisements")",
                    Line("Content", cardEdge).Add(Line("Currencies", "")).Add(Line("Advertisements", "")));
}

ScreenPart SingleCard() {
    // There is nothing to scroll here: the presenter gets a root of exactly one card's size, in
    // the middle of the tab.
    ScreenPart tab("");
    return tab.Fill()
        .With("UICashShopSpecialTabPresenter", R"({"_cardRoot":"Card","_cellTemplate":"UICashShopPackageCell"})")
        .Add(ScreenPart("Card").At({0.5f, 0.5f}, {}, cardSize));
}

ScreenPart Tab() {
    // This part is a template for the button group, therefore hidden. One controller drives three
    // colour components, so plate, text and icon change together: a paper plate with dark text
    // turns blue with white text. The text starts at 78 and is 190 wide, which leaves 20 at the
    // right end.
    return ScreenPart("Tab")
        .At({0, 1}, {}, {tabWidth, 80})
        .Hidden()
        .With("UIImage", Plate(paper, 40, shadow))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_text":"@/Text","_icon":"@/Icon","_new":"@/New","_greenDot":"@/Free",
"_advertisementDot":"@/Advertisement")"))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Icon:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(paper, blue))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {24, 0}, {44, 44})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {78, 0}, {tabWidth - 98, 48})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft"))
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red))
        .Add(Dot("Free", green))
        .Add(Dot("Advertisement", orange));
}

ScreenPart Tabs() {
    return ScreenPart("Tabs")
        .At({0, 1}, {}, {1800, 80})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":12,"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", R"({"_tabTemplate":"@/Tab"})")
        .Add(Tab());
}

// A template for each kind of tab.
std::string TabTemplates() {
    // Several kinds may share a template: Recommend, HotDeal and TimeDeal all give
    // UICashShopPackageListTab. The first name is the type that is written out, the second goes
    // into the middle of the template's name.
    constexpr std::pair<const char*, const char*> kinds[] = {{"Recommend", "PackageList"}, {"HotDeal", "PackageList"},
                                                             {"TimeDeal", "PackageList"},  {"Currency", "Currency"},
                                                             {"MonthlyDeals", "Periodic"}, {"Membership", "Membership"},
                                                             {"Special", "Special"}};
    std::string templates;
    for (const auto& [key, name] : kinds) {
        // The comma goes before an entry and is left out while the list is still empty, so the
        // result fits between the brackets of a JSON array.
        templates +=
            fmt::format(R"({}{{"Type":"{}","Template":"UICashShop{}Tab"}})", templates.empty() ? "" : ",", key, name);
    }
    return templates;
}

ScreenPart ShopPanel() {
    using enum Currency;
    ScreenPart body("Body");
    // Cards run out at the edges of the screen.
    body.Add(Tabs()).Add(ScreenPart("Cards").Fill({-edge * 2, 104}, {0, -52}));
    return Panel("UICashShopPanelPresenter",
                 fmt::format(R"({{"_tabButtonGroup":"Content/Body/Tabs","_contentRoot":"Content/Body/Cards",
"_contentTemplates":[{}]}})",
                             TabTemplates()),
                 "Term.Shop", std::move(body), {Crystal, BlockPiece, GreenEssence});
}

ScreenPart HudBadge() {
    return ScreenPart("")
        .Fill()
        .With("UICashShopGlobalDotPresenter",
              R"({"_newDotGO":"New","_greenDotGO":"Free","_advertisementDotGo":"Advertisement"})")
        .Add(Dot("New", red))
        .Add(Dot("Free", green))
        .Add(Dot("Advertisement", orange));
}

ScreenPart PackageButton(const char* name) {
    // The name also ends the source that is reported for a visit, so "Banner" gives PackageBanner.
    // Both buttons start hidden, and the group presenter in HudBanner holds them.
    ScreenPart button(name);
    button.Fill()
        .Hidden()
        .With("UIImage", Plate(paper, 40, shadow))
        .With("UICashShopRoamingModeButtonPresenter",
              fmt::format(R"({{"_image":"@/Package","_visitCashShopSource":"Package{}"}})", name))
        .Add(ScreenPart("Package")
                 .Fill({16, 16})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
    return std::move(CallsOnClick(button, "@:UICashShopRoamingModeButtonPresenter", "HandleOnClick"));
}

ScreenPart HudBanner() {
    return ScreenPart("")
        .Fill()
        .With("LayoutElement", "{}")
        .With("UICashShopRoamingModeButtonGroupPresenter",
              R"({"_iconButton":"Button","_bannerButton":"Banner","_layoutElement":"."})")
        .Add(PackageButton("Button"))
        .Add(PackageButton("Banner"));
}

// The tab names here are those that TabTemplates puts together, such as UICashShopCurrencyTab for
// "Currency". Change them in both places.
const RegisterScreens cashShop([](ScreenFolder& screens) {
    screens.Add("UICashShopPanel", ShopPanel());
    screens.Add("UICashShopPackageListTab", Cards());
    screens.Add("UICashShopCurrencyTab", CurrencyCards());
    screens.Add("UICashShopSpecialTab", SingleCard());
    screens.Add("UIHudBadge_Shop", HudBadge());
    screens.Add("UIShopBanner", HudBanner());
});

}

}
