#pragma once

#include "Content/Art/Screens/ScreenPart.h"

namespace Nimb::Content {

// What pages of events show behind all else: a village in the evening. The colours are those of the sky, from the top
// to the horizon.
ScreenPart EveningVillage(std::string_view sky, std::string_view horizon);

}
