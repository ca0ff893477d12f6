#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "Engine/Entities/ComponentType.h"

namespace Nimb::Engine {

// Keeps each distinct shared value once, under an index that is unique among all types.
class SharedValues {
public:
    // Negative when no entity has the value.
    int Find(ComponentType type, const void* value) const;
    int Add(ComponentType type, std::shared_ptr<const void> value);
    int AddDefault(ComponentType type);

    // A value is forgotten when nothing holds it any more.
    void Hold(int index) { ++_slots[static_cast<std::size_t>(index)].HolderCount; }
    void Release(int index);

    // Above all indices in use.
    int Count() const { return static_cast<int>(_slots.size()); }
    // Null when the index holds nothing, or something of another type.
    const void* At(ComponentType type, int index) const;

private:
    struct Slot {
        ComponentType Type;
        std::shared_ptr<const void> Value;
        // As it was when the value came: what a value refers to may be destroyed since.
        std::size_t Hash = 0;
        int HolderCount = 0;
    };

    static std::size_t HashOf(ComponentType type, const void* value);

    std::vector<Slot> _slots;
    std::vector<int> _free;
    std::unordered_multimap<std::size_t, int> _indices;
};

}
