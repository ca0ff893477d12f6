#include "Base/Types/KeySets.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Features/BuildMode/Blueprints/BlueprintBlockMatcher.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAfterBlockConfirmFlow.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/BuildTutorialValidityChecker.h"
#include "Features/BuildMode/Blueprints/Guides/HiddenBlockChecker.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/ISoundPlayer.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::IsEmpty;

// A plan of three steps: the game lays the floor, the player builds walls and a lamp, then the roof.
class TutorialTest : public EditingTest {
protected:
    // Ordinary blocks never run out, but special ones do: Count gives Lamps for whatever key is
    // asked.
    struct Stock : IBuildModeBlockInventory {
        bool IsInfinite() const override { return true; }
        bool IsInfiniteSpecialBlocks() const override { return false; }
        void Put(const Dictionary<BlockKey, int>&) override {}
        int Count(BlockKey) const override { return Lamps; }
        void Clear() override {}
        int Lamps = 1;
    };
    struct Silence : Framework::ISoundPlayer {
        void PlayOneShot(std::string_view) override {}
        void PlayOneShot(const Guid&) override {}
    };
    struct Root : IStructureRootProvider {
        Transform& Get() const override { return Object.GetTransform(); }
        SceneObject& Object = SceneObject::Create("Root");
    };
    struct NoLimits : ICameraDistanceLimits {
        // Null means that no limits are given for the camera's distance.
        CameraDistanceLimitConfig* Load(const std::string&) override { return nullptr; }
    };
    // Blocks cost nothing here.
    struct Spawner : Free {
        explicit Spawner(TutorialTest& test) : Test(test) {}
        // Puts the block straight into the model, so what the flows place shows up in the
        // structure that the tests look at.
        Entity SpawnBlockImmediately(const BlockNode& node) override {
            return Test.Get<BuildModeModel>().AddBlock(node);
        }
        TutorialTest& Test;
    };

    // The members bound here are declared further down, but they are already built when this body
    // runs. The model starts empty, so even the floor has to come from the plan.
    TutorialTest() : EditingTest(Bill::Kept) {
        container.BindSingle<IBlockPurchaseContext>(spawner);
        container.BindSingle(plan);
        container.BindSingle(replacements);
        container.BindSingle(flags);
        container.BindSingle(backKey);
        container.BindSingle<IBuildModeBlockInventory>(stock);
        container.BindSingle<Framework::ISoundPlayer>(sounds);
        container.BindSingle<BlueprintBlockMatcher>();
        container.BindSingle<BuildTutorialProgress>().WithArguments(BuildTutorialStepOptions::None);
        container.BindSingle<BuildTutorialAutoPlayApplier>();
        container.BindSingle<IStructureRootProvider>(root);
        container.BindSingle(CameraArm::Create(root.Object, SceneObject::Create<Camera>("Camera")));
        container.BindSingle(cameras);
        container.BindSingle<HiddenBlockChecker>();
        container.BindSingle<BuildTutorialAfterBlockConfirmFlow>().WithArguments(
            BuildTutorialAfterBlockConfirmOptions::AutoPlaceRepeatedBlocks |
            BuildTutorialAfterBlockConfirmOptions::AutoPlaceHiddenBlocks);
        Get<BuildModeModel>().Initialize(StructureModel::Empty);
    }
    // The loop is static and outlives the fixture, so it is shut down before the next test.
    ~TutorialTest() override { FrameLoop::Shutdown(); }

    // Takes the lowest corner and works out the placement from the block's size. A Cube at {2, 2,
    // 0} reaches to {6, 6, 4}; every other key is treated as a block of one unit.
    static BlockNode Node(BlockKey key, const UMeter3& min, int turns = 0) {
        const BlockGeometry geometry =
            key == Cube ? BlockGeometry{{4, 4, 4}, {}, true} : BlockGeometry{{1, 1, 1}, {}, false};
        return {key, BlockTransform(min, {Dir3::Up, turns}).ToPlacement(geometry)};
    }
    BuildTutorialProgress& Progress() { return Get<BuildTutorialProgress>(); }
    void Put(const BlockNode& block) { Get<BuildModeModel>().AddBlock(block); }
    // Runs up to 100 frames of 0.1, so a task that hangs fails the test instead of blocking it.
    // The assert leaves only this helper, and the calling test goes on.
    static void Wait(const Task<>& task) {
        for (int i = 0; i < 100 && !task.IsCompleted(); ++i) FrameLoop::Run(0.1);
        ASSERT_TRUE(task.IsCompleted());
    }

    // The third number is the height. left, right and back stand at 4, on a level with the floor's
    // top, and the roof lies at 8 on top of left. They come before plan, which copies them as it
    // is built.
    const BlockNode floor = Node(Cube, {2, 2, 0}), left = Node(Cube, {2, 2, 4}), right = Node(Cube, {6, 2, 4}),
                    back = Node(Cube, {2, 6, 4}), lamp = Node(Lamp, {2, 10, 0}), roof = Node(Cube, {2, 2, 8});
    // The bool marks a step that the game builds itself, here the floor. The plan has six blocks
    // in all, which the ratios in the tests are measured against.
    BuildingBlueprint plan{"", {{{floor}, true}, {{left, right, back, lamp}, false}, {{roof}, false}}};
    ReplacementBlockTable replacements{*details};
    BuildModeFlagCollection flags;
    Framework::BackKeyIgnoreFlag backKey;
    Stock stock;
    Silence sounds;
    Root root;
    NoLimits limits;
    CameraConfigRawTable cameraRows{{{.Key = CameraConfigKeys::TutorialMode}}};
    CameraConfigTable cameras{cameraRows, limits};
    // Gets a reference to the fixture while that is still being built, so it looks up the model
    // only when a block is spawned.
    Spawner spawner{*this};
};

TEST_F(TutorialTest, FollowsTheStructure) {
    Wait(Progress().InitializeTutorial());
    EXPECT_EQ(1, Progress().CurrentStepIndex()) << "The game has laid the floor.";
    EXPECT_EQ(1, Progress().CalculateCurrentDisplayStep());
    EXPECT_THAT(Progress().CurrentStepBlocks(1), ElementsAre(Cube, Lamp));
    EXPECT_THAT(Progress().GetGuidedBlocksToPlace(Cube), ElementsAre(left, right)) << "Two at a time.";
    EXPECT_THAT(Progress().GetGuidedBlocksToPlace(Lamp), ElementsAre(lamp));
    EXPECT_EQ(3, Progress().CalculateLeftSubstepCount());

    Put(right);
    // A block from outside the plan. It must count neither for the progress nor in the saved
    // model.
    Put(Node(Beam, {2, 14, 0}));
    Progress().UpdateStepState();
    EXPECT_THAT(Progress().BlocksToPlace(), ElementsAre(left, back, lamp));
    // floor and right stand, which makes 2 of the 6 blocks.
    EXPECT_FLOAT_EQ(2 / 6.0f, Progress().CurrentProgressRatio());
    EXPECT_EQ(StructureModel({floor, right}), Progress().CreateSaveModel()) << "The plan has no beam.";

    for (const BlockNode& block : {left, back}) Put(block);
    Progress().UpdateStepState();
    EXPECT_THAT(Progress().CurrentStepBlocks(2), ElementsAre(Cube, Lamp));
    // The limit drops only what is done. With both kinds still needed, a limit of 1 listed both
    // above; now that the cubes stand, 1 leaves the lamp alone and 2 has room for the cubes as
    // well.
    EXPECT_THAT(Progress().CurrentStepBlocks(1), ElementsAre(Lamp)) << "There is no room for what is done.";

    for (const BlockNode& block : {lamp, roof}) Put(block);
    Progress().UpdateStepState();
    EXPECT_TRUE(Progress().IsComplete());
    EXPECT_FLOAT_EQ(1, Progress().CurrentProgressRatio());
    EXPECT_THAT(Progress().IterateAllBlocksToPlace(), IsEmpty());
}

TEST_F(TutorialTest, TakesWhatLooksTheSame) {
    Wait(Progress().InitializeTutorial());
    EXPECT_EQ(left, Progress().TryGetExactPlacement(left));
    EXPECT_FALSE(Progress().TryGetExactPlacement(Node(Cube, {2, 2, 4}, 1))) << "It has a front.";
    // No block of the plan lies at this corner.
    EXPECT_FALSE(Progress().TryGetExactPlacement(Node(Cube, {6, 6, 4})));
    EXPECT_FALSE(Progress().TryGetExactPlacement(back)) << "Its turn comes later.";

    BuildTutorialValidityChecker checker(Get<BlockGroupSystem>(), Get<BlockPropertyGetter>(), Progress(),
                                         Get<BlueprintBlockMatcher>(), Get<CollisionStateSystem>());
    bool isTurnNeeded = false;
    // Declared after isTurnNeeded and so destroyed before it, which matters because the lambda
    // writes to it by reference.
    const Subscription turns =
        checker.OnRotationNeededStateUpdate.Subscribe([&](bool isNeeded) { isTurnNeeded = isNeeded; });
    // The cube is in the place of left but turned once, so only the turn is wrong. The move below
    // keeps the corner and takes the turn away.
    Select(Place(Cube, {2, 2, 4}, {Dir3::Up, 1}));
    EXPECT_FALSE(IsValid());
    EXPECT_TRUE(isTurnNeeded);
    Get<BuildModeModel>().Move({{2, 2, 4}, {}});
    Recalculate();
    EXPECT_TRUE(IsValid());
    EXPECT_FALSE(isTurnNeeded);
}

TEST_F(TutorialTest, LetsLikeBlocksFollow) {
    Wait(Progress().InitializeTutorial());
    // The one block put by hand. For the plan to be complete, right, back, lamp and roof must come
    // from the flow.
    Put(left);
    Wait(Get<BuildTutorialAfterBlockConfirmFlow>().AfterBlockConfirmAsync(Cube));
    EXPECT_TRUE(Progress().IsComplete()) << "They were fewer than five.";
    EXPECT_EQ(Progress().CreateCompleteModel(), Progress().CreateSaveModel());
    // The flow sets such flags while it works, and each must be given back when it ends.
    EXPECT_FALSE(flags.IgnoreInput || flags.SkipStepUpdate || flags.HideGuides || backKey);
}

TEST_F(TutorialTest, LeavesToThePlayerWhatStandsOnTheGrid) {
    const auto canPlace = [this](BlockKey key, int x) {
        // Only x changes between the two calls, so it alone decides: 8 passes and 9 does not, for
        // both kinds of block.
        const BlockPlacement placement(BlockCoord3(UMeter3(x, 4, 0)));
        return Get<BuildTutorialAfterBlockConfirmFlow>().CheckBlockIsPlacable({key, placement});
    };
    for (const BlockKey part : {Cube, Column}) {
        EXPECT_TRUE(canPlace(part, 8));
        EXPECT_FALSE(canPlace(part, 9));
    }
}

TEST_F(TutorialTest, TriesOnlyOnceWhatFitsNowhere) {
    // Replaces the whole plan by one block that cannot be placed. UpdateStepState then makes the
    // progress take up the new step.
    plan.Steps = {{{{Cube, BlockPlacement(BlockCoord3(17, 8, 0))}}, false}};
    Progress().UpdateStepState();
    const Task<bool> trying = Get<BuildTutorialAfterBlockConfirmFlow>().PlaceHiddenBlocksAsync();
    // Wait takes a task without a result, so the loop is repeated here. Trying again without end
    // would use up the 100 frames and fail the assert.
    for (int i = 0; i < 100 && !trying.IsCompleted(); ++i) FrameLoop::Run(0.1);
    ASSERT_TRUE(trying.IsCompleted());
    EXPECT_FALSE(trying.GetResult());
}

TEST_F(TutorialTest, KnowsWhatThePlayerCannotSee) {
    const BlockNode behind = Node(Lamp, {4, 14, 0});
    auto& checker = Get<HiddenBlockChecker>();
    auto& camera = Get<CameraArm>();
    camera.SetElbowTilt(30);
    // It looks along Z, over a wall.
    camera.SetRootSpin(0);
    EXPECT_FALSE(checker.CheckHiddenFromCamera(behind));
    // Two cubes make a wall 8 high that ends at 10 in the second coordinate, with the lamp behind
    // it at 14.
    for (const BlockNode& wall : {Node(Cube, {2, 6, 0}), Node(Cube, {2, 6, 4})}) Put(wall);
    Recalculate();
    EXPECT_TRUE(checker.CheckHiddenFromCamera(behind));
    EXPECT_FALSE(checker.CheckHiddenCompletely(behind));
    // No angle is fixed here: the spin must differ from 0, and turning the camera by it must bring
    // the lamp into view.
    const float spin = checker.GetVisibleRootSpin(behind, 0);
    EXPECT_NE(0, spin);
    camera.SetRootSpin(spin);
    EXPECT_FALSE(checker.CheckHiddenFromCamera(behind));
    // The corner {4, 8, 0} lies inside the lower cube, which reaches from {2, 6, 0} to {6, 10, 4},
    // so no turn of the camera can help.
    EXPECT_TRUE(checker.CheckHiddenCompletely(Node(Lamp, {4, 8, 0}))) << "In the wall.";
    EXPECT_FALSE(checker.CheckHiddenFromCamera(Node(Cube, {10, 10, 12}))) << "What will hold it comes later.";
}

TEST_F(TutorialTest, CanBeCutShort) {
    Wait(Progress().InitializeTutorial());
    auto& autoPlay = Get<BuildTutorialAutoPlayApplier>();
    // Not waited for, because the skip has to come while it is still running.
    const Task<bool> play =
        autoPlay.TryApplyAutoPlay(Progress().IterateAllBlocksToPlace(), AutoPlayOptions::CompleteOnSkip);
    EXPECT_FALSE(flags.IgnoreInput) << "The player has to reach the button.";
    for (int i = 0; i < 5; ++i) FrameLoop::Run(0.1);
    autoPlay.TrySkipAutoPlay();
    // A few frames are enough for the play to end after the skip.
    for (int i = 0; i < 5; ++i) FrameLoop::Run(0.1);
    ASSERT_TRUE(play.IsCompleted());
    EXPECT_FALSE(play.GetResult());
    // The step is still the one that InitializeTutorial led to.
    EXPECT_EQ(1, Progress().CurrentStepIndex());
}

}
