/*
 * Holds the parts of the mark registries that do more than pass a call on. Most work on sets in
 * memory and write to the table only when a set has really changed; the postcards have no set and
 * ask the table first. The dots are spread over two sets but share one row for each building, so
 * Add and TryRemove have to keep sets and row in step.
 */
#include "Data/Preferences/NewMarks.h"

namespace Nimb::Data {

void NewCostumeItemRegistry::VerifyData(FunctionRef<bool(CostumeItemKey)> hasItem) {
    // RemoveWhere gathers the keys before it erases, so the set does not change while it is
    // walked.
    RemoveWhere([&](CostumeItemKey key) { return !hasItem(key); });
}

void NewPublishedBlueprintRegistry::TryRemove(std::span<const BlueprintGuid> guids) {
    for (const BlueprintGuid& guid : guids) TryRemove(guid);
}

std::optional<BuildingVillageBuffKey> NewVillageBuffRegistry::TryGet(BuildingKey building) const {
    // The set is hashed by the whole pair, so a search by building alone has to walk the marks.
    const auto found = std::ranges::find(_marks, building, &BuildingVillageBuffKey::BuildingKey);
    return found == _marks.end() ? std::nullopt : std::optional(*found);
}

std::vector<VillageBuffKey> NewVillageBuffRegistry::GetAllBuffKeys(BuildingKey building) const {
    std::vector<VillageBuffKey> buffs;
    for (const BuildingVillageBuffKey& key : _marks) {
        if (key.BuildingKey == building) buffs.push_back(key.VillageBuffKey);
    }
    return buffs;
}

BuildingRedDotStateRegistry::BuildingRedDotStateRegistry(PrefTable<BuildingRedDotStateEntry>& table,
                                                         PrefBool& isInitialized)
    : _table(table), _isInitialized(isInitialized) {
    for (const BuildingRedDotStateEntry& entry : table.ToList()) {
        const auto dot = static_cast<DotFlagType>(entry.FlagType);
        // KeysWith takes everything but NewDot for green, so an undeclared number would turn into
        // a green dot without this check.
        if (IsDeclared(dot)) KeysWith(dot).insert(KeyIn(entry));
    }
}

bool BuildingRedDotStateRegistry::Contains(BuildingType type, DotFlagType dot) const {
    return std::ranges::any_of(KeysWith(dot),
                               [type](BuildingKey key) { return BuildingKeyUtils::GetBuildingType(key) == type; });
}

void BuildingRedDotStateRegistry::Add(BuildingKey building, DotFlagType dot) {
    // The same dot again needs no write.
    if (!KeysWith(dot).insert(building).second) return;
    // A building that goes from NewDot to GreenDot leaves the first set here, and its row is
    // overwritten below.
    KeysWith(dot == DotFlagType::NewDot ? DotFlagType::GreenDot : DotFlagType::NewDot).erase(building);
    auto entry = EntryOf<BuildingRedDotStateEntry>(building);
    entry.FlagType = static_cast<int>(dot);
    _table.InsertOrReplace(entry);
}

bool BuildingRedDotStateRegistry::TryRemove(BuildingKey building, DotFlagType dot) {
    // The kind must match: asking for GreenDot on a building with NewDot returns false and leaves
    // the row alone.
    if (KeysWith(dot).erase(building) == 0) return false;
    _table.Delete(building.Text());
    return true;
}

void PostcardRegistry::Add(PostcardKey key) {
    // Insert would throw for a postcard that is there already.
    if (!Contains(key)) _table.Insert(EntryOf<PostcardEntry>(key));
}

void PostcardRegistry::TryRemove(PostcardKey key) {
    if (Contains(key)) _table.Delete(key.GetValue());
}

}
