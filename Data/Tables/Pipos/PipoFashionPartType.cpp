/*
 * Sorts the parts of a Pipo's look into groups and maps a part to its costume slot or its text
 * key. The three groups do not overlap. The two mappings differ in reach: ToSlot serves hair,
 * dress and accessories, while ToTextKey serves the face as well.
 */
#include "Data/Tables/Pipos/PipoFashionPartType.h"

#include "Base/Types/Value.h"
#include "Data/Texts/Keys/PipoTextKeys.h"

namespace Nimb::Data {

using enum PipoFashionPartType;

bool PipoFashionPartTypeExtension::IsFace(PipoFashionPartType part) {
    return part == Eye || part == Eyebrow || part == Mouth;
}

bool PipoFashionPartTypeExtension::IsDress(PipoFashionPartType part) {
    return part == Top || part == Bottom || part == Coat;
}

bool PipoFashionPartTypeExtension::IsAccessory(PipoFashionPartType part) {
    return part == AccFace || part == AccBreast || part == AccWaist;
}

CostumeEquipSlotType PipoFashionPartTypeExtension::ToSlot(PipoFashionPartType part) {
    switch (part) {
        case Hair: return CostumeEquipSlotType::Hair;
        case Top: return CostumeEquipSlotType::Top;
        case Bottom: return CostumeEquipSlotType::Bottom;
        case Coat: return CostumeEquipSlotType::Coat;
        case AccFace: return CostumeEquipSlotType::AccFace;
        case AccBreast: return CostumeEquipSlotType::AccBreast;
        case AccWaist: return CostumeEquipSlotType::AccWaist;
        // Eye, Eyebrow and Mouth end here, as do numbers outside the enum, so a part that passes
        // IsFace must not be given to ToSlot.
        default: ThrowOutOfRange("thiz", static_cast<int>(part));
    }
}

TextKey PipoFashionPartTypeExtension::ToTextKey(PipoFashionPartType part) {
    using Keys = FashionPartTypeTextKeys;
    switch (part) {
        case Hair: return Keys::Hair;
        case Eye: return Keys::Eye;
        case Eyebrow: return Keys::Eyebrow;
        case Mouth: return Keys::Mouth;
        case Top: return Keys::Top;
        case Bottom: return Keys::Bottom;
        case Coat: return Keys::Coat;
        case AccFace: return Keys::AccFace;
        case AccBreast: return Keys::AccBreast;
        case AccWaist: return Keys::AccWaist;
    }
    // The switch has no default, so a compiler can warn about a part without a case.
    ThrowOutOfRange("thiz", static_cast<int>(part));
}

}
