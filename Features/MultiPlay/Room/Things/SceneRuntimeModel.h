#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Objects/Transform.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

// A scene of the running map. One that is not played has no instances.
class SceneRuntimeModel {
public:
    // The scene has to outlast it.
    SceneRuntimeModel(int sceneIndex, const Base::PlayScenePacked& scene, Vector3 villageOrigin);
    ~SceneRuntimeModel();
    SceneRuntimeModel(const SceneRuntimeModel&) = delete;
    SceneRuntimeModel& operator=(const SceneRuntimeModel&) = delete;

    const int SceneIndex;
    const Base::PlayScenePacked& PlayScenePacked;
    Dictionary<PlayInstanceKey, Handle<StockInstance>> Instances;

    Transform& InstanceRoot() const { return *_instanceRoot; }
    // Of the rules that belong to no instance.
    Transform& RuleRoot() const { return *_ruleRoot; }
    // For what rules create. Never the same again.
    PlayInstanceKey GetNextInstanceKey() { return PlayInstanceKey(_nextInstanceId++); }
    // Throws a KeyNotFoundException.
    const PlayPropStockPacked& GetStock(PlayStockKey key) const;
    const PlayPropStockPacked* TryGetStock(PlayStockKey key) const;

private:
    Handle<Transform> _root, _instanceRoot, _ruleRoot;
    int _nextInstanceId = 0;
};

}
