#include "Base/Time/Clock.h"

namespace Nimb::Base {

UtcTime ToUtcTime(DateTime dateTime) { return UtcTime(dateTime.ToUniversalTime().Milliseconds()); }

UtcTime Clock::TranslateDeviceTime(DateTime deviceTime) const {
    return ToUtcTime(deviceTime).After(Milliseconds(AdjustOffsetMs));
}

}
