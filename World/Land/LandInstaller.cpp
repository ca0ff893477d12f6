#include "World/Land/LandInstaller.h"

#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Land/CleanableSiteStorage.h"
#include "World/Land/SiteCleanConditionChecker.h"

namespace Nimb::Game {

void LandInstaller::InstallBindings(Container& container) {
    container.BindSingle<SiteCleanConditionChecker>();
    container.BindSingle<CleanableSiteStorage>();
}

namespace {

const RegisterMainScenePart registeredLand("World.Land", &LandInstaller::InstallBindings);

}

}
