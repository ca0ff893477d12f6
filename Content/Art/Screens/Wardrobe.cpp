/*
 * Puts the wardrobe together from the pieces in WardrobeParts and registers it as a popup, along
 * with a small badge for new clothes. The card on the right has two pages, clothes and looks, of
 * which a two-state controller shows one. Within a page, tabs choose a category, and a second
 * controller decides which lists are seen. One presenter on "Content" ties it all together through
 * paths, so the names of parts at every level belong to its contract. In the strings of states,
 * each character stands for one state, and "1" means seen.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WardrobeParts.h"

// Where the player dresses his own Pipo.
namespace Nimb::Content {

using namespace WardrobeParts;

namespace {

// Counted from the root of the screen. Whoever uses Wardrobe has to put its "Content" directly
// below the root, or the page buttons and the reset button find no presenter.
constexpr std::string_view presenter = "Content:UIMypoCustomizePresenter";
// The tabs end 204 below the upper edge of the card, so a list that begins at 224 stays 20 clear
// of them.
constexpr float side = 32, listTop = 224, colorsHeight = 132;

// The name does three jobs: it names the part, completes the handler, as in HandleOnClickCostume,
// and is the key of the text. The plate is nearly transparent but still gives the tap something to
// hit.
ScreenPart PageButton(const char* name, float position) {
    ScreenPart button(name);
    button.At({0, 1}, {position, -28}, {300, 84}).With("UIImage", Plate("#FFFFFF01", 42));
    CallsOnClick(button, presenter, fmt::format("HandleOnClick{}", name));
    return button.Add(ScreenPart("Text")
                          .Fill({24, 12})
                          .With("UIText", FittingWords(text, 36, "MiddleCenter"))
                          .With("LocalizedText", Said(name)));
}

// Lies behind the word of the page that is shown.
ScreenPart PageMark(const char* name, float position, std::string_view states) {
    // The mark is 180 wide under a button of 300, so 60 on each side centers it. It takes up the
    // lowest 8 of the button, from -104 to -112.
    return SeenIn(
        ScreenPart(name).At({0, 1}, {position + 60, -104}, {180, 8}).With("UIImage", Plate(orange, 4, unseen)), states);
}

// The dot's fields say which category it watches. The tab for everything leaves the category out.
CardTabPlan CostumeTab(std::string_view name, std::string_view sign, std::string_view dot) {
    return {name, sign, 210, "UICostumeNewDotPresenter", dot};
}

// Makes a list of round color cells for hair or skin. The component looks for its grid on the same
// part, so the caller has to add a GridView to what this returns, with "@/Color" as the template.
ScreenPart Colors(const char* name, std::string_view component, ScrollWay way) {
    ScreenPart cell("Color");
    cell.At({0, 1}, {}, {100, 100})
        .Hidden()
        .With("UIImage", Plate("#FFFFFF01", 50))
        .With("SimpleFSMController", TwoStates({"@/Chosen:SimpleFSMSetActive"}))
        .With("UIMypoColorCellPresenter", R"({"_selectFSMController":"@","_iconImage":"@/Icon"})")
        .Add(SeenIn(ScreenPart("Chosen").Fill().With("UIImage", Plate(white, 50, Border(blue, 7))), "01"))
        .Add(ScreenPart("Icon")
                 .Fill({24, 24})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
    CallsOnClick(cell, "@:UIMypoColorCellPresenter", "HandleOnClick");
    return ScrollView(name, component, R"({"_loopGridView":"@"})", way).Add(std::move(cell));
}

// The strip is 108 high and stands 24 above the lower edge, with its middle at 78. Together that
// is the 132 of colorsHeight, which CostumePage keeps free below its list.
ScreenPart HairColors() {
    return Colors("HairColors", "UIMypoHairColorListPresenter", ScrollWay::Across)
        .Share({0, 0}, {1, 0}, {-2 * side, 108}, {0, 24 + 54})
        .With("GridView", R"({"ItemTemplates":[{"Original":"@/Color"}],"FixedKind":"RowCount","ItemPadding":[6,0]})");
}

ScreenPart CostumePage() {
    // The states have the same order as the tabs below. Hair colors are seen in the first and the
    // last.
    constexpr States categories{"Hair", "Dress", "Accessory", "All"};
    ScreenPart page("Clothes"), list("Place");
    // Takes 224 off the top and 132 off the bottom: 356 in all, shifted by -46, which makes 178 +
    // 46 above and 178 - 46 below. The lower space stays free even when the hair colors are
    // hidden. Their controller sits on the list while they are beside it, so the path to them
    // starts at the root and contains the names of card and page.
    list.Fill({2 * side, listTop + colorsHeight}, {0, (colorsHeight - listTop) / 2})
        .Add(CostumeList({"UIMypoCostumeItemListPresenter", fmt::format(R"(,"_categoryFSMController":"@"{})", byParts),
                          "UICostumeItemGroupCellPresenter"},
                         [] { return CostumeCell("UIMypoCostumeItemCellPresenter", R"(,"_newBadge":"@/New")"); })
                 .With("SimpleFSMController",
                       categories.Switch({"Content/Card/Clothes/HairColors:SimpleFSMSetActive"})));
    return page.Fill()
        .Add(CardTabs(
            "Kinds",
            {CostumeTab("Hair", "Hair", R"({"_badge":"@/New","_useCategory":true,"_categoryType":"Hair"})"),
             CostumeTab("Dress", "Costume", R"({"_badge":"@/New","_useCategory":true,"_categoryType":"Dress"})"),
             CostumeTab("Accessory", "Special",
                        R"({"_badge":"@/New","_useCategory":true,"_categoryType":"Accessory"})"),
             CostumeTab("All", "Apps", R"({"_badge":"@/New"})")}))
        .Add(std::move(list))
        .Add(categories.Show(HairColors(), {"Hair", "All"}));
}

ScreenPart FaceParts() {
    ScreenPart cell("Part");
    // The local part hides the color of the same name, which is why the color is written as
    // ScreenLooks::cell here.
    cell.At({0, 1}, {}, {cellSize, cellSize})
        .Hidden()
        .With("UIImage", Plate(ScreenLooks::cell, 28))
        .With("SimpleFSMController", TwoStates({"@/Chosen:SimpleFSMSetActive"}))
        .With("UIMypoCustomizeItemCellPresenter", R"({"_meshRender":"@/Mesh","_selectFSMController":"@"})")
        .Add(SeenIn(ScreenPart("Chosen").Fill({-8, -8}).With(
                        "UIImage", Plate(ScreenLooks::cell, 32, fmt::format("{},{}", unseen, Border(blue, 6)))),
                    "01"))
        .Add(ScreenPart("Mesh")
                 .Fill({24, 24})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[1.9,1.9,1.9],"EulerAngle":[0,180,0]})")
                 .With("PreviewLight", "{}"));
    CallsOnClick(cell, "@:UIMypoCustomizeItemCellPresenter", "HandleOnClick");
    return ScrollView("Parts", "GridView",
                      R"({"ItemTemplates":[{"Original":"@/Part"}],"FixedCount":4,"ItemPadding":[16,16],
"Padding":{"Left":12,"Top":12,"Bottom":24}})")
        .Fill()
        .Add(std::move(cell));
}

// Skin has a list of its own, while eyebrows, eyes and mouths share one grid that stays visible
// across those three states. Both lists lie below the part with the controller, so paths from "@"
// are enough.
ScreenPart BodyPage() {
    constexpr States categories{"SkinColor", "Eyebrow", "Eye", "Mouth"};
    ScreenPart page("Looks"), choices("Choices");
    // The whole 224 comes off the top: half by the smaller size and half by the shift, so the
    // lower edge stays where it was.
    choices.Fill({2 * side, listTop}, {0, -listTop / 2})
        .With("SimpleFSMController", categories.Switch({"@/Skin:SimpleFSMSetActive", "@/Parts:SimpleFSMSetActive"}))
        .With("UIMypoCustomizeItemListPresenter",
              R"({"_categoryFSMController":"@","_mypoSkinColorListPresenter":"@/Skin","_loopGridView":"@/Parts"})")
        .Add(categories.Show(Colors("Skin", "UIMypoSkinColorListPresenter", ScrollWay::Down)
                                 .Fill()
                                 .With("GridView", R"({"ItemTemplates":[{"Original":"@/Color"}],"FixedCount":6,
"ItemPadding":[44,32],"Padding":{"Left":24,"Top":24,"Bottom":24}})"),
                             {"SkinColor"}))
        .Add(categories.Show(FaceParts(), {"Eyebrow", "Eye", "Mouth"}));
    // These tabs name no component for the dot, so CardTab attaches none.
    return page.Fill()
        .Add(CardTabs("Kinds", {{"Skin", "Avatar"}, {"Eyebrow", "Up"}, {"Eye", "Eye"}, {"Mouth", "Happiness"}}))
        .Add(std::move(choices));
}

// Slots and card stand equally far from their edges of the screen, so half the difference of their
// widths moves the button to the middle of the space between them, under the figure.
ScreenPart ResetButton() {
    ScreenPart reset("Reset");
    reset.At({0.5f, 0}, {(slotSize - cardWidth) / 2, 32}, {280, 88})
        .With("UIImage", Plate(paper, 44, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {30, 0}, {44, 44}).With("UIImage", Picture("Glyph_Undo", calm)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {84, 0}, {166, 48})
                 .With("UIText", FittingWords(text, 30, "MiddleCenter"))
                 .With("LocalizedText", Said("Reset")));
    // Seen in the second state of the controller on "Content", which the presenter gets as
    // _customizeModifiedFSMController.
    return SeenIn(std::move(CallsOnClick(reset, presenter, "HandleOnClickResetCustomize")), "01");
}

ScreenPart LeaveWardrobe() {
    ScreenPart button("Leave");
    button.At({0, 1}, {32, -32}, {104, 104}).With("UIImage", Plate(paper, 32, shadow)).Add(Glyph("Back", blue, 44));
    return std::move(MakeButton(button, "WardrobeLeave", "PopupCloseActionBehaviour", "{}", "Execute"));
}

}

// The way out comes from the caller, so the same wardrobe can stand in other screens. Since the
// header declares this function, it is defined between the two unnamed namespaces and not inside
// one.
ScreenPart WardrobeParts::Wardrobe(ScreenPart leave) {
    ScreenPart card = Card(), content("Content");
    // The first state shows the clothes with the first mark, the second the looks with the second.
    // A part that is to change with the page needs both an entry here and its own SeenIn.
    card.With("SimpleFSMController", TwoStates({"@/Clothes:SimpleFSMSetActive", "@/Looks:SimpleFSMSetActive",
                                                "@/FirstMark:SimpleFSMSetActive", "@/SecondMark:SimpleFSMSetActive"}))
        .Add(PageButton("Costume", side))
        .Add(PageButton("Customize", side + 316))
        .Add(PageMark("FirstMark", side, "10"))
        .Add(PageMark("SecondMark", side + 316, "01"))
        .Add(SeenIn(CostumePage(), "10"))
        .Add(SeenIn(BodyPage(), "01"));
    // Later parts are drawn over earlier ones, so the figure comes first and the card last. "List"
    // at the end of the path is the name CostumeList gives its scroll view.
    return std::move(
        content.Fill()
            .With("SafeArea", safeArea)
            .With("SimpleFSMController", TwoStates({"@/Reset:SimpleFSMSetActive"}))
            .With("UIMypoCustomizePresenter",
                  R"({"_contentsFSMController":"@/Card","_customizeModifiedFSMController":"@","_pipo":"@/Figure",
"_mypoCostumeSlotListPresenter":"@/Slots","_mypoCostumeItemListPresenter":"@/Card/Clothes/Place/List",
"_mypoHairColorListPresenter":"@/Card/Clothes/HairColors","_mypoCustomizeItemListPresenter":"@/Card/Looks/Choices",
"_costumeTabButtonGroup":"@/Card/Clothes/Kinds","_customizeTabButtonGroup":"@/Card/Looks/Kinds"})")
            .Add(Figure())
            .Add(std::move(leave))
            .Add(Title("Wardrobe"))
            .Add(Slots(
                "UIMypoCostumeSlotListPresenter", "_slotPresenters",
                [](std::string_view part) {
                    return Slot(
                        part, "UIMypoCostumeSlotPresenter",
                        R"("_uiContentsLoaderCostume":"@/Costume","_slotFSMController":"@","_selectedObj":"@/Chosen")");
                }))
            .Add(ResetButton())
            .Add(std::move(card)));
}

namespace {

// The room is added first and so lies behind everything else.
ScreenPart WardrobePopup() {
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UserProfilePopupInstaller", "{}")
        .With("UIMypoCustomizePopupPresenter", R"({"_mypoCustomizePresenter":"Content"})")
        .Add(Room())
        .Add(Wardrobe(LeaveWardrobe()));
}

// Without a category, like the dot on the tab for everything.
ScreenPart NewClothes() {
    return ScreenPart("").Fill().With("UICostumeNewDotPresenter", R"({"_badge":"New"})").Add(Dot("New", red));
}

const RegisterScreens wardrobe([](ScreenFolder& screens) {
    screens.Add("UIMypoCustomizePopup", WardrobePopup());
    screens.Add("UIHudBadge_Wardrobe", NewClothes());
});

}

}
