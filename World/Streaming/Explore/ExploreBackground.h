#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Fwd.h"
#include "World/Graphics/Materials/MaterialInstances.h"
#include "World/Streaming/Explore/Fwd.h"

// The sky behind the globe.
namespace Nimb::Game {

// Keeps the picture that stands behind the world, and the world clear in front of it.
class BackgroundCameraSetter : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<BackgroundCameraSetter>& record);

private:
    CameraArm* _cameraArm = nullptr;
    PostProcessFlag* _postProcessFlag = nullptr;
};

enum class DayNightState { Day, Night };

// Fades what lies below an object in and out with the day or the night.
class BackgroundDayNightObject : public Component {
public:
    void Init(Transform& parent, DayNightState visiblePhase);

    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<BackgroundDayNightObject>& record);

private:
    Handle<Transform> _parent;
    DayNightState _visiblePhase = DayNightState::Day;
    // How much there is of the phase when it begins to show, and when it covers all.
    Vector2 _blendRange{0, 1};
    std::string _shaderProperty = "_MultipliedColor";
    MaterialInstanceMap _materials;
};

// Tells an animator the time of day, from 0 in full day to 0.75 at dawn and on to the next day.
class BackgroundDayNightSetter : public Component {
public:
    static float PhaseOf(Vector4 phase);
    void OnUpdate() override;
    static void Describe(ComponentRecord<BackgroundDayNightSetter>&) {}
};

// Rolls as the camera moves sideways.
class BackgroundObjectRotationSetter : public Component {
public:
    void Init(float multiplier, Vector2 range) { _rotationMultiplier = multiplier, _rotationRange = range; }
    // Stays within the range, which begins anew at its end.
    static float Roll(float angle, float change, Vector2 range);

    void OnStart() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<BackgroundObjectRotationSetter>& record);

private:
    // Itself without one.
    Handle<Transform> _target;
    float _rotationMultiplier = 0;
    Vector2 _rotationRange{-180, 180};
    const CameraArm* _cameraArm = nullptr;
    XZ _lastRootPosition;
};

// Made of the materials "ExploreDusk", "ExploreDay", "ExploreClouds", "ExploreNight" and "ExploreStars".
void AddExploreBackground(Transform& root);

}
