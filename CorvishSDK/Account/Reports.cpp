#include "CorvishSDK/Account/Reports.h"

#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "CorvishSDK/Telemetry/Timers.h"
#include "Engine/Native/Ads/AppsFlyer.h"

namespace Nimb::CorvishSDK {

namespace Reports {

namespace {

const Breadcrumb::Cause bySdk{.Source = EventSource::Sdk};

}

void Track(std::string_view eventName, Properties properties) {
    Track(Breadcrumb::Mid(), eventName, std::move(properties));
}
void Track(std::string_view mid, std::string_view eventName, Properties properties) {
    Breadcrumb::Track(std::string(mid), std::string(eventName), std::move(properties), bySdk);
}
void Identify(std::string_view eventName, Properties traits) {
    Breadcrumb::Identify(Breadcrumb::Mid(), std::string(eventName), std::move(traits), bySdk);
}
void Screen(std::string_view name, Properties properties) {
    Breadcrumb::Screen(Breadcrumb::Mid(), std::string(name), std::move(properties), bySdk);
}
void Alias(std::string_view mid, std::string_view previousMid) {
    Breadcrumb::Alias(std::string(mid), std::string(previousMid), bySdk);
}
void LogMessage(std::string_view message, Properties fields) {
    Breadcrumb::LogMessage(std::string(message), std::move(fields), EventSource::Sdk);
}
void LogError(std::string_view message, Properties fields) {
    Breadcrumb::LogError(std::string(message), std::move(fields), EventSource::Sdk);
}

void UpdatePlatformContext() { Breadcrumb::UpdatePlatformContext(); }
void ForgetGameServer() { Breadcrumb::SetGameServer(""); }

void Attribute(const std::string& eventName) { AppsFlyer::sendEvent(eventName, {}); }
void Attribute(const std::string& eventName, const std::string& mid) {
    AppsFlyer::setCustomerUserId(mid);
    Attribute(eventName);
}

}

namespace PregameTimer {

namespace {

constexpr const char* timerName = "pregame";

}

void Start() {
    ElapsedTimeChecker* timers = ElapsedTimeChecker::Instance();
    if (!timers) return;
    // The last one may never have come to a login.
    timers->Destroy(timerName);
    timers->Register(timerName);
}
void Pause() {
    if (ElapsedTimeChecker* timers = ElapsedTimeChecker::Instance()) timers->Pause(timerName);
}
void Resume() {
    if (ElapsedTimeChecker* timers = ElapsedTimeChecker::Instance()) timers->Resume(timerName);
}
std::optional<std::int64_t> End() {
    ElapsedTimeChecker* timers = ElapsedTimeChecker::Instance();
    if (!timers || !timers->IsRunning(timerName)) return std::nullopt;
    const std::int64_t milliseconds = timers->GetElapsedTime(timerName);
    timers->Destroy(timerName);
    return milliseconds;
}

}

}
