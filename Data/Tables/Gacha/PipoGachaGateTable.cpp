/*
 * Sorts the gates, tells whether one is open, and derives the gate that new players see. The gate
 * table puts its rows in order once, before the base class takes them. For a tutorial, TryGet
 * finds the row that names a gate, and OverrideGateInfo on that row then copies the gate and swaps
 * in the tutorial's price. The tutorial table is a plain list, searched from the front.
 */
#include "Data/Tables/Gacha/PipoGachaGateTable.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

// A gate without a term has no closing time, so a default UtcTime stands in for it when gates are
// compared.
UtcTime ClosingTime(const PipoGachaGateInfo& gate) {
    const auto& term = gate.AvailableTerm.FromTo;
    return term ? term->To() : UtcTime();
}

std::vector<PipoGachaGateInfo> Sort(std::vector<PipoGachaGateInfo> rows) {
    // Stable, so gates that are equal in both respects keep the order of the data. Of two gates
    // with sort order 5, one closing on day 10 and one on day 20, the latter comes first.
    std::ranges::stable_sort(rows, [](const PipoGachaGateInfo& left, const PipoGachaGateInfo& right) {
        if (left.SortOrder != right.SortOrder) return left.SortOrder < right.SortOrder;
        return ClosingTime(left) > ClosingTime(right);
    });
    return rows;
}

}

void PipoGachaSeasonPipoAnimation::Describe(Record<PipoGachaSeasonPipoAnimation>& record) {
    using Self = PipoGachaSeasonPipoAnimation;
    record.Fields<&Self::BeforeAcquire, &Self::AfterAcquire>();
}

bool PipoGachaGateInfo::IsAvailableAt(UtcTime time) const {
    return !AvailableTerm.FromTo || AvailableTerm.FromTo->Contains(time);
}

void PipoGachaGateInfo::CopyTo(PipoGachaGateInfo& other) const {
    // Starts from a full copy, so a field added to the struct is carried over without a change
    // here. Only what the other gate keeps has to be listed.
    PipoGachaGateInfo copy = *this;
    copy.GateDisplayTitleLocalizedAsset = other.GateDisplayTitleLocalizedAsset;
    copy.GateDisplayDescLocalizedAsset = other.GateDisplayDescLocalizedAsset;
    copy.BridgePassPortAsset = other.BridgePassPortAsset;
    // When the other gate is a tutorial gate, this assigns just its PipoGachaGateInfo part and
    // leaves its TutorialKey alone.
    other = std::move(copy);
}

void PipoGachaGateInfo::Describe(Record<PipoGachaGateInfo>& record) {
    using Info = PipoGachaGateInfo;
    record.Field<&Info::Key>().With(TV::Key());
    record.Field<&Info::SortOrder>().With(TV::Required(), TV::Unique(), TV::PositiveNum());
    record.Field<&Info::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    record.Fields<&Info::GateVisualType>();
    record.Field<&Info::GateBannerBackgroundAsset>().With(TV::CataloguedSprite());
    record.Field<&Info::GateDisplayVideoAsset>().With(TV::PatchDataVideo());
    record.Field<&Info::GateDisplayImageAsset>().With(TV::CataloguedSprite());
    record.Field<&Info::GateDisplayTitleLocalizedAsset>().With(TV::CataloguedType("LocalizedSprite"));
    record.Field<&Info::GateDisplayDescLocalizedAsset>().With(TV::CataloguedType("LocalizedSprite"));
    record.Fields<&Info::AvailableTerm>();
    record.Field<&Info::WeightKey>().With(TV::Required(), TV::TableKeyRef<PipoGachaWeightTable>());
    record.Field<&Info::PriceKey>().With(TV::TableKeyRef<PipoGachaPriceTable>(), TV::Required());
    record.Fields<&Info::NormalTitle, &Info::DisplayText, &Info::MainPerkPipoKey, &Info::Animation>();
    // The order of the groups matters, as PipoGachaChances lists the Pipos in it.
    record.Field<&Info::PipoGroups>().With(TV::TableKeyRef<PipoGachaPipoGroupTable>());
    record.Field<&Info::BridgePassPortAsset>().With(TV::CataloguedSprite());
}

// The rows are sorted on their way into the base class, which takes them in its constructor.
PipoGachaGateTable::PipoGachaGateTable(std::vector<PipoGachaGateInfo> rows)
    : SimpleKeyValueTable(Sort(std::move(rows))) {}

void PipoGachaOverrideProperty::Describe(Record<PipoGachaOverrideProperty>& record) {
    using Self = PipoGachaOverrideProperty;
    record.Field<&Self::PipoGachaPriceKey>().With(TV::Required(), TV::TableKeyRef<PipoGachaPriceTable>());
    record.Field<&Self::PipoList>().With(TV::TableKeyRef<PerkPipoDetailTable>(), TV::Required());
}

PipoGachaTutorialGateInfo PipoGachaTutorialInfo::OverrideGateInfo(const PipoGachaGateInfo& gate) const {
    PipoGachaTutorialGateInfo tutorial;
    // Has to come before the price is set, because it overwrites PriceKey with that of the gate.
    // The localized images and the passport keep the values of the new object, which are empty.
    gate.CopyTo(tutorial);
    tutorial.TutorialKey = Key;
    // Only the price key is taken from the override. Its PipoList does not become part of the
    // gate.
    tutorial.PriceKey = Override.PipoGachaPriceKey;
    return tutorial;
}

void PipoGachaTutorialInfo::Describe(Record<PipoGachaTutorialInfo>& record) {
    using Self = PipoGachaTutorialInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Field<&Self::TutorialPipoGachaGateKey>().With(TV::TableKeyRef<PipoGachaGateTable>());
    record.Fields<&Self::Override>();
}

const PipoGachaTutorialInfo* PipoGachaTutorialTable::TryGet(const PipoGachaGateKey& gate) const {
    const auto found = std::ranges::find(*this, gate, &PipoGachaTutorialInfo::TutorialPipoGachaGateKey);
    // Points into the table, so the result must not outlive it.
    return found == end() ? nullptr : &*found;
}

const RegisterTable<PipoGachaGateTable> registeredPipoGachaGateTable("PipoGacha_Gate");
const RegisterTable<PipoGachaTutorialTable> registeredPipoGachaTutorialTable("PipoGacha_Tutorial");

}
