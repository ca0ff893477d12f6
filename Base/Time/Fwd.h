#pragma once

#include "Base/Types/Fwd.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Base {

class Calendar;
class Clock;
class ClockDebugPrefs;
class FlagOwner;
class GameDateConverter;
class ObjectSetFlag;
class Scheduler;
class SubScheduler;
struct GameDate;
struct IClock;
struct IClockAdjustable;
struct IScheduler;
struct ScheduledItemToken;

}
