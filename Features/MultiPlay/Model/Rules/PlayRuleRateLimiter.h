#pragma once

#include <deque>

namespace Nimb::Game {

// Keeps rules from doing something too often. A call passes when there were fewer than so many within the duration,
// with itself and all that were refused.
class PlayRuleRateLimiter {
public:
    PlayRuleRateLimiter(std::size_t maxCount, double duration) : _maxCount(maxCount), _duration(duration) {}

    // In seconds, which never go back.
    bool TryInvoke(double time) {
        _invokeTimes.push_back(time);
        // Older ones can never matter again.
        if (_invokeTimes.size() > _maxCount) _invokeTimes.pop_front();
        return _invokeTimes.size() < _maxCount || _invokeTimes.front() < time - _duration;
    }

private:
    std::size_t _maxCount;
    double _duration;
    std::deque<double> _invokeTimes;
};

}
