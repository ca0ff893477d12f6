/*
 * Declares the event types by name only, so that headers can use them through pointers and
 * references without including their definitions.
 */
#pragma once

#include "Features/Collections/Fwd.h"
#include "Features/Dialogues/Fwd.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Data {
class EventAttendanceGroupTable;
class EventAttendanceMemberInfo;
class EventAttendanceMemberTable;
class EventDataInfo;
class EventDataTable;
class EventMissionGroupInfo;
class EventMissionGroupTable;
class EventMissionMemberInfo;
class EventMissionMemberTable;
class EventTabTable;
struct EventMissionDialogInfo;
struct EventTabInfo;
struct EventTableContainer;
}
namespace Nimb::Framework {
class UICompleteBadge;
}
namespace Nimb::Network {
struct IEventApi;
}

// What goes on for some days: missions, presents for coming back, and news.
namespace Nimb::Game {

class EventConditionChecker;
class EventDotService;
class EventMemberItemBuilder;
class EventPagePresenter;
class EventPageProvider;
class EventPanelOpener;
class EventPanelServant;
class UIEventMissionCellPresenter;
class UIEventRewardCellPresenter;
// Without a stated base this enum is int, so it is complete here and can be held by value; its
// definition has to keep int.
enum class EventMemberState;
struct EventAttendanceGroupItem;

}
