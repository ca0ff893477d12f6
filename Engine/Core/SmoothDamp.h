#pragma once

#include <algorithm>

namespace Nimb::Engine {

// Goes to the target like a spring that never swings past it, in about the given time. The velocity is kept from step
// to step.
inline float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime) {
    if (deltaTime <= 0) return current;
    const float omega = 2 / std::max(smoothTime, 0.0001f);
    const float x = omega * deltaTime;
    // Close to e^-x, and safe for long steps.
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float change = current - target;
    const float push = (velocity + omega * change) * deltaTime;
    velocity = (velocity - omega * push) * decay;
    const float next = target + (change + push) * decay;
    if ((target > current) != (next > target)) return next;
    velocity = 0;
    return target;
}

}
