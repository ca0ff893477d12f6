#pragma once

#include <span>

#include "Data/Preferences/MarkRegistry.h"

// What the player has looked at or been told. Here a mark means that a dot or a notice is no longer due.
namespace Nimb::Data {

class CheckedEventKeyRegistry : public MarkRegistry<CheckedEventKeyEntry> {
public:
    using MarkRegistry::MarkRegistry;

    bool ExistNotCheckedEvent(std::span<const EventKey> events) const;
    // Forgets the events that are over.
    void VerifyData(std::span<const EventKey> activatedEvents);
};

class CheckedCostumeShopTabRegistry : public MarkRegistry<CheckedCostumeShopTabEntry> {
public:
    using MarkRegistry::MarkRegistry;

    bool Contains(ItemStoreKey store, CostumeCategoryType category) const {
        return MarkRegistry::Contains({store, category});
    }
    void Add(ItemStoreKey store, CostumeCategoryType category) { MarkRegistry::Add({store, category}); }
    void TryRemove(ItemStoreKey store, CostumeCategoryType category) { MarkRegistry::TryRemove({store, category}); }
};

// The game modes that the player was sent out of and has not yet been told about.
class KickedGameModeKeyRegistry : public MarkRegistry<KickedGameModeKeyEntry> {
public:
    using MarkRegistry::MarkRegistry;
    void Remove(GameModeKey key) { TryRemove(key); }
};

class BlueprintCategoryHeadTextTypeFirstEnterRegistry
    : public MarkRegistry<BlueprintCategoryHeadTextTypeFirstEnterEntry> {
public:
    using MarkRegistry::MarkRegistry;
    void Remove(const Guid& category) { TryRemove(category); }
};

// The block groups whose update the player has seen.
using UpdateBlockGroupRegistry = MarkRegistry<UpdateBlockGroupEntry>;

// Holds the themes that are no longer new, despite its name.
class NewBlueprintPresetThemeRegistry : public MarkRegistry<NewBlueprintPresetThemeEntry> {
public:
    using MarkRegistry::MarkRegistry;

    // Takes the theme's row in its table.
    template <class ThemeInfo>
    bool ShouldShowNewDot(Level playerLevel, const ThemeInfo& theme) const {
        return playerLevel >= theme.UnlockLevel && !Contains(theme.Key);
    }
    // Whether any of the themes that the data names is new.
    template <class ThemeTable, class OverrideData>
    bool ShouldShowNewDot(Level playerLevel, const ThemeTable& themes, const OverrideData& data) const {
        return std::ranges::any_of(data.BlueprintPresetThemeList, [&](const BlueprintPresetThemeKey& key) {
            return ShouldShowNewDot(playerLevel, themes[key]);
        });
    }
};

// Marks that are written before they count, so that a failure leaves no trace in memory.
template <class Entry>
class SeenRegistry : public Object {
public:
    using Key = KeyOfEntry<Entry>;

    explicit SeenRegistry(PrefTable<Entry>& table) : _table(table), _cachedState(table.ToHashSet(KeyIn<Entry>)) {}

    bool Any() const { return !_cachedState.empty(); }
    bool Contains(const Key& key) const { return _cachedState.contains(key); }
    void Add(const Key& key) {
        _table.InsertOrReplace(EntryOf<Entry>(key));
        _cachedState.insert(key);
    }
    void Clear() {
        _table.DeleteAll();
        _cachedState.clear();
    }

protected:
    PrefTable<Entry>& _table;
    std::unordered_set<Key> _cachedState;
};

// The owners of other villages whose Mypo has talked to the player today.
using SomeoneVillageOwnerMypoTalkRegistry = SeenRegistry<SomeoneVillageOwnerMypoTalkEntry>;

using PipoCollectionBookRegistry = SeenRegistry<PipoCollectionBookEntry>;

// Goods and memberships share one set of keys.
class MerchandiseRegistry : public SeenRegistry<MerchandiseEntry> {
public:
    using SeenRegistry::SeenRegistry;

    bool Contains(MerchandiseKey key) const { return SeenRegistry::Contains(key.GetValue()); }
    bool Contains(MerchandiseMembershipKey key) const { return SeenRegistry::Contains(key.GetValue()); }
    // Throws a SqliteException for a key that is there already.
    void Add(MerchandiseKey key) { Insert(key.GetValue()); }
    void Add(MerchandiseMembershipKey key) { Insert(key.GetValue()); }

private:
    void Insert(InternedText key);
};

// Holds the categories that are no longer new, despite its name.
class NewBlueprintCategoryRegistry : public Object {
public:
    explicit NewBlueprintCategoryRegistry(PrefTable<NewBlueprintCategoryEntry>& table) : _table(table) {}

    bool Contains(BlueprintMagazineCategoryKey category) const { return Contains(category.Text()); }
    bool Contains(const Guid& customCategory) const { return Contains(customCategory.ToString()); }
    void Add(BlueprintMagazineCategoryKey category) { Add(category.Text()); }
    void Add(const Guid& customCategory) { Add(customCategory.ToString()); }

private:
    bool Contains(const std::string& key) const;
    void Add(const std::string& key);

    PrefTable<NewBlueprintCategoryEntry>& _table;
};

class SpecialBlockMachineSeenRegistry : public Object {
public:
    explicit SpecialBlockMachineSeenRegistry(PrefTable<SpecialBlockMachineSeenEntry>& table)
        : NeedFirstSetting(!table.Any()), _table(table) {}

    bool Has(SpecialBlockMachineKey machine) const;
    void Add(SpecialBlockMachineKey machine);

    // Nothing was ever seen, so that everything would look new.
    bool NeedFirstSetting;

private:
    PrefTable<SpecialBlockMachineSeenEntry>& _table;
};

}
