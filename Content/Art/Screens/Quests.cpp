/*
 * Builds the quest popup, the small progress widget and the notice of completion as trees of
 * parts, and registers them. In the popup, a speaker's window stands on the left and a column of
 * conditions, rewards and a button on the right. Presenters receive their parts through JSON
 * paths, and two state controllers switch between open and fulfilled looks. Condition lines and
 * rewards exist once as hidden templates, from which the lists fill their rows. Paths that begin
 * with Card are counted from the root of the popup, so the nesting set up in DetailPopup binds the
 * smaller builders as well.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What people ask of the player.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr float columnWidth = 700;
// Three rewards fill the column exactly with the spacing of 17 used in Rewards: 3 * 222 + 2 * 17 =
// 700. A change to the width, the spacing or columnWidth upsets that sum.
constexpr Vector2 rewardSize{222, 152};

ScreenPart Balloon() {
    // The turned square comes before the paper, which then covers its upper part and leaves just
    // the point showing below. The words come last to lie on both.
    return ScreenPart("Balloon")
        .At({0.5f, 1}, {0, -28}, {504, 166})
        .Add(ScreenPart("Tip").At({0.5f, 0}, {0, -14}, {34, 34}).Turned(45).With("UIImage", Plate(card, 4, unseen)))
        .Add(ScreenPart("Paper").Fill().With("UIImage", Plate(card, 28, fmt::format("{},{}", unseen, shadow))))
        .Add(ScreenPart("Words").Fill({48, 24}).With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,
"Style":{{"FontSize":30,"Alignment":"MiddleCenter","BestFit":true,"BestFitMinSize":20,"BestFitMaxSize":30}}}})",
                                                                           text)));
}

// Somebody speaks below the sky.
ScreenPart Window() {
    // The stage is larger than the view, which cuts it off: 70 on either side, and the lowest 215
    // of its 828, so 613 remain in sight. Name and Balloon are added to the window and not to
    // View, which keeps them out of the mask.
    return ScreenPart("Window")
        .At({0, 1}, {28, -28}, {560, 784})
        .With("UIImage", Plate(white, 28, unseen))
        .With("GradientEffect", R"({"FirstColor":"#9FD4F2FF","SecondColor":"#E2F3D8FF"})")
        .Add(ScreenPart("View")
                 .Fill()
                 .With("RectangleMask", "{}")
                 .Add(ScreenPart("Stage").At({0.5f, 0}, {0, -215}, {700, 828})))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 20}, {200, 56})
                 .With("UIImage", Plate(blue, 28, fmt::format("{},{}", unseen, Border(white, 5))))
                 .Add(ScreenPart("Text").Fill({24, 8}).With("UIText", FittingWords(white, 28, "MiddleCenter"))))
        .Add(Balloon());
}

ScreenPart Number(const char* name) {
    // The text starts empty. The colour follows the controller on Condition, muted while open and
    // green once done, so both uses of this part have to be listed among its targets.
    return ScreenPart(name)
        .With("UIText", Words("", muted, 30, "MiddleRight"))
        .With("SimpleFSMGraphicColor", TwoColors(muted, green));
}

std::string ConditionPipes() {
    constexpr std::string_view number = R"({"type":"ToStringProcessorDef"})";
    // Three pipes feed one line. The description goes to the title unchanged; the needed amount
    // becomes text and gets a slash, so 5 reads "/ 5"; fulfilment turns from a bool into 0 or 1
    // and picks the state of the line. The current amount has no pipe here and is handed to the
    // presenter as _currentText instead. Doubled braces survive fmt as single ones, which leaves
    // {0} for the later formatting.
    return Pipes({Pipe("PlayConditionDescPlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Line/Title"})"),
                  Pipe("PlayConditionMaxPlugDef",
                       fmt::format(R"({},{{"type":"StringFormatProcessorDef","Format":"/ {{0}}"}})", number),
                       R"({"type":"SetTextActionDef","Text":"@/Line/Needed"})"),
                  Pipe("PlayConditionFulfillPlugDef", R"({"type":"BoolToIntProcessorDef"})",
                       R"({"type":"SetSimpleFSMStateActionDef","FsmControllers":["@"]})")});
}

// Leads to where the condition can be fulfilled.
ScreenPart MoveButton() {
    ScreenPart button("Button");
    button.At({1, 0.5f}, {}, {120, 76})
        .With("UIImage", Plate(blue, 38))
        .Add(Says("Label", "Quest.Go", {white, 30}).Fill());
    // This address runs from the popup's root down to the template, through names set in
    // DetailPopup, Conditions and Condition. Renaming any of them breaks the click unless this
    // string follows.
    CallsOnClick(button, "Card/Conditions/View/Content/Condition:UIQuestConditionPresenter", "HandleOnClickMove");
    // The layout measures this wrapper, not the button inside. It is 136 wide against 120 for the
    // button, which sits at its right edge and so gains 16 more distance from the number before
    // it.
    return ScreenPart("Go")
        .With("LayoutElement", R"({"PreferredWidth":136,"PreferredHeight":76})")
        .Add(std::move(button));
}

// The title takes what the others leave.
ScreenPart ConditionLine() {
    // The left padding of 106 clears the disc drawn by Condition, which ends at 20 + 64 = 84. The
    // title asks for no width of its own and has the only flexible share, so long titles shrink
    // instead of pushing the numbers out.
    return ScreenPart("Line")
        .Fill()
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":8,"Padding":{"Left":106,"Right":26}})")
        .Add(ScreenPart("Title")
                 .With("UIText", FittingWords(text, 30, "MiddleLeft"))
                 .With("LayoutElement", R"({"PreferredWidth":0,"PreferredHeight":60,"FlexibleWidth":1})"))
        .Add(Number("Current"))
        .Add(Number("Needed"))
        .Add(MoveButton());
}

ScreenPart Condition() {
    // Hidden as the template of the list. The masks "10" and "01" show Open in state 0 and Done in
    // state 1, matching the number that the fulfilment pipe sends; both discs take the same place,
    // so swapping a mask would turn the meaning round.
    return ScreenPart("Condition")
        .At({0, 1}, {}, {columnWidth, 116})
        .Hidden()
        .With("UIImage", Plate(inner, 24, unseen))
        .With("SimpleFSMController",
              TwoStates({"@/Open:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive",
                         "@/Line/Current:SimpleFSMGraphicColor", "@/Line/Needed:SimpleFSMGraphicColor"}))
        .With("PipelineDefComponent", ConditionPipes())
        .With("UIQuestConditionPresenter",
              R"({"_pipelineDefComponent":"@","_currentText":"@/Line/Current","_moveButton":"@/Line/Go"})")
        .Add(SeenIn(Disc("Open", white, 64, Border("#C3CFD8FF", 5)).At({0, 0.5f}, {20, 0}, {64, 64}), "10"))
        .Add(SeenIn(Disc("Done", green, 64).At({0, 0.5f}, {20, 0}, {64, 64}).Add(Glyph("Check", white, 22)), "01"))
        .Add(ConditionLine());
}

ScreenPart Conditions() {
    // Two lines and the gap between them need 116 * 2 + 16 = 248 of the 264 in height, so a third
    // has to be scrolled to.
    return ScrollView("Conditions", "ListView",
                      R"({"ItemTemplates":[{"Original":"@/View/Content/Condition","Padding":16}]})",
                      ScreenPart("Content").At({0, 1}, {}, {columnWidth, 10}).Add(Condition()))
        .At({1, 1}, {-36, -140}, {columnWidth, 264});
}

ScreenPart Reward() {
    // The size is given twice on purpose of layout: At sets the template itself, while
    // LayoutElement tells the row in Rewards how much each copy wants.
    return ScreenPart("Reward")
        .At({0.5f, 0.5f}, {}, rewardSize)
        .With("UIImage", Plate(inner, 24))
        .With("LayoutElement",
              fmt::format(R"({{"PreferredWidth":{},"PreferredHeight":{}}})", rewardSize.x, rewardSize.y))
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_amount":"@/Amount"})")
        .Add(ScreenPart("Icon")
                 .At({0.5f, 1}, {0, -16}, {80, 80})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(ScreenPart("Amount")
                 .At({0.5f, 0}, {0, 10}, {200, 40})
                 .With("UIText", Words("", text, 30, "MiddleCenter"))
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

ScreenPart Rewards() {
    // The cell comes from Originals and its copies go into Items, which starts without children. A
    // fourth reward would want 4 * 222 + 3 * 17 = 939, more than the column of 700 offers.
    return ScreenPart("Rewards")
        .At({1, 1}, {-36, -418}, {columnWidth, 206})
        .With("UIElementSimpleItemListView", R"({"_cellTemplate":"Originals/Reward","_parent":"@/Items"})")
        .Add(Says("Label", "Quest.Reward", {muted, 28, "MiddleLeft"}).At({0, 1}, {}, {columnWidth, 44}))
        .Add(ScreenPart("Items")
                 .At({0, 0}, {}, {columnWidth, rewardSize.y})
                 .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","Spacing":17})"));
}

ScreenPart CompleteButton() {
    ScreenPart complete("Complete");
    // Open is a grey plate with no click handler, so the reward can be asked for only through
    // Fulfilled, which calls the popup's presenter.
    complete.At({1, 0}, {-36, 36}, {columnWidth, 120})
        .Add(ScreenPart("Open")
                 .Fill()
                 .With("UIImage", Plate("#C3CFD8FF", 32, unseen))
                 .Add(Says("Label", "Quest.GetReward", {white, 40}).Fill({48, 16})))
        .Add(ActionButton("Fulfilled", "Quest.GetReward", orange, ".:UIQuestDetailPopupPresenter",
                          "HandleOnClickComplete")
                 .Fill());
    // MakeStates changes the part in place, and its result is then moved out. The path must match
    // where DetailPopup puts this part, which is also where the presenter looks for
    // _fsmController.
    return std::move(MakeStates(complete, "Card/Complete", {"Open", "Fulfilled"}));
}

ScreenPart DetailPopup() {
    // Each path here names a part made by one of the builders above. Originals stays outside the
    // card and hidden, since it only keeps the reward template for Rewards.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIQuestDetailPopupPresenter", R"({"_fsmController":"Card/Complete","_title":"Card/Title",
"_description":"Card/Window/Balloon/Words","_npcStageRoot":"Card/Window/View/Stage",
"_conditionScrollView":"Card/Conditions","_rewardList":"Card/Rewards","_npcTalkBalloon":"Card/Window/Balloon",
"_npcNameText":"Card/Window/Name/Text"})")
        .Add(Card({1360, 840})
                 .Add(Window())
                 .Add(ScreenPart("Title")
                          .At({1, 1}, {-136, -40}, {600, 64})
                          .With("UIText", FittingWords(text, 48, "MiddleLeft")))
                 .Add(Conditions())
                 .Add(Rewards())
                 .Add(CompleteButton()))
        .Add(ScreenPart("Originals").Hidden().Add(Reward()));
}

// Covers the progress of a quest that is fulfilled.
ScreenPart Done() {
    // The disc has the place and size of Sign in Widget, so the gift covers the flag exactly. The
    // presenter reaches this part through _showOnCompleteGroup.
    return ScreenPart("Done")
        .Fill()
        .Hidden()
        .With("UIImage", Plate(green, 46, unseen))
        .Add(Disc("Disc", "#FFFFFFFF", 78).At({0, 0.5f}, {7, 0}, {78, 78}).Add(Glyph("Gift", green, 32)))
        .Add(Says("Label", "Quest.Done", {white, 34, "MiddleLeft"}).At({0, 0.5f}, {100, 0}, {176, 56}));
}

ScreenPart Widget() {
    ScreenPart card("Card");
    // Track and Fill share one rectangle, with the fill starting at 0 on top. Done follows them so
    // that it can cover them, and New comes last to stay visible even over Done.
    card.Fill()
        .Hidden()
        .With("UIImage", Plate(paper, 46, shadow))
        .Add(Disc("Sign", blue, 78).At({0, 0.5f}, {7, 0}, {78, 78}).Add(Glyph("Flag", white, 32)))
        .Add(ScreenPart("Percentage")
                 .At({0, 0.5f}, {100, 15}, {170, 40})
                 .With("UIText", Words("", text, 28, "MiddleLeft")))
        .Add(ScreenPart("Track").At({0, 0.5f}, {100, -19}, {172, 16}).With("UIImage", Plate("#D9E2E8FF", 8, unseen)))
        .Add(
            ScreenPart("Fill")
                .At({0, 0.5f}, {100, -19}, {172, 16})
                .With("SlicedFilledImage",
                      fmt::format(R"({{"Color":"{}","CornerRadius":8,"FillAmount":0,"RaycastTarget":false}})", orange)))
        .Add(Done())
        .Add(Dot("New", red));
    MakeButton(card, "QuestWidget", "UIQuestWidgetPresenter", R"({"_progressFill":"@/Fill",
"_percentageText":"@/Percentage","_showOnCompleteGroup":["@/Done"],"_showOnNewGroup":["@/New"]})");
    // The controller sits on this outer part, which is not hidden, and points to the card, which
    // is. Putting both on the card would leave the controller on a part that starts switched off.
    return ScreenPart("")
        .Fill()
        .With("LayoutElement", "{}")
        .With("UIQuestWidgetController", R"({"_presenter":"Card","_layoutElement":"."})")
        .Add(std::move(card));
}

// Below the quest itself, and beside all that is celebrated in the middle.
ScreenPart CompleteNotice() {
    // Nothing here takes a click. Only the quest name is filled in by the component; the line
    // below it is a fixed phrase.
    return ScreenPart("")
        .At({0, 1}, {28, -282}, {460, 104})
        .With("UIImage", Plate(paper, 52, fmt::format("{},{}", unseen, shadow)))
        .With("NoticeEnd", "{}")
        .With("UIQuestCompleteNoti", R"({"_questName":"Name"})")
        .Add(Disc("Disc", green, 84).At({0, 0.5f}, {10, 0}, {84, 84}).Add(Glyph("Check", white, 30)))
        .Add(
            ScreenPart("Name").At({0, 0.5f}, {114, 18}, {320, 44}).With("UIText", FittingWords(text, 32, "MiddleLeft")))
        .Add(Says("Label", "Quest.RewardWaits", {muted, 26, "MiddleLeft"}).At({0, 0.5f}, {114, -22}, {320, 36}));
}

// The names given here identify the screens in the folder, so they have to stay unique among its
// screens.
const RegisterScreens quests([](ScreenFolder& screens) {
    screens.Add("UIQuestDetailPopup", DetailPopup());
    screens.Add("UIQuestWidget", Widget());
    screens.Add("UIQuestCompleteNoti", CompleteNotice());
});

}

}
