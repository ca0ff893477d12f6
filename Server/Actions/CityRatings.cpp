/*
 * Gives each player a daily list of up to nine villages, takes a score for each in turn, and
 * rewards every complete round of three. The list in the player's save is the whole state: scored
 * villages stand at its front, so their number is also the index of the next one. Renew has to
 * fill the list before Rate can score it, and TakeRoundRewards pays for the rounds that are
 * complete. What is not taken on its day goes out by mail when the next list is made.
 */
#include <algorithm>
#include <optional>

#include "Data/Tables/Cities/CityRatingTables.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Draws.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Letters.h"
#include "Server/Players/PlayerStore.h"

// Players are shown three villages at a time, and say how much they like them.
namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int citiesOfRound = 3, roundsOfDay = 3, bestScore = 5;

// Beginners have nothing but the site of their home.
bool HasVillage(const Caller& caller, const std::string& mid) {
    // Find gives nothing for a player who is gone, and such a player counts as one without a
    // village.
    const auto player = caller.Players.Find(mid);
    if (!player) return false;
    const auto& buildings = player->world().villagedetailinfo().segments();
    return std::ranges::find(buildings, ProtoSegmentState::Running, &ProtoSegment::state) != buildings.end();
}

// Of those whom the list lacks, one by chance.
std::optional<std::string> FindAnother(const Caller& caller, const ProtoGetCityRatingInfos2Res& ratings) {
    // Works on a copy of all ids, without the caller and those already listed. The shuffle comes
    // before the search, so the first one that fits is a random one, and no more players are
    // looked up than needed.
    std::vector<std::string> others = caller.Players.AllMids();
    std::erase_if(others, [&](const std::string& mid) {
        const auto& cities = ratings.cityratinginfos();
        return mid == caller.Mid || std::ranges::find(cities, mid, &ProtoCityRatingInfo2::mid) != cities.end();
    });
    std::ranges::shuffle(others, Luck());
    const auto found = std::ranges::find_if(others, [&](const std::string& mid) { return HasVillage(caller, mid); });
    return found == others.end() ? std::nullopt : std::optional(*found);
}

void KeepWholeRounds(ProtoGetCityRatingInfos2Res& ratings) {
    auto& cities = *ratings.mutable_cityratinginfos();
    // Cuts the villages that do not fill a round. Of 8 villages, 8 % 3 = 2 go from index 6 on, and
    // of 2 villages none remain. TellTheBest relies on rounds being whole.
    cities.DeleteSubrange(cities.size() - cities.size() % citiesOfRound, cities.size() % citiesOfRound);
}

int CountRated(const ProtoGetCityRatingInfos2Res& ratings) {
    // A score of 0 means not yet rated, as Rate accepts nothing below 1.
    return static_cast<int>(
        std::ranges::count_if(ratings.cityratinginfos(), [](const auto& city) { return city.ratingscore() > 0; }));
}

// What the rounds up to that one have earned, as far as it is not taken.
std::vector<RewardItems> FindUntaken(const Caller& caller, const ProtoGetCityRatingInfos2Res& ratings, int lastRound) {
    std::vector<RewardItems> rewards;
    // If round 1 is taken and lastRound is 3, this collects rounds 2 and 3. With nothing left to
    // take the loop does not run, and a round without a row in the table is passed over.
    for (int round = ratings.lastreceivedrewardcycle() + 1; round <= lastRound; ++round) {
        const auto* reward = caller.Rules.Get<Data::CityRatingStampRewardTable>().TryGet(CityRatingStampCount(round));
        if (reward) rewards.push_back(reward->RewardItems);
    }
    return rewards;
}

// Stamps last for their day.
void SendUntaken(Caller& caller, const ProtoGetCityRatingInfos2Res& ratings) {
    // With 7 villages rated, 7 / 3 = 2 rounds count and the seventh village earns nothing. Each
    // round gets a letter of its own.
    for (const RewardItems& reward : FindUntaken(caller, ratings, CountRated(ratings) / citiesOfRound)) {
        SendMail(caller.Player, "Ratings", Json::Write(reward), caller.Now);
    }
}

void ChooseCities(Caller& caller, ProtoGetCityRatingInfos2Res& ratings) {
    // This also sets the last rewarded round back to 0, so that the new day pays from round 1
    // again.
    ratings.Clear();
    ratings.set_lastresettime(caller.Now.GetValue());
    while (ratings.cityratinginfos_size() < roundsOfDay * citiesOfRound) {
        // Each village is added before the next search, which is how FindAnother avoids
        // duplicates. With five candidates the loop stops at five, and three of them stay.
        const auto next = FindAnother(caller, ratings);
        if (!next) break;
        ratings.add_cityratinginfos()->set_mid(*next);
    }
    KeepWholeRounds(ratings);
}

// Villages are rated in their order, so that one whose owner is gone would block all behind it.
void ReplaceThoseWhoAreGone(Caller& caller, ProtoGetCityRatingInfos2Res& ratings) {
    auto& cities = *ratings.mutable_cityratinginfos();
    for (int i = 0; i < cities.size();) {
        // Rated villages stay even if their owner is gone, because removing one would shift the
        // count that Rate uses as the next index.
        if (cities[i].ratingscore() > 0 || caller.Players.Find(cities[i].mid())) {
            ++i;
        } else if (const auto next = FindAnother(caller, ratings)) {
            cities[i++].set_mid(*next);
        } else {
            // The next village moves to index i, so i must not go up here.
            cities.DeleteSubrange(i, 1);
        }
    }
    KeepWholeRounds(ratings);
}

// Whoever is on a visit meanwhile goes on with the villages that he has.
void Renew(Caller& caller, ProtoGetCityRatingInfos2Res& answer) {
    ProtoGetCityRatingInfos2Res& ratings = *caller.Player.mutable_ratings();
    if (Deeds::IsOfAnotherDay(ratings.lastresettime(), caller.Now)) {
        // Has to come before ChooseCities, which clears the scores and the last rewarded round.
        SendUntaken(caller, ratings);
        ChooseCities(caller, ratings);
    } else {
        ReplaceThoseWhoAreGone(caller, ratings);
    }
    if (ratings.cityratinginfos().empty()) throw Refusal("SVR_ERROR_53602_NOT_ENOUGH_CITY_RATING_CANDIDATE");
    answer = ratings;
}

// Several may share the best score.
void TellTheBest(Caller& caller, const ProtoGetCityRatingInfos2Res& ratings, int lastCity) {
    // For the village at index 5 the end is 6, and the round covers indexes 3 to 5.
    const auto end = ratings.cityratinginfos().begin() + lastCity + 1;
    const std::vector<ProtoCityRatingInfo2> round(end - citiesOfRound, end);
    const int best = std::ranges::max(round, {}, &ProtoCityRatingInfo2::ratingscore).ratingscore();
    for (const ProtoCityRatingInfo2& city : round) {
        if (city.ratingscore() != best) continue;
        caller.Players.Change(city.mid(), [&](Saves::Player& owner) {
            Fame::Tell(caller, owner, Data::SocialEventType::TopCitySelectedInCityRating);
        });
    }
}

void Rate(Caller& caller, const ProtoRateCityReq& request) {
    ProtoGetCityRatingInfos2Res& ratings = *caller.Player.mutable_ratings();
    // One after the other.
    const bool isNext =
        request.cityindex() == CountRated(ratings) && request.cityindex() < ratings.cityratinginfos_size();
    // The index has to equal the number of villages rated so far, so none can be skipped or rated
    // twice. After four scores only index 4 is accepted.
    if (!isNext || request.score() < 1 || request.score() > bestScore) throw Refusal();
    // Stored before the end of the round is handled, since TellTheBest reads this score too.
    ratings.mutable_cityratinginfos(request.cityindex())->set_ratingscore(request.score());
    // Indexes 2, 5 and 8 end a round. The deeds below are therefore counted once for a round and
    // not for each village.
    if (request.cityindex() % citiesOfRound != citiesOfRound - 1) return;
    TellTheBest(caller, ratings, request.cityindex());
    Deeds::CountForever(caller, PlayEventType::CityRatingCompleteCount);
    Deeds::Count(caller, PlayEventType::CityRatingVoteCount);
}

// Of all rounds up to the one that is asked for.
void TakeRoundRewards(Caller& caller, int lastRound, ProtoItemUpdateResult& answer) {
    ProtoGetCityRatingInfos2Res& ratings = *caller.Player.mutable_ratings();
    const int completeRounds = CountRated(ratings) / citiesOfRound;
    // With 7 villages rated and round 1 taken, only round 2 is accepted.
    if (lastRound <= ratings.lastreceivedrewardcycle() || lastRound > completeRounds) throw Refusal();
    Belongings belongings(caller);
    for (const RewardItems& reward : FindUntaken(caller, ratings, lastRound)) belongings.Receive(reward);
    // Moves on only after FindUntaken has read the old value, which marks where the unpaid rounds
    // begin.
    ratings.set_lastreceivedrewardcycle(lastRound);
    answer = belongings.Changes();
}

void AddCityRatings(CallTable& calls) {
    calls.On(Rpcs::GetCityRatingInfos2, [](Caller& caller, const auto&, auto& answer) { Renew(caller, answer); });
    calls.On(Rpcs::RateCity, [](Caller& caller, const auto& request, auto&) { Rate(caller, request); });
    calls.On(Rpcs::ReceiveCityRatingCycleRewards, [](Caller& caller, const auto& request, auto& answer) {
        TakeRoundRewards(caller, request.lastcycleforreceiverewards(), *answer.mutable_itemupdateresult());
    });
}

const RegisterCalls registeredCityRatings(&AddCityRatings);

}

}
