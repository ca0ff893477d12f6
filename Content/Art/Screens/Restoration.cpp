/*
 * Builds the round level button and the popup for raising the home to its next level. The popup
 * keeps the turning home on the left and shows one of three pages on the right: missions,
 * information about the next level, or a note that the highest level is reached. Next leads from
 * the missions to the information and Back returns, both through handlers on the popup's
 * presenter, while the restore button calls the presenter of the information page. What the next
 * level unlocks is copied from a hidden template into a scrolling grid.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The home on its way to the next level.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The dot stands for the root of the popup and the part after the colon for a component on it.
// Both Next and Back send their clicks here.
constexpr std::string_view popup = ".:UIEarthRestoreCenterPopupPresenter";
// As high as the card of 1360 by 840. With its margin of 28 a page starts at 632, which leaves 44
// beside the window that ends at 588.
constexpr Vector2 pageSize{700, 840};
// Used to build the cells and again to list their presenters, so the two cannot drift apart. Four
// end at 140 + 3 * 130 + 116 = 646, above the Next button that starts at 692; a fifth would end at
// 776 and run into it.
constexpr int missionCount = 4;

// Its level in a ring, with a mark for what the player can do about it.
ScreenPart HudButton() {
    ScreenPart marks("Marks");
    // NotReady is empty, yet it has to exist as a state in which neither mark is seen.
    marks.At({1, 1}, {6, 6}, {34, 34})
        .Add(ScreenPart("NotReady"))
        .Add(Disc("Ready", green, 34, Border(white, 3)).Add(Glyph("Up", white, 10)))
        .Add(Disc("Working", blue, 34, Border(white, 3)).Add(Glyph("Build", white, 14)));
    // The states are made while marks is still whole, because it is moved into the button further
    // down.
    MakeStates(marks, "Marks", {"NotReady", "Ready", "Working"});
    ScreenPart button("");
    button.Fill()
        .With("UIImage", Plate(paper, 40, shadow))
        .With("UIEarthRestoreButtonPresenter",
              R"({"_currentLevelText":"Level","_upgradableController":"Marks","_progressImage":"Ring/Fill"})")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"EarthRestoreButton"})")
        .Add(RoundGauge("Ring", orange, 70, 8, card))
        .Add(ScreenPart("Level").Fill().With("UIText", Words("1", text, 30, "MiddleCenter")))
        .Add(std::move(marks));
    return std::move(CallsOnClick(button, ".:UIEarthRestoreButtonPresenter", "HandleOnClick"));
}

// The home itself turns below the sky, over the bar of its missions.
ScreenPart Window() {
    // The bar ends 96 above the lower edge and the badge starts at 112, so they do not touch. The
    // badge's corner radius of 48 is half its size, which makes it a circle.
    return ScreenPart("Window")
        .At({0, 1}, {28, -28}, {560, 784})
        .With("UIImage", Plate(white, 28, unseen))
        .With("GradientEffect", R"({"FirstColor":"#9FD4F2FF","SecondColor":"#E2F3D8FF"})")
        .Add(ScreenPart("Home")
                 .Fill({20, 180}, {0, 60})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PreviewSelfRotateBehaviour", "{}")
                 .With("BuildingPreviewImage", "{}"))
        .Add(ScreenPart("Track")
                 .At({0.5f, 0}, {0, 44}, {464, 52})
                 .With("UIImage", Plate("#FFFFFFC0", 26, unseen))
                 .Add(ScreenPart("Fill").Fill({10, 10}).With(
                     "SlicedFilledImage",
                     fmt::format(R"({{"Color":"{}","CornerRadius":21,"RaycastTarget":false}})", green)))
                 .Add(ScreenPart("Percent").Fill().With("UIText", Words("", text, 28, "MiddleCenter"))))
        .Add(ScreenPart("Badge")
                 .At({0.5f, 0}, {0, 112}, {96, 96})
                 .With("UIImage", Plate(blue, 48, fmt::format("{},{}", unseen, Border(white, 6))))
                 .Add(ScreenPart("Level").Fill().With("UIText", Words("1", white, 46, "MiddleCenter"))));
}

ScreenPart Mission(int index) {
    ScreenPart move("Move");
    move.At({1, 0.5f}, {-166, 0}, {64, 64}).With("UIImage", Plate(blue, 32)).Add(Glyph("Visit", white, 24));
    // The index in this address has to agree with the name given to the cell below, or the button
    // would call the presenter of another mission.
    CallsOnClick(move, fmt::format("Card/Missions/Mission{}:UIEarthRestoreCenterMissionCellPresenter", index),
                 "HandleOnClickImmediateMoveButton");
    // Cells are 116 high and 130 apart, so 14 stays free between them; index 2 starts at -400.
    // Across, the title ends at 460, the move button spans 470 to 534 and the progress starts at
    // 544, so widening one means shifting its neighbours.
    return ScreenPart(fmt::format("Mission{}", index))
        .At({0, 1}, {0, -140.0f - 130 * static_cast<float>(index)}, {pageSize.x, 116})
        .With("UIImage", Plate(inner, 24, unseen))
        .With("SimpleFSMController",
              TwoStates({"@/Open:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive", "@/Progress:SimpleFSMGraphicColor"}))
        .With("UIEarthRestoreCenterMissionCellPresenter", R"({"_simpleFSMController":"@","_titleText":"@/Title",
"_progressText":"@/Progress","_immediateMoveButton":"@/Move"})")
        .Add(SeenIn(Disc("Open", white, 64, Border("#C3CFD8FF", 5)).At({0, 0.5f}, {20, 0}, {64, 64}), "10"))
        .Add(SeenIn(Disc("Done", green, 64).At({0, 0.5f}, {20, 0}, {64, 64}).Add(Glyph("Check", white, 22)), "01"))
        .Add(ScreenPart("Title")
                 .At({0, 0.5f}, {106, 0}, {pageSize.x - 346, 60})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft")))
        .Add(std::move(move))
        .Add(ScreenPart("Progress")
                 .At({1, 0.5f}, {-26, 0}, {130, 50})
                 .With("UIText", FittingWords(muted, 30, "MiddleRight"))
                 .With("SimpleFSMGraphicColor", TwoColors(muted, green)));
}

// The pages lie in the same place, which works because the card's states show one at a time.
ScreenPart Page(const char* name) { return ScreenPart(name).At({1, 1}, {-28, 0}, pageSize); }

ScreenPart Title(const char* name, float position) {
    // The width shrinks as the start moves right, so the title ends at 480 for any position below
    // that: 0 gives a width of 480, 100 one of 380.
    return ScreenPart(name)
        .At({0, 1}, {position, -44}, {480 - position, 64})
        .With("UIText", FittingWords(text, 46, "MiddleLeft"));
}

ScreenPart Missions() {
    ScreenPart page = Page("Missions");
    page.Add(Title("Title", 0));
    for (int i = 0; i < missionCount; ++i) page.Add(Mission(i));
    // The button is its own state target, turning from blue to orange in the second state. The
    // popup's presenter drives it as _restoreButtonFSMController, and its click works the same in
    // either colour.
    return page.Add(
        ActionButton("Next", "EarthRestoreCenter.NextLevel", blue, popup, "HandleOnClickRestoreInformationButton")
            .At({0.5f, 0}, {0, 28}, {pageSize.x, 120})
            .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
            .With("SimpleFSMGraphicColor", TwoColors(blue, orange)));
}

// Something that the next level brings.
ScreenPart Unlock() {
    constexpr float size = 150;
    // Serves as the name of the component and as the target of the click below, which must agree.
    constexpr std::string_view cell = "UIEarthRestoreCenterLevelUpUnlockCellPresenter";
    ScreenPart tile("Unlock");
    // The tile is 150 by 196: the picture, a gap of 8 and a name 38 high. The grid in Unlocks
    // repeats these numbers as its CellSize, so a new size has to be entered there as well.
    tile.At({0.5f, 0.5f}, {}, {size, size + 46})
        .With("TouchArea", "{}")
        .With(cell,
              R"({"_simpleFSMController":"@/Picture","_nameText":"@/Name","_buildingPreview":"@/Picture/Home/Building",
"_buildingIconImage":"@/Picture/Building","_itemIconImage":"@/Picture/Contents","_tooltipTarget":"@"})")
        .Add(CelebrationParts::UnlockPicture("Originals/Unlock/Picture", size))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {}, {size + 14, 38})
                 .With("UIText", FittingWords(text, 26, "MiddleCenter")));
    // Here "@" leads to the tile itself, unlike the picture above, whose path is written from the
    // root of the popup.
    return std::move(CallsOnClick(tile, fmt::format("@:{}", cell), "HandleOnClickCell"));
}

ScreenPart Unlocks() {
    ScreenPart view("Unlocks");
    // Four columns take 12 + 4 * 150 + 3 * 28 = 696 of the 716 in width. Two rows need 8 + 2 * 196
    // + 20 = 420 and fit into 440; a third makes the fitter stretch Content to 636, and the rest
    // is reached by scrolling. Content starts without tiles, which the presenter of the page puts
    // there.
    return view.At({0.5f, 1}, {0, -140}, {pageSize.x + 16, 440})
        .With("TouchArea", "{}")
        .With("RectangleMask", "{}")
        .With("ScrollRect", R"({"Content":"@/Content","Viewport":"@","Horizontal":false})")
        .Add(ScreenPart("Content")
                 .At({0.5f, 1}, {}, {pageSize.x + 16, 440})
                 .With("GridLayoutGroup",
                       R"({"Padding":{"Left":12,"Top":8},"CellSize":[150,196],"Spacing":[28,20],"ConstraintCount":4})")
                 .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})"));
}

ScreenPart StartButton() {
    ScreenPart start("Start");
    // Just Restore has a handler; Locked shows a grey plate with a phrase in the same space. Robot
    // must keep its name and place, because the presenter recolours it by path.
    start.At({0.5f, 0}, {0, 28}, {pageSize.x, 120})
        .Add(ActionButton("Restore", "EarthRestoreCenter.Restore", orange,
                          "Card/Information:UIEarthRestoreCenterUnlockListPresenter", "HandleOnClickRestoreButton")
                 .Fill()
                 .With("HastyTapFilter", "{}")
                 .Add(ScreenPart("Robot")
                          .At({0, 0.5f}, {28, 0}, {84, 84})
                          .With("UIImage", Picture("Icon_Misc_CleanRobot", white))))
        .Add(ScreenPart("Locked")
                 .Fill()
                 .With("UIImage", Plate("#C3CFD8FF", 32, unseen))
                 .Add(Says("Label", "EarthRestoreCenter.MissionsFirst", {white, 36}).Fill({48, 16})));
    return std::move(MakeStates(start, "Card/Information/Start", {"Restore", "Locked"}));
}

ScreenPart Information() {
    ScreenPart back("Back");
    back.At({0, 1}, {0, -36}, {76, 76}).With("UIImage", Plate(inner, 38)).Add(Glyph("Back", text, 34));
    ScreenPart page = Page("Information");
    // Most paths start at this page, but the tile template lives in Originals and is found from
    // the root. The robot's other colour, #FFFFFF50, is white at 80 of 255 opacity, about a third.
    page.With("UIEarthRestoreCenterUnlockListPresenter",
              R"({"_unlockCell":"Originals/Unlock","_cellRoot":"@/Unlocks/Content","_nextLevelText":"@/Level/Number",
"_restoreFSMController":"@/Start","_restoreTime":"@/Time/Text",
"_graphicsForSetColorWhenNotEnoughCleanRobot":["@/Start/Restore/Robot:UIImage"],"_notEnoughCleanRobotColor":"#FFFFFF50"})")
        .Add(std::move(CallsOnClick(back, popup, "HandleOnClickMissionListButton")))
        .Add(Says("Title", "EarthRestoreCenter.NextLevelTitle", {text, 46, "MiddleLeft"})
                 .At({0, 1}, {100, -44}, {300, 64}))
        .Add(ScreenPart("Level")
                 .At({0, 1}, {410, -40}, {72, 72})
                 .With("UIImage", Plate(blue, 36, unseen))
                 .Add(ScreenPart("Number").Fill().With("UIText", Words("2", white, 36, "MiddleCenter"))))
        .Add(Unlocks())
        .Add(ScreenPart("Time")
                 .At({0.5f, 0}, {0, 172}, {pageSize.x, 60})
                 .Add(ScreenPart("Sign").At({0, 0.5f}, {8, 0}, {40, 40}).With("UIImage", Picture("Glyph_Time", calm)))
                 .Add(ScreenPart("Text")
                          .At({0, 0.5f}, {64, 0}, {500, 44})
                          .With("UIText", Words("", text, 32, "MiddleLeft"))
                          .With("UIElementTimeSpan", R"({"_text":"@","_formatStyle":"WithUnitFull"})")))
        .Add(StartButton());
    return page;
}

ScreenPart MaxLevel() {
    // This page has no button, so it offers no way on to the other two.
    return Page("MaxLevel")
        .Add(Says("Words", "EarthRestoreCenter.HighestLevel", {text, 40}).At({0.5f, 0.5f}, {}, {640, 200}));
}

ScreenPart RestorationPopup() {
    std::string missions;
    // Puts a comma before each path but the first, giving
    // "Card/Missions/Mission0","Card/Missions/Mission1" and so on, ready to go between the
    // brackets of _cellPresenters.
    for (int i = 0; i < missionCount; ++i) missions += fmt::format(R"({}"Card/Missions/Mission{}")", i ? "," : "", i);
    ScreenPart card = Card({1360, 840});
    card.Add(Window()).Add(Missions()).Add(Information()).Add(MaxLevel());
    // Window is not among the states, so it stays in view whichever page is chosen. The three
    // names must be those of the children just added.
    MakeStates(card, "Card", {"Missions", "Information", "MaxLevel"});
    // The settings pass through fmt, so their outer braces are doubled and the single pair takes
    // the mission paths. A setting added here with its own braces needs them doubled too.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With(
            "UIEarthRestoreCenterPopupPresenter",
            fmt::format(R"({{"_unlockListPresenter":"Card/Information","_cellPresenters":[{}],"_pageController":"Card",
"_restoreButtonFSMController":"Card/Missions/Next","_missionTitleText":"Card/Missions/Title",
"_currentLevelText":["Card/Window/Badge/Level"],"_currentProgressText":"Card/Window/Track/Percent",
"_progressImage":"Card/Window/Track/Fill","_homePreview":"Card/Window/Home"}})",
                        missions))
        .Add(std::move(card))
        .Add(ScreenPart("Originals").Hidden().Add(Unlock()));
}

// The lambda builds both trees when it is run, and the folder receives them as finished values
// under these names.
const RegisterScreens restoration([](ScreenFolder& screens) {
    screens.Add("UIEarthRestoreButton", HudButton());
    screens.Add("UIEarthRestoreCenterPopup", RestorationPopup());
});

}

}
