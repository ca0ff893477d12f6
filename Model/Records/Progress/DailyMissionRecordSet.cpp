/*
 * Holds daily mission progress by mission key, along with two flags for the rewards given for all
 * missions together. The server's answer fills it, and AddAmount and Update change single
 * missions. Reset empties it but leaves CreatedTime alone, which has its own UpdateCreateTime.
 */
#include "Model/Records/Progress/DailyMissionRecordSet.h"

#include <algorithm>

#include "Model/Records/Progress/CollectingBookRewardRecord.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

DailyMissionRecord::DailyMissionRecord(const Protocol::ProtoDailyMission3ProgressInfo& info)
    : Key(info.dailymissionkey()),
      CompleteCount(info.completecount()),
      ReceivedCompleteReward(info.receivecompletereward()) {}

DailyMissionRecordSet::DailyMissionRecordSet(const Protocol::ProtoGetDailyMission3InfoRes& response)
    : ReceivedFreeAllCompleteReward(response.receivedfreeallcompleterewardyn()),
      ReceivedSpecialAllCompleteReward(response.receivedpaidallcompleterewardyn()),
      CreatedTime(response.createunixtimemillisec()) {
    for (const auto& info : response.progresslist())
        _dict.Add(DailyMissionKey(info.dailymissionkey()), DailyMissionRecord(info));
}

DailyMissionRecord& DailyMissionRecordSet::operator[](DailyMissionKey key) {
    // A mission that the server did not list starts with a count of 0, which lets AddAmount work
    // on an unknown key.
    return *_dict.TryAdd(key, DailyMissionRecord(key)).first;
}

std::pair<int, int> DailyMissionRecordSet::GetProgress() const {
    const auto paid =
        std::ranges::count_if(_dict, [](const auto& entry) { return entry.second.ReceivedCompleteReward; });
    // With three missions of which one has paid, the result is {1, 3}; with none it is {0, 0}.
    return {static_cast<int>(paid), static_cast<int>(_dict.Count())};
}

void DailyMissionRecordSet::Reset() {
    _dict.Clear();
    ReceivedFreeAllCompleteReward = ReceivedSpecialAllCompleteReward = false;
}

void DailyMissionRecordSet::UpdateReceivedReward(bool free, bool special) {
    // A false argument leaves the flag as it is; Reset is what turns it off.
    ReceivedFreeAllCompleteReward |= free;
    ReceivedSpecialAllCompleteReward |= special;
}

}
