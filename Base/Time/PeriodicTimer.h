#pragma once

#include <cmath>

namespace Nimb::Base {

// Tells code that runs every frame when another period is over. In seconds.
struct PeriodicTimer {
    explicit PeriodicTimer(float period) : Period(period), TimeLeft(period) {}

    // Periods that a long frame has skipped count as one. Without a period it never tells.
    bool Update(float dt) {
        if (Period <= 0) return false;
        TimeLeft -= dt;
        if (TimeLeft > 0) return false;
        TimeLeft = Period - std::fmod(-TimeLeft, Period);
        return true;
    }

    float Period;
    float TimeLeft;
};

}
