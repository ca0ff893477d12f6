/*
 * Builds the pin above a robot's work, the popup that lists the robots, and the popup in which
 * tickets or crystals shorten a wait. Wherever something has several looks, they are sibling parts
 * under one parent, and MakeStates turns them into states of that parent. It wants the parent's
 * full path from the root of the finished screen, although the part is still loose when the call
 * is made. Both popups keep the model of a row under a hidden "Originals", from which the
 * presenter fills the grid, so paths inside a row start there.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// The robots that clear the land, and the tickets that make them faster.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// What the robot has collected. It gives way to the finger.
ScreenPart CollectBox() {
    // A disc of 68 inside one of 82 leaves a green rim 7 wide. The box has an Animator of its own,
    // apart from the pin's, and "Tap" must be the name of a move in CollectBoxMoves.
    ScreenPart box = Disc("Collected", green, 82);
    box.With("Animator", R"({"Controller":"CollectBoxMoves"})")
        .With("UISiteCleanCollectBox", R"({"_animator":"@","_tapTrigger":"Tap"})")
        .Add(Disc("Inside", paper, 68))
        .Add(ScreenPart("Icon").Fill({26, 26}).With("UIImage", Picture("Icon_Misc_CleanRobot", white)));
    return box;
}

// A gauge around the robot, then a check, or what it has collected.
ScreenPart RobotPin() {
    // Where the states end up once the bubble has been put around them. Nothing checks this path
    // here, so another nesting of the bubble has to be followed by hand.
    constexpr std::string_view progress = "Body/Plate/Progress";
    ScreenPart parts("Progress");
    parts.Fill()
        .Add(RoundGauge("Working", blue, 82, 10, paper)
                 .Add(ScreenPart("Robot").Fill({20, 20}).With("UIImage", Picture("Icon_Misc_CleanRobot", white))))
        .Add(Disc("Completed", green, 82).Add(Glyph("Check", white, 26)))
        .Add(CollectBox());
    MakeStates(parts, progress, {"Working", "Completed", "Collected"});
    // Two calls joined by a comma, as entries of one list: the pin's own handler, then the squeeze
    // of the collect box. The list is the same in each of the three states.
    const std::string onClick =
        fmt::format("{},{}", Call(".:CleanRobotPin", "HandleOnClick"),
                    Call(fmt::format("{}/Collected:UISiteCleanCollectBox", progress), "PlayTap"));
    // The path of the states is needed twice in the last format string, hence the numbered
    // placeholder {0}. The fields "." lead to the timer fill and the Animator on the root of the
    // pin itself.
    return BuildingBubble(BubblePlate(BubbleDisc(paper, 92, shadow)).Add(std::move(parts)), onClick)
        .With("Animator", R"({"Controller":"CleanRobotPinMoves"})")
        .With("UIElementTimerFill", fmt::format(R"({{"_progressBar":"{}/Working/Fill:UIImage"}})", progress))
        .With("CleanRobotPin", fmt::format(R"({{"_workingController":"{0}","_timerFill":".",
"_collectIcon":"{0}/Collected/Icon","_animator":"."}})",
                                           progress));
}

void WritePinMoves(ArtFolder& art) {
    // Show and Disable return to Idle, which has no curves. They therefore have to end at rest:
    // Show swells from 0.6 to 1.25 and ends at scale 1, and Disable shakes the body by 9, -8, 5
    // and -3 and ends at 0. Any other last value would leave the body askew or make it jump.
    AddMoves(
        art, "CleanRobotPinMoves",
        {{"Idle", 1, ""},
         {"Show", 0.5, ScaleCurves("Body", "RectTransform", "xy", "[0,0.6,0,0],[0.25,1.25,0,0],[0.5,1,0,0]"), "Idle"},
         {"Disable", 0.4,
          Curve("Body", "RectTransform", "AnchoredPosition.x",
                "[0,0,0,0],[0.08,9,0,0],[0.16,-8,0,0],[0.24,5,0,0],[0.32,-3,0,0],[0.4,0,0,0]"),
          "Idle"}});
    // The path is empty because the Animator sits on the box that is squeezed.
    AddMoves(art, "CollectBoxMoves",
             {{"Idle", 1, ""},
              {"Tap", 0.25, ScaleCurves("", "RectTransform", "xy", "[0,1,0,0],[0.08,0.8,0,0],[0.25,1,0,0]"), "Idle"}});
}

ScreenPart RowButton(const char* name, std::string_view key, std::string_view color, std::string_view component,
                     std::string_view operation, float position) {
    // Builds the click target from the component's name, on the assumption that the component is
    // on the row itself. The button hangs on the right edge of the row. Ticket at -244 and Go at
    // -20 are 224 apart, so with a width of 210 there are 14 between them.
    ScreenPart button = ActionButton(name, key, color, fmt::format("Originals/Robot:{}", component), operation);
    return button.At({1, 0.5f}, {position, 0}, {210, 84});
}

ScreenPart RobotAtWork() {
    // The robot row stands in ListPopup under Originals, so the states of its work have this long
    // path.
    constexpr std::string_view cell = "UICleanRobotDetailCellPresenter", work = "Originals/Robot/Owned/Work";
    ScreenPart working("Working");
    working.Fill()
        .Add(ScreenPart("Sign").At({0, 0.5f}, {150, -28}, {32, 32}).With("UIImage", Picture("Glyph_Time", muted)))
        .Add(ScreenPart("Timer")
                 .At({0, 0.5f}, {192, -28}, {300, 40})
                 .With("UIText", Words("", muted, 28, "MiddleLeft"))
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFull"})"))
        .Add(RowButton("Ticket", "CleanRobot.UseTicket", green, cell, "HandleOnClickUseTimeTicket", -244))
        .Add(RowButton("Go", "CleanRobot.GoThere", blue, cell, "HandleOnClickMoveWorkPlace", -20));
    // Nothing is left to shorten, so there is just the way to the place, in green and where the
    // blue button stood.
    ScreenPart completed("Completed");
    completed.Fill().Add(RowButton("Go", "CleanRobot.GoThere", green, cell, "HandleOnClickMoveWorkPlace", -20));
    ScreenPart states("Work");
    // Idle is an empty part: the gauge and the place, which lie outside the states, stay, and the
    // timer and buttons are gone. The names given to MakeStates are those of the three children.
    states.Fill().Add(ScreenPart("Idle")).Add(std::move(working)).Add(std::move(completed));
    MakeStates(states, work, {"Idle", "Working", "Completed"});
    return ScreenPart("Owned")
        .Fill()
        .Add(RoundGauge("Gauge", blue, 104, 8, paper)
                 .At({0, 0.5f}, {24, 0}, {104, 104})
                 .Add(ScreenPart("Icon").Fill({30, 30}).With("UIImage", Picture("Icon_Misc_CleanRobot", white))))
        .Add(ScreenPart("Place")
                 .At({0, 0.5f}, {150, 20}, {470, 46})
                 .With("UIText", FittingWords(text, 32, "MiddleLeft")))
        .Add(std::move(states));
}

// The place of a robot that the player could still have.
ScreenPart NoRobot(const char* name, ScreenPart button) {
    // The Buy and Unlock rows differ in their name and button. The button is taken by value, gets
    // its place and size here, and is then moved into the row.
    return ScreenPart(name)
        .Fill()
        .Add(Disc("Plus", "#DDE6ECFF", 104).At({0, 0.5f}, {24, 0}, {104, 104}).Add(Glyph("Plus", calm, 56)))
        .Add(Says("Words", "CleanRobot.AddRobot", {muted, 32, "MiddleLeft"}).At({0, 0.5f}, {150, 0}, {400, 46}))
        .Add(std::move(button.At({1, 0.5f}, {-20, 0}, {300, 84})));
}

ScreenPart RobotRow() {
    constexpr std::string_view self = "Originals/Robot:UICleanRobotDetailCellPresenter";
    // Both buttons may be called "Get", as each lies under a different parent.
    ScreenPart row("Robot"), buy = ActionButton("Get", "CleanRobot.Buy", blue, self, "HandleOnClickBuy"),
                             build = ActionButton("Get", "CleanRobot.Unlock", orange, self, "HandleOnClickUnlock");
    build.With("HastyTapFilter", "{}");
    // Two sets of states lie inside each other. The row itself, _ownController, chooses between
    // Owned, Buy and Unlock, and Owned/Work, _workingController, between the states of the work,
    // which can be seen only while Owned is shown.
    row.At({0.5f, 0.5f}, {}, {1084, 136})
        .With("UIImage", Plate(inner, 28, unseen))
        .With("UIElementTimerFill", R"({"_progressBar":"@/Owned/Gauge/Fill:UIImage"})")
        .With(
            "UICleanRobotDetailCellPresenter",
            R"({"_workPlaceText":"@/Owned/Place","_workIcon":"@/Owned/Gauge/Icon","_elementTimer":"@/Owned/Work/Working/Timer",
"_timerFill":"@","_ownController":"@","_workingController":"@/Owned/Work"})")
        .Add(RobotAtWork())
        .Add(NoRobot("Buy", std::move(buy)))
        .Add(NoRobot("Unlock", std::move(build)));
    return std::move(MakeStates(row, "Originals/Robot", {"Owned", "Buy", "Unlock"}));
}

// The grid is as wide as one cell, so the rows run downwards. The height of 100 is merely a start,
// since the fitter sets it from the content: three robots of 136 with gaps of 16 make 440. The
// grid also dictates the size of its cells, so the cell given here should be the size of the row's
// model.
ScreenPart Rows(float top, Vector2 cell) {
    return ScreenPart("Rows")
        .At({0.5f, 1}, {0, top}, {cell.x, 100})
        .With("GridLayoutGroup",
              fmt::format(R"({{"CellSize":[{},{}],"Spacing":[16,16],"ConstraintCount":1}})", cell.x, cell.y))
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})");
}

ScreenPart ListPopup() {
    // Rows of 1084 in a card of 1140 leave 28 on each side. Under the title there are 780 - 140 =
    // 640, enough for four rows, which take 592. A fifth would reach 744.
    ScreenPart card = Card({1140, 780});
    card.Add(ScreenPart("Title").At({0, 1}, {40, -44}, {860, 64}).With("UIText", FittingWords(text, 46, "MiddleLeft")))
        .Add(Rows(-140, {1084, 136}));
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UICleanRobotListPopupPresenter",
              R"({"_cellTemplate":"Originals/Robot","_gridRoot":"Card/Rows","_popupTitleText":"Card/Title"})")
        .Add(std::move(card))
        .Add(ScreenPart("Originals").Hidden().Add(RobotRow()));
}

// What is shortened, with its gauge.
ScreenPart Target() {
    // Working is the text of the running time and Completed a check in its place. The timer field
    // of the target points straight at Working, so that part must keep both its name and its
    // UIElementTimer.
    ScreenPart time("Time");
    time.At({0.5f, 0}, {0, 250}, {360, 60})
        .Add(ScreenPart("Working")
                 .Fill()
                 .With("UIText", Words("", text, 44, "MiddleCenter"))
                 .With("UIElementTimer", R"({"_text":"@"})"))
        .Add(Disc("Completed", green, 60).Add(Glyph("Check", white, 20)));
    MakeStates(time, "Card/Target/Time", {"Working", "Completed"});
    // The height of 664 is that of the card, 720, less 28 above and below.
    return ScreenPart("Target")
        .At({0, 1}, {28, -28}, {420, 664})
        .With("UIImage", Plate(white, 28, unseen))
        .With("GradientEffect", R"({"FirstColor":"#BFE3F7FF","SecondColor":"#EEF8FDFF"})")
        .With("UIElementTimerFill", R"({"_progressBar":"@/Gauge/Fill:UIImage"})")
        .With(
            "UITimeTicketUseTargetInfoPresenter",
            R"({"_fsmController":"@/Time","_workText":"@/Work","_icon":"@/Gauge/Icon","_timer":"@/Time/Working","_timerFill":"@"})")
        .Add(RoundGauge("Gauge", blue, 240, 18, paper)
                 .At({0.5f, 1}, {0, -70}, {240, 240})
                 .Add(ScreenPart("Icon").Fill({70, 70}).With("UIImage", Picture("Icon_Misc_CleanRobot", white))))
        .Add(ScreenPart("Work")
                 .At({0.5f, 0}, {0, 190}, {380, 50})
                 .With("UIText", FittingWords(text, 32, "MiddleCenter")))
        .Add(std::move(time));
}

ScreenPart TicketRow() {
    // The controller on the row switches the colours of icon, name and amount together. The second
    // colour of each is the faint one: the words turn grey, and the icon keeps its colours but
    // goes down to 0x70 of 0xFF, about 44 percent opaque. The icon has no sprite of its own here,
    // as UIElementImageAsync is there to supply it.
    ScreenPart row("Ticket");
    row.At({0.5f, 0.5f}, {}, {560, 128})
        .With("UIImage", Plate(inner, 28))
        .With("SimpleFSMController", TwoStates({"@/Icon:SimpleFSMGraphicColor", "@/Name:SimpleFSMGraphicColor",
                                                "@/Amount:SimpleFSMGraphicColor"}))
        .With(
            "UITimeTicketItemCellPresenter",
            R"({"_simpleFSMController":"@","_icon":"@/Icon","_itemNameText":"@/Name","_ownAmountText":"@/Amount","_bg":"@/Stripe"})")
        .Add(ScreenPart("Stripe").Fill().With("UIImage", Plate(cell, 28, unseen)))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {20, 0}, {92, 92})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})")
                 .With("SimpleFSMGraphicColor", TwoColors(white, "#FFFFFF70")))
        .Add(ScreenPart("Name")
                 .At({0, 0.5f}, {132, 0}, {320, 46})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft"))
                 .With("SimpleFSMGraphicColor", TwoColors(text, "#9DB0BCFF")))
        .Add(ScreenPart("Amount")
                 .At({1, 0.5f}, {-30, 0}, {80, 46})
                 .With("UIText", FittingWords(text, 36, "MiddleRight"))
                 .With("SimpleFSMGraphicColor", TwoColors(text, "#9DB0BCFF")));
    return std::move(PaysOnClick(row.Silent(), "@:UITimeTicketItemCellPresenter", "HandleOnClick"));
}

// Lies over the right end of the tickets that were tapped.
ScreenPart Tooltip() {
    // The name gives both the part and the handler: "One" calls HandleOnClickOne and "Max" calls
    // HandleOnClickMax. A further button needs a method of that pattern on the tooltip's
    // component.
    const auto button = [](const char* name, std::string_view color, float position) {
        ScreenPart part(name);
        part.At({1, 0.5f}, {position, 0}, {190, 92})
            .With("UIImage", Plate(color, 30, shadow))
            .Add(ScreenPart("Text").Fill({20, 10}).With("UIText", FittingWords(white, 32, "MiddleCenter")));
        return std::move(
            CallsOnClick(part, "Card/Tooltip:UITimeTicketOneOrMaxUseTooltip", fmt::format("HandleOnClick{}", name)));
    };
    // The tooltip is as high as a ticket row, 128. From the right edge come 18 of space, One with
    // 190, a gap of 14, Max with 190, and 28 remain of the 440.
    return ScreenPart("Tooltip")
        .At({1, 0.5f}, {0, 0}, {440, 128})
        .With("UIImage", Plate(cell, 28))
        .With("UITimeTicketOneOrMaxUseTooltip",
              R"({"_oneText":"@/One/Text","_maxText":"@/Max/Text","_maxRoot":"@/Max"})")
        // Whoever uses several of them taps quickly.
        .Add(button("One", blue, -18).With("HastyTapFilter", R"({"_pause":0})"))
        .Add(button("Max", green, -222).With("HastyTapFilter", "{}"));
}

ScreenPart CompleteButton() {
    // UIElementTimePrice sits on the button itself, and the popup reaches it through
    // _crystalPrice, "Card/Complete". The button has the width and the right margin of the ticket
    // column above it.
    ScreenPart button = ActionButton("Complete", "TimeTicket.CompleteNow", orange, ".:UITimeTicketPopupPresenter",
                                     "HandleOnClickImmediatelyComplete", 160);
    return button.At({1, 0}, {-28, 28}, {560, 120})
        .With("HastyTapFilter", "{}")
        .With("UIElementTimePrice", R"({"_text":"@/Price/Amount","_elementPrice":"@/Price"})")
        .Add(PriceTag());
}

ScreenPart TicketPopup() {
    ScreenPart card = Card({1064, 720});
    // The right column starts at 476: 28 of margin, 420 for the target and 28 of space. That is
    // also where the tickets begin, since 1064 - 28 - 560 = 476. Rows centres itself, so At places
    // it anew on the right. The tooltip is added last because later siblings are drawn on top, and
    // it has to cover the tickets.
    card.Add(Target())
        .Add(Says("Title", "TimeTicket.PopupTitle", {text, 46, "MiddleLeft"}).At({0, 1}, {476, -44}, {420, 64}))
        .Add(Rows(-150, {560, 128}).At({1, 1}, {-28, -150}, {560, 100}))
        .Add(CompleteButton())
        .Add(Tooltip());
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UITimeTicketPopupPresenter", R"({"_targetInfo":"Card/Target","_crystalPrice":"Card/Complete",
"_cellRoot":"Card/Rows","_cellTemplate":"Originals/Ticket","_useTooltip":"Card/Tooltip"})")
        .Add(std::move(card))
        .Add(ScreenPart("Purse")
                 .At({0.5f, 0.5f}, {0, 414}, {1200, 112})
                 .With("ShowTopCurrencyListBehaviour",
                       R"({"_container":"@","_currencyFlags":"Crystal","_childAlignment":"MiddleCenter"})"))
        .Add(ScreenPart("Originals").Hidden().Add(TicketRow()));
}

void WriteWorkIcons(ArtFolder& art) {
    // The fallback is the robot's picture, the same one that the gauges show before a presenter
    // changes it.
    art.AddSettings({"CleanRobotWorkIconCatalog"}, "CleanRobotWorkIconCatalog",
                    R"({"_data":[{"WorkType":"SiteClean","Icon":"Icon_Work_Tree"},
{"WorkType":"HomeLevelUp","Icon":"Icon_Work_Home"}],"_fallbackIcon":"Icon_Misc_CleanRobot"})");
}

const RegisterScreens cleanRobots([](ScreenFolder& screens) {
    // WritePinMoves writes the controllers of both Animators in the pin, that of the body and that
    // of the collect box. The rows aren't added as screens, as they travel inside their popups.
    screens.Add("CleanRobotPin", RobotPin());
    WritePinMoves(screens.Art);
    screens.Add("UICleanRobotListPopup", ListPopup());
    screens.Add("UITimeTicketPopup", TicketPopup());
    WriteWorkIcons(screens.Art);
});

}

}
