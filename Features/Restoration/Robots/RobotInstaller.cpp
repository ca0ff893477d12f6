/*
 * Adds the robot services and their village objects to the main scene in two steps. The first
 * binds services, catalogs and a root object for the long takes. The second resolves that root,
 * attaches it to the player's village and adds the decorators. The binding has to come first,
 * because the second step looks up what it bound.
 */
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Features/Restoration/Robots/CleanRobotWorkEndFlow.h"
#include "Features/Restoration/Robots/CleanRobotWorkIconCatalog.h"
#include "Features/Restoration/Robots/GoToCleanRobotService.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupOpener.h"
#include "Features/Restoration/Robots/Village/CleanRobotDecorator.h"
#include "Features/Restoration/Robots/Village/CleanRobotLongTakeDecorator.h"
#include "Features/Restoration/Robots/Village/CleanRobotSiteCleanLongTakeCatalog.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

namespace {

void BindRobots(Container& container) {
    Framework::BindCatalog<CleanRobotWorkIconCatalog>(container);
    container.BindSingle<CleanRobotUIInfoProvider>();
    container.BindSingle<GoToCleanRobotService>();
    container.BindSingle<CleanRobotWorkEndFlow>();
    container.BindSingle<UITimeTicketPopupOpener>();
    Framework::BindCatalog<CleanRobotSiteCleanLongTakeCatalog>(container);
    // Made here, before the village is used, so that both the transform and the flag below can
    // refer to the same object.
    SceneObject& longTakes = SceneObject::Create("CleanRobotLongTakes");
    // The id tells this transform from others in the container, and DecorateMyVillage must ask for
    // it with the same text.
    container.BindSingle(longTakes.GetTransform()).WithId("CleanRobotLongTakes");
    container.BindSingle(std::make_shared<CleanRobotLongTakeVisibleFlag>(longTakes));
}

void DecorateMyVillage(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillage");
    auto& longTakes = container.Resolve<Transform>("CleanRobotLongTakes");
    longTakes.SetParent(&village.GetTransform());
    // The decorator goes onto the root object itself, so it moves with the village as its child.
    village.Add(InstantiateComponent2<CleanRobotLongTakeDecorator>(container, longTakes.Owner()));
    auto& pins = container.Resolve<MyVillageDecoratorCollection>("MyVillagePin");
    // The collection creates this decorator without the container, so its dependencies are
    // supplied afterwards.
    Inject(pins.Create<CleanRobotDecorator>("CleanRobotPins").Owner(), container);
}

// Both functions are local to this file and are reached through this registration, which happens
// during static initialization.
const Framework::RegisterMainScenePart registeredRobots("CleanRobots", &BindRobots, &DecorateMyVillage);

}

}
