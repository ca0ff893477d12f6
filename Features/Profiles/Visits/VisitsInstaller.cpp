/*
 * Binds the single instances that visits to other villages need as a part of the main scene.
 */
#include "Engine/Injection/Container.h"
#include "Features/Profiles/Visits/List/SomeoneVillageAttractionListPanelOpener.h"
#include "Features/Profiles/Visits/SomeoneVillageAttractionPanelOpener.h"
#include "Features/Profiles/Visits/SomeoneVillageBuildingRouter.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredVisits("Visits", [](Container& container) {
    container.BindSingle<SomeoneVillageAttractionPanelOpener>();
    // Bound by its interfaces, because the tap handler asks for ISomeoneVillageBuildingRouter and
    // not for the class.
    container.BindInterfacesSingle<SomeoneVillageBuildingRouter>();
    container.BindSingle<SomeoneVillageAttractionListPanelOpener>();
});

}

}
