#pragma once

#include <optional>

#include "Base/Types/ObjectStackFlag.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// How near and far the camera goes while somebody has it go elsewhere than its settings say. The newest wins.
class CameraDistanceRangeOverride : public Object {
public:
    // Empty when nobody is left.
    Event<const std::optional<Vector2>&> OnOverrideChanged;

    // The least and the greatest distance.
    void Set(const FlagOwner& key, Vector2 range) {
        _stackFlag.Set(key, range);
        OnOverrideChanged(range);
    }
    void Unset(const FlagOwner& key) {
        if (_stackFlag.Unset(key)) OnOverrideChanged(Peek());
    }
    std::optional<Vector2> Peek() const { return _stackFlag.Peek(); }

private:
    ObjectStackFlag<Vector2> _stackFlag;
};

}
