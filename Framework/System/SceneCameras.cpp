/*
 * Builds the cameras of a scene and binds them under their names. A scene with a world gets three
 * that draw over each other, the world, its pins and the interface, each with its own layers. A
 * scene without one gets the interface camera alone.
 */
#include "Framework/System/SceneCameras.h"

#include "Engine/Injection/Container.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Framework {

namespace {

// Sets one bit per layer: layers 0 and 5 give 1 | 32 = 33.
constexpr std::uint32_t MaskOf(std::initializer_list<int> layers) {
    std::uint32_t mask = 0;
    for (const int layer : layers) mask |= 1U << layer;
    return mask;
}

// The world's camera changes its lens as it goes.
class PinCameraLens : public Component, public ICameraCallbacks {
public:
    // Copies the lens before each culling, so that pins are projected just as the places they
    // mark.
    void OnPreCull() override {
        auto& pins = *GetComponent<Camera>();
        pins.IsOrthographic = World->IsOrthographic;
        pins.OrthographicSize = World->OrthographicSize;
        pins.FieldOfView = World->FieldOfView;
        pins.NearClipPlane = World->NearClipPlane;
        pins.FarClipPlane = World->FarClipPlane;
    }

    Handle<Camera> World;
};

const RegisterComponent<PinCameraLens> registeredPinCameraLens;

Camera& AddInterfaceCamera() {
    auto& camera = SceneObject::Create<Camera>("UICamera");
    camera.IsOrthographic = true;
    camera.CullingMask = MaskOf({InterfaceLayer});
    camera.Depth = 10;
    return camera;
}

}

SceneCameras SceneCameras::AddForInterface() {
    Camera& camera = AddInterfaceCamera();
    // No other camera made here draws below this one, so it fills the background itself.
    camera.ClearFlags = CameraClearFlags::SolidColor;
    camera.BackgroundColor = Theme::Current().Background;
    return {.Interface = camera};
}

SceneCameras SceneCameras::AddForWorld() {
    auto& world = SceneObject::Create<Camera>("WorldCamera");
    // Shows all layers but these four. Pins and interface have cameras of their own, and would
    // otherwise be drawn twice.
    world.CullingMask = ~MaskOf({InterfaceLayer, PinLayer, HiddenLayer, RenderTextureLayer});

    // As a child of the world's camera it follows its position and rotation. The lens is not
    // inherited, hence the component below.
    auto& pins = SceneObject::Create<Camera>("PinCamera", &world.GetTransform());
    // Clearing depth alone keeps the world's picture and lets pins draw over whatever stands
    // nearer.
    pins.ClearFlags = CameraClearFlags::Depth;
    pins.CullingMask = MaskOf({PinLayer});
    pins.Depth = 5;
    pins.Owner().AddComponent<PinCameraLens>().World = world;

    Camera& interface = AddInterfaceCamera();
    interface.ClearFlags = CameraClearFlags::Depth;
    return {.World = &world, .Pins = &pins, .Interface = interface};
}

void SceneCameras::Bind(Container& container) const {
    if (World) container.BindSingle(*World).WithId("WorldCamera");
    if (Pins) container.BindSingle(*Pins).WithId("PinCamera");
    container.BindSingle(Interface).WithId("UICamera");
}

}
