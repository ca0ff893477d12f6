/*
 * Builds the panel from which rounds of ratings are started, the village cell of its carousel, and
 * the screen that shows the result of a round. The cell and the result's cards share one way of
 * filling a card and one set of field paths. Panel, stamps and vote cells are driven by state
 * controllers and by animator triggers, whose moves are written here under the names that the
 * components use. Registration writes the moves first and then the three screens. Paths in the
 * panel start at Content/Body and those in the result at Safe.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CityRatingParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/VillagePictures.h"
#include "Content/Art/Tools/Movements.h"

// Where rounds of ratings begin and end.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace CityRatingParts;

namespace {

// The dot is the root of a screen, so this target works only inside the panel that has the
// presenter there.
constexpr std::string_view ratingPanel = ".:UICityRatingPanelPresenter";
// The picture leaves 20 on either side of the card. Below it 112 remain, and the owner's avatar
// takes 102 of them: 14 from the foot and 88 of its own.
constexpr Vector2 villagePicture{520, 346}, villageCard{560, 478};
constexpr int rounds = 3;
constexpr float stampSize = 128, pathLength = 1100;

// A village and whose it is, for all that the fields of its component name.
ScreenPart& FillVillageCard(ScreenPart& card, std::string_view path) {
    // Changes the card it is given and returns the same one, so callers can go on adding to it.
    // The path must be the card's place from the root of its screen, since the owner's avatar is
    // found by it. The names Picture, Owner, Name and Tag are those that VillageFields writes.
    ScreenPart picture = VillagePictures::VillagePicture("Picture", villagePicture, ScreenLooks::card);
    return card.With("UIImage", Plate(ScreenLooks::card, 36, shadow))
        .Add(std::move(picture.At({0.5f, 1}, {0, -20}, villagePicture)))
        .Add(Owner(path, "Owner", {0, 0}, {24, 14}, 88))
        .Add(Told("Name", {text, 36, "MiddleLeft"}).At({0, 0}, {130, 48}, {400, 50}))
        .Add(Told("Tag", {muted, 26, "MiddleLeft"}).At({0, 0}, {130, 14}, {400, 36}));
}

std::string VillageFields(std::string_view path) {
    // Gives fields without the braces around them, so that a caller can put more fields beside
    // them, as VoteCell does.
    return fmt::format(R"("_nameText":"{0}/Name","_serialTagText":"{0}/Tag","_representativeImage":"{0}/Picture",
"_userProfilePresenter":"{0}/Owner")",
                       path);
}

ScreenPart VillageCell() {
    ScreenPart cell(""), card("Card");
    card.Fill();
    return cell.At({0, 0.5f}, {}, villageCard)
        .With("UICityRatingVillageCellPresenter", "{" + VillageFields("Card") + "}")
        .Add(std::move(FillVillageCard(card, "Card")));
}

ScreenPart Carousel() {
    // The template is found by the name under which the cell is registered at the end. A card of
    // 560 and a padding of 36 make a step of 596, the same distance that VoteCell uses.
    return ScrollView("Villages", "ListView", R"({"ItemTemplates":[{"Original":"UICityRatingVillageCell","Padding":36}],
"IsSnapEnabled":true,"SnapAlignment":0.5,"DistanceForNew":300})",
                      ScreenPart("Content").At({0, 0.5f}, {}, {10, villageCard.y}), ScrollWay::Across)
        // High screens have room above and below.
        .Share({0, 0.5f}, {1, 0.5f}, {-16, villageCard.y + 24}, {0, 121});
}

// The one in the middle is dark.
ScreenPart CarouselDots() {
    constexpr const char* names[] = {"First", "Second", "Third"};
    ScreenPart dots("Dots");
    dots.At({0.5f, 0.5f}, {0, -146}, {120, 24});
    // Makes three rows of three dots, with the dark one in a different place in each. The state
    // shows one whole row, so no dot ever changes its colour.
    for (int shown = 0; shown < 3; ++shown) {
        ScreenPart row(names[shown]);
        row.Fill();
        for (int place = 0; place < 3; ++place) {
            row.Add(ScreenPart(fmt::format("Dot{}", place))
                        .At({0.5f, 0.5f}, {40 * static_cast<float>(place - 1), 0}, {20, 20})
                        .With("UIImage", Plate(place == shown ? calm : "#B9C9D4FF", 10, unseen)));
        }
        dots.Add(std::move(row));
    }
    return std::move(MakeStates(dots, "Content/Body/Dots", {"First", "Second", "Third"}));
}

ScreenPart Stamp(int round) {
    // Received has no colour of its own below and takes the white that is given as the default.
    // The mark is seen only in Received and the dot only in Unlocked.
    constexpr States states{"Locked", "Received", "Unlocked"};
    ScreenPart stamp(fmt::format("Stamp{}", round)), mark("Mark");
    mark.At({0.5f, 0.5f}, {}, {stampSize, stampSize})
        .With("UIImage", Plate("#4CAF6AD8", stampSize / 2, unseen))
        .Add(Glyph("Check", white, 40));
    // The right edge lies at a third of the path for each round. The left edges are at about 239,
    // 605 and 972, so rounds count from 1; a round 0 would begin at -128, before the path.
    stamp.At({0, 0.5f}, {pathLength * static_cast<float>(round) / rounds - stampSize, 14}, {stampSize, stampSize})
        .With("UIImage", Plate(white, stampSize / 2, shadow))
        .With("Animator", R"({"Controller":"CityRatingStampMoves"})")
        .With("SimpleFSMController",
              states.Switch({"@:SimpleFSMGraphicColor", "@/Mark:SimpleFSMSetActive", "@/Ready:SimpleFSMSetActive"}))
        .With("SimpleFSMGraphicColor", states.Colors(white, {{"Locked", "#E6ECF0FF"}, {"Unlocked", "#FFF2CFFF"}}))
        .With("UICityRatingRewardCellPresenter", R"({"_fsmController":"@","_uiElementItemIcon":"@/Item",
"_amount":"@/Amount","_round":"@/Round","_animator":"@","_stampTriggerParamName":"Stamp","_stampAnimationName":"Stamp"})")
        .Add(ScreenPart("Item")
                 .At({0.5f, 0.5f}, {}, {84, 84})
                 .With("UIElementItemIcon", R"({"_image":"@/Icon"})")
                 .Add(Image("Icon").Fill()))
        .Add(states.Show(std::move(mark), {"Received"}))
        .Add(states.Show(Dot("Ready", green), {"Unlocked"}))
        .Add(Told("Amount", {text, 32})
                 .At({1, 0}, {8, -4}, {52, 44})
                 .With("OutlineEffect", R"({"EffectColor":"#FFFFFFFF"})"))
        .Add(Told("Round", {muted, 26}).At({0.5f, 0}, {0, -46}, {200, 38}));
    return std::move(CallsOnClick(stamp, "@:UICityRatingRewardCellPresenter", "HandleOnClick"));
}

// Rounds lie on a line that fills with them.
ScreenPart RoundPath() {
    // The line is 972 long, the path without one stamp, so it ends where the last stamp begins.
    ScreenPart path("Path"), line = Gauge("Line", {pathLength - stampSize, 20}, green);
    path.At({0, 0}, {56, 40}, {pathLength, 220})
        .Add(std::move(line.At({0, 0.5f}, {0, 14}, {pathLength - stampSize, 20})
                           .With("UIElementProgressBar", R"({"_bar":"@/Fill"})")));
    // The names Stamp1 to Stamp3 that come from these numbers are listed in the panel's reward
    // cells. Another number of rounds needs that list and the fill amounts changed as well.
    for (int round = 1; round <= rounds; ++round) path.Add(Stamp(round));
    return path;
}

ScreenPart StartButton() {
    ScreenPart start("Start"), texts("Text");
    start.At({1, 0}, {-40, 76}, {500, 128}).With("UIImage", Plate(orange, 36, shadow));
    const auto words = [](const char* name, const char* key) {
        return Says(name, key, {white, 42, "MiddleCenter"}).Fill();
    };
    texts.Fill({48, 16})
        .Add(words("Ready", "CityRating.Start"))
        .Add(words("Progressing", "CityRating.GoOn"))
        .Add(words("End", "CityRating.AllRated"));
    // The states have to be made before the texts are moved into the button, because the local
    // part is given away by that move.
    MakeStates(texts, "Content/Body/Start/Text", {"Ready", "Progressing", "End"});
    return std::move(CallsOnClick(start, ratingPanel, "CityRatingButton")).Add(std::move(texts));
}

ScreenPart TurnButton(const char* name, const char* sign, float side, const char* operation) {
    ScreenPart button = SignButton(name, sign, ratingPanel, operation);
    // The side is both the anchor and the choice of the sign: 0 gives an offset of 8 and 1 gives
    // -8, so either button stays 8 inside its edge.
    return button.At({side, 0.5f}, {side > 0 ? -8.0f : 8.0f, 126}, {104, 104});
}

// Which round it is, until all are done.
ScreenPart RoundTitle() {
    // The empty part called Nothing is a state of its own, in which the title shows neither the
    // round nor the closing words. Without it the three states would not have three children.
    ScreenPart title("Round"), open("Open"), over("Over");
    open.Fill()
        .Add(Told("Number", {text, 44, "MiddleLeft"}).At({0, 0.5f}, {}, {260, 60}))
        .Add(ScreenPart("Plate")
                 .At({0, 0.5f}, {270, 0}, {110, 52})
                 .With("UIImage", Plate(blue, 26, unseen))
                 .Add(Told("Village", {white, 32}).Fill({16, 4})));
    over.Fill().Add(Told("Done", {text, 44, "MiddleLeft"}).Fill());
    title.At({0, 1}, {48, -16}, {600, 64}).Add(std::move(open)).Add(ScreenPart("Nothing")).Add(std::move(over));
    return std::move(MakeStates(title, "Content/Body/Round", {"Open", "Nothing", "Over"}));
}

ScreenPart TimeLeft() {
    // The countdown and the notice fill the same space, and the state decides which is seen. The
    // panel gives the timer field the path of Left.
    ScreenPart time("Time");
    time.At({1, 1}, {-48, -16}, {700, 64})
        .Add(Told("Left", {muted, 34, "MiddleRight"})
                 .Fill()
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"))
        .Add(Says("Over", "CityRating.NoticeResetCity", {green, 34, "MiddleRight"}).Fill());
    return std::move(MakeStates(time, "Content/Body/Time", {"Left", "Over"}));
}

ScreenPart CityRatingPanel() {
    ScreenPart body("Body");
    body.With("UIImage", Plate("#FFFDF7E0", 48, shadow))
        .Add(RoundTitle())
        .Add(TimeLeft())
        .Add(Carousel())
        .Add(TurnButton("Previous", "Previous", 0, "PrevVillageButton"))
        .Add(TurnButton("Following", "Next", 1, "NextVillageButton"))
        .Add(CarouselDots())
        .Add(RoundPath())
        .Add(StartButton());
    // The fill amounts go with 0 to 3 finished rounds. Of the 972 of the line, 0.3 ends at about
    // 292, behind the first stamp, which spans 239 to 367; 0.66 ends at about 642, behind the
    // second, which begins at 605; and 1 reaches the third. If the path or the stamps change in
    // size, these shares must be worked out again.
    return Panel("UICityRatingPanelPresenter",
                 R"({"_uiElementTimer":"Content/Body/Time/Left","_rewardCells":["Content/Body/Path/Stamp1",
"Content/Body/Path/Stamp2","Content/Body/Path/Stamp3"],"_curRound":"Content/Body/Round/Open/Number",
"_roundCompleteText":"Content/Body/Round/Over/Done","_curRoundProgressText":"Content/Body/Round/Open/Plate/Village",
"_carousel":"Content/Body/Villages","_dotFSMController":"Content/Body/Dots","_simpleFSMController":"Content/Body/Round",
"_timeFSMController":"Content/Body/Time","_startButtonFSMController":"Content/Body/Start/Text",
"_uiElementProgressBar":"Content/Body/Path/Line","_fillAmountByCycle":[0,0.3,0.66,1],"_cycleTime":4})",
                 "CityRating.Title", std::move(body));
}

ScreenPart VoteCell(int place) {
    constexpr float distance = 596;
    const std::string name = fmt::format("Village{}", place + 1), card = fmt::format("Safe/{}/Moved/Card", name);
    // Moved lies between the cell and the card for a reason: the presenter gets Moved as its
    // second root, while the animator scales and fades only the card within. Neither then
    // overwrites the other's values.
    ScreenPart cell(name), moved("Moved"), village("Card"), mood("Mood");
    mood.At({1, 1}, {-32, -32}, {136, 136})
        .With("UICityRatingFaces", FacesAt({"@/One", "@/Two", "@/Three", "@/Four", "@/Five"}));
    int score = 0;
    // The names come in the order of the scores, from 0 to 4, and the same order stands in the
    // list for FacesAt and in the states. Changing one of the three alone would show the wrong
    // mood.
    for (const char* face : {"One", "Two", "Three", "Four", "Five"}) {
        mood.Add(Face(face, score++, {0.5f, 0.5f}, {}, 136));
    }
    MakeStates(mood, card + "/Mood", {"One", "Two", "Three", "Four", "Five"});
    FillVillageCard(village, card);
    // The Hide move fades the alpha of this CanvasGroup, so the card needs one, and whatever is
    // inside, the mood included, fades with it.
    village.Fill().With("CanvasGroup", "{}").Add(std::move(mood));
    moved.Fill().Add(std::move(village));
    return cell.At({0.5f, 0.5f}, {distance * static_cast<float>(place - 1), 20}, villageCard)
        .With("Animator", R"({"Controller":"CityRatingVoteMoves"})")
        .With("UICityRatingVoteCellPresenter",
              fmt::format(R"({{{},"_fsmController":"{}/Mood","_animator":"@","_secondRootRT":"@/Moved",
"_selectAnimatorTriggerName":"Select","_hideAnimatorTriggerName":"Hide"}})",
                          VillageFields(card), card))
        .Add(std::move(moved));
}

ScreenPart ResultPanel() {
    using namespace CelebrationParts;
    constexpr std::string_view result = ".:UICityRatingResultPanelPresenter";
    ScreenPart safe("Safe");
    safe.Fill()
        .With("SafeArea", safeArea)
        .Add(VoteCell(0))
        .Add(VoteCell(1))
        .Add(VoteCell(2))
        .Add(Told("Result", {white, 76})
                 .At({0.5f, 0.5f}, {0, 372}, {1500, 110})
                 .With("OutlineEffect", R"({"EffectColor":"#1F6FB2FF","EffectDistance":[4,-4]})"))
        .Add(MainButton("GoOn", "CityRating.Home", orange, result, "HandleOnClickButton")
                 .At({0.5f, 0.5f}, {0, -400}, {440, mainButtonHeight}));
    // The button and the back key run the same operation. Night and Party stay outside Safe, so
    // the dark ground does not fade when Safe does on Enter and Leave. Party starts hidden and is
    // given to the presenter as the root of the confetti.
    return ScreenPart("")
        .Fill()
        .With("TouchArea", "{}")
        .With("GlobalUIActiveBehaviour", "{}")
        .With("Animator", R"({"Controller":"CityRatingResultMoves"})")
        .With("BackKeyTriggerBehaviour", Triggers(result, "HandleOnClickButton"))
        .With("UICityRatingResultPanelPresenter",
              R"({"_cells":["Safe/Village1","Safe/Village2","Safe/Village3"],"_animator":".",
"_buttonClickedTriggerName":"Leave","_confettiRootGO":"Party","_resultText":"Safe/Result"})")
        .Add(Night())
        .Add(ScreenPart("Party").Fill().Hidden().Add(Shine({0, 20}, 1900)).Add(Confetti({0, 220}, 0)))
        .Add(std::move(safe.With("CanvasGroup", "{}")));
}

void WriteRatingMoves(ArtFolder& art) {
    constexpr std::string_view card = "Moved/Card";
    const auto scale = [](std::string_view path, std::string_view keys) {
        return ScaleCurves(path, "RectTransform", "xy", keys);
    };
    // Keys begin with time and value: the mark drops from 2.2 times its size to 0.9 and settles at
    // 1 after 0.4 seconds, and then Shown follows. The trigger names here must be those in the
    // presenters' fields. Select and Hide name no move to follow them.
    AddMoves(art, "CityRatingStampMoves",
             {{"Shown", 1, ""}, {"Stamp", 0.4, scale("Mark", "[0,2.2,0,0],[0.22,0.9,0,0],[0.4,1,0,0]"), "Shown"}});
    AddMoves(art, "CityRatingVoteMoves",
             {{"Shown", 1, ""},
              {"Select", 0.5, scale(card, "[0,1,0,0],[0.3,1.08,0,0],[0.5,1.04,0,0]")},
              {"Hide", 0.4, Curve(card, "CanvasGroup", "Alpha", "[0,1,0,0],[0.4,0,0,0]")}});
    // The cells are reordered 1.4 seconds into an entrance of 2, long after the fade has ended at
    // 0.3. The event has to stay within the length of the move.
    constexpr double suspense = 1.4;
    TriggeredMove entrance{"Enter", 2,        Curve("Safe", "CanvasGroup", "Alpha", "[0,0,0,0],[0.3,1,0,0]"),
                           "Shown", suspense, "HandleReorderCells"};
    AddMoves(art, "CityRatingResultMoves",
             {std::move(entrance),
              {"Shown", 1, ""},
              {"Leave", 0.25, Curve("Safe", "CanvasGroup", "Alpha", "[0,1,0,0],[0.25,0,0,0]")}});
}

const RegisterScreens cityRatingPanels([](ScreenFolder& screens) {
    WriteRatingMoves(screens.Art);
    screens.Add("UICityRatingPanel", CityRatingPanel());
    screens.Add("UICityRatingVillageCell", VillageCell());
    screens.Add("UICityRatingResultPanel", ResultPanel());
});

}

}
