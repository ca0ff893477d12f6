#pragma once

#include <optional>
#include <tuple>
#include <vector>

#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Vector.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"

// Components that keep scene objects in their place without code.
namespace Nimb::Base {

// Has the camera that shows what is pinned to places of the world.
struct IPinCameraSource {
    virtual ~IPinCameraSource() = default;
    virtual Camera* PinCamera() const = 0;
};

// Looks the way its camera looks, which is that of the pins unless another is set.
class AlignToCameraForward : public Component {
public:
    static AlignToCameraForward& AddComponentTo(SceneObject& sceneObject, Camera& camera);
    void Init(Camera& camera);

    void OnAwake() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<AlignToCameraForward>& record);

private:
    void Align();

    Handle<Camera> _camera;
    Optional<IPinCameraSource> _systemServices;
    Vector3 _oldForward;
};

// Stands at a point of another transform's space.
class FollowTransform : public Component {
public:
    void SetSource(Transform* source, Vector3 offset);
    bool IsSourceInactive() const;

    void OnUpdate() override;
    static void Describe(ComponentRecord<FollowTransform>& record);

private:
    Handle<Transform> _source;
    Vector3 _offset;
};

// Lets an animation that knows only shares from 0 to 1 move its object by distances that code sets.
class LocalPositionRationAnimationBindBehaviour : public Component {
public:
    // A target from the least up to the greatest value becomes the limit.
    struct LimitData {
        float Min = 0;
        float Max = 0;
        float Limit = 0;

        static void Describe(Record<LimitData>& record);
    };
    using Targets = std::tuple<std::optional<float>, std::optional<float>, std::optional<float>>;

    // An axis without a target stays where it is.
    void Set(std::optional<float> x, std::optional<float> y, std::optional<float> z);
    Targets GetTarget() const { return {_targetX, _targetY, _targetZ}; }

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<LocalPositionRationAnimationBindBehaviour>& record);

private:
    std::vector<LimitData> _xLimits, _yLimits, _zLimits;
    float _xRatio = 0, _yRatio = 0, _zRatio = 0;
    std::optional<float> _targetX, _targetY, _targetZ;
};

}
