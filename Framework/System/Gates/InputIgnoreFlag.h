#pragma once

#include "Base/Types/FlagOwner.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Ignores touches and the back key together.
class InputIgnoreFlag : public Object {
public:
    InputIgnoreFlag(TouchIgnoreFlag& touchIgnoreFlag, BackKeyIgnoreFlag& backKeyIgnoreFlag)
        : _touchIgnoreFlag(touchIgnoreFlag), _backKeyIgnoreFlag(backKeyIgnoreFlag) {}

    void Set(const FlagOwner& key);
    void Unset(const FlagOwner& key);

private:
    TouchIgnoreFlag& _touchIgnoreFlag;
    BackKeyIgnoreFlag& _backKeyIgnoreFlag;
};

// Holds the flag for as long as it lives, or until it is disposed.
class [[nodiscard]] InputIgnoreFlagScope {
public:
    InputIgnoreFlagScope(InputIgnoreFlag& flag, FlagOwner key);
    InputIgnoreFlagScope(const InputIgnoreFlagScope&) = delete;
    InputIgnoreFlagScope& operator=(const InputIgnoreFlagScope&) = delete;
    ~InputIgnoreFlagScope() { Dispose(); }

    void Dispose();

private:
    Handle<InputIgnoreFlag> _flag;
    FlagOwner _key;
};

namespace InputIgnoreFlagUtils {

// Holds the flag until the task ends, however it ends.
template <class T>
Task<T> WithInputIgnore(Task<T> task, InputIgnoreFlag& flag, FlagOwner key) {
    const InputIgnoreFlagScope scope(flag, std::move(key));
    co_return co_await task;
}

}

}
