#pragma once

#include "Base/Collections/ListDictionary.h"
#include "Base/Records/PipoAppearance.h"
#include "Data/Tables/Table.h"

// What Pipos wear and look like.
namespace Nimb::Data {

// Where a piece of art lies, for good looks and for little memory.
struct PipoArtAssetInfo {
    std::string High, Low;

    static PipoArtAssetInfo CreateErrorInfo(std::string_view keyText);
    static void Describe(Record<PipoArtAssetInfo>& record);
};

struct PipoFashionPartInfo {
    PipoFashionKey Key;
    // For developers.
    std::string Name;
    PipoFashionPartType Part{};
    std::string PreviewSlotPreset;
    PipoArtAssetInfo ArtAsset, EffectArtAsset;
    bool Unlockable = false;

    static void Describe(Record<PipoFashionPartInfo>& record);
};

class PipoFashionPartTable : public SimpleKeyValueTable<PipoFashionPartTable, PipoFashionPartInfo> {
public:
    explicit PipoFashionPartTable(std::vector<PipoFashionPartInfo> rows);
    const std::vector<const PipoFashionPartInfo*>& GetPartList(PipoFashionPartType part) const {
        return _parts.TryIterate(part);
    }

private:
    ListDictionary<PipoFashionPartType, const PipoFashionPartInfo*> _parts;
};

struct PipoPresetInfo {
    PipoPresetKey Key;
    PipoAppearance Appearance;

    static void Describe(Record<PipoPresetInfo>& record);
};

class PipoPresetTable : public SimpleKeyValueTable<PipoPresetTable, PipoPresetInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// How many Pipos can land at the space port of a village that is so happy.
struct PipoSpacePortInfo {
    int BuildPointMin = 0, BuildPointMax = 0;
    int MaxSpacePortSlot = 0;

    static void Describe(Record<PipoSpacePortInfo>& record);
};

class PipoSpacePortTable : public RowList<PipoSpacePortInfo> {
public:
    using RowList::RowList;
    // That of the last row, with a log line, for a happiness that no row covers.
    int GetMaxSlotCount(HappinessPoint happinessPoint) const;
};

}
