#include "Data/Tables/Gacha/PipoGachaGateTable.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

UtcTime ClosingTime(const PipoGachaGateInfo& gate) {
    const auto& term = gate.AvailableTerm.FromTo;
    return term ? term->To() : UtcTime();
}

std::vector<PipoGachaGateInfo> Sort(std::vector<PipoGachaGateInfo> rows) {
    std::ranges::stable_sort(rows, [](const PipoGachaGateInfo& left, const PipoGachaGateInfo& right) {
        if (left.SortOrder != right.SortOrder) return left.SortOrder < right.SortOrder;
        return ClosingTime(left) > ClosingTime(right);
    });
    return rows;
}

}

void PipoGachaSeasonPipoAnimation::Describe(Record<PipoGachaSeasonPipoAnimation>& record) {
    record.Field("BeforeAcquire", &PipoGachaSeasonPipoAnimation::BeforeAcquire);
    record.Field("AfterAcquire", &PipoGachaSeasonPipoAnimation::AfterAcquire);
}

bool PipoGachaGateInfo::IsAvailableAt(UtcTime time) const {
    return !AvailableTerm.FromTo || AvailableTerm.FromTo->Contains(time);
}

void PipoGachaGateInfo::CopyTo(PipoGachaGateInfo& other) const {
    PipoGachaGateInfo copy = *this;
    copy.GateDisplayTitleLocalizedAsset = other.GateDisplayTitleLocalizedAsset;
    copy.GateDisplayDescLocalizedAsset = other.GateDisplayDescLocalizedAsset;
    copy.BridgePassPortAsset = other.BridgePassPortAsset;
    other = std::move(copy);
}

void PipoGachaGateInfo::Describe(Record<PipoGachaGateInfo>& record) {
    using Info = PipoGachaGateInfo;
    record.Field("Key", &Info::Key).With(TV::Key());
    record.Field("SortOrder", &Info::SortOrder).With(TV::Required(), TV::Unique(), TV::PositiveNum());
    record.Field("SeasonKey", &Info::SeasonKey).With(TV::TableKeyRef<SeasonTable>());
    record.Field("GateVisualType", &Info::GateVisualType);
    record.Field("GateBannerBackgroundAsset", &Info::GateBannerBackgroundAsset).With(TV::CataloguedSprite());
    record.Field("GateDisplayVideoAsset", &Info::GateDisplayVideoAsset).With(TV::PatchDataVideo());
    record.Field("GateDisplayImageAsset", &Info::GateDisplayImageAsset).With(TV::CataloguedSprite());
    record.Field("GateDisplayTitleLocalizedAsset", &Info::GateDisplayTitleLocalizedAsset)
        .With(TV::CataloguedType("LocalizedSprite"));
    record.Field("GateDisplayDescLocalizedAsset", &Info::GateDisplayDescLocalizedAsset)
        .With(TV::CataloguedType("LocalizedSprite"));
    record.Field("AvailableTerm", &Info::AvailableTerm);
    record.Field("WeightKey", &Info::WeightKey).With(TV::Required(), TV::TableKeyRef<PipoGachaWeightTable>());
    record.Field("PriceKey", &Info::PriceKey).With(TV::TableKeyRef<PipoGachaPriceTable>(), TV::Required());
    record.Field("NormalTitle", &Info::NormalTitle);
    record.Field("DisplayText", &Info::DisplayText);
    record.Field("MainPerkPipoKey", &Info::MainPerkPipoKey);
    record.Field("Animation", &Info::Animation);
    record.Field("PipoGroups", &Info::PipoGroups).With(TV::TableKeyRef<PipoGachaPipoGroupTable>());
    record.Field("BridgePassPortAsset", &Info::BridgePassPortAsset).With(TV::CataloguedSprite());
}

PipoGachaGateTable::PipoGachaGateTable(std::vector<PipoGachaGateInfo> rows)
    : SimpleKeyValueTable(Sort(std::move(rows))) {}

void PipoGachaOverrideProperty::Describe(Record<PipoGachaOverrideProperty>& record) {
    record.Field("PipoGachaPriceKey", &PipoGachaOverrideProperty::PipoGachaPriceKey)
        .With(TV::Required(), TV::TableKeyRef<PipoGachaPriceTable>());
    record.Field("PipoList", &PipoGachaOverrideProperty::PipoList)
        .With(TV::TableKeyRef<PerkPipoDetailTable>(), TV::Required());
}

PipoGachaTutorialGateInfo PipoGachaTutorialInfo::OverrideGateInfo(const PipoGachaGateInfo& gate) const {
    PipoGachaTutorialGateInfo tutorial;
    gate.CopyTo(tutorial);
    tutorial.TutorialKey = Key;
    tutorial.PriceKey = Override.PipoGachaPriceKey;
    return tutorial;
}

void PipoGachaTutorialInfo::Describe(Record<PipoGachaTutorialInfo>& record) {
    record.Field("Key", &PipoGachaTutorialInfo::Key).With(TV::Key());
    record.Field("TutorialPipoGachaGateKey", &PipoGachaTutorialInfo::TutorialPipoGachaGateKey)
        .With(TV::TableKeyRef<PipoGachaGateTable>());
    record.Field("Override", &PipoGachaTutorialInfo::Override);
}

const PipoGachaTutorialInfo* PipoGachaTutorialTable::TryGet(const PipoGachaGateKey& gate) const {
    const auto found = std::ranges::find(*this, gate, &PipoGachaTutorialInfo::TutorialPipoGachaGateKey);
    return found == end() ? nullptr : &*found;
}

const RegisterTable<PipoGachaGateTable> registeredPipoGachaGateTable(79, "PipoGacha_Gate");
const RegisterTable<PipoGachaTutorialTable> registeredPipoGachaTutorialTable(83, "PipoGacha_Tutorial");

}
