/*
 * Adds the offset, which may be negative, to the device's time.
 */
#include "Base/Time/Clock.h"

namespace Nimb::Base {

UtcTime Clock::TranslateDeviceTime(DateTime deviceTime) const {
    return ToUtcTime(deviceTime).After(Milliseconds(AdjustOffsetMs));
}

}
