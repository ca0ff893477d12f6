#pragma once

#include "World/Core/Fwd.h"

namespace Nimb::Game {

// A component of buildings, which are not switched off as a whole: parts of them show even when they are culled.
struct ISegmentVisibility {
    virtual ~ISegmentVisibility() = default;
    virtual void SetVisibility(bool isVisible) = 0;
    // For what is never culled.
    virtual void SetNonCulVisibility(bool isVisible) = 0;
};

}
