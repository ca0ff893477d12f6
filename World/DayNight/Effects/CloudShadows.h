#pragma once

#include <vector>

#include "Engine/Core/Curve.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Renderer.h"
#include "Model/Events/Fwd.h"
#include "World/Camera/Fwd.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Draws the clouds that its camera could see the shadows of into a small picture of their own. The land gets darker by
// it, while this camera draws.
class CloudShadowRenderer : public Component, public ICameraCallbacks {
public:
    void SetRenderers(std::vector<Handle<Renderer>> renderers) { _renderers = std::move(renderers); }
    void ResetRenderers() { _renderers.clear(); }
    // Over the distance of the camera.
    void SetCloudShadowStrength(const Curve& strength) { _cloudShadowStrength = strength; }

    void OnEnable() override;
    void OnDisable() override;
    void OnPreRender() override;
    void OnPostRender() override;
    static void Describe(ComponentRecord<CloudShadowRenderer>& record);

private:
    bool IsSeen(const Renderer& renderer) const;

    FrustumFrameBuffer* _frustumFrameBuffer = nullptr;
    CameraArm* _cameraArm = nullptr;
    Curve _cloudShadowStrength;
    DrawCommandList _beforeRenderCommand{"Cloud shadows"}, _afterRenderCommand{"Cloud shadows, afterwards"};
    std::vector<Handle<Renderer>> _renderers;
};

// Lets four tiles of clouds drift over the land. They repeat, so that some are always near the camera.
class CloudShadowSpawner : public Component {
public:
    void Setup(SceneObject& cloudTemplate, Vector3 repeatLength, const Curve& distanceStrength);
    void Construct(Optional<CloudShadowRenderer> renderer, Optional<Model::CloudShadowActiveFlag> activeFlag,
                   CameraArm& cameraArm);

    void OnStart() override;
    void OnUpdate() override;
    void OnEnable() override { SwitchRenderer(true); }
    void OnDisable() override { SwitchRenderer(false); }
    void OnDestroy() override;
    static void Describe(ComponentRecord<CloudShadowSpawner>& record);

    // The place nearest to the camera, of all where the drifting clouds repeat.
    static float Wrap(float drift, float camera, float repeatLength);

private:
    void InstantiateCloud(float x, float z);
    void SwitchRenderer(bool isEnabled) const;

    Curve _distanceStrengthCurve;
    Handle<SceneObject> _cloudTemplate;
    Vector3 _repeatLength = Vector3::One;
    // In metres a second.
    float _flowSpeed = 3;
    Handle<CloudShadowRenderer> _renderer;
    Model::CloudShadowActiveFlag* _cloudShadowActiveFlag = nullptr;
    Handle<CameraArm> _cameraArm;
    Handle<SceneObject> _cloud;
    Vector2 _flowDirection;
};

}
