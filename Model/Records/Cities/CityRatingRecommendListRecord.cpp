/*
 * Tracks which cities have been rated and which slot is next. Set rebuilds the list from the
 * server's answer and finds the slot to go on with, Rate moves that slot forward, and the round
 * state and the slots of the round are derived from it by division.
 */
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"

#include <algorithm>

#include "Base/Collections/Lists.h"
#include "Base/Time/Calendar.h"
#include "Protocol/Entities/CityRating.pb.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Model {

namespace {

// The list type is a parameter so that the same check serves constant and changeable lists.
template <class List>
auto& CityAt(List& cities, CityRatingSlotIndex index) {
    if (auto* city = TryGet(cities, index.GetValue())) return *city;
    throw IndexOutOfRangeException("There is no city to rate at " + index.ToString());
}

}

void CityRatingRecommendListRecord::Set(const Protocol::ProtoGetCityRatingInfos2Res& response) {
    _cityRatingInfo.clear();
    for (const auto& info : response.cityratinginfos()) {
        _cityRatingInfo.push_back({.Mid = Mid(info.mid()), .RatingScore = {}});
        // A score of 0 means not rated, so the optional stays empty and the search below can stop
        // there.
        if (info.ratingscore() != 0) _cityRatingInfo.back().RatingScore = CityRatingScore(info.ratingscore());
    }
    _lastResetUnixTimeMilliSec = UtcTime(response.lastresettime());
    const auto unrated = std::ranges::find_if_not(
        _cityRatingInfo, [](const CityRatingInfo& city) { return city.RatingScore.has_value(); });
    // Scores of 4, 5, 0 and 3 give slot 2. If all are rated, the search ends behind the last city
    // and the slot equals the count, which IsRatingCompleted takes as done.
    _currentSlotIndex = static_cast<int>(unrated - _cityRatingInfo.begin());
    _lastRoundForReceiveRewards = response.lastreceivedrewardcycle();
}

void CityRatingRecommendListRecord::Rate(CityRatingSlotIndex index, CityRatingScore score) {
    // Throws for a bad slot before the current one moves.
    CityAt(_cityRatingInfo, index).RatingScore = score;
    _currentSlotIndex = index.GetValue() + 1;
}

const CityRatingInfo& CityRatingRecommendListRecord::operator[](CityRatingSlotIndex index) const {
    return CityAt(_cityRatingInfo, index);
}

CityRatingRoundState CityRatingRecommendListRecord::GetRoundState() const {
    // Must be asked first: after 6 of 6 cities, 6 % 3 is 0 and would pass for Ready.
    if (IsRatingCompleted()) return CityRatingRoundState::End;
    return _currentSlotIndex % SlotsPerRound == 0 ? CityRatingRoundState::Ready : CityRatingRoundState::Progressing;
}

std::vector<CityRatingSlotIndex> CityRatingRecommendListRecord::GetCurrentRoundSlots() const {
    const int lastRound = std::max(SlotCount() / SlotsPerRound - 1, 0);
    // After 6 of 6 cities the division gives round 2, which is held at round 1, so slots 3 to 5
    // are returned. With 2 cities the start is 0 and the loop stops after slot 1.
    const int start = std::min(_currentSlotIndex / SlotsPerRound, lastRound) * SlotsPerRound;
    std::vector<CityRatingSlotIndex> slots;
    for (int slot = start; slot < std::min(start + SlotsPerRound, SlotCount()); ++slot) slots.emplace_back(slot);
    return slots;
}

bool CityRatingRecommendListRecord::IsEnd(const Calendar& calendar) const {
    // Compares dates, not hours: after a reset late on the 4th, this holds from the start of the
    // 5th.
    return calendar.GetDateOf(_lastResetUnixTimeMilliSec).Tomorrow().IsPastOrSameDate(calendar.Today());
}

}
