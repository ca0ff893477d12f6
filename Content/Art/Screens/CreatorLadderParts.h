#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What screens show of the way of a creator.
namespace Nimb::Content::CreatorLadderParts {

ScreenPart GradeIcon(const char* name);
// Tells of the sales that a grade wants. As wide as it is high.
ScreenPart NeededSales(const char* name, float size);
// How far he is within his grade. Any width, 44 high.
ScreenPart ExpGauge(const char* name);
// What waits for him or comes next, 656 x 196. A tap leads to all of it.
ScreenPart RewardButton(const char* name);

}
