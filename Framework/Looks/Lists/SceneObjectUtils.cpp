/*
 * Serves lists that reuse their objects: it sorts existing ones into needed and spare, resets the
 * transforms of new ones, and destroys those that are done with.
 */
#include "Framework/Looks/Lists/SceneObjectUtils.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger sceneObjectUtilsLogger{"SceneObjectUtils"};
}

void SceneObjectUtils::ResetLocalTransform(Transform& transform) {
    transform.SetLocalPosition(Vector3::Zero);
    transform.SetLocalRotation(Quaternion::Identity);
    transform.SetLocalScale(Vector3::One);
}

Transform* SceneObjectUtils::CheckParent(Transform* parent, const std::string& originalName) {
    if (!parent) sceneObjectUtilsLogger.Error("주어진 부모가 null입니다: template=" + originalName);
    return parent;
}

// With five objects and a required count of 3, the first three become active under the parent, and
// the last two move to the cache.
void SceneObjectUtils::Arrange(const std::vector<SceneObject*>& objects, int requiredCount, Transform& parent,
                               Transform* parentToCacheExcessItems) {
    // Without a cache parent this is false, so spare objects are deactivated one by one.
    const bool isHidden = parentToCacheExcessItems && !parentToCacheExcessItems->Owner().IsActiveSelf();
    for (int i = 0; i < std::ssize(objects); ++i) {
        SceneObject& object = *objects[static_cast<std::size_t>(i)];
        const bool isNeeded = i < requiredCount;
        object.GetTransform().SetParent(isNeeded ? &parent : parentToCacheExcessItems);
        // An inactive place hides it by itself.
        if (isNeeded || !isHidden) object.SetActive(isNeeded);
    }
}

void SceneObjectUtils::DestroyAndClear(std::vector<Handle<SceneObject>>& objects) {
    // The list is emptied before the first object is destroyed, so code that runs meanwhile does
    // not find dying objects in it.
    for (const Handle<SceneObject>& object : std::exchange(objects, {})) {
        // A handle may be empty already.
        if (object) Engine::Destroy(object.Get());
    }
}

}
