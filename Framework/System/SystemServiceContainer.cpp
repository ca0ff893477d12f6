/*
 * Binds what the interface of a scene shares: layers, cameras, scheduler and transactions.
 * InstallBindings first registers the plain services and a factory for the container object, then
 * resolves that object and lets it bind the camera services and arrange the layers. A layer is
 * either a root that the caller brought or one that UILayerManager supplies, and SetLayer tells
 * the callers which of the two they have. Later on, WorldToUI carries places of the world over to
 * the interface by way of two cameras.
 */
#include "Framework/System/SystemServiceContainer.h"

#include <array>

#include "Base/Interface/WorldScreenShotService.h"
#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/HideFlag.h"
#include "Base/Time/Scheduler.h"
#include "Engine/Injection/Container.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Camera.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Framework {

namespace {

// A strip along the upper edge, so that what stands in its middle hides nothing of the world.
void SetupTopCurrencyRoot(RectTransform& root) {
    constexpr float height = 126;
    // With the lower anchor raised to the top edge, the size delta alone gives the height, as long
    // as the upper anchor is at the top too. The pivot at y = 1 makes the strip hang down from the
    // edge, and a width delta of 0 keeps it as wide as its anchors span.
    root.SetAnchorMin({0, 1});
    root.SetPivot({0.5f, 1});
    root.SetSizeDelta({0, height});
    root.SetAnchoredPosition({});
}

}

void SystemServiceContainer::InstallBindings(Engine::Container& container, const SystemServiceParts& parts) {
    // The parts are captured by value, so the factory doesn't depend on the caller's struct. The
    // roots and cameras they point to are not copied and have to outlive the container object.
    container.BindFactory<SystemServiceContainer>(
        [parts](Engine::Container& owner) { return MakeOwned<SystemServiceContainer>(owner, parts); });
    container.BindSingle<Model::TransactionNotifier>();
    container.BindSingle<Model::Transactor>();
    container.BindInterfacesAndSelfSingle<Scheduler>();
    // The remaining bindings need the object itself, because the layers belong to its
    // UILayerManager.
    const auto& services = container.Resolve<SystemServiceContainer>();
    services.BindCameraServices();
    services.BindLayers(parts);
}

SystemServiceContainer::SystemServiceContainer(Engine::Container& container, const SystemServiceParts& parts)
    : UILayerManager(parts.UIRoot),
      WorldCamera(parts.WorldCamera),
      UICamera(parts.UICamera),
      PinCamera(parts.PinCamera),
      _container(container) {}

void SystemServiceContainer::BindCameraServices() const {
    // Either camera may be missing, and then its services stay unbound: resolving
    // WorldScreenShotService makes sense just in a scene with a world camera. std::ref passes on
    // the camera itself instead of a copy.
    if (WorldCamera) {
        _container.BindSingle<WorldCameraHideFlag>().WithArguments(std::ref(*WorldCamera));
        _container.BindSingle<WorldScreenShotService>().WithArguments(std::ref(*WorldCamera));
    }
    if (UICamera) _container.BindSingle<UICameraHideFlag>().WithArguments(std::ref(*UICamera));
}

void SystemServiceContainer::BindLayers(const SystemServiceParts& parts) const {
    _container.BindValue(UILayerManager);
    SetLayer(UILayerType::Effect, parts.UIEffectRoot);
    static constexpr std::array<std::pair<UILayerType, const char*>, 6> named{{
        {UILayerType::Marker, "MarkerRoot"},
        {UILayerType::TopCurrencyList, "TopCurrencyListRoot"},
        {UILayerType::ContentsGuide, "ContentsGuideRoot"},
        {UILayerType::GuideDialogue, "GuideDialogueRoot"},
        {UILayerType::QuestCompleteNoti, "QuestCompleteNotiRoot"},
        {UILayerType::Prompt, "PromptRoot"},
    }};
    // All six are transforms, told apart by their id alone. Whoever wants one has to ask with the
    // same string, as in Resolve<RectTransform>("PromptRoot").
    for (const auto& [layerType, id] : named) _container.BindSingle(UILayerManager[layerType]).WithId(id);
    SetupTopCurrencyRoot(UILayerManager[UILayerType::TopCurrencyList]);
    SetFullScreenLayers(parts);
    SetLayer(UILayerType::Panel, parts.PanelRoot);
    SetLayer(UILayerType::Popup, parts.PopupRoot);
}

void SystemServiceContainer::SetFullScreenLayers(const SystemServiceParts& parts) const {
    // They cover the screen, so each waits for somebody to show it.
    const auto make = [this](UILayerType layerType) -> SceneObject& {
        SceneObject& layer = UILayerManager[layerType].Owner();
        // Switched off before the image is added, so a full black layer isn't seen while it is
        // being set up.
        layer.SetActive(false);
        return layer;
    };
    // A ready-made layer keeps its own image and its own active state; just the others are hidden
    // and given an image here.
    if (SetLayer(UILayerType::FullScreenBlackForeground, parts.FullScreenBlackForeground)) {
        make(UILayerType::FullScreenBlackForeground).AddComponent<UIImage>().Color = Color::Black;
    }
    if (SetLayer(UILayerType::FullScreenBlackBackground, parts.FullScreenBlackBackground)) {
        make(UILayerType::FullScreenBlackBackground).AddComponent<UIImage>().Color = Color::Black;
    }
    if (SetLayer(UILayerType::FullScreenWorldScreenShot, parts.FullScreenWorldScreenShot)) {
        make(UILayerType::FullScreenWorldScreenShot).AddComponent<RawImage>();
    }
}

bool SystemServiceContainer::SetLayer(UILayerType layerType, RectTransform* originRoot) const {
    // A null root leaves the manager untouched. The callers for the effect, panel and popup layers
    // ignore the result, as they have nothing to add to such a layer.
    if (!originRoot) return true;
    UILayerManager.SetLayer(layerType, *originRoot);
    return false;
}

Vector2 SystemServiceContainer::WorldToUI(Vector3 position) const {
    // Viewport coordinates are what the two cameras have in common: a place in the middle of the
    // pin camera's view is (0.5, 0.5) there and comes out in the middle of the interface camera's
    // view. This holds while both cover the same part of the screen. Both cameras have to be
    // present, although each is optional in the parts.
    return XY(UICamera->ViewportToWorldPoint(PinCamera->WorldToViewportPoint(position)));
}

void SystemServiceContainer::SetupNoticeRoot(SceneObject& root) {
    auto& layout = root.AddComponent<VerticalLayoutGroup>();
    // Leaves the buttons in the corner free, and both columns below them.
    layout.Padding.Top = 148;
    layout.Padding.Right = 232;
    layout.Spacing = 15;
    layout.ChildAlignment = Alignment::UpperRight;
    // Notices keep the size they bring and are merely stacked. If the first is 100 high, the
    // second begins at 148 + 100 + 15 = 263 below the upper edge.
    layout.ControlWidth = layout.ControlHeight = false;
    layout.ExpandWidth = layout.ExpandHeight = false;
}

}
