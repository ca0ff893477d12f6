#include "Data/Tables/Collections/PipoCollectionTable.h"

namespace Nimb::Data {

void CompleteRewardInfo::Describe(Record<CompleteRewardInfo>& record) {
    record.Field("RewardItems", &CompleteRewardInfo::RewardItems);
}

void PipoCollectionLevelRewardInfo::Describe(Record<PipoCollectionLevelRewardInfo>& record) {
    record.Field("SumOfPipoLevel", &PipoCollectionLevelRewardInfo::SumOfPipoLevel)
        .With(TV::Required(), TV::Range(1, 50));
    record.Field("RewardItems", &PipoCollectionLevelRewardInfo::RewardItems).With(TV::SingleRewardItems());
}

const SeasonInfo* PipoCollectionInfo::TryGetSeasonInfo(const SeasonTable& seasons) const {
    return SeasonKey ? &seasons[*SeasonKey] : nullptr;
}

bool PipoCollectionInfo::CheckUpdateLabel(UtcTime time) const {
    return UpdateLabelTerm.FromTo && UpdateLabelTerm.FromTo->Contains(time);
}

void PipoCollectionInfo::Describe(Record<PipoCollectionInfo>& record) {
    using Info = PipoCollectionInfo;
    record.Field("Key", &Info::Key).With(TV::Required(), TV::Key());
    record.Field("Name", &Info::Name);
    record.Field("SortOrder", &Info::SortOrder).With(TV::Unique(), TV::Required(), TV::PositiveNum());
    record.Field("SeasonKey", &Info::SeasonKey).With(TV::TableKeyRef<SeasonTable>());
    record.Field("UpdateLabelTerm", &Info::UpdateLabelTerm);
    record.Field("PerkEntry", &Info::PerkEntry).With(TV::TableKeyRef<PerkPipoDetailTable>());
    record.Field("ThumbnailImageAsset", &Info::ThumbnailImageAsset).With(TV::CataloguedSprite());
    record.Field("DetailPopupImageAsset", &Info::DetailPopupImageAsset).With(TV::CataloguedSprite());
    record.Field("CompleteReward", &Info::CompleteRewardInfo);
    record.Field("SumOfPipoLevelReward", &Info::LevelRewardInfos);
}

PipoCollectionTable::PipoCollectionTable(std::vector<PipoCollectionInfo> rows)
    : SimpleKeyValueTable(SortRows(std::move(rows), &PipoCollectionInfo::SortOrder)) {}

const RegisterTable<PipoCollectionTable> registeredPipoCollectionTable(84, "PipoCollection_Data");

}
