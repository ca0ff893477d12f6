#pragma once

#include <span>

#include "Base/Records/RewardItems.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Abilities/AbilityValueSet.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct AbilityGroupInfo {
    AbilityGroupKey GroupKey;
    TextKey Name;
    // The value of a level stands for itself. Otherwise, it comes on top of the levels below.
    bool IsValueReplace = false;

    static void Describe(Record<AbilityGroupInfo>& record);
};

class AbilityGroupTable : public DictionaryTable<AbilityGroupTable, AbilityGroupInfo, &AbilityGroupInfo::GroupKey> {
public:
    using DictionaryTable::DictionaryTable;

    bool IsValueReplace(const AbilityGroupKey& key) const { return (*this)[key].IsValueReplace; }
    static AbilityGroupInfo CreateErrorInfo(const AbilityGroupKey& key) { return {key, {}, true}; }
};

// An ability of the player or of a building at a level.
class AbilityLevelInfo {
public:
    AbilityGroupKey Group;
    Base::AbilityKey AbilityKey;
    Base::Level Level;
    int Value1 = 0;
    std::optional<int> Value2, Value3;
    // For the next level.
    RewardItems PriceItems;

    int Value() const { return Value1; }
    AbilityValueSet ValueSet() const { return {Value1, Value2, Value3}; }
    Base::AbilityLevelKey AbilityLevelKey() const { return {AbilityKey, Level}; }
    // Throws a FormatException when it is neither in green essence nor in crystals.
    Base::Price Price() const;
    static void Describe(Record<AbilityLevelInfo>& record);
};

// The levels of one ability, as the table holds them. Levels that it does not have throw an IndexOutOfRangeException.
class AbilityLevelInfoList {
public:
    explicit AbilityLevelInfoList(std::span<const AbilityLevelInfo> levels) : _levels(levels) {}

    auto begin() const { return _levels.begin(); }
    auto end() const { return _levels.end(); }

    const AbilityLevelInfo& FirstLevelInfo() const { return _levels.front(); }
    const AbilityLevelInfo& MaxLevelInfo() const { return _levels.back(); }
    Level MaxLevel() const;
    const AbilityLevelInfo& Get(Level currentLevel) const;
    Price GetLevelUpPrice(Level currentLevel) const { return Get(currentLevel).Price(); }

private:
    // Never empty.
    std::span<const AbilityLevelInfo> _levels;
};

// Abilities that are missing throw a KeyNotFoundException.
class AbilityLevelTable {
public:
    using Row = AbilityLevelInfo;

    explicit AbilityLevelTable(std::vector<AbilityLevelInfo> rows);

    AbilityLevelInfoList operator[](const AbilityKey& key) const;
    const AbilityLevelInfo& operator[](const AbilityLevelKey& key) const { return (*this)[key.Ability].Get(key.Level); }
    std::vector<AbilityLevelInfo> AllByAbilityKeyAndGroupKey(const AbilityKey& key, const AbilityGroupKey& group) const;

    AbilityValueSet GetAbilityValueSet(const AbilityLevelKey& key) const { return (*this)[key].ValueSet(); }
    int GetAbilityValue(const AbilityLevelKey& key) const { return GetAbilityValueSet(key).Value1; }

    Level GetMaxLevel(const AbilityKey& key) const;
    const AbilityLevelInfo& GetMaxLevelInfo(const AbilityKey& key) const { return (*this)[key].MaxLevelInfo(); }
    // Throws an ArgumentOutOfRangeException for a level that the ability cannot have.
    bool IsMaxLevel(const AbilityLevelKey& key) const;

    // The group of the first level.
    std::optional<AbilityGroupKey> TryGetGroup(const AbilityKey& key) const;
    AbilityGroupKey GetGroup(const AbilityKey& key) const;
    // The first of the candidates that is in the group.
    std::optional<AbilityKey> TryGetAbilityKey(const AbilityGroupKey& group,
                                               std::span<const AbilityKey> candidates) const;
    AbilityKey GetAbilityKey(const AbilityGroupKey& group, std::span<const AbilityKey> candidates) const;

private:
    std::unordered_map<AbilityKey, std::vector<AbilityLevelInfo>> _dict;
};

// Tells what abilities are worth, with or without the levels below.
class AbilityValueCalculator {
public:
    AbilityValueCalculator(const AbilityLevelTable& levels, const AbilityGroupTable& groups)
        : _levels(levels), _groups(groups) {}

    // Zero for level 0, which is logged.
    AbilityValueSet CalculateSet(const AbilityLevelKey& key) const;
    int Calculate(const AbilityLevelKey& key) const { return CalculateSet(key).Value1; }
    AbilityValueSet CalculateAbilityValue(const AbilityGroupKey& group, const AbilityKey& key,
                                          Level currentLevel) const;

private:
    const AbilityLevelTable& _levels;
    const AbilityGroupTable& _groups;
};

}
