/*
 * Sends a walking player onto benches, ladders, lifts, trains and other blocks, and checks by
 * position, state and height what they do with him. Find() has to come first in each test, because
 * it brings him near the building and waits until its blocks exist; only then can he be put on
 * one. CourseOfTheVillage swaps the blocks of one building for a row of its own before the walk
 * starts. The limits are given in world units and the waits in frames, so a changed speed or size
 * of a block shows up here.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/VillageLife/Blocks/AnimationBlockActions.h"
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"
#include "Features/VillageLife/Blocks/PipoMotionBlockActions.h"
#include "Features/VillageLife/Blocks/PoseBlockActions.h"
#include "Features/VillageLife/Blocks/SwitchBlockActions.h"
#include "Features/VillageLife/Blocks/TrainBlockActionBehaviour.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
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
        // The building must stand in the village, as the result is used without a check.
        const auto segment = Get<Model::VillageRecord>().SegmentRecordSet.TryGetFirst(BuildingKey(building));
        const Vector3 center = Get<ICoordTranslator>().ToFloating(segment->Center()).ToUnit3F();
        pipo->ForcePosition(center + Vector3{0, 40, 0}, Quaternion::Identity);
        auto& world = Scenes::Active().GetContainer().Resolve<Transform>("WorldRoaming");
        Block* found = nullptr;
        // Searches the whole world under this root, not just the building, and gives the first
        // match. Null when none comes in time, so callers assert.
        StepUntil([&] { return (found = world.GetComponentInChildren<Block>()) != nullptr; });
        return found;
    }
    // With the camera behind him, so that he runs where he looks.
    void Put(Vector3 position, const Quaternion& rotation) {
        pipo->ForcePosition(position, rotation);
        pipo->GetComponent<PipoControlCameraController>()->CreateCamera();
    }
    // Looks at its front, which is so far away.
    void StandBefore(const Transform& block, float distance) {
        // The distance runs along the block's own forward axis, and he looks against it, which
        // turns his face to the block wherever that points.
        pipo->ForcePosition(block.TransformPoint({0, 0.3f, distance}), Quaternion::LookRotation(-block.Forward()));
        // What he could use where he was is still offered at first.
        Step(20);
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("Use") != nullptr; }));
    }
    void Use() {
        WaitToTouch("Use");
        Fingers::Tap("Use");
        Step(20);
    }
    // False when he falls off on the way, on which another village comes in.
    bool RideAround(const Transform& floor) {
        Put(floor.TransformPoint({0, 1.3f, 0}), floor.Rotation());
        Step(20);
        // Taken after he has settled. The floor moves on in the meantime, so the round is measured
        // from here and not from where he was put.
        const Vector3 start = floor.Position();
        float farthest = 0, lost = 0;
        bool isAnotherThere = false;
        return StepUntil([&] {
                   farthest = std::max(farthest, Distance(start, floor.Position()));
                   // The exchange lets this happen once: at a distance of 21 it fires, at 22 the
                   // flag is already set.
                   if (farthest > 20 && !std::exchange(isAnotherThere, true)) {
                       Get<Model::GameEventBus>().OnFireCreateTrainNode();
                   }
                   // The largest gap so far between him and a point one unit above the floor, so a
                   // fall is remembered even if the floor comes back to him.
                   lost = std::max(lost, Distance(floor.TransformPoint({0, 1, 0}), pipo->GetTransform().Position()));
                   // Two ends: he fell off, or the floor was more than 40 away and is back within
                   // 4 of the start. The last condition tells them apart, and a wait that runs out
                   // is false as well.
                   return lost > 3 || (farthest > 40 && Distance(start, floor.Position()) < 4);
               }) &&
               lost <= 3;
    }
    float Height() const { return pipo->GetTransform().Position().y; }
    void Jump() {
        pipo->Input().InputDown(CharacterControllerInput::InputType::Jump);
        // The key stays down for two frames, so that the controller sees it before it is released.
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
    // Both seats must be free again, or the bench would be taken when he sits down the second
    // time.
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
    // At the top the state changes back by itself; the key is released right after, so that he
    // does not run on over the edge.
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
    // He gets on only when the lift is all the way down, since the heights below start from there:
    // 0.5 at first and 8.5 at the top, a rise of 8.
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
    // One frame at a time, because the highest point of the throw lies between two landings and
    // would be missed in larger steps.
    for (int i = 0; i < 100; ++i) Step(1), highest = std::max(highest, Height());
    EXPECT_NEAR(11.5f, highest, 0.7f);
}

TEST_F(BlocksOfTheVillage, DriveAlongTheRails) {
    auto* train = Find<TrainBlockActionBehaviour>("aAttraction6x2");
    ASSERT_TRUE(train);
    const Vector3 start = train->GetTransform().Position();
    float farthest = 0;
    // The result is dropped, as the next line reports how far the train came when it did not get
    // there.
    StepUntil([&] { return (farthest = std::max(farthest, Distance(start, train->GetTransform().Position()))) > 40; });
    EXPECT_GT(farthest, 40);
    EXPECT_TRUE(StepUntil([&] { return Distance(start, train->GetTransform().Position()) < 4; })) << "All around.";
}

TEST_F(BlocksOfTheVillage, CarryPassengersAllAround) {
    // Only brings him near and waits for the first part; the list below would be empty without it.
    ASSERT_TRUE(Find<TrainBlockActionBehaviour>("aAttraction6x2"));
    const auto trains = Scenes::Active()
                            .GetContainer()
                            .Resolve<Transform>("WorldRoaming")
                            .Owner()
                            .GetComponentsInChildren<TrainBlockActionBehaviour>();
    // Several parts carry the same behaviour, and the one with a side is the one to ride in.
    const auto wagon = std::ranges::find_if(trains, [](const auto* part) { return part->GetTransform().Find("Side"); });
    ASSERT_NE(wagon, trains.end());
    EXPECT_TRUE(RideAround((*wagon)->GetTransform()));
}

// One of each, side by side. Whoever jumps flies over the others.
class CourseOfTheVillage : public BlocksOfTheVillage {
protected:
    static constexpr int first = 353, count = 10;

    void SetUp() override {
        // The save has to change before the walk begins, and that needs a player. So this runs
        // here first, and again within BlocksOfTheVillage::SetUp().
        WalkTest::SetUp();
        std::vector<BlockNode> blocks;
        for (int i = 0; i < count; ++i) {
            // The row runs along x at one height, seven apart: 67 for the first, 60 for the
            // second, 4 for the tenth.
            blocks.push_back({BlockKey(first + i), BlockPlacement(BlockCoord3(UMeter3(67 - 7 * i, 12, 0)))});
        }
        ChangePlayer(Get<Model::UserRecord>().Mid.ToString(), [&](Saves::Player& player) {
            for (auto& segment : *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments()) {
                // The other buildings keep their blocks; Course() leads him to this one.
                if (segment.buildingkey() != "aAttraction6x2") continue;
                segment.set_blockmodified(true);
                segment.set_blockbytes(Protocol::StructureCodec::EncodeToLZ4(StructureModel(blocks)));
            }
        });
        BlocksOfTheVillage::SetUp();
    }
    // Others of the village may do the same, but have no such part.
    template <class Block>
    const Transform& Course(std::string_view part = {}) {
        // Called for its effect: he is brought to the course, and the wait ends when its blocks
        // are there.
        Find<DashBlockActionBehaviour>("aAttraction6x2");
        auto& world = Scenes::Active().GetContainer().Resolve<Transform>("WorldRoaming");
        const auto blocks = world.Owner().GetComponentsInChildren<Block>();
        // Without a part the first block of the kind is taken. One must match, since the result is
        // used without a check.
        return (*std::ranges::find_if(
                    blocks, [&](const Block* block) { return part.empty() || block->GetTransform().Find(part); }))
            ->GetTransform();
    }
    void StandOn(const Transform& block, Vector3 place) { Put(block.TransformPoint(place), block.Rotation()); }
    void LeaveFrom(const Transform& block) {
        // Eight units along the block's own axis is off it; the frames after that give it time to
        // notice.
        StandOn(block, {0, 0.5f, 8});
        Step(20);
    }
    // Since he was put there.
    float Moved(const Transform& block, Vector3 place, int frames) {
        StandOn(block, place);
        const Vector3 start = pipo->GetTransform().Position();
        float farthest = 0;
        for (int i = 0; i < frames; ++i) {
            Step(1);
            const Vector3 way = pipo->GetTransform().Position() - start;
            // Height is left out, so a jump straight up counts as nothing: a way of (3, 10, 4)
            // gives 5. The farthest point counts, even if he slides back.
            farthest = std::max(farthest, Vector3{way.x, 0, way.z}.Length());
        }
        return farthest;
    }
};

TEST_F(CourseOfTheVillage, DoesWhatItsBlocksAreFor) {
    const Transform& pad = Course<JumpBlockActionBehaviour>();
    // Pressed before he is put there, so that he runs from the first frame. The blocks after it
    // must move him without any key.
    SyntheticInput::PressKey(Key::Up);
    EXPECT_NEAR(20, Moved(pad, {0, 2, 0}, 75), 5) << "He runs.";
    SyntheticInput::ReleaseKey(Key::Up);
    EXPECT_GT(Moved(Course<DashBlockActionBehaviour>(), {0, 0.6f, 0}, 40), 4);
    EXPECT_GT(Moved(Course<ConveyorBlockActionBehaviour>(), {0, 0.6f, -1}, 40), 1.5f);
    EXPECT_GT(Moved(Course<PunchPipoBlockActionBehaviour>(), {0, 4, 0.5f}, 60), 2);

    const Transform& vanishing = Course<HideBlockActionBehaviour>();
    const SceneObject& platform = vanishing.Find("Platform")->Owner();
    StandOn(vanishing, {0, 3, 0});
    // After half a second or so of standing the platform must still hold; it goes only later, and
    // returns once he is off.
    Step(30);
    EXPECT_TRUE(platform.IsActiveSelf());
    EXPECT_TRUE(StepUntil([&] { return !platform.IsActiveSelf(); }));
    LeaveFrom(vanishing);
    EXPECT_TRUE(StepUntil([&] { return platform.IsActiveSelf(); }));
}

TEST_F(CourseOfTheVillage, TellsWhenSomebodyStops) {
    // Asked for by its part, since other blocks of this kind may have no light to look at.
    const Transform& gate = Course<OnOffBlockActionBehaviour>("Light");
    const auto& light = *gate.Find("Light")->GetComponent<MeshRenderer>();
    EXPECT_FALSE(light.IsEnabled());
    StandOn(gate, {0, 0.3f, 0});
    Step(20);
    EXPECT_TRUE(light.IsEnabled());
    LeaveFrom(gate);
    EXPECT_FALSE(light.IsEnabled());

    const Transform& plate = Course<SwitchAnimationBlockActionBehaviour>("Top");
    const Transform& top = *plate.Find("Top");
    StandOn(plate, {0, 0.6f, 0});
    Step(30);
    // The top sinks under him by more than 0.1, measured against its own block, and must be back
    // at 0 when he has left.
    EXPECT_LT(top.LocalPosition().y, -0.1f);
    LeaveFrom(plate);
    EXPECT_NEAR(0, top.LocalPosition().y, 0.01f);
}

}
