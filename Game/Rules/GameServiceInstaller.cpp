/*
 * Registers the event buses, shared flags, controller lock, update cache and URL configuration
 * with the container of the main scene. Nothing calls BindGameServices by name: a static object
 * hands it over under the name "GameServices".
 */
#include "Data/Files/PathTranslator.h"
#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Rules/Fwd.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Events/CharacterControllerLock.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Events/VariousUrlCollectionConfig.h"

namespace Nimb::Game {

namespace {

// By these, features hear of each other without knowing each other.
void BindGameServices(Container& container) {
    container.BindSingle<GameEventBus>();
    container.BindSingle<DialogueEventBus>();
    container.BindSingle<SiteCleanEventBus>();
    container.BindSingle<SocialEventBus>();
    container.BindSingle<VillageBuffEventBus>();
    container.BindSingle<CharacterControllerLock>();
    container.BindSingle<CleanRobotCenterFxActiveFlag>();
    container.BindSingle<CloudShadowActiveFlag>();
    container.BindSingle<VillageDecoParticleActiveFlag>();
    container.BindSingle<VillageTransitionSystemActiveFlag>();
    container.BindSingle<FollowUserUpdateCache>();
    // Registered with its own factory, because the object comes from the static Load, which needs
    // the path translator from the container.
    container.Add(TypeName<VariousUrlCollectionConfig>(),
                  {{KeyOf<VariousUrlCollectionConfig>(), [](void* found) { return found; }}},
                  [](Container& from, const GivenArguments&) -> std::shared_ptr<void> {
                      return std::make_shared<VariousUrlCollectionConfig>(
                          VariousUrlCollectionConfig::Load(from.Resolve<PathTranslator>()));
                  });
}

// Its constructor runs during static initialization, so the binding function is known without a
// central list of installers.
const Framework::RegisterMainScenePart registeredGameServices("GameServices", &BindGameServices);

}

}
