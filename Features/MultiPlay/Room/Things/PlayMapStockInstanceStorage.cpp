/*
 * Keeps the things of the map under three indexes: by scene and instance key, by stock, and by
 * runtime id. CreateStockInstance enters a thing in all three before it raises AddStockInstance,
 * and DeleteStockInstance takes it out of all three before it raises RemoveStockInstance and
 * destroys the object. Scene models are made when first asked for, from the map given to Init, so
 * Init has to come first. Modifiers are not stored here but only passed on as events.
 */
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"

#include <fmt/format.h>

#include "Base/Collections/Lists.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Model/Rules/ExecutorErrorMessageException.h"
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

PlayMapStockInstanceStorage::PlayMapStockInstanceStorage(Container& container, const MultiPlaySettings& settings)
    : _container(container), _multiPlaySettings(settings) {}
PlayMapStockInstanceStorage::~PlayMapStockInstanceStorage() = default;
// The destructor of each model destroys the root object of its scene.
void PlayMapStockInstanceStorage::Dispose() { _sceneRuntimeModels.clear(); }

void PlayMapStockInstanceStorage::Init(const ICoordTranslator& coordTranslator, const VillageRecord& village,
                                       const PlayMapPacked& playMap) {
    // The lowest corner of the village's cell. Every scene root is placed there, so positions of
    // things are relative to it.
    _villageOrigin = coordTranslator.ToFloating(village.CellCoord()).Min().ToUnit3F();
    _playMap = &playMap;
}

SceneRuntimeModel& PlayMapStockInstanceStorage::GetSceneRuntimeModel(int sceneIndex) {
    // The lookup leaves an empty slot when the scene is new. If the map lacks the scene, the slot
    // stays empty and the next call throws again.
    std::unique_ptr<SceneRuntimeModel>& model = _sceneRuntimeModels[sceneIndex];
    if (model) return *model;
    const PlayScenePacked* scene = TryGet(_playMap->Scenes, sceneIndex);
    if (!scene) throw ArgumentOutOfRangeException("The map has no scene " + std::to_string(sceneIndex) + ".");
    model = std::make_unique<SceneRuntimeModel>(sceneIndex, *scene, _villageOrigin);
    return *model;
}

StockInstance* PlayMapStockInstanceStorage::TryGetStockInstance(int sceneIndex, PlayInstanceKey key) {
    // Null has two causes: the key is not listed, or its handle no longer leads to a living thing.
    // A scene that the map does not have still throws, here and in Exists.
    const auto* instance = GetSceneRuntimeModel(sceneIndex).Instances.Find(key);
    return instance ? instance->Get() : nullptr;
}

StockInstance& PlayMapStockInstanceStorage::GetStockInstance(int sceneIndex, PlayInstanceKey key) {
    if (StockInstance* instance = TryGetStockInstance(sceneIndex, key)) return *instance;
    throw KeyNotFoundException(fmt::format("Scene {} has no instance {}.", sceneIndex, key.GetValue()));
}

StockInstance* PlayMapStockInstanceStorage::TryGetStockInstanceByRuntimeId(PlayInstanceRuntimeKey key) const {
    const auto found = _stockInstanceByRuntimeId.find(key.GetValue());
    return found == _stockInstanceByRuntimeId.end() ? nullptr : found->second.Get();
}

const std::vector<Handle<StockInstance>>& PlayMapStockInstanceStorage::GetStockInstances(PlayStockKey key) const {
    // Gives callers a reference that stays valid when the stock has no things, without adding an
    // entry to the index.
    static const std::vector<Handle<StockInstance>> none;
    const auto found = _stockInstancesByStockId.find(key);
    return found == _stockInstancesByStockId.end() ? none : found->second;
}

StockInstance* PlayMapStockInstanceStorage::TryGetRandomStockInstance(PlayStockKey key) const {
    const auto& instances = GetStockInstances(key);
    // Without this the random index would be drawn from an empty range.
    if (instances.empty()) return nullptr;
    return PickRandom(instances, [&] { return Random::Range(0, Count(instances)); }).Get();
}

StockInstance& PlayMapStockInstanceStorage::CreateStockInstance(StockInstanceSyncedState state,
                                                                const PlayPropStockPacked& stock,
                                                                PlayRuleConstantRepo overrides) {
    // Counts the things of all scenes together. With a limit of 100, the hundredth is still made
    // and the next one throws.
    if (GetStockInstanceCount() >= _multiPlaySettings.PlayMapRestriction.MaxInstanceCountInScene) {
        throw ExecutorErrorMessageException(PlayMapTextKeys::AlertMaxInstanceCountPerScene);
    }
    // Zero stands for no key yet, which is why the counter starts at 1. A state received from the
    // server brings its key along and keeps it, so that both sides speak of the same thing.
    if (state.RuntimeKey == 0) state.RuntimeKey = _nextRuntimeId++;
    state.StockId = stock.StockId.GetValue();
    SceneRuntimeModel& scene = GetSceneRuntimeModel(state.SceneIndex);
    const PlayInstanceKey key(state.InstanceId);
    // Checked before the object is created, so a duplicate leaves nothing behind in the scene.
    if (scene.Instances.ContainsKey(key)) throw ArgumentException("The scene already has an instance of that id.");

    SceneObject& object =
        SceneObject::Create(fmt::format("{} - {}", stock.Name, state.InstanceId), &scene.InstanceRoot());
    object.GetTransform().SetLocalRotation(state.Rotation);
    object.GetTransform().SetLocalScale(state.Scale);
    auto& instance = InstantiateComponent2<StockInstance>(_container, object);
    // Init sets the position and the keys, which handlers of AddStockInstance read. The looks may
    // be complete before it returns, so a handler has to ask IsInitialized and not only wait for
    // the event.
    instance.Init(state, stock, std::move(overrides));
    scene.Instances.Add(key, instance);
    _stockInstancesByStockId[stock.StockId].emplace_back(instance);
    _stockInstanceByRuntimeId.emplace(state.RuntimeKey, instance);
    AddStockInstance(instance);
    return instance;
}

void PlayMapStockInstanceStorage::DeleteStockInstance(int sceneIndex, PlayInstanceKey key) {
    // Throws for an unknown key before anything is changed.
    StockInstance& instance = GetStockInstance(sceneIndex, key);
    GetSceneRuntimeModel(sceneIndex).Instances.Remove(key);
    std::erase(_stockInstancesByStockId[instance.StockKey()], &instance);
    _stockInstanceByRuntimeId.erase(instance.RuntimeKey().GetValue());
    // Handlers can still read the thing through the reference, but lookups by key no longer find
    // it.
    RemoveStockInstance(instance);
    Destroy(&instance.Owner());
}

void PlayMapStockInstanceStorage::AddModifier(const StockInstance& instance, StockInstanceModifierType type) {
    // Listeners get the runtime key and not the thing, so they have to look it up themselves.
    OnStockInstanceModifierAdded({instance.RuntimeKey().GetValue(), type});
}

void PlayMapStockInstanceStorage::RemoveModifier(const StockInstance& instance, StockInstanceModifierType type) {
    OnStockInstanceModifierRemoved({instance.RuntimeKey().GetValue(), type});
}

}
