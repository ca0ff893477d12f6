#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Log.h"

namespace Nimb::CorvishSDK {

// Lets those who want the same login at the same time wait for one answer. Each kind of login derives its own.
class SharedLogin {
public:
    // Answers the callback for the login that is to begin now, or null when one is under way.
    template <class Kind>
    static OnLoginResponse Join(OnLoginResponse callback) {
        SharedLogin& login = State<Kind>();
        login._waiting.push_back(std::move(callback));
        // A login that was still to be agreed to when the player was logged out has ended. Whoever waits for it gets
        // the answer of the next one.
        const int session = LoginData::Session().Number();
        if (std::exchange(login._session, session) == session) return nullptr;
        return [session](const LoginResponse& response) {
            SharedLogin& ended = State<Kind>();
            if (ended._session != session) return;
            ended._session.reset();
            for (const OnLoginResponse& waiting : std::exchange(ended._waiting, {})) {
                // One that fails must not keep the answer from the others.
                if (waiting) Engine::RunLogged([&] { waiting(response); });
            }
        };
    }

private:
    std::vector<OnLoginResponse> _waiting;
    // The number of the session during which the one under way began.
    std::optional<int> _session;
};

}
