#pragma once

#include <vector>

#include "Features/Profiles/Wardrobe/MypoCustomizeEventBus.h"
#include "Model/Records/Items/Inventories.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

class MypoAppearanceSaver;
class MypoCustomizationLogContext;

// What the player tries on in his wardrobe. Until it is applied, nobody else hears of it.
class MypoCustomizeServant : public Object {
public:
    struct CostumeList {
        std::vector<CostumeItemKey> Items, Selected;
    };

    MypoCustomizeServant(const MypoRecord& mypoRecord, const Model::CostumeItemInventory& costumeItemInventory,
                         const PipoAppearanceServiceCollection& pipoAppearanceServiceCollection,
                         MypoCustomizeEventBus& mypoCustomizeEventBus, MypoAppearanceSaver& saver,
                         Framework::Alert& alert, Framework::ISoundPlayer& soundPlayer,
                         MypoCustomizationLogContext& logContext);

    void WriteStartTime();
    const PipoCostumeAppearance& CostumeAppearance() const { return _clonedCostumeAppearance; }
    std::optional<CostumeItemKey> GetEquippedItemKey(CostumeEquipSlotType slot) const {
        return _clonedCostumeAppearance.GetEquippedItemKey(slot);
    }
    // What he has, and what he wears of it.
    CostumeList GetCostumeItemListByCostumeCategoryType(CostumeCategoryType category) const;
    PipoAppearanceAsset GetCurrentAppearanceAsset() const;

    void SetHairColor(PipoFashionKey key);
    void SetSkinColor(PipoFashionKey key);
    // Throws an ArgumentOutOfRangeException for what is no part of the face.
    void SetFaceParts(PipoFashionKey key, PipoFashionPartType part);

    bool IsChangedCustomize() const;
    void ResetCustomize();
    // Ends when the server has the looks.
    Task<> ApplyAsync();

private:
    PipoFashionPartType PartOf(CostumeItemKey key) const;
    // Puts it on, or takes it off if he wears it.
    void HandleOnClickCostumeItem(CostumeItemKey key);
    void Equip(CostumeItemKey key);
    void UnEquip(PipoFashionPartType part);

    const MypoRecord& _mypoRecord;
    const Model::CostumeItemInventory& _costumeItemInventory;
    const PipoAppearanceServiceCollection& _pipoAppearanceServiceCollection;
    MypoCustomizeEventBus& _mypoCustomizeEventBus;
    MypoAppearanceSaver& _saver;
    Framework::Alert& _alert;
    Framework::ISoundPlayer& _soundPlayer;
    MypoCustomizationLogContext& _logContext;

    PipoCostumeAppearance _clonedCostumeAppearance;
    Model::CostumeItemInventory _clonedCostumeInventory;
    Subscription _clicks;
};

}
