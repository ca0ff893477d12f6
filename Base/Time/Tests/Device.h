/*
 * Points the engine's persistent data at a temporary folder for the length of a suite and clears
 * the preferences after each test, so no test sees what another has stored.
 */
#pragma once

#include <filesystem>

#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Base {

// A device on which nothing is stored yet.
class DeviceTest : public Engine::FrameTest {
protected:
    static void SetUpTestSuite() {
        // The process id keeps test programs that run at the same time out of each other's folder.
        folder = std::filesystem::temp_directory_path() / ("lumaret-time-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder);
        Engine::Paths::SetPersistentData(folder);
    }
    static void TearDownTestSuite() { std::filesystem::remove_all(folder); }
    void TearDown() override {
        FrameTest::TearDown();
        // Comes after the base teardown, so that anything stored during it is wiped as well.
        Engine::PlayerPreferences::DeleteAll();
        Engine::PlayerPreferences::Save();
    }
    static inline std::filesystem::path folder;
};

}
