#pragma once

#include "Base/Types/LevelKeys.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Data {

class AbilityValueCalculator;

}

namespace Nimb::Model {

// How far the player has enlarged the storages.
class UserAbilityLevelRecord {
public:
    Level GreenEssenceStorageLevel = Level::One;
    Level InventoryStorageLevel = Level::One;

    UserAbilityLevelRecord() = default;
    explicit UserAbilityLevelRecord(const ProtoList<Protocol::ProtoAbility>& abilities);

    // Zero for all other abilities. A name from former times still works, but is logged.
    Level operator[](AbilityKey key) const;
    // Other abilities are ignored.
    void ForceSet(AbilityKey key, Level level);
};

class UserAbilityRecord {
public:
    // How much the storage holds.
    GreenEssence GreenEssenceStorageCap;

    UserAbilityRecord(UserAbilityLevelRecord& levels, const AbilityValueCalculator& calculator);

    Level GreenEssenceStorageCapLevel() const { return _levels.GreenEssenceStorageLevel; }
    Level operator[](AbilityKey key) const { return _levels[key]; }
    void Set(AbilityKey key, Level level);
    AbilityLevelKey GetAbilityLevelKey(AbilityKey key) const { return {key, _levels[key]}; }

private:
    void UpdateGreenEssenceStorageCap();

    UserAbilityLevelRecord& _levels;
    const AbilityValueCalculator& _calculator;
};

}
