#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>

#include "CorvishSDK/Core/Singleton.h"
#include "CorvishSDK/Telemetry/Fwd.h"
#include "Engine/Core/Event.h"

namespace Nimb::CorvishSDK {

// Tells the log service now and then that the game still runs, as often as the remote settings want it.
namespace PulseEmitter {

// In milliseconds.
inline constexpr std::int64_t HeartbeatIntervalMin = 30000;
inline constexpr std::int64_t HeartbeatIntervalMax = 600000;

// Does nothing while it beats already, and beats never with an interval of 0.
void StartPulse();

}

// Stopwatches by their names. They rest while the program does.
class ElapsedTimeChecker : public Singleton<ElapsedTimeChecker> {
public:
    static constexpr const char* FullName = "Quintarel.Internal.ElapsedTimeChecker";

    // Starts it. A name that is taken is refused.
    void Register(const std::string& name);
    void Pause(const std::string& name);
    void Resume(const std::string& name);
    void Destroy(const std::string& name) { _stopwatches.erase(name); }
    bool IsRunning(const std::string& name) const;
    // In milliseconds; 0 for an unknown name.
    std::int64_t GetElapsedTime(const std::string& name) const;

    void OnStart() override;
    static void Describe(ComponentRecord<ElapsedTimeChecker>& record);

private:
    struct Stopwatch {
        double Seconds = 0;
        // Below 0 while it rests.
        double RunsSince = -1;

        bool IsRunning() const { return RunsSince >= 0; }
        double Elapsed() const;
    };

    void HandlePause(bool isPaused);

    std::map<std::string, Stopwatch> _stopwatches;
    std::set<std::string> _backgroundedKeys;
    Subscription _paused;
};

}
