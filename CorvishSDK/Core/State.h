#pragma once

#include <functional>
#include <memory>

namespace Nimb::CorvishSDK {

namespace States {

void Register(std::function<void()> forget);
// Lets everything begin anew, as in a new process. For tests.
void Reset();

}

// What a part of the SDK remembers while the program runs: one value for each type, made on first use.
template <class T>
T& State() {
    static std::unique_ptr<T> state;
    if (!state) {
        state = std::make_unique<T>();
        States::Register([] { state.reset(); });
    }
    return *state;
}

}
