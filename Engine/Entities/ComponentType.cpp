#include "Engine/Entities/ComponentType.h"

#include <deque>
#include <mutex>
#include <unordered_map>

namespace Nimb::Engine {

namespace {

struct Registry {
    // The entities themselves are the first column of every chunk.
    Registry() {
        Types.emplace(KeyOf<Entity>(), ComponentType{0});
        Infos.push_back(DescribeComponent<Entity>());
    }

    std::mutex Lock;
    std::unordered_map<TypeKey, ComponentType> Types;
    // What is in it never moves, so that it can be read while others register.
    std::deque<ComponentInfo> Infos;
};

Registry& Components() {
    static Registry registry;
    return registry;
}

}

ComponentType ComponentType::Register(TypeKey key, ComponentInfo (*describe)()) {
    // The description may register another type, so it is made before the lock is taken.
    ComponentInfo info = describe();
    Registry& registry = Components();
    const std::lock_guard lock(registry.Lock);
    const auto [place, isNew] = registry.Types.try_emplace(key, ComponentType{static_cast<int>(registry.Infos.size())});
    if (isNew) registry.Infos.push_back(std::move(info));
    return place->second;
}

const ComponentInfo& ComponentType::Info() const {
    Registry& registry = Components();
    const std::lock_guard lock(registry.Lock);
    return registry.Infos[static_cast<std::size_t>(Index)];
}

}
