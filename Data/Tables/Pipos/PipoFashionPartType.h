#pragma once

#include "Base/Types/CostumeTypes.h"
#include "Base/Types/PipoTypes.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data::PipoFashionPartTypeExtension {

// The hair is none of these.
bool IsFace(PipoFashionPartType part);
bool IsDress(PipoFashionPartType part);
bool IsAccessory(PipoFashionPartType part);
// The slot for costumes of the part. Throws an ArgumentOutOfRangeException for the face, which has none.
CostumeEquipSlotType ToSlot(PipoFashionPartType part);
// Throws an ArgumentOutOfRangeException for numbers that are no part.
TextKey ToTextKey(PipoFashionPartType part);

}
