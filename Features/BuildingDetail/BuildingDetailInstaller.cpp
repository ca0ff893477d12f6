/*
 * Registers the building detail feature with the main scene. BindBuildingDetail tells the
 * container which services exist, and AddBadges then uses the scene's container to add a badge to
 * the village pins. Both are handed over as function pointers to one static object, so no other
 * code has to call them by name.
 */
#include "Engine/Injection/Container.h"
#include "Features/BuildingDetail/Attractions/AttractionPanelOpener.h"
#include "Features/BuildingDetail/BuildingDetailPanelOpener.h"
#include "Features/BuildingDetail/Filling/AttractionFillService.h"
#include "Features/BuildingDetail/Film/AttractionBuildCompleteFlow.h"
#include "Features/BuildingDetail/Film/AttractionCrowd.h"
#include "Features/BuildingDetail/Film/AttractionStage.h"
#include "Features/BuildingDetail/Special/HappinessPointSupplyDetailPanel.h"
#include "Features/BuildingDetail/Special/NewVillageBuffDecorator.h"
#include "Features/BuildingDetail/Special/SpecialBuildingDetailPanel.h"
#include "Features/BuildingDetail/Special/UnlockNewBuffPopup.h"
#include "Features/BuildingDetail/Special/UnlockSpecialBuildingOrBuffNotiPlayer.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/VillagePins.h"

namespace Nimb::Game {

namespace {

// Each class is bound once here. Nested types such as AttractionStage::Buildings are bound
// separately from the class that contains them, so a new nested one needs a line of its own.
void BindBuildingDetail(Container& container) {
    container.BindSingle<BuildingDetailPanelOpener::Panels>();
    container.BindInterfacesSingle<BuildingDetailPanelOpener>();
    container.BindInterfacesSingle<BuildingDetailPanelOpenDaemon>();
    // Bound through its interfaces, because users such as the detail panel ask for
    // IAttractionPanelOpener and not for this class.
    container.BindInterfacesSingle<AttractionPanelOpener>();
    container.BindSingle<AttractionFillService::Records>();
    container.BindSingle<AttractionFillService>();
    container.BindSingle<AttractionCrowd::Looks>();
    container.BindSingle<AttractionCrowd::StreetLooks>();
    container.BindSingle<AttractionCrowd>();
    container.BindSingle<AttractionStage::Surroundings>();
    container.BindSingle<AttractionStage::Buildings>();
    container.BindSingle<AttractionStage>();
    container.BindSingle<AttractionBuildCompleteFlow::Quests>();
    container.BindSingle<AttractionBuildCompleteFlow::Screen>();
    container.BindInterfacesSingle<AttractionBuildCompleteFlow>();
    container.BindSingle<HappinessPointSupplyDetailPanelOpener>();
    container.BindSingle<SpecialBuildingDetailPanelOpener>();
    container.BindSingle<UnlockNewBuffPopupOpener>();
    container.BindSingle<VillageBuffUnlockPossibilityChecker>();
    container.BindSingle<UnlockSpecialBuildingOrBuffNotiPlayer>();
}

// Takes the container from the scene, since resolving the pins needs more than the bindings above.
void AddBadges(Scene& scene) {
    Container& container = scene.GetContainer();
    // The id picks out one particular decorator collection, so it must match the id under which
    // that collection is bound.
    AddPins<NewVillageBuffDecorator>(container.Resolve<MyVillageDecoratorCollection>("MyVillagePin"), container,
                                     "NewVillageBuff");
}

// The constructor does the registering during static initialisation; the constant itself is not
// used again.
const Framework::RegisterMainScenePart registeredBuildingDetail("BuildingDetail", &BindBuildingDetail, &AddBadges);

}

}
