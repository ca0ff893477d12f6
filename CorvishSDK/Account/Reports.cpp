#include "CorvishSDK/Account/Reports.h"

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Guid.h"
#include "Engine/Native/Ads/AppsFlyer.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::CorvishSDK {

namespace Reports {

namespace {

struct RunIds {
    std::string Current = Guid::New().ToString();
    std::string Next = Guid::New().ToString();
};

void Write(std::string_view kind, std::string_view mid, std::string_view name, const Properties& properties) {
    std::string text;
    JsonUtil::EncodeObject(text, properties);
    Log::L("[Reports] " + std::string(kind) + " " + std::string(name) + " " + std::string(mid) + " " + text);
}

const std::string& CurrentMid() { return LoginData::Session().Member().mid; }

}

void Track(std::string_view eventName, Properties properties) { Track(CurrentMid(), eventName, std::move(properties)); }
void Track(std::string_view mid, std::string_view eventName, Properties properties) {
    Write("track", mid, eventName, properties);
}
void Identify(std::string_view eventName, Properties traits) { Write("identify", CurrentMid(), eventName, traits); }
void Screen(std::string_view name, Properties properties) { Write("screen", CurrentMid(), name, properties); }
void Alias(std::string_view mid, std::string_view previousMid) { Write("alias", mid, previousMid, {}); }
void LogMessage(std::string_view message, Properties fields) { Write("info", "", message, fields); }
void LogError(std::string_view message, Properties fields) { Write("error", "", message, fields); }

void UpdatePlatformContext() {}
void UpdateLocaleContext() {}
void ForgetGameServer() {}
void StartPulse() {}

void Attribute(const std::string& eventName) { AppsFlyer::sendEvent(eventName, {}); }
void Attribute(const std::string& eventName, const std::string& mid) {
    AppsFlyer::setCustomerUserId(mid);
    Attribute(eventName);
}

std::string FgsId() { return State<RunIds>().Current; }
std::string ReservedFgsId() { return State<RunIds>().Next; }

}

namespace PregameTimer {

namespace {

struct Stopwatch {
    bool IsStarted = false;
    // Null while it rests.
    std::optional<double> RunsSince;
    double Seconds = 0;
};

}

void Start() { State<Stopwatch>() = {.IsStarted = true, .RunsSince = Time::RealNow()}; }
void Pause() {
    auto& watch = State<Stopwatch>();
    if (watch.RunsSince) watch.Seconds += Time::RealNow() - *std::exchange(watch.RunsSince, std::nullopt);
}
void Resume() {
    auto& watch = State<Stopwatch>();
    if (watch.IsStarted && !watch.RunsSince) watch.RunsSince = Time::RealNow();
}
std::optional<std::int64_t> End() {
    auto& watch = State<Stopwatch>();
    if (!watch.RunsSince) return std::nullopt;
    Pause();
    return static_cast<std::int64_t>(std::exchange(watch, {}).Seconds * 1000);
}

}

}
