/*
 * Wires the site classes into the container and hangs their bubble into the village, as a scene
 * part named Sites. BindSites has to run before AddBubble, which resolves the root that BindBubble
 * has made and bound. The classes get their collaborators through their constructors, so a new
 * parameter there needs a binding as well.
 */
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleDecorator.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleEventProcessor.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleManager.h"
#include "Features/Restoration/Sites/Films/SiteLongTakePlayer.h"
#include "Features/Restoration/Sites/SiteCleanApiProcessor.h"
#include "Features/Restoration/Sites/SiteCleanCatalog.h"
#include "Features/Restoration/Sites/SiteCleanFlowForResourceProp.h"
#include "Features/Restoration/Sites/SiteCleanWorldEventProcessor.h"
#include "Features/Restoration/Sites/SiteGains.h"
#include "Features/Restoration/Sites/SiteSelection.h"
#include "Features/Restoration/Sites/SiteWorkStarter.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDef.h"

namespace Nimb::Game {

namespace {

void BindBubble(Container& container) {
    // Built at binding time without a parent; AddBubble gives it one later.
    SceneObject& root = SceneObject::Create<CanvasGroup>("ResourceSiteBubbleRoot").Owner();
    root.Layer = VillageScaffoldDef::PinLayer;
    // The id is plain text and must stay the same as the one in AddBubble.
    container.BindSingle(root.GetTransform()).WithId("ResourceSiteBubbleRoot");
    // SiteFinishFlow::Land holds the costs too, so this serves more than the bubble.
    container.BindSingle<SiteWorkCosts>();
    container.BindSingle<ResourceSiteBubbleEventProcessor>();
    // Bound by interface, as SiteSelection asks for IResourceSiteBubbleManager.
    container.BindInterfacesSingle<ResourceSiteBubbleManager>();
    container.BindInterfacesSingle<ResourceSiteBubbleSceneObjectResolver>().Eager();
    container.BindSingle<SiteSelection>();
}

void BindSites(Container& container) {
    Framework::BindCatalog<SiteCleanCatalog>(container);
    BindBubble(container);
    container.BindInterfacesSingle<SiteCleanCellCoordProvider>();
    container.BindSingle<SiteCleanWorldEventProcessor>();
    container.BindSingle<SiteCleanApiProcessor>();
    container.BindSingle<SiteLongTakePlayer>();
    container.BindSingle<SiteGains>();
    // The bundles need bindings of their own, since the constructor of SiteFinishFlow takes each
    // of them whole.
    container.BindSingle<SiteFinishFlow::Land>();
    container.BindSingle<SiteFinishFlow::Show>();
    container.BindSingle<SiteFinishFlow::Events>();
    container.BindSingle<SiteFinishFlow>();
    container.BindSingle<SiteCleanFlowForResourceProp::Land>();
    container.BindInterfacesSingle<SiteCleanFlowForResourceProp>();
    container.BindSingle<SiteWorkStarter>();
}

void AddBubble(Scene& scene) {
    Container& container = scene.GetContainer();
    Transform& root = container.Resolve<Transform>("ResourceSiteBubbleRoot");
    // MyVillagePin is not bound here, so it must already be in the container.
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillagePin");
    root.SetParent(&village.GetTransform());
    village.Add(InstantiateComponent2<ResourceSiteBubbleDecorator>(container, root.Owner()));
}

// Both functions are local to this file, so this static object is their only way out; without it
// none of the bindings above would be made.
const Framework::RegisterMainScenePart registeredSites("Sites", &BindSites, &AddBubble);

}

}
