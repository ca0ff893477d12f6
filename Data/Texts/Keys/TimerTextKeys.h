/*
 * Declares the text keys under which the layouts of durations are looked up. The first 75 keys are
 * a full grid: five styles, each with the 15 non-empty combinations of day, hour, minute and
 * second. Four further keys at the end stand outside the grid.
 */
#pragma once

#include "Data/Texts/TextKeys.h"

// The layouts of durations, for each style and each set of units that it shows. See TimeSpanFormatter.h.
namespace Nimb::Data {

// A grid name is the style, an underscore and the units from the largest to the smallest, so days
// with seconds are PreferNumber_DaySec. Four units give 2 * 2 * 2 * 2 - 1 = 15 sets, as the empty
// set has no layout. A new style needs 15 names to fill its part of the grid. An entry becomes a
// key such as "$client.Timer.Seconds", so renaming it here changes the key that the tables are
// asked for.
NIMB_TEXT_KEYS(TimerTextKeys, PreferNumber_DayHourMinSec, PreferNumber_DayHourMin, PreferNumber_DayHourSec,
               PreferNumber_DayHour, PreferNumber_DayMinSec, PreferNumber_DayMin, PreferNumber_DaySec, PreferNumber_Day,
               PreferNumber_HourMinSec, PreferNumber_HourMin, PreferNumber_HourSec, PreferNumber_Hour,
               PreferNumber_MinSec, PreferNumber_Min, PreferNumber_Sec, WithUnitOptionalSeconds_DayHourMinSec,
               WithUnitOptionalSeconds_DayHourMin, WithUnitOptionalSeconds_DayHourSec, WithUnitOptionalSeconds_DayHour,
               WithUnitOptionalSeconds_DayMinSec, WithUnitOptionalSeconds_DayMin, WithUnitOptionalSeconds_DaySec,
               WithUnitOptionalSeconds_Day, WithUnitOptionalSeconds_HourMinSec, WithUnitOptionalSeconds_HourMin,
               WithUnitOptionalSeconds_HourSec, WithUnitOptionalSeconds_Hour, WithUnitOptionalSeconds_MinSec,
               WithUnitOptionalSeconds_Min, WithUnitOptionalSeconds_Sec, WithUnitFull_DayHourMinSec,
               WithUnitFull_DayHourMin, WithUnitFull_DayHourSec, WithUnitFull_DayHour, WithUnitFull_DayMinSec,
               WithUnitFull_DayMin, WithUnitFull_DaySec, WithUnitFull_Day, WithUnitFull_HourMinSec,
               WithUnitFull_HourMin, WithUnitFull_HourSec, WithUnitFull_Hour, WithUnitFull_MinSec, WithUnitFull_Min,
               WithUnitFull_Sec, WithUnitFixedCount2_DayHourMinSec, WithUnitFixedCount2_DayHourMin,
               WithUnitFixedCount2_DayHourSec, WithUnitFixedCount2_DayHour, WithUnitFixedCount2_DayMinSec,
               WithUnitFixedCount2_DayMin, WithUnitFixedCount2_DaySec, WithUnitFixedCount2_Day,
               WithUnitFixedCount2_HourMinSec, WithUnitFixedCount2_HourMin, WithUnitFixedCount2_HourSec,
               WithUnitFixedCount2_Hour, WithUnitFixedCount2_MinSec, WithUnitFixedCount2_Min, WithUnitFixedCount2_Sec,
               WithUnitFixedCount1_DayHourMinSec, WithUnitFixedCount1_DayHourMin, WithUnitFixedCount1_DayHourSec,
               WithUnitFixedCount1_DayHour, WithUnitFixedCount1_DayMinSec, WithUnitFixedCount1_DayMin,
               WithUnitFixedCount1_DaySec, WithUnitFixedCount1_Day, WithUnitFixedCount1_HourMinSec,
               WithUnitFixedCount1_HourMin, WithUnitFixedCount1_HourSec, WithUnitFixedCount1_Hour,
               WithUnitFixedCount1_MinSec, WithUnitFixedCount1_Min, WithUnitFixedCount1_Sec, FormatDailyAvailableRemain,
               Minutes, RemainTimeFormat, Seconds);

}
