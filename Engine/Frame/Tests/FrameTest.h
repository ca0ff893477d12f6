#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Frame/FrameLoop.h"

namespace Nimb::Engine {

// Steps through frames without a window, and hears the log.
class FrameTest : public testing::Test {
protected:
    void TearDown() override { FrameLoop::Shutdown(); }

    static void Frames(int count = 1, float seconds = 0.1f) {
        while (count-- > 0) FrameLoop::Run(seconds);
    }
    std::string TakeLog() { return _log.Take(); }

private:
    HeardLog _log;
};

}
