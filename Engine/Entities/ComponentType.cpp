#include "Engine/Entities/ComponentType.h"

#include <mutex>
#include <unordered_map>

#include "Engine/Jobs/SegmentedBuffer.h"

namespace Nimb::Engine {

namespace {

struct Registry {
    // The entities themselves are the first column of every chunk.
    Registry() { Types.emplace(KeyOf<Entity>(), Add(DescribeComponent<Entity>())); }
    ComponentType Add(ComponentInfo info) {
        const int index = Infos.Append();
        Infos[index] = std::move(info);
        return {index};
    }

    std::mutex Lock;
    std::unordered_map<TypeKey, ComponentType> Types;
    // Read without the lock, many times for each entity that is created.
    SegmentedBuffer<ComponentInfo> Infos{256};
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
    const auto [place, isNew] = registry.Types.try_emplace(key);
    if (isNew) place->second = registry.Add(std::move(info));
    return place->second;
}

const ComponentInfo& ComponentType::Info() const { return Components().Infos[Index]; }

}
