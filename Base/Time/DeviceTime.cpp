/*
 * Reads the wall clock once, on the first call, and from then on adds the growth of the boot clock
 * to it.
 */
#include "Base/Time/DeviceTime.h"

#include <ctime>

namespace Nimb::Base {

namespace {

std::int64_t MillisecondsSinceBoot() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return std::int64_t{time.tv_sec} * 1000 + time.tv_nsec / 1'000'000;
}

}

DateTime DeviceTime() {
    static const std::int64_t boot = DateTime::UtcNow().Milliseconds() - MillisecondsSinceBoot();
    return DateTime::FromMilliseconds(boot + MillisecondsSinceBoot(), DateTimeKind::Utc);
}

}
