#pragma once

#include "Content/Art/Screens/ScreenPart.h"

namespace Nimb::Content {

// A plate that counts what a building brings while it is built, 560 x 76. Its parts "Essence" and "Exp" hold the
// presenters.
ScreenPart ConstructRewards(const char* name);

}
