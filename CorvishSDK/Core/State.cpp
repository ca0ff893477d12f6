#include "CorvishSDK/Core/State.h"

#include <utility>
#include <vector>

namespace Nimb::CorvishSDK::States {

namespace {

std::vector<std::function<void()>>& ToForget() {
    static std::vector<std::function<void()>> all;
    return all;
}

}

void Register(std::function<void()> forget) { ToForget().push_back(std::move(forget)); }

void Reset() {
    const auto all = std::exchange(ToForget(), {});
    // The newest first: it may rest on older ones.
    for (auto forget = all.rbegin(); forget != all.rend(); ++forget) (*forget)();
}

}
