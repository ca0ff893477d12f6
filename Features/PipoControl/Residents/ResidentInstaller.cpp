/*
 * Registers the part of the main scene that lets villagers talk: one function binds ResidentWays,
 * the other adds the talk decorator to the village's pins.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/PipoControl/Residents/ResidentWays.h"
#include "Features/PipoControl/Residents/VillagerTalkDecorator.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/VillagePins.h"

namespace Nimb::Game {

namespace {

void BindWays(Container& container) { container.BindInterfacesSingle<ResidentWays>(); }

void AddVillagers(Scene& scene) {
    Container& container = scene.GetContainer();
    AddPins<VillagerTalkDecorator>(container.Resolve<MyVillageDecoratorCollection>("MyVillagePin"), container,
                                   "VillagerTalk");
}

// Being a global, it registers when the program starts, before a scene asks for its parts.
const Framework::RegisterMainScenePart registeredVillagers("VillagerTalk", &BindWays, &AddVillagers);

}

}
