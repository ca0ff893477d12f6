#pragma once

#include "Base/Types/OptionalValue.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Somebody or something that players meet while they walk through a village.
struct VillageInteractionObjectInfo {
    VillageInteractionObjectKey Key;
    TextKey Name;
    OptionalPipoPresetKey PipoPresetKey;
    // The template of what is no Pipo.
    std::string ArtAsset;
    std::string IdleAnimation;
    // Nothing happens where it is empty.
    std::string ActionScript;
    bool SingleInteraction = false;

    bool IsPipo() const { return PipoPresetKey.HasValue(); }
    static void Describe(Record<VillageInteractionObjectInfo>& record);
};

class VillageInteractionObjectTable
    : public SimpleKeyValueTable<VillageInteractionObjectTable, VillageInteractionObjectInfo> {
public:
    // Throws an ArgumentException when a key comes twice.
    explicit VillageInteractionObjectTable(std::vector<VillageInteractionObjectInfo> rows)
        : SimpleKeyValueTable(std::move(rows), DuplicateKeys::Refuse) {}
    static VillageInteractionObjectInfo CreateErrorInfo(VillageInteractionObjectKey key);
};

}
