/*
 * Keeps what was last shown, in two ways. The block machine registry asks the table each time,
 * whereas the interruption, achievement and level registries load their entries on construction
 * and answer from memory. Changes to these go to both the memory and the table, so writing to
 * their tables by another way would leave the memory stale.
 */
#include "Data/Preferences/LastSeenValues.h"

namespace Nimb::Data {

namespace {

// Serves as the value selector of ToDictionary where the whole entry is to be kept.
template <class Entry>
Entry Itself(const Entry& entry) {
    return entry;
}

}

GameDate SpecialBlockMachineDailySeenRegistry::GetLastSeenGameDate(SpecialBlockMachineKey machine) const {
    // The condition only points at the text, which has to live until the query returns.
    const auto entry = _table.FirstOrDefault({&SpecialBlockMachineDailySeenEntry::Key, machine.Text()});
    return GameDate(entry ? entry->SeenGameDate : 0);
}

void SpecialBlockMachineDailySeenRegistry::AddOrReplace(SpecialBlockMachineKey machine, GameDate date) {
    auto entry = EntryOf<SpecialBlockMachineDailySeenEntry>(machine);
    entry.SeenGameDate = date.GetValue();
    _table.InsertOrReplace(entry);
}

bool IsExpiredLastSeenGameDate(const SpecialBlockMachineDailySeenRegistry& registry, SpecialBlockMachineKey machine,
                               GameDate today) {
    // A machine without an entry takes part in the comparison as day 0.
    return registry.GetLastSeenGameDate(machine).IsPastThan(today);
}

CashShopInterruptionDailySeenRegistry::CashShopInterruptionDailySeenRegistry(
    PrefTable<CashShopInterruptionDailySeenEntry>& table)
    : _table(table),
      _cachedState(
          table.ToDictionary(KeyIn<CashShopInterruptionDailySeenEntry>, Itself<CashShopInterruptionDailySeenEntry>)) {}

CashShopInterruptionDailySeenEntry CashShopInterruptionDailySeenRegistry::Get(CashShopInterruptionKey key) const {
    const auto found = _cachedState.find(key);
    // A key that was never stored reads as a default entry, so the callers need no case of their
    // own for it.
    return found == _cachedState.end() ? CashShopInterruptionDailySeenEntry() : found->second;
}

void CashShopInterruptionDailySeenRegistry::SetLastSeenCount(CashShopInterruptionKey key, int count, GameDate date) {
    auto entry = EntryOf<CashShopInterruptionDailySeenEntry>(key);
    entry.SeenPackageCount = count;
    entry.LastSeenDate = date.GetValue();
    // The table comes first: if it throws, the memory still holds the old entry.
    _table.InsertOrReplace(entry);
    _cachedState.insert_or_assign(key, entry);
}

NewAchievementRegistry::NewAchievementRegistry(PrefTable<NewAchievementEntry>& table)
    : _table(table), _cached(table.ToDictionary(KeyIn<NewAchievementEntry>, Itself<NewAchievementEntry>)) {}

void NewAchievementRegistry::Add(AchievementGroupKey group, GameDate lastCheckDate) {
    // Makes one transaction of the delete and the insert.
    const auto scope = _table.GetDatabase().BeginTransactionScope();
    // Needed before both steps below: emplace would keep an old entry, and Insert would throw for
    // its key.
    Remove(group);
    auto entry = EntryOf<NewAchievementEntry>(group);
    entry.LastCheckedDate = lastCheckDate.GetValue();
    _cached.emplace(group, entry);
    _table.Insert(entry);
}

std::optional<NewAchievementEntry> NewAchievementRegistry::TryGet(AchievementGroupKey group) const {
    const auto found = _cached.find(group);
    return found == _cached.end() ? std::nullopt : std::optional(found->second);
}

void NewAchievementRegistry::Remove(AchievementGroupKey group) {
    // A group that is not in memory costs no access to the table.
    if (_cached.erase(group) > 0) _table.Delete(group.Text());
}

void NewAchievementRegistry::Clear() {
    _cached.clear();
    _table.DeleteAll();
}

void LastCheckedPipoLevelInShopRegistry::UpdateAll(std::span<const PipoLevel> pipos) {
    // Without this, each changed level would be a transaction of its own. Store skips those that
    // equal the level in memory.
    const auto scope = _table.GetDatabase().BeginTransactionScope();
    for (const auto& [key, level] : pipos) Update(key, level);
}

std::unordered_map<PerkKey, Level> LastCheckedPipoLevelInShopRegistry::FilterOutNewPipoKeyAndLevel(
    std::span<const PipoLevel> pipos) const {
    std::unordered_map<PerkKey, Level> risen;
    for (const auto& [key, level] : pipos) {
        // With 3 in memory, a level of 5 yields the entry 3, while 3 or 2 yields nothing. A key
        // without a level in memory is new and is skipped. Cosmo always has one, as the
        // constructor puts in level 1 when the table has none.
        if (const auto last = Find(key); last && level > *last) risen.emplace(key, *last);
    }
    return risen;
}

}
