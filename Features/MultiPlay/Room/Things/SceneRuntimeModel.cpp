/*
 * Builds the object tree of one scene, with separate roots for things and rules under a common one
 * at the village's origin, and looks up the scene's stocks.
 */
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"

#include "Base/Collections/Lists.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"

namespace Nimb::Game {

SceneRuntimeModel::SceneRuntimeModel(int sceneIndex, const Base::PlayScenePacked& scene, Vector3 villageOrigin)
    : SceneIndex(sceneIndex),
      PlayScenePacked(scene),
      _root(SceneObject::Create("Scene " + std::to_string(sceneIndex)).GetTransform()),
      _instanceRoot(SceneObject::Create("Instance", _root.Get()).GetTransform()),
      _ruleRoot(SceneObject::Create("RuleSet", _root.Get()).GetTransform()) {
    _root->SetPosition(villageOrigin);
    // New ids begin after the highest one of the map, so they cannot clash with it. Ids 3 and 7
    // give 8; a scene without instances starts at 0.
    for (const PlayPropInstancePacked& instance : scene.Instances) {
        _nextInstanceId = std::max(_nextInstanceId, instance.InstanceId.GetValue() + 1);
    }
}

SceneRuntimeModel::~SceneRuntimeModel() {
    // The root may already have been destroyed, and then the handle is empty.
    if (_root) Destroy(&_root->Owner());
}

const PlayPropStockPacked* SceneRuntimeModel::TryGetStock(PlayStockKey key) const {
    return TryGet(PlayScenePacked.Stocks, [&](const PlayPropStockPacked& stock) { return stock.StockId == key; });
}

const PlayPropStockPacked& SceneRuntimeModel::GetStock(PlayStockKey key) const {
    if (const PlayPropStockPacked* stock = TryGetStock(key)) return *stock;
    throw KeyNotFoundException("The scene has no stock " + key.ToString() + ".");
}

}
