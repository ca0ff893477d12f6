/*
 * Describes the columns of the ability tables, gathers the level rows of each ability and works
 * out what a level is worth. A level is used as a position among the rows of its ability, so these
 * must run upward from the first level without gaps. The lists handed out only view the rows, so
 * they must not outlive the table. The calculator combines both tables: the levels give the
 * numbers, and the group tells whether they add up.
 */
#include "Data/Tables/Abilities/AbilityTables.h"

#include <algorithm>

namespace Nimb::Data {

void AbilityGroupInfo::Describe(Record<AbilityGroupInfo>& record) {
    using Self = AbilityGroupInfo;
    record.Field<&Self::GroupKey>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Name, &Self::IsValueReplace>();
}

void AbilityLevelInfo::Describe(Record<AbilityLevelInfo>& record) {
    using Self = AbilityLevelInfo;
    record.Field<&Self::Group>().With(TV::Required(), TV::TableKeyRef<AbilityGroupTable>());
    record.Field<&Self::AbilityKey>().With(TV::Key(), TV::Required());
    record.Field<&Self::Level>().With(TV::Required(), TV::PositiveNum());
    // Zero is allowed here, but the value must be given. The two below may be left out.
    record.Field<&Self::Value1>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field<&Self::Value2>().With(TV::GreaterThanOrEqual(0));
    record.Field<&Self::Value3>().With(TV::GreaterThanOrEqual(0));
    record.Fields<&Self::PriceItems>();
}

Price AbilityLevelInfo::Price() const {
    // Green essence comes first: a row that has both is priced in green essence alone. An amount
    // of zero counts as absent, so a row with neither ends in the exception.
    if (const GreenEssence essence = PriceItems.GreenEssence(); essence != GreenEssence::Zero) return essence;
    if (const Crystal crystal = PriceItems.Crystal(); crystal != Crystal::Zero) return crystal;
    throw FormatException("어빌리티 레벨업의 가격은 GreenEssence 또는 Crystal이여야 합니다.");
}

// Searches the Level column, whereas GetMaxLevel counts rows. Both give 3 for the levels 1, 2 and
// 3.
Level AbilityLevelInfoList::MaxLevel() const { return std::ranges::max(_levels, {}, &AbilityLevelInfo::Level).Level; }

const AbilityLevelInfo& AbilityLevelInfoList::Get(Level currentLevel) const {
    const int index = currentLevel.ToIndex();
    // The index is signed so that a negative one is turned down before the cast, which would make
    // it a huge number.
    if (index >= 0 && index < std::ssize(_levels)) return _levels[static_cast<std::size_t>(index)];
    throw IndexOutOfRangeException(AbilityLevelKey(FirstLevelInfo().AbilityKey, currentLevel).ToString());
}

AbilityLevelTable::AbilityLevelTable(std::vector<AbilityLevelInfo> rows) {
    // Keeps the order of the table, as nothing is sorted later. A key gets its entry together with
    // its first row, so no list is empty, which the calls of front() rely on.
    for (AbilityLevelInfo& row : rows) _dict[row.AbilityKey].push_back(std::move(row));
}

AbilityLevelInfoList AbilityLevelTable::operator[](const AbilityKey& key) const {
    const auto found = _dict.find(key);
    if (found == _dict.end()) throw KeyNotFoundException(key.ToString());
    return AbilityLevelInfoList(found->second);
}

std::vector<AbilityLevelInfo> AbilityLevelTable::AllByAbilityKeyAndGroupKey(const AbilityKey& key,
                                                                            const AbilityGroupKey& group) const {
    std::vector<AbilityLevelInfo> levels;
    std::ranges::copy_if((*this)[key], std::back_inserter(levels),
                         [&](const AbilityLevelInfo& level) { return level.Group == group; });
    return levels;
}

Level AbilityLevelTable::GetMaxLevel(const AbilityKey& key) const {
    return Level(static_cast<int>(std::ranges::distance((*this)[key])));
}

bool AbilityLevelTable::IsMaxLevel(const AbilityLevelKey& key) const {
    // An unknown ability throws a KeyNotFoundException here, before the level is looked at. With
    // three rows, level 3 gives true and 2 gives false, while 4 and 0 throw.
    const Level max = GetMaxLevel(key.Ability);
    if (key.Level > max) throw ArgumentOutOfRangeException("만렙을 초과했습니다.");
    if (key.Level <= Level::Zero) throw ArgumentOutOfRangeException("주어진 레벨이 0 이하입니다.");
    return key.Level == max;
}

std::optional<AbilityGroupKey> AbilityLevelTable::TryGetGroup(const AbilityKey& key) const {
    const auto found = _dict.find(key);
    // The first row speaks for the whole ability, even if later rows name another group.
    return found == _dict.end() ? std::nullopt : std::optional(found->second.front().Group);
}

AbilityGroupKey AbilityLevelTable::GetGroup(const AbilityKey& key) const {
    if (const auto group = TryGetGroup(key)) return *group;
    throw KeyNotFoundException("AbilityGroupKey를 찾을 수 없습니다: " + key.ToString());
}

std::optional<AbilityKey> AbilityLevelTable::TryGetAbilityKey(const AbilityGroupKey& group,
                                                              std::span<const AbilityKey> candidates) const {
    // Uses the throwing GetGroup, so a candidate without rows ends the search with an exception
    // unless a match comes before it.
    const auto found = std::ranges::find(candidates, group, [&](const AbilityKey& key) { return GetGroup(key); });
    return found == candidates.end() ? std::nullopt : std::optional(*found);
}

AbilityKey AbilityLevelTable::GetAbilityKey(const AbilityGroupKey& group,
                                            std::span<const AbilityKey> candidates) const {
    if (const auto key = TryGetAbilityKey(group, candidates)) return *key;
    throw KeyNotFoundException("AbilityGroup에 해당하는 AbilityKey를 찾을 수 없습니다: " + group.ToString());
}

AbilityValueSet AbilityValueCalculator::CalculateSet(const AbilityLevelKey& key) const {
    // Level 0 has no row to read, so it is answered here with an empty set.
    if (key.Level != Level::Zero) return CalculateAbilityValue(_levels.GetGroup(key.Ability), key.Ability, key.Level);
    DebugLogger("AbilityValueCalculator").Error("주어진 어빌리티의 레벨이 0 입니다: " + key.Ability.ToString());
    return {};
}

AbilityValueSet AbilityValueCalculator::CalculateAbilityValue(const AbilityGroupKey& group, const AbilityKey& key,
                                                              Level currentLevel) const {
    const AbilityLevelInfoList levels = _levels[key];
    AbilityValueSet value = levels.Get(currentLevel).ValueSet();
    if (_groups.IsValueReplace(group)) return value;
    // For the values 5, 7 and 9, level 3 gives 9 + 7 + 5 = 21, or just 9 if the group replaces
    // values. An optional value that one of these levels lacks is missing in the sum too.
    for (Level below = currentLevel.Prev(); below > Level::Zero; --below) value = value + levels.Get(below).ValueSet();
    return value;
}

const RegisterTable<AbilityGroupTable> registeredAbilityGroupTable("Ability_Group");
const RegisterTable<AbilityLevelTable> registeredAbilityLevelTable("Ability_Level");

}
