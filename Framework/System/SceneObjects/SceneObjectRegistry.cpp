/*
 * Maps ids to handles of objects, one object per id. The first to take an id keeps it until Remove
 * is called with that same object.
 */
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger sceneObjectRegistryLogger("SceneObjectRegistry");
}

SceneObject* SceneObjectRegistry::TryGet(const std::string& id) const {
    const Handle<SceneObject>* found = _registry.TryGetValue(id);
    return found ? found->Get() : nullptr;
}

bool SceneObjectRegistry::Add(const std::string& id, SceneObject& object) {
    // Refused without a log, so the caller has to look at the result.
    if (_registry.ContainsKey(id)) return false;
    _registry.Add(id, object);
    return true;
}

void SceneObjectRegistry::Remove(const std::string& id, const SceneObject& object) {
    const Handle<SceneObject>* found = _registry.TryGetValue(id);
    if (!found) {
        sceneObjectRegistryLogger.Error(&object, "등록되지 않은 게임오브젝트를 해제하려했습니다: " + id);
    } else if (*found != &object) {
        sceneObjectRegistryLogger.Error(&object, "등록된 키와 해제하려는 게임오브젝트가 일치하지 않습니다: " + id);
    } else {
        _registry.Remove(id);
    }
}

}
