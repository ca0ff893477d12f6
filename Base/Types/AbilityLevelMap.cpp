/*
 * Looks abilities up by walking the list from the front, which suits its small size. Find is the
 * base of the other lookups, and Get turns its empty result into an exception.
 */
#include "Base/Types/AbilityLevelMap.h"

#include <algorithm>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

const AbilityLevelKey& AbilityLevelMap::operator[](int index) const {
    if (index < 0 || index >= Count()) throw ArgumentOutOfRangeException("index");
    return _list[static_cast<std::size_t>(index)];
}

std::optional<Level> AbilityLevelMap::Find(AbilityKey key) const {
    const auto found = std::ranges::find(_list, key, &AbilityLevelKey::Ability);
    return found == _list.end() ? std::nullopt : std::optional(found->Level);
}

Level AbilityLevelMap::Get(AbilityKey key) const {
    if (const auto level = Find(key)) return *level;
    throw KeyNotFoundException(key.ToString());
}

void AbilityLevelMap::Set(AbilityKey key, Level level) {
    const auto found = std::ranges::find(_list, key, &AbilityLevelKey::Ability);
    if (found == _list.end()) {
        // New keys go to the end and known ones are changed in place, so setting a level again
        // does not move the ability.
        _list.emplace_back(key, level);
    } else {
        found->Level = level;
    }
}

}
