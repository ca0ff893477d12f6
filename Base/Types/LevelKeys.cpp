/*
 * Holds the hashes of the paired keys and the text of a creator grade. Each hash mixes the same
 * two members that operator== compares, so equal keys land in the same bucket.
 */
#include "Base/Types/LevelKeys.h"

#include "Base/Types/Hashing.h"
#include "Engine/Core/EnumNames.h"

namespace Nimb::Base {

// A grade of Gold with a sub-level of 2 reads ["Gold", 2].
std::string CreatorGradeKey::ToString() const { return "[\"" + EnumName(Grade) + "\", " + SubLevel.ToString() + "]"; }

}

namespace {

using namespace Nimb::Base;

template <class First, class Second>
std::size_t HashPair(First first, Second second) {
    // Order matters: 1 and 2 give (109 * 89 + 1) * 89 + 2 = 863480, while 2 and 1 give 863568.
    return static_cast<std::size_t>(HashValueBuilder(109, 89).Update(first, second).Get());
}

}

std::size_t std::hash<AbilityLevelKey>::operator()(const AbilityLevelKey& key) const noexcept {
    return HashPair(std::hash<AbilityKey>()(key.Ability), key.Level.GetValue());
}
std::size_t std::hash<BuildingLevelKey>::operator()(const BuildingLevelKey& key) const noexcept {
    return HashPair(std::hash<BuildingKey>()(key.BuildingKey), key.Level.GetValue());
}
std::size_t std::hash<BuildingVillageBuffKey>::operator()(const BuildingVillageBuffKey& key) const noexcept {
    return HashPair(std::hash<BuildingKey>()(key.BuildingKey), key.VillageBuffKey.GetValue());
}
std::size_t std::hash<CreatorGradeKey>::operator()(const CreatorGradeKey& key) const noexcept {
    return HashPair(static_cast<int>(key.Grade), key.SubLevel.GetValue());
}
