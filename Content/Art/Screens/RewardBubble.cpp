/*
 * Builds one reward bubble whose look follows a state machine. Icon, block and amount are there in
 * every state, while Due, Shade, Lock and Done are switched by the states listed at each of them.
 * The controller, the item info and the presenter find the children by paths such as "@/Due", so
 * those names must match. The shade comes after the icon and pales it, and the lock and the check
 * come later still to stay clear.
 */
#include "Content/Art/Screens/RewardBubble.h"

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

ScreenPart RewardBubble(std::string_view name, float size) {
    // Sizes are drawn for 180 and scaled from there: at 90 the unit is 0.5 and the corner 22. The
    // frame's 6 beyond each edge does not scale, which is why its corner is corner + 6.
    const float unit = size / 180, corner = 44 * unit;
    ScreenPart bubble{std::string(name)};
    bubble.At({0.5f, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(card, corner, shadow))
        .With("SimpleFSMController", rewardStates.Switch({"@/Due:SimpleFSMSetActive", "@/Shade:SimpleFSMSetActive",
                                                          "@/Lock:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive"}))
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_blockIcon":"@/Block","_amount":"@/Amount"})")
        .With("UIRewardBubblePresenter", R"({"_stateFSMController":"@","_uiContentsLoaderItemInfo":"@"})")
        .Add(rewardStates.Show(
            ScreenPart("Due")
                .Fill({-12, -12})
                .With("UIImage", Plate(orange, corner + 6, unseen))
                .Add(ScreenPart("Paper").Fill({20, 20}).With("UIImage", Plate("#FFF6E4FF", corner - 4, unseen))),
            {"Active"}))
        .Add(ScreenPart("Icon")
                 .Fill({64 * unit, 64 * unit}, {0, 14 * unit})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(BlockView("Block"))
        .Add(ScreenPart("Amount")
                 .At({0.5f, 0}, {0, 12 * unit}, {150 * unit, 40 * unit})
                 .With("UIText", FittingWords(text, 30 * unit, "MiddleCenter"))
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"))
        .Add(rewardStates.Show(ScreenPart("Shade").Fill().With("UIImage", Plate("#E4EBEFB0", corner, unseen)),
                               {"Lock", "Get", "Received"}))
        .Add(rewardStates.Show(Disc("Lock", calm, 56 * unit)
                                   .At({1, 1}, {10, 10}, {56 * unit, 56 * unit})
                                   .Add(Glyph("Lock", white, 26 * unit)),
                               {"Lock"}))
        .Add(rewardStates.Show(Disc("Done", green, 76 * unit).Add(Glyph("Check", white, 30 * unit)),
                               {"Get", "Received"}));
    // CallsOnClick returns a reference to the local bubble, so it is moved into the result.
    return std::move(CallsOnClick(bubble, "@:UIRewardBubblePresenter", "HandleOnClickReward"));
}

}
