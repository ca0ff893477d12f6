/*
 * Works out how many draws a player has left today on a machine. The used counts are stored with
 * the time of the last draw and are read as 0 once that day is past; what remains is the limit
 * minus that.
 */
#include "Model/Records/Shops/SpecialBlockGachaRecords.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Model/Records/Shops/IMembershipChecker.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

// Never below 0: a limit of 5 with 7 used gives 0. The upper bound is raised to 0 for a negative
// limit, because std::clamp needs bounds in the right order.
int RemainingDraws(int limit, int used) { return std::clamp(limit - used, 0, std::max(limit, 0)); }

}

SpecialBlockGachaDailyLimitRecord::SpecialBlockGachaDailyLimitRecord(
    const Protocol::ProtoGachaSpecialBlockMachineInfo& info)
    : MachineKey(info.blockmachinekey()),
      DailyFreeGachaCount(info.dailygachacount()),
      DailyAdvertisementGachaCount(info.dailyadvertisementgachacount()),
      LastGachaTime(info.lastgachatime()) {}

bool SpecialBlockGachaDailyLimitRecord::IsExpiredDailyCount(const Calendar& calendar) const {
    return calendar.GetDateOf(LastGachaTime).IsPastThan(calendar.Today());
}

int SpecialBlockGachaDailyLimitRecord::GetDailyFreeGachaCount(const Calendar& calendar) const {
    // The stored count is left alone. With 3 draws used yesterday and a limit of 5, this gives 0
    // today and all 5 remain.
    return IsExpiredDailyCount(calendar) ? 0 : DailyFreeGachaCount;
}

int SpecialBlockGachaDailyLimitRecord::GetDailyAdvertisementGachaCount(const Calendar& calendar) const {
    return IsExpiredDailyCount(calendar) ? 0 : DailyAdvertisementGachaCount;
}

SpecialBlockGachaDailyLimitRecord::Draws SpecialBlockGachaDailyLimitRecord::GetRemainDailyGachaCount(
    const Calendar& calendar, const SpecialBlockGachaMachineInfo& machine, const IMembershipChecker& checker) const {
    // Free draws are limited by the checker, which adds the membership's bonus. Advertisement
    // draws are limited by the machine alone, and a machine without such a limit offers none.
    return {
        RemainingDraws(checker.GetBlockGachaDailyAvailableCountWithBonus(machine), GetDailyFreeGachaCount(calendar)),
        RemainingDraws(machine.DailyAdvertisementCount.value_or(0), GetDailyAdvertisementGachaCount(calendar))};
}

SpecialBlockGachaDailyLimitRecordSet::SpecialBlockGachaDailyLimitRecordSet(
    const Protocol::ProtoGetGachaPickUpInfoRes& response) {
    for (const auto& info : response.gachamachineinfolist()) {
        _dict.Add(SpecialBlockMachineKey(info.blockmachinekey()), SpecialBlockGachaDailyLimitRecord(info));
    }
}

SpecialBlockGachaDailyLimitRecord& SpecialBlockGachaDailyLimitRecordSet::operator[](SpecialBlockMachineKey key) {
    // TryAdd gives back the entry that is already there, so an existing record keeps its counts.
    return *_dict.TryAdd(key, SpecialBlockGachaDailyLimitRecord(key)).first;
}

SpecialBlockTutorialGachaRecord::SpecialBlockTutorialGachaRecord(
    const Protocol::ProtoGetTutorialGachaPickUpInfoRes& response)
    : IsCompleteTutorialGacha(response.iscompletetutorialgacha()) {}

}
