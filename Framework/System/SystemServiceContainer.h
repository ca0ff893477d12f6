#pragma once

#include "Engine/Core/Object.h"
#include "Framework/System/Fwd.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Framework {

// What the scene brings. Services for a camera that is missing are left out.
struct SystemServiceParts {
    RectTransform& UIRoot;
    RectTransform* UIEffectRoot = nullptr;
    Camera* WorldCamera = nullptr;
    Camera* UICamera = nullptr;
    Camera* PinCamera = nullptr;
    // Ready-made layers. The others are made.
    RectTransform* FullScreenBlackForeground = nullptr;
    RectTransform* FullScreenBlackBackground = nullptr;
    RectTransform* FullScreenWorldScreenShot = nullptr;
    RectTransform* PanelRoot = nullptr;
    RectTransform* PopupRoot = nullptr;
};

// The ground on which a scene's interface stands: its layers, cameras and scheduler. The installers of screens come
// behind it and find it in the container.
class SystemServiceContainer : public Object {
public:
    // Needs the clock.
    static void InstallBindings(Engine::Container& container, const SystemServiceParts& parts);

    SystemServiceContainer(Engine::Container& container, const SystemServiceParts& parts);

    Engine::Container& Container() const { return _container; }
    // Where the interface has to stand to be seen over a place of the world.
    Vector2 WorldToUI(Vector3 position) const;

    // The list in which notices appear, from the upper right corner downwards.
    static void SetupNoticeRoot(SceneObject& root);

    const Framework::UILayerManager UILayerManager;
    const Handle<Camera> WorldCamera;
    const Handle<Camera> UICamera;
    const Handle<Camera> PinCamera;

private:
    void BindCameraServices() const;
    void BindLayers(const SystemServiceParts& parts) const;
    void SetFullScreenLayers(const SystemServiceParts& parts) const;
    // Whether the layer is still to be made.
    bool SetLayer(UILayerType layerType, RectTransform* originRoot) const;

    Engine::Container& _container;
};

}
