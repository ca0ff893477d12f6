#include "Engine/Tasks/Flow.h"

#include "Engine/Tasks/FlowsAreOver.h"

namespace Nimb::Engine {

namespace {

Flow* newest = nullptr;
std::size_t count = 0;
bool dropped = false;

}

void Flow::Link() {
    _next = newest;
    if (newest) newest->_previous = this;
    newest = this;
    ++count;
}

Flow::~Flow() {
    (_previous ? _previous->_next : newest) = _next;
    if (_next) _next->_previous = _previous;
    --count;
}

std::size_t Flow::Count() { return count; }
bool Flow::AreDropped() { return dropped; }

void Flow::DropAll() {
    const FlowsAreOver over;
    // Locals of one flow may end others, so each round looks at the list anew.
    while (newest) newest->_handle.destroy();
}

FlowsAreOver::FlowsAreOver() : _before(std::exchange(dropped, true)) {}
FlowsAreOver::~FlowsAreOver() { dropped = _before; }

}
