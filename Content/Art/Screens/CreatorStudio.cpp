/*
 * Builds the studio panel of a creator, the tooltip of a grade, the badge for the studio's button
 * and the notice about a new blueprint, and registers all four. In the panel, licence, grade
 * counters and next reward stand in a column on the left, the best sellers fill the space beside
 * it, and two large buttons run below those. One controller on "Content" switches between all this
 * and the list of play maps. Components find each other by paths from the root, such as
 * "Content/Grades/Grade1", so functions that never call each other still depend on each other's
 * part names.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/CreatorLadderParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/StudioParts.h"

// Where creators see what they have reached, and go on from there.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;
using namespace StudioParts;

namespace {

// The column is 656 wide, and sideEnd is where everything to the right of it begins. BestSellers
// and Bottom both reckon from it, so a change of the width or the gap moves them together.
constexpr float sideWidth = 656, top = 156, gap = 28, bottomHeight = 268, sideEnd = edge + sideWidth + gap;
// Grades are counted from 1 and slots from 0. The same counts drive the loops that build the parts
// and those that list their paths.
constexpr int grades = 5, slots = 3;

// Says what is most urgent: little room, none, something new, or a reward. A tap may explain the first two.
ScreenPart UrgentDot(const char* name, std::string_view explainer = "") {
    // The state also names the part, so that the paths in Switch below find it. An empty sign
    // leaves a plain dot.
    const auto dot = [](const char* state, std::string_view color, const char* sign) {
        ScreenPart part(state);
        part.Fill().With("UIImage", Plate(color, 24, fmt::format("{},{}", unseen, Border(white, 4))));
        if (*sign) part.Add(Glyph(sign, white, 16));
        return dotStates.Show(std::move(part), {state});
    };
    // Both warnings look alike but for their colour. Without an explainer they are only signs and
    // take no taps.
    const auto warning = [&](const char* state, std::string_view color) {
        ScreenPart part = dot(state, color, "Archive");
        if (explainer.empty()) return part;
        // The dot is small for a finger, so the touch area reaches 12 beyond it on each side: 48
        // becomes 72.
        part.Add(ScreenPart("Touch").Fill({-24, -24}).With("TouchArea", "{}"));
        return std::move(CallsOnClick(part, explainer, "HandleOnClick"));
    };
    // The dot sticks out 10 beyond the upper right corner of whatever holds it. The four paths
    // must match the names of the four parts added below.
    return ScreenPart(name)
        .At({1, 1}, {10, 10}, {48, 48})
        .With("SimpleFSMController", dotStates.Switch({"@/AlmostFull:SimpleFSMSetActive", "@/Full:SimpleFSMSetActive",
                                                       "@/New:SimpleFSMSetActive", "@/Reward:SimpleFSMSetActive"}))
        .Add(warning("AlmostFull", orange))
        .Add(warning("Full", red))
        .Add(dot("New", red, ""))
        .Add(dot("Reward", green, "Gift"));
}

// The same for the player's blueprints, over a button. The count is a part called "Count".
ScreenPart CountDot(std::string_view button, std::string_view fields) {
    // The click is set on a sign inside the dot, where "@" would mean that sign, so the path to
    // the dot is written out from the root. It holds only for buttons directly in "Bottom". The
    // extra fields follow the last one in the JSON, so they have to begin with a comma or be
    // empty.
    return UrgentDot("Dot", fmt::format("Content/Bottom/{}/Dot:UIBlueprintTotalCountDotPresenter", button))
        .With("UIBlueprintTotalCountDotPresenter",
              fmt::format(R"({{"_fsmController":"@","_tooltipTarget":"@"{}}})", fields));
}

// The share is the part of the width that one slot gets: with a third, place 1 runs from one third
// to two thirds. Of that, 10 stay free on either side.
ScreenPart Slot(int place, float share) {
    const std::string name = fmt::format("Slot{}", place);
    // The namespace is named because ScreenKit has a Picture as well, which gives the settings of
    // an image and not a part.
    ScreenPart slot(name), picture = StudioParts::Picture("Picture", 24);
    const float start = share * static_cast<float>(place);
    slot.Share({start, 0}, {start + share, 1}, {-20, 0}).With("UIImage", Plate(inner, 32));
    // The lower 148 are kept for words: the facts take 8 to 56, the stars 60 to 86 and the name 88
    // to 136. The picture fills the rest, 12 away from the other edges.
    return std::move(CallsOnClick(slot, "@:UICreatorBlueprintBestSlotPresenter", "HandleOnClick")
                         .With("UICreatorBlueprintBestSlotPresenter",
                               R"({"_nameText":"@/Name","_likeCountText":"@/Likes/Text",
"_purchaseCountText":"@/Sales/Text","_picture":"@/Picture","_blueprintGrade":"@/Stars"})")
                         .Add(std::move(picture.Fill({24, 160}, {0, 68})))
                         .Add(ScreenPart("Name")
                                  .Share({0, 0}, {1, 0}, {-40, 48}, {0, 112})
                                  .With("UIText", FittingWords(text, 32, "MiddleLeft")))
                         .Add(BlueprintGrade("Stars", 26).At({0, 0}, {20, 60}, {130, 26}))
                         .Add(Fact("Sales", "Shop", blue, 130).At({0, 0}, {20, 8}, {130, 48}))
                         .Add(Fact("Likes", "Like", red, 130).At({0, 0}, {164, 8}, {130, 48})));
}

// The presenter here serves two areas: its own slots and the counters that Grades builds elsewhere
// in the panel. It is therefore handed two lists of paths from the root.
ScreenPart BestSellers() {
    ScreenPart best("Slots"), area("Best");
    std::string presenters;
    // Slot and path come from the same number, so they can't drift apart. The comma goes before
    // all but the first, which gives "Content/Best/Slots/Slot0" and so on without one at the end.
    for (int place = 0; place < slots; ++place) {
        best.Add(Slot(place, 1.0f / slots));
        presenters += fmt::format(R"({}"Content/Best/Slots/Slot{}")", place ? "," : "", place);
    }
    std::string counters;
    // These names must be the ones that Grades gives its counters, Grade1 to Grade5.
    for (int grade = 1; grade <= grades; ++grade) {
        counters += fmt::format(R"({}"Content/Grades/Grade{}")", grade > 1 ? "," : "", grade);
    }
    // Fill takes the sum of two opposite margins, and then a shift by half their difference. On
    // the left sideEnd stays free and on the right edge, above top, and below the bottom buttons
    // with their gap and edge.
    area.Fill({sideEnd + edge, top + gap + bottomHeight + edge},
              {(sideEnd - edge) / 2, (gap + bottomHeight + edge - top) / 2})
        .With("UIImage", Plate(card, 40, shadow))
        .With("SimpleFSMController", TwoStates({"@/Nothing:SimpleFSMSetActive", "@/Slots:SimpleFSMSetActive"}))
        .With("UICreatorBlueprintBestScorePresenter",
              fmt::format(R"({{"_fsmController":"@","_bestPresenters":[{}],"_gradeAchievementPresenters":[{}]}})",
                          presenters, counters));
    // The first state says that nothing was sold, the second shows the slots. The slots begin 90
    // below the upper edge, clear of the title that ends at 76.
    return area
        .Add(Says("Title", "PublishedBlueprint.BestSellers", {text, 38, "MiddleLeft"}).At({0, 1}, {36, -20}, {600, 56}))
        .Add(SeenIn(std::move(best.Fill({52, 116}, {0, -32})), "01"))
        .Add(SeenIn(Says("Nothing", "PublishedBlueprint.NothingSold", {muted, 36}).Fill({160, 200}), "10"));
}

// How many blueprints have reached each grade.
ScreenPart Grades() {
    // This is 600 / 5 = 120 for each counter. The counters are 8 narrower than that, so they start
    // at 28, 148, 268 and so on, and the last one ends at 620 of 656.
    constexpr float width = (sideWidth - 56) / grades;
    ScreenPart area("Grades");
    // 258 is the height of the licence after StudioPanel has scaled it. The same number stands
    // there for the reward button, and both must follow if the licence changes.
    area.At({0, 1}, {edge, -top - 258 - gap}, {sideWidth, 176})
        .With("UIImage", Plate(card, 40, shadow))
        .Add(Says("Title", "PublishedBlueprint.ByGrade", {muted, 28, "MiddleLeft"}).At({0, 1}, {32, -12}, {560, 44}));
    for (int grade = 1; grade <= grades; ++grade) {
        ScreenPart counter(fmt::format("Grade{}", grade));
        // The button is written out here because its call carries the grade, from 1 to 5, as an
        // argument. It goes to the presenter that BestSellers puts on "Content/Best".
        counter.At({0, 0}, {28 + width * static_cast<float>(grade - 1), 20}, {width - 8, 96})
            .With("UIImage", Plate(inner, 24))
            .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":
"Content/Best:UICreatorBlueprintBestScorePresenter","operation":"HandleOnClickGradeAchievement","argument":{}}}]}}}})",
                                        grade))
            .With("SimpleFSMController", TwoStates({"@/Count:SimpleFSMGraphicColor"}))
            .With("UIElementCountFSMPresenter", R"({"_fsmController":"@","_count":"@/Count"})")
            .Add(ScreenPart("Star")
                     .At({0.5f, 1}, {-16, -12}, {28, 28})
                     .With("UIImage", Picture("Glyph_Special", orange)))
            .Add(ScreenPart("Grade")
                     .At({0.5f, 1}, {16, -8}, {32, 36})
                     .With("UIText", Words(std::to_string(grade), muted, 28, "MiddleLeft")))
            .Add(ScreenPart("Count")
                     .At({0.5f, 0}, {0, 8}, {width - 24, 50})
                     .With("UIText", FittingWords(white, 36, "MiddleCenter"))
                     .With("SimpleFSMGraphicColor", TwoColors(text, locked)));
        area.Add(std::move(counter));
    }
    return area;
}

// The side is 0 for the left half and 1 for the right one. Each button gives up 14 of its width
// and moves 7 outwards, so the outer edges stay flush and exactly one gap of 28 is left between
// the two.
ScreenPart BottomButton(const char* name, float side, std::string_view color, const char* phrase,
                        std::string_view component, std::string_view operation) {
    ScreenPart button(name);
    button.Share({side / 2, 0}, {(side + 1) / 2, 1}, {-gap / 2, 0}, {(side - 0.5f) * gap / 2, 0})
        .With("UIImage", Plate(color, 40, shadow))
        .Add(Says("Label", fmt::format("PublishedBlueprint.{}", phrase), {white, 40, "MiddleLeft"})
                 .Fill({330, 120}, {133, 0}));
    // The component is only named here. The caller has to add it to the returned button under the
    // same name, or the click has no target.
    return std::move(CallsOnClick(button, fmt::format("@:{}", component), operation));
}

ScreenPart Bottom() {
    // 228 is the height of 268 less 20 on both sides, the same distance that the picture keeps
    // from the left.
    ScreenPart bottom("Bottom"), picture = StudioParts::Picture("Picture", 28);
    picture.At({0, 0.5f}, {20, 0}, {228, 228});
    // The area spans from sideEnd to the right edge. Share places by the centre, which is why half
    // the height is added to the edge below.
    return bottom
        .Share({0, 0}, {1, 0}, {-sideEnd - edge, bottomHeight}, {(sideEnd - edge) / 2, edge + bottomHeight / 2})
        .Add(BottomButton("Manage", 0, blue, "MyBlueprints", "UIBlueprintManageButtonPresenter", "HandleOnClick")
                 .With("UIBlueprintManageButtonPresenter",
                       R"({"_picture":"@/Picture","_totalCountDotPresenter":"@/Dot"})")
                 .Add(std::move(picture))
                 .Add(ScreenPart("Count")
                          .At({1, 0}, {-24, 20}, {96, 56})
                          .With("UIText", FittingWords(white, 40, "MiddleRight")))
                 .Add(CountDot("Manage",
                               R"(,"_showNew":true,"_showReward":true,"_totalCount":"Content/Bottom/Manage/Count")")))
        .Add(
            BottomButton("Create", 1, orange, "NewAttraction", "UIBuildNewAttractionButtonPresenter",
                         "HandleOnClickButton")
                .With("UIBuildNewAttractionButtonPresenter", R"({"_totalCountDotPresenter":"@/Dot","_newDot":"@/New"})")
                .Add(ScreenPart("Sign")
                         .At({0, 0.5f}, {56, 0}, {156, 156})
                         .With("UIImage", Picture("Glyph_Build", white)))
                .Add(Dot("New", red))
                .Add(CountDot("Create", "")));
}

// The second one belongs to whoever may make games.
ScreenPart Tabs() {
    // The names of the tabs become those of their parts, so "@/PlayMaps" below depends on this
    // list.
    ScreenPart tabs =
        ScreenKit::Tabs("Tabs", {{"Blueprints", "Studio", "MyMaps.Blueprints"}, {"PlayMaps", "Map", "MyMaps.Title"}},
                        TabPlace::Above, {300, 80});
    return std::move(
        tabs.At({0, 1}, {600, -44}, {612, 80}).With("UIMyPlayMapButtonPresenter", R"({"_button":"@/PlayMaps"})"));
}

ScreenPart StudioPanel() {
    ScreenPart content("Content"), license = CreatorLicense("License"),
                                   next = CreatorLadderParts::RewardButton("NextReward");
    // The licence is drawn 560 wide and enlarged to the column: 656 / 560 is about 1.17, which
    // makes its 220 of height nearly 258.
    constexpr float scale = sideWidth / 560;
    license.At({0, 1}, {edge, -top}, {560, 220}).Scaled(scale);
    // Counted from the top, this is 156 + 258 + 28 + 176 + 28 = 646: below the licence and the
    // counters, with a gap after each.
    next.At({0, 1}, {edge, -top - 258 - gap - 176 - gap}, {sideWidth, 196});
    // The masks "10" belong to the studio and "01" to the play maps. Tabs and title have no mask
    // and stay in both. The plain name Slot would mean the one of a best seller here, so the kit's
    // is called by its namespace.
    content
        .With("SimpleFSMController", TwoStates({"@/License:SimpleFSMSetActive", "@/Grades:SimpleFSMSetActive",
                                                "@/NextReward:SimpleFSMSetActive", "@/Best:SimpleFSMSetActive",
                                                "@/Bottom:SimpleFSMSetActive", "@/UIMyPlayMapList:SimpleFSMSetActive"}))
        .Add(SeenIn(std::move(license), "10"))
        .Add(SeenIn(Grades(), "10"))
        .Add(SeenIn(std::move(next), "10"))
        .Add(SeenIn(BestSellers(), "10"))
        .Add(SeenIn(Bottom(), "10"))
        .Add(SeenIn(ScreenKit::Slot("UIMyPlayMapList").Fill(), "01"))
        .Add(Tabs())
        .Add(SignedTitle(420)
                 .Add(Says("Words", "PublishedBlueprint.Studio", {text, 34, "MiddleLeft"})
                          .At({0, 0.5f}, {86, 0}, {304, 52}))
                 .Add(ScreenPart("Sign")
                          .At({0, 0.5f}, {28, 0}, {46, 46})
                          .With("UIImage", Picture("Glyph_Studio", orange))));
    // These paths start at the root of the panel, so the part handed over must keep the name
    // "Content".
    return MeadowPanel("UICreatorStudioBridgePanelPresenter", R"({"_tabButtonGroup":"Content/Tabs",
"_mainFSMController":"Content","_creatorLicensePresenter":"Content/License",
"_bestScorePresenter":"Content/Best","_blueprintManageButton":"Content/Bottom/Manage",
"_newAttractionButton":"Content/Bottom/Create","_creatorRewardButton":"Content/NextReward"})",
                       std::move(content));
}

// The paths have no "@" and count from the root, which has no name of its own. The words are 404
// wide, which is 460 less 28 on both sides.
ScreenPart GradeTooltip() {
    return ScreenPart("")
        .At({0.5f, 0}, {}, {460, 170})
        .With("UIImage", Plate(card, 28, shadow))
        .With("UIBlueprintGradeAchievementTooltip",
              R"({"_blueprintGrade":"Stars","_title":"Title","_desc":"Text","_amount":"Amount"})")
        .Add(BlueprintGrade("Stars", 26).At({0, 1}, {28, -22}, {130, 26}))
        .Add(ScreenPart("Amount")
                 .At({1, 1}, {-28, -14}, {120, 44})
                 .With("UIText", FittingWords(blue, 34, "MiddleRight")))
        .Add(ScreenPart("Title").At({0, 0}, {28, 62}, {404, 44}).With("UIText", FittingWords(text, 30, "MiddleLeft")))
        .Add(ScreenPart("Text").At({0, 0}, {28, 20}, {404, 40}).With("UIText", FittingWords(muted, 26, "MiddleLeft")));
}

// No explainer is given, so a warning here takes no tap of its own and only shows the state.
ScreenPart Badge() {
    return ScreenPart("").Fill().Add(
        UrgentDot("Dot").With("CreatorStudioBridgeButtonRedDotPresenter", R"({"_fsmController":"@"})"));
}

// The blueprint of what the player has just built, on its way to the studio.
ScreenPart Notice() {
    ScreenPart notice(""), window = Portrait("Window", 36);
    window.At({0.5f, 1}, {0, -28}, {484, 330});
    // The notice grows from nothing to its full size, a little beyond it and back. The movement
    // does not start by itself: the group tweener on the same part holds it, and the presenter
    // gets that part as its entrance.
    return notice.At({0.5f, 0.5f}, {0, 40}, {540, 520})
        .With("UIImage", Plate(blue, 48, fmt::format("{},{}", shadow, Border(white, 8))))
        .With(
            "TweenAnimation",
            R"({"Kind":"Scale","Vector":[0,0,0],"IsFrom":true,"Duration":0.4,"Ease":"OutBack","AutoPlay":false,"AutoKill":false})")
        .With("GroupTweenerBehaviour", R"({"Tweens":["."]})")
        .With("UIPublishedNewBlueprintNoti",
              R"({"_entrance":".","_buildingPreviewImage":"Window/Building","_blueprintNameText":"Name"})")
        .Add(std::move(window))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 84}, {480, 56})
                 .With("UIText", FittingWords(white, 40, "MiddleCenter")))
        .Add(Says("Text", "PublishedBlueprint.NowOnSale", {white, 30}).At({0.5f, 0}, {0, 32}, {480, 46}));
}

// The trees are built when this function is called, not when the object is made. Tooltip, badge
// and notice have nameless roots, so the names given here are the ones they go by.
const RegisterScreens creatorStudio([](ScreenFolder& screens) {
    screens.Add("UICreatorStudioBridgePanel_Playmap", StudioPanel());
    screens.Add("UIBlueprintGradeAchievementTooltip", GradeTooltip());
    screens.Add("UIHudBadge_Studio", Badge());
    screens.Add("UINewPublishedBlueprintNoti", Notice());
});

}

}
