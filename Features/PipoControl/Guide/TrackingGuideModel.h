/*
 * Holds the one target that the guide leads to and tells subscribers when it changes. SetTarget
 * replaces it and Dismiss empties it; the arrow and the dismiss button both follow from that,
 * without knowing each other.
 */
#pragma once

#include <optional>

#include "Engine/Core/Observable.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Engine {
class Sprite;
}

namespace Nimb::Game {

struct TrackingGuideTarget {
    Handle<Sprite> Icon;
    // The object may go while it is still the target, so test this before use.
    Handle<Engine::Transform> Transform;

    bool operator==(const TrackingGuideTarget&) const = default;
};

// What an arrow leads the player to, if anything.
class TrackingGuideModel : public Object {
public:
    const std::optional<TrackingGuideTarget>& Target() const { return _target.Get(); }
    // Hears the present one at once.
    Subscription Subscribe(std::function<void(const std::optional<TrackingGuideTarget>&)> onNext) {
        return _target.Subscribe(std::move(onNext));
    }
    void SetTarget(TrackingGuideTarget target) { _target.Set(std::move(target)); }
    void Dismiss() { _target.Set(std::nullopt); }

private:
    ObservableValue<std::optional<TrackingGuideTarget>> _target;
};

}
