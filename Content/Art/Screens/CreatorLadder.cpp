/*
 * Builds two panels with a list that scrolls sideways, one of nodes with rewards and one of grades
 * with their benefits, besides the popup for a new grade and a button. Both panels pass their own
 * cell to Nodes, which makes it the template of a ListView, and share the bar, the player's
 * picture, the title and the cursor button. Presenters are given their parts by path: "@" starts
 * at the part with the component, the others at the root, as "Content/List". Names and paths have
 * to change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CreatorLadderParts.h"
#include "Content/Art/Screens/RewardBubble.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The way of a creator, and what each of his grades brings.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace CreatorLadderParts;

namespace {

constexpr float wayHeight = 28, listHeight = 740, start = 80;

// So far over the bar.
ScreenPart Player(float height) {
    // The holder stays in the middle of the bar and the picture hangs above it, so whatever else
    // is added to the holder, as the Exp label, moves along with the picture.
    return ScreenPart("Player").At({0.5f, 0.5f}, {}, {10, 10}).Add(Avatar({0.5f, 0.5f}, {0, height}, 104));
}

// Half of the way on both sides of a node. Cells stand side by side without a gap.
ScreenPart Bar(float place, ScreenPart player) {
    // The halves are filled images of their own, so the way can be full up to the node and still
    // empty behind it. The right half of one cell and the left half of the next make up the
    // stretch between two nodes.
    const auto half = [](const char* name, float from) {
        return ScreenPart(name)
            .Share({from, 0}, {from + 0.5f, 1})
            .With("SlicedFilledImage", R"({"Color":"#2F80C9FF","RaycastTarget":false})");
    };
    return ScreenPart("Bar")
        .Share({0, 0.5f}, {1, 0.5f}, {0, wayHeight}, {0, place})
        .With("UIImage", Plate("#FFFFFFC0", 0, unseen))
        .With(
            "UICreatorRewardListCellExpPresenter",
            R"({"_leftBar":"@/Left","_rightBar":"@/Right","_centerCircle":"@/Node/Reached","_player":"@/Player","_playerPicture":"@/Player/Avatar"})")
        .Add(half("Left", 0))
        .Add(half("Right", 0.5f))
        .Add(Disc("Node", white, 60, shadow).Add(Disc("Reached", blue, 44)))
        .Add(std::move(player));
}

// Under the player's picture.
ScreenPart CurrentExp() {
    // The picture at 164 is 104 high and ends at 112 over the bar, while this label reaches from
    // 78 to 118. So it covers the lowest 6 of the picture, and both heights have to move together.
    return ScreenPart("Exp")
        .At({0.5f, 0.5f}, {0, 98}, {130, 40})
        .With("UIImage", Plate(blue, 20, unseen))
        .Add(ScreenPart("Text").Fill({16, 4}).With("UIText", FittingWords(white, 26, "MiddleCenter")));
}

ScreenPart Pill(const char* name, float place, std::string_view color, std::string_view ink) {
    return ScreenPart(name)
        .At({0.5f, 0.5f}, {0, place}, {170, 48})
        .With("UIImage", Plate(color, 24, unseen))
        .Add(ScreenPart("Text").Fill({24, 6}).With("UIText", FittingWords(ink, 28, "MiddleCenter")));
}

// A tap tells its name, over it because its pivot is below.
constexpr States nodeTypes{"Normal", "Step", "Grade"};

// The type serves both as the name of the part and as the state in which it shows. The icon hangs
// from the cell's bottom edge, so its place is worked out to keep its middle on the bar: for 92 it
// is (740 - 92) / 2 - 60 = 264, for 148 it is 236, and the middle is 310 both times.
ScreenPart NamedIcon(const char* type, float place, float size) {
    ScreenPart icon = GradeIcon(type);
    CallsOnClick(icon, "@:UICreatorGradeIconPresenter", "HandleOnClick")
        .At({0.5f, 0}, {0, (listHeight - size) / 2 + place}, {size, size});
    return nodeTypes.Show(std::move(icon), {type});
}

ScreenPart NodeCell() {
    constexpr float place = -60;
    ScreenPart cell("Node"), types("Types");
    // In the state Normal neither icon shows, and the plain disc of the bar is left as the node.
    // The paths here are the names that NamedIcon gives its parts.
    types.Fill()
        .With("SimpleFSMController", nodeTypes.Switch({"@/Step:SimpleFSMSetActive", "@/Grade:SimpleFSMSetActive"}))
        .Add(NamedIcon("Step", place, 92))
        .Add(NamedIcon("Grade", place, 148));
    return cell.At({0, 0.5f}, {}, {300, listHeight})
        .Hidden()
        .With("UICreatorRewardListCellPresenter", R"({"_typeFSMController":"@/Types","_expProgressBar":"@/Bar",
"_smallCreatorGradeIconPresenter":"@/Types/Step","_largeCreatorGradeIconPresenter":"@/Types/Grade","_rewardBubble":"@/Bubble",
"_expValueText":"@/Value/Text","_currentExpText":"@/Bar/Player/Exp/Text","_upgradeInfo":"@/Sales"})")
        .Add(RewardBubble("Bubble").At({0.5f, 0.5f}, {0, 270}, {180, 180}))
        .Add(Bar(place, Player(164).Add(CurrentExp())))
        .Add(std::move(types))
        .Add(Pill("Value", -170, paper, text))
        .Add(NeededSales("Sales", 84).At({0.5f, 0.5f}, {0, -260}, {84, 84}));
}

// The name has to be that of the cell, because the path to the template is built from it: "Node"
// gives "@/View/Cells/Node". The list starts 80 from the left and ends at the right edge, for it
// is 80 narrower and moved by half of that. The view has no mask, so half of the player's picture,
// 52, can stand out into that room.
ScreenPart Nodes(ScreenPart cell, std::string_view name) {
    ScreenPart view("View"), cells("Cells");
    cells.At({0, 0.5f}, {}, {10, listHeight}).Add(std::move(cell));
    view.Fill().Add(std::move(cells));
    return ScreenPart("List")
        // Whoever has just begun stands at its very start.
        .Share({0, 0.5f}, {1, 0.5f}, {-start, listHeight}, {start / 2, -20})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Cells","Viewport":"@/View","Vertical":false})")
        .With("ListView",
              fmt::format(R"({{"DistanceForNew":300,"ItemTemplates":[{{"Original":"@/View/Cells/{}"}}]}})", name))
        .Add(std::move(view));
}

// Leads back to the player from either side.
ScreenPart CursorButton() {
    const auto side = [](const char* name, const char* sign, float corner, float inside) {
        ScreenPart button(name);
        button.At({corner, 0.5f}, {inside, 66}, {104, 104})
            .With("UIImage", Plate(blue, 52, shadow))
            .Add(Glyph(sign, white, 44));
        // CallsOnClick hands back the button it was given. The lambda returns by value, so the
        // part is moved out and no reference to the local one is left.
        return std::move(
            CallsOnClick(button, "Content/Cursor:UIMoveToCreatorExpCursorBehaviour", "HandleOnClickMoveToCursor"));
    };
    ScreenPart cursor("Cursor");
    // Here is an empty part: in that state neither arrow shows. The paths fit both panels because
    // each names its list List and puts this part straight into Content.
    cursor.Fill()
        .With("UIMoveToCreatorExpCursorBehaviour",
              R"({"_listView":"Content/List","_cursorPositionFSMController":"Content/Cursor"})")
        .Add(ScreenPart("Here"))
        .Add(side("Left", "Back", 0, 24))
        .Add(side("Right", "Next", 1, -24));
    return std::move(MakeStates(cursor, "Content/Cursor", {"Here", "Left", "Right"}));
}

ScreenPart UpgradeButton() {
    // The name of the state also ends the key of the text, so Possible reads
    // "CreatorStudio.UpgradePossible". A new state needs a text to match. The locked button calls
    // the same method as the other, so the presenter hears of that tap too.
    const auto state = [](const char* name, std::string_view color) {
        return ActionButton(name, fmt::format("CreatorStudio.Upgrade{}", name), color,
                            ".:UICreatorRewardPanelPresenter", "HandleOnClickUpgrade")
            .Fill();
    };
    ScreenPart upgrade("Upgrade");
    upgrade.At({0.5f, 0}, {0, 32}, {520, 116})
        .Add(ScreenPart("None"))
        .Add(state("Possible", orange))
        .Add(state("NeedsSales", locked));
    return std::move(MakeStates(upgrade, "Content/Upgrade", {"None", "Possible", "NeedsSales"}));
}

ScreenPart TitleWith(std::string_view key) {
    return SignedTitle(460)
        .Add(Says("Words", key, {text, 34, "MiddleLeft"}).At({0, 0.5f}, {86, 0}, {344, 52}))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {46, 46}).With("UIImage", Picture("Glyph_Studio", orange)));
}

ScreenPart BenefitsButton() {
    constexpr std::string_view action = "OpenCreatorBenefitPanelActionBehaviour";
    ScreenPart button("Benefits");
    // The action sits on the button itself, and the click calls its Execute through "@", so the
    // panel's presenter has no part in it.
    button.At({1, 1}, {-edge, -44}, {420, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With(action, "{}")
        .Add(Says("Words", "CreatorStudio.BenefitTitle", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {86, 0}, {304, 52}))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {46, 46}).With("UIImage", Picture("Glyph_Gift", blue)));
    return std::move(CallsOnClick(button, fmt::format("@:{}", action), "Execute"));
}

ScreenPart RewardPanel() {
    ScreenPart content("Content");
    content.Add(Nodes(NodeCell(), "Node"))
        .Add(TitleWith("CreatorStudio.LadderTitle"))
        .Add(BenefitsButton())
        .Add(CursorButton())
        .Add(UpgradeButton());
    return MeadowPanel("UICreatorRewardPanelPresenter",
                       R"({"_rewardListView":"Content/List","_upgradeButtonFSMController":"Content/Upgrade",
"_moveToExpCursorBehaviour":"Content/Cursor"})",
                       std::move(content))
        .With("CreatorRewardPanelInstaller", "{}");
}

// The place becomes part of the name, and the cell's presenter lists Benefit0 and Benefit1 by
// path. A third would have to be added there too, and to the width: two take 2 * 156 + 8 = 320 of
// the card's 408.
ScreenPart Benefit(int place) {
    constexpr float size = 136;
    return ScreenPart(fmt::format("Benefit{}", place))
        .With("UICreatorBenefitItemPresenter", R"({"_benefitImage":"@/Image","_benefitText":"@/Text"})")
        .With("LayoutElement", fmt::format(R"({{"PreferredWidth":{},"PreferredHeight":{}}})", size + 20, size + 60))
        .Add(ScreenPart("Image")
                 .At({0.5f, 1}, {}, {size, size})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(ScreenPart("Text")
                 .At({0.5f, 0}, {0, 4}, {size + 16, 44})
                 .With("UIText", FittingWords(text, 28, "MiddleCenter")));
}

ScreenPart GradeCell() {
    constexpr float width = 440, place = -60;
    // The states are switched on the cell itself, which is why _bgFSMController is "@". Ahead lays
    // a pale shade over the card, Due puts a frame behind it, and Reached shows neither.
    constexpr States standings{"Reached", "Ahead", "Due"};
    ScreenPart cell("Grade"), card("Card"), benefits("Benefits");
    benefits.Fill({20, 20}, {0, -20})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":8})")
        .Add(Benefit(0))
        .Add(Benefit(1));
    card.At({0.5f, 0.5f}, {0, 226}, {width - 32, 276})
        .With("UIImage", Plate(ScreenLooks::card, 40, shadow))
        .Add(ScreenPart("Name")
                 .At({0.5f, 1}, {0, -18}, {width - 80, 48})
                 .With("UIText", FittingWords(text, 34, "MiddleCenter")))
        .Add(std::move(benefits))
        .Add(standings.Show(ScreenPart("Shade").Fill().With("UIImage", Plate("#E4EBEF90", 40, unseen)), {"Ahead"}));
    return cell.At({0, 0.5f}, {}, {width, listHeight})
        .Hidden()
        .With("SimpleFSMController", standings.Switch({"@/Card/Shade:SimpleFSMSetActive", "@/Due:SimpleFSMSetActive"}))
        .With("UICreatorBenefitListCellPresenter", R"({"_expProgressBar":"@/Bar","_creatorGradeIconPresenter":"@/Icon",
"_gradeNameText":"@/Card/Name","_requirementText":"@/Value/Text","_bgFSMController":"@",
"_benefitItemPresenters":["@/Card/Benefits/Benefit0","@/Card/Benefits/Benefit1"]})")
        .Add(standings.Show(
            ScreenPart("Due").At({0.5f, 0.5f}, {0, 226}, {width - 20, 288}).With("UIImage", Plate(orange, 46, unseen)),
            {"Due"}))
        .Add(std::move(card))
        .Add(Bar(place, Player(90)))
        .Add(GradeIcon("Icon").At({0.5f, 0.5f}, {0, place - 120}, {148, 148}))
        .Add(Pill("Value", place - 220, paper, text));
}

ScreenPart BenefitPanel() {
    ScreenPart content("Content");
    // There is no upgrade button here, for its click goes to the presenter of the reward panel,
    // which this root does not carry.
    content.Add(Nodes(GradeCell(), "Grade")).Add(TitleWith("CreatorStudio.BenefitTitle")).Add(CursorButton());
    return MeadowPanel("UICreatorBenefitPanelPresenter", R"({"_rewardListView":"Content/List",
"_moveToExpCursorBehaviour":"Content/Cursor"})",
                       std::move(content));
}

// The old sign shrinks, and the new one springs up in its place.
ScreenPart UpgradePopup() {
    using namespace CelebrationParts;
    // Both signs have the same size and place, so one seems to turn into the other. The old one is
    // gone after 0.6 + 0.25 = 0.85 seconds, just when the new one starts; a change of one time has
    // to be made up for in the other. The new one begins at scale 0, or it would cover the old one
    // from the start.
    constexpr float size = 420;
    return TapScreen("UICreatorUpgradePopupPresenter", "HandleOnClickTouchScreen")
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent"})")
        .With("UICreatorUpgradePopupPresenter",
              R"({"_currentGrade":"Old","_nextGrade":"New","_nextGradeNameText":"Name"})")
        .Add(Night())
        .Add(Shine({0, 60}, 1700))
        .Add(Confetti({0, 160}, 0.9f))
        .Add(GradeIcon("Old")
                 .At({0.5f, 0.5f}, {0, 60}, {size, size})
                 .With("TweenAnimation",
                       R"({"Kind":"Scale","Vector":[0,0,1],"Delay":0.6,"Duration":0.25,"Ease":"InBack"})"))
        .Add(GradeIcon("New")
                 .At({0.5f, 0.5f}, {0, 60}, {size, size})
                 .Scaled(0)
                 .With("TweenAnimation",
                       R"({"Kind":"Scale","Vector":[1,1,1],"Delay":0.85,"Duration":0.5,"Ease":"OutBack"})"))
        .Add(Ribbon("Ribbon", "$client.PublishedBlueprint.GradeUp", {0, 390}, 620))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0.5f}, {0, -230}, {1000, 90})
                 .With("UIText", FittingWords(white, 64, "MiddleCenter")))
        .Add(CelebrationParts::TapToGoOn());
}

// Building this object at start-up hands over the lambda, so nothing else has to call into here.
// The strings are the names under which the screens are stored.
const RegisterScreens creatorLadder([](ScreenFolder& screens) {
    screens.Add("UICreatorRewardPanel", RewardPanel());
    screens.Add("UICreatorBenefitPanel", BenefitPanel());
    screens.Add("UICreatorUpgradePopup", UpgradePopup());
    screens.Add("UICreatorRewardButton", RewardButton("").At({0.5f, 0.5f}, {}, {656, 196}));
});

}

}
