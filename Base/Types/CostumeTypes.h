#pragma once

#include <vector>

namespace Nimb::Base {

enum class CostumeEquipSlotType { Hair, Top, Bottom, AccFace, AccBreast, AccWaist, Coat };
enum class CostumeCategoryType { Hair, Dress, Accessory, All };

namespace CostumeCategoryTypeExtension {

// All throw an ArgumentOutOfRangeException for numbers that are no slot or category.
bool IsIncluded(CostumeCategoryType category, CostumeEquipSlotType slot);
// The category of a slot, despite its name.
CostumeCategoryType ToEquipSlotType(CostumeEquipSlotType slot);
std::vector<CostumeEquipSlotType> ToSlotList(CostumeCategoryType category);

}

}
