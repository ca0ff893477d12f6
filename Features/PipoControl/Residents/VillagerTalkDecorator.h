#pragma once

#include <optional>

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Entities/EntityQuery.h"
#include "Engine/Entities/World.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/PipoControl/Fwd.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Framework/Pins/Fwd.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Data {
class PerkPipoFashionTable;
}

namespace Nimb::Game {

class PlacedPipoRepo;
class UIVillagerTalkBubble;
enum class Islands;
struct IRandomSituationDialogueService;
struct PlacedPipoEventBus;

// Some of the player's residents walk the streets of his village, each with something to tell.
class VillagerTalkDecorator : public Component, public IMyVillageDecorator, public Framework::ISceneObjectResolver {
public:
    void Decorate() override;
    void Undecorate() override;

    // Brings in somebody who must not be there yet. Throws a KeyNotFoundException when there is no road for him.
    Task<SceneObject*> ForceSpawn(PerkKey perkKey);
    int SpawnedBubblesCount() const;
    // Where somebody walks who has something to tell.
    std::optional<XZ> FindTalker() const;
    // Waits for the bubble of that number.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;

    void OnLateUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<VillagerTalkDecorator>& record);

private:
    struct Villager {
        Entity Model;
        Handle<SceneObject> Object;
        // None once he has told it.
        Handle<UIVillagerTalkBubble> Bubble;
        // Keeps him from being seen anywhere else.
        Subscription Place;
    };

    void Prepare();
    void Populate();
    void Depopulate();
    void HandleOnUpdate();
    void RespawnIfExists(PerkKey perkKey);

    Task<> SpawnAsync(int count);
    Task<bool> SpawnNextAsync(CancellationToken token);
    // False when there is no road to walk on.
    bool Spawn(PerkKey perkKey, const PipoAppearanceAsset& appearance, Islands islands, Subscription place);
    void Remove(PerkKey perkKey);
    static void PlaceBubble(const Villager& villager);
    std::vector<UIVillagerTalkBubble*> Bubbles() const;

    Task<> TalkAsync(PerkKey perkKey);

    Container* _container = nullptr;
    const VillageRecord* _village = nullptr;
    const ICoordTranslator* _coords = nullptr;
    const StreetObjectSettings* _settings = nullptr;
    const Framework::PinCatalog* _pins = nullptr;
    Framework::PinGroupRegistry* _pinGroups = nullptr;
    Framework::SceneObjectResolverRegistry* _resolvers = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    VillagerFactory* _villagerFactory = nullptr;
    PlacedPipoRepo* _placedPipoRepo = nullptr;
    PlacedPipoEventBus* _placedPipoEvents = nullptr;
    const PerkPipoFashionTable* _fashions = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    Named<World, "WorldRoaming"> _world;
    Later<IRandomSituationDialogueService> _dialogues;

    std::optional<SceneObjectPool<UIVillagerTalkBubble>> _pool;
    // Places in the player's buildings that nobody has been chosen for.
    EntityQuery _anonymous;
    Dictionary<PerkKey, Villager> _villagers;
    CancellationSource _decoration;
    Subscriptions _subscriptions;
};

}
