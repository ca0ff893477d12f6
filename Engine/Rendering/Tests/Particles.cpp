/*
 * Runs a particle system in steps of a tenth of a second and counts the living particles. The
 * expected counts follow from the fixture's burst of ten at the start, its duration of half a
 * second and its lifetime of one second. Steps come from the frame loop or, in one test, from
 * Simulate.
 */
#include <gmock/gmock.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/ParticleSystem.h"

namespace Nimb::Engine {
namespace {

class Particles : public testing::Test {
protected:
    // Ten at once that live for one second.
    void SetUp() override {
        system.Stop(WithChildren::No, ParticleStop::EmittingAndClear);
        system.IsLooping = false;
        system.Duration = 0.5f;
        system.EmissionRate = 0;
        system.Bursts = {{0, 10}};
        system.StartLifetime = {1, 1};
    }
    void TearDown() override { FrameLoop::Shutdown(); }
    void Run(int frames) {
        for (int i = 0; i < frames; ++i) FrameLoop::Run(0.1f);
    }

    ParticleSystem& system = SceneObject::Create<ParticleSystem>("Effect");
};

// After nine frames, at 0.9 seconds, emission has ended but the ten still live; after twelve they
// are gone.
TEST_F(Particles, LiveAsLongAsTheyShould) {
    system.Play();
    Run(1);
    EXPECT_EQ(system.ParticleCount(), 10);
    Run(8);
    EXPECT_EQ(system.ParticleCount(), 10);
    EXPECT_FALSE(system.IsEmitting());
    Run(3);
    EXPECT_EQ(system.ParticleCount(), 0);
    EXPECT_FALSE(system.IsPlaying());
}

// Bursts fall at 0 and 0.5 seconds, so at 0.7 both are alive. Stopping keeps them until their
// second is over.
TEST_F(Particles, LoopingSystemsBurstAgainUntilTheyAreStopped) {
    system.IsLooping = true;
    system.Play();
    Run(7);
    EXPECT_EQ(system.ParticleCount(), 20);
    system.Stop();
    Run(12);
    EXPECT_EQ(system.ParticleCount(), 0);
}

TEST_F(Particles, DisappearWithTheirObject) {
    system.Play();
    Run(1);
    system.Owner().SetActive(false);
    EXPECT_EQ(system.ParticleCount(), 0);
}

TEST_F(Particles, CanBeSteppedAndMovedByHand) {
    system.Shape = ParticleShape::Point;
    system.StartSpeed = {2, 2};
    system.Simulate(0, WithChildren::No, true);
    system.Simulate(0.1f, WithChildren::No, false);
    ASSERT_EQ(system.ParticleCount(), 10);
    std::vector<Particle> moved = system.Particles();
    moved[3].Position = {5, 0, 0};
    system.SetParticles(moved);
    system.Simulate(0.5f, WithChildren::No, false);
    // Half a second at speed 2 moves it one metre along Z.
    EXPECT_EQ(system.Particles()[3].Position, Vector3(5, 0, 1));
    // The frame loop leaves it alone.
    Run(20);
    EXPECT_EQ(system.ParticleCount(), 10);
    // A restart by zero seconds clears the old particles and does not yet emit the burst.
    system.Simulate(0, WithChildren::No, true);
    EXPECT_EQ(system.ParticleCount(), 0);
}

TEST_F(Particles, DyingOnesStartOthers) {
    auto& sparks = SceneObject::Create<ParticleSystem>("Sparks", &system.GetTransform());
    sparks.Stop();
    sparks.Bursts = {{0, 2}};
    system.SubEmitters = {{&sparks}};
    // Without children, because the sparks hang below the system and would otherwise start by
    // themselves. Ten dying particles with two sparks each make 20.
    system.Play(WithChildren::No);
    Run(12);
    EXPECT_EQ(system.ParticleCount(), 0);
    EXPECT_EQ(sparks.ParticleCount(), 20);
    sparks.Owner().SetActive(false);
    system.Play(WithChildren::No);
    Run(12);
    EXPECT_EQ(sparks.ParticleCount(), 0);
}

}
}
