/*
 * Adds the bubble decorators of the production feature to the player's own village when the main
 * scene is set up. BlueprintBubbleDecorator is not among them, as it registers itself for other
 * villages.
 */
#include "Engine/Injection/Container.h"
#include "Features/Production/Bubbles/AttractionBubbleDecorators.h"
#include "Features/Production/Bubbles/CoinFountainBubbleDecorator.h"
#include "Features/Production/Bubbles/ConstructionCompleteBubbleDecorator.h"
#include "Features/Production/Bubbles/ShopProductionBubbleDecorator.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Streaming/Scaffolds/VillagePins.h"

namespace Nimb::Game {

namespace {

void AddBubbles(Scene& scene) {
    Container& container = scene.GetContainer();
    // The collection is resolved by name, so it has to be bound as "MyVillagePin" before this
    // runs.
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillagePin");
    AddPins<ShopProductionBubbleDecorator>(village, container, "ShopProduction");
    AddPins<CoinFountainBubbleDecorator>(village, container, "CoinFountain");
    AddPins<ConstructionCompleteBubbleDecorator>(village, container, "ConstructionComplete");
    AddPins<ReceiveSpecialBlockGiftAvailableBubbleDecorator>(village, container, "ReceiveSpecialBlockGift");
}

// The first function is empty because this part has nothing to bind.
const Framework::RegisterMainScenePart registeredBubbles("ProductionBubbles", [](Container&) {}, &AddBubbles);

}

}
