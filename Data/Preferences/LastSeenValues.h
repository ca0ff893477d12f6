#pragma once

#include <optional>
#include <span>
#include <unordered_map>
#include <utility>

#include "Data/Preferences/MarkRegistry.h"

// The day or the level that the player was shown last. What day it is now, the callers know.
namespace Nimb::Data {

class SpecialBlockMachineDailySeenRegistry : public Object {
public:
    explicit SpecialBlockMachineDailySeenRegistry(PrefTable<SpecialBlockMachineDailySeenEntry>& table)
        : _table(table) {}

    // Day 0 for a machine that was never seen.
    GameDate GetLastSeenGameDate(SpecialBlockMachineKey machine) const;
    void AddOrReplace(SpecialBlockMachineKey machine, GameDate date);
    void Clear() { _table.DeleteAll(); }

private:
    PrefTable<SpecialBlockMachineDailySeenEntry>& _table;
};

bool IsExpiredLastSeenGameDate(const SpecialBlockMachineDailySeenRegistry& registry, SpecialBlockMachineKey machine,
                               GameDate today);

// How many packages an interruption has offered, and on which day.
class CashShopInterruptionDailySeenRegistry : public Object {
public:
    explicit CashShopInterruptionDailySeenRegistry(PrefTable<CashShopInterruptionDailySeenEntry>& table);

    int GetSeenPackageCount(CashShopInterruptionKey key) const { return Get(key).SeenPackageCount; }
    GameDate GetLastSeenDate(CashShopInterruptionKey key) const { return GameDate(Get(key).LastSeenDate); }
    void SetLastSeenCount(CashShopInterruptionKey key, int count, GameDate date);

private:
    CashShopInterruptionDailySeenEntry Get(CashShopInterruptionKey key) const;

    PrefTable<CashShopInterruptionDailySeenEntry>& _table;
    std::unordered_map<CashShopInterruptionKey, CashShopInterruptionDailySeenEntry> _cachedState;
};

class NewAchievementRegistry : public Object {
public:
    explicit NewAchievementRegistry(PrefTable<NewAchievementEntry>& table);

    // Takes the place of what was there.
    void Add(AchievementGroupKey group, GameDate lastCheckDate);
    std::optional<NewAchievementEntry> TryGet(AchievementGroupKey group) const;
    void Remove(AchievementGroupKey group);
    void Clear();

private:
    PrefTable<NewAchievementEntry>& _table;
    std::unordered_map<AchievementGroupKey, NewAchievementEntry> _cached;
};

template <class Entry>
class LevelRegistry : public Object {
public:
    using Key = KeyOfEntry<Entry>;

    explicit LevelRegistry(PrefTable<Entry>& table)
        : _table(table),
          _cachedState(table.ToDictionary(KeyIn<Entry>, [](const Entry& entry) { return Level(entry.Level); })) {}

    // Zero when none was recorded.
    Level Get(const Key& key) const { return Find(key).value_or(Level::Zero); }

protected:
    std::optional<Level> Find(const Key& key) const {
        const auto found = _cachedState.find(key);
        return found == _cachedState.end() ? std::nullopt : std::optional(found->second);
    }
    void Store(const Key& key, Level level) {
        if (Find(key) == level) return;
        _cachedState.insert_or_assign(key, level);
        auto entry = EntryOf<Entry>(key);
        entry.Level = level.GetValue();
        _table.InsertOrReplace(entry);
    }

    PrefTable<Entry>& _table;
    std::unordered_map<Key, Level> _cachedState;
};

using PipoLevel = std::pair<PerkKey, Level>;

class LastCheckedPipoLevelInShopRegistry : public LevelRegistry<LastCheckedPipoLevelInShopEntry> {
public:
    // The Pipo that every player starts with is never new.
    explicit LastCheckedPipoLevelInShopRegistry(PrefTable<LastCheckedPipoLevelInShopEntry>& table)
        : LevelRegistry(table) {
        _cachedState.try_emplace(PerkKey::Cosmo, Level::One);
    }

    bool Exist(PerkKey key) const { return _cachedState.contains(key); }
    void Update(PerkKey key, Level level) { Store(key, level); }
    void UpdateAll(std::span<const PipoLevel> pipos);
    // The Pipos that have risen, with the levels that they had before. New ones are left out.
    std::unordered_map<PerkKey, Level> FilterOutNewPipoKeyAndLevel(std::span<const PipoLevel> pipos) const;
};

class LastCheckedShopMasteryMaxLevelRegistry : public LevelRegistry<LastCheckedShopMasteryMaxLevelEntry> {
public:
    using LevelRegistry::LevelRegistry;

    // The level only rises.
    void Update(BuildingKey shop, Level level) {
        if (const auto last = Find(shop); !last || level > *last) Store(shop, level);
    }
};

class ShopTeamMasteryLevelRegistry : public LevelRegistry<ShopTeamMasteryLevelEntry> {
public:
    using LevelRegistry::LevelRegistry;
    void Update(BuildingKey shop, Level level) { Store(shop, level); }
};

}
