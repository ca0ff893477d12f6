/*
 * Builds the layer over a running game and the large countdown, together with the movements both
 * use. Clock, score, leaders and chat preview stand inside the safe area, while the name tags go
 * beneath them over the full screen, since players may walk anywhere on it. Presenters sit on
 * parts that stay active and get the parts they fill or hide by path. Paths with "@" start at the
 * part itself; those that start with "Safe" count from the root of the screen and break if the
 * nesting at the end of the file changes.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PlayMapParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// What lies over the game while players share a map: clock, leaders, name tags and the last words of the chat.
namespace Nimb::Content {

using namespace PlayMapParts;

namespace {

constexpr float lineWidth = 400, lineHeight = 60, mapHeight = 300;

ScreenPart Clock() {
    // The presenter is on the outer part and gets the plate as its root, so the plate can go
    // without taking the presenter with it. The field for the countdown holds the name of the
    // second screen registered below, not a path.
    ScreenPart plate("Plate"), gauge = Gauge("Gauge", {268, 16});
    plate.At({0.5f, 1}, {0, -margin}, {324, 116})
        .With("UIImage", Plate(paper, 36, fmt::format("{},{}", shadow, unseen)))
        .Add(ScreenPart("Sign").At({0, 1}, {32, -24}, {44, 44}).With("UIImage", Picture("Glyph_Time", orange)))
        .Add(Told("Time", {text, 54}).At({0, 1}, {88, -14}, {206, 62}))
        .Add(std::move(gauge.At({0.5f, 0}, {0, 18}, {268, 16})));
    return ScreenPart("Clock")
        .Fill()
        .With("UIMultiPlayTimePresenter",
              R"({"_root":"@/Plate","_timeText":"@/Plate/Time","_gauge":"@/Plate/Gauge/Fill",
"_countDown":"UIMultiPlayCountDown"})")
        .Add(std::move(plate));
}

ScreenPart ScoreGauge() {
    ScreenPart gauge = Gauge("Gauge", {420, 24}, green);
    // Right below the clock: 132 is its height of 116 and a gap of 16. The gauge starts hidden,
    // while the presenter on the part around it stays active.
    gauge.At({0.5f, 1}, {0, -margin - 132}, {420, 24}).Hidden();
    return ScreenPart("Score")
        .Fill()
        .With("UIPlayMapGlobalScoreGauge", R"({"_root":"@/Gauge","_gaugeFillImage":"@/Gauge/Fill"})")
        .Add(std::move(gauge));
}

enum class Line { Own, Others };

// A white disc without states, since the player's own place keeps one look whatever its number.
// Its text is called Number as in RankDisc, so one path serves both kinds of line.
ScreenPart OwnRank(float size) {
    return ScreenPart("Rank")
        .With("UIImage", Plate(white, size / 2, unseen))
        .Add(Told("Number", {text, size * 0.56f}).Fill({size * 0.2f, size * 0.16f}));
}

ScreenPart Leader(std::string_view name, Line kind) {
    // The own line is 68 high, the others 60. The rest is reckoned from the height: the disc is 8
    // smaller and stands 4 from the edge, the team's strip begins 2 past the height and the name
    // 22 past it. For 60 that is a disc of 52, a strip from 62 to 74 and a name from 82.
    const bool isOwn = kind == Line::Own;
    const float height = isOwn ? lineHeight + 8 : lineHeight;
    // Only RankDisc has a state controller. The field for it is therefore written for the others
    // alone, and the piece of JSON that adds it brings its own comma.
    ScreenPart line{std::string(name)}, rank = isOwn ? OwnRank(height - 8) : RankDisc("Rank", height - 8);
    rank.At({0, 0.5f}, {4, 0}, {height - 8, height - 8});
    line.At({1, 1}, {}, {lineWidth, height})
        .With("UIImage", isOwn ? Plate(blue, height / 2, Border(white, 4)) : Plate(night, height / 2))
        .With("UIMultiPlayLeaderboardOverlayCellPresenter",
              fmt::format(R"({{{}"_rank":"@/Rank/Number","_rankRoot":"@/Rank","_name":"@/Name","_score":"@/Score",
"_teamColorPresenter":"@/Team"}})",
                          isOwn ? "" : R"("_rankSimpleFSMController":"@/Rank",)"))
        .Add(ScreenPart("Team")
                 .At({0, 0.5f}, {height + 2, 0}, {12, height - 28})
                 .Hidden()
                 .With("UIImage", Plate(white, 6, unseen))
                 .With("UILeaderboardTeamColorPresenter", R"({"_image":"@"})"))
        .Add(Told("Name", {white, 30, "MiddleLeft"}).At({0, 0.5f}, {height + 22, 0}, {200, 44}))
        .Add(Told("Score", {white, 32, "MiddleRight"}).At({1, 0.5f}, {-26, 0}, {96, 44}))
        .Add(std::move(rank));
    return std::move(
        CallsOnClick(line, "Safe/Leaders:UIMultiPlayMinimapLeaderboardPresenter", "HandleOnClickShowDetail"));
}

// Below the lines, whichever there are.
ScreenPart SwitchButton() {
    // The row is as wide as the lines, with the small button at its right end. Both signs lie on
    // the same spot, and the states made in Leaders show one at a time. The touch area reaches
    // past the plate, 104 instead of 72.
    ScreenPart button("Button"), signs("Signs");
    signs.Fill()
        .Add(ScreenPart("Map").Fill().Add(Glyph("Map", blue, 34)))
        .Add(ScreenPart("Leaders").Fill().Add(Glyph("Leaders", blue, 34)));
    button.At({1, 1}, {}, {72, 72})
        .With("UIImage", Plate(paper, 36, shadow))
        .Add(ScreenPart("Touch").Fill({-32, -32}).With("TouchArea", "{}"))
        .Add(std::move(signs));
    CallsOnClick(button, "Safe/Leaders:UIMultiPlayMinimapLeaderboardPresenter", "HandleOnClickSwitch");
    return ScreenPart("Switch").At({1, 1}, {}, {lineWidth, 72}).Add(std::move(button));
}

// The order of the two entries is the order of the controller's states: leaders first, map second.
// The flags print as true and false, which is just what JSON wants.
std::string SeenOn(std::string_view path, bool leaders, bool map) {
    return fmt::format(R"({{"_target":"{}","StateDefs":[{{"Active":{}}},{{"Active":{}}}]}})", path, leaders, map);
}

// The round map is that of walks. It takes the place of the first lines.
ScreenPart Leaders() {
    // Full paths from the root of the screen, because the parts that hold the states lie outside
    // the list they act on.
    const std::string list = "Safe/Leaders/List", signs = list + "/Switch/Button/Signs";
    ScreenPart lines("List"), states("States");
    // The list is stacked from the top, and a hidden line takes no room. MapRoom is empty and only
    // holds 300 free for the map, which is drawn in a slot of its own; when it shows, the own line
    // and the switch move down below the map.
    lines.At({1, 1}, {-32, -32}, {lineWidth, 700})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperRight","Spacing":8,"ControlWidth":false,"ControlHeight":false})")
        .Add(Leader("First", Line::Others))
        .Add(Leader("Second", Line::Others))
        .Add(Leader("Third", Line::Others))
        .Add(ScreenPart("MapRoom").At({1, 1}, {}, {lineWidth, mapHeight}).Hidden())
        .Add(Leader("Own", Line::Own))
        .Add(SwitchButton());
    // One part for each thing that changes, since each holds one target. The sign shows what a
    // press will bring: the map's while the leaders are seen, the leaders' while the map is.
    states.Add(ScreenPart("Map").With("SimpleFSMSetActive", SeenOn("Safe/Leaders/UIMinimap", false, true)))
        .Add(ScreenPart("Room").With("SimpleFSMSetActive", SeenOn(list + "/MapRoom", false, true)))
        .Add(ScreenPart("MapSign").With("SimpleFSMSetActive", SeenOn(signs + "/Map", true, false)))
        .Add(ScreenPart("LeadersSign").With("SimpleFSMSetActive", SeenOn(signs + "/Leaders", false, true)));
    // The lines come after the slot of the map and so lie over it, which keeps the switch within
    // reach while the map is open. The three cells are listed from the first place to the third.
    return ScreenPart("Leaders")
        .Fill()
        .With("SimpleFSMController",
              TwoStates({"@/States/Map", "@/States/Room", "@/States/MapSign", "@/States/LeadersSign"}))
        .With("UIMultiPlayMinimapLeaderboardPresenter",
              R"({"_simpleFSMController":"@","_minimapTabButtonGO":"@/List/Switch",
"_myCellPresenter":"@/List/Own",
"_cellPresenters":["@/List/First","@/List/Second","@/List/Third"]})")
        .Add(std::move(states))
        .Add(Slot("UIMinimap").Fill().Hidden())
        .Add(std::move(lines));
}

// Of the player himself alone, and only while he is out of breath.
ScreenPart RunningGauge() {
    // Hidden twice, the gauge and the part around it. The tag is given the outer part and the
    // gauge's own component the inner one, so both have to agree before anything is seen. The bar
    // is white because the component is handed the colours for it.
    ScreenPart gauge("Gauge");
    gauge.Fill()
        .Hidden()
        .With("UIImage", Plate(night, 8, fmt::format("{},{}", Border(white, 2), unseen)))
        .With("Slider", R"({"Fill":"@/Bar/Fill"})")
        .Add(ScreenPart("Bar").Fill({8, 8}).Add(ScreenPart("Fill").Fill().With("UIImage", Plate(white, 4, unseen))));
    return ScreenPart("Running")
        .At({0.5f, 1}, {}, {140, 16})
        .Hidden()
        .With("UIPipoControlRunningGauge", fmt::format(R"({{"_gaugeSlider":"@/Gauge",
"_gaugeFillImage":"@/Gauge/Bar/Fill","_normalColor":"{}","_enoughColor":"{}"}})",
                                                       green, red))
        .Add(std::move(gauge));
}

// One below the other.
ScreenPart TagGauges() {
    // Two gauges of 16 with 8 between them make the height of 40. Both start hidden, and one shown
    // alone moves to the top.
    ScreenPart score = Gauge("Score", {140, 16}, green);
    return ScreenPart("Gauges")
        .At({0.5f, 0}, {0, -46}, {140, 40})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperCenter","Spacing":8,"ControlWidth":false,"ControlHeight":false})")
        .Add(std::move(score.Hidden()))
        .Add(RunningGauge());
}

// Its lower edge is over the head of its player. What he says stands above it.
ScreenPart NameTag() {
    // The tip is a small square turned on its corner, half sunk into the lower edge. It has the
    // colour of the bubble, so the two look like one shape. The bubble starts hidden and is the
    // part the animator scales.
    ScreenPart bubble = ChatBubble("Bubble", card, {text, 30, "MiddleCenter"}, {200, 64});
    bubble.At({0.5f, 0}, {0, 76}, {200, 64})
        .Hidden()
        .With("Animator", R"({"Controller":"PlayMapBubbleMoves"})")
        .Add(ScreenPart("Tip").At({0.5f, 0}, {0, -9}, {22, 22}).Turned(45).With("UIImage", Plate(card, 4, unseen)));
    // The size given here does not last: the fitter takes the width of the name and adds 24 on
    // each side, so a short name gets a short plate. The name has no place of its own, as the
    // layout sets it.
    ScreenPart plate("Plate");
    plate.At({0.5f, 0}, {}, {160, 52})
        .With("UIImage", Plate("#1F3140D0", 26, unseen))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Padding":{"Left":24,"Right":24,"Top":6,
"Bottom":6}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize","VerticalFit":"PreferredSize"})")
        .Add(ScreenPart("Name").With("UIText", Words("", white, 32, "MiddleCenter")));
    return ScreenPart("Tag")
        .At({0.5f, 0}, {}, {10, 10})
        .With("UIMultiPlayMypoInfo",
              R"({"_chatBubble":"@","_nameText":"@/Plate/Name","_scoreGaugeRoot":"@/Gauges/Score",
"_scoreGauge":"@/Gauges/Score/Fill","_runningGaugeObj":"@/Gauges/Running","_backGroundPanel":"@/Plate"})")
        .With("UIMultiPlayChatBubble",
              R"({"_chatBubbleObj":"@/Bubble","_chatAnimator":"@/Bubble","_chatText":"@/Bubble/Text","_longest":420})")
        .Add(std::move(plate))
        .Add(TagGauges())
        .Add(std::move(bubble));
}

// Below everything that can be touched.
ScreenPart NameTags() {
    // The tag under Originals is the pattern and stays hidden; Tags is where those in use belong.
    // Touches pass through them to what lies beneath. The slope of -0.5 at both ends makes the
    // scale a straight line from 1 to 0.5, so halfway it is 0.75.
    return ScreenPart("NameTags")
        .Fill()
        .With("UIMultiPlayMypoInfoController",
              R"({"_root":"@/Tags","_origin":"@/Originals/Tag","_uiOffset":[0,3.9,0],"_distanceRange":[10,40],
"_scaleCurve":[[0,1,-0.5,-0.5],[1,0.5,-0.5,-0.5]]})")
        .Add(ScreenPart("Tags")
                 .Fill()
                 .With("Canvas", R"({"OverrideSorting":true,"SortingOrder":5})")
                 .With("CanvasGroup", R"({"BlocksRaycasts":false})"))
        .Add(ScreenPart("Originals").Hidden().Add(NameTag()));
}

// Beside the buttons on the left. The newest line is the lowest.
ScreenPart ChatPreview() {
    // A pattern for the lines, hidden itself. The text keeps 20 free on each side, and one too
    // long for its line ends in an ellipsis.
    ScreenPart line("Line");
    line.At({0, 1}, {}, {400, 46})
        .Hidden()
        .With("UIImage", Plate(night, 23, unseen))
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("UIMultiPlayCommunicationLogPreviewCell", R"({"_text":"@/Text","_canvasGroup":"@","_longest":460})")
        .Add(ScreenPart("Text").Fill({40, 0}).With(
            "UITextWithEllipsis",
            fmt::format(
                R"({{"Color":"{}","RaycastTarget":false,"Style":{{"IsBold":true,"FontSize":28,"Alignment":"MiddleLeft"}}}})",
                white)));
    // The places are 50 apart, a line of 46 and a gap of 4. A new line starts unseen at -160 and
    // rises to -100, the lowest place; the ones before it go to -50 and 0 and grow paler.
    return ScreenPart("Preview")
        .At({0, 1}, {152, -160}, {460, 150})
        .With("UIMultiPlayCommunicationLogPreviewPresenter",
              R"({"_cellTemplate":"@/Line","_newInfo":{"TargetPosY":-160,"TargetAlpha":0},
"_places":[{"TargetPosY":-100,"TargetAlpha":1},{"TargetPosY":-50,"TargetAlpha":0.9},{"TargetPosY":0,"TargetAlpha":0.6}]})")
        .Add(std::move(line));
}

// A number for the whole screen.
ScreenPart CountDown() {
    // The root has no name, since it gets one when the screen is added. Touches pass through, so
    // the game can be played on under the number.
    return ScreenPart("")
        .At({0.5f, 0.5f}, {0, 160}, {600, 320})
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("Animator", R"({"Controller":"PlayMapCountDownMoves"})")
        .With("UICountDownPresenter", R"({"_number":"Number","_animator":"."})")
        .Add(ScreenPart("Number")
                 .Fill()
                 .With("UIText", Words("", white, 260, "MiddleCenter"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}","EffectDistance":[6,6]}})", shade)));
}

void WriteMovements(ArtFolder& art) {
    // The fade is on the root, where the CanvasGroup is, while the scale below is on Number. Each
    // curve has to name the part that carries its component.
    const std::string vanish = Curve("", "CanvasGroup", "Alpha", "[0,1,0,0],[0.2,0,0,0]");
    // Set brings the opacity back to 1 within 0.1, because Close leaves it at 0 and the next
    // number would otherwise stay unseen. The number drops from 1.7 to its size in 0.18 and then
    // shrinks slowly to 0.94 until the second is over.
    AddMoves(art, "PlayMapCountDownMoves",
             {{"Rest", 1, ""},
              {"Set", 1,
               ScaleCurves("Number", "RectTransform", "xy", "[0,1.7,0,0],[0.18,1,0,0],[1,0.94,0,0]") +
                   Curve("", "CanvasGroup", "Alpha", "[0,0,0,0],[0.1,1,0,0]")},
              {"Close", 0.2, vanish}});
    // The bubble swells a little past its size, to 1.08 at 0.14, and settles at 1. The last key of
    // each curve falls on the length given for its movement.
    AddMoves(art, "PlayMapBubbleMoves",
             {{"Rest", 1, ""},
              {"Open", 0.2, ScaleCurves("", "RectTransform", "xy", "[0,0,0,0],[0.14,1.08,0,0],[0.2,1,0,0]")},
              {"Close", 0.15, ScaleCurves("", "RectTransform", "xy", "[0,1,0,0],[0.15,0,0,0]")}});
}

const RegisterScreens playMapOverlay([](ScreenFolder& screens) {
    WriteMovements(screens.Art);
    // The tags come first and so lie under the rest. Only the part called Safe keeps clear of the
    // screen's edges.
    screens.Add("UIMultiPlayOverlay", ScreenPart("")
                                          .Fill()
                                          .Add(NameTags())
                                          .Add(ScreenPart("Safe")
                                                   .Fill()
                                                   .With("SafeArea", safeArea)
                                                   .Add(ChatPreview())
                                                   .Add(ScoreGauge())
                                                   .Add(Clock())
                                                   .Add(Leaders())));
    screens.Add("UIMultiPlayCountDown", CountDown());
});

}

}
