/*
 * Sends a regular pulse event at an interval from the remote config, and measures named spans of
 * time that leave out the time the application is paused. StartPulse starts at most one endless
 * BeatAsync, remembered in the shared Pulse. ElapsedTimeChecker keeps one Stopwatch for each name;
 * OnStart subscribes to the application's pauses, and HandlePause then stops and restarts the
 * running ones through the same Pause and Resume that callers use.
 */
#include "CorvishSDK/Telemetry/Timers.h"

#include <algorithm>

#include "CorvishSDK/Core/RemoteConfigManager.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Engine/Frame/Application.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::CorvishSDK {

namespace {

const RegisterComponent<ElapsedTimeChecker> registeredElapsedTimeChecker;

struct Pulse {
    bool IsBeating = false;
};

Task<> BeatAsync(std::int64_t interval) {
    // Only the waiting is clamped. The event and the log line report the interval as it was
    // configured.
    const std::int64_t wait =
        std::clamp(interval, PulseEmitter::HeartbeatIntervalMin, PulseEmitter::HeartbeatIntervalMax);
    Log::LF("StartPulse: intervalMilliSec={0}", interval);
    while (true) {
        Breadcrumb::Track(Breadcrumb::Mid(), "pulse", {{"interval", interval}}, {.Source = EventSource::Sdk});
        co_await Delay(static_cast<double>(wait) / 1000, DelayClock::RealTime);
    }
}

}

void PulseEmitter::StartPulse() {
    auto& pulse = State<Pulse>();
    if (pulse.IsBeating) return;
    RemoteConfigManager::SetInAppDefault("pulse_interval", std::int64_t{0});
    try {
        const std::int64_t interval = RemoteConfigManager::GetLong("pulse_interval");
        // The default of 0 means no pulse. The flag is still unset here, so a later call can start
        // it once the config has a value.
        if (interval < 1) return;
        pulse.IsBeating = true;
        BeatAsync(interval);
    } catch (const std::exception&) {
        Log::E("Cannot Find Pulse Interval in RemoteConfig");
    }
}

double ElapsedTimeChecker::Stopwatch::Elapsed() const {
    // With 2 seconds gathered, a start at 10 and the clock at 13, this gives 5. A resting
    // stopwatch gives just the 2.
    return Seconds + (IsRunning() ? Time::RealNow() - RunsSince : 0);
}

void ElapsedTimeChecker::OnStart() {
    _paused = Application::OnPause().Subscribe([this](bool isPaused) { HandlePause(isPaused); });
    IsInitialized = true;
}

void ElapsedTimeChecker::Register(const std::string& name) {
    // A second registration leaves the stopwatch as it is, so its time is not reset.
    if (!_stopwatches.try_emplace(name, Stopwatch{0, Time::RealNow()}).second) {
        Log::EF("The timer {0} is registered already.", name);
    }
}

void ElapsedTimeChecker::Pause(const std::string& name) {
    const auto found = _stopwatches.find(name);
    // Elapsed() is worked out before the assignment, and -1 marks the stopwatch as resting.
    // Pausing twice therefore adds nothing.
    if (found != _stopwatches.end()) found->second = {found->second.Elapsed(), -1};
}

void ElapsedTimeChecker::Resume(const std::string& name) {
    const auto found = _stopwatches.find(name);
    // Resuming a running stopwatch loses no time: what has passed is gathered first, and the count
    // goes on from now.
    if (found != _stopwatches.end()) found->second = {found->second.Elapsed(), Time::RealNow()};
}

bool ElapsedTimeChecker::IsRunning(const std::string& name) const {
    const auto found = _stopwatches.find(name);
    return found != _stopwatches.end() && found->second.IsRunning();
}

std::int64_t ElapsedTimeChecker::GetElapsedTime(const std::string& name) const {
    const auto found = _stopwatches.find(name);
    // Whole milliseconds, with the rest cut off. An unknown name gives 0, just like a timer that
    // has only begun.
    return found == _stopwatches.end() ? 0 : static_cast<std::int64_t>(found->second.Elapsed() * 1000);
}

void ElapsedTimeChecker::HandlePause(bool isPaused) {
    if (!isPaused) {
        // The exchange empties the set, so the next pause starts with a fresh one.
        for (const std::string& name : std::exchange(_backgroundedKeys, {})) Resume(name);
        return;
    }
    // Those that rest already have their own reasons.
    for (const auto& [name, stopwatch] : _stopwatches) {
        if (stopwatch.IsRunning()) _backgroundedKeys.insert(name);
    }
    for (const std::string& name : _backgroundedKeys) Pause(name);
}

void ElapsedTimeChecker::Describe(ComponentRecord<ElapsedTimeChecker>&) {}

}
