/*
 * Finds the pool for a type, and makes one without a factory where there is none. Such a pool
 * takes the place of its type like a registered one, so a later Register for that type throws.
 */
#include "Base/Scenes/SceneObjectPoolManager.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Base {

namespace {
constexpr DebugLogger sceneObjectPoolManagerLogger{"SceneObjectPoolManager"};
}

const std::shared_ptr<AnySceneObjectPool>& SceneObjectPoolManager::operator[](const std::type_info& type) {
    // The lookup inserts an empty entry that is filled below, so later requests find the pool and
    // log nothing.
    auto& pool = _pools[type];
    if (!pool) {
        const std::string name = TypeName(type);
        sceneObjectPoolManagerLogger.Error(
            name + "에 해당하는 풀이 없어서 새로 생성합니다. 자동으로 새로 생성된 풀은 객체생성이 불가합니다.");
        pool = std::make_shared<AnySceneObjectPool>("Pool: " + name, nullptr);
    }
    return pool;
}

void SceneObjectPoolManager::Register(const std::type_info& type, std::shared_ptr<AnySceneObjectPool> pool) {
    // An existing pool stays in place when this fails.
    if (!_pools.emplace(type, std::move(pool)).second) {
        throw ArgumentException("There is a pool already for " + TypeName(type));
    }
}

}
