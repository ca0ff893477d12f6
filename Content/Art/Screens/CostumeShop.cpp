/*
 * Describes the clothes shop as trees of screen parts: the shop panel, the popup that asks before
 * buying, the popup that follows a purchase, and a badge with a dot. Small builders make prices,
 * cells, tabs and buttons, and the three large ones assemble them and give the presenter on the
 * root the paths of the parts it drives. Paths starting with "@" count from the part itself,
 * others from the root of the screen, so moving or renaming a part means changing those strings
 * too. The order of the stores, Limited, Mileage, Standard, is shared by the states and the
 * presenter's lists. One registration at the end writes the icon catalog and adds the screens.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WardrobeParts.h"

// The shop for clothes, and what follows a purchase.
namespace Nimb::Content {

using namespace WardrobeParts;

namespace {

// Head and StoreList work out their place from these: of 1180, the tabs take 184 and three margins
// of 32 take 96, which leaves 900 for the lists.
constexpr float shopWidth = 1180, side = 32, tabsWidth = 184, priceHeight = 52;
// The part before the colon is the path, here the root of the screen, and the part after it is the
// component. It fits only screens that have this presenter on their root.
constexpr std::string_view panel = ".:UICostumeShopPanelPresenter";

// The icon is a square 1.2 times the text size, so 30 gives 36. The given colour is used both for
// the text and for the state in which the player has enough; red marks the other one.
ScreenPart Price(const char* name, std::string_view color, float size) {
    return ScreenPart(name)
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":10})")
        .With("UIElementPrice", fmt::format(R"({{"_currencyIcon":"@/Icon","_amountText":"@/Amount","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"{}"}})",
                                            color, red))
        .Add(ScreenPart("Icon")
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("LayoutElement", fmt::format(R"({{"PreferredWidth":{0},"PreferredHeight":{0}}})", size * 1.2f)))
        .Add(ScreenPart("Amount").With("UIText", Words("", color, size, "MiddleCenter")));
}

ScreenPart Owned() {
    return ScreenPart("Owned").Fill().Add(
        ScreenPart("Sign").Fill({0, 10}).With("UIImage", Picture("Glyph_Check", green)));
}

// The strip is 46 high and sits 6 above the bottom edge, which uses up the 52 that StoreList adds
// to the height of the cell.
ScreenPart SaleCell() {
    // The two masks have one digit per state and are opposites, so the check mark and the price
    // are never shown together: the first state is for owned clothes, the second for those on
    // sale.
    ScreenPart sale("Sale");
    sale.At({0.5f, 0}, {0, 6}, {cellSize - 16, priceHeight - 6})
        .With("SimpleFSMController", TwoStates({"@/Owned:SimpleFSMSetActive", "@/Price:SimpleFSMSetActive"}))
        .Add(SeenIn(Owned(), "10"))
        .Add(SeenIn(Price("Price", text, 30).Fill(), "01"));
    // These fields are appended to others, hence the leading comma. Their paths run through Sale,
    // so the name of that part matters here as well.
    return CostumeCell("UICostumeShopItemCellPresenter",
                       R"(,"_simpleFSMController":"@/Sale","_elementPrice":"@/Sale/Price","_newDot":"@/New")")
        .With("SoundPlayOneShotBehaviour", R"({"_soundEventType":"TapEnableButton"})")
        .Add(std::move(sale));
}

// The store's name serves both as the name of the part and as the key of its title. In the height,
// 56 stands for the title of 46 and a gap of 10, and 82 is allowed for each of the three tabs, 302
// together. The layout group does not control the heights of its children, so another tab needs
// the sum changed by hand.
ScreenPart StoreTabs(const char* store) {
    ScreenPart tabs(store);
    return tabs.At({0, 1}, {}, {tabsWidth, 3 * 82 + 56})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperCenter","Spacing":10,"ControlWidth":false,"ControlHeight":false})")
        .Add(ScreenPart("Title")
                 .At({0, 1}, {}, {tabsWidth, 46})
                 .With("UIText", FittingWords(muted, 26, "MiddleCenter"))
                 .With("LocalizedText", Said(store)))
        .Add(CardTab({"Hair", "Hair", tabsWidth}))
        .Add(CardTab({"Dress", "Costume", tabsWidth}))
        .Add(CardTab({"Accessory", "Special", tabsWidth}));
}

ScreenPart ShopTabs() {
    // Turns "Mileage" into the paths of its Hair, Dress and Accessory tabs. Those names must match
    // the ones StoreTabs gives to its tabs.
    const auto list = [](const char* store) {
        return fmt::format(R"(["@/{0}/Hair","@/{0}/Dress","@/{0}/Accessory"])", store);
    };
    return ScreenPart("Kinds")
        .At({0, 1}, {side, -side}, {tabsWidth, 760})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperCenter","Spacing":14,"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", "{}")
        .With("UICostumeShopTabListPresenter",
              fmt::format(R"({{"_tabButtonGroup":"@","_limitedButtons":["@/Limited"],"_mileageButtons":{},
"_standardButtons":{},"_mileageSubTitle":"@/Mileage/Title","_standardSubTitle":"@/Standard/Title"}})",
                          list("Mileage"), list("Standard")))
        .Add(CardTab({"Limited", "Time", tabsWidth}))
        .Add(StoreTabs("Mileage"))
        .Add(StoreTabs("Standard"));
}

// Each kind of store has its own. What is there for a short time needs no order.
constexpr States storeStates{"Limited", "Mileage", "Standard"};

// The store's name picks both the name of the part, such as MileageList, and the one state in
// which it is shown.
ScreenPart StoreList(std::string_view store, std::string_view listFields) {
    // The list is 1180 - 280 = 900 wide and is moved right by 108, so it runs from 248, past the
    // tabs and two margins, to 1148. In height it leaves 116 free above for the head and 156
    // below, where the buy button reaches up to 132.
    return storeStates.Show(
        ScreenPart(fmt::format("{}List", store))
            .Share({0, 0}, {1, 1}, {-tabsWidth - 3 * side, -272}, {(tabsWidth + side) / 2, 20})
            .Add(CostumeList({"UICostumeItemListPresenter", listFields, "UICostumeItemGroupCellPresenter",
                              cellSize + priceHeight, "UICostumeShopPartTitlePresenter",
                              R"(,"_iconImage":"@/Icon","_costumeCategoryIconCatalog":"CostumeCategoryIconCatalog")"},
                             &SaleCell)),
        {store});
}

// Carries the controller that chooses the store. The lists are not its children but its neighbours
// in the card, so their paths are written out from the root, while its own timer is reached
// through "@".
ScreenPart Head() {
    ScreenPart timer("Timer");
    // Only this sign is switched off outside the Limited state. The component that counts the time
    // sits on Head, which those states leave active.
    timer.At({1, 0.5f}, {}, {280, 60})
        .With("UIImage", Plate(inner, 30, unseen))
        .Add(ScreenPart("Text").Fill({32, 8}).With("UIText", FittingWords(red, 28, "MiddleCenter")));
    return ScreenPart("Head")
        .Share({0, 1}, {1, 1}, {-tabsWidth - 3 * side, 64}, {(tabsWidth + side) / 2, -64})
        .With("SimpleFSMController",
              storeStates.Switch({"@/Timer:SimpleFSMSetActive", "Content/Card/LimitedList:SimpleFSMSetActive",
                                  "Content/Card/MileageList:SimpleFSMSetActive",
                                  "Content/Card/StandardList:SimpleFSMSetActive"}))
        // The store closes also while the player looks at another one.
        .With("UIElementTimer", R"({"_text":"@/Timer/Text","_formatStyle":"WithUnitFixedCount2"})")
        .Add(ScreenPart("Title").At({0, 0.5f}, {12, 0}, {540, 60}).With("UIText", FittingWords(text, 40, "MiddleLeft")))
        .Add(storeStates.Show(std::move(timer), {"Limited"}));
}

// Shared by the panel and the purchase popup, so the presenter behind either target must offer the
// same handler name. The part is called Buy whatever the key is, since the panel finds it at
// Content/Card/Buy.
ScreenPart BuyButton(std::string_view target, std::string_view key, float width) {
    ScreenPart buy("Buy");
    buy.At({0.5f, 0}, {0, 28}, {width, 104})
        .With("UIImage", Plate(orange, 36, shadow))
        .Add(ScreenPart("Text")
                 .Fill({40, 16})
                 .With("UIText", FittingWords(white, 40, "MiddleCenter"))
                 .With("LocalizedText", Said(key)));
    return std::move(PaysOnClick(buy, target, "HandleOnClickPurchaseButton"));
}

ScreenPart LeaveShop() {
    ScreenPart button("Leave");
    button.At({0, 1}, {32, -32}, {104, 104}).With("UIImage", Plate(paper, 32, shadow)).Add(Glyph("Back", blue, 44));
    return std::move(MakeButton(button, "CostumeShopLeave", "PanelExitActionBehaviour", "{}", "Execute"));
}

// Given to Slots as a function, which calls for one slot by its part name. Both the panel and the
// popup after a purchase use it.
ScreenPart ShopSlot(std::string_view part) {
    return Slot(part, "UICostumeShopPipoItemCellPresenter",
                R"("_originalCostume":"@/Costume","_simpleFSMController":"@","_changedMark":"@/Chosen")");
}

// It moves when it has put on something.
std::string Shown(std::string_view figure) {
    // The figure is a path from the root, and the two screens keep theirs in different places:
    // Content/Figure and Card/Figure.
    return fmt::format(R"("_pipo":"{}","_randomAnimationList":["SayHiL01","Cheer","Wave"])", figure);
}

// Leaves its position to the caller, because the panel puts it near the left edge and the popup
// centres it at the top. Both presenters look for it by the name Purse.
ScreenPart Purse(std::string_view alignment) {
    return ScreenPart("Purse").With(
        "ShowTopCurrencyListBehaviour",
        fmt::format(R"({{"_container":"@","_currencyFlags":16392,"_childAlignment":"{}"}})", alignment));
}

ScreenPart ShopPanel() {
    // The first state of the button has the locked colour and the second has orange. The
    // controller goes on the button itself, where "_purchaseButtonFSMController" expects it.
    ScreenPart card = Card(shopWidth), content("Content"), buy = BuyButton(panel, "Buy", 460);
    buy.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(locked, orange));
    // The three lists need the names that Head switches on and off; a list under another name
    // would no longer follow the chosen store.
    card.Add(ShopTabs())
        .Add(Head())
        .Add(StoreList("Limited", ""))
        .Add(StoreList("Mileage", byParts))
        .Add(StoreList("Standard", byParts))
        .Add(std::move(buy));
    // The safe area applies to Content alone. Room is added directly to the root, so it is not
    // narrowed by it.
    content.Fill()
        .With("SafeArea", safeArea)
        .Add(Figure(shopWidth))
        .Add(LeaveShop())
        .Add(Purse("MiddleLeft").At({0, 1}, {slotSize + 32, -20}, {560, 128}))
        .Add(Slots("UICostumeShopPipoPresenter", "_slots", &ShopSlot, Shown("Content/Figure")))
        .Add(std::move(card));
    // "_lists" has to keep the order of storeStates. Head appears twice because it holds both the
    // state controller and the timer.
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("PanelExitOnBackKeyBehaviour", "{}")
        .With("CostumeShopPanelInstaller", "{}")
        .With("UICostumeShopPanelPresenter",
              R"({"_simpleFSMController":"Content/Card/Head","_purchaseButtonFSMController":"Content/Card/Buy",
"_lists":["Content/Card/LimitedList/List","Content/Card/MileageList/List","Content/Card/StandardList/List"],
"_topCurrencyListBehaviour":"Content/Purse","_limitedTimer":"Content/Card/Head","_titleText":"Content/Card/Head/Title",
"_tabListPresenter":"Content/Card/Kinds","_pipoPresenter":"Content/Slots"})")
        .Add(Room())
        .Add(std::move(content));
}

// From left to right in the width of 900: picture 12 to 124, name 148 to 548, state 560 to 780,
// remove button 796 to 880. Widening one of them means moving its neighbours.
ScreenPart PurchaseRow() {
    ScreenPart row("Costume"), remove("Remove"), state("State"), picture("Window");
    picture.At({0, 0.5f}, {12, 0}, {112, 112}).Add(CostumePicture());
    state.At({1, 0.5f}, {-120, 0}, {220, 60})
        .With("SimpleFSMController", TwoStates({"@/Owned:SimpleFSMSetActive", "@/Price:SimpleFSMSetActive"}))
        .Add(SeenIn(Owned(), "10"))
        .Add(SeenIn(Price("Price", text, 34).Fill(), "01"));
    remove.At({1, 0.5f}, {-20, 0}, {84, 84}).With("UIImage", Plate(white, 42)).Add(Glyph("Close", red, 40));
    // The target is a full path from the root, so the row works only as the child called Costume
    // of Card/List, where PurchasePopup adds it.
    CallsOnClick(remove, "Card/List/Costume:UICostumeShopPurchaseCellPresenter", "HandleOnClickRemoveButton");
    // Starts hidden, since the popup names it as the original cell and has a separate root for the
    // cells themselves.
    return row.At({0.5f, 1}, {}, {900, 136})
        .Hidden()
        .With("UIImage", Plate(inner, 30))
        .With(
            "UICostumeShopPurchaseCellPresenter",
            R"({"_simpleFSMController":"@/State","_contentsLoaderCostume":"@/Window/Costume","_costumeNameText":"@/Name",
"_price":"@/State/Price"})")
        .Add(std::move(picture))
        .Add(ScreenPart("Name").At({0, 0.5f}, {148, 0}, {400, 60}).With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(std::move(state))
        .Add(std::move(remove));
}

// Measured from the top of the card, 820 high, the list covers 130 to 582 and the totals 608 to
// 672. The buy button begins at 688, so there is little room to let the list grow.
ScreenPart PurchasePopup() {
    constexpr std::string_view presenter = ".:UICostumeShopPurchasePopupPresenter";
    ScreenPart card("Card"), view("View"), rows("Rows"), list("List"), totals("Totals");
    // The fitter makes the height follow the rows. With the fixed 100 the scroll view would have
    // no measure of how far it can scroll.
    rows.At({0.5f, 1}, {}, {900, 100})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})");
    view.Fill().With("RectangleMask", "{}").Add(std::move(rows));
    // Three rows of 136 with two gaps of 16 take 440, so 452 shows three of them whole and ends
    // before a fourth begins. The original row is added beside the view, where the layout of Rows
    // does not count it.
    list.At({0.5f, 1}, {0, -130}, {900, 452})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Rows","Viewport":"@/View","Horizontal":false})")
        .Add(std::move(view))
        .Add(PurchaseRow());
    // The three names are repeated in "_priceCells", so a further price has to be added in both
    // places.
    totals.At({0.5f, 0}, {0, 148}, {900, 64})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":48})")
        .Add(Price("First", text, 42))
        .Add(Price("Second", text, 42))
        .Add(Price("Third", text, 42));
    card.At({0.5f, 0.5f}, {}, {980, 820})
        .With("UIImage", Plate("#FFFDF7FF", 44, shadow))
        .Add(ScreenPart("Title")
                 .At({0.5f, 1}, {0, -36}, {800, 64})
                 .With("UIText", FittingWords(text, 46, "MiddleCenter"))
                 .With("LocalizedText", Said("AskPurchase")))
        .Add(std::move(list))
        .Add(std::move(totals))
        .Add(BuyButton(presenter, "Buy", 460))
        .Add(CloseButton());
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UICostumeShopPurchasePopupPresenter",
              R"({"_cellRoot":"Card/List/View/Rows","_originalCell":"Card/List/Costume",
"_priceCells":["Card/Totals/First","Card/Totals/Second","Card/Totals/Third"],"_topCurrencyListBehaviour":"Purse"})")
        .Add(Purse("MiddleCenter").At({0.5f, 1}, {0, -8}, {980, 112}))
        .Add(std::move(card));
}

ScreenPart CompletePopup() {
    ScreenPart card("Card"), go("Wardrobe"), figure("Figure");
    figure.At({0.5f, 0.5f}, {60, 20}, {620, 640})
        .With("RawImage", "{}")
        .With("PipoPreviewImage", R"({"_constraintsRotation":"X"})");
    go.At({0.5f, 0}, {0, 36}, {460, 104})
        .With("UIImage", Plate(blue, 36, shadow))
        .Add(ScreenPart("Text")
                 .Fill({40, 16})
                 .With("UIText", FittingWords(white, 38, "MiddleCenter"))
                 .With("LocalizedText", Said("GoToWardrobe")));
    CallsOnClick(go, ".:UICostumeShopPurchaseCompletePopupPresenter", "HandleOnClickGoToMypoCustomize");
    // Later children are drawn over earlier ones: the shine lies behind the figure, and the two
    // buttons stay above the confetti. The slots are scaled by 0.74 from their upper left corner,
    // so 1020 becomes about 755 and ends at 875 of the card's 900.
    card.At({0.5f, 0.5f}, {0, -30}, {980, 900})
        .With("UIImage", Plate("#E9F5FAFF", 48, shadow))
        .Add(CelebrationParts::Shine({60, 40}, 760, "#FFFFFFA0"))
        .Add(std::move(figure))
        .Add(Slots("UICostumeShopPipoPresenter", "_slots", &ShopSlot, Shown("Card/Figure"))
                 .At({0, 1}, {36, -120}, {slotSize, 1020})
                 .Scaled(0.74f))
        .Add(CelebrationParts::Ribbon("Ribbon", "$client.Wardrobe.NewClothes", {0, 430}, 640))
        .Add(CelebrationParts::Confetti({0, 200}, 0.1f))
        .Add(std::move(go))
        .Add(CloseButton());
    // The usual popup sound is turned off because this screen plays its own jingle as soon as it
    // is enabled.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"UseDefaultPopupSound":false})")
        .With("UICostumeShopPurchaseCompletePopupPresenter", R"({"_pipoPresenter":"Card/Slots"})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/jingle/level_up"})")
        .Add(std::move(card));
}

// Maps each part of clothing to an icon by name, for example Hair to Icon_Costume_Hair_01. The
// title cells in StoreList refer to the catalog by its name. A comma goes before each entry except
// the first, which is recognised by the string still being empty.
void AddPartIcons(ArtFolder& art) {
    std::string icons;
    for (const char* part : {"Hair", "Top", "Bottom", "Coat", "AccFace", "AccBreast", "AccWaist"}) {
        icons += fmt::format(R"({}"{}":"Icon_Costume_{}_01")", icons.empty() ? "" : ",", part, part);
    }
    art.AddSettings({"CostumeCategoryIconCatalog"}, "CostumeCategoryIconCatalog",
                    fmt::format(R"({{"_icons":{{{}}}}})", icons));
}

const RegisterScreens costumeShop([](ScreenFolder& screens) {
    AddPartIcons(screens.Art);
    screens.Add("UICostumeShopPanel", ShopPanel());
    screens.Add("UICostumeShopPurchasePopup", PurchasePopup());
    screens.Add("UICostumeShopPurchaseCompletePopup", CompletePopup());
    screens.Add(
        "UIHudBadge_Costumes",
        ScreenPart("").Fill().With("UICostumeShopGlobalButtonPresenter", R"({"_newDot":"New"})").Add(Dot("New", red)));
});

}

}
