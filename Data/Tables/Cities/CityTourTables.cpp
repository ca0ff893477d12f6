#include "Data/Tables/Cities/CityTourTables.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

TV::RangeFloat Percent() { return {0, 100}; }

}

void CityTourTutorialInfo::Describe(Record<CityTourTutorialInfo>& record) {
    record.Field<&CityTourTutorialInfo::TutorialPickupPerkPipo>().With(TV::Required(),
                                                                       TV::TableKeyRef<PerkPipoDetailTable>());
}

void CityTourSettings::Describe(Record<CityTourSettings>& record) {
    using S = CityTourSettings;
    record.Field<&S::TalkOnlyPipo>().With(TV::Required(), TV::TableKeyRef<VillageInteractionObjectTable>());
    record.Field<&S::OwnedPipoCountForModifyChance>().With(TV::PositiveNum(), TV::Required());
    record.Field<&S::CandidateVillageLikeCount>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&S::CandidateVillageAttractionCount>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&S::CandidateVillageAttractionArea>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&S::TicketCostConstant_k>().With(TV::Required(), TV::NonNegativeNum());
    record.Field<&S::TicketCostConstant_a>().With(TV::Required(), TV::NonNegativeNum());
    record.Field<&S::TicketCostConstant_b>().With(TV::Required(), TV::NonNegativeNum());
    record.Field<&S::Tutorial>().With(TV::Required());
}

void CityTourRewardBoxInfo::Describe(Record<CityTourRewardBoxInfo>& record) {
    record.Field<&CityTourRewardBoxInfo::Platinum>().With(TV::Required(), Percent());
    record.Field<&CityTourRewardBoxInfo::Gold>().With(TV::Required(), Percent());
    record.Field<&CityTourRewardBoxInfo::Silver>().With(TV::Required(), Percent());
}

void CityTourPipoChangeInfo::Describe(Record<CityTourPipoChangeInfo>& record) {
    record.Field<&CityTourPipoChangeInfo::Platinum>().With(Percent());
    record.Field<&CityTourPipoChangeInfo::Gold>().With(Percent());
}

void CityTourRewardInfo::Describe(Record<CityTourRewardInfo>& record) {
    record.Field<&CityTourRewardInfo::UsedTicketCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&CityTourRewardInfo::BoxCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&CityTourRewardInfo::BoxChance>().With(TV::Required());
    record.Field<&CityTourRewardInfo::PickupPipoAppearChance>().With(TV::Required(), Percent());
    record.Field<&CityTourRewardInfo::PipoChance>().With(TV::Required());
    record.Field<&CityTourRewardInfo::NotOwnedPipoAppearChance>().With(TV::Required(), Percent());
}

CityTourRewardTable::CityTourRewardTable(const std::vector<CityTourRewardInfo>& rows) {
    for (const CityTourRewardInfo& row : IndexRows<CityTourRewardTable>(rows, &CityTourRewardInfo::UsedTicketCount)) {
        _boxCounts.emplace(row.UsedTicketCount, row.BoxCount);
    }
}

int CityTourRewardTable::GetBoxCount(Ticket usedTickets) const {
    const auto found = _boxCounts.find(usedTickets);
    return found == _boxCounts.end() ? 0 : found->second;
}

void CityTourBoxDesignInfo::Describe(Record<CityTourBoxDesignInfo>& record) {
    record.Field<&CityTourBoxDesignInfo::Key>();
    record.Field("OverrideDesign", &CityTourBoxDesignInfo::OverrideDateTerm);
    record.Field<&CityTourBoxDesignInfo::PlacedAsset>();
    record.Field<&CityTourBoxDesignInfo::UIAsset>();
    record.Field<&CityTourBoxDesignInfo::IconAsset>();
}

const CityTourBoxDesignInfo* CityTourBoxDesignTable::GetCurrentInfo(UtcTime now) const {
    const CityTourBoxDesignInfo* always = nullptr;
    for (const CityTourBoxDesignInfo& design : *this) {
        const auto& term = design.OverrideDateTerm.FromTo;
        if (term && term->Contains(now)) return &design;
        if (!term && !always) always = &design;
    }
    return always;
}

void CityTourBoxInfo::Describe(Record<CityTourBoxInfo>& record) {
    record.Field<&CityTourBoxInfo::Key>().With(TV::Required(), TV::Key());
    record.Field<&CityTourBoxInfo::RewardTableKey>().With(TV::Required(), TV::TableKeyRef<RewardTable>());
}

void CityTourPickupPipoPoolInfo::Describe(Record<CityTourPickupPipoPoolInfo>& record) {
    record.Field("PerkpipoKey", &CityTourPickupPipoPoolInfo::PerkPipoKey)
        .With(TV::TableKeyRef<PerkPipoDetailTable>(), TV::Required());
}

const RegisterSettingsRecord<CityTourSettings> registeredCityTourSettings("CityTour_Setting");
const RegisterTable<CityTourRewardTable> registeredCityTourRewardTable("CityTour_Reward");
const RegisterTable<CityTourBoxDesignTable> registeredCityTourBoxDesignTable("CityTour_BoxDesign");
const DeclareTable<CityTourBoxTable> registeredCityTourBoxTable("CityTour_Box");
const DeclareTable<CityTourPickupPipoPoolTable> registeredCityTourPickupPipoPoolTable("CityTour_PickupPipoPool");

}
