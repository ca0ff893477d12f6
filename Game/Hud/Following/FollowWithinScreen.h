#pragma once

#include <optional>

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/ValueEvent.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/Widgets/WorldAnchored/SphericalFollowing.h"
#include "Game/Hud/Following/ScreenArea.h"

namespace Nimb::Game {

// A mark that stays with a place of the world. Once that leaves the screen, the mark waits at the edge and tells an
// arrow where to point.
class UIElementFollowWithinScreenBase : public Component {
public:
    ValueEvent<bool> OnChangeInScreen;
    ValueEvent<float> OnUpdateArrow;
    // Otherwise it stays where it is while the place is seen.
    bool UseInScreenUpdate = false;
    bool UseInterpolation = false;

    void OnStart() override;
    // After the camera has moved.
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIElementFollowWithinScreenBase>& record);

protected:
    virtual Vector3 GetTargetPosition() const = 0;
    // There is nothing to follow.
    virtual bool IsUpdateDisable() const = 0;
    // Called with a new target.
    void OnInit();

private:
    void Initialize();
    void MoveTo(Vector2 place);

    Handle<RectTransform> _uiSize, _constraintBounds;
    // Of the mark's way, each second.
    float _interpolationSpeed = 10;
    // What the arrow hears while the place lies within the area.
    float _innerAngleZ = 0;
    Handle<Camera> _camera;
    std::optional<ScreenArea> _finalBound;
    bool _isInScreen = false;
};

class UIElementFollowTargetWithinScreen : public UIElementFollowWithinScreenBase {
public:
    void Init(Transform& target);
    static void Describe(ComponentRecord<UIElementFollowTargetWithinScreen>& record);

protected:
    Vector3 GetTargetPosition() const override { return _followTarget->Position(); }
    bool IsUpdateDisable() const override { return !_followTarget; }

private:
    Handle<Transform> _followTarget;
};

// Follows a place of the island as it is seen from high above.
class UIElementFollowSphericalGeoMeter2WithinScreen : public UIElementFollowWithinScreenBase {
public:
    void Init(std::optional<GMeter2> geoMeter2Target);
    static void Describe(ComponentRecord<UIElementFollowSphericalGeoMeter2WithinScreen>& record);

protected:
    Vector3 GetTargetPosition() const override;
    bool IsUpdateDisable() const override {
        return !_worldPositionToFollow || !_coordTranslator || !_sphericalDistortion;
    }

private:
    Optional<ICoordTranslator> _coordTranslator;
    Optional<Framework::ISphericalDistortion> _sphericalDistortion;
    std::optional<GMeter2> _worldPositionToFollow;
};

}
