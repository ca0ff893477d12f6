#pragma once

#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawList.h"
#include "Engine/Rendering/Frustum.h"
#include "Engine/Rendering/Shadows.h"

namespace Nimb::Engine {

// One picture of a camera, from the first callback to the last.
class CameraPicture {
public:
    explicit CameraPicture(Camera& camera);
    ~CameraPicture();
    CameraPicture(const CameraPicture&) = delete;
    CameraPicture& operator=(const CameraPicture&) = delete;

    void Take();

    // What the current camera draws into; null is the screen.
    static RenderTexture* Target();

private:
    template <class Call>
    void TellComponents(Call call);
    void Cull(SunShadows& shadows);
    void Collect(SunShadows& shadows);
    void CollectFrameDraws(SunShadows& shadows);
    void Begin();
    void Draw();
    void Run(CameraEvent event);
    void ApplyImageEffects();

    // A callback may destroy the camera.
    LifeHold _hold;
    Camera& _camera;
    const Camera* _outerCamera;
    View _outerView;
    Handle<RenderTexture> _outerTarget;
    std::size_t _firstOwnDraw;
    std::vector<Handle<Renderer>> _seen;
    std::vector<Handle<Renderer>> _shading;
    DrawList _visible;
    DrawList _casters;
};

}
