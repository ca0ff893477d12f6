/*
 * Registers a panel with one card for each kind of building, a badge with two dots, and a popup
 * that lists the special blocks the player lacks. The type of a card decides which count, lock,
 * dots and operation it gets, and a click asks the presenter of the panel to open the catalog of
 * that type. The popup keeps one hidden cell as the pattern for its rows. Presenters find their
 * parts by path, so the names of cards and counters belong to the wiring.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The ways into the catalogs of buildings, and the question before one leaves them.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;

namespace {

// The parts of a card and the row of cards take their widths from this. The window, for example,
// is 380 - 48 = 332 wide, which leaves 24 at each side, as much as above it.
constexpr Vector2 cardSize{380, 440};

// The dots stand for what is new in there.
// Says what is counted: blueprints, or the kinds of buildings that are open already.
ScreenPart Count(std::string_view key) {
    // Empty at first; UIElementAmount beside it gets this text to write the number into.
    const std::string number = Words("", muted, 32, "MiddleLeft");
    // The layout group keeps the label and the number centered as a pair, however many digits the
    // number has.
    return ScreenPart("Counted")
        .At({0.5f, 0}, {0, 34}, {cardSize.x - 40, 46})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":12})")
        .Add(ScreenPart("Label").With("UIText", Words("", muted, 28, "MiddleRight")).With("LocalizedText", Said(key)))
        .Add(ScreenPart("Count").With("UIText", number).With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

// Attractions are the exception among the types: they count blueprints instead of unlocked kinds,
// and their dots come from a presenter that is given neither a type nor a green dot.
ScreenPart Kind(const char* name, std::string_view type, std::string_view sign, std::string_view color,
                std::string_view dots, std::string_view title) {
    ScreenPart kind(name);
    // Name and type both end up in identifiers: Shops and Shop give "CatalogShops", "BuildShop"
    // and "OpenBuildingCatalogByShop". The locked cover lies in the window, over the sign, so the
    // title below stays readable. Of the two texts for the dots only the second is formatted,
    // which is why the first has single braces.
    kind.With("UIImage", Plate(card, 44, shadow))
        .With("LayoutElement", fmt::format(R"({{"PreferredWidth":{},"PreferredHeight":{}}})", cardSize.x, cardSize.y))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"Catalog{}"}})", name))
        .Add(ScreenPart("Window")
                 .At({0.5f, 1}, {0, -24}, {cardSize.x - 48, 236})
                 .With("UIImage", Plate(color, 30, R"("RaycastTarget":false)"))
                 .Add(ScreenPart("Sign")
                          .At({0.5f, 0.5f}, {}, {136, 136})
                          .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)))
                 .Add(LockedCover(fmt::format("Build{}", type), 30, 110)))
        .Add(ScreenPart("Title")
                 .At({0.5f, 0}, {0, 92}, {cardSize.x - 60, 56})
                 .With("UIText", FittingWords(text, 38, "MiddleCenter"))
                 .With("LocalizedText", Said(title)))
        .Add(Count(type == "Attraction" ? "Blueprints" : "Unlocked"))
        .Add(NewMark("New"))
        .Add(Dot("Green", green))
        .With(dots, dots == "UIBlueprintCheckRedDotPresenter"
                        ? R"({"_dot":"@/New"})"
                        : fmt::format(R"({{"_buildingType":"{}","_dot":"@/New","_greenDot":"@/Green"}})", type));
    return std::move(
        CallsOnClick(kind, ".:UIBuildingCatalogBridgePanelPresenter", fmt::format("OpenBuildingCatalogBy{}", type)));
}

ScreenPart BridgePanel() {
    constexpr std::string_view buildingDots = "UIBuildingTypeUnlockableRedDotPresenter";
    ScreenPart content("Content"), kinds("Kinds"), title = SignedTitle(420);
    title
        .Add(ScreenPart("Words")
                 .At({0, 0.5f}, {86, 0}, {304, 52})
                 .With("UIText", FittingWords(text, 34, "MiddleLeft"))
                 .With("LocalizedText", Translated("Build")))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {46, 46}).With("UIImage", Picture("Glyph_Build", orange)));
    // Four cards and three gaps make 4 * 380 + 3 * 40 = 1640. Another card needs both numbers
    // raised.
    kinds.At({0.5f, 0.5f}, {0, -30}, {4 * cardSize.x + 3 * 40, cardSize.y})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":40})")
        .Add(Kind("Attractions", "Attraction", "Castle", "#F2A23AFF", "UIBlueprintCheckRedDotPresenter",
                  "TitleAttraction"))
        .Add(Kind("Residences", "Residence", "Home", "#4CAF6AFF", buildingDots, "TitleResidence"))
        .Add(Kind("Shops", "Shop", "Shop", "#E8625AFF", buildingDots, "TitleShop"))
        .Add(Kind("Specials", "Special", "Special", "#2F80C9FF", buildingDots, "TitleSpecial"));
    content.Add(std::move(title)).Add(std::move(kinds));
    // The paths to the counters run through the names of the cards, so a card such as Shops cannot
    // be renamed without changing its path here.
    return MeadowPanel(
        "UIBuildingCatalogBridgePanelPresenter",
        R"({"_blueprintCount":"Content/Kinds/Attractions/Counted/Count","_residenceCount":"Content/Kinds/Residences/Counted/Count",
"_shopCount":"Content/Kinds/Shops/Counted/Count","_specialCount":"Content/Kinds/Specials/Counted/Count"})",
        std::move(content));
}

// Over the Build button of the head-up display.
ScreenPart BuildBadge() {
    // Fills whatever it is placed on. The list holds the three types whose cards use the dots by
    // building type; attractions have a presenter of their own for that on their card.
    return ScreenPart("")
        .Fill()
        .With("UIBuildingCatalogRedDotPresenter",
              R"({"_newDot":"New","_greenDot":"Green","_buildingTypes":["Special","Residence","Shop"]})")
        .Add(Dot("New", red))
        .Add(Dot("Green", green));
}

ScreenPart MissingBlockCell() {
    ScreenPart cell("Cell");
    // Hidden because the list uses it only as the pattern for its rows. Counted from the right,
    // the amount takes 28 to 108 and the grade 118 to 174. The name ends at 446 of 640, which
    // leaves 20 before the grade.
    cell.At({0.5f, 1}, {}, {640, 108})
        .Hidden()
        .With("UIImage", Plate(inner, 26, R"("RaycastTarget":false)"))
        .With("UINotEnoughSpecialBlockCellPresenter",
              R"({"_itemInfo":"@","_gradeBadge":"@/Grade","_amountText":"@/Amount"})")
        .With("UIContentsLoaderItemInfo", R"({"_nameText":"@/Name","_icon":"@/Icon"})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {14, 0}, {84, 84})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(ScreenPart("Name").At({0, 0.5f}, {116, 0}, {330, 50}).With("UIText", FittingWords(text, 30, "MiddleLeft")))
        .Add(ScreenPart("Grade")
                 .At({1, 0.5f}, {-118, 0}, {56, 56})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})")
                 .With("UIElementBlockGradeBadge", R"({"_imageAsync":"@"})"))
        .Add(ScreenPart("Amount")
                 .At({1, 0.5f}, {-28, 0}, {80, 50})
                 .With("UIText", FittingWords(red, 34, "MiddleRight")));
    return cell;
}

ScreenPart MissingBlocks() {
    // The height of 468 holds exactly four rows: 4 * 108 + 3 * 12. The controller enables the
    // ScrollRect in its first state and disables it in the second, and the presenter reaches it as
    // _scrollFSMController. Original has to name the path of the cell inside the scroll view.
    return ScrollView("List", "ListView", R"({"ItemTemplates":[{"Original":"@/View/Content/Cell","Padding":12}]})",
                      ScreenPart("Content").At({0, 1}, {}, {640, 10}).Add(MissingBlockCell()))
        .At({0.5f, 1}, {0, -190}, {640, 468})
        .With("SimpleFSMComponentEnabled",
              R"({"_target":"@:ScrollRect","StateDefs":[{"Enabled":true},{"Enabled":false}]})")
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMComponentEnabled"}));
}

ScreenPart MissingBlocksPopup() {
    // Used for the component on the root and for the target of the click, which have to be the
    // same.
    constexpr std::string_view popup = "UINotEnoughSpecialBlockPopupPresenter";
    ScreenPart card("Card"), build("Build");
    build.At({0.5f, 0}, {0, 36}, {400, 104})
        .With("UIImage", Plate(orange, 32, shadow))
        .Add(ScreenPart("Label")
                 .Fill({40, 20})
                 .With("UIText", FittingWords(white, 38, "MiddleCenter"))
                 .With("LocalizedText", Said("BuildConstruct")));
    // The key names both the part and its text. A height of 1.4 times the size leaves room for the
    // letters: 42 gives 58.8, so the title ends 102.8 below the top, before the next line at 116.
    const auto line = [](const char* key, float height, float size, std::string_view color) {
        return ScreenPart(key)
            .At({0.5f, 1}, {0, height}, {640, size * 1.4f})
            .With("UIText", FittingWords(color, size, "MiddleCenter"))
            .With("LocalizedText", Said(key));
    };
    // The list ends 190 + 468 = 658 below the top, and the button starts at 840 - 36 - 104 = 700,
    // so 42 stay free between them. A higher list needs a higher card.
    card.At({0.5f, 0.5f}, {}, {740, 840})
        .With("UIImage", Plate("#FFFDF7FF", 44, shadow))
        .Add(line("MissingBlocks", -44, 42, text))
        .Add(line("MissingBlocksDesc", -116, 28, muted))
        .Add(MissingBlocks())
        .Add(std::move(CallsOnClick(build, fmt::format(".:{}", popup), "OnClickOk")))
        .Add(CloseButton());
    // The paths for the presenter start at this root, so both lead through Card. The list and the
    // controller of its scrolling sit on the same part.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With(popup, R"({"_listView":"Card/List","_scrollFSMController":"Card/List"})")
        .Add(std::move(card));
}

const RegisterScreens buildingCatalogBridge([](ScreenFolder& screens) {
    screens.Add("UIBuildingCatalogBridgePanel", BridgePanel());
    screens.Add("UIHudBadge_Build", BuildBadge());
    screens.Add("UINotEnoughSpecialBlockPopup", MissingBlocksPopup());
});

}

}
