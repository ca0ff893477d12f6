/*
 * Turns an amount into fill shares for each step, with borders halfway between neighbouring needs.
 */
#include "Features/LiveOps/Events/Steps/EventStepScale.h"

#include <algorithm>

namespace Nimb::Game {

namespace {

// Steps that need the same have no way between them.
float ShareOf(float from, float to, float amount) {
    return from == to ? 0 : std::clamp((amount - from) / (to - from), 0.0f, 1.0f);
}

}

float EventStepScale::FillBefore(int step, float amount) const {
    return ShareOf(step == 0 ? 0 : EndOf(step - 1), static_cast<float>(NeedOf(step)), amount);
}

float EventStepScale::FillBehind(int step, float amount) const {
    // With needs 10, 20 and 40, step 1 ends at 30, so 25 fills half of the way behind it.
    return step + 1 == Count() ? 0 : ShareOf(static_cast<float>(NeedOf(step)), EndOf(step), amount);
}

int EventStepScale::Find(float amount) const {
    // An amount right on a border belongs to the later step.
    int step = Count() - 1;
    while (step > 0 && amount < EndOf(step - 1)) --step;
    return step;
}

}
