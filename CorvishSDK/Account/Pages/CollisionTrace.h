#pragma once

#include "CorvishSDK/Account/Fwd.h"

namespace Nimb::CorvishSDK {

struct CorvishRequest;

// Reports how players get through the question which of two accounts to keep, and through the login by e-mail.
class CollisionTrace {
public:
    void Handle(const CorvishRequest& request);
    void HandleLogin(const LoginResponse& response);
    void HandleLinked();
    void HandleCancelled();
    void Clear() { *this = {}; }

private:
    bool _enteredAccountCollisionPage = false;
    bool _enteredEmailLoginEnter = false;
};

}
