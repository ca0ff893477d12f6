#pragma once

#include "Engine/Rendering/DrawCommandList.h"
#include "Engine/Rendering/Material.h"
#include "World/Camera/Fwd.h"
#include "World/DayNight/Fwd.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

// A picture in the sky, such as a cloud.
class SkyboxDecoration : public Component {
public:
    // From it to whoever looks at it.
    Vector3 Direction;
    void SetPosition(Vector3 position) { Direction = position; }
};

// Draws the sky of a scene behind all that its main camera sees, and lets the far land fade into it. A camera of its
// own takes the pictures of the sky.
class SkyboxRenderer : public Component, public Base::ISkyRenderer {
public:
    bool DisableFog = false;

    // Null hands the sky to the main camera.
    RenderTexture* TargetTexture() const override { return _targetTexture.Get(); }
    void SetTargetTexture(RenderTexture* texture) override;
    void Render() override { _camera->Render(); }

    void RegisterDecoration(SkyboxDecoration& decoration) { _decorations.emplace_back(decoration); }

    // At the start of the fog it gives 1, and at its end 0. From the projected depths.
    static Vector4 CalculateFogParams(const Camera& camera, Vector2 fogMinMax);

    void OnAwake() override;
    void OnStart() override;
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    void OnDestroy() override;
    static void Describe(ComponentRecord<SkyboxRenderer>& record);

private:
    void ListenToMainCamera();
    void PlaceDecoration(SkyboxDecoration& decoration, const Matrix4x4& worldToClip) const;
    void HandleOnPreRender();
    void HandleOnPostRender();
    void RecordCommands(RenderTexture& output);

    Handle<Camera> _camera;
    Handle<Transform> _skyboxDirection;
    Handle<Material> _skybox;
    Color _fogColor = Color::Clear;
    // Parts of the way from the near to the far plane.
    Vector2 _fogMinMax{0.5f, 1};
    // For villages, where lamps shine at night.
    bool _hasGlowingLights = false;
    std::vector<Handle<SkyboxDecoration>> _decorations;
    Optional<MainCameraProvider> _mainCameraProvider;
    Optional<PostProcessFlag> _postProcessFlag;
    Handle<Camera> _mainCamera;
    Handle<CameraCallbackReceiver> _callbackReceiver, _mainCameraCallbackReceiver;
    CameraClearFlags _originalClearFlags{};
    Owned<RenderTexture> _backgroundTexture;
    Owned<Material> _blitSkyboxMaterial;
    DrawCommandList _blitSkyboxCommand{"Blit Skybox"};
    Handle<RenderTexture> _targetTexture, _defaultRenderedTexture;
    Subscriptions _subscriptions;
};

// Makes decorations of what lies below some objects. Their places say how far they stand to the side and up, in
// degrees.
class SkyboxDecorationInitializer : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<SkyboxDecorationInitializer>& record);

private:
    Handle<SkyboxRenderer> _skyboxRenderer;
    std::vector<Handle<Transform>> _decorationRoots;
};

}
