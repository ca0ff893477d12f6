/*
 * Times ray casts and character moves in a scene of 10,000 boxes at random places. FillScene must
 * run before the loop, and FrameLoop::Shutdown after it, because the library may call a benchmark
 * several times and boxes left over would add up.
 */
#include "Engine/Physics/Physics.h"

#include <benchmark/benchmark.h>

#include "Engine/Core/Random.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"

namespace Nimb::Engine {
namespace {

constexpr int ColliderCount = 10'000;

Vector3 RandomPlace(float height) { return {Random::Range(-200.0f, 200.0f), height, Random::Range(-200.0f, 200.0f)}; }

// Centers lie between 0 and 20 high and the boxes are 3 wide, so none reaches above 21.5.
void FillScene() {
    for (int i = 0; i < ColliderCount; ++i) {
        auto& box = SceneObject::Create<BoxCollider>("Box");
        box.GetTransform().SetPosition(RandomPlace(Random::Range(0.0f, 20.0f)));
        box.SetSize({3, 3, 3});
    }
}

void CastRays(benchmark::State& state) {
    FillScene();
    int hits = 0;
    for ([[maybe_unused]] auto _ : state) {
        for (int i = 0; i < 10'000; ++i) {
            // Rays start at 40, above the boxes, and a length of 100 takes them below the lowest
            // one. Drawing the random start is part of the measured time.
            hits += Physics::Raycast({RandomPlace(40), {0.3f, -1, 0.2f}}, 100).has_value();
        }
    }
    state.SetItemsProcessed(state.iterations() * 10'000);
    if (hits == 0) state.SkipWithError("No ray met anything.");
    FrameLoop::Shutdown();
}

// Each move makes the next one look at all colliders anew.
void MoveCharacters(benchmark::State& state) {
    FillScene();
    std::vector<CharacterMotor*> motors;
    for (int i = 0; i < 100; ++i) {
        motors.push_back(&SceneObject::Create<CharacterMotor>("Character"));
        // Characters start above the boxes and sink by at most 0.05 a move, so they come among
        // them only after many passes.
        motors.back()->GetTransform().SetPosition(RandomPlace(25));
    }
    for ([[maybe_unused]] auto _ : state) {
        for (CharacterMotor* motor : motors) motor->Move({0.05f, -0.05f, 0.05f});
    }
    state.SetItemsProcessed(state.iterations() * 100);
    FrameLoop::Shutdown();
}

BENCHMARK(CastRays)->Name("Cast 10,000 rays at 10,000 colliders")->Unit(benchmark::kMillisecond);
BENCHMARK(MoveCharacters)->Name("Move 100 characters among 10,000 colliders")->Unit(benchmark::kMillisecond);

}
}
