/*
 * Joins two keys, or a key and a level, into one value that can be compared, hashed and printed,
 * for looking up rows that one key alone does not identify. The constructors from std::pair are
 * implicit, so a pair can be passed where such a key is expected. Stepping functions return a new
 * key and leave the old one unchanged. The std::hash specialisations at the end let the keys serve
 * in unordered containers; a member added to a key belongs in its hash too.
 */
#pragma once

#include <string>
#include <utility>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/ProgressKeys.h"

// Pairs that index the data tables.
namespace Nimb::Base {

struct AbilityLevelKey {
    AbilityKey Ability;
    // The member hides the type Level inside the struct, hence the prefix Base:: here and in the
    // constructors.
    Base::Level Level;

    constexpr AbilityLevelKey() = default;
    AbilityLevelKey(AbilityKey ability, Base::Level level) : Ability(ability), Level(level) {}
    AbilityLevelKey(const std::pair<AbilityKey, Base::Level>& pair) : AbilityLevelKey(pair.first, pair.second) {}
    // Takes a plain number for the level, so that {ability, 3} need not spell out Level.
    AbilityLevelKey(const std::pair<AbilityKey, int>& pair) : AbilityLevelKey(pair.first, Base::Level(pair.second)) {}

    // Only the level moves. What happens at the ends of the range is up to Level.
    AbilityLevelKey Prev() const { return {Ability, Level.Prev()}; }
    AbilityLevelKey Next() const { return {Ability, Level.Next()}; }
    std::string ToString() const { return "[\"" + Ability.ToString() + "\", " + Level.ToString() + "]"; }
    bool operator==(const AbilityLevelKey&) const = default;
};

struct BuildingLevelKey {
    Base::BuildingKey BuildingKey;
    Base::Level Level;

    constexpr BuildingLevelKey() = default;
    BuildingLevelKey(Base::BuildingKey key, Base::Level level) : BuildingKey(key), Level(level) {}
    BuildingLevelKey(const std::pair<Base::BuildingKey, Base::Level>& pair)
        : BuildingLevelKey(pair.first, pair.second) {}
    BuildingLevelKey(const std::pair<Base::BuildingKey, int>& pair)
        : BuildingLevelKey(pair.first, Base::Level(pair.second)) {}
    // The key of the building's first level.
    static BuildingLevelKey One(Base::BuildingKey key) { return {key, Base::Level::One}; }
    // Implicit, so the key can be passed where only the building matters. The level is dropped
    // silently on the way.
    operator Base::BuildingKey() const { return BuildingKey; }

    BuildingLevelKey Prev() const { return {BuildingKey, Level.Prev()}; }
    // Round brackets and no quotes, unlike the text of AbilityLevelKey, so the two forms are not
    // interchangeable.
    std::string ToString() const { return "(" + BuildingKey.ToString() + ", " + Level.ToString() + ")"; }
    bool operator==(const BuildingLevelKey&) const = default;
};

struct BuildingVillageBuffKey {
    Base::BuildingKey BuildingKey;
    Base::VillageBuffKey VillageBuffKey;

    constexpr BuildingVillageBuffKey() = default;
    BuildingVillageBuffKey(Base::BuildingKey building, Base::VillageBuffKey buff)
        : BuildingKey(building), VillageBuffKey(buff) {}
    BuildingVillageBuffKey(const std::pair<Base::BuildingKey, Base::VillageBuffKey>& pair)
        : BuildingVillageBuffKey(pair.first, pair.second) {}

    std::string ToString() const { return BuildingKey.ToString() + "," + VillageBuffKey.ToString(); }
    bool operator==(const BuildingVillageBuffKey&) const = default;
};

// The order is the ranking, and NextGrade relies on the numbers having no gaps: None is 0, Sprout
// 1 and Star 11. A grade put in between shifts the numbers of those after it.
enum class CreatorGrade {
    None,
    Sprout,
    Wood,
    Iron,
    Bronze,
    Silver,
    Gold,
    Platinum,
    Diamond,
    PinkDiamond,
    RedDiamond,
    Star,
};

struct CreatorGradeKey {
    CreatorGrade Grade = CreatorGrade::None;
    Level SubLevel;

    constexpr CreatorGradeKey() = default;
    // Explicit, so that a bare grade does not turn into a key unnoticed. The sub-level starts at
    // one.
    constexpr explicit CreatorGradeKey(CreatorGrade grade) : CreatorGradeKey(grade, Level::One) {}
    constexpr CreatorGradeKey(CreatorGrade grade, Level subLevel) : Grade(grade), SubLevel(subLevel) {}
    constexpr CreatorGradeKey(const std::pair<CreatorGrade, Level>& pair) : CreatorGradeKey(pair.first, pair.second) {}
    constexpr CreatorGradeKey(const std::pair<CreatorGrade, int>& pair)
        : CreatorGradeKey(pair.first, Level(pair.second)) {}

    // Stays within the grade; neither this nor NextSubLevel crosses into a neighbouring one.
    constexpr CreatorGradeKey PrevSubLevel() const { return {Grade, SubLevel.Prev()}; }
    constexpr CreatorGradeKey NextSubLevel() const { return {Grade, SubLevel.Next()}; }
    // Starts the next grade at its first sub-level, whatever the present one is: Gold (6) with
    // sub-level 3 becomes Platinum (7) with Level::One. Grades below Star have a next one.
    constexpr CreatorGradeKey NextGrade() const {
        return CreatorGradeKey(static_cast<CreatorGrade>(static_cast<int>(Grade) + 1));
    }
    std::string ToString() const;
    constexpr bool operator==(const CreatorGradeKey&) const = default;
};

}

// The specialisations must be seen before an unordered container of these keys is first used, so
// they stand beside the keys, with their bodies in LevelKeys.cpp.
template <>
struct std::hash<Nimb::Base::AbilityLevelKey> {
    std::size_t operator()(const Nimb::Base::AbilityLevelKey& key) const noexcept;
};
template <>
struct std::hash<Nimb::Base::BuildingLevelKey> {
    std::size_t operator()(const Nimb::Base::BuildingLevelKey& key) const noexcept;
};
template <>
struct std::hash<Nimb::Base::BuildingVillageBuffKey> {
    std::size_t operator()(const Nimb::Base::BuildingVillageBuffKey& key) const noexcept;
};
template <>
struct std::hash<Nimb::Base::CreatorGradeKey> {
    std::size_t operator()(const Nimb::Base::CreatorGradeKey& key) const noexcept;
};
