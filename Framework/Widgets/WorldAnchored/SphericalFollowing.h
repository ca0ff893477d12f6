/*
 * Two components for things tied to a flat position in a world that is drawn bent. Both ask the
 * injected distortion for its properties in each late update, so a change of the bend shows
 * without a new position. The position itself is optional and can come from Construct or the
 * setter.
 */
#pragma once

#include <optional>

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/FrustumPlanes.h"
#include "Base/Geometry/Space.h"
#include "Base/Geometry/SphericalHelper.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Framework/Widgets/Fwd.h"

// What belongs to a place of the explore world, which is drawn bent onto a globe.
namespace Nimb::Framework {

// The source of the bend. The components know only this interface, so a test can put a flat world
// in its place.
struct ISphericalDistortion {
    virtual ~ISphericalDistortion() = default;
    virtual SphericalProperties Properties() const = 0;
};

// Without a position these two do nothing.
class UIToFollowSphericalWorldPositionBehaviour : public Component {
public:
    // Replaces an injected position as well, and takes effect with the next late update.
    void SetWorldPositionToFollow(const FMeter2& position) { _worldPositionToFollow = position; }

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIToFollowSphericalWorldPositionBehaviour>& record);

private:
    void Construct(Optional<const FMeter2> worldPositionToFollow);

    // Otherwise it stands on the globe itself.
    bool _toCanvas = false;
    Handle<Transform> _transformToMove;
    // Needed only when the target is on a canvas.
    CameraTranslator* _cameraTranslator = nullptr;
    ISphericalDistortion* _sphericalDistortion = nullptr;
    std::optional<FMeter2> _worldPositionToFollow;
};

class UIChangeActiveBySphericalFrustumInOutBehaviour : public Component {
public:
    void SetWorldPositionToFollow(const FMeter2& position) { _worldPositionToFollow = position; }

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIChangeActiveBySphericalFrustumInOutBehaviour>& record);

private:
    void Construct(Optional<const FMeter2> worldPositionToFollow);
    bool IsInView() const;

    // Allows only the switch to inactive, as the next flag allows only the one to active. With
    // both off, the component leaves the root alone.
    bool _autoHideByFrustumOut = false;
    bool _autoActiveByFrustumIn = false;
    Handle<SceneObject> _activeRoot;
    ISphericalDistortion* _sphericalDistortion = nullptr;
    FrustumFrameBuffer* _frustumFrameBuffer = nullptr;
    std::optional<FMeter2> _worldPositionToFollow;
};

}
