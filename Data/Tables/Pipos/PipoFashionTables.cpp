/*
 * Describes the rows for clothes, presets and the space port, and answers two questions that a
 * lookup by key cannot: which rows belong to a part, and how many slots a happiness allows. The
 * first is answered from lists built once in the constructor, the second by a walk through the
 * ranges in table order.
 */
#include "Data/Tables/Pipos/PipoFashionTables.h"

#include <algorithm>

#include "Base/Types/Amounts.h"

namespace Nimb::Data {

PipoArtAssetInfo PipoArtAssetInfo::CreateErrorInfo(std::string_view keyText) {
    return {ErrorFieldBuilder::ErrorField("ArtAsset.High", keyText),
            ErrorFieldBuilder::ErrorField("ArtAsset.Low", keyText)};
}

void PipoArtAssetInfo::Describe(Record<PipoArtAssetInfo>& record) {
    using Self = PipoArtAssetInfo;
    record.Fields<&Self::High, &Self::Low>();
}

void PipoFashionPartInfo::Describe(Record<PipoFashionPartInfo>& record) {
    using Self = PipoFashionPartInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::Name, &Self::Part, &Self::PreviewSlotPreset, &Self::ArtAsset, &Self::EffectArtAsset>();
    record.Field<&Self::Unlockable>().With(TV::Required());
}

PipoFashionPartTable::PipoFashionPartTable(std::vector<PipoFashionPartInfo> rows)
    : SimpleKeyValueTable(std::move(rows)) {
    // The lists point at the table's own rows, so this has to wait until the base holds them, and
    // the rows must not move afterwards.
    for (const PipoFashionPartInfo& row : *this) _parts.Add(row.Part, &row);
}

void PipoPresetInfo::Describe(Record<PipoPresetInfo>& record) {
    using Self = PipoPresetInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::Appearance>();
}

void PipoSpacePortInfo::Describe(Record<PipoSpacePortInfo>& record) {
    using Self = PipoSpacePortInfo;
    record.Fields<&Self::BuildPointMin, &Self::BuildPointMax, &Self::MaxSpacePortSlot>();
}

int PipoSpacePortTable::GetMaxSlotCount(HappinessPoint happinessPoint) const {
    const int point = happinessPoint.GetValue();
    // Both ends belong to a range, and the first match wins. With the ranges 0 to 99 and 100 to
    // 199, a happiness of 100 takes the second.
    const auto found = std::ranges::find_if(
        *this, [&](const PipoSpacePortInfo& row) { return row.BuildPointMin <= point && point <= row.BuildPointMax; });
    if (found != end()) return found->MaxSpacePortSlot;
    DebugLogger("PipoSpacePortTable").Error(happinessPoint.ToString() + "에 해당하는 MaxSpacePortSlot가 없습니다.");
    // The last row also answers for a gap between ranges or a happiness below the first. An empty
    // table gives 0.
    return Count() > 0 ? (*this)[Count() - 1].MaxSpacePortSlot : 0;
}

const RegisterTable<PipoFashionPartTable> registeredPipoFashionPartTable("PipoFashion_Data");
const RegisterTable<PipoPresetTable> registeredPipoPresetTable("PipoPreset_Data");
const RegisterTable<PipoSpacePortTable> registeredPipoSpacePortTable("Pipo_SpacePort");

}
