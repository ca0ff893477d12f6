/*
 * Finds values through a multimap from hash to slot index, and compares type and value, since
 * different values may have the same hash. Add reuses an equal value or takes a free slot, and
 * Release empties the slot once its last holder is gone.
 */
#include "Engine/Entities/SharedValues.h"

namespace Nimb::Engine {

std::size_t SharedValues::HashOf(ComponentType type, const void* value) {
    return type.Info().Shared.Hash(value) * 31 + static_cast<std::size_t>(type.Index);
}

int SharedValues::Find(ComponentType type, const void* value) const {
    const auto [begin, end] = _indices.equal_range(HashOf(type, value));
    for (auto entry = begin; entry != end; ++entry) {
        const Slot& slot = _slots[static_cast<std::size_t>(entry->second)];
        if (slot.Type == type && type.Info().Shared.Equals(slot.Value.get(), value)) return entry->second;
    }
    return -1;
}

// A new value starts without holders, so whoever keeps the index has to call Hold.
int SharedValues::Add(ComponentType type, std::shared_ptr<const void> value) {
    if (const int index = Find(type, value.get()); index >= 0) return index;
    if (_free.empty()) {
        // Count is read before the slot is added: with 3 slots it gives 3, the index of the
        // fourth.
        _free.push_back(Count());
        _slots.emplace_back();
    }
    const int index = _free.back();
    _free.pop_back();
    // Has to be taken before the value is moved into the slot.
    const std::size_t hash = HashOf(type, value.get());
    _indices.emplace(hash, index);
    _slots[static_cast<std::size_t>(index)] = {type, std::move(value), hash};
    return index;
}

int SharedValues::AddDefault(ComponentType type) { return Add(type, type.Info().Shared.MakeDefault()); }

void SharedValues::Release(int index) {
    Slot& slot = _slots[static_cast<std::size_t>(index)];
    if (--slot.HolderCount > 0) return;
    // Other values may share the hash, so only the entry with this very index may go.
    const auto [begin, end] = _indices.equal_range(slot.Hash);
    for (auto entry = begin; entry != end; ++entry) {
        if (entry->second != index) continue;
        _indices.erase(entry);
        break;
    }
    slot = {};
    _free.push_back(index);
}

const void* SharedValues::At(ComponentType type, int index) const {
    if (index < 0 || index >= Count()) return nullptr;
    const Slot& slot = _slots[static_cast<std::size_t>(index)];
    // A freed index may be given to a value of another type, so an old index can meet the wrong
    // type here.
    return slot.Type == type ? slot.Value.get() : nullptr;
}

}
