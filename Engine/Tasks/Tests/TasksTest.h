/*
 * Gives task tests frames that they run by hand and the log as text: each frame sets the time,
 * takes in work from other threads, then runs three phases in order.
 */
#pragma once

#include <gtest/gtest.h>

#include <thread>

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

class TasksTest : public testing::Test {
protected:
    void TearDown() override { FrameTasks::Shutdown(); }

    static void Frame(float delta = 0.1f) {
        Time::BeginFrame(delta);
        FrameTasks::RunFromOtherThreads();
        FrameTasks::RunPhase(FramePhase::PreUpdate);
        FrameTasks::RunPhase(FramePhase::Update);
        FrameTasks::RunPhase(FramePhase::LastPostLateUpdate);
    }
    template <class Awaited>
    static void RunUntilCompleted(const Awaited& task) {
        /* The limit turns a task that never completes into a failed test instead of a hang. */
        for (int i = 0; i < 1'000'000 && !task.IsCompleted(); ++i) {
            Frame(0);
            std::this_thread::yield();
        }
        ASSERT_TRUE(task.IsCompleted());
    }
    static Task<> Note(std::string& log, std::string text, Task<> after) {
        co_await after;
        log += text;
    }

    std::string _log;
    /* Stands after _log, so it is destroyed before the text it writes to. */
    Log::Listener _listener{[this](const LogLine& line) { _log += line.Text; }};
};

}
