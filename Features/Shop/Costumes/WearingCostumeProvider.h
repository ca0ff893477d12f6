#pragma once

#include <vector>

#include "Features/Shop/Fwd.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

// What the player tries on in the shop, over what he wears at home.
class WearingCostumeProvider : public Object {
public:
    struct WornCostume {
        CostumeEquipSlotType Slot{};
        std::optional<CostumeItemKey> Key;
        // He wears something else there at home.
        bool IsChanged = false;
    };

    WearingCostumeProvider(const MypoRecord& mypoRecord, const PipoAppearanceServiceCollection& services);

    // Begins with what is saved now.
    void Refresh();
    PipoCostumeAppearance GetOriginalAppearance() const;
    const PipoCostumeAppearance& GetCurrentAppearance() const { return _costumeAppearance; }
    PipoFashionKey GetCurrentHairFashionKey() const { return _costumeAppearance.HairColorFashionKey; }
    PipoAppearanceAsset GetCurrentAppearanceAsset() const;
    // One for each slot.
    std::vector<WornCostume> GetCostumeItems() const;
    bool IsEquip(CostumeItemKey key) const { return _costumeAppearance.IsEquip(key); }

    // A top or trousers in place of a coat bring back the other half.
    void Equip(CostumeItemKey key);
    // Puts on again what he wears there at home. A coat at home comes back once nothing is left of what replaced it.
    void Reset(CostumeItemKey key);

private:
    PipoFashionPartType PartOf(CostumeItemKey key) const;
    void ResetHalf(PipoFashionPartType part, bool hasOtherHalf);

    const MypoRecord& _mypoRecord;
    const PipoAppearanceServiceCollection& _services;
    PipoCostumeAppearance _originalCostumeAppearance, _costumeAppearance;
};

}
