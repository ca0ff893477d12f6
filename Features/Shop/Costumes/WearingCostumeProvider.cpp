/*
 * Keeps two appearances, the saved one and the one being tried on, and changes only the second as
 * costumes are put on or taken off. Refresh makes both equal to what is saved, which drops
 * anything tried on. A coat takes the place of a top and a bottom, so Equip and Reset handle these
 * three parts together, while other parts are handled alone.
 */
#include "Features/Shop/Costumes/WearingCostumeProvider.h"

#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Game/Previews/Pipos/MypoLooks.h"

namespace Nimb::Game {

WearingCostumeProvider::WearingCostumeProvider(const MypoRecord& mypoRecord,
                                               const PipoAppearanceServiceCollection& services)
    : _mypoRecord(mypoRecord), _services(services) {
    Refresh();
}

void WearingCostumeProvider::Refresh() {
    // What is saved is read once here. If it changes later, IsChanged and Reset go on using the
    // old state until Refresh is called again.
    _originalCostumeAppearance = GetOriginalAppearance();
    _costumeAppearance = _originalCostumeAppearance;
}

// Reads the record anew on each call, so it can differ from _originalCostumeAppearance when
// something was saved since the last Refresh.
PipoCostumeAppearance WearingCostumeProvider::GetOriginalAppearance() const {
    return GetSavedAppearance(_mypoRecord, _services.MypoSettings);
}

PipoAppearanceAsset WearingCostumeProvider::GetCurrentAppearanceAsset() const {
    return _services.Load(_services.ToPipoAppearance(&_costumeAppearance), PipoQuality::High);
}

std::vector<WearingCostumeProvider::WornCostume> WearingCostumeProvider::GetCostumeItems() const {
    std::vector<WornCostume> items;
    for (const CostumeEquipSlotType slot : CostumeCategoryTypeExtension::ToSlotList(CostumeCategoryType::All)) {
        const auto& worn = _costumeAppearance.GetEquippedItemKey(slot);
        // Empty slots are compared too: a slot that is bare now but filled at home counts as
        // changed, with an empty key.
        items.push_back({slot, worn, worn != _originalCostumeAppearance.GetEquippedItemKey(slot)});
    }
    return items;
}

PipoFashionPartType WearingCostumeProvider::PartOf(CostumeItemKey key) const {
    return _services.CostumeItemTable[key].Type;
}

void WearingCostumeProvider::Equip(CostumeItemKey key) {
    const PipoCostumeAppearance& saved = _originalCostumeAppearance;
    // Must be read before the new costume goes on, since that can take the coat off and leave no
    // sign of it.
    const bool hadCoat = _costumeAppearance.CoatItemKey.HasValue();
    const PipoFashionPartType part = PartOf(key);
    _costumeAppearance.Equip(part, key);
    if (!hadCoat) return;
    // The coat had covered both halves, so the half that wasn't picked is filled from the saved
    // look. With a coat on and a saved blue top and black trousers, a red top gives the red top
    // and the black trousers.
    if (part == PipoFashionPartType::Top) _costumeAppearance.Equip(PipoFashionPartType::Bottom, saved.BottomItemKey);
    if (part == PipoFashionPartType::Bottom) _costumeAppearance.Equip(PipoFashionPartType::Top, saved.TopItemKey);
}

void WearingCostumeProvider::Reset(CostumeItemKey key) {
    const PipoCostumeAppearance& saved = _originalCostumeAppearance;
    // The key serves only to find the part. What comes off is whatever is worn there now, even if
    // it is another costume.
    const PipoFashionPartType part = PartOf(key);
    switch (part) {
        case PipoFashionPartType::Top: return ResetHalf(part, _costumeAppearance.BottomItemKey.HasValue());
        case PipoFashionPartType::Bottom: return ResetHalf(part, _costumeAppearance.TopItemKey.HasValue());
        case PipoFashionPartType::Coat:
            if (saved.CoatItemKey.HasValue()) {
                _costumeAppearance.Equip(part, saved.CoatItemKey);
            } else {
                // There is no coat at home to return to, so both halves that the coat replaced
                // come back.
                _costumeAppearance.Equip(PipoFashionPartType::Top, saved.TopItemKey);
                _costumeAppearance.Equip(PipoFashionPartType::Bottom, saved.BottomItemKey);
            }
            return;
        default: _costumeAppearance.Equip(part, saved.GetEquippedItemKey(PipoFashionPartTypeExtension::ToSlot(part)));
    }
}

void WearingCostumeProvider::ResetHalf(PipoFashionPartType part, bool hasOtherHalf) {
    const PipoCostumeAppearance& saved = _originalCostumeAppearance;
    // The saved coat returns only when the other half is bare. Say a coat is saved without a top
    // or bottom, and both are tried on: resetting the top leaves its slot empty because the
    // trousers are still on, and resetting the trousers then brings back the coat.
    if (hasOtherHalf || !saved.CoatItemKey.HasValue()) {
        _costumeAppearance.Equip(part, saved.GetEquippedItemKey(PipoFashionPartTypeExtension::ToSlot(part)));
    } else {
        _costumeAppearance.Equip(PipoFashionPartType::Coat, saved.CoatItemKey);
    }
}

}
