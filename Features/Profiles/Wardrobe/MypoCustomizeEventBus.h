#pragma once

#include "Base/Types/CostumeTypes.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Base/Types/ShopKeys.h"
#include "Engine/Core/Event.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

// How the parts of one wardrobe hear of each other.
struct MypoCustomizeEventBus {
    Event<CostumeItemKey> OnClickCostumeItem;
    Event<CostumeEquipSlotType, CostumeItemKey> OnEquipCostume;
    Event<CostumeEquipSlotType> OnUnEquipCostume;
    // A slot that is empty, or whose clothes are not listed now.
    Event<CostumeEquipSlotType> OnClickCostumeSlot;
    Event<PipoFashionKey> OnUpdateMypoHairColor;
    Event<> OnUpdateMypoSkinColor;
    Event<> OnUpdateMypoFace;
    Event<CostumeCategoryType> OnChangeCostumeCategory;
    Event<CustomizeCategoryType> OnChangeCustomizeCategory;
    Event<> OnResetCustomize;
};

}
