/*
 * Builds three pages whose missions stand in a row as steps on a scrolling track: FirstWeek,
 * Spending and Friends. StepCell gives the outer cell with the fields they have in common, Step
 * the picture with its reward, and MissionCard the paper below; MissionCell and AmountCell join
 * these and add the controller that switches them by the mission's state. Cells holds the hidden
 * cell as a template, Row makes the content as wide as its parts, and TrackPage names them to the
 * page presenter, so the names from Track down to Cell are fixed.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/EventTrackParts.h"
#include "Content/Art/Screens/Screens.h"

// Events whose missions stand one behind the other: steps, with the rewards over them and what they ask for below.
namespace Nimb::Content {

using namespace EventTrackParts;

namespace {

constexpr float lowestStep = 300, risePerStep = 20, cardBottom = 12;
constexpr std::string_view taken = "#E4F1E5FF";

// Looks and Colors take a value for all states and then those that differ, so Receivable and
// Received share the picture EventStep_Done. Show takes the states in which a part is seen.
constexpr States stepStates{"Progress", "Receivable", "Received", "Locked"};

// Its upper side begins at the upper edge.
ScreenPart StepPicture(std::string_view looks) {
    constexpr float size = 296;
    return Pictured("Picture", looks).At({0.5f, 1}, {0, size * 0.05f}, {size, size});
}

// The reward hangs so high over the one on which the player is.
ScreenPart Step(float aboveCurrent = 10) {
    const std::string places =
        stepStates.Looks(R"("Position":[0,0])", {{"Progress", fmt::format(R"("Position":[0,{}])", aboveCurrent)},
                                                 {"Receivable", R"("Position":[0,50])"},
                                                 {"Locked", R"("Position":[0,10])"}});
    // Top is held at the upper edge, so the reward goes up with the step when its height changes.
    return ScreenPart("Step")
        .At({0.5f, 0}, {}, {220, lowestStep})
        .Add(
            StepPicture(stepStates.Looks(R"("Sprite":"EventStep_Done")", {{"Progress", R"("Sprite":"EventStep_Now")"},
                                                                          {"Locked", R"("Sprite":"EventStep_Next")"}})))
        .Add(ScreenPart("Top").At({0.5f, 1}, {}, {10, 10}).Add(RewardBubbles().With("SimpleFSMLocalPosition", places)));
}

ScreenPart MissionCard(Vector2 size) {
    ScreenPart paper("Paper");
    paper.Fill()
        .With("UIImage", Plate(card, 28, fmt::format("{},{}", unseen, shadow)))
        .With("SimpleFSMGraphicColor", stepStates.Colors(card, {{"Received", taken}}));
    return ScreenPart("Card")
        .At({0.5f, 0}, {0, cardBottom}, size)
        .Add(stepStates.Show(ScreenPart("Now").Fill({-12, -12}).With("UIImage", Plate(orange, 34, unseen)),
                             {"Progress"}))
        .Add(std::move(paper));
}

// The cell names itself as the mission's controller but does not add one: callers have to add a
// SimpleFSMController whose machines fit their parts. fields follows a comma, so it must neither
// be empty nor begin with one.
ScreenPart StepCell(std::string_view name, float width, std::string_view component, std::string_view fields) {
    return ScreenPart(std::string(name))
        .At({0, 0}, {}, {width, 100})
        .Hidden()
        .With(component,
              fmt::format(R"({{"_missionFSMController":"@","_rewardBubbleGroup":"@/Step/Top/Reward","_step":"@/Step",
"_lowestStep":{},"_risePerStep":{},{}}})",
                          lowestStep, risePerStep, fields));
}

ScreenPart Cells(ScreenPart original) {
    return ScreenPart("Cells")
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"LowerLeft","ControlWidth":false,"ControlHeight":false})")
        .Add(std::move(original));
}

// As wide as its parts, which stand on its lower edge.
ScreenPart Row(ScreenPart cells, int start = 0) {
    return ScreenPart("Content")
        .Column(0, {}, 100)
        .With("HorizontalLayoutGroup",
              fmt::format(R"({{"ChildAlignment":"LowerLeft","ControlHeight":false,"Padding":{{"Left":{}}}}})", start))
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .Add(std::move(cells));
}

// Here fields has to begin with a comma or be empty, since no comma stands before it. StepCell
// wants it the other way round.
ScreenPart TrackPage(std::string_view component, ScreenPart body, std::string_view fields = {}) {
    return EventPage(component,
                     fmt::format(R"({{"_scrollRect":"Safe/Body/Track",
"_cellRoot":"Safe/Body/Track/Content/Cells","_cellTemplate":"Safe/Body/Track/Content/Cells/Cell"{}}})",
                                 fields),
                     Beach(), std::move(body));
}

// ---- The first week, on which the player's own Pipo walks.
ScreenPart MissionCell() {
    constexpr Vector2 size{224, 166};
    ScreenPart count = Told("Count", {muted, 28}), missionCard = MissionCard(size), fill("Fill");
    fill.Fill()
        .With("SlicedFilledImage", fmt::format(R"({{"CornerRadius":8,{}}})", unseen))
        .With("SimpleFSMGraphicColor", stepStates.Colors(green, {{"Progress", orange}, {"Locked", orange}}));
    count.At({0.5f, 0}, {0, 8}, {192, 42})
        .With("SimpleFSMGraphicColor", stepStates.Colors(green, {{"Progress", "#A85400FF"}, {"Locked", muted}}));
    missionCard.Add(Lines("Text", {text, 28}).At({0.5f, 1}, {0, -12}, {196, 78}))
        .Add(ScreenPart("Gauge")
                 .At({0.5f, 0}, {0, 54}, {192, 16})
                 .With("UIImage", Plate("#D5DEE6FF", 8, unseen))
                 .Add(std::move(fill)))
        .Add(std::move(count));
    ScreenPart cell = StepCell("Cell", 240, "UIEventNewbieGuideMissionCellPresenter",
                               R"("_playConditionText":"@/Card/Text","_progressText":"@/Card/Count",
"_progressBar":"@/Card/Gauge/Fill","_mypoTarget":"@/Step/Mypo")");
    // The current step's reward is raised to 290 to leave room for the figure below it. This Mypo
    // is an empty mark near the step's upper edge; it goes up with the step and is handed to the
    // presenter as the target.
    cell.Add(Step(290).Add(ScreenPart("Mypo").At({0.5f, 1}, {0, -44}, {200, 10}))).Add(std::move(missionCard));
    // These are the parts with a state component, named with the component's type; a new one has
    // to be listed too, or it would not be switched.
    return cell.With(
        "SimpleFSMController",
        stepStates.Switch({"@/Step/Picture:SimpleFSMImage", "@/Step/Top/Reward:SimpleFSMLocalPosition",
                           "@/Card/Now:SimpleFSMSetActive", "@/Card/Paper:SimpleFSMGraphicColor",
                           "@/Card/Count:SimpleFSMGraphicColor", "@/Card/Gauge/Fill:SimpleFSMGraphicColor"}));
}

// Where the Pipo celebrates in the end.
ScreenPart Finish() {
    // 300 + 8 * 20 = 460, eight rises over the lowest step. The eight is fixed here and does not
    // follow the number of missions. LayoutElement gives the width, as the part has no layout of
    // its own to tell Row.
    return ScreenPart("Finish")
        .At({0, 0}, {}, {300, lowestStep + 8 * risePerStep})
        .With("LayoutElement", R"({"PreferredWidth":300})")
        .Add(ScreenPart("Picture").At({0.5f, 1}, {0, 15}, {296, 296}).With("UIImage", Picture("EventStep_Last", white)))
        .Add(ScreenPart("Mypo").At({0.5f, 1}, {0, -44}, {200, 10}));
}

ScreenPart Mypo() {
    constexpr float size = 380;
    // It lies in Content and so scrolls with the steps, but IgnoreLayout keeps it out of the row,
    // with a place of its own. It is added last, so it is drawn over the steps.
    return ScreenPart("Mypo")
        .At({0.5f, 0}, {}, {10, 10})
        .With("LayoutElement", R"({"IgnoreLayout":true})")
        .With("MypoAutoPlayAnimationOnEnableBehaviour",
              R"({"_pipo":"@/Pipo","_progressState":"SayHiR","_allCompleteState":"Cheer"})")
        .Add(ScreenPart("Pipo")
                 .At({0.5f, 0}, {0, -size * 0.1f}, {size, size})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})")
                 .With("UIPipoFullImageRenderPresenter", "{}"));
}

ScreenPart JumpButton(std::string_view name, float side, float inside) {
    ScreenPart button{std::string(name)};
    // side is 0 or 1 and inside points to the middle, so Left is 24 from the left edge and Right
    // 24 from the right. Both call the same method.
    button.At({side, 0.5f}, {inside, 0}, {104, 104}).With("TouchArea", "{}").Add(Avatar({0.5f, 0.5f}, {}, 104));
    return std::move(
        CallsOnClick(button, "Safe/Body/Indicator:NewbieGuideMissionMypoIndicator", "HandleOnClickJumpButton"));
}

ScreenPart Indicator() {
    ScreenPart indicator("Indicator");
    indicator.Fill()
        .With("NewbieGuideMissionMypoIndicator",
              R"({"_simpleFSMController":"@","_pictures":["@/Left/Avatar","@/Right/Avatar"],"_page":"Safe/Body"})")
        .Add(ScreenPart("Here"))
        .Add(JumpButton("Left", 0, 24))
        .Add(JumpButton("Right", 1, -24));
    // Here is empty, so in that state neither button is seen.
    return std::move(MakeStates(indicator, "Safe/Body/Indicator", {"Here", "Left", "Right"}));
}

ScreenPart FirstWeek() {
    ScreenPart body("Body");
    // Beside the tabs, but as far to the right and as high as the screen.
    constexpr float above = 160;
    ScreenPart track = Track(Row(Cells(MissionCell())).Add(Finish()).Add(Mypo()));
    // The body ends edge before the right side and 160 below the top. Growing by edge with a shift
    // of edge / 2 keeps the left side and goes edge beyond the right; in the same way the track
    // goes 160 beyond the top and keeps the lower edge. The mask cuts the steps off where the tabs
    // end.
    track.Fill({-edge, -above}, {edge / 2, above / 2}).With("RectangleMask", "{}");
    body.Add(std::move(track)).Add(Indicator());
    return TrackPage("UIEventNewbieGuideMissionPagePresenter", std::move(body),
                     R"(,"_mypoIndicator":"Safe/Body/Indicator","_mypo":"Safe/Body/Track/Content/Mypo",
"_allCompleteMypoTarget":"Safe/Body/Track/Content/Finish/Mypo")");
}

// ---- Steps that all count the same, on one bar.
constexpr float barPlace = 150, barHeight = 28;

ScreenPart HalfBar(std::string_view name, float from) {
    // The halves have no rounded corners, so the right one of a cell and the left one of the next
    // run into one bar. Its middle is at 150, so it reaches from 136 to 164.
    return ScreenPart(std::string(name))
        .Share({from, 0}, {from + 0.5f, 0}, {0, barHeight}, {0, barPlace})
        .With("UIImage", Plate("#D5DEE6FF", 0, unseen))
        .Add(ScreenPart("Fill").Fill().With("SlicedFilledImage", fmt::format(R"({{"Color":"{}",{}}})", green, unseen)));
}

// fields has to begin with a comma or be empty. The node's lower edge is at 150 - 30 = 120, which
// puts its middle on the bar, and the card below ends at 12 + 100 = 112.
ScreenPart AmountCell(std::string_view component, std::string_view fields) {
    constexpr float width = 400, node = 60;
    ScreenPart cell =
        StepCell("Cell", width, component,
                 fmt::format(R"("_leftBar":"@/Left/Fill","_rightBar":"@/Right/Fill","_centerDot":"@/Node/Reached",
"_positionFSMController":"@/Right","_requiredAmountText":"@/Card/Text"{})",
                             fields));
    // A second set of states, apart from the mission's: Right has its own controller, so the
    // cell's list of machines leaves it out. It is hidden in the last cell, where no step follows.
    constexpr States places{"First", "Middle", "Last"};
    cell.Add(Step())
        .Add(HalfBar("Left", 0))
        .Add(places.Show(HalfBar("Right", 0.5f), {"First", "Middle"})
                 .With("SimpleFSMController", places.Switch({"@:SimpleFSMSetActive"})))
        .Add(ScreenPart("Node")
                 .At({0.5f, 0}, {0, barPlace - node / 2}, {node, node})
                 .With("UIImage", Plate(white, node / 2, fmt::format("{},{}", unseen, shadow)))
                 .Add(ScreenPart("Reached").Fill({16, 16}).With("UIImage", Plate(green, 22, unseen))))
        .Add(MissionCard({260, 100}).Add(Told("Text", {text, 38}).Fill({32, 16})));
    return cell.With("SimpleFSMController",
                     stepStates.Switch({"@/Step/Picture:SimpleFSMImage", "@/Step/Top/Reward:SimpleFSMLocalPosition",
                                        "@/Card/Now:SimpleFSMSetActive", "@/Card/Paper:SimpleFSMGraphicColor"}));
}

ScreenPart Spent() {
    return ScreenPart("Spent")
        .At({0.5f, 0}, {0, barPlace + 26}, {190, 64})
        .With("UIImage", Plate(green, 32, fmt::format("{},{},{}", unseen, shadow, Border(white, 5))))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {18, 0}, {36, 36}).With("UIImage", Picture("Glyph_Essence", white)))
        .Add(Told("Amount", {white, 32}).At({0, 0.5f}, {60, 0}, {112, 44}));
}

ScreenPart Spending() {
    // The fields point at Spent, which AmountCell does not make; it has to be added before the
    // cell goes into Cells.
    ScreenPart cell = AmountCell("UIEventSpendCurrencyCellPresenter",
                                 R"(,"_currencyUsed":"@/Spent","_currencyUsedAmount":"@/Spent/Amount")");
    ScreenPart body("Body");
    body.Add(Track(Row(Cells(std::move(cell.Add(Spent()))), 100), 1400))
        .Add(ScreenPart("Hint")
                 .At({0.5f, 1}, {0, -8}, {1000, 76})
                 .With("UIImage", Plate(card, 38, fmt::format("{},{}", unseen, shadow)))
                 .Add(Says("Text", "Event.SpendEssence", {text, 36}).Fill({64, 16})));
    return TrackPage("UIEventSpendCurrencyPagePresenter", std::move(body));
}

// ---- Friends who were invited.
ScreenPart CodeButton() {
    // Both looks call the same method, so a touch on Locked also gets to the presenter.
    const auto look = [](std::string_view name, std::string_view color) {
        return MainButton(name, "Event.EnterCodePopupTitle", color, ".:UIEventFriendInvitationPagePresenter",
                          "HandleOnClickCodeInput")
            .Fill();
    };
    ScreenPart button("EnterCode");
    button.At({1, 0.5f}, {-340, 0}, {300, 104}).Add(look("Open", blue)).Add(look("Locked", locked));
    return std::move(MakeStates(button, "Safe/Body/Code/EnterCode", {"Open", "Locked"}));
}

ScreenPart OwnCode() {
    return ScreenPart("Code")
        .At({0.5f, 1}, {0, -24}, {1380, 152})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(Says("Label", "Event.MyCode", {muted, 28, "MiddleLeft"}).At({0, 1}, {44, -22}, {660, 40}))
        .Add(Told("Mid", {text, 46, "MiddleLeft"}).At({0, 0}, {44, 22}, {600, 64}))
        .Add(CodeButton())
        .Add(MainButton("Share", "Event.ShareCode", orange, ".:UIEventFriendInvitationPagePresenter",
                        "HandleOnClickShareInvitationCode", {300, 104})
                 .At({1, 0.5f}, {-24, 0}, {300, 104}));
}

// How many have entered it.
ScreenPart Invited() {
    // This At replaces the place that Counter gives. -565 - 250 / 2 = -690 is also the left edge
    // of the code card, half of 1380, and 192 leaves 16 below that card's end at 24 + 152 = 176.
    return Counter("Invited", Disc("Sign", blue, 72).Add(Glyph("Friend", white, 28)))
        .At({0.5f, 1}, {-565, -192}, {250, 92})
        .With("UIEventPlayConditionProgressCountPresenter", R"({"_text":"@/Text"})");
}

ScreenPart Friends() {
    ScreenPart body("Body");
    body.Add(Track(Row(Cells(AmountCell("UIEventBubbleProgressCellPresenter", "")), 100), 1400))
        .Add(OwnCode())
        .Add(Invited());
    return TrackPage("UIEventFriendInvitationPagePresenter", std::move(body),
                     R"(,"_invitationCodeButton":"Safe/Body/Code/EnterCode",
"_codeInputButtonFSMController":"Safe/Body/Code/EnterCode","_midText":"Safe/Body/Code/Mid")");
}

const RegisterScreens eventSteps([](ScreenFolder& screens) {
    screens.Add("UIEventPage_FirstWeek", FirstWeek());
    screens.Add("UIEventPage_Spending", Spending());
    screens.Add("UIEventPage_Friends", Friends());
});

}

}
