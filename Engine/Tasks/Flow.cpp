#include "Engine/Tasks/Flow.h"

#include "Engine/Tasks/FlowsAreOver.h"

namespace Nimb::Engine {

namespace {

Flow* newest = nullptr;
Flow* running = nullptr;
std::size_t count = 0;
bool dropped = false;

}

void Flow::Begin() {
    _next = newest;
    if (newest) newest->_previous = this;
    newest = this;
    ++count;
    if (running && !_owner) {
        _starter = running;
        // In case that one ends first.
        SetLifetime(running->CurrentLifetime());
    }
    _outer = std::exchange(running, this);
}

Flow::~Flow() {
    if (running == this) running = _outer;
    (_previous ? _previous->_next : newest) = _next;
    if (_next) _next->_previous = _previous;
    --count;
}

const std::shared_ptr<Lifetime>& Flow::CurrentLifetime() const {
    // Asked anew each time, since a service that starts flows in its constructor has none yet.
    if (_owner) return _owner->GetLifetime();
    return _starter ? _starter->CurrentLifetime() : GetLifetime();
}

bool Flow::IsOver() const { return CurrentLifetime() && CurrentLifetime()->IsOver(); }

bool Flow::EndsWith(const Lifetime& lifetime) const {
    if (!CurrentLifetime() || !CurrentLifetime()->IsWithin(lifetime)) return false;
    return _owner || (IsWanted() && (!_starter || _starter->EndsWith(lifetime)));
}

void Flow::BeginToWait() {
    _isWaiting = true;
    running = _outer;
}

void Flow::GoOn() {
    // While it ends, its locals may cancel what it waits for.
    if (!_handle) return;
    if (IsOver()) return End();
    _isWaiting = false;
    _outer = std::exchange(running, this);
    _handle.resume();
}

void Lifetime::End() {
    _isOver = true;
    std::vector<Handle<Flow>> ending;
    std::vector<Flow*> goingOn;
    for (Flow* flow = newest; flow; flow = flow->_next) {
        if (!flow->EndsWith(*this)) {
            if (flow->IsOver()) goingOn.push_back(flow);
        } else if (flow->_isWaiting) {
            ending.emplace_back(flow);
        }
    }
    for (Flow* flow : goingOn) {
        flow->_starter = nullptr;
        flow->SetLifetime(_outer);
    }
    // Locals of one may end others.
    for (const Handle<Flow>& flow : ending) {
        if (flow && flow->_handle) flow->End();
    }
}

std::size_t Flow::Count() { return count; }
bool Flow::AreDropped() { return dropped; }

void Flow::DropAll() {
    const FlowsAreOver over;
    // Locals of one flow may end others, so each round looks at the list anew.
    while (newest) newest->End();
}

FlowsAreOver::FlowsAreOver() : _before(std::exchange(dropped, true)) {}
FlowsAreOver::~FlowsAreOver() { dropped = _before; }

}
