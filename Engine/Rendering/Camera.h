#pragma once

#include <cstdint>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/DrawCommandList.h"
#include "Engine/Rendering/Graphics.h"

namespace Nimb::Engine {

enum class CameraClearFlags { Skybox, SolidColor, Depth, Nothing };
enum class CameraEvent { BeforeOpaque, AfterOpaque, AfterTransparent, AfterEverything };

// Hooks for the components of a camera's object, while they are active.
struct ICameraCallbacks {
    virtual ~ICameraCallbacks() = default;
    // Objects that are switched on here and off in OnPostRender are seen by this camera alone.
    virtual void OnPreCull() {}
    // Targets that are changed here hold for this picture.
    virtual void OnPreRender() {}
    virtual void OnPostRender() {}
};

// Lets a component of a camera's object change the finished picture.
struct IImageEffect {
    virtual ~IImageEffect() = default;
    // Without a destination it is the screen.
    virtual void OnRenderImage(RenderTexture& source, RenderTexture* destination) = 0;
};

// Takes pictures of the scene from the place of its object. Enabled cameras do so in every frame.
class Camera : public Component {
public:
    // Cameras with lower ones come first.
    float Depth = 0;
    std::uint32_t CullingMask = 0xFFFFFFFF;
    CameraClearFlags ClearFlags = CameraClearFlags::Skybox;
    Color BackgroundColor{0.19f, 0.3f, 0.47f, 0};
    bool IsOrthographic = false;
    // Half the height of what it sees.
    float OrthographicSize = 5;
    float FieldOfView = 60;
    float NearClipPlane = 0.3f;
    float FarClipPlane = 1000;
    // None is the screen.
    Handle<RenderTexture> TargetTexture;
    // Receives what post-transparent shaders draw. Starts empty in each picture.
    Handle<RenderTexture> SecondTarget;

    int PixelWidth() const;
    int PixelHeight() const;
    float Aspect() const { return static_cast<float>(PixelWidth()) / static_cast<float>(PixelHeight()); }
    Matrix4x4 WorldToCameraMatrix() const;
    Matrix4x4 ProjectionMatrix() const;
    bool SeesLayer(int layer) const { return CullingMask >> (layer & 31) & 1; }

    // Screen points are in pixels, viewport points go from 0 to 1, both from the bottom left. Z is the distance in
    // front of the camera.
    Vector3 WorldToViewportPoint(Vector3 world) const;
    Vector3 WorldToScreenPoint(Vector3 world) const;
    Vector3 ViewportToWorldPoint(Vector3 viewport) const;
    Vector3 ScreenToWorldPoint(Vector3 screen) const;
    Vector3 ScreenToViewportPoint(Vector3 screen) const;
    // From the near plane.
    Ray ViewportPointToRay(Vector3 viewport) const;
    Ray ScreenPointToRay(Vector3 screen) const;

    // Takes a picture now, also while disabled.
    void Render();

    // The list is run in each picture until it is removed or destroyed.
    void AddCommandList(CameraEvent event, DrawCommandList& list);
    void RemoveCommandList(CameraEvent event, DrawCommandList& list);

    // Before each camera decides what it sees.
    static Event<Camera&>& OnAnyPreCull();
    // Those that are active and enabled, in their order.
    static std::vector<Camera*> All();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Camera>& record);

private:
    friend class CameraPicture;

    struct AttachedList {
        CameraEvent event;
        Handle<DrawCommandList> list;
    };
    std::vector<AttachedList> _commandLists;
};

}
