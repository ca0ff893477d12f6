/*
 * Sets up the effects over sites in two steps. BindEffects creates the root objects and binds them
 * along with the factory and the visibility flag; DecorateMyVillage then hangs the roots below the
 * village and adds the decorator that fills one of them. The second step resolves what the first
 * has bound, so it cannot come earlier.
 */
#include "Base/Types/KeySets.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Features/Restoration/Sites/Effects/CleanableSiteEffects.h"
#include "Features/Restoration/Sites/Effects/SitePropEffectDecorator.h"
#include "Features/Restoration/Sites/Effects/SitePropEffectFactory.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Modes/ModeParts.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

namespace {

// Each name serves as object name and as injection id, so the Named arguments of the factory and
// the flag have to use the same words.
constexpr const char* roots[] = {"SitePropEffectRoot", "CleanableSiteEffectRoot"};

void BindEffects(Container& container) {
    for (const char* root : roots) container.BindSingle(SceneObject::Create(root).GetTransform()).WithId(root);
    container.BindSingle<SitePropEffectFactory>();
    container.BindInterfacesSingle<CleanableSiteEffectVisibleFlag>();
}

void DecorateMyVillage(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillage");
    for (const char* root : roots) container.Resolve<Transform>(root).SetParent(&village.GetTransform());
    village.Add(InstantiateComponent2<SitePropEffectDecorator>(container, village.Owner()));
}

const Framework::RegisterMainScenePart registeredEffects("SiteEffects", &BindEffects, &DecorateMyVillage);
const RegisterModePart<ShowCleanableSiteEffectBehaviour> registeredCleanableSites(GameModeKeys::MyVillage);

}

}
