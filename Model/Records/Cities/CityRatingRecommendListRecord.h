#pragma once

#include <optional>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Records/Fwd.h"

// Every day, players rate the cities of others. Three cities make a round.
namespace Nimb::Model {

struct CityRatingInfo {
    // The owner of the city.
    Base::Mid Mid;
    std::optional<CityRatingScore> RatingScore;
};

enum class CityRatingRoundState {
    // Before the first city of a round.
    Ready,
    Progressing,
    // All cities are rated.
    End,
};

class CityRatingRecommendListRecord {
public:
    CityRatingRecommendListRecord() = default;
    explicit CityRatingRecommendListRecord(const Protocol::ProtoGetCityRatingInfos2Res& response) { Set(response); }
    static CityRatingRecommendListRecord CreateEmpty() { return {}; }

    void Set(const Protocol::ProtoGetCityRatingInfos2Res& response);
    // Cities are rated in their order. Throws an IndexOutOfRangeException.
    void Rate(CityRatingSlotIndex index, CityRatingScore score);
    void SetLastRoundForReceiveRewards(int round) { _lastRoundForReceiveRewards = round; }

    // Throws an IndexOutOfRangeException.
    const CityRatingInfo& operator[](CityRatingSlotIndex index) const;
    UtcTime LastResetUtcTimeMilliSec() const { return _lastResetUnixTimeMilliSec; }
    CityRatingSlotIndex CurrentSlotToRate() const { return CityRatingSlotIndex(_currentSlotIndex); }
    int LastRewardReceivedRound() const { return _lastRoundForReceiveRewards; }

    bool NotEnoughCities() const { return _cityRatingInfo.empty(); }
    // Counted from 1.
    int CurrentRound() const { return _currentSlotIndex / SlotsPerRound + 1; }
    bool IsRatingCompleted() const { return _currentSlotIndex >= SlotCount(); }
    CityRatingRoundState GetRoundState() const;
    // After the last city, those of the last whole round. Fewer when there are not enough cities for one.
    std::vector<CityRatingSlotIndex> GetCurrentRoundSlots() const;
    // Whether other cities are to be rated by now.
    bool IsEnd(const Calendar& calendar) const;

private:
    static constexpr int SlotsPerRound = 3;

    int SlotCount() const { return static_cast<int>(_cityRatingInfo.size()); }

    std::vector<CityRatingInfo> _cityRatingInfo;
    UtcTime _lastResetUnixTimeMilliSec;
    // The first city that is not rated yet.
    int _currentSlotIndex = 0;
    int _lastRoundForReceiveRewards = 0;
};

}
