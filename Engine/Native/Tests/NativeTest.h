/*
 * Gives the native tests their fixture and a delegate that remembers its callbacks. The fixture
 * points persistent data and pictures at a temporary folder and removes it afterwards. A test
 * passes a Recorder to native code, steps frames until lines have come in from other threads, and
 * then takes them.
 */
#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include <atomic>
#include <fstream>
#include <mutex>
#include <thread>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Button.h"
#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

using Lines = std::vector<std::string>;

// Writes down what the game is called back with, on whatever thread.
struct Recorder : NativeObject {
    Recorder() {
        Method("onSucceeded", &Recorder::OnSucceeded);
        Method("onFailed", &Recorder::OnFailed);
        Method("onMaintenance", &Recorder::OnMaintenance);
        // Shares a handler with onFailed, so onError with 1 also reads "failed 1".
        Method("onError", &Recorder::OnFailed);
        Method("onAllowed", &Recorder::OnAllowed);
    }
    void OnSucceeded(const std::string& text) { Add("succeeded " + text); }
    void OnFailed(int code) { Add("failed " + std::to_string(code)); }
    void OnMaintenance(const std::string& text) { Add("maintenance " + text); }
    void OnAllowed() { Add("allowed"); }
    void Add(std::string line) {
        if (std::this_thread::get_id() == main) isOnOtherThread = false;
        const std::lock_guard lock(mutex);
        lines.push_back(std::move(line));
    }
    Lines Take() {
        const std::lock_guard lock(mutex);
        // Leaves an empty list, so each call returns just the lines since the one before.
        return std::exchange(lines, {});
    }

    std::mutex mutex;
    Lines lines;
    // Begins as true and turns false for good with the first line added on the thread that made
    // the recorder.
    std::atomic<bool> isOnOtherThread = true;
    std::thread::id main = std::this_thread::get_id();
};

class NativeTest : public testing::Test {
protected:
    NativeTest() {
        std::filesystem::create_directories(folder);
        Paths::SetPersistentData(folder);
        setenv("XDG_PICTURES_DIR", (folder / "Pictures").c_str(), 1);
    }
    ~NativeTest() override {
        // Comes before the folder is removed, so the frame loop ends while its files still exist.
        FrameLoop::Shutdown();
        std::filesystem::remove_all(folder);
    }

    // The condition is checked before the first frame and once more at the end, so it must have no
    // side effects. After 20 seconds of real time without success the result is false.
    template <class Condition>
    static bool StepUntil(Condition condition) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition() && std::chrono::steady_clock::now() < limit) FrameLoop::Run(0.01f);
        return condition();
    }
    static void Click(const std::string& button) {
        const SceneObject* found = Scenes::FindObject(button);
        // A failed assertion leaves just this function; the calling test goes on.
        ASSERT_NE(nullptr, found) << button;
        found->GetComponent<Button>()->Click();
        FrameLoop::Run(0.01f);
    }
    void Write(const char* file, const std::string& text) const { std::ofstream(folder / file) << text; }

    // The process id keeps test programs that run side by side apart. Tests within one process use
    // the same path in turn.
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("lumaret-native-" + std::to_string(getpid()));
};

}
