#pragma once

#include <map>
#include <memory>
#include <vector>

#include "Base/Records/PlayMapPacked.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Game {

// All things of the running map. Where the room's server is, rules make and change them, and the others follow.
class PlayMapStockInstanceStorage : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    PlayMapStockInstanceStorage(Container& container, const MultiPlaySettings& settings);
    ~PlayMapStockInstanceStorage() override;

    Event<StockInstance&> AddStockInstance;
    // While it is still whole.
    Event<StockInstance&> RemoveStockInstance;
    // Also when it turns, grows, or has come to rest.
    Event<StockInstance&> OnStockInstanceMove;
    Event<const StockInstanceModifier&> OnStockInstanceModifierAdded;
    Event<const StockInstanceModifier&> OnStockInstanceModifierRemoved;

    // The map stands in the cell of its village. It has to outlast this.
    void Init(const ICoordTranslator& coordTranslator, const VillageRecord& village, const PlayMapPacked& playMap);
    const PlayMapPacked& PlayMap() const { return *_playMap; }
    // The one that is played.
    int CurrentSceneIndex = 0;
    // Throws an ArgumentOutOfRangeException for one that the map does not have.
    SceneRuntimeModel& GetSceneRuntimeModel(int sceneIndex);

    // Throws a KeyNotFoundException.
    StockInstance& GetStockInstance(int sceneIndex, PlayInstanceKey key);
    // Null when it is gone.
    StockInstance* TryGetStockInstance(int sceneIndex, PlayInstanceKey key);
    StockInstance* TryGetStockInstanceByRuntimeId(PlayInstanceRuntimeKey key) const;
    bool Exists(int sceneIndex, PlayInstanceKey key) { return TryGetStockInstance(sceneIndex, key) != nullptr; }
    // In the order in which they came.
    const std::vector<Handle<StockInstance>>& GetStockInstances(PlayStockKey key) const;
    // Null when there is none.
    StockInstance* TryGetRandomStockInstance(PlayStockKey key) const;
    int GetStockInstanceCount() const { return static_cast<int>(_stockInstanceByRuntimeId.size()); }

    // Without a runtime key it gets the next one. Throws an ExecutorErrorMessageException when the scene is full.
    StockInstance& CreateStockInstance(StockInstanceSyncedState state, const PlayPropStockPacked& stock,
                                       PlayRuleConstantRepo overrides = {});
    // Throws a KeyNotFoundException.
    void DeleteStockInstance(int sceneIndex, PlayInstanceKey key);

    // They only ask for it. PlayMapStockInstanceModifierService does it.
    void AddModifier(const StockInstance& instance, StockInstanceModifierType type);
    void RemoveModifier(const StockInstance& instance, StockInstanceModifierType type);

    void Dispose() override;

private:
    Container& _container;
    const MultiPlaySettings& _multiPlaySettings;
    const PlayMapPacked* _playMap = nullptr;
    Vector3 _villageOrigin;
    std::map<int, std::unique_ptr<SceneRuntimeModel>> _sceneRuntimeModels;
    std::map<PlayStockKey, std::vector<Handle<StockInstance>>> _stockInstancesByStockId;
    std::map<int, Handle<StockInstance>> _stockInstanceByRuntimeId;
    int _nextRuntimeId = 1;
};

}
