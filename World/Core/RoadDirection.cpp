/*
 * Turns directions by converting their single bit to a count of quarter turns, adding to that and
 * converting back.
 */
#include "World/Core/RoadDirection.h"

#include "Base/Types/Value.h"

namespace Nimb::Game {
namespace {

// How many clockwise quarter turns lead there from Backward.
int QuarterTurnsTo(RoadDirection direction) {
    switch (direction) {
        case RoadDirection::Backward: return 0;
        case RoadDirection::Left: return 1;
        case RoadDirection::Forward: return 2;
        case RoadDirection::Right: return 3;
        case RoadDirection::None: break;
    }
    ThrowOutOfRange("dir", static_cast<int>(direction));
}

// The mask wraps the count: Right is 3, one more is 4, 4 & 3 is 0, and 1 << 0 is Backward.
RoadDirection AfterQuarterTurns(int count) { return static_cast<RoadDirection>(1 << (count & 3)); }

}

RoadDirection RotateCW(RoadDirection direction) { return AfterQuarterTurns(QuarterTurnsTo(direction) + 1); }

// Three turns clockwise equal one back, and the count never gets negative.
RoadDirection RotateCCW(RoadDirection direction) { return AfterQuarterTurns(QuarterTurnsTo(direction) + 3); }

Quaternion RotationFromBackward(RoadDirection direction) {
    return Quaternion::AngleAxis(static_cast<float>(90 * QuarterTurnsTo(direction)), Vector3::Up);
}

}
