#pragma once

#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Table.h"

// The looks of villagers and of people in the streets are drawn by chance.
namespace Nimb::Data {

// What one part is drawn from.
struct VariousRandomPipoPartsPoolInfo {
    VariousRandomPipoAppearancePartsPoolKey Key;
    // For developers.
    std::string Parts;
    std::vector<PipoFashionKey> FashionKeys;

    static void Describe(Record<VariousRandomPipoPartsPoolInfo>& record);
};

class VariousRandomPipoPartsPoolTable
    : public SimpleKeyValueTable<VariousRandomPipoPartsPoolTable, VariousRandomPipoPartsPoolInfo> {
public:
    // Throws an ArgumentException for a pool that is there twice.
    explicit VariousRandomPipoPartsPoolTable(std::vector<VariousRandomPipoPartsPoolInfo> rows)
        : SimpleKeyValueTable(std::move(rows), DuplicateKeys::Refuse) {}
    static VariousRandomPipoPartsPoolInfo CreateErrorInfo(VariousRandomPipoAppearancePartsPoolKey key) {
        return {key, {}, {}};
    }
};

struct VariousRandomPipoPoolInfo {
    using PartsKey = VariousRandomPipoAppearancePartsPoolKey;

    VariousRandomPipoAppearancePoolKey Key;
    PartsKey SkinColor, HairColor, Hair, Eye, Eyebrow, Mouth;
    // A coat takes the place of the other two.
    std::optional<PartsKey> Coat, Top, Bottom;
    PartsKey AccFace, AccBreast, AccWaist;
    // How likely it is to wear so many of the three accessories.
    float AccRate0 = 0, AccRate1 = 0, AccRate2 = 0, AccRate3 = 0;
    // How likely one of the presets is, from 0 to 1.
    float FixedRate = 0;
    std::vector<PipoPresetKey> Fixed;

    static void Describe(Record<VariousRandomPipoPoolInfo>& record);
};

class VariousRandomPipoPoolTable : public SimpleKeyValueTable<VariousRandomPipoPoolTable, VariousRandomPipoPoolInfo> {
public:
    // Throws an ArgumentException for a pool that is there twice.
    explicit VariousRandomPipoPoolTable(std::vector<VariousRandomPipoPoolInfo> rows)
        : SimpleKeyValueTable(std::move(rows), DuplicateKeys::Refuse) {}
    static VariousRandomPipoPoolInfo CreateErrorInfo(VariousRandomPipoAppearancePoolKey key);
};

}
