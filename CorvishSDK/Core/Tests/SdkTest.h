/*
 * Gives a test its own folder for persistent data, a record of the log lines and a frame loop that
 * is stepped by hand. The constructor points the paths at the folder before the test body runs,
 * and the destructor clears preferences and state before it removes the folder. A test calls
 * Restart to play a new start of the program on the same device.
 */
#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::CorvishSDK {

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// A device that has never seen the game.
class SdkTest : public testing::Test {
protected:
    SdkTest() {
        std::filesystem::create_directories(folder);
        Paths::SetPersistentData(folder);
    }
    ~SdkTest() override {
        PlayerPreferences::DeleteAll();
        Restart();
        std::filesystem::remove_all(folder);
    }

    // What the device keeps stays.
    static void Restart() {
        FrameLoop::Shutdown();
        States::Reset();
    }
    template <class Condition>
    static bool StepUntil(Condition condition) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition() && std::chrono::steady_clock::now() < limit) FrameLoop::Run(0.01f);
        // Asks once more, so that a condition met by the last frame still counts when the time has
        // run out.
        return condition();
    }
    std::filesystem::path Write(const std::filesystem::path& file, const std::string& text) const {
        std::filesystem::create_directories((folder / file).parent_path());
        std::ofstream(folder / file) << text;
        return folder / file;
    }
    bool WasLogged(std::string_view text) const {
        return std::ranges::any_of(log, [&](const std::string& line) { return line.find(text) != std::string::npos; });
    }

    // The process id keeps test programs that run side by side out of each other's folders.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("lumaret-sdk-" + std::to_string(getpid()));
    std::vector<std::string> log;

private:
    // Declared after the vector it writes to, so it is made later and destroyed earlier.
    Engine::Log::Listener _listener{[this](const LogLine& line) { log.push_back(line.Text); }};
};

}
