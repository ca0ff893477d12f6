#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Shows a stage that comes with the same screen: its camera draws into the raw image of this object. The stage stands
// apart from the canvas, where it keeps its size whatever the screen is like, and goes with the image.
class StagePicture : public Component {
public:
    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnRectangleChanged() override;
    static void Describe(ComponentRecord<StagePicture>& record);

private:
    void Resize();

    Handle<SceneObject> _stage;
    Handle<Camera> _camera;
    // Narrower pictures show as much from side to side, and more above and below.
    float _fullAspect = 16.0f / 9;
    float _fieldOfView = 0;
    Owned<RenderTexture> _texture;
};

// Stays over a place of such a stage, within a rectangle as large as the picture. It is as large as the place is
// scaled.
class StageLabel : public Component {
public:
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<StageLabel>& record);

private:
    Handle<Camera> _camera;
    Handle<Transform> _place;
};

}
