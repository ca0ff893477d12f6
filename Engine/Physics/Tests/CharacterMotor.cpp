/*
 * Tests how a character motor stands, slides, climbs, falls and tells of what it meets. The
 * fixture builds a floor and a motor resting on it; each test adds boxes, moves the motor in small
 * steps and compares its position, collision flags or the messages heard. Motor hits come from
 * Move itself, whereas trigger and collision messages are checked after Physics::Simulate, so
 * those tests call it after moving or setting a target.
 */
#include "Engine/Physics/CharacterMotor.h"

#include <cmath>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Contacts.h"
#include "Engine/Physics/KinematicBody.h"
#include "Engine/Physics/Physics.h"

namespace Nimb::Engine {

namespace {

using testing::ElementsAre;
using testing::FloatNear;

// Writes all messages into one list in the order they come, so tests can check order and
// repetition as well as content. The normal is that of the latest collision.
struct Listener : Component, IMotorHitListener, ITriggerListener, ICollisionListener {
    void OnMotorHit(const RaycastHit& hit) override { heard.push_back("hit " + hit.Collider->Name()); }
    void OnTriggerEnter(Collider& other) override { heard.push_back("enter " + other.Name()); }
    void OnTriggerExit(Collider& other) override { heard.push_back("exit " + other.Name()); }
    void OnCollisionEnter(const Collision& collision) override {
        heard.push_back("run into " + collision.Other.Name());
        normal = collision.Normal;
    }
    std::vector<std::string> heard;
    Vector3 normal;
};

// A character of 2 m on a wide floor whose top is at 0.
struct CharacterMotorTest : testing::Test {
    CharacterMotorTest() {
        Box("Floor", {0, -0.5f, 0}, {100, 1, 100});
        // Puts the middle of the 2 m body 1 m above the object's position, so Position().y is the
        // height of the feet.
        motor.SetCenter({0, 1, 0});
        motor.GetTransform().SetPosition({0, 0.05f, 0});
        // Falls further than the gap of 0.05, so that each test starts on the ground. The listener
        // already hears this move, which is why some tests clear its list first.
        motor.Move({0, -0.1f, 0});
    }
    ~CharacterMotorTest() override { FrameLoop::Shutdown(); }

    static BoxCollider& Box(std::string name, Vector3 position, Vector3 size) {
        auto& box = SceneObject::Create<BoxCollider>(std::move(name));
        box.GetTransform().SetPosition(position);
        box.SetSize(size);
        return box;
    }
    // With the small downward pull that keeps characters on the ground.
    int Walk(Vector3 step, int times) {
        int flags = 0;
        // Joins the flags of all steps, so a collision in a single step still shows in the result.
        for (int i = 0; i < times; ++i) flags |= motor.Move(step + Vector3{0, -0.03f, 0});
        return flags;
    }
    Vector3 Position() const { return motor.GetTransform().Position(); }

    // Must be declared before the listener, whose initializer uses the motor's owner. Both exist
    // before the constructor's body runs.
    CharacterMotor& motor = SceneObject::Create<CharacterMotor>("Pipo");
    Listener& listener = motor.Owner().AddComponent<Listener>();
};

TEST_F(CharacterMotorTest, StandsOnTheFloorAndLeavesIt) {
    EXPECT_TRUE(motor.IsGrounded());
    EXPECT_THAT(Position().y, FloatNear(0, 0.02f));
    EXPECT_EQ(motor.Move({0, 1, 0}), NoCollision);
    EXPECT_FALSE(motor.IsGrounded());
    motor.SetEnabled(false);
    // A disabled motor reports nothing and stays at the height of 1 reached before, even though
    // the step would lead far below the floor.
    EXPECT_EQ(motor.Move({0, -5, 0}), NoCollision);
    EXPECT_THAT(Position().y, FloatNear(1, 0.02f));
}

TEST_F(CharacterMotorTest, FindsTheGroundFromWhereverItIsPut) {
    struct Case {
        float height;
        float fall;
    };
    // On the floor; above it by more than the fall; sunk into it; and a fall so long that one step
    // would leap through the floor. Each must end as standing on it. In the second case the gap is
    // 0.015 and the fall only 0.01, yet it counts as ground.
    for (const Case& tested : {Case{0, 0.01f}, Case{0.015f, 0.01f}, Case{-0.01f, 0.01f}, Case{50, 99999}}) {
        SCOPED_TRACE(tested.height);
        motor.GetTransform().SetPosition({0, tested.height, 0});
        EXPECT_EQ(motor.Move({0, -tested.fall, 0}), CollisionBelow);
        EXPECT_THAT(Position().y, FloatNear(0, 0.02f));
    }
}

TEST_F(CharacterMotorTest, SlidesAlongAWallAndIsStoppedByIt) {
    Box("Wall", {0, 2, 3}, {100, 4, 1});
    listener.heard.clear();
    const int flags = Walk({0.1f, 0, 0.1f}, 60);
    EXPECT_EQ(flags, CollisionSides | CollisionBelow);
    // The wall takes away only the movement toward it: 60 steps of 0.1 still lead 6 m sideways.
    // Its face is at 2.5, and the middle of the character stops about 0.5 before it.
    EXPECT_THAT(Position().x, FloatNear(6, 0.1f));
    EXPECT_THAT(Position().z, FloatNear(2, 0.03f));
    EXPECT_THAT(listener.heard, testing::Contains("hit Wall"));
    // Even a huge step does not lead through.
    motor.Move({0, 0, 50});
    EXPECT_LT(Position().z, 2.1f);
}

TEST_F(CharacterMotorTest, ClimbsStepsUpToItsLimit) {
    Box("Low step", {0, 0.1f, 3}, {4, 0.2f, 2});
    Walk({0, 0, 0.05f}, 60);
    EXPECT_THAT(Position().y, FloatNear(0.2f, 0.03f));
    EXPECT_THAT(Position().z, FloatNear(3, 0.1f));
    Box("High step", {0, 0.4f, 5}, {4, 0.8f, 2});
    // The step's front is at 4 and its top at 0.8. Sixty steps of 0.05 would lead from 3 to 6, so
    // staying below 3.6 means the front held.
    EXPECT_TRUE(Walk({0, 0, 0.05f}, 60) & CollisionSides);
    EXPECT_LT(Position().z, 3.6f);
}

TEST_F(CharacterMotorTest, ASlowWalkerIsNotPulledBackOffAHighStep) {
    motor.StepOffset = 1.2f;
    Box("Step", {0, 0.5f, 5}, {4, 1, 6});
    // The pull down is over five times the step forward, so each move could slide the character
    // off the edge again. A hundred steps of 0.03 lead to 3, a metre past the front at 2.
    for (int i = 0; i < 100; ++i) motor.Move({0, -0.16f, 0.03f});
    EXPECT_THAT(Position().y, FloatNear(1, 0.03f));
    EXPECT_THAT(Position().z, FloatNear(3, 0.15f));
}

TEST_F(CharacterMotorTest, WalksUpGentleSlopesOnly) {
    struct Case {
        float degrees;
        bool isClimbed;
    };
    for (const Case& tested : {Case{30, true}, Case{60, false}}) {
        SCOPED_TRACE(tested.degrees);
        BoxCollider& slope = Box("Slope", {0, 0, 10}, {10, 0.2f, 16});
        slope.GetTransform().SetRotation(Quaternion::Euler(-tested.degrees, 0, 0));
        // Lifts the middle by the rise of half the length, which leaves the lower end at about
        // floor height: at 30 degrees by sin(30°) * 8 = 4.
        slope.GetTransform().SetPosition({0, std::sin(tested.degrees * DegreesToRadians) * 8, 10});
        motor.GetTransform().SetPosition({0, 0.02f, 0});
        Walk({0, 0, 0.1f}, 120);
        EXPECT_EQ(Position().y > 2, tested.isClimbed) << Position().y;
        // The next case needs a floor without the old slope.
        DestroyImmediate(&slope.Owner());
    }
}

TEST_F(CharacterMotorTest, WalksFromARampOntoABlockAndDownStairs) {
    BoxCollider& ramp = Box("Ramp", {0, 0.55f, 6}, {3, 0.3f, 6});
    ramp.GetTransform().SetEulerAngles({-25, 0, 0});
    Box("Block", {0, 0.975f, 10.2f}, {3, 1.95f, 3});
    for (int i = 1; i < 8; ++i) {
        // Seven stairs go down from the block's top at 1.95 in drops of 0.27: the first is 1.68
        // high, the last 0.06.
        const float height = 1.95f - 0.27f * static_cast<float>(i);
        Box("Stair", {0, height / 2, 11.4f + 0.6f * static_cast<float>(i)}, {3, height, 0.6f});
    }
    for (int i = 0; i < 340; ++i) {
        const float start = Position().z;
        Walk({0, 0, 0.05f}, 1);
        // Checked at each step, so that catching on any edge between ramp, block and stairs shows
        // with its place. Of 0.05 asked for, more than 0.02 must be gained.
        EXPECT_GT(Position().z, start + 0.02f) << "at " << start;
    }
    EXPECT_THAT(Position().y, FloatNear(0, 0.03f));
    // The same way back climbs the stairs and goes down the ramp.
    for (int i = 0; i < 340; ++i) Walk({0, 0, -0.05f}, 1);
    EXPECT_LT(Position().z, 1);
}

TEST_F(CharacterMotorTest, ClimbsStairsAtTheTopOfARamp) {
    motor.StepOffset = 1.2f;
    // The upper edge of the tilted box comes to height 4 at z = 6, just where the first stair, 5
    // high, begins. Each rise is thus 1, within the step offset of 1.2.
    BoxCollider& ramp = Box("Ramp", {0, 1.6f, 4.4f}, {4, 1.13f, 5.66f});
    ramp.GetTransform().SetEulerAngles({-45, 0, 0});
    for (int i = 1; i < 5; ++i) {
        const float height = 4 + static_cast<float>(i);
        Box("Stair", {0, height / 2, 5.5f + static_cast<float>(i)}, {4, height, 1});
    }
    // 93 steps of 0.1 end at 9.3, on the last stair, which reaches from 9 to 10 and is 8 high.
    Walk({0, 0, 0.1f}, 93);
    EXPECT_THAT(Position().y, FloatNear(8, 0.03f));
}

TEST_F(CharacterMotorTest, GetsNoHigherByALedgeTooNarrowToStandOn) {
    motor.StepOffset = 1.2f;
    Box("Ledge", {0, 0.1f, 3}, {4, 0.2f, 0.04f});
    // The wall's top is 1.3 above the floor, too high for an offset of 1.2, but only 1.1 above the
    // ledge. Using the ledge as a foothold would therefore lead over the wall.
    Box("Wall", {0, 0.65f, 4.02f}, {4, 1.3f, 2});
    Walk({0, 0, 0.1f}, 60);
    EXPECT_LT(Position().z, 3);
}

TEST_F(CharacterMotorTest, GetsOutOfWhatMovedIntoItAndHitsItsHead) {
    Box("Intruder", {0.9f, 1, 0}, {1, 2, 1});
    motor.Move({0, -0.01f, 0});
    // The intruder's side is at 0.4, about 0.1 inside the character, so it has to be pushed out by
    // that much.
    EXPECT_LT(Position().x, -0.09f);
    Box("Ceiling", {0, 3, 0}, {5, 1, 5});
    EXPECT_TRUE(motor.Move({0, 2, 0}) & CollisionAbove);
    // The ceiling's underside is at 2.5, which leaves 0.5 below the feet of a 2 m character.
    EXPECT_THAT(Position().y, FloatNear(0.5f, 0.03f));
}

TEST_F(CharacterMotorTest, TriggersTellOfComingAndGoingOnce) {
    BoxCollider& area = Box("Area", {0, 1, 3}, {2, 2, 2});
    area.IsTrigger = true;
    auto& areaListener = area.Owner().AddComponent<Listener>();
    listener.heard.clear();
    for (int i = 0; i < 60; ++i) {
        motor.Move({0, 0, 0.1f});
        // Runs after each move, so that the step sees the character before, inside and behind the
        // area.
        Physics::Simulate();
    }
    EXPECT_THAT(areaListener.heard, ElementsAre("enter Pipo", "exit Pipo"));
    std::erase(listener.heard, "hit Floor");
    EXPECT_THAT(listener.heard, ElementsAre("enter Area", "exit Area"));
    // All 60 steps of 0.1 count in full: a trigger is told of but does not stop the motor.
    EXPECT_THAT(Position().z, FloatNear(6, 0.02f));
}

TEST_F(CharacterMotorTest, WhatItTouchesMayBeDestroyedByThoseWhoHearOfIt) {
    struct Destroyer : Component, IMotorHitListener, ITriggerListener {
        void OnMotorHit(const RaycastHit& hit) override { DestroyImmediate(&hit.Collider->Owner()); }
        void OnTriggerEnter(Collider& other) override { DestroyImmediate(&other.Owner()); }
    };
    motor.Owner().AddComponent<Destroyer>();
    // Added after the Destroyer and so expected to be told after it. It must hear nothing, as the
    // other object is gone by then.
    auto& last = motor.Owner().AddComponent<Listener>();
    Box("Area", {0, 1, 0}, {1, 1, 1}).IsTrigger = true;
    // The shape of before is gone by the time of the step.
    motor.SetRadius(0.4f);
    Physics::Simulate();
    // The floor is destroyed by the hit this move reports, yet the move still returns its flag.
    // The next one finds nothing below.
    EXPECT_EQ(motor.Move({0, -0.1f, 0}), CollisionBelow);
    EXPECT_EQ(motor.Move({0, -0.1f, 0}), NoCollision);
    EXPECT_THAT(last.heard, testing::IsEmpty());
}

TEST_F(CharacterMotorTest, AMovingBodyTellsThatItRunsIntoACharacter) {
    BoxCollider& block = Box("Block", {0, 1, 3}, {1, 1, 1});
    auto& body = block.Owner().AddComponent<KinematicBody>();
    auto& blockListener = block.Owner().AddComponent<Listener>();
    for (int i = 0; i < 30; ++i) {
        // The target is reckoned from the present position, so Simulate has to carry out each one
        // before the next is set.
        body.MovePosition(block.GetTransform().Position() + Vector3{0, 0, -0.1f});
        Physics::Simulate();
    }
    // Thirty steps of 0.1 take the block from 3 to 0, right into the character, which does not
    // hold it up. The long overlap is still told of only once.
    EXPECT_THAT(block.GetTransform().Position().z, FloatNear(0, 1e-3f));
    EXPECT_THAT(blockListener.heard, ElementsAre("run into Pipo"));
    // The block comes from positive z, and the normal points from the character toward it.
    EXPECT_THAT(blockListener.normal.z, FloatNear(1, 0.05f));
}

}

}
