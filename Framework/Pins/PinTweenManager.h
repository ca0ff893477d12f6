/*
 * Offers the tween value through an interface while Tick advances it, so readers get the value of
 * the latest tick.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Pins/Fwd.h"

namespace Nimb::Framework {

struct IPinTweenManager {
    virtual ~IPinTweenManager() = default;
    // 1 when the camera is high above the ground and 0 when it is low.
    virtual float GetTweenValue() const = 0;
};

class PinTweenManager : public Object, public IPinTweenManager, public ITickable {
public:
    using Interfaces = Types<IPinTweenManager, ITickable>;

    explicit PinTweenManager(const Camera& worldCamera);

    float GetTweenValue() const override { return _tweenValue; }
    void Tick() override;

private:
    // _tweenValue is initialized from this and _tweenFrom from _tweenValue, so the three must stay
    // in this order.
    bool _isHigh;
    float _tweenValue;
    float _tweenFrom;
    float _tweenElapsed;
    const Camera& _worldCamera;
};

}
