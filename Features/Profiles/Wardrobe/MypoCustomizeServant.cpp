/*
 * Holds a working copy of the player's looks and of his costume inventory, so trying things on
 * changes neither the record nor the real inventory. A click on a costume comes in over the event
 * bus, moves items between the two copies, and goes out again as an equip or unequip event.
 * Setters do the same for hair, skin and face. Events are raised after the copies have changed,
 * since their listeners read the new state back from here.
 */
#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"

#include <algorithm>

#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Features/Profiles/Wardrobe/MypoAppearanceSaver.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Analytics/ContentsPlay/MypoCustomizationLogContext.h"
#include "Game/Previews/Pipos/MypoLooks.h"

namespace Nimb::Game {

using PipoFashionPartTypeExtension::ToSlot;

// _clicks is declared last in the class, so both copies are already built when the handler can
// first be called.
MypoCustomizeServant::MypoCustomizeServant(const MypoRecord& mypoRecord,
                                           const Model::CostumeItemInventory& costumeItemInventory,
                                           const PipoAppearanceServiceCollection& pipoAppearanceServiceCollection,
                                           MypoCustomizeEventBus& mypoCustomizeEventBus, MypoAppearanceSaver& saver,
                                           Framework::Alert& alert, Framework::ISoundPlayer& soundPlayer,
                                           MypoCustomizationLogContext& logContext)
    : _mypoRecord(mypoRecord),
      _costumeItemInventory(costumeItemInventory),
      _pipoAppearanceServiceCollection(pipoAppearanceServiceCollection),
      _mypoCustomizeEventBus(mypoCustomizeEventBus),
      _saver(saver),
      _alert(alert),
      _soundPlayer(soundPlayer),
      _logContext(logContext),
      _clonedCostumeAppearance(GetSavedAppearance(mypoRecord, pipoAppearanceServiceCollection.MypoSettings)),
      _clonedCostumeInventory(costumeItemInventory),
      _clicks(mypoCustomizeEventBus.OnClickCostumeItem.Subscribe(
          [this](CostumeItemKey key) { HandleOnClickCostumeItem(key); })) {}

void MypoCustomizeServant::WriteStartTime() { _logContext.WriteStartTime(); }

PipoFashionPartType MypoCustomizeServant::PartOf(CostumeItemKey key) const {
    const PipoAppearanceServiceCollection& services = _pipoAppearanceServiceCollection;
    return services.FashionPartTable[services.CostumeItemTable[key].FashionKey].Part;
}

void MypoCustomizeServant::HandleOnClickCostumeItem(CostumeItemKey key) {
    const PipoFashionPartType part = PartOf(key);
    // Read before the change, as the sound below must still know whether the costume was worn when
    // it was clicked.
    const bool isWorn = GetEquippedItemKey(ToSlot(part)) == key;
    isWorn ? UnEquip(part) : Equip(key);
    _soundPlayer.PlayOneShot(isWorn ? SoundEventNames::UnequipCostume : SoundEventNames::TapEnableButton);
}

void MypoCustomizeServant::Equip(CostumeItemKey key) {
    _clonedCostumeInventory.Take(key);
    const PipoFashionPartType part = PartOf(key);
    // Putting on one costume can push off others, so each one that Equip returns goes back into
    // the copied inventory. If A pushes off B, A leaves the inventory and one B returns.
    for (const CostumeItemKey off : _clonedCostumeAppearance.Equip(part, key)) _clonedCostumeInventory.Put(off, 1);
    _mypoCustomizeEventBus.OnEquipCostume(ToSlot(part), key);
}

void MypoCustomizeServant::UnEquip(PipoFashionPartType part) {
    for (const CostumeItemKey off : _clonedCostumeAppearance.UnEquip(part)) _clonedCostumeInventory.Put(off, 1);
    _mypoCustomizeEventBus.OnUnEquipCostume(ToSlot(part));
}

MypoCustomizeServant::CostumeList MypoCustomizeServant::GetCostumeItemListByCostumeCategoryType(
    CostumeCategoryType category) const {
    CostumeList list;
    for (const auto& [key, count] : _clonedCostumeInventory) {
        if (CostumeCategoryTypeExtension::IsIncluded(category, ToSlot(PartOf(key)))) list.Items.push_back(key);
    }
    for (const CostumeEquipSlotType slot : CostumeCategoryTypeExtension::ToSlotList(category)) {
        const auto worn = GetEquippedItemKey(slot);
        if (!worn) continue;
        list.Selected.push_back(*worn);
        // Worn clothes were taken out of the copied inventory, so they are added here. The search
        // avoids a second entry when another piece of the same costume is still in there.
        if (std::ranges::find(list.Items, *worn) == list.Items.end()) list.Items.push_back(*worn);
    }
    // Sorting after the worn ones are added keeps a costume from jumping to the end when it is put
    // on. Equal SortBy values stay in the order they were added.
    std::ranges::stable_sort(list.Items, {}, [this](CostumeItemKey key) {
        return _pipoAppearanceServiceCollection.CostumeItemTable[key].SortBy;
    });
    return list;
}

PipoAppearanceAsset MypoCustomizeServant::GetCurrentAppearanceAsset() const {
    return _pipoAppearanceServiceCollection.Load(
        _pipoAppearanceServiceCollection.ToPipoAppearance(&_clonedCostumeAppearance), PipoQuality::High);
}

void MypoCustomizeServant::SetHairColor(PipoFashionKey key) {
    _clonedCostumeAppearance.HairColorFashionKey = key;
    _mypoCustomizeEventBus.OnUpdateMypoHairColor(key);
}

void MypoCustomizeServant::SetSkinColor(PipoFashionKey key) {
    _clonedCostumeAppearance.SkinColorFashionKey = key;
    _mypoCustomizeEventBus.OnUpdateMypoSkinColor();
}

void MypoCustomizeServant::SetFaceParts(PipoFashionKey key, PipoFashionPartType part) {
    switch (part) {
        case PipoFashionPartType::Eyebrow: _clonedCostumeAppearance.EyebrowFashionKey = key; break;
        case PipoFashionPartType::Eye: _clonedCostumeAppearance.EyeFashionKey = key; break;
        case PipoFashionPartType::Mouth: _clonedCostumeAppearance.MouthFashionKey = key; break;
        // Leaves before the event, with the copy unchanged.
        default: throw ArgumentOutOfRangeException("part");
    }
    _mypoCustomizeEventBus.OnUpdateMypoFace();
}

bool MypoCustomizeServant::IsChangedCustomize() const {
    return _clonedCostumeAppearance != GetSavedAppearance(_mypoRecord, _pipoAppearanceServiceCollection.MypoSettings);
}

void MypoCustomizeServant::ResetCustomize() {
    // Without a change there is no alert and no event.
    if (!IsChangedCustomize()) return;
    _clonedCostumeAppearance = GetSavedAppearance(_mypoRecord, _pipoAppearanceServiceCollection.MypoSettings);
    // Both copies go back together; otherwise costumes put on since the last save would be missing
    // from the inventory copy.
    _clonedCostumeInventory = _costumeItemInventory;
    _alert.Pop(MypoTextKeys::AlertResetChangedCustomize);
    _mypoCustomizeEventBus.OnResetCustomize();
}

Task<> MypoCustomizeServant::ApplyAsync() {
    if (IsChangedCustomize()) {
        // The saver takes the looks by value, so what is being saved does not depend on this
        // object staying alive.
        return _saver.SaveAsync(_clonedCostumeAppearance, _logContext.EndAs(ContentsCustomDetailType::Complete));
    }
    _logContext.Set(ContentsCustomDetailType::NotEdit);
    return {};
}

}
