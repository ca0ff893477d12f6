/*
 * Binds the providers of ways and the service that moves players along them, as one part of the
 * main scene.
 */
#include "Engine/Injection/Container.h"
#include "Features/Onboarding/Ways/BuildingWays.h"
#include "Features/Onboarding/Ways/ForceUIMoveService.h"
#include "Features/Onboarding/Ways/LandWays.h"
#include "Features/Onboarding/Ways/PlaceWays.h"
#include "Features/Onboarding/Ways/SpendingWays.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindWays(Container& container) {
    container.BindSingle<BuildingWays::Screens>();
    container.BindInterfacesSingle<BuildingWays>();
    container.BindSingle<LandWays::Land>();
    container.BindInterfacesSingle<LandWays>();
    container.BindInterfacesSingle<PlaceWays>();
    container.BindInterfacesSingle<SpendingWays>();
    container.BindInterfacesSingle<ForceUIMoveService>();
}

// Nothing calls this object by name: its constructor hands BindWays over during static
// initialisation, so removing it would leave all these bindings out.
const Framework::RegisterMainScenePart registeredWays("Ways", &BindWays);

}

}
