#pragma once

#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Game/Previews/Stages/SimpleCameraTransform.h"
#include "World/DayNight/Model/DayNightModelProviders.h"

namespace Nimb::Game {

// A place apart from the world, where a camera draws one thing for a picture of the interface. What stands there has
// materials of its own, since its light has nothing to do with the hour.
class PreviewStage : public Component {
public:
    // At the root of the scene, where it keeps its size whatever the screen is like, and out of sight of all others.
    // Without an original, it is that of the address.
    static PreviewStage& Make(const SceneObject* original, const char* address, Container& container);
    // Replaces the texture that the camera draws into. It lasts as long as the stage.
    virtual RenderTexture& SetSize(Vector2Int size);
    void MoveCameraRaw(Vector2 delta) { _cameraTransform->RelativeMove(delta); }
    // 1 is the usual view, 2 shows everything twice as large.
    virtual void ZoomCamera(float value) = 0;

    static void Describe(ComponentRecord<PreviewStage>& record);

protected:
    // The earlier content is out of sight at once.
    void RemoveContent();
    // Gives the object the stage's layer and materials.
    void Adopt(SceneObject& content);
    virtual void HandleMissingMaterial(const Renderer&) const {}
    Material& OwnMaterial(const Material& source) { return _materialCollection.IncreaseRefCount(source); }
    const DayNightModel& ApplyLight();
    void UpdateFarClipPlane();

    Handle<Camera> _camera;
    Handle<SimpleCameraTransform> _cameraTransform;
    Handle<Transform> _contentRoot;
    Handle<DayNightModelDynamicProvider> _dayNightModelProvider;
    // Of the day that has passed.
    float _dayNightProgress = 0;
    Owned<RenderTexture> _renderTexture;
    InstanceMaterialCollection _materialCollection;
};

}
