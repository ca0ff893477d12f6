#pragma once

#include <utility>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/State.h"

namespace Nimb::CorvishSDK {

// Lets those who want the same login at the same time wait for one answer. Each kind of login derives its own.
class SharedLogin {
public:
    // Answers the callback for the login that is to begin now, or null when one is under way.
    template <class Kind>
    static OnLoginResponse Join(OnLoginResponse callback) {
        SharedLogin& login = State<Kind>();
        login._waiting.push_back(std::move(callback));
        if (std::exchange(login._isRunning, true)) return nullptr;
        return [](const LoginResponse& response) {
            SharedLogin& ended = State<Kind>();
            ended._isRunning = false;
            for (const OnLoginResponse& waiting : std::exchange(ended._waiting, {})) {
                if (waiting) waiting(response);
            }
        };
    }

private:
    std::vector<OnLoginResponse> _waiting;
    bool _isRunning = false;
};

}
