/*
 * Remembers for each machine how many free and advertisement draws were used and when the last one
 * was. The calendar passed to the getters decides whether those counts still belong to today, so
 * the raw fields must not be taken for today's numbers. The limits are not stored here; they come
 * from the machine's data and from the membership checker when the remaining draws are asked for.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Data {

struct SpecialBlockGachaMachineInfo;

}

// Machines give special blocks; on some, the first draws of a day are free.
namespace Nimb::Model {

struct SpecialBlockGachaDailyLimitRecord {
    struct Draws {
        int Free = 0;
        // For watching an advertisement.
        int Advertisement = 0;

        bool operator==(const Draws&) const = default;
    };

    SpecialBlockMachineKey MachineKey;
    // On the day of the last draw.
    int DailyFreeGachaCount = 0;
    int DailyAdvertisementGachaCount = 0;
    // Says which day both counts belong to. Whoever raises a count has to set this too, or the
    // count is read as 0 when the old time lies on an earlier day.
    UtcTime LastGachaTime;

    SpecialBlockGachaDailyLimitRecord() = default;
    explicit SpecialBlockGachaDailyLimitRecord(SpecialBlockMachineKey key) : MachineKey(key) {}
    explicit SpecialBlockGachaDailyLimitRecord(const Protocol::ProtoGachaSpecialBlockMachineInfo& info);

    bool IsExpiredDailyCount(const Calendar& calendar) const;
    // How many were used today, not how many are left.
    int GetDailyFreeGachaCount(const Calendar& calendar) const;
    int GetDailyAdvertisementGachaCount(const Calendar& calendar) const;
    Draws GetRemainDailyGachaCount(const Calendar& calendar, const SpecialBlockGachaMachineInfo& machine,
                                   const IMembershipChecker& checker) const;
};

class SpecialBlockGachaDailyLimitRecordSet {
public:
    SpecialBlockGachaDailyLimitRecordSet() = default;
    explicit SpecialBlockGachaDailyLimitRecordSet(const Protocol::ProtoGetGachaPickUpInfoRes& response);
    static SpecialBlockGachaDailyLimitRecordSet Empty() { return {}; }

    // Made when it is missing.
    SpecialBlockGachaDailyLimitRecord& operator[](SpecialBlockMachineKey key);

private:
    Dictionary<SpecialBlockMachineKey, SpecialBlockGachaDailyLimitRecord> _dict;
};

struct SpecialBlockTutorialGachaRecord {
    bool IsCompleteTutorialGacha = false;

    SpecialBlockTutorialGachaRecord() = default;
    explicit SpecialBlockTutorialGachaRecord(const Protocol::ProtoGetTutorialGachaPickUpInfoRes& response);
};

}
