/*
 * Answers and records what the player has seen, in some registries from keys held in memory and in
 * others by a query on the table.
 */
#include "Data/Preferences/SeenMarks.h"

namespace Nimb::Data {

bool CheckedEventKeyRegistry::ExistNotCheckedEvent(std::span<const EventKey> events) const {
    // An empty list gives false.
    return std::ranges::any_of(events, [this](EventKey key) { return !Contains(key); });
}

void CheckedEventKeyRegistry::VerifyData(std::span<const EventKey> activatedEvents) {
    const std::unordered_set<EventKey> activated(activatedEvents.begin(), activatedEvents.end());
    // Drops the checked keys that the list lacks, so an empty list forgets them all.
    RemoveWhere([&](EventKey key) { return !activated.contains(key); });
}

void MerchandiseRegistry::Insert(InternedText key) {
    // Fails on a key that is already stored, and does so before the memory is changed.
    _table.Insert(EntryOf<MerchandiseEntry>(key));
    _cachedState.insert(key);
}

bool NewBlueprintCategoryRegistry::Contains(const std::string& key) const {
    return _table.Any({&NewBlueprintCategoryEntry::Key, key});
}

void NewBlueprintCategoryRegistry::Add(const std::string& key) {
    NewBlueprintCategoryEntry entry;
    entry.Key = key;
    _table.InsertOrReplace(entry);
}

bool SpecialBlockMachineSeenRegistry::Has(SpecialBlockMachineKey machine) const {
    // A null or empty key counts as not seen and costs no query.
    return !machine.IsNullOrEmpty() && _table.Any({&SpecialBlockMachineSeenEntry::Key, machine.Text()});
}

void SpecialBlockMachineSeenRegistry::Add(SpecialBlockMachineKey machine) {
    NeedFirstSetting = false;
    _table.InsertOrReplace(EntryOf<SpecialBlockMachineSeenEntry>(machine));
}

}
