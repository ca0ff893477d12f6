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
    bubble.At({0.5f, 0}, {}, {size, size})
        .With("TouchArea", "{}")
        .With(
            "UIRewardBubblePresenter",
            fmt::format(
                R"({{"_stateFSMController":"@","_bubbleSize":"{}","_uiContentsLoaderItemInfo":"@/Paper/Item"}})", name))
        .Add(SeenIn(ScreenPart("Due").Fill({-16, -16}).With("UIImage", Plate(green, radius + 8, unseen)), "0100"))
        .Add(SeenIn(std::move(paper.Add(Item("Item", size * 0.62f))), "1100"))
        .Add(SeenIn(ScreenPart("Take")
                        .At({0.5f, 0}, {0, 12 - takeHeight}, {std::max(size, 160.0f), takeHeight})
                        .With("UIImage", Plate(green, takeHeight / 2, Border(white, 5)))
                        .Add(Says("Label", "Mail.Take", {white, 32}).Fill({32, 8})),
                    "0100"))
        .Add(SeenIn(ScreenPart("Done")
                        .At({0.5f, 0}, {}, {76, 76})
                        .With("UIImage", Plate(green, 38, fmt::format("{},{}", unseen, Border(white, 5))))
                        .Add(Glyph("Check", white, 32)),
                    "0011"));
    Switches(
        bubble, 4,
        {"Due:SimpleFSMSetActive", "Paper:SimpleFSMSetActive", "Take:SimpleFSMSetActive", "Done:SimpleFSMSetActive"});
    return std::move(CallsOnClick(bubble, "@:UIRewardBubblePresenter", "HandleOnClickReward"));
}

}

ScreenPart& Switches(ScreenPart& part, int states, const std::vector<std::string_view>& machines) {
    std::string list, transitions;
    for (const std::string_view machine : machines) {
        const std::string_view separator = machine.starts_with(':') ? "" : "/";
        list += fmt::format(R"({}"@{}{}")", list.empty() ? "" : ",", separator, machine);
    }
    for (int state = 0; state < states; ++state) {
        transitions += fmt::format(R"({}{{"State":{}}})", state > 0 ? "," : "", state);
    }
    return part.With("SimpleFSMController",
                     fmt::format(R"({{"_fsmListToControl":[{}],"_transitions":[{}]}})", list, transitions));
}

ScreenPart& Colored(ScreenPart& part, std::initializer_list<std::string_view> colors) {
    std::string states;
    for (const std::string_view color : colors) {
        states += fmt::format(R"({}{{"Color":"{}"}})", states.empty() ? "" : ",", color);
    }
    return part.With("SimpleFSMGraphicColor", fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", states));
}

ScreenPart Pictured(std::string_view name, std::initializer_list<std::string_view> sprites) {
    std::string states;
    for (const std::string_view sprite : sprites) {
        states += fmt::format(R"({}{{"Sprite":"{}"}})", states.empty() ? "" : ",", sprite);
    }
    return ScreenPart(std::string(name))
        .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
        .With("SimpleFSMImage", fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", states));
}

ScreenPart Beach() {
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
    width > 0 ? track.Column(0.5f, {}, width) : track.Fill();
    return std::move(track.With("TouchArea", "{}")
                         .With("ScrollRect", R"({"Content":"@/Content","Vertical":false})")
                         .Add(std::move(content)));
}

ScreenPart RewardBubbles() {
    ScreenPart bubbles("Reward");
    bubbles.At({0.5f, 0}, {}, {10, 10})
        .With("UIRewardBubbleGroupPresenter",
              R"({"_bubbleDic":{"Small":"@/Small","Large":"@/Large"},"_sizeFSMController":"@"})")
        .Add(SeenIn(Bubble("Small", 132, 0), "100"))
        .Add(SeenIn(Bubble("Large", 208, 9), "001"));
    return std::move(Switches(bubbles, 3, {"Small:SimpleFSMSetActive", "Large:SimpleFSMSetActive"}));
}

}
