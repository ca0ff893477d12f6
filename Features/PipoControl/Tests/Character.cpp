/*
 * Drives the character frame by frame with stick and buttons and checks how he walks, jumps, runs
 * and is stunned. Each test starts with him at rest in the middle of the table, whose top is at 30
 * m. A button stays held until InputUp, but Step sets the stick anew, so a step without a
 * direction lets it go.
 */
#include "Features/PipoControl/Tests/WalkingCharacter.h"

namespace Nimb::Game {

TEST_F(WalkingCharacter, IsAtFullSpeedAfterTwoFramesAndTurnsWithinTwelve) {
    const float before = Position().x;
    Step(2, {0.3f, 0});
    EXPECT_NEAR(8, State().DirectSpeed.x, 0.01f) << "However far the stick is pushed.";
    Step(11, {0.3f, 0});
    EXPECT_GT(Dot(pipo->GetTransform().Forward(), Vector3::Right), 0.99f);
    EXPECT_GT(Position().x, before + 1);
}

TEST_F(WalkingCharacter, JumpsOnceAtEachPressAndOnceMoreInTheAir) {
    float highest = 0;
    const auto rise = [&] {
        for (int i = 0; i < 40; ++i) {
            Step(1);
            highest = std::max(highest, Position().y - 30);
        }
    };
    input.InputDown(InputType::Jump);
    rise();
    EXPECT_NEAR(6, highest, 0.4f);
    Step(60);
    EXPECT_TRUE(pipo->IsGrounded()) << "The button is still held.";
    input.InputUp(InputType::Jump);
    Step(1);
    Jump();
    Step(20);
    Jump();
    EXPECT_EQ(0, State().JumpsInAir);
    // The height of the first jump is still in here, but that was about 6 m, so more than 9 can
    // only come from the jump in the air.
    rise();
    EXPECT_GT(highest, 9);
}

TEST_F(WalkingCharacter, JumpsAtTheShortestTouch) {
    input.InputDown(InputType::Jump);
    // No frame runs in between, so the press has to be remembered until the next one.
    input.InputUp(InputType::Jump);
    Step(2);
    EXPECT_GT(State().KineticVelocity.y, 15);
}

TEST_F(WalkingCharacter, StillJumpsFromTheGroundShortlyBehindAnEdge) {
    // The table ends at x = 10. The loop stops in the first frame without ground, and 15 keeps it
    // from running forever.
    pipo->ForcePosition({9.8f, 30.05f, 0}, Quaternion::Identity);
    while (pipo->IsGrounded() && Position().x < 15) Step(1, {1, 0});
    Jump();
    EXPECT_EQ(1, State().JumpsInAir);
    EXPECT_GT(State().KineticVelocity.y, 15);
}

TEST_F(WalkingCharacter, RunsUntilHeIsOutOfBreathAndThenNeedsANewPress) {
    input.InputDown(InputType::Run);
    Step(60, {0, 0.1f});
    EXPECT_TRUE(pipo->IsRunning());
    // Back to the middle, so that he does not run off the table. With 2 of stamina and 1 used per
    // second, he tires within these 60 + 90 frames, or 2.5 s.
    pipo->ForcePosition({0, 30.05f, 0}, Quaternion::Identity);
    Step(90, {0, 0.1f});
    EXPECT_FALSE(pipo->IsRunning());
    input.InputUp(InputType::Run);
    Step(1);
    input.InputDown(InputType::Run);
    Step(2, {0, 1});
    EXPECT_TRUE(pipo->IsRunning());
}

TEST_F(WalkingCharacter, IsStunnedOnceHoweverOftenHeIsHit) {
    int begins = 0, ends = 0;
    const Subscription begin = events.OnBeginStunEvent.Subscribe([&](auto&) { ++begins; });
    const Subscription end = events.OnEndStunEvent.Subscribe([&](auto&) { ++ends; });
    pipo->MakeStun(0.5f);
    Step(20);
    // Of the first 30 frames 10 are left. This hit makes it 60 from here, so he is still stunned
    // after 50 and free after 65.
    pipo->MakeStun(1);
    const Vector3 place = Position();
    Step(50, {1, 0});
    EXPECT_EQ(place.x, Position().x);
    EXPECT_EQ(0, ends);
    Step(15);
    pipo->MakeStun(0);
    EXPECT_EQ(1, begins);
    EXPECT_EQ(1, ends);
}

}
