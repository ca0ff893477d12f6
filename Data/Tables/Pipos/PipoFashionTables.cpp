#include "Data/Tables/Pipos/PipoFashionTables.h"

#include <algorithm>

#include "Base/Types/Amounts.h"

namespace Nimb::Data {

PipoArtAssetInfo PipoArtAssetInfo::CreateErrorInfo(std::string_view keyText) {
    return {ErrorFieldBuilder::ErrorField("ArtAsset.High", keyText),
            ErrorFieldBuilder::ErrorField("ArtAsset.Low", keyText)};
}

void PipoArtAssetInfo::Describe(Record<PipoArtAssetInfo>& record) {
    record.Field("High", &PipoArtAssetInfo::High);
    record.Field("Low", &PipoArtAssetInfo::Low);
}

void PipoFashionPartInfo::Describe(Record<PipoFashionPartInfo>& record) {
    record.Field("Key", &PipoFashionPartInfo::Key).With(TV::Key());
    record.Field("Name", &PipoFashionPartInfo::Name);
    record.Field("Part", &PipoFashionPartInfo::Part);
    record.Field("PreviewSlotPreset", &PipoFashionPartInfo::PreviewSlotPreset);
    record.Field("ArtAsset", &PipoFashionPartInfo::ArtAsset);
    record.Field("EffectArtAsset", &PipoFashionPartInfo::EffectArtAsset);
    record.Field("Unlockable", &PipoFashionPartInfo::Unlockable).With(TV::Required());
}

PipoFashionPartTable::PipoFashionPartTable(std::vector<PipoFashionPartInfo> rows)
    : SimpleKeyValueTable(std::move(rows)) {
    for (const PipoFashionPartInfo& row : *this) _parts.Add(row.Part, &row);
}

void PipoPresetInfo::Describe(Record<PipoPresetInfo>& record) {
    record.Field("Key", &PipoPresetInfo::Key).With(TV::Key(), TV::Required());
    record.Field("Appearance", &PipoPresetInfo::Appearance);
}

void PipoSpacePortInfo::Describe(Record<PipoSpacePortInfo>& record) {
    record.Field("BuildPointMin", &PipoSpacePortInfo::BuildPointMin);
    record.Field("BuildPointMax", &PipoSpacePortInfo::BuildPointMax);
    record.Field("MaxSpacePortSlot", &PipoSpacePortInfo::MaxSpacePortSlot);
}

int PipoSpacePortTable::GetMaxSlotCount(HappinessPoint happinessPoint) const {
    const int point = happinessPoint.GetValue();
    const auto found = std::ranges::find_if(
        *this, [&](const PipoSpacePortInfo& row) { return row.BuildPointMin <= point && point <= row.BuildPointMax; });
    if (found != end()) return found->MaxSpacePortSlot;
    DebugLogger("PipoSpacePortTable").Error(happinessPoint.ToString() + "에 해당하는 MaxSpacePortSlot가 없습니다.");
    return Count() > 0 ? (*this)[Count() - 1].MaxSpacePortSlot : 0;
}

const RegisterTable<PipoFashionPartTable> registeredPipoFashionPartTable(65, "PipoFashion_Data");
const RegisterTable<PipoPresetTable> registeredPipoPresetTable(85, "PipoPreset_Data");
const RegisterTable<PipoSpacePortTable> registeredPipoSpacePortTable(92, "Pipo_SpacePort");

}
