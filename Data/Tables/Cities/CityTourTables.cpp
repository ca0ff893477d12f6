/*
 * Describes the tables of the city tour and answers two questions from them: how many boxes a
 * number of tickets brings, and which box design is shown at a given time. The reward table copies
 * the box counts out of its rows and keeps nothing else, while the design table searches its rows
 * on each call. The last two tables are described and declared, but their classes drop the rows.
 */
#include "Data/Tables/Cities/CityTourTables.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

// Chances are written as 0 to 100, not as 0 to 1, so a half is 50.
TV::RangeFloat Percent() { return {0, 100}; }

}

void CityTourTutorialInfo::Describe(Record<CityTourTutorialInfo>& record) {
    record.Field<&CityTourTutorialInfo::TutorialPickupPerkPipo>().With(TV::Required(),
                                                                       TV::TableKeyRef<PerkPipoDetailTable>());
}

void CityTourSettings::Describe(Record<CityTourSettings>& record) {
    using S = CityTourSettings;
    // The field is a list, and its keys refer to objects of the village table.
    record.Field<&S::TalkOnlyPipo>().With(TV::Required(), TV::TableKeyRef<VillageInteractionObjectTable>());
    record.Field<&S::OwnedPipoCountForModifyChance>().With(TV::PositiveNum(), TV::Required());
    record.Field<&S::CandidateVillageLikeCount>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&S::CandidateVillageAttractionCount>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&S::CandidateVillageAttractionArea>().With(TV::NonNegativeNum(), TV::Required());
    record.Field<&S::TicketCostConstant_k>().With(TV::Required(), TV::NonNegativeNum());
    record.Field<&S::TicketCostConstant_a>().With(TV::Required(), TV::NonNegativeNum());
    record.Field<&S::TicketCostConstant_b>().With(TV::Required(), TV::NonNegativeNum());
    // A nested record, whose own field is described by CityTourTutorialInfo above.
    record.Field<&S::Tutorial>().With(TV::Required());
}

void CityTourRewardBoxInfo::Describe(Record<CityTourRewardBoxInfo>& record) {
    using Self = CityTourRewardBoxInfo;
    record.Field<&Self::Platinum>().With(TV::Required(), Percent());
    record.Field<&Self::Gold>().With(TV::Required(), Percent());
    record.Field<&Self::Silver>().With(TV::Required(), Percent());
}

void CityTourPipoChangeInfo::Describe(Record<CityTourPipoChangeInfo>& record) {
    using Self = CityTourPipoChangeInfo;
    // One number for each tier here, while the box chances above are lists with a number for each
    // box.
    record.Field<&Self::Platinum>().With(Percent());
    record.Field<&Self::Gold>().With(Percent());
}

void CityTourRewardInfo::Describe(Record<CityTourRewardInfo>& record) {
    using Self = CityTourRewardInfo;
    record.Field<&Self::UsedTicketCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::BoxCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::BoxChance>().With(TV::Required());
    record.Field<&Self::PickupPipoAppearChance>().With(TV::Required(), Percent());
    record.Field<&Self::PipoChance>().With(TV::Required());
    record.Field<&Self::NotOwnedPipoAppearChance>().With(TV::Required(), Percent());
}

CityTourRewardTable::CityTourRewardTable(const std::vector<CityTourRewardInfo>& rows) {
    for (const CityTourRewardInfo& row : IndexRows<CityTourRewardTable>(rows, &CityTourRewardInfo::UsedTicketCount)) {
        // Copies the two numbers, so the map does not depend on the rows, which belong to the
        // caller.
        _boxCounts.emplace(row.UsedTicketCount, row.BoxCount);
    }
}

int CityTourRewardTable::GetBoxCount(Ticket usedTickets) const {
    const auto found = _boxCounts.find(usedTickets);
    // A plain find, since operator[] is not available on a const map and would insert an entry for
    // an unknown number of tickets.
    return found == _boxCounts.end() ? 0 : found->second;
}

void CityTourBoxDesignInfo::Describe(Record<CityTourBoxDesignInfo>& record) {
    using Self = CityTourBoxDesignInfo;
    record.Fields<&Self::Key>();
    // The column and the member have different names, so both are given.
    record.Field("OverrideDesign", &Self::OverrideDateTerm);
    record.Fields<&Self::PlacedAsset, &Self::UIAsset, &Self::IconAsset>();
}

const CityTourBoxDesignInfo* CityTourBoxDesignTable::GetCurrentInfo(UtcTime now) const {
    const CityTourBoxDesignInfo* always = nullptr;
    for (const CityTourBoxDesignInfo& design : *this) {
        const auto& term = design.OverrideDateTerm.FromTo;
        // A design whose term contains the time wins at once, even if one without a term came
        // earlier. Where terms overlap, the first row wins, so the order of the rows matters.
        if (term && term->Contains(now)) return &design;
        // Remembers the first design without a term, but goes on, since a dated one may follow.
        // With an undated row and then one for this week, the second is shown this week and the
        // first at other times.
        if (!term && !always) always = &design;
    }
    return always;
}

void CityTourBoxInfo::Describe(Record<CityTourBoxInfo>& record) {
    using Self = CityTourBoxInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    // The field is a list of keys into the reward table.
    record.Field<&Self::RewardTableKey>().With(TV::Required(), TV::TableKeyRef<RewardTable>());
}

void CityTourPickupPipoPoolInfo::Describe(Record<CityTourPickupPipoPoolInfo>& record) {
    record.Field("PerkpipoKey", &CityTourPickupPipoPoolInfo::PerkPipoKey)
        .With(TV::TableKeyRef<PerkPipoDetailTable>(), TV::Required());
}

const RegisterSettingsRecord<CityTourSettings> registeredCityTourSettings("CityTour_Setting");
const RegisterTable<CityTourRewardTable> registeredCityTourRewardTable("CityTour_Reward");
const RegisterTable<CityTourBoxDesignTable> registeredCityTourBoxDesignTable("CityTour_BoxDesign");
// These use DeclareTable instead of RegisterTable, and their constructors ignore the rows. Code
// that wants to read them has to store them first.
const DeclareTable<CityTourBoxTable> registeredCityTourBoxTable("CityTour_Box");
const DeclareTable<CityTourPickupPipoPoolTable> registeredCityTourPickupPipoPoolTable("CityTour_PickupPipoPool");

}
