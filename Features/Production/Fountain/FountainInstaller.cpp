/*
 * Registers the fountain as a part of the main scene, in two steps. BindFountain puts the
 * collector, the panel opener, the root object and its visible flag into the container.
 * AddFountainEffects then resolves that root, hangs it under the village and adds the decorator to
 * it.
 */
#include "Engine/Injection/Container.h"
#include "Features/Production/Fountain/CoinFountainCollector.h"
#include "Features/Production/Fountain/CoinFountainDetailPanelOpener.h"
#include "Features/Production/Fountain/CoinFountainEffectDecorator.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

namespace {

// Both the name of the root object and the id it is bound and resolved by, so the two functions
// must share it.
constexpr const char* effects = "CoinFountainEffects";

void BindFountain(Container& container) {
    container.BindSingle<CoinFountainCollector>();
    container.BindInterfacesSingle<CoinFountainDetailPanelOpener>();
    SceneObject& root = SceneObject::Create(effects);
    container.BindSingle(root.GetTransform()).WithId(effects);
    // The flag is given the same object that later carries the decorator and, below it, the
    // effect.
    container.BindSingle(std::make_shared<CoinFountainEffectVisibleFlag>(root));
}

void AddFountainEffects(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillage");
    auto& root = container.Resolve<Transform>(effects);
    root.SetParent(&village.GetTransform());
    village.Add(InstantiateComponent2<CoinFountainEffectDecorator>(container, root.Owner()));
}

const Framework::RegisterMainScenePart registeredFountain("CoinFountain", &BindFountain, &AddFountainEffects);

}

}
