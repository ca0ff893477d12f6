#pragma once

#include "Model/Records/Fwd.h"

// Small things that all features share, so that they can hear of each other without knowing each other.
namespace Nimb::Model {

class CharacterControllerLock;
class CleanRobotCenterFxActiveFlag;
class CloudShadowActiveFlag;
class FollowUserUpdateCache;
class VillageDecoParticleActiveFlag;
class VillageTransitionSystemActiveFlag;
enum class InterruptionType : std::uint8_t;
struct CleanRobotLongTakeVisibleFlag;
struct CoinFountainEffectVisibleFlag;
struct DialogueEventBus;
struct GameEventBus;
struct ICurrentGameMode;
struct SessionDataStore;
struct SiteCleanEventBus;
struct SocialEventBus;
struct VariousUrlCollectionConfig;
struct VillageBuffEventBus;

}
