#include <algorithm>

#include "Data/Tables/Cities/CityRatingTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Draws.h"
#include "Server/Players/PlayerStore.h"

// Players are shown three villages at a time, and say how much they like them.
namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int citiesOfRound = 3, roundsOfDay = 3, bestScore = 5;

void ChooseCities(Caller& caller, ProtoGetCityRatingInfos2Res& ratings) {
    std::vector<std::string> others = caller.Players.AllMids();
    std::erase(others, caller.Mid);
    const int rounds = std::min(static_cast<int>(others.size()) / citiesOfRound, roundsOfDay);
    if (rounds == 0) throw Refusal("SVR_ERROR_53602_NOT_ENOUGH_CITY_RATING_CANDIDATE");
    ratings.Clear();
    ratings.set_lastresettime(caller.Now.GetValue());
    while (ratings.cityratinginfos_size() < rounds * citiesOfRound) {
        const auto next = others.begin() + static_cast<std::ptrdiff_t>(Draw(std::vector<int>(others.size(), 1)));
        ratings.add_cityratinginfos()->set_mid(*next);
        others.erase(next);
    }
}

ProtoGetCityRatingInfos2Res& RatingsOfToday(Caller& caller) {
    ProtoGetCityRatingInfos2Res& ratings = *caller.Player.mutable_ratings();
    if (Deeds::IsOfAnotherDay(ratings.lastresettime(), caller.Now)) ChooseCities(caller, ratings);
    return ratings;
}

int CountRated(const ProtoGetCityRatingInfos2Res& ratings) {
    return static_cast<int>(
        std::ranges::count_if(ratings.cityratinginfos(), [](const auto& city) { return city.ratingscore() > 0; }));
}

void Rate(Caller& caller, const ProtoRateCityReq& request) {
    ProtoGetCityRatingInfos2Res& ratings = RatingsOfToday(caller);
    // One after the other.
    const bool isNext =
        request.cityindex() == CountRated(ratings) && request.cityindex() < ratings.cityratinginfos_size();
    if (!isNext || request.score() < 1 || request.score() > bestScore) throw Refusal();
    ratings.mutable_cityratinginfos(request.cityindex())->set_ratingscore(request.score());
    if (request.cityindex() % citiesOfRound != citiesOfRound - 1) return;
    Deeds::CountForever(caller, PlayEventType::CityRatingCompleteCount);
    Deeds::Count(caller, PlayEventType::CityRatingVoteCount);
}

// Of all rounds up to the one that is asked for.
void TakeRoundRewards(Caller& caller, int lastRound, ProtoItemUpdateResult& answer) {
    ProtoGetCityRatingInfos2Res& ratings = RatingsOfToday(caller);
    if (lastRound <= ratings.lastreceivedrewardcycle() || lastRound * citiesOfRound > CountRated(ratings))
        throw Refusal();
    Belongings belongings(caller);
    for (int round = ratings.lastreceivedrewardcycle() + 1; round <= lastRound; ++round) {
        const auto* reward = caller.Rules.Get<Data::CityRatingStampRewardTable>().TryGet(CityRatingStampCount(round));
        if (reward) belongings.Receive(reward->RewardItems);
    }
    ratings.set_lastreceivedrewardcycle(lastRound);
    answer = belongings.Changes();
}

void AddCityRatings(CallTable& calls) {
    calls.On(Rpcs::GetCityRatingInfos2,
             [](Caller& caller, const auto&, auto& answer) { answer = RatingsOfToday(caller); });
    calls.On(Rpcs::RateCity, [](Caller& caller, const auto& request, auto&) { Rate(caller, request); });
    calls.On(Rpcs::ReceiveCityRatingCycleRewards, [](Caller& caller, const auto& request, auto& answer) {
        TakeRoundRewards(caller, request.lastcycleforreceiverewards(), *answer.mutable_itemupdateresult());
    });
}

const RegisterCalls registeredCityRatings(&AddCityRatings);

}

}
