/*
 * Measures the steps of a frame by subscribing to the event of each one. Reach adds the time since
 * the previous call to the step that has just come, and the last step writes the record and clears
 * the sums. With seven steps a record has 8 + 7 * 4 = 36 bytes.
 */
#include "Engine/Frame/Profiler.h"

#include <array>
#include <chrono>
#include <fstream>
#include <memory>

#include "Engine/Core/Errors.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

using ProfilerClock = std::chrono::steady_clock;
// Relies on Draw being the last value of the enum.
constexpr std::size_t stepCount = static_cast<std::size_t>(FrameLoop::Step::Draw) + 1;

class Recording {
public:
    explicit Recording(const std::filesystem::path& file) : _file(file, std::ios::binary) {
        if (!_file) throw IoException("The profiler cannot write " + file.string());
        for (std::size_t step = 0; step < stepCount; ++step) {
            _steps += FrameLoop::On(static_cast<FrameLoop::Step>(step)).Subscribe([this, step] { Reach(step); });
        }
    }

private:
    // Physics may come several times in a frame, or not at all.
    void Reach(std::size_t step) {
        const ProfilerClock::time_point now = ProfilerClock::now();
        // Added up rather than set, and a step that did not come stays at 0.
        _milliseconds[step] += std::chrono::duration<float, std::milli>(now - std::exchange(_last, now)).count();
        if (step + 1 < stepCount) return;
        const std::int64_t frame = Time::FrameNumber();
        _file.write(reinterpret_cast<const char*>(&frame), sizeof frame);
        _file.write(reinterpret_cast<const char*>(_milliseconds.data()), sizeof _milliseconds);
        _milliseconds = {};
    }

    std::ofstream _file;
    std::array<float, stepCount> _milliseconds{};
    ProfilerClock::time_point _last = ProfilerClock::now();
    // Declared last and so destroyed first: no step can reach a recording whose file is already
    // closed.
    Subscriptions _steps;
};

std::unique_ptr<Recording> recording;

}

void Profiler::Start(const std::filesystem::path& file) {
    // Closes the old file before the new one is opened, which may be the same.
    Stop();
    recording = std::make_unique<Recording>(file);
}

void Profiler::Stop() { recording.reset(); }

}
