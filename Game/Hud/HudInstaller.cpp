/*
 * Registers two parts of the main scene, one for touch effects and one for the HUD. The touch
 * effects build their scene object while binding. The HUD first binds its services, and a separate
 * step then sets the default visibility and brings the top left manager to life.
 */
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Hud/GlobalTabBarMask.h"
#include "Game/Hud/HideGlobalUIDaemon.h"
#include "Game/Hud/HudViews.h"
#include "Game/Hud/Profiles/UITopLeftThumb.h"
#include "Game/Hud/Profiles/UserProfilePopupOpener.h"
#include "Game/Hud/TabBar/HudBadges.h"
#include "Game/Hud/TabBar/InventoryPopupOpener.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"
#include "Game/Hud/TopLeftGroupManager.h"
#include "Game/Hud/TouchEffect/TouchEffectPlayer.h"

namespace Nimb::Game {

namespace {

void BindHud(Container& container) {
    container.BindFactory<HudViews>(&HudViews::Make);
    container.BindSingle<TopLeftGroupActiveStack>();
    container.BindSingle<TopRightGroupActiveStack>();
    container.BindSingle<GlobalTabBarActiveStack>();
    container.BindInterfacesAndSelfSingle<GlobalUIActiveStackCollection>();
    container.BindSingle<GlobalTabBarMask>();
    // The daemon subscribes to the dialogue events in its constructor and nothing here resolves
    // it, so it has to be made without being asked for.
    container.BindInterfacesAndSelfSingle<HideGlobalUIDaemon>().Eager();
    container.BindInterfacesAndSelfSingle<TopLeftGroupManager>();
    container.BindInterfacesSingle<GlobalTabBar>();
    container.BindInterfacesAndSelfSingle<VeskMasterRewardGreenDotFlag>();
    container.BindSingle<CollectionRewardChecker>();
    container.BindInterfacesSingle<InventoryPopupOpener>();
    // std::ref hands on this very container instead of a copy.
    container.BindSingle<UITopLeftThumbOpener>().WithArguments(std::ref(container));
    container.BindInterfacesSingle<UserProfilePopupOpener>();
}

void BindTouchEffects(Container& container) {
    const auto& layers = container.Resolve<Framework::SystemServiceContainer>().UILayerManager;
    auto& area = SceneObject::Create<RectTransform>("TouchEffects", &layers[Framework::UILayerType::Effect]);
    auto& player = area.Owner().AddComponent<TouchEffect::TouchEffectPlayer>();
    // Without the asset the player is still made and bound, just with no template, so the flag can
    // be resolved either way.
    if (auto* original = AssetCatalog::Instance().Load<SceneObject>("UITouchEffect")) player.SetTemplate(*original);
    container.BindSingle<TouchEffect::ITouchEffectActiveFlag>(player);
}

// Shown for as long as nobody wants it otherwise.
void ShowHud(Scene& scene) {
    Container& container = scene.GetContainer();
    // The key is a plain name, as no object stands behind this default, and nothing here withdraws
    // it.
    container.Resolve<GlobalUIActiveStackCollection>().SetAll("Hud", true);
    // Resolved just to have it made: its binding is not eager, and the result is dropped.
    container.Resolve<TopLeftGroupManager>();
}

const RegisterMainScenePart registeredTouchEffects("TouchEffects", &BindTouchEffects);
const RegisterMainScenePart registeredHud("Hud", &BindHud, &ShowHud);

}

}
