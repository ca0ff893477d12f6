#pragma once

#include "Content/Art/Screens/ScreenPart.h"

namespace Nimb::Content {

// Around the world.
ScreenPart TopLeftGroup();
ScreenPart TopRightGroup();
ScreenPart TabBar();
ScreenPart TopLeftThumb();

// Over it.
ScreenPart MenuPopup();
ScreenPart OtherUserProfilePopup();
// Under a finger.
ScreenPart TouchSparks();

}
