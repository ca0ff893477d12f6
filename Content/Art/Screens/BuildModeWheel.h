#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What belongs to the block that the player holds. Each part is made for one place in the screen of build mode.
namespace Nimb::Content::BuildModeWheel {

enum class CopyButton { Hidden, Shown };
// The buttons around the selected blocks.
ScreenPart EditWheel(CopyButton copy);
// Grows below a finger that rests on a block.
ScreenPart LongHoldRing();
// The block that is dragged out of the bar.
ScreenPart SimpleWheel();
// How high the camera looks.
ScreenPart AltitudeSlider();

}
