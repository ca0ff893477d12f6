/*
 * Sets the cost of the frame machinery beside plain calls and loops for three kinds of work: flows
 * that wait for the next frame, component updates and tweens. The flow benchmark drives a single
 * phase, while components and tweens go through FrameLoop::Run. Flows, objects and tweens outlast
 * the statement that starts them, so these benchmarks end with a shutdown.
 */
#include <benchmark/benchmark.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tweens/Tween.h"

namespace Nimb::Engine {
namespace {

constexpr int FlowCount = 100'000;
constexpr int ComponentCount = 10'000;
constexpr int TweenCount = 10'000;

// Never returns by itself and keeps a reference to the counter, so the counter must outlive the
// flow.
Task<> CountFrames(int& frames) {
    while (true) {
        co_await NextFrame();
        ++frames;
    }
}

void CallFunctions(benchmark::State& state) {
    int frames = 0;
    const std::vector<std::function<void()>> functions(FlowCount, [&frames] { ++frames; });
    for ([[maybe_unused]] auto _ : state) {
        for (const auto& function : functions) function();
    }
    state.SetItemsProcessed(state.iterations() * FlowCount);
}

void ResumeFlows(benchmark::State& state) {
    int frames = 0;
    for (int i = 0; i < FlowCount; ++i) CountFrames(frames);
    for ([[maybe_unused]] auto _ : state) {
        Time::BeginFrame(0);
        FrameTasks::RunPhase(FramePhase::Update);
    }
    state.SetItemsProcessed(state.iterations() * FlowCount);
    // Has to come while frames still exists, since the endless flows refer to it.
    FrameTasks::Shutdown();
}

BENCHMARK(CallFunctions)->Name("Resume 100,000 flows, plain calls");
BENCHMARK(ResumeFlows)->Name("Resume 100,000 flows, flows");

struct Counter : Component {
    void OnUpdate() override { ++updates; }
    int updates = 0;
};

// The counters are called through pointers to Component, so the plain version pays for a virtual
// call too.
void CallObjects(benchmark::State& state) {
    std::vector<std::unique_ptr<Component>> counters;
    for (int i = 0; i < ComponentCount; ++i) counters.push_back(std::make_unique<Counter>());
    for ([[maybe_unused]] auto _ : state) {
        for (const auto& counter : counters) counter->OnUpdate();
    }
    state.SetItemsProcessed(state.iterations() * ComponentCount);
}

// Uses up the timing loop of the state, which can run only once. Callers do their setup before it
// and read the iteration count after it.
void RunFrames(benchmark::State& state) {
    for ([[maybe_unused]] auto _ : state) FrameLoop::Run(0.016f);
}

void UpdateComponents(benchmark::State& state) {
    for (int i = 0; i < ComponentCount; ++i) SceneObject::Create<Counter>("Counter");
    RunFrames(state);
    state.SetItemsProcessed(state.iterations() * ComponentCount);
    FrameLoop::Shutdown();
}

BENCHMARK(CallObjects)->Name("Update 10,000 components, plain calls");
BENCHMARK(UpdateComponents)->Name("Update 10,000 components, whole frame");

void BlendValues(benchmark::State& state) {
    std::vector<float> values(TweenCount);
    float progress = 0;
    for ([[maybe_unused]] auto _ : state) {
        // Climbs in steps of 0.001 and starts again at 0 after about 1,000 passes, so the easing
        // sees its whole range.
        progress = progress >= 1 ? 0 : progress + 0.001f;
        for (float& value : values) value = 10 * Evaluate(Ease::OutQuad, progress);
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations() * TweenCount);
}

void RunTweens(benchmark::State& state) {
    std::vector<float> values(TweenCount);
    for (float& value : values) {
        // The lambdas refer to elements of values, so the vector may not grow while tweens run.
        // Without endless loops a tween of length 1 would be over after 63 frames of 0.016, and
        // later frames would measure nothing.
        TweenValue<float>([&value] { return value; }, [&value](float moved) { value = moved; }, 10, 1)
            .SetLoops(Tween::Endless);
    }
    RunFrames(state);
    state.SetItemsProcessed(state.iterations() * TweenCount);
    // Ends the tweens before the vector they write to goes away.
    Tweens::KillAll();
    FrameLoop::Shutdown();
}

BENCHMARK(BlendValues)->Name("Run 10,000 tweens, plain loop");
BENCHMARK(RunTweens)->Name("Run 10,000 tweens, whole frame");

}
}
