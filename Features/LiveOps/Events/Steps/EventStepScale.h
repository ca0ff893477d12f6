#pragma once

#include <vector>

namespace Nimb::Game {

// How far an amount has come on a way of rising steps. Half of the way to its neighbours belongs to each of them.
// Before the first one it begins at nothing, and behind the last one there is none.
class EventStepScale {
public:
    EventStepScale() = default;
    explicit EventStepScale(std::vector<int> needs) : _needs(std::move(needs)) {}

    int Count() const { return static_cast<int>(_needs.size()); }
    int NeedOf(int step) const { return _needs.at(static_cast<std::size_t>(step)); }
    // How much of the step's way before it and behind it is gone, from 0 to 1.
    float FillBefore(int step, float amount) const;
    float FillBehind(int step, float amount) const;
    // The one to which the amount's place belongs. -1 without steps.
    int Find(float amount) const;

private:
    // Where the way of the next one begins.
    float EndOf(int step) const { return static_cast<float>(NeedOf(step) + NeedOf(step + 1)) / 2; }

    std::vector<int> _needs;
};

}
