#include "Engine/Injection/Container.h"
#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintFlags.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindBlueprintCatalog(Container& container) {
    container.BindSingle<BlueprintEventBus>();
    container.BindSingle<PublishedBlueprintRewardFlag>();
    container.BindInterfacesAndSelfSingle<PublishedBlueprintNewRedDotFlag>();
}

const Framework::RegisterMainScenePart registeredBlueprintCatalog("BlueprintCatalog", &BindBlueprintCatalog);

}

}
