/*
 * Keeps one set of frame times for the whole program. BeginFrame takes the frame's length from its
 * caller, or from the function given to SetPace, then limits it, scales it and adds it to the
 * running sums. The getters for deltas and sums just read the result, so they agree until the next
 * BeginFrame.
 */
#include "Engine/Tasks/FrameTime.h"

#include <algorithm>
#include <chrono>

#include "Engine/Tasks/FramePace.h"

namespace Nimb::Engine::Time {

namespace {

using Clock = std::chrono::steady_clock;

const Clock::time_point start = Clock::now();

struct Frame {
    float delta = 0;
    float unscaledDelta = 0;
    double now = 0;
    double unscaledNow = 0;
    float scale = 1;
    std::int64_t number = 0;
} frame;

std::shared_ptr<const std::function<float()>> pace;

}

Subscription SetPace(std::function<float()> lengthOfFrame) {
    auto own = std::make_shared<const std::function<float()>>(std::move(lengthOfFrame));
    pace = own;
    // Somebody else may have taken over.
    return Subscription([own] {
        if (pace == own) pace = nullptr;
    });
}

float Delta() { return frame.delta; }
float UnscaledDelta() { return frame.unscaledDelta; }
double Now() { return frame.now; }
double UnscaledNow() { return frame.unscaledNow; }
double RealNow() { return std::chrono::duration<double>(Clock::now() - start).count(); }
float Scale() { return frame.scale; }
void SetScale(float scale) { frame.scale = std::max(scale, 0.0f); }
float FixedStep() { return 0.02f; }
std::int64_t FrameNumber() { return frame.number; }

void BeginFrame(float unscaledDelta) {
    // The copy keeps the function alive even if it ends its own subscription while it runs.
    if (const auto paced = pace) unscaledDelta = (*paced)();
    // At scale 0.5 a frame of 1 second counts as 1/3 unscaled and 1/6 scaled.
    frame.unscaledDelta = std::clamp(unscaledDelta, 0.0f, LongestDelta);
    frame.delta = frame.unscaledDelta * frame.scale;
    frame.unscaledNow += frame.unscaledDelta;
    frame.now += frame.delta;
    ++frame.number;
}

}
