/*
 * Builds a tween whose applied function moves other tweens. Its progress becomes a time on a
 * common plan, and ShowAt gives the parts their own time from it. Adding to the sequence changes
 * the plan and keeps the loop duration equal to its end.
 */
#include <algorithm>
#include <vector>

#include "Engine/Tweens/TweenState.h"

namespace Nimb::Engine {

namespace {

struct Part {
    float start;
    std::shared_ptr<TweenState> tween;
};

struct Parts {
    void ShowAt(float time) {
        // Backwards, the later ones give way first.
        const bool isBackwards = time < last;
        last = time;
        const auto show = [&](const Part& part) {
            const float local = time - part.start;
            // A part not reached yet stays untouched, or it would read its start value too early.
            if (local < 0 && !part.tween->IsCaptured) return;
            part.tween->IsPlaying = true;
            part.tween->IsBackwards = isBackwards;
            part.tween->MoveTo(std::max(local, 0.0f), Callbacks::Run);
        };
        if (isBackwards) {
            std::for_each(all.rbegin(), all.rend(), show);
        } else {
            // What was over before this step stays as it is.
            for (const Part& part : all) {
                if (!part.tween->IsComplete) show(part);
            }
        }
    }
    std::vector<Part> all;
    float last = 0;
    float end = 0;
    float lastStart = 0;
};

// A part finds its list in the function that the sequence applies.
struct ApplyParts {
    void operator()(float share) const { parts->ShowAt(share >= 1 ? parts->end : share * parts->end); }
    std::shared_ptr<Parts> parts;
};

// Holds only for a state whose Apply came from the Sequence constructor; for another function
// target returns null.
Parts& PartsOf(TweenState& sequence) { return *sequence.Apply.target<ApplyParts>()->parts; }

}

Sequence::Sequence() : Tween(0, nullptr, ApplyParts{std::make_shared<Parts>()}) { SetEase(Ease::Linear); }

Sequence& Sequence::Insert(float time, Tween tween) {
    Parts& parts = PartsOf(*_state);
    const auto state = static_cast<Sequence&>(tween)._state;
    // From now on TweenList passes the tween over and drops it, so only the sequence moves it.
    state->IsPart = true;
    // Its delay becomes part of the plan.
    state->Position = 0;
    parts.lastStart = time;
    // With a plan ending at 1, appending a delay of 0.5 and a duration of 1 starts the part at 1.5
    // and ends the plan at 2.5; a Join would still begin at 1.
    parts.all.push_back({time + state->Delay, state});
    parts.end = std::max(parts.end, time + state->Delay + state->Total());
    _state->LoopDuration = parts.end;
    return *this;
}

Sequence& Sequence::Append(Tween tween) { return Insert(PartsOf(*_state).end, std::move(tween)); }
Sequence& Sequence::Join(Tween tween) { return Insert(PartsOf(*_state).lastStart, std::move(tween)); }

Sequence& Sequence::AppendInterval(float seconds) {
    Parts& parts = PartsOf(*_state);
    // A Join after the pause begins together with the pause.
    parts.lastStart = parts.end;
    parts.end += seconds;
    _state->LoopDuration = parts.end;
    return *this;
}

Sequence& Sequence::AppendCallback(std::function<void()> callback) {
    return Append(Tween(0, nullptr, [](float) {}).OnComplete(std::move(callback)));
}

}
