#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What floats over places of the world, seen by a camera of its own: a plate, whose tip shows the place.
namespace Nimb::Content {

// In metres for each pixel: for those who look at the village from above, and for those who walk in it.
constexpr float bubbleScale = 0.18f, bubbleScaleForWalkers = 0.015f;
// With the tip.
constexpr Vector2 bubbleSize{96, 112};
// The root of all of them, without a look.
ScreenPart WorldBubble(Vector2 size, float scale = bubbleScale, int sortingOrder = 0);
ScreenPart Bubble(std::string_view sign, std::string_view color);
// Over a building. Taps make the call, or go to a UISegmentBubble if there is none. What moves it moves its "Body".
ScreenPart BuildingBubble(std::string_view sign, std::string_view color, std::string_view onClick = {});
ScreenPart BuildingBubble(ScreenPart plate, std::string_view onClick = {}, float scale = bubbleScale);

// Lets a bubble appear, pop and vanish as coins do. It has a "Body" with a "Plate", and the touches of the graphic.
ScreenPart& MakeCoin(ScreenPart& bubble, std::string_view graphic);

// Larger than what is seen, as fingers are. It stands in a "Body" with a "Plate".
ScreenPart BubbleTouch(std::string_view onClick);
ScreenPart BubblePlate(std::string_view look);
// Without touches of its own.
std::string BubbleDisc(std::string_view color, float size, std::string_view more = {});

}
