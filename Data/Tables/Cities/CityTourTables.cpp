#include "Data/Tables/Cities/CityTourTables.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

TV::RangeFloat Percent() { return {0, 100}; }

}

void CityTourTutorialInfo::Describe(Record<CityTourTutorialInfo>& record) {
    record.Field("TutorialPickupPerkPipo", &CityTourTutorialInfo::TutorialPickupPerkPipo)
        .With(TV::Required(), TV::TableKeyRef<PerkPipoDetailTable>());
}

void CityTourSettings::Describe(Record<CityTourSettings>& record) {
    using S = CityTourSettings;
    record.Field("TalkOnlyPipo", &S::TalkOnlyPipo)
        .With(TV::Required(), TV::TableKeyRef<VillageInteractionObjectTable>());
    record.Field("OwnedPipoCountForModifyChance", &S::OwnedPipoCountForModifyChance)
        .With(TV::PositiveNum(), TV::Required());
    record.Field("CandidateVillageLikeCount", &S::CandidateVillageLikeCount).With(TV::NonNegativeNum(), TV::Required());
    record.Field("CandidateVillageAttractionCount", &S::CandidateVillageAttractionCount)
        .With(TV::NonNegativeNum(), TV::Required());
    record.Field("CandidateVillageAttractionArea", &S::CandidateVillageAttractionArea)
        .With(TV::NonNegativeNum(), TV::Required());
    record.Field("TicketCostConstant_k", &S::TicketCostConstant_k).With(TV::Required(), TV::NonNegativeNum());
    record.Field("TicketCostConstant_a", &S::TicketCostConstant_a).With(TV::Required(), TV::NonNegativeNum());
    record.Field("TicketCostConstant_b", &S::TicketCostConstant_b).With(TV::Required(), TV::NonNegativeNum());
    record.Field("Tutorial", &S::Tutorial).With(TV::Required());
}

void CityTourRewardBoxInfo::Describe(Record<CityTourRewardBoxInfo>& record) {
    record.Field("Platinum", &CityTourRewardBoxInfo::Platinum).With(TV::Required(), Percent());
    record.Field("Gold", &CityTourRewardBoxInfo::Gold).With(TV::Required(), Percent());
    record.Field("Silver", &CityTourRewardBoxInfo::Silver).With(TV::Required(), Percent());
}

void CityTourPipoChangeInfo::Describe(Record<CityTourPipoChangeInfo>& record) {
    record.Field("Platinum", &CityTourPipoChangeInfo::Platinum).With(Percent());
    record.Field("Gold", &CityTourPipoChangeInfo::Gold).With(Percent());
}

void CityTourRewardInfo::Describe(Record<CityTourRewardInfo>& record) {
    record.Field("UsedTicketCount", &CityTourRewardInfo::UsedTicketCount).With(TV::Required(), TV::PositiveNum());
    record.Field("BoxCount", &CityTourRewardInfo::BoxCount).With(TV::PositiveNum(), TV::Required());
    record.Field("BoxChance", &CityTourRewardInfo::BoxChance).With(TV::Required());
    record.Field("PickupPipoAppearChance", &CityTourRewardInfo::PickupPipoAppearChance).With(TV::Required(), Percent());
    record.Field("PipoChance", &CityTourRewardInfo::PipoChance).With(TV::Required());
    record.Field("NotOwnedPipoAppearChance", &CityTourRewardInfo::NotOwnedPipoAppearChance)
        .With(TV::Required(), Percent());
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
    record.Field("Key", &CityTourBoxDesignInfo::Key);
    record.Field("OverrideDesign", &CityTourBoxDesignInfo::OverrideDateTerm);
    record.Field("PlacedAsset", &CityTourBoxDesignInfo::PlacedAsset);
    record.Field("UIAsset", &CityTourBoxDesignInfo::UIAsset);
    record.Field("IconAsset", &CityTourBoxDesignInfo::IconAsset);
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
    record.Field("Key", &CityTourBoxInfo::Key).With(TV::Required(), TV::Key());
    record.Field("RewardTableKey", &CityTourBoxInfo::RewardTableKey)
        .With(TV::Required(), TV::TableKeyRef<RewardTable>());
}

void CityTourPickupPipoPoolInfo::Describe(Record<CityTourPickupPipoPoolInfo>& record) {
    record.Field("PerkpipoKey", &CityTourPickupPipoPoolInfo::PerkPipoKey)
        .With(TV::TableKeyRef<PerkPipoDetailTable>(), TV::Required());
}

const RegisterSettingsRecord<CityTourSettings> registeredCityTourSettings(7, "CityTour_Setting");
const RegisterTable<CityTourRewardTable> registeredCityTourRewardTable(94, "CityTour_Reward");
const RegisterTable<CityTourBoxDesignTable> registeredCityTourBoxDesignTable(95, "CityTour_BoxDesign");
const RegisterTable<CityTourBoxTable> registeredCityTourBoxTable("CityTour_Box");
const RegisterTable<CityTourPickupPipoPoolTable> registeredCityTourPickupPipoPoolTable("CityTour_PickupPipoPool");

}
