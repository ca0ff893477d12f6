#include "Engine/Injection/Container.h"
#include "Features/Production/Bubbles/AttractionBubbleDecorators.h"
#include "Features/Production/Bubbles/ConstructionCompleteBubbleDecorator.h"
#include "Features/Production/Bubbles/ShopProductionBubbleDecorator.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

namespace {

// Each on an object of its own, as the pin groups show and hide them one by one.
template <class T>
void AddPins(MyVillageDecoratorCollection& village, Container& container, const std::string& name) {
    SceneObject& root = CreateScaffoldChild(name, village.Owner().Layer, village.GetTransform()).Owner();
    // It wakes when it has its services.
    root.SetActive(false);
    village.Add(InstantiateComponent2<T>(container, root));
}

void AddBubbles(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillagePin");
    AddPins<ShopProductionBubbleDecorator>(village, container, "ShopProduction");
    AddPins<ConstructionCompleteBubbleDecorator>(village, container, "ConstructionComplete");
    AddPins<ReceiveSpecialBlockGiftAvailableBubbleDecorator>(village, container, "ReceiveSpecialBlockGift");
}

const Framework::RegisterMainScenePart registeredBubbles("ProductionBubbles", [](Container&) {}, &AddBubbles);

}

}
