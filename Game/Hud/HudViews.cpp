/*
 * Builds the canvas of the HUD and instantiates its three views beneath it from catalogued
 * templates. The root has to come first, since each view is made as its child and stretched over
 * it. A template that is not in the catalogue ends the making with an exception.
 */
#include "Game/Hud/HudViews.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"
#include "Game/Hud/TopGroups.h"

namespace Nimb::Game {

namespace {

constexpr int hudSortingOrder = 5;

RectTransform& MakeRoot(const SystemServiceContainer& system) {
    // Takes the parent of the panel layer, so the HUD stands beside that layer and not inside it.
    auto& canvas = SceneObject::Create<Canvas>("Hud", system.UILayerManager[UILayerType::Panel].Parent());
    canvas.Owner().AddComponent<GraphicRaycaster>();
    canvas.Owner().Layer = InterfaceLayer;
    canvas.OverrideSorting = true;
    canvas.SortingOrder = hudSortingOrder;
    canvas.Rectangle().Expand();
    return canvas.Rectangle();
}

template <class View>
View& MakeView(const char* address, RectTransform& root, Container& container) {
    const auto* original = AssetCatalog::Instance().Load<SceneObject>(address);
    if (!original) throw KeyNotFoundException(address);
    SceneObject& made = Templates::Instantiate(*original, &root, container);
    made.GetRectTransform().Expand();
    // The template must carry the View on its top object, as the result is dereferenced.
    return *made.GetComponent<View>();
}

}

HudViews::HudViews(UITopLeftGroup& topLeft, UITopRightGroup& topRight, UIGlobalTabBar& tabBar)
    : TopLeft(topLeft), TopRight(topRight), TabBar(tabBar) {}

Owned<HudViews> HudViews::Make(Container& container) {
    RectTransform& root = MakeRoot(container.Resolve<SystemServiceContainer>());
    // C++ leaves open which of these arguments is evaluated first, so no view may count on another
    // being there already while it is made.
    return MakeOwned<HudViews>(MakeView<UITopLeftGroup>("UITopLeftGroup", root, container),
                               MakeView<UITopRightGroup>("UITopRightGroup", root, container),
                               MakeView<UIGlobalTabBar>("UIGlobalTabBar", root, container));
}

}
