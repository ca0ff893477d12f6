/*
 * Registers the travel services with the main scene. One function binds them in the container, and
 * the other creates the component that follows the camera, which gets the bound state and service
 * injected. That component is made only where something can start a roaming mode.
 */
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Travel/Focus/RoamingWorldTransparencyService.h"
#include "Game/Travel/Focus/SegmentFocusCameraTweener.h"
#include "Game/Travel/Focus/SegmentFocusService.h"
#include "Game/Travel/Profiles/UserProfileModelFactory.h"
#include "Game/Travel/VillagePlaceCandidatePointCalculator.h"
#include "Game/Travel/VillageRoamingTransition.h"
#include "Game/Travel/WorldMoveService.h"
#include "Game/Travel/WorldOriginChangeService.h"

namespace Nimb::Game {

namespace {

const CameraDistanceCurve* FindDistances(const char* address) {
    return AssetCatalog::Instance().Find<CameraDistanceCurve>(address);
}

void BindTravel(Container& container) {
    // Also places the player's own village in the scene, so it must be there from the start.
    container.BindSingle<WorldOriginChangeService>().Eager();
    container.BindSingle<WorldMoveService>();
    container.BindSingle<VillagePlaceCandidatePointCalculator>();
    // The transition system holds a pointer to this state and updates it in place.
    container.BindValue(VillageRoamingTransitionState());
    container.BindSingle<VillageRoamingTransitionService>();
    // Both curves are looked up while binding, not when a service first asks for the distances.
    container.BindValue(
        SegmentFocusDistances{FindDistances("CameraDistanceByArea"), FindDistances("CameraDistanceByHeight")});
    container.BindSingle<SegmentFocusCameraFactory>();
    container.BindInterfacesSingle<SegmentFocusCameraTweener>();
    // Needs a factory, because the first argument is put together from the container by From.
    container.BindFactory<RoamingWorldTransparencyService>([](Container& services) {
        return MakeOwned<RoamingWorldTransparencyService>(RoamingWorldTransparencies::From(services),
                                                          services.Resolve<Framework::WorldEffectSettings>(),
                                                          services.Resolve<DayNightOverrideProperties>());
    });
    container.BindInterfacesAndSelfSingle<SegmentFocusEnvironmentService>();
    container.BindInterfacesSingle<SegmentFocusService>();
    container.BindSingle<UserProfileModelFactory>();
}

// Leads from village to village while it is active, if there is a roaming mode to start in them.
void BuildTravel(Scene& scene) {
    // The transition service takes the start service by reference, and the component injects the
    // transition service. Without this binding neither could be supplied.
    if (scene.GetContainer().HasBinding<IVillageRoamingStartService>()) {
        SceneObject::Create<VillageRoamingTransitionSystem>("VillageRoamingTransition");
    }
}

// Nothing else here calls the two functions. They are reached through this object, which takes
// their addresses during static initialization.
const Framework::RegisterMainScenePart registeredTravel("Travel", &BindTravel, &BuildTravel);

}

}
