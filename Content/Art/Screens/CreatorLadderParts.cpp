/*
 * Puts together the parts that show where a creator stands among the grades: a grade icon, a round
 * sign about sales, an experience bar, and a large button that holds all of these. The functions
 * return finished trees whose components find one another by JSON paths, where "@" is the part
 * itself and "@/Text" its child. A part that is renamed or moved therefore needs its paths changed
 * too, above all in RewardButton, whose presenter reaches down into the badge and the waiting
 * reward.
 */
#include "Content/Art/Screens/CreatorLadderParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content::CreatorLadderParts {

using namespace ScreenKit;

namespace {

// The item is that of the first reward that waits.
ScreenPart Reward() {
    // The icon is 148 less 52, so 96 wide and high, and sits 14 above the middle to leave the
    // lower edge to the amount.
    return ScreenPart("Reward")
        .At({1, 0.5f}, {-24, 0}, {148, 148})
        .With("UIImage", Plate("#FDF0DCFF", 32, unseen))
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_amount":"@/Amount"})")
        .Add(ScreenPart("Icon")
                 .Fill({52, 52}, {0, 14})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(ScreenPart("Amount")
                 .At({0.5f, 0}, {0, 8}, {130, 36})
                 .With("UIText", FittingWords(text, 28, "MiddleCenter"))
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

// Tells that something can be taken, or that it needs more sales.
ScreenPart Badge() {
    // Nothing is shown in "None", so the badge is then empty. The part called "Sales" belongs to
    // the state "NeedsSales": Switch wants the name of the part, Show that of the state.
    constexpr States badges{"None", "Reward", "NeedsSales"};
    return ScreenPart("Badge")
        .At({1, 1}, {10, 10}, {48, 48})
        .With("SimpleFSMController", badges.Switch({"@/Reward:SimpleFSMSetActive", "@/Sales:SimpleFSMSetActive"}))
        .Add(badges.Show(ScreenPart("Reward").Fill().With("UIImage", Plate(red, 24, Border(white, 4))), {"Reward"}))
        .Add(badges.Show(NeededSales("Sales", 76).At({0.5f, 0.5f}, {}, {76, 76}), {"NeedsSales"}));
}

// The highest grades stand out.
ScreenPart RewardGrade() {
    // A negative inset makes the picture larger than its parent: 20 turns 52 into 72 around the
    // same centre. Both pictures start hidden, and the presenter is handed both.
    const auto sign = [](const char* name, float larger) {
        return ScreenPart(name).Fill({-larger, -larger}).Hidden().With("UIImage", R"({"PreserveAspect":true})");
    };
    return ScreenPart("Grade")
        .At({0, 0}, {412, 72}, {52, 52})
        .With("UICreatorGradeIconSizeSwitchPresenter", R"({"_gradeIconImage":"@/Usual","_largeSizeImage":"@/Large",
"_useLargeSizeGrades":["Diamond","PinkDiamond","RedDiamond","Star"],"_tooltipPosition":"@",
"_creatorGradeIconCatalog":"CreatorGradeIconCatalog"})")
        .Add(sign("Usual", 0))
        .Add(sign("Large", 20));
}

}

ScreenPart GradeIcon(const char* name) {
    ScreenPart icon(name);
    icon.With("UIImage", R"({"PreserveAspect":true})")
        .With("UICreatorGradeIconPresenter", R"({"_gradeIconImage":"@","_tooltipPosition":"@",
"_creatorGradeIconCatalog":"CreatorGradeIconCatalog"})");
    return icon;
}

// Half the size as corner radius makes the plate a circle: a size of 76 gives a radius of 38 and a
// glyph of about 33.
ScreenPart NeededSales(const char* name, float size) {
    ScreenPart sales(name);
    sales.With("UIImage", Plate(white, size / 2, shadow))
        .With("OpenCreatorGradeInfoTooltipBehaviour", R"({"_upgradeInfoTooltipPosition":"@/Place"})")
        .Add(Glyph("Shop", red, size * 0.43f))
        // The tooltip goes where its pivot is, over the sign.
        .Add(ScreenPart("Place").At({0.5f, 0}, {}, {size, size}));
    // The click goes to a component on this same part, hence "@:". CallsOnClick changes the part
    // it is given and hands back a reference, so the tree is moved out of the local.
    return std::move(CallsOnClick(sales, "@:OpenCreatorGradeInfoTooltipBehaviour", "HandleOnClickUpgradeInfoButton"));
}

// The radius of 22 is half the height of 44, which makes the ends round. Another height needs
// another radius, on the plate and on the filling.
ScreenPart ExpGauge(const char* name) {
    return ScreenPart(name)
        .With("UIImage", Plate("#D5DEE4FF", 22, unseen))
        .With("UICreatorExpSimpleGaugeBehaviour", R"({"_expGaugeImage":"@/Fill","_expText":"@/Text"})")
        .Add(ScreenPart("Fill").Fill().With("SlicedFilledImage",
                                            R"({"Color":"#2F80C9FF","CornerRadius":22,"RaycastTarget":false})"))
        .Add(ScreenPart("Text")
                 .Fill({30, 4})
                 .With("UIText", FittingWords(white, 26, "MiddleCenter"))
                 .With("OutlineEffect", R"({"EffectColor":"#15242FA0"})"));
}

ScreenPart RewardButton(const char* name) {
    ScreenPart button(name), next("Next"), last("Last"), waiting("Waiting");
    // All that concerns the reward hangs under one part, which the presenter gets as its reward
    // root. Icon, gauge and badge stay outside of it.
    waiting.Fill()
        .Add(ScreenPart("Text").At({0, 1}, {148, -28}, {316, 48}).With("UIText", FittingWords(text, 32, "MiddleLeft")))
        .Add(
            ScreenPart("Missing").At({0, 0}, {148, 76}, {250, 40}).With("UIText", FittingWords(calm, 28, "MiddleLeft")))
        .Add(RewardGrade())
        .Add(Reward());
    // From the bottom up, the gauge takes 24 to 68, the missing experience 76 to 116 and the text
    // 120 to 168 of the 196.
    next.Fill()
        .Add(GradeIcon("Icon").At({0, 0.5f}, {24, 0}, {104, 104}))
        .Add(std::move(waiting))
        .Add(ExpGauge("Gauge").At({0, 0}, {148, 24}, {316, 44}))
        .Add(Badge());
    last.Fill().Add(Says("Text", "CreatorStudio.LastGrade", {text, 40}).Fill({60, 40}));
    // "Next" is seen in the first state and "Last" in the second, as the masks "10" and "01" say.
    button.With("UIImage", Plate(card, 40, shadow))
        .With("SimpleFSMController", TwoStates({"@/Next:SimpleFSMSetActive", "@/Last:SimpleFSMSetActive"}))
        .With("OpenCreatorRewardPanelActionBehaviour", "{}")
        .With("UICreatorRewardButtonPresenter", R"({"_rootFSMController":"@",
"_creatorExpSimpleGaugeBehaviour":"@/Next/Gauge","_nextGradeIconPresenter":"@/Next/Icon","_rewardRoot":"@/Next/Waiting",
"_rewardInfoDescText":"@/Next/Waiting/Text","_remainExpText":"@/Next/Waiting/Missing",
"_rewardItemInfo":"@/Next/Waiting/Reward","_uiRewardGradeIconPresenter":"@/Next/Waiting/Grade",
"_upgradeBadgeFSMController":"@/Next/Badge","_openCreatorGradeInfoTooltipBehaviour":"@/Next/Badge/Sales"})")
        .Add(SeenIn(std::move(next), "10"))
        .Add(SeenIn(std::move(last), "01"));
    return std::move(CallsOnClick(button, "@:OpenCreatorRewardPanelActionBehaviour", "Execute"));
}

}
