/*
 * Builds the bubbles that float over places of the world, from a canvas as root, a tip, a plate
 * and, over buildings, a touch area. BuildingBubble gathers the last three under "Body", and the
 * paths in BubbleTouch and MakeCoin count on that name and on "Plate". Bubble puts its tip and
 * plate straight under the root, so those two do not fit it.
 */
#include "Content/Art/Screens/Bubbles.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Engine/Objects/Layers.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Turned by 45 degrees, the square stands on a corner. BubbleDisc halves the 10 to a radius of 5,
// where a full disc of this size would need 14.
ScreenPart Tip() {
    return ScreenPart("Tip").At({0.5f, 0}, {0, 10}, {28, 28}).Turned(45).With("UIImage", BubbleDisc(paper, 10));
}

}

ScreenPart WorldBubble(Vector2 size, float scale, int sortingOrder) {
    return ScreenPart("")
        .At({0.5f, 0}, {}, size)
        // They are many, and fingers that begin on them move the camera.
        .With("UITapOnlyHandleBehaviour", "{}")
        .Scaled(scale)
        .OnLayer(PinLayer)
        .With("Canvas", fmt::format(R"({{"RenderMode":"WorldSpace","SortingOrder":{}}})", sortingOrder))
        .With("GraphicRaycaster", "{}")
        .With("AlignToCameraForward", "{}");
}

// The radius is half the size, so 92 gives 46. The comma comes only with further fields, as one at
// the end would break the JSON.
std::string BubbleDisc(std::string_view color, float size, std::string_view more) {
    return Plate(color, size / 2, fmt::format(R"("RaycastTarget":false{}{})", more.empty() ? "" : ",", more));
}

// Takes the upper 92 of the bubble's 112, which leaves 20 below for the tip.
ScreenPart BubblePlate(std::string_view look) {
    return ScreenPart("Plate").At({0.5f, 1}, {}, {92, 92}).With("UIImage", look);
}

// Reaches 20 past the bubble on every side: 136 against 96, and 152 against 112. An empty onClick
// leaves an empty list of calls, which is still valid JSON.
ScreenPart BubbleTouch(std::string_view onClick) {
    return ScreenPart("Touch")
        .At({0.5f, 0.5f}, {}, {136, 152})
        .With("TouchArea", "{}")
        .With("Button", fmt::format(R"({{"TargetGraphic":"Body/Plate","OnClick":{{"calls":[{}]}}}})", onClick));
}

// The graphic is a path below "Body". The bubble is changed in place and handed back.
ScreenPart& MakeCoin(ScreenPart& bubble, std::string_view graphic) {
    return bubble.With("Animator", R"({"Controller":"CoinBubbleMoves"})")
        .With("AnimationEventReceiver", "{}")
        .With("UIBlockPieceBubble", fmt::format(R"({{"_graphic":"@/Body/{}","_animator":"@",
"_spawnEffectTransform":"@/Body/Plate","_eventReceiver":"@","_startTriggerParam":"Appear",
"_poppingHashTriggerParam":"Press","_popState":"Press","_disappearTriggerParam":"Vanish","_disappearState":"Vanish",
"_endHashTriggerParam":"End","_endState":"End"}})",
                                                graphic));
}

ScreenPart Bubble(std::string_view sign, std::string_view color) {
    ScreenPart plate = BubblePlate(Plate(paper, 46, shadow));
    return WorldBubble(bubbleSize).Add(Tip()).Add(std::move(plate.Add(Glyph(sign, color, 40))));
}

ScreenPart BuildingBubble(std::string_view sign, std::string_view color, std::string_view onClick) {
    return BuildingBubble(BubblePlate(BubbleDisc(paper, 92, shadow)).Add(Glyph(sign, color, 40)), onClick);
}

// The scale is compared exactly with the two constants, so any other value gets neither the
// silence of walks nor StayBelowHudBehaviour.
ScreenPart BuildingBubble(ScreenPart plate, std::string_view onClick, float scale) {
    ScreenPart body("Body");
    ScreenPart touch = BubbleTouch(onClick);
    // On walks, each tap on the world sounds.
    if (scale == bubbleScaleForWalkers) touch.Silent();
    body.At({0.5f, 0}, {}, bubbleSize).Add(Tip()).Add(std::move(plate)).Add(std::move(touch));
    ScreenPart bubble = WorldBubble(bubbleSize, scale);
    if (onClick.empty()) bubble.With("UISegmentBubble", R"({"_button":"Body/Touch"})");
    // Whoever looks at the village from above has fixed buttons at the edges.
    if (scale == bubbleScale) {
        bubble.With("StayBelowHudBehaviour",
                    R"({"_body":"Body","_least":[0.01,0.17],"_greatest":[0.88,0.84],"_reach":1.5})");
    }
    return bubble.Add(std::move(body));
}

}
