#pragma once

#include "Base/Types/Fwd.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Base {

class Calendar;
class Clock;
class ClockDebugPrefs;
class GameDateConverter;
class Scheduler;
class SubScheduler;
struct GameDate;
struct IClock;
struct IClockAdjustable;
struct IScheduler;
struct ScheduledItemToken;

}
