/*
 * Checks that OneFlow refuses a second start while a flow runs, and allows the next one after
 * success, cancellation, failure or a throwing start. Answers are completed by hand, so no frames
 * are needed.
 */
#include "Engine/Tasks/OneFlow.h"

#include <gtest/gtest.h>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

TEST(OneFlow, StartsNothingUntilTheLastOneHasEnded) {
    std::vector<CompletionSource<int>> answers;
    OneFlow flow;
    std::function<Task<int>()> ask = [&] {
        answers.emplace_back();
        const Task<int> answer = answers.back().GetTask();
        // Asks for a second start from within the first. The flag is set already, so this returns
        // a completed task; otherwise it would recurse without end.
        EXPECT_TRUE(flow.Run(ask).IsCompleted());
        return answer;
    };
    const std::vector<std::function<void(CompletionSource<int>&)>> ends{
        [](auto& answer) { answer.SetResult(1); }, [](auto& answer) { answer.SetCancelled(); },
        [](auto& answer) { answer.SetException(std::make_exception_ptr(Exception("Refused."))); }};
    for (const auto& end : ends) {
        const std::size_t before = answers.size();
        const Task<> run = flow.Run(ask);
        flow.Run(ask);
        EXPECT_EQ(before + 1, answers.size());
        EXPECT_FALSE(run.IsCompleted());
        end(answers.back());
        EXPECT_EQ(answers.back().GetTask().Status(), run.Status());
        EXPECT_FALSE(flow.IsRunning());
        // Looking at the error marks it as seen, so the refused run is not logged when its task
        // goes.
        run.Error();
    }
}

TEST(OneFlow, GoesOnAfterAFailedStartAndWithoutItsObject) {
    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    auto flow = std::make_unique<OneFlow>();
    // Not a coroutine, so it throws right out of start() into the flow of OneFlow. The returned
    // task is dropped, and with it the unseen error goes to the log.
    flow->Run([]() -> Task<> { throw Exception("No such screen."); });
    EXPECT_NE(std::string::npos, log.find("No such screen."));
    CompletionSource<> closed;
    const Task<> run = flow->Run([&] { return closed.GetTask(); });
    // The flow shares the flag, so it can still clear it after the object is gone.
    flow.reset();
    closed.SetResult();
    EXPECT_EQ(TaskStatus::Succeeded, run.Status());
}

}
