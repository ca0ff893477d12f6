/*
 * Adds the port to the main scene as one registered part made of two functions: one binds the
 * services, the other pins the bubble decorator to the village.
 */
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/SpacePort/SpacePortBridgePanelOpener.h"
#include "Features/SpacePort/SpaceportBubbleDecorator.h"
#include "Features/SpacePort/SpaceportNewStateChecker.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Streaming/Scaffolds/VillagePins.h"

namespace Nimb::Game {

namespace {

void BindSpacePort(Container& container) {
    // Bound through its interface, so users ask for ISpacePortBridgePanelOpener, while the checker
    // below is bound as its own type.
    container.BindInterfacesSingle<SpacePortBridgePanelOpener>();
    container.BindSingle<SpaceportNewStateChecker>();
}

void AddSpacePortBubble(Scene& scene) {
    Container& container = scene.GetContainer();
    AddPins<SpaceportBubbleDecorator>(container.Resolve<MyVillageDecoratorCollection>("MyVillagePin"), container,
                                      "SpacePort");
}

const RegisterSign spacePortSign("Glyph_SpacePort", 0xF463);
const Framework::RegisterMainScenePart registeredSpacePort("SpacePort", &BindSpacePort, &AddSpacePortBubble);

}

}
