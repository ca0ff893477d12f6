#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Core/Errors.h"
#include "Engine/Injection/Argument.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

struct BackKeyIgnoredException : Exception {
    using Exception::Exception;
};

// Makes a control act like the back key.
class BackKeyInvokeActionBehaviour : public ActionBehaviour {
public:
    // Throws a BackKeyIgnoredException while the key is ignored.
    void Execute() override;
    static void Describe(ComponentRecord<BackKeyInvokeActionBehaviour>& record);

private:
    IAlert* _alert = nullptr;
    BackKeyIgnoreFlag* _backKeyIgnoreFlag = nullptr;
    Optional<BackKeyManager> _backKeyInvoker;
};

}
