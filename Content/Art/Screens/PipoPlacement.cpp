/*
 * Builds the one screen on which Pipos and mannequins are put into an attraction. Its panel has
 * two states, the controls with the bar at the bottom and the card for choosing a Pipo and then a
 * pose, and the bar and the card switch between two pages of their own. The buttons mostly call
 * one of two components, the control of the bar or that of the choice, by a path from the root of
 * the screen. Those paths repeat the names of the nested parts, so the tree and the constants must
 * agree. The cells of the grids are only named here and are registered as screens of their own.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Pipos in attractions.
namespace Nimb::Content {

using namespace BuildModeParts;
using namespace ScreenKit;

namespace {

// Where Bar() and Appearance() end up once Panel() has been put under "Ground/Content". Clicks,
// states and the camera all use these paths, so a part renamed on the way has to be renamed here
// too.
constexpr std::string_view bar = "Ground/Content/Panel/Controls/Bar", choice = "Ground/Content/Panel/Appearance";
constexpr float slotSize = 128, half = 61, inset = 12, tabsWidth = 210, sideWidth = 250, barWidth = 1556;
// What the pages show begins right of the tabs: 12 + 210 + 18 = 240. The inside of the card leaves
// 880 - 808 = 72, or 36 on each side when centred.
constexpr float pageLeft = inset + tabsWidth + 18, cardWidth = 880, cardInside = 808;

// A target is a path, a colon and a component, here
// "Ground/Content/Panel/Controls/Bar:UIPipoPlacementControl".
std::string OfBar() { return fmt::format("{}:UIPipoPlacementControl", bar); }
std::string OfChoice() { return fmt::format("{}:UIPipoAppearanceSelect", choice); }

// Both tabs look alike. The page that is open lies behind its own.
ScreenPart Tab(const char* name, std::string_view key, float corner, std::string_view operation) {
    ScreenPart tab(name);
    // A corner of 1 is the upper edge and 0 the lower, so the inset changes its sign to point
    // inwards: -12 from above, 12 from below. The plate is all but clear, which lets the mark of
    // the open page show through.
    tab.At({0, corner}, {inset, corner > 0 ? -inset : inset}, {tabsWidth, half})
        .With("UIImage", Plate("#FFFFFF01", 20))
        .Add(Says("Label", fmt::format("Hud.{}", key), {text, 28}).Fill({24, 8}));
    return std::move(CallsOnClick(tab, OfBar(), operation));
}

ScreenPart Marked(const char* page, float corner) {
    // The mark has the same place and size as the tab and belongs to the page, so it comes and
    // goes with it and needs no state of its own. The corner must be that of the page's tab: 1 for
    // "New", 0 for "Here".
    return ScreenPart(page).Fill().Add(ScreenPart("Mark")
                                           .At({0, corner}, {inset, corner > 0 ? -inset : inset}, {tabsWidth, half})
                                           .With("UIImage", Plate("#BFE0F2FF", 20, unseen)));
}

ScreenPart NewMannequins() {
    ScreenPart slot("Slot");
    // Both the drag and the click come through UIDragOutAndClick, which the slot is given as its
    // field. BlockPicture supplies the part "Cell" that the slot refers to.
    slot.At({0, 0.5f}, {pageLeft, 0}, {slotSize, slotSize})
        .With("UIImage", Plate(cell, 26))
        .With("UIDragOutAndClick", "{}")
        .With("UIPipoMannequinSlot", R"({"_dragOutAndClick":"@","_blockCell":"@/Cell"})")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"PipoMannequinSlot"})")
        .Add(BlockPicture());
    return Marked("New", 1)
        .Add(std::move(slot))
        .Add(Says("Hint", "Hud.DragMannequin", {calm, 30, "MiddleLeft"})
                 .At({0, 0.5f}, {pageLeft + slotSize + 28, 0}, {820, 60}));
}

ScreenPart PlacedGrid() {
    // The grid starts 12 further left than the other contents, at 228, and its left padding of 12
    // brings the first cell back to 240. One row that scrolls sideways holds both kinds of cell,
    // and their names must match those in the registration of the cells.
    return ScrollView("Placed", "GridView",
                      R"({"ItemTemplates":[{"Original":"UIPlacedPipoCell"},{"Original":"UIPlacedMannequinCell"}],
"FixedKind":"RowCount","FixedCount":1,"Padding":{"Left":12,"Top":12},"ItemPadding":[9,9]})",
                      ScreenPart("Content").At({0, 1}, {}, {100, blockBarHeight}), ScrollWay::Across)
        .At({0, 0.5f}, {pageLeft - inset, 0}, {900, blockBarHeight});
}

ScreenPart PlacedMannequins() {
    ScreenPart remove("RemoveAll");
    // Stays clear of the two buttons at the right end: 12 + 250 + 18 = 280 from the edge. In a bar
    // of 1556 it begins at 1148, and the grid ends at 228 + 900 = 1128.
    remove.At({1, 0.5f}, {-inset - sideWidth - 18, 0}, {slotSize, slotSize})
        .With("UIImage", Plate("#FBE7E6FF", 26))
        .Add(ScreenPart("Glyph").At({0.5f, 1}, {0, -20}, {50, 50}).With("UIImage", Picture("Glyph_Trash", red)))
        .Add(Says("Label", "Hud.RemoveAll", {red, 24}).At({0.5f, 0}, {0, 14}, {116, 34}));
    // Nobody lies over the beginning of the grid. The control of the bar gets it as _emptyMark and
    // the button as _removeAllButton.
    return Marked("Here", 0)
        .Add(PlacedGrid())
        .Add(Says("Nobody", "Hud.NoMannequins", {calm, 30, "MiddleLeft"}).At({0, 0.5f}, {pageLeft, 0}, {820, 60}))
        .Add(std::move(CallsOnClick(remove, OfBar(), "RemoveAllMannequins")
                           .With("SceneObjectRegisterBehaviour", R"({"Id":"RemoveAllMannequinsButton"})")));
}

ScreenPart AllMannequins() {
    ScreenPart all("All");
    // The text has no key, because the control of the bar has it as _managementButtonText.
    all.At({1, 1}, {-inset, -inset}, {sideWidth, half})
        .With("UIImage", Plate(blue, 22))
        .Add(ScreenPart("Text").Fill({24, 8}).With("UIText", FittingWords(white, 28, "MiddleCenter")));
    return std::move(CallsOnClick(all, OfBar(), "OpenPipoMannequinManagementPopup")
                         .With("SceneObjectRegisterBehaviour", R"({"Id":"PipoMannequinManagementButton"})"));
}

ScreenPart MoreMannequins() {
    ScreenPart more("More");
    more.At({1, 0}, {-inset, inset}, {sideWidth, half})
        .With("UIImage", Plate(inner, 22))
        .Add(Says("Label", "Hud.GetMore", {blue, 28}).Fill({24, 8}));
    // Unlike the other buttons of the bar, this one names an action of its own instead of a method
    // of the bar's control.
    return std::move(MakeButton(more, "GetMannequinsButton", "GoToAcquireMannequinActionBehaviour", "{}", "Execute"));
}

ScreenPart Bar() {
    ScreenPart pages("Pages");
    pages.Fill().Add(NewMannequins()).Add(PlacedMannequins());
    // The states are named after the two pages added above. This has to come before pages is moved
    // into the bar, since the move leaves nothing here to work on.
    MakeStates(pages, fmt::format("{}/Pages", bar), {"New", "Here"});
    // The pages are added before the tabs so that their marks lie behind the labels. The count
    // comes after the tabs and lies on the lower one: it runs from 176 to 214, and the tab ends at
    // 222.
    return ScreenPart("Bar")
        .At({0.5f, 0}, {0, barBottom}, {barWidth, blockBarHeight})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("UIPipoPlacementControl", R"({"_tabController":"@/Pages","_removeAllButton":"@/Pages/Here/RemoveAll",
"_emptyMark":"@/Pages/Here/Nobody","_placedCountText":"@/Count/Text","_managementButtonText":"@/All/Text",
"_slot":"@/Pages/New/Slot","_mannequinBlockKey":325,"_placedGrid":"@/Pages/Here/Placed"})")
        .Add(std::move(pages))
        .Add(Tab("NewTab", "NewMannequin", 1, "SelectNewMannequin"))
        .Add(Tab("HereTab", "MannequinsHere", 0, "SelectMannequinList"))
        .Add(ScreenPart("Count")
                 .At({0, 0}, {inset + tabsWidth - 46, inset + 12}, {38, 38})
                 .With("UIImage", Plate(white, 19, unseen))
                 .Add(ScreenPart("Text").Fill().With("UIText", Words("0", text, 24, "MiddleCenter"))))
        .Add(AllMannequins())
        .Add(MoreMannequins());
}

ScreenPart Controls() {
    ScreenPart ready = SaveLook("Ready", orange), save("Save");
    // The button is completed before it is moved into Save. Save only gives it a place and a size.
    MakeButton(ready, "PipoPlacementSaveButton", "ActionButton", R"({"_actionType":"SaveAndActivate"})", "OnClick");
    save.At({1, 1}, {-edge, -edge}, {232, 104}).Add(std::move(ready));
    return ScreenPart("Controls")
        .Fill()
        .Add(LeaveBuildingButton("BackKey"))
        .Add(BuildingName())
        .Add(std::move(save))
        .Add(BuildModeWheel::AltitudeSlider())
        .Add(Bar());
}

ScreenPart Grid(const char* name, std::string_view cell, std::string_view padding) {
    // Four cells of 180 with three gaps of 24 and the left padding of 8 make 800, which fits into
    // 808. In a card 1016 high the grid ends 146 above the lower edge, and the button below
    // reaches up to 28 + 104 = 132. The padding is put in as JSON, so callers pass a whole array
    // such as "[24,16]".
    return ScrollView(name, "GridView",
                      fmt::format(R"({{"ItemTemplates":[{{"Original":"{}"}}],"FixedCount":4,
"Padding":{{"Top":10,"Left":8,"Bottom":24}},"ItemPadding":{}}})",
                                  cell, padding),
                      ScreenPart("Content").At({0, 1}, {}, {cardInside, 10}))
        .At({0.5f, 1}, {0, -120}, {cardInside, 750});
}

ScreenPart Wide(const char* name, std::string_view key, std::string_view color, std::string_view operation) {
    ScreenPart button(name);
    // Takes the size of its parent, so two of them can lie in one place and be exchanged by
    // states, as in PipoPage.
    button.Fill()
        .With("UIImage", Plate(color, 36, shadow))
        .Add(Says("Label", fmt::format("Hud.{}", key), {white, 40}).Fill({40, 16}));
    return std::move(CallsOnClick(button, OfChoice(), operation));
}

ScreenPart PipoPage() {
    ScreenPart next("Next");
    // NotYet and Ready differ in colour but send the same call, so a tap on the grey one reaches
    // the component as well. Only Ready is registered as "ConfirmPipoButton".
    next.At({0.5f, 0}, {0, 28}, {cardInside, 104})
        .Add(Wide("NotYet", "Next", "#9DB0BCFF", "ConfirmSelectPipo"))
        .Add(Wide("Ready", "Next", orange, "ConfirmSelectPipo")
                 .With("SceneObjectRegisterBehaviour", R"({"Id":"ConfirmPipoButton"})"));
    MakeStates(next, fmt::format("{}/Card/Pipos/Next", choice), {"NotYet", "Ready"});
    return ScreenPart("Pipos")
        .Fill()
        .Add(ScreenPart("Title").At({0, 1}, {40, -34}, {640, 62}).With("UIText", FittingWords(text, 44, "MiddleLeft")))
        .Add(Grid("Grid", "UISelectPipoCell", "[24,16]"))
        .Add(std::move(next));
}

ScreenPart PosePage() {
    ScreenPart back("Back"), done("Done");
    back.At({0, 1}, {28, -26}, {76, 76}).With("UIImage", Plate(inner, 38)).Add(Glyph("Back", blue, 28));
    // The result is not needed, because CallsOnClick has changed back itself.
    CallsOnClick(back, OfChoice(), "Back");
    done.At({0.5f, 0}, {0, 28}, {cardInside, 104})
        .Add(Wide("Ready", "Done", green, "ConfirmSelectPose")
                 .With("SceneObjectRegisterBehaviour", R"({"Id":"ConfirmPoseButton"})"));
    return ScreenPart("Poses")
        .Fill()
        .Add(std::move(back))
        .Add(Says("Title", "Hud.ChoosePose", {text, 44, "MiddleLeft"}).At({0, 1}, {124, -34}, {560, 62}))
        .Add(Grid("Grid", "UISelectPoseCell", "[24,24]"))
        .Add(Says("Random", "Hud.RandomPose", {calm, 30}).At({0.5f, 0}, {0, 150}, {cardInside, 50}))
        .Add(std::move(done));
}

// The Pipo stands in the free part beside the card.
ScreenPart Appearance() {
    ScreenPart close("Close"), window("Card");
    close.At({1, 1}, {-28, -26}, {76, 76}).With("UIImage", Plate(inner, 38)).Add(Glyph("Close", calm, 34));
    // The back key does the same as the button, Cancel, and not the step back to the Pipos that
    // the arrow of PosePage makes.
    CallsOnClick(close, OfChoice(), "Cancel")
        .With("BackKeyTriggerBehaviour", Triggers(OfChoice(), "Cancel"))
        .With("SceneObjectRegisterBehaviour", R"({"Id":"CancelPipoButton"})");
    window.At({1, 0.5f}, {-edge, 0}, {cardWidth, 1016})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(PipoPage())
        .Add(PosePage())
        .Add(std::move(close));
    MakeStates(window, fmt::format("{}/Card", choice), {"Pipos", "Poses"});
    // Figure has no size and nothing to show. It marks a point left of the middle, and
    // PipoPlacementModeActivity gives it to the camera as the area to focus on. The part starts
    // hidden, and the states of Panel bring it up.
    return ScreenPart("Appearance")
        .Fill()
        .Hidden()
        .With("UIPipoAppearanceSelect", R"({"_pageController":"@/Card","_confirmPipoController":"@/Card/Pipos/Next",
"_pipoGrid":"@/Card/Pipos/Grid","_poseGrid":"@/Card/Poses/Grid","_randomPoseGuide":"@/Card/Poses/Random",
"_pipoTitle":"@/Card/Pipos/Title"})")
        .Add(ScreenPart("Figure").At({0.5f, 0.5f}, {-456, -190}, {}))
        .Add(std::move(window));
}

ScreenPart Panel() {
    ScreenPart panel("Panel"), content("Content");
    panel.Fill().Add(Controls()).Add(Appearance());
    // The states take the names of the two children, and the path is the common beginning of bar
    // and choice.
    MakeStates(panel, "Ground/Content/Panel", {"Controls", "Appearance"});
    content.Fill()
        .With("SafeArea", safeArea)
        .With("CanvasGroup", "{}")
        .With("CanvasGroupFader", R"({"_canvasGroup":"@"})")
        .Add(std::move(panel));
    return Ground(std::move(content), BuildModeWheel::CopyButton::Hidden);
}

ScreenPart PipoPlacementModeActivity() {
    // The components on the root refer to each other by ".", as _cameraController does. The paths
    // through "Leave" and "Name/Text" depend on the parts that LeaveBuildingButton and
    // BuildingName supply in Controls.
    return Activity()
        .With("PipoPlacementActivityInstaller", "{}")
        .With("PipoPlacementMode", "{}")
        .With("PipoPlacementButtonClickHandleBehaviour", R"({"_closeButton":"Ground/Content/Panel/Controls/Leave"})")
        .With("UIFocusBlockCameraController", fmt::format(R"({{"_focusArea":"{}/Figure"}})", choice))
        .With("UIPipoPlacementPanelPresenter",
              fmt::format(R"({{"_buildingTitle":"Ground/Content/Panel/Controls/Name/Text",
"_fsmController":"Ground/Content/Panel","_appearanceSelect":"{}","_cameraController":"."}})",
                          choice))
        .Add(Panel());
}

const RegisterScreens pipoPlacement([](ScreenFolder& screens) {
    screens.Add("PipoPlacementModeActivity", PipoPlacementModeActivity());
});

}

}
