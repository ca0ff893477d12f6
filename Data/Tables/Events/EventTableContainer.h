/*
 * Bundles references to the tables of events, tabs, groups and members so that they can be passed
 * as one; it owns none of them, and they must outlive it.
 */
#pragma once

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// All that the screens of events read.
struct EventTableContainer {
    const Data::EventTabTable& EventTabTable;
    const Data::EventDataTable& EventDataTable;
    const Data::EventMissionMemberTable& EventMissionMemberTable;
    const Data::EventMissionGroupTable& EventMissionGroupTable;
    const Data::EventAttendanceMemberTable& EventAttendanceMemberTable;
    const Data::EventAttendanceGroupTable& EventAttendanceGroupTable;
    const Data::BlueprintVoteGroupTable& BlueprintVoteGroupTable;
};

}
