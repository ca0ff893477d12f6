/*
 * Passes the messages of the SDK on to the engine's log while their switch is on. Information has
 * its own switch, and warnings and errors share the other. The switches come into being at the
 * first use.
 */
#include "CorvishSDK/Core/Log.h"

#include <atomic>

#include "CorvishSDK/Core/QuintarelConfig.h"
#include "Engine/Core/Log.h"

namespace Nimb::CorvishSDK::Log {

namespace {

#ifdef NDEBUG
constexpr bool isDevelopmentBuild = false;
#else
constexpr bool isDevelopmentBuild = true;
#endif

// Other threads write to the log, too.
struct LogSwitches {
    // The environment is looked at once, when the switches are made. A release build outside
    // production starts with information on, and one in production starts without it.
    std::atomic<bool> IsDebugOn = isDevelopmentBuild || QuintarelConfig::GetEnvironment() != Environment::Production;
    std::atomic<bool> IsWarningOn = true;
};

LogSwitches& Switches() {
    static LogSwitches switches;
    return switches;
}

}

bool DebugLogEnabled() { return Switches().IsDebugOn; }
void SetDebugLogEnabled(bool isEnabled) { Switches().IsDebugOn = isEnabled; }
bool WarningLogEnabled() { return Switches().IsWarningOn; }
void SetWarningLogEnabled(bool isEnabled) { Switches().IsWarningOn = isEnabled; }

void L(std::string_view message, const Object* context) {
    if (DebugLogEnabled()) Engine::Log::Info(message, context);
}
void W(std::string_view message, const Object* context) {
    if (WarningLogEnabled()) Engine::Log::Warning(message, context);
}
void E(std::string_view message, const Object* context) {
    if (WarningLogEnabled()) Engine::Log::Error(message, context);
}

}
