#pragma once

#include <algorithm>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"

namespace Nimb::Engine {

// The components of one class that a step of the frame moves on, in the order in which they were enabled.
template <class T>
class RunningList {
public:
    RunningList(FrameLoop::Step step, void (T::*advance)()) : _step(step), _advance(advance) {}

    void Add(T& component) {
        if (!_tick) _tick = FrameLoop::On(_step).Subscribe([this] { Advance(); });
        _components.push_back(&component);
    }
    void Remove(T& component) {
        // The list may be walked right now, so the place stays until that is over.
        const auto place = std::ranges::find(_components, &component);
        if (place != _components.end()) *place = nullptr;
    }

private:
    void Advance() {
        // Those that are enabled meanwhile begin with the next frame.
        const std::size_t count = _components.size();
        for (std::size_t i = 0; i < count; ++i) {
            T* component = _components[i];
            if (!component) continue;
            try {
                (component->*_advance)();
            } catch (...) {
                Log::Exception(std::current_exception(), _components[i]);
            }
        }
        std::erase(_components, nullptr);
    }

    FrameLoop::Step _step;
    void (T::*_advance)();
    std::vector<T*> _components;
    Subscription _tick;
};

}
