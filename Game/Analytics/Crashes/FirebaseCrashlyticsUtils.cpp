/*
 * Passes errors to Crashlytics from three sources: the terminate handler, a log listener and the
 * fallbacks for unknown time zones. RegisterEventHandler connects them once. The terminate handler
 * and fallbacks that were there before are kept and still called. The setters add details to the
 * reports and do not depend on the registration.
 */
#include "Game/Analytics/Crashes/FirebaseCrashlyticsUtils.h"

#include <exception>

#include "Base/Types/TimeZoneProvider.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/StackTrace.h"
#include "Engine/Native/Crashes/Crashlytics.h"
#include "Framework/System/Versions/VersionUtils.h"
#include "Network/Requests/EndpointSet.h"

namespace Nimb::Game {

namespace {

std::terminate_handler& PreviousTerminateHandler() {
    static std::terminate_handler handler = nullptr;
    return handler;
}

[[noreturn]] void HandleUnhandledException() {
    // Null when std::terminate was called without an exception in flight; then there is nothing to
    // record.
    if (const std::exception_ptr error = std::current_exception()) {
        Crashlytics::RecordException(DescribeError(error), StackTrace());
    }
    if (PreviousTerminateHandler()) PreviousTerminateHandler()();
    // A terminate handler must not return, so this ends the process if the earlier handler is
    // missing or comes back.
    std::abort();
}

void HandleLogMessageReceived(const LogLine& line) {
    if (line.Kind == LogKind::Error || line.Kind == LogKind::Exception) {
        Crashlytics::RecordException(line.Text, line.StackTrace);
    }
}

// Whoever answered before still hears of it.
template <class Argument, class Answer>
void AddFallback(std::function<Answer(Argument)>& slot, std::function<Answer(Argument)> fallback) {
    // The earlier function moves into the new one and is called first, but its answer is dropped
    // and the fallback's counts. Each further call adds another layer.
    slot = [earlier = std::move(slot), fallback = std::move(fallback)](Argument argument) {
        if (earlier) earlier(argument);
        return fallback(argument);
    };
}

void RegisterTimeZoneFallbacks() {
    using namespace TimeZoneProvider;
    // The template arguments are spelled out because they cannot be deduced from a lambda.
    AddFallback<std::string_view, std::uint16_t>(
        Fallback_StringToCustomTimeZoneCodeConverter, [](std::string_view name) -> std::uint16_t {
            Crashlytics::RecordException("HandleFallback_StringToCustomTimeZoneCodeConverter", std::string(name));
            return 0;
        });
    AddFallback<std::uint16_t, std::string>(
        Fallback_CustomTimeZoneCodeToStringConverter, [](std::uint16_t code) -> std::string {
            Crashlytics::RecordException("HandleFallback_CustomTimeZoneCodeToStringConverter", std::to_string(code));
            return {};
        });
}

struct CrashHooks {
    bool IsRegistered = false;
    std::unique_ptr<Log::Listener> LogListener;
};

}

void FirebaseCrashlyticsUtils::RegisterEventHandler() {
    auto& hooks = CorvishSDK::State<CrashHooks>();
    // A second pass would wrap the time zone fallbacks again and report an unknown zone twice.
    if (std::exchange(hooks.IsRegistered, true)) return;
    // If the handler were stored as its own predecessor, it would call itself without end.
    if (std::get_terminate() != &HandleUnhandledException) {
        PreviousTerminateHandler() = std::set_terminate(&HandleUnhandledException);
    }
    RegisterTimeZoneFallbacks();
    hooks.LogListener = std::make_unique<Log::Listener>(&HandleLogMessageReceived);
}

void FirebaseCrashlyticsUtils::SetUserId(const Mid& mid) {
    Crashlytics::SetUserId(mid.ToString());
    Crashlytics::SetCustomKey("Mid", mid.ToString());
}

void FirebaseCrashlyticsUtils::SetEndpoint(const Network::IApiEndpointSet& endpointSet) {
    Crashlytics::SetCustomKey("Endpoint_API_Game", endpointSet.GameApi().ToString());
}

void FirebaseCrashlyticsUtils::SetDetailVersionInfo() {
    // Each description becomes a key of its own, so reports can be told apart by version. The
    // engine version is left out.
    for (const auto& [key, value] : VersionUtils::GetDescriptions(VersionUtils::EngineVersion::LeftOut)) {
        Crashlytics::SetCustomKey(key, value);
    }
}

}
