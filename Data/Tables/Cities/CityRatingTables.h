#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Players visit and like each other's cities. The server picks the cities and pays the rewards by these.
struct CityRatingSettings {
    int AchieveVisitStampLikeCount = 0;
    int LikeAppearanceMaxCount = 0;
    int LikeRewardBlockPiece = 0;
    Level CityRatingPoolLevelMin;
    int CityRatingPoolLikeMinCount = 0;
    int CityRatingPoolAvoidDuplicationHour = 0;
    int CityRatingPoolAttractionCountRatio = 0;
    int CityRatingPoolLikeCountRatio = 0;
    MailPresetKey CityRatingRewardMailPresetKey;

    static void Describe(Record<CityRatingSettings>& record);
};

struct CityRatingStampRewardInfo {
    CityRatingStampCount StampCount;
    Base::RewardItems RewardItems;

    static void Describe(Record<CityRatingStampRewardInfo>& record);
};

class CityRatingStampRewardTable {
public:
    using Row = CityRatingStampRewardInfo;

    explicit CityRatingStampRewardTable(std::vector<CityRatingStampRewardInfo> rows);
    // Null for a count that pays nothing.
    const CityRatingStampRewardInfo* TryGet(CityRatingStampCount count) const { return _dict.Find(count); }

private:
    std::vector<CityRatingStampRewardInfo> _rows;
    RowIndex<CityRatingStampCount, CityRatingStampRewardInfo> _dict;
};

}
