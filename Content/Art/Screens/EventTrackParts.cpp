/*
 * Builds the pieces that event pages put together: a sideways scroller, a beach scene, pictures
 * that change with a state, and the bubble that shows a reward. Components find other parts by
 * path, where "@" starts at the part that holds the component, so names of children and paths have
 * to change together. The reward bubble has two layers of states: the outer one picks the size,
 * and within it each size follows the state of the reward by itself.
 */
#include "Content/Art/Screens/EventTrackParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/RewardBubble.h"

namespace Nimb::Content::EventTrackParts {

namespace {

// Green, with the word "Take", while it is due. Afterwards only a check is left.
ScreenPart Bubble(std::string_view name, float size, float rim) {
    constexpr float takeHeight = 56;
    const float radius = size * 0.28f;
    ScreenPart bubble{std::string(name)}, paper("Paper");
    paper.Fill()
        .With("UIImage", Plate(card, radius, fmt::format("{},{},{}", unseen, shadow, Border("#F7C548FF", rim))))
        .Add(ScreenPart("Tip").At({0.5f, 0}, {0, -10}, {28, 28}).Turned(45).With("UIImage", Plate(card, 4, unseen)));
    // In "Lock" only the paper with the item shows, and "Active" adds Due and Take to it. Take is
    // at least 160 wide, so it sticks out beside the small bubble of 132 but is just as wide as
    // the large one of 208. Its offset of 12 - 56 = -44 hangs it below the bubble, with an overlap
    // of 12.
    bubble.At({0.5f, 0}, {}, {size, size})
        .With("TouchArea", "{}")
        .With(
            "UIRewardBubblePresenter",
            fmt::format(
                R"({{"_stateFSMController":"@","_bubbleSize":"{}","_uiContentsLoaderItemInfo":"@/Paper/Item"}})", name))
        .Add(rewardStates.Show(ScreenPart("Due").Fill({-16, -16}).With("UIImage", Plate(green, radius + 8, unseen)),
                               {"Active"}))
        .Add(rewardStates.Show(std::move(paper.Add(Item("Item", size * 0.62f))), {"Lock", "Active"}))
        .Add(rewardStates.Show(ScreenPart("Take")
                                   .At({0.5f, 0}, {0, 12 - takeHeight}, {std::max(size, 160.0f), takeHeight})
                                   .With("UIImage", Plate(green, takeHeight / 2, Border(white, 5)))
                                   .Add(Says("Label", "Mail.Take", {white, 32}).Fill({32, 8})),
                               {"Active"}))
        .Add(rewardStates.Show(ScreenPart("Done")
                                   .At({0.5f, 0}, {}, {76, 76})
                                   .With("UIImage", Plate(green, 38, fmt::format("{},{}", unseen, Border(white, 5))))
                                   .Add(Glyph("Check", white, 32)),
                               {"Get", "Received"}));
    // The paths repeat the names of the four children above, so a renamed child needs its new name
    // here too.
    bubble.With("SimpleFSMController", rewardStates.Switch({"@/Due:SimpleFSMSetActive", "@/Paper:SimpleFSMSetActive",
                                                            "@/Take:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive"}));
    return std::move(CallsOnClick(bubble, "@:UIRewardBubblePresenter", "HandleOnClickReward"));
}

}

ScreenPart Pictured(std::string_view name, std::string_view looks) {
    return ScreenPart(std::string(name))
        .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
        .With("SimpleFSMImage", looks);
}

ScreenPart Beach() {
    // The name is also the end of the sprite's name: "Boat" shows "Event_Boat".
    const auto thing = [](std::string_view name, Vector2 place, float size) {
        return ScreenPart(std::string(name))
            .Share(place, place, {size, size})
            .With("UIImage", Picture(fmt::format("Event_{}", name), white));
    };
    return ScreenPart("Scene")
        .With("UIImage", R"({"Sprite":"Event_Sea"})")
        .Add(thing("Boat", {0.7f, 0.74f}, 300))
        .Add(thing("Parasol", {0.3f, 0.48f}, 230));
}

ScreenPart Track(ScreenPart content, float width) {
    ScreenPart track("Track");
    // The default width of 0 fills the parent; only a width above 0 makes the column in the
    // middle.
    width > 0 ? track.Column(0.5f, {}, width) : track.Fill();
    return std::move(track.With("TouchArea", "{}")
                         .With("ScrollRect", R"({"Content":"@/Content","Vertical":false})")
                         .Add(std::move(content)));
}

ScreenPart RewardBubbles() {
    constexpr States sizes{"Small", "Medium", "Large"};
    // Little more than a point: both bubbles stand on the middle of its lower edge and reach far
    // above it. "Small" and "Large" have to read the same in the dictionary, the states and the
    // bubbles, which also pass their name on as their size.
    return ScreenPart("Reward")
        .At({0.5f, 0}, {}, {10, 10})
        .With("UIRewardBubbleGroupPresenter",
              R"({"_bubbleDic":{"Small":"@/Small","Large":"@/Large"},"_sizeFSMController":"@"})")
        .Add(sizes.Show(Bubble("Small", 132, 0), {"Small"}))
        .Add(sizes.Show(Bubble("Large", 208, 9), {"Large"}))
        .With("SimpleFSMController", sizes.Switch({"@/Small:SimpleFSMSetActive", "@/Large:SimpleFSMSetActive"}));
}

}
