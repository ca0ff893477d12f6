#pragma once

#include <concepts>
#include <functional>
#include <memory>

#include "Engine/Tasks/Task.h"

namespace Nimb::Game {

using namespace Engine;

// What has to happen at some moment of a film, and in any case before it is over. It happens once.
class FilmCue {
public:
    // Null when there is nothing to do.
    template <class Action>
        requires(!std::same_as<Action, FilmCue>)
    FilmCue(Action action) : _rest(std::make_shared<std::function<void()>>(std::move(action))) {}

    void operator()() const {
        if (const auto action = std::exchange(*_rest, nullptr)) action();
    }
    explicit operator bool() const { return static_cast<bool>(*_rest); }

private:
    std::shared_ptr<std::function<void()>> _rest;
};

// Ends at once when there is nothing to do.
Task<> RunAtSignalAsync(FilmCue cue, Task<> signal);

}
