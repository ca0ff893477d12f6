/*
 * Keeps pairs of ability and level in a plain vector, searched by key and also readable by
 * position. The lookups differ only in how they treat a missing key: an empty optional, a default
 * or an exception.
 */
#pragma once

#include <optional>
#include <vector>

#include "Base/Types/LevelKeys.h"

namespace Nimb::Base {

namespace AbilityKeys {

inline const AbilityKey UserGreenEssenceStorageCap{"UserGreenEssenceStorageCap"};
inline const AbilityKey UserItemInventoryCap{"UserItemInventoryCap"};
inline const AbilityKey MultiProductionQueue{"MultiProductionQueue"};

}

// The few abilities of a player or village, in the order in which they were set.
class AbilityLevelMap {
public:
    AbilityLevelMap() = default;
    // Takes the list as it is, without looking for duplicates. If a key occurs twice, lookups and
    // Set reach the first entry, while Count and iteration include both.
    explicit AbilityLevelMap(std::vector<AbilityLevelKey> list) : _list(std::move(list)) {}

    int Count() const { return static_cast<int>(_list.size()); }
    // Throws an ArgumentOutOfRangeException.
    const AbilityLevelKey& operator[](int index) const;
    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }

    bool Contains(AbilityKey key) const { return Find(key).has_value(); }
    std::optional<Level> Find(AbilityKey key) const;
    std::optional<Level> TryGet(AbilityKey key) const { return Find(key); }
    Level GetOrDefault(AbilityKey key, Level defaultLevel) const { return Find(key).value_or(defaultLevel); }
    // Throws a KeyNotFoundException.
    Level Get(AbilityKey key) const;
    void Set(AbilityKey key, Level level);

private:
    std::vector<AbilityLevelKey> _list;
};

}
