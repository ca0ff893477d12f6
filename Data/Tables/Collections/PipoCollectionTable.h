#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Seasons/SeasonTables.h"

namespace Nimb::Data {

struct CompleteRewardInfo {
    Base::RewardItems RewardItems;

    static void Describe(Record<CompleteRewardInfo>& record);
};

// For Pipos of a collection whose levels add up to so much.
struct PipoCollectionLevelRewardInfo {
    Level SumOfPipoLevel;
    Base::RewardItems RewardItems;

    static void Describe(Record<PipoCollectionLevelRewardInfo>& record);
};

// A set of Pipos to collect.
struct PipoCollectionInfo {
    PipoCollectionKey Key;
    TextKey Name;
    int SortOrder = 0;
    std::optional<Base::SeasonKey> SeasonKey;
    // While the collection is marked as new.
    AvailableDateTerm UpdateLabelTerm;
    std::vector<PerkKey> PerkEntry;
    std::string ThumbnailImageAsset, DetailPopupImageAsset;
    Data::CompleteRewardInfo CompleteRewardInfo;
    std::vector<PipoCollectionLevelRewardInfo> LevelRewardInfos;

    // More Pipos will come.
    bool IsIncomplete() const { return PerkEntry.size() < 5; }
    bool IsSeasonal() const { return SeasonKey.has_value(); }
    const RewardItems& CompleteRewardItems() const { return CompleteRewardInfo.RewardItems; }
    // Null for a collection that stays.
    const SeasonInfo* TryGetSeasonInfo(const SeasonTable& seasons) const;
    bool CheckUpdateLabel(UtcTime time) const;
    static void Describe(Record<PipoCollectionInfo>& record);
};

// In the order of display.
class PipoCollectionTable : public SimpleKeyValueTable<PipoCollectionTable, PipoCollectionInfo> {
public:
    explicit PipoCollectionTable(std::vector<PipoCollectionInfo> rows);
};

}
