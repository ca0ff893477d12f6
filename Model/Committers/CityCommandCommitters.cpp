/*
 * Commits what the server recommends for city tours and city ratings, and what the player then
 * does with it. A tour response is turned into entry records, with guids and box counts worked out
 * here, before the record set takes them. A rating response is passed on to its record as it is,
 * and later commands update progress or rate a city by its index.
 */
#include "Base/Time/Calendar.h"
#include "Base/Types/GuidUtil.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/CityCommands.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Model {

namespace {

class CityTourCommandCommitter : public Object, public ICommandCommitter {
public:
    CityTourCommandCommitter(const UserRecord& user, PreferenceCollection& preferences, const Calendar& calendar,
                             CityTourEntryRecordSet& entries, const CityTourRewardTable& rewards)
        : _user(user), _preferences(preferences), _calendar(calendar), _entries(entries), _rewards(rewards) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const UpdateCityTourResetDayCommand& command) {
                // Keeps the calendar date of the reset instead of its exact time, so what is
                // stored can be compared by day.
                _preferences.LastResetCityTourListDay.Set(_calendar.GetDateOf(command.ResetTime).GetValue());
            }),
            BuildCommitMethod([this](const UpdateCityTourEntryListCommand& command) {
                _entries.Update(ReadEntries(*command.Proto));
            }),
            BuildCommitMethod([this](const UpdateCityTourEntryStateCommand& command) {
                _entries.SetEntryState(command.HostMid, command.CityTourState);
            }),
        };
    }

private:
    // Builds the records without touching _entries, so the set is updated once, with the complete
    // list. A response without tours gives an empty list.
    std::vector<CityTourEntryRecord> ReadEntries(const Protocol::ProtoGetCityTourRecommendListRes& response) const {
        std::vector<CityTourEntryRecord> entries;
        for (const auto& info : response.citytourinfolist()) {
            // The player and the reset time are the same for the whole response, so the position
            // is what tells its guids apart. The size is read before the entry is added: the first
            // tour gets 0, the third gets 2. Reordering or skipping tours would therefore shift
            // the guids that follow.
            const CityTourEntryGuid guid = GuidUtil::CreateCityTourEntryGuid(
                _user.Mid, UtcTime(response.lastresetunixtimemillisec()), static_cast<int>(entries.size()));
            // The response does not supply the box count directly. It is looked up in the reward
            // table by the number of tickets the tour needs.
            entries.emplace_back(guid, info, _rewards.GetBoxCount(Ticket(info.needticket())));
        }
        return entries;
    }

    const UserRecord& _user;
    PreferenceCollection& _preferences;
    const Calendar& _calendar;
    CityTourEntryRecordSet& _entries;
    const CityTourRewardTable& _rewards;
};

const RegisterCommitter<CityTourCommandCommitter> registeredCityTourCommandCommitter;

class CityRatingCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit CityRatingCommandCommitter(CityRatingRecommendListRecord& cities) : _cities(cities) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod(
                [this](const UpdateCityRatingRecommendListCommand& command) { _cities.Set(*command.Proto); }),
            BuildCommitMethod([this](const UpdateCityRatingProgressCommand& command) {
                // The cycle of the command is what the record calls a round.
                _cities.SetLastRoundForReceiveRewards(command.LastCycleForReceiveRewards);
            }),
            BuildCommitMethod(
                [this](const AddCityRatingVoteCommand& command) { _cities.Rate(command.Index, command.Score); }),
        };
    }

private:
    CityRatingRecommendListRecord& _cities;
};

const RegisterCommitter<CityRatingCommandCommitter> registeredCityRatingCommandCommitter;

}

}
