/*
 * Maps keys to resolvers and lets callers ask for an object before its resolver exists. GetAsync
 * splits the id, waits until Find gives a resolver for the key, and leaves the rest to that
 * resolver.
 */
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger sceneObjectResolverRegistryLogger("SceneObjectResolverRegistry");
}

ISceneObjectResolver* SceneObjectResolverRegistry::Find(const std::string& key) const {
    const Handle<ISceneObjectResolver>* found = _registry.TryGetValue(key);
    return found ? found->Get() : nullptr;
}

bool SceneObjectResolverRegistry::Add(const std::string& key, ISceneObjectResolver& resolver) {
    // Asks Find and not ContainsKey, so a key whose resolver has gone counts as free. Set then
    // overwrites the dead handle.
    if (Find(key)) {
        sceneObjectResolverRegistryLogger.KeyAlreadyExists(key);
        return false;
    }
    _registry.Set(key, resolver);
    return true;
}

void SceneObjectResolverRegistry::Remove(const std::string& key, const ISceneObjectResolver& resolver) {
    const Handle<ISceneObjectResolver>* found = _registry.TryGetValue(key);
    if (!found) {
        sceneObjectResolverRegistryLogger.Error("등록되지 않은 Resolver를 해제하려했습니다: " + key);
    } else if (*found != &resolver) {
        sceneObjectResolverRegistryLogger.Error("등록된 키와 해제하려는 Resolver가 일치하지 않습니다: " + key);
    } else {
        _registry.Remove(key);
    }
}

Task<SceneObject*> SceneObjectResolverRegistry::GetAsync(std::string id, CancellationToken token) {
    const std::size_t dot = id.find('.');
    // "Shop.Cell.3" gives the key "Shop" and the argument "Cell.3", as only the first dot splits.
    // Without a dot the whole id is the key and there is no argument, while "Shop." passes an
    // empty one.
    const std::string key = id.substr(0, dot);
    std::optional<std::string> argument;
    if (dot != std::string::npos) argument = id.substr(dot + 1);

    co_await WaitUntil([&] { return Find(key) != nullptr; }, token);
    SceneObject* found = co_await Find(key)->GetAsync(std::move(argument));
    if (!found) sceneObjectResolverRegistryLogger.Error("Resolver에서 가져오지 못했습니다." + id);
    co_return found;
}

}
