/*
 * Declares the registries of things still to be looked at. Plain marks use MarkRegistry as it is
 * or with a small addition, which keeps a set in memory beside the table. The village buffs wrap
 * one behind an interface so that they can also be asked by building, the dots keep two sets over
 * one table, and the postcards go to the table for each question. The tables are held by reference
 * and have to outlive the registries.
 */
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Base/Time/Preferences.h"
#include "Base/Types/BuildingType.h"
#include "Data/Preferences/MarkRegistry.h"
#include "Engine/Core/FunctionRef.h"

// What shows a "new" mark or a dot until the player has looked at it.
namespace Nimb::Data {

using NewBadgeItemRegistry = MarkRegistry<NewBadgeItemEntry>;

using NewProfileCardBackgroundItemRegistry = MarkRegistry<NewProfileCardBackgroundItemEntry>;

using NewBlueprintRegistry = MarkRegistry<NewBlueprintEntryV2>;

class NewCostumeItemRegistry : public MarkRegistry<NewCostumeItemEntry> {
public:
    using MarkRegistry::MarkRegistry;

    // Forgets what the player no longer has.
    void VerifyData(FunctionRef<bool(CostumeItemKey)> hasItem);
};

class NewPublishedBlueprintRegistry : public MarkRegistry<NewPublishedBlueprintEntry> {
public:
    using MarkRegistry::MarkRegistry;
    using MarkRegistry::TryRemove;

    // The using-declaration above keeps the overload for a single key visible, which this one
    // would otherwise hide. Guids without a mark are passed over.
    void TryRemove(std::span<const BlueprintGuid> guids);
};

// Marks for pairs of a building and a buff. A question may name the whole pair or just the
// building, but adding and removing take the pair.
struct INewVillageBuffRegistry {
    virtual ~INewVillageBuffRegistry() = default;
    virtual bool Any() const = 0;
    virtual bool Contains(const BuildingVillageBuffKey& key) const = 0;
    // True as soon as one buff of the building is marked.
    virtual bool Contains(BuildingKey building) const = 0;
    // Any one of the building's.
    virtual std::optional<BuildingVillageBuffKey> TryGet(BuildingKey building) const = 0;
    // Empty when the building has no mark; the order is not fixed.
    virtual std::vector<VillageBuffKey> GetAllBuffKeys(BuildingKey building) const = 0;
    virtual void Add(const BuildingVillageBuffKey& key) = 0;
    virtual void TryRemove(const BuildingVillageBuffKey& key) = 0;
    virtual void DeleteAll() = 0;
};

// Passes most calls to the registry that it holds. The questions by building are answered by
// walking its marks, so they take longer the more marks there are, unlike a lookup of the whole
// pair.
class NewVillageBuffRegistry : public Object, public INewVillageBuffRegistry {
public:
    using Interfaces = Types<INewVillageBuffRegistry>;

    explicit NewVillageBuffRegistry(PrefTable<NewVillageBuffEntry>& table) : _marks(table) {}

    bool Any() const override { return _marks.Any(); }
    bool Contains(const BuildingVillageBuffKey& key) const override { return _marks.Contains(key); }
    bool Contains(BuildingKey building) const override { return TryGet(building).has_value(); }
    std::optional<BuildingVillageBuffKey> TryGet(BuildingKey building) const override;
    std::vector<VillageBuffKey> GetAllBuffKeys(BuildingKey building) const override;
    void Add(const BuildingVillageBuffKey& key) override { _marks.Add(key); }
    void TryRemove(const BuildingVillageBuffKey& key) override { _marks.TryRemove(key); }
    void DeleteAll() override { _marks.Clear(); }

private:
    MarkRegistry<NewVillageBuffEntry> _marks;
};

// A building has one dot at most: another one takes the place of the first.
class BuildingRedDotStateRegistry : public Object {
public:
    // Loads the dots into the two sets and skips rows whose flag is not a declared dot.
    BuildingRedDotStateRegistry(PrefTable<BuildingRedDotStateEntry>& table, PrefBool& isInitialized);

    // Whether the dots of a new account have been set.
    bool IsInitByDaemon() const { return _isInitialized.GetOrDefault(); }
    // Sets the flag and nothing else; the dots themselves come in through Add.
    void SetInitForDaemon() { _isInitialized.Set(true); }

    bool Contains(BuildingKey building, DotFlagType dot) const { return KeysWith(dot).contains(building); }
    // Throws an Exception when one of the keys names no type of building.
    bool Contains(BuildingType type, DotFlagType dot) const;
    void Add(BuildingKey building, DotFlagType dot);
    // Returns whether the building had this very dot. One of the other kind stays.
    bool TryRemove(BuildingKey building, DotFlagType dot);

private:
    using Keys = std::unordered_set<BuildingKey>;
    // Expects a declared dot, since whatever is not NewDot ends up in the green set.
    Keys& KeysWith(DotFlagType dot) { return dot == DotFlagType::NewDot ? _new : _green; }
    const Keys& KeysWith(DotFlagType dot) const { return dot == DotFlagType::NewDot ? _new : _green; }

    PrefTable<BuildingRedDotStateEntry>& _table;
    PrefBool& _isInitialized;
    // No building may be in both sets, because the table has a single row for it. Add erases it
    // from the other set to keep this so.
    Keys _new;
    Keys _green;
};

// Keeps nothing in memory, so each call costs at least one access to the table. Adding a postcard
// twice or removing an absent one changes nothing.
class PostcardRegistry : public StoredMarkRegistry<PostcardEntry> {
public:
    using StoredMarkRegistry::StoredMarkRegistry;

    bool Any() const { return _table.Any(); }
    void Add(PostcardKey key);
    void TryRemove(PostcardKey key);
    void Clear() { _table.DeleteAll(); }
};

}
