#include "Base/Geometry/CoordTranslator.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"
#include "Features/VillageLife/Blocks/PipoMotionBlockActions.h"
#include "Features/VillageLife/Blocks/PoseBlockActions.h"
#include "Features/VillageLife/Blocks/TrainBlockActionBehaviour.h"
#include "Server/Tests/WalkTest.h"

namespace Nimb::Server {

// What blocks of the finished village do with those who walk in it.
class BlocksOfTheVillage : public WalkTest {
protected:
    void SetUp() override {
        WalkTest::SetUp();
        pipo = StartToWalk();
        ASSERT_TRUE(pipo);
    }
    // Leads him to a building first, since others are not there in detail.
    template <class Block>
    Block* Find(const char* building) {
        const auto segment = Get<Model::VillageRecord>().SegmentRecordSet.TryGetFirst(BuildingKey(building));
        const Vector3 center = Get<ICoordTranslator>().ToFloating(segment->Center()).ToUnit3F();
        pipo->ForcePosition(center + Vector3{0, 40, 0}, Quaternion::Identity);
        auto& world = Scenes::Active().GetContainer().Resolve<Transform>("WorldRoaming");
        Block* found = nullptr;
        StepUntil([&] { return (found = world.GetComponentInChildren<Block>()) != nullptr; });
        return found;
    }
    // Looks at its front, which is so far away.
    void StandBefore(const Transform& block, float distance) {
        pipo->ForcePosition(block.TransformPoint({0, 0.3f, distance}), Quaternion::LookRotation(-block.Forward()));
        // What he could use where he was is still offered at first.
        Step(20);
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("Use") != nullptr; }));
    }
    void Use() {
        Fingers::Tap("Use");
        Step(20);
    }
    float Height() const { return pipo->GetTransform().Position().y; }
    void Jump() {
        pipo->Input().InputDown(CharacterControllerInput::InputType::Jump);
        Step(2);
        pipo->Input().InputUp(CharacterControllerInput::InputType::Jump);
    }

    PipoCharacterController* pipo = nullptr;
};

TEST_F(BlocksOfTheVillage, HoldWhoeverSitsUntilHeJumps) {
    auto* bench = Find<ChairBlockActionBehaviour>("aAttraction3x3");
    ASSERT_TRUE(bench);
    StandBefore(bench->GetTransform(), 2.5f);
    Use();
    EXPECT_TRUE(pipo->IsFreezeController(ControllerFreezeMask::Position));
    EXPECT_LT(Distance(bench->GetTransform().Position(), pipo->GetTransform().Position()), 1.5f);
    Jump();
    EXPECT_FALSE(pipo->IsFreezeController(ControllerFreezeMask::Position));
    EXPECT_FALSE(bench->IsSit(0) || bench->IsSit(1));
    Step(100);
    StandBefore(bench->GetTransform(), 2.5f);
    Use();
    EXPECT_EQ("", GoHome()) << "The walk may end on a bench.";
}

TEST_F(BlocksOfTheVillage, LeadUpToARoof) {
    auto* ladder = Find<LadderBlockActionBehaviour>("aAttraction6x2");
    ASSERT_TRUE(ladder);
    StandBefore(ladder->GetTransform(), 1.5f);
    Use();
    EXPECT_TRUE(pipo->IsInputActionState(PipoInputActionState::Climb));
    SyntheticInput::PressKey(Key::Up);
    EXPECT_TRUE(StepUntil([&] { return pipo->IsInputActionState(PipoInputActionState::Move); }));
    SyntheticInput::ReleaseKey(Key::Up);
    Step(50);
    EXPECT_TRUE(pipo->IsGrounded());
    EXPECT_NEAR(8, Height(), 0.3f) << "On the tower.";
    StandBefore(ladder->GetTransform(), 1.5f);
    Use();
    EXPECT_EQ("", GoHome()) << "The walk may end on a ladder.";
}

TEST_F(BlocksOfTheVillage, CarryAndThrow) {
    auto* lift = Find<LiftBlockActionBehaviour>("aAttraction6x2");
    ASSERT_TRUE(lift);
    EXPECT_TRUE(StepUntil([&] { return lift->MoveRatio == 0; }));
    pipo->ForcePosition(lift->GetTransform().TransformPoint({0, 1, 0}), Quaternion::Identity);
    Step(20);
    EXPECT_NEAR(0.5f, Height(), 0.3f);
    EXPECT_TRUE(StepUntil([&] { return lift->MoveRatio == 1; }));
    Step(3);
    EXPECT_NEAR(8.5f, Height(), 0.3f);
    const auto* spring = Find<SpringBlockActionBehaviour>("aAttraction6x2");
    ASSERT_TRUE(spring);
    pipo->ForcePosition(spring->GetTransform().TransformPoint({0, 3, 0}), Quaternion::Identity);
    float highest = 0;
    for (int i = 0; i < 100; ++i) Step(1), highest = std::max(highest, Height());
    EXPECT_NEAR(11.5f, highest, 0.7f);
}

TEST_F(BlocksOfTheVillage, DriveAlongTheRails) {
    auto* train = Find<TrainBlockActionBehaviour>("aAttraction6x2");
    ASSERT_TRUE(train);
    const Vector3 start = train->GetTransform().Position();
    float farthest = 0;
    StepUntil([&] { return (farthest = std::max(farthest, Distance(start, train->GetTransform().Position()))) > 40; });
    EXPECT_GT(farthest, 40);
    EXPECT_TRUE(StepUntil([&] { return Distance(start, train->GetTransform().Position()) < 4; })) << "All around.";
}

}
