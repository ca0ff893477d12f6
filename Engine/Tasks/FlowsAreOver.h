#pragma once

namespace Nimb::Engine {

// While one lives, tasks that complete wake nobody. For the end of the process, when services still end what flows have
// waited for that are gone already.
class FlowsAreOver {
public:
    FlowsAreOver();
    ~FlowsAreOver();
    FlowsAreOver(const FlowsAreOver&) = delete;
    FlowsAreOver& operator=(const FlowsAreOver&) = delete;

private:
    bool _before;
};

}
