#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Lets flows that need a steady frame rate have one, and whatever follows the player's finger a high one.
class FrameRateDynamicThrottleFlag : public Object {
public:
    // All return whether the flag changed.
    bool SetStatic(const FlagOwner& key) { return _flag.Set(key); }
    bool UnsetStatic(const FlagOwner& key) { return _flag.Unset(key); }
    // The rate is set by the owner.
    bool SetUnthrottle(const FlagOwner& key) { return _unthrottleFlag.Set(key); }
    bool UnsetUnthrottle(const FlagOwner& key) { return _unthrottleFlag.Unset(key); }

    // For as long as the player drags something.
    Subscription HoldDragging(const FlagOwner& key) {
        _draggingFlag.Set(key);
        return Subscription([self = Handle(this), key] {
            if (self) self->_draggingFlag.Unset(key);
        });
    }

    bool IsDynamic() const { return !_flag; }
    bool IsUnthrottled() const { return static_cast<bool>(_unthrottleFlag); }
    bool IsDragging() const { return static_cast<bool>(_draggingFlag); }

private:
    ObjectSetFlag _flag;
    ObjectSetFlag _unthrottleFlag;
    ObjectSetFlag _draggingFlag;
};

// Keeps the low rate for as long as it lives, or until it is disposed.
class [[nodiscard]] FrameRateStaticScope {
public:
    explicit FrameRateStaticScope(FrameRateDynamicThrottleFlag& flag) : _dynamicThrottleFlag(flag) {
        flag.SetStatic(*this);
    }
    FrameRateStaticScope(const FrameRateStaticScope&) = delete;
    FrameRateStaticScope& operator=(const FrameRateStaticScope&) = delete;
    ~FrameRateStaticScope() { Dispose(); }

    void Dispose() {
        if (_dynamicThrottleFlag) std::exchange(_dynamicThrottleFlag, nullptr)->UnsetStatic(*this);
    }

private:
    Handle<FrameRateDynamicThrottleFlag> _dynamicThrottleFlag;
};

}
