/*
 * Stores the levels of two storages under ability keys and derives the green essence cap from one
 * of them. Reads and writes both go through FindLevel, which maps a key to its field.
 * UserAbilityRecord works on a level record that it holds by reference, so that record and the
 * calculator must outlive it.
 */
#include "Model/Records/Players/AbilityRecords.h"

#include "Base/Types/AbilityLevelMap.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Abilities/AbilityTables.h"
#include "Protocol/Entities/Common.pb.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger userAbilityLevelLogger("UserAbilityLevelRecord");

// The level that the key names, of a record that may be constant. Null for all other abilities.
auto FindLevel(auto& record, AbilityKey key) -> decltype(&record.InventoryStorageLevel) {
    const std::string& name = key.Text();
    const bool isOldStorage = name == "UserCoinStorageCap" || name == "CoinStorageCap";
    const bool isOldInventory = name == "AddInventory";
    // Logging does not end the lookup: "AddInventory" is reported and still leads to the inventory
    // level below.
    if (isOldStorage || isOldInventory) userAbilityLevelLogger.Error("더이상 사용되지 않는 키입니다: " + name);
    if (isOldStorage || key == AbilityKeys::UserGreenEssenceStorageCap) return &record.GreenEssenceStorageLevel;
    if (isOldInventory || key == AbilityKeys::UserItemInventoryCap) return &record.InventoryStorageLevel;
    return nullptr;
}

}

UserAbilityLevelRecord::UserAbilityLevelRecord(const ProtoList<Protocol::ProtoAbility>& abilities) {
    // Starts from the defaults, so a storage that the list does not mention stays at level one.
    for (const auto& ability : abilities) ForceSet(AbilityKey(ability.key()), Level(ability.level()));
}

Level UserAbilityLevelRecord::operator[](AbilityKey key) const {
    const Level* level = FindLevel(*this, key);
    return level ? *level : Level::Zero;
}

void UserAbilityLevelRecord::ForceSet(AbilityKey key, Level level) {
    if (Level* stored = FindLevel(*this, key)) *stored = level;
}

UserAbilityRecord::UserAbilityRecord(UserAbilityLevelRecord& levels, const AbilityValueCalculator& calculator)
    : _levels(levels), _calculator(calculator) {
    UpdateGreenEssenceStorageCap();
}

void UserAbilityRecord::Set(AbilityKey key, Level level) {
    // The level must be stored first, because the recalculation reads it back from _levels.
    _levels.ForceSet(key, level);
    // The cap is a stored value, not worked out on reading, so a new storage level has to be
    // followed by a recalculation.
    if (key == AbilityKeys::UserGreenEssenceStorageCap) UpdateGreenEssenceStorageCap();
}

void UserAbilityRecord::UpdateGreenEssenceStorageCap() {
    const int cap = _calculator.Calculate({AbilityKeys::UserGreenEssenceStorageCap, GreenEssenceStorageCapLevel()});
    GreenEssenceStorageCap = GreenEssence(std::int64_t{cap});
}

}
