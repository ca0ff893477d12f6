#include "Data/Tables/Pipos/PipoFashionTables.h"

#include <algorithm>

#include "Base/Types/Amounts.h"

namespace Nimb::Data {

PipoArtAssetInfo PipoArtAssetInfo::CreateErrorInfo(std::string_view keyText) {
    return {ErrorFieldBuilder::ErrorField("ArtAsset.High", keyText),
            ErrorFieldBuilder::ErrorField("ArtAsset.Low", keyText)};
}

void PipoArtAssetInfo::Describe(Record<PipoArtAssetInfo>& record) {
    record.Field<&PipoArtAssetInfo::High>();
    record.Field<&PipoArtAssetInfo::Low>();
}

void PipoFashionPartInfo::Describe(Record<PipoFashionPartInfo>& record) {
    record.Field<&PipoFashionPartInfo::Key>().With(TV::Key());
    record.Field<&PipoFashionPartInfo::Name>();
    record.Field<&PipoFashionPartInfo::Part>();
    record.Field<&PipoFashionPartInfo::PreviewSlotPreset>();
    record.Field<&PipoFashionPartInfo::ArtAsset>();
    record.Field<&PipoFashionPartInfo::EffectArtAsset>();
    record.Field<&PipoFashionPartInfo::Unlockable>().With(TV::Required());
}

PipoFashionPartTable::PipoFashionPartTable(std::vector<PipoFashionPartInfo> rows)
    : SimpleKeyValueTable(std::move(rows)) {
    for (const PipoFashionPartInfo& row : *this) _parts.Add(row.Part, &row);
}

void PipoPresetInfo::Describe(Record<PipoPresetInfo>& record) {
    record.Field<&PipoPresetInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&PipoPresetInfo::Appearance>();
}

void PipoSpacePortInfo::Describe(Record<PipoSpacePortInfo>& record) {
    record.Field<&PipoSpacePortInfo::BuildPointMin>();
    record.Field<&PipoSpacePortInfo::BuildPointMax>();
    record.Field<&PipoSpacePortInfo::MaxSpacePortSlot>();
}

int PipoSpacePortTable::GetMaxSlotCount(HappinessPoint happinessPoint) const {
    const int point = happinessPoint.GetValue();
    const auto found = std::ranges::find_if(
        *this, [&](const PipoSpacePortInfo& row) { return row.BuildPointMin <= point && point <= row.BuildPointMax; });
    if (found != end()) return found->MaxSpacePortSlot;
    DebugLogger("PipoSpacePortTable").Error(happinessPoint.ToString() + "에 해당하는 MaxSpacePortSlot가 없습니다.");
    return Count() > 0 ? (*this)[Count() - 1].MaxSpacePortSlot : 0;
}

const RegisterTable<PipoFashionPartTable> registeredPipoFashionPartTable("PipoFashion_Data");
const RegisterTable<PipoPresetTable> registeredPipoPresetTable("PipoPreset_Data");
const RegisterTable<PipoSpacePortTable> registeredPipoSpacePortTable("Pipo_SpacePort");

}
