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
    record.Field<&PipoGachaSeasonPipoAnimation::BeforeAcquire>();
    record.Field<&PipoGachaSeasonPipoAnimation::AfterAcquire>();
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
    record.Field<&Info::Key>().With(TV::Key());
    record.Field<&Info::SortOrder>().With(TV::Required(), TV::Unique(), TV::PositiveNum());
    record.Field<&Info::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    record.Field<&Info::GateVisualType>();
    record.Field<&Info::GateBannerBackgroundAsset>().With(TV::CataloguedSprite());
    record.Field<&Info::GateDisplayVideoAsset>().With(TV::PatchDataVideo());
    record.Field<&Info::GateDisplayImageAsset>().With(TV::CataloguedSprite());
    record.Field<&Info::GateDisplayTitleLocalizedAsset>().With(TV::CataloguedType("LocalizedSprite"));
    record.Field<&Info::GateDisplayDescLocalizedAsset>().With(TV::CataloguedType("LocalizedSprite"));
    record.Field<&Info::AvailableTerm>();
    record.Field<&Info::WeightKey>().With(TV::Required(), TV::TableKeyRef<PipoGachaWeightTable>());
    record.Field<&Info::PriceKey>().With(TV::TableKeyRef<PipoGachaPriceTable>(), TV::Required());
    record.Field<&Info::NormalTitle>();
    record.Field<&Info::DisplayText>();
    record.Field<&Info::MainPerkPipoKey>();
    record.Field<&Info::Animation>();
    record.Field<&Info::PipoGroups>().With(TV::TableKeyRef<PipoGachaPipoGroupTable>());
    record.Field<&Info::BridgePassPortAsset>().With(TV::CataloguedSprite());
}

PipoGachaGateTable::PipoGachaGateTable(std::vector<PipoGachaGateInfo> rows)
    : SimpleKeyValueTable(Sort(std::move(rows))) {}

void PipoGachaOverrideProperty::Describe(Record<PipoGachaOverrideProperty>& record) {
    record.Field<&PipoGachaOverrideProperty::PipoGachaPriceKey>().With(TV::Required(),
                                                                       TV::TableKeyRef<PipoGachaPriceTable>());
    record.Field<&PipoGachaOverrideProperty::PipoList>().With(TV::TableKeyRef<PerkPipoDetailTable>(), TV::Required());
}

PipoGachaTutorialGateInfo PipoGachaTutorialInfo::OverrideGateInfo(const PipoGachaGateInfo& gate) const {
    PipoGachaTutorialGateInfo tutorial;
    gate.CopyTo(tutorial);
    tutorial.TutorialKey = Key;
    tutorial.PriceKey = Override.PipoGachaPriceKey;
    return tutorial;
}

void PipoGachaTutorialInfo::Describe(Record<PipoGachaTutorialInfo>& record) {
    record.Field<&PipoGachaTutorialInfo::Key>().With(TV::Key());
    record.Field<&PipoGachaTutorialInfo::TutorialPipoGachaGateKey>().With(TV::TableKeyRef<PipoGachaGateTable>());
    record.Field<&PipoGachaTutorialInfo::Override>();
}

const PipoGachaTutorialInfo* PipoGachaTutorialTable::TryGet(const PipoGachaGateKey& gate) const {
    const auto found = std::ranges::find(*this, gate, &PipoGachaTutorialInfo::TutorialPipoGachaGateKey);
    return found == end() ? nullptr : &*found;
}

const RegisterTable<PipoGachaGateTable> registeredPipoGachaGateTable("PipoGacha_Gate");
const RegisterTable<PipoGachaTutorialTable> registeredPipoGachaTutorialTable("PipoGacha_Tutorial");

}
