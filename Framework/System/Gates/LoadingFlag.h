#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Says that the player has to wait. Unlike the other flags it counts calls, not owners.
struct ILoadingFlag {
    virtual ~ILoadingFlag() = default;
    virtual bool IsActive() const = 0;
    virtual void Set() = 0;
    virtual void Unset() = 0;
    virtual void SetDisabled() = 0;
    virtual void UnsetDisabled() = 0;
};

// Holds the flag for as long as it lives, or until it is disposed.
class [[nodiscard]] LoadingFlagScope {
public:
    explicit LoadingFlagScope(ILoadingFlag& flag) : _flag(flag) { flag.Set(); }
    LoadingFlagScope(const LoadingFlagScope&) = delete;
    LoadingFlagScope& operator=(const LoadingFlagScope&) = delete;
    ~LoadingFlagScope() { Dispose(); }

    void Dispose() {
        if (_flag) std::exchange(_flag, nullptr)->Unset();
    }

private:
    Handle<ILoadingFlag> _flag;
};

namespace LoadingFlagUtils {

// Holds the flag until the task ends, however it ends.
template <class T>
Task<T> WithLoading(Task<T> task, ILoadingFlag& loadingFlag) {
    const LoadingFlagScope scope(loadingFlag);
    co_return co_await task;
}

}

}
