#pragma once

#include <string_view>
#include <vector>

#include "Base/Types/CostumeTypes.h"
#include "Base/Types/OptionalValue.h"
#include "Base/Types/PipoTypes.h"

namespace Nimb::Base {

// The looks of a Pipo, part by part.
struct PipoAppearance {
    PipoFashionKey SkinColorFashionKey, HairColorFashionKey;
    OptionalPipoFashionKey HairFashionKey, EyebrowFashionKey, EyeFashionKey, MouthFashionKey;
    OptionalPipoFashionKey TopFashionKey, BottomFashionKey;
    OptionalPipoFashionKey AccFaceFashionKey, AccBreastFashionKey, AccWaistFashionKey, CoatFashionKey;

    static PipoAppearance Deserialize(std::string_view json);

    // All of these throw an ArgumentOutOfRangeException for what is no part.
    const OptionalPipoFashionKey& operator[](PipoFashionPartType part) const;
    const OptionalPipoFashionKey& Get(PipoFashionPartType part) const { return (*this)[part]; }
    void Set(PipoFashionPartType part, OptionalPipoFashionKey key);

    // Both colours and the parts that are there.
    std::vector<PipoFashionKey> GetEquipFashionKeys() const;
    bool operator==(const PipoAppearance&) const = default;
    static void Describe(Record<PipoAppearance>& record);
};

// The looks of the player's own Pipo, which wears items that the player owns. A coat takes the place of both top and
// bottom.
struct PipoCostumeAppearance {
    PipoFashionKey SkinColorFashionKey, HairColorFashionKey;
    OptionalPipoFashionKey EyebrowFashionKey, EyeFashionKey, MouthFashionKey;
    OptionalCostumeItemKey HairItemKey, TopItemKey, BottomItemKey;
    OptionalCostumeItemKey AccFaceItemKey, AccBreastItemKey, AccWaistItemKey, CoatItemKey;

    // Throws an ArgumentOutOfRangeException for what is no slot.
    const OptionalCostumeItemKey& GetEquippedItemKey(CostumeEquipSlotType equipSlot) const;
    bool IsEquip(CostumeItemKey key) const;
    int GetCostumeCount() const { return static_cast<int>(GetEquippedCostumeItemKeys().size()); }
    std::vector<CostumeItemKey> GetEquippedCostumeItemKeys() const;

    // Both return what was taken off. They throw an ArgumentOutOfRangeException for parts of the body.
    std::vector<CostumeItemKey> Equip(PipoFashionPartType part, OptionalCostumeItemKey item);
    std::vector<CostumeItemKey> UnEquip(PipoFashionPartType part) { return Equip(part, {}); }

    PipoCostumeAppearance Clone() const { return *this; }
    void Apply(const PipoCostumeAppearance& other) { *this = other; }
    // Only the body, not what it wears.
    void Apply(const PipoAppearance& appearance);
    bool operator==(const PipoCostumeAppearance&) const = default;
    static void Describe(Record<PipoCostumeAppearance>& record);
};

}
