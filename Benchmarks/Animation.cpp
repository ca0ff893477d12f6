/*
 * Times a thousand walkers twice: through whole frames with animators and a controller, and as a
 * bare loop that evaluates the same curves and writes them to transforms. The gap between the two
 * is the cost of the animation system and the rest of the frame. Both build their scene before the
 * timed loop and shut the frame loop down after it.
 */
#include <benchmark/benchmark.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {
namespace {

constexpr int AnimatorCount = 1'000;
constexpr int LimbCount = 6;

std::string LimbName(int limb) { return "Limb" + std::to_string(limb); }

std::shared_ptr<AnimationClip> MakeWalk(std::string name, float reach) {
    std::vector<ClipCurve> curves;
    for (int limb = 0; limb < LimbCount; ++limb) {
        // The last key repeats the first, so the swing starts over without a jump: a reach of 20
        // goes from -20 to 20 at 0.5 and back at 1.
        const Curve swing({{0, -reach, 0, 0}, {0.5f, reach, 0, 0}, {1, -reach, 0, 0}});
        curves.push_back({LimbName(limb), "Transform", "LocalEulerAngles.x", swing});
        curves.push_back({LimbName(limb), "Transform", "LocalPosition.y", swing});
    }
    return std::make_shared<AnimationClip>(std::move(name), 1.0f, std::move(curves));
}

std::shared_ptr<AnimatorController> MakeController() {
    auto controller = std::make_shared<AnimatorController>("Walker");
    controller->Clips = {MakeWalk("Walk", 20), MakeWalk("Run", 50)};
    const std::vector<AnimatorTransition> toRun{{.To = "Run", .Conditions = {{"Speed", ConditionTest::Greater, 2}}}};
    controller->Machine = std::make_shared<StateMachine>(
        StateMachine{.Parameters = {{"Speed"}},
                     .Layers = {{.States = {{.Name = "Walk", .Clip = "Walk", .Loops = true, .Transitions = toRun},
                                            {.Name = "Run", .Clip = "Run", .Loops = true}}}}});
    return controller;
}

// The same limbs by the same curves, with nothing in between.
void MoveLimbs(benchmark::State& state) {
    const auto clip = MakeWalk("Walk", 20);
    std::vector<Transform*> limbs;
    for (int i = 0; i < AnimatorCount * LimbCount; ++i) limbs.push_back(&SceneObject::Create("Limb").GetTransform());
    float time = 0;
    for ([[maybe_unused]] auto _ : state) {
        // Reaches 1.008 after 63 steps and then starts again at 0, close to a loop of the
        // one-second clip.
        time = time >= 1 ? 0 : time + 0.016f;
        for (std::size_t i = 0; i < limbs.size(); ++i) {
            const auto& curves = clip->Curves();
            // Each limb has two curves in a row, rotation before position: index 7 is Limb1 of the
            // second walker and reads curves 2 and 3.
            const std::size_t limb = i % LimbCount * 2;
            limbs[i]->SetLocalRotation(Quaternion::Euler(curves[limb].Values.Evaluate(time), 0, 0));
            limbs[i]->SetLocalPosition({0, curves[limb + 1].Values.Evaluate(time), 0});
        }
    }
    // Counts walkers, not limbs, so that both benchmarks report the same unit.
    state.SetItemsProcessed(state.iterations() * AnimatorCount);
    FrameLoop::Shutdown();
}

void RunAnimators(benchmark::State& state) {
    const auto controller = MakeController();
    for (int i = 0; i < AnimatorCount; ++i) {
        Animator& animator = SceneObject::Create<Animator>("Walker");
        // The names have to match those in the clips' curves, which address limbs by name.
        for (int limb = 0; limb < LimbCount; ++limb) SceneObject::Create(LimbName(limb), &animator.GetTransform());
        animator.SetController(controller);
    }
    for ([[maybe_unused]] auto _ : state) FrameLoop::Run(0.016f);
    state.SetItemsProcessed(state.iterations() * AnimatorCount);
    FrameLoop::Shutdown();
}

BENCHMARK(MoveLimbs)->Name("Run 1,000 animators, plain loop");
BENCHMARK(RunAnimators)->Name("Run 1,000 animators, whole frame");

}
}
