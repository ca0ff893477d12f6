#pragma once

#include "Base/Time/Fwd.h"
#include "Base/Types/TimeParsing.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Base {

// Turns the device's time into the game's. What time it is now, ClockUtils::Now tells.
struct IClock {
    virtual ~IClock() = default;
    virtual UtcTime TranslateDeviceTime(DateTime deviceTime) const = 0;
};

// How far the game's time is ahead of the device's. Set once at the start, when the server has told its time.
struct IClockAdjustable {
    std::int64_t AdjustOffsetMs = 0;
};

class Clock : public Object, public IClock, public IClockAdjustable {
public:
    using Interfaces = Types<IClock, IClockAdjustable>;

    UtcTime TranslateDeviceTime(DateTime deviceTime) const override;
};

// Stands still.
struct FixedClock : IClock {
    explicit FixedClock(UtcTime time) : Time(time) {}
    static FixedClock HourSinceEpoch(int hourSinceEpoch) { return FixedClock(UtcTime().After(Hours(hourSinceEpoch))); }

    UtcTime TranslateDeviceTime(DateTime) const override { return Time; }

    UtcTime Time;
};

}
