/*
 * Sets up what clouded land needs in the main scene: the services as single shared instances, and
 * the decorator that shows bubbles over the village.
 */
#include "Engine/Objects/Scene.h"
#include "Features/Restoration/Groups/SiteGroupBubbleDecorator.h"
#include "Features/Restoration/Groups/SiteGroupPressManager.h"
#include "Features/Restoration/Groups/SiteGroupUnlockConditionChecker.h"
#include "Features/Restoration/Groups/SiteGroupUnlockFlow.h"
#include "Features/Restoration/Groups/SiteGroupWorldEventProcessor.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

namespace {

void BindGroups(Container& container) {
    container.BindSingle<SiteGroupUnlockConditionChecker>();
    container.BindSingle<SiteGroupUnlockEventBus>();
    container.BindSingle<SiteGroupWorldEventProcessor>();
    // Taps on the land and on bubbles share this one instance, and with it the single guard around
    // its run.
    container.BindSingle<SiteGroupUnlockFlow>();
    container.BindSingle<SiteGroupPressManager>();
}

void AddBubbles(Scene& scene) {
    Container& container = scene.GetContainer();
    // BindGroups does not bind this collection, so it must already be known to the container under
    // this name.
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillagePin");
    SceneObject& root = CreateScaffoldChild("SiteGroupBubble", village.Owner().Layer, village.GetTransform()).Owner();
    // It wakes when it has its services.
    root.SetActive(false);
    // From here on the collection decides when the bubbles come and go.
    village.Add(InstantiateComponent2<SiteGroupBubbleDecorator>(container, root));
}

const Framework::RegisterMainScenePart registeredGroups("SiteGroups", &BindGroups, &AddBubbles);

}

}
