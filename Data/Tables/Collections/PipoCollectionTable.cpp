/*
 * Describes the Pipo collections with their rewards and puts them in display order. A collection
 * may have a season and a term for its update label, and both checks handle their absence without
 * an error.
 */
#include "Data/Tables/Collections/PipoCollectionTable.h"

namespace Nimb::Data {

void CompleteRewardInfo::Describe(Record<CompleteRewardInfo>& record) {
    record.Fields<&CompleteRewardInfo::RewardItems>();
}

void PipoCollectionLevelRewardInfo::Describe(Record<PipoCollectionLevelRewardInfo>& record) {
    using Self = PipoCollectionLevelRewardInfo;
    // The sum has to lie between 1 and 50, so a longer level track needs a wider range here.
    record.Field<&Self::SumOfPipoLevel>().With(TV::Required(), TV::Range(1, 50));
    record.Field<&Self::RewardItems>().With(TV::SingleRewardItems());
}

const SeasonInfo* PipoCollectionInfo::TryGetSeasonInfo(const SeasonTable& seasons) const {
    // The season is optional, and null means that the collection has none. The pointer refers to
    // what the given table returns, so it must not be kept longer than that table.
    return SeasonKey ? &seasons[*SeasonKey] : nullptr;
}

bool PipoCollectionInfo::CheckUpdateLabel(UtcTime time) const {
    return UpdateLabelTerm.FromTo && UpdateLabelTerm.FromTo->Contains(time);
}

void PipoCollectionInfo::Describe(Record<PipoCollectionInfo>& record) {
    using Info = PipoCollectionInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Info::Name>();
    // Being unique, the number leaves no ties for the sorting in the constructor.
    record.Field<&Info::SortOrder>().With(TV::Unique(), TV::Required(), TV::PositiveNum());
    record.Field<&Info::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    record.Fields<&Info::UpdateLabelTerm>();
    record.Field<&Info::PerkEntry>().With(TV::TableKeyRef<PerkPipoDetailTable>());
    record.Field<&Info::ThumbnailImageAsset>().With(TV::CataloguedSprite());
    record.Field<&Info::DetailPopupImageAsset>().With(TV::CataloguedSprite());
    // The columns of the two rewards have other names than the members, so renaming a member does
    // not touch the data.
    record.Field("CompleteReward", &Info::CompleteRewardInfo);
    record.Field("SumOfPipoLevelReward", &Info::LevelRewardInfos);
}

// Sorts before the base class takes the rows, so going through the table follows SortOrder and not
// the order of the input.
PipoCollectionTable::PipoCollectionTable(std::vector<PipoCollectionInfo> rows)
    : SimpleKeyValueTable(SortRows(std::move(rows), &PipoCollectionInfo::SortOrder)) {}

const RegisterTable<PipoCollectionTable> registeredPipoCollectionTable("PipoCollection_Data");

}
