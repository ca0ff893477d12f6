/*
 * Adds taps to the main scene in two parts: bindings for the raycasters, masks, handler chains and
 * dispatcher, and a scene object that listens for gestures. The bindings let features add handlers
 * to the same single chains that the dispatcher asks.
 */
#include "Engine/Objects/Scene.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Core/RoamingSystems.h"
#include "World/Taps/TapEventInvoker.h"

namespace Nimb::Game {
namespace {

template <class System>
void BindRaycaster(Container& container) {
    RoamingSystems::Bind<System>(container, [](Container& services) {
        // Stands in when no settings are bound. It is static because WorldRaycaster keeps a
        // reference, which must stay valid after this function returns.
        static const WorldEffectSettings usual;
        const auto* settings = services.TryResolve<WorldEffectSettings>();
        return MakeOwned<System>(settings ? *settings : usual);
    });
}

}

void TapInstaller::InstallBindings(Container& container) {
    BindRaycaster<Raycaster2D>(container);
    BindRaycaster<Raycaster3D>(container);
    container.BindSingle<TapEventIgnoreFlag>();
    container.BindSingle<TapEventMaskProvider>();
    container.BindInterfacesAndSelfSingle<CustomTapHandlerChain>();
    container.BindSingle<AfterTapHandlerChain>();
    container.BindSingle<EmptySpaceTapHandlerChain>();
    container.BindSingle<CellTapHandlerChain>();
    container.BindSingle<SegmentTapHandlerChain>();
    container.BindSingle<SiteTapHandlerChain>();
    container.BindSingle<SiteGroupTapHandlerChain>();
    container.BindSingle<PipoTapHandlerChain>();
    container.BindSingle<TapHandlerChains>();
    container.BindSingle<TapDispatcher>();
}

void TapInstaller::BuildObjects(Scene& scene) {
    SceneObject& object = SceneObject::Create("WorldTaps");
    // Bound before TapEventInvoker is added, since that component has the provider injected.
    scene.GetContainer().BindSingle(GestureProvider::Create(object));
    scene.GetContainer().BindSingle(object.AddComponent<TapEventInvoker>());
}

namespace {

const RegisterMainScenePart registeredTaps("World.Taps", &TapInstaller::InstallBindings, &TapInstaller::BuildObjects);

}

}
