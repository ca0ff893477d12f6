/*
 * Declares the time types by name alone, so that headers can refer to them without including their
 * definitions.
 */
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
class TimedCall;
struct GameDate;
struct IClock;
struct IClockAdjustable;
struct IScheduler;
struct ScheduledItemToken;

}
