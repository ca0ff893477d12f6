/*
 * Relates the slots of a costume to the categories they are listed under. ToEquipSlotType holds
 * the mapping, IsIncluded compares against it, and ToSlotList filters all slots through
 * IsIncluded.
 */
#include "Base/Types/CostumeTypes.h"

#include "Base/Types/EnumHelper.h"

namespace Nimb::Base::CostumeCategoryTypeExtension {

bool IsIncluded(CostumeCategoryType category, CostumeEquipSlotType slot) {
    // Without this check an undeclared category would match no slot and quietly return false.
    if (!IsDeclared(category)) throw ArgumentOutOfRangeException("thiz");
    return category == CostumeCategoryType::All || category == ToEquipSlotType(slot);
}

CostumeCategoryType ToEquipSlotType(CostumeEquipSlotType slot) {
    switch (slot) {
        case CostumeEquipSlotType::Hair: return CostumeCategoryType::Hair;
        case CostumeEquipSlotType::Top:
        case CostumeEquipSlotType::Bottom:
        case CostumeEquipSlotType::Coat: return CostumeCategoryType::Dress;
        case CostumeEquipSlotType::AccFace:
        case CostumeEquipSlotType::AccBreast:
        case CostumeEquipSlotType::AccWaist: return CostumeCategoryType::Accessory;
    }
    throw ArgumentOutOfRangeException("thiz");
}

std::vector<CostumeEquipSlotType> ToSlotList(CostumeCategoryType category) {
    auto slots = EnumHelper::GetValues<CostumeEquipSlotType>();
    // The order of the enumeration remains: Dress leaves Top, Bottom and Coat, and All removes
    // nothing.
    std::erase_if(slots, [&](CostumeEquipSlotType slot) { return !IsIncluded(category, slot); });
    return slots;
}

}
