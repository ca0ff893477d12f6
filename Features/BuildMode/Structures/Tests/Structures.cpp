/*
 * Checks the structure systems together through the container: saving and restoring, snapping,
 * selecting, moving, collisions, ray casts and the limit on corners. A test usually places blocks,
 * selects one and then moves it through a placement finder or MoveGroup, reading back poses and
 * validity. Whole-metre positions are written x, z, height, whereas points and rays are x, height,
 * z.
 */
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Structures/BlockVertexCountSystem.h"
#include "Features/BuildMode/Structures/IRaycaster.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Features/BuildMode/Structures/Placement/BuildingPackagePlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Tests/StructureTest.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST_F(StructureTest, ShowsTheGroundThatTakesBlocks) {
    for (int x = -1; x <= 12; ++x) {
        for (int z = -1; z <= 20; ++z) {
            // The middle of the cell is tested, since a corner could lie right on the border. The
            // loop over x starts and ends one cell outside the plot.
            const Vector2 middle(static_cast<float>(x) + 0.5f, static_cast<float>(z) + 0.5f);
            EXPECT_EQ(area.TestOnGround(UMeter2(x, z)), area.Ground().Contains(middle)) << x << " " << z;
        }
    }
}

TEST_F(StructureTest, ComesBackAsItWasMade) {
    auto& manager = Get<StructureManagerSystem>();
    // The lamp is placed before the cube on purpose: the order must come from the kind of block
    // and not from the order of creation.
    const Entity lamp = Place(Lamp, {5, 6, 0});
    const Entity cube = Place(Cube, {2, 2, 0}, {Dir3::Up, 1});
    const std::vector<BlockNode> nodes = manager.AnalyzeStructure();
    EXPECT_EQ(2U, nodes.size());
    const EditedBlockId oldId = Get<BlockPropertyGetter>().GetBlockComponent(lamp).BlockId;
    const BlockTransform pose = PoseOf(cube);

    std::vector<EditedBlockId> removed;
    const Subscription listening =
        manager.BeforeRemove.Subscribe([&](const BlockComponent& block, Entity) { removed.push_back(block.BlockId); });
    // Reset tells BeforeRemove about each block, not just BeforeReset.
    manager.Reset();
    EXPECT_EQ(2U, removed.size());
    EXPECT_EQ(0, manager.GetBlockCount());
    const std::vector<Entity> again = manager.CreateBlockEntities(nodes);
    EXPECT_EQ(pose, PoseOf(again.front())) << "Parts of the shell come first.";
    EXPECT_THAT(manager.AnalyzeStructure(), testing::UnorderedElementsAreArray(nodes));
    // Restored blocks get fresh ids, and Reset does not start the count again. Otherwise an id
    // kept from before could point at a different block.
    EXPECT_EQ(Entity::Null, manager.GetBlockEntity(oldId));
}

TEST_F(StructureTest, LosesOnlyBlocksThatWereNeverPlaced) {
    auto& manager = Get<StructureManagerSystem>();
    // Both cubes lie in the corner where new blocks are made, one of them turned. A turn alone
    // does not count as being placed, so both must go.
    for (const int turn : {0, 1}) Place(Cube, {}, {Dir3::Up, turn});
    const Entity high = Place(Cube, {0, 0, 4});
    const std::vector<BlockNode> saved{{Lamp, BlockTransform().ToPlacement({.Size = {1, 1, 1}})}};
    // This lamp has the same pose as a block never placed, but comes from saved nodes and must
    // survive. With the high cube that leaves two blocks.
    const Entity wanted = manager.CreateBlockEntities(saved).front();
    manager.PruneInvalidBlock();
    EXPECT_EQ(2, manager.GetBlockCount());
    // Measured to the lower side of the high cube, hence 4 and not 8.
    EXPECT_EQ(4, manager.CalculateHighestBlockHeight());
    EXPECT_EQ(UMeter(4), PoseOf(high).PosMin.Y);
    EXPECT_EQ(BlockTransform(), PoseOf(wanted)) << "It was saved there.";
}

TEST_F(StructureTest, PartsOfTheShellSnapToEachOther) {
    const Entity first = Place(Cube, {2, 2, 0});
    const Entity held = Place(Cube, {0, 0, 12});
    Select(held);
    EXPECT_FALSE(IsValid()) << "It hangs in the air.";
    auto& finder = Get<BuildingPlacementFinderSystem>();

    EXPECT_TRUE(finder.TryAttachToBlock(first, {}, Dir3::Right));
    // The first cube starts at x = 2 and is 4 wide, so its right neighbour starts at 6.
    EXPECT_EQ(UMeter3(6, 2, 0), PoseOf(held).PosMin);
    EXPECT_TRUE(IsValid());
    EXPECT_TRUE(finder.TryAttachToBlock(first, {}, Dir3::Up));
    EXPECT_EQ(UMeter3(2, 2, 4), PoseOf(held).PosMin);
    EXPECT_TRUE(IsValid());
    // A beam has a hard magnet only on top, so it finds no hold on the side of a cube.
    EXPECT_FALSE(finder.CanAttachToBlock(Beam, first, {}, Dir3::Forward)) << "Beams only stand.";

    finder.AttachToGround({3, 3});
    EXPECT_EQ(UMeter3(2, 2, 4), PoseOf(held).PosMin) << "That ground is taken.";
    finder.AttachToGround({7, 15});
    // The corner is not the metre that was tapped: 7, 15 gives 6, 14, which is 4 and 12 metres,
    // whole cubes, away from the first one.
    EXPECT_EQ(UMeter3(6, 14, 0), PoseOf(held).PosMin);
    EXPECT_TRUE(finder.TryRotate(-1));
    // One turn back from 0 wraps round to 3.
    EXPECT_EQ(FixedRotation(Dir3::Up, 3), PoseOf(held).Rotation);
}

TEST_F(StructureTest, DecorationsRestOnWhateverHoldsThem) {
    const Entity cube = Place(Cube, {2, 2, 0});
    const Entity lamp = Place(Lamp, {0, 0, 12});
    Select(lamp);
    auto& finder = Get<DecoPlacementFinderSystem>();
    struct Case {
        const char* Name;
        Vector3 Hit;
        Dir3 Normal;
        UMeter3 Place;
    };
    // The lamp takes the metre in front of the side that was hit. On the roof, height 4 is kept
    // and x = 3.5, z = 4.5 round down to 3, 4. On the far wall, at z = 2 and facing back, the lamp
    // lies at z = 1, since it reaches from there to the wall.
    for (const Case& test : {Case{"on the roof", {3.5f, 4, 4.5f}, Dir3::Up, {3, 4, 4}},
                             Case{"on a wall", {6, 2.5f, 3.5f}, Dir3::Right, {6, 3, 2}},
                             Case{"on the far wall", {4.5f, 1.5f, 2}, Dir3::Back, {4, 1, 1}}}) {
        EXPECT_TRUE(finder.TryAttachToBlock(cube, test.Hit, test.Normal)) << test.Name;
        EXPECT_EQ(test.Place, PoseOf(lamp).PosMin) << test.Name;
        EXPECT_EQ(test.Normal, PoseOf(lamp).Rotation.Axis) << test.Name;
        EXPECT_TRUE(IsValid()) << test.Name;
    }
    EXPECT_FALSE(finder.CanAttachToGround({0, 9}, Lamp)) << "The edge of the plot stays free.";
    EXPECT_FALSE(finder.CanAttachToGround({3, 3}, Lamp)) << "The cube stands there.";
    finder.AttachToGround({8, 20});
    // Decorations land on the very metre asked for, and the axis left over from the wall is set
    // upright again.
    EXPECT_EQ(BlockTransform({8, 20, 0}, {}), PoseOf(lamp));

    const Entity second = Place(Lamp, {0, 0, 12});
    Select(second);
    finder.AttachToGround({8, 20});
    EXPECT_FALSE(IsValid()) << "Two lamps stand on one place.";
}

TEST_F(StructureTest, BlocksFallWithWhatAloneHoldsThem) {
    // Two towers of two cubes stand side by side, with the lamp on the left one. The upper cubes
    // also hold each other sideways.
    const Entity left = Place(Cube, {2, 2, 0}), right = Place(Cube, {6, 2, 0}), top = Place(Cube, {2, 2, 4});
    const Entity lamp = Place(Lamp, {3, 3, 8}), bridge = Place(Cube, {6, 2, 4});
    auto& groups = Get<BlockGroupSystem>();
    Select(left);
    // Without the left cube, the top one still hangs on the bridge, which stands on the right
    // cube.
    EXPECT_THAT(groups.Selected()->Blocks(), ElementsAre(left)) << "The other cube still carries the upper floor.";
    Select(top);
    // The bridge stays behind, as it has its own support below.
    EXPECT_THAT(groups.Selected()->Blocks(), UnorderedElementsAre(top, lamp));
    Select(lamp);
    EXPECT_THAT(groups.Selected()->Blocks(), ElementsAre(lamp));

    SelectAllThatHangsTogether(lamp);
    EXPECT_THAT(groups.Selected()->Blocks(), UnorderedElementsAre(left, right, top, lamp, bridge));
    // Of five blocks only two have to find a hold, as many as stand on the ground here.
    EXPECT_THAT(groups.Selected()->IdsToAttach(Get<BlockPropertyGetter>()), testing::SizeIs(2));
    const UMeter3 from = PoseOf(groups.Selected()->Representative()).PosMin;
    EXPECT_EQ(UMeter(0), from.Y);
    Get<BuildingPackagePlacementFinderSystem>().AttachToGround({from.X + UMeter(1), UMeter(15)});
    EXPECT_TRUE(IsValid());
    // The lamp began at 3, 3, 8 and the left cube at 2, 2, 0, so this is their distance from
    // before the move.
    EXPECT_EQ(UMeter3(1, 1, 8), PoseOf(lamp).PosMin - PoseOf(left).PosMin);
    EXPECT_TRUE(Get<BuildingPackagePlacementFinderSystem>().TryRotate(1));
    EXPECT_TRUE(IsValid());
    // A turn changes distances along the ground, so only the height is compared.
    EXPECT_EQ(8, (PoseOf(lamp).PosMin - PoseOf(left).PosMin).Y.GetValue());
}

TEST_F(StructureTest, TellsWhereAGroupDoesNotFit) {
    Place(Cube, {2, 2, 0});
    const Entity held = Place(Cube, {6, 2, 0});
    Select(held);
    std::vector<BlockCube> collisions;
    const Subscription listening = Get<SignalBus>().Subscribe<CollisionStateChangedSignal>(
        [&](const auto& signal) { collisions.assign(signal.Collisions.begin(), signal.Collisions.end()); });
    auto& transforms = Get<BlockTransformSystem>();

    // No Recalculate follows: MoveGroup by itself must bring the collisions up to date and send
    // the signal.
    transforms.MoveGroup(BlockTransform({2, 2, 2}, {}));
    // The held cube spans heights 2 to 6 and the other 0 to 4. They share 2 to 4, a box 2 high.
    EXPECT_THAT(collisions, ElementsAre(BlockCube({2, 2, 2}, {4, 4, 2})));
    transforms.MoveGroup(BlockTransform({10, 2, 0}, {}));
    // The cube spans x from 10 to 14 and the plot ends at 12, so only the last 2 metres are
    // reported.
    EXPECT_THAT(collisions, ElementsAre(BlockCube({12, 2, 0}, {2, 4, 4})));
    EXPECT_EQ(CollisionDir::Right, Get<CollisionStateSystem>().CollisionDirection());
    EXPECT_FALSE(IsValid());
    transforms.MoveGroup(BlockTransform({30, 2, 0}, {}));
    EXPECT_THAT(collisions, ElementsAre(BlockCube({30, 2, 0}, {4, 4, 4})));
    // A box that sticks out on all sides is cut into two pieces for each axis, which makes six.
    EXPECT_EQ(6U, CalculateOutOfAreaCubes({{0, 0, 0}, {5, 5, 5}}, {{2, 2, 2}, {1, 1, 1}}).size());
}

TEST_F(StructureTest, IsHitWhereItIsSeen) {
    struct Root : IStructureRootProvider {
        Transform& Get() const override { return Object.GetTransform(); }
        SceneObject& Object = SceneObject::Create("Root");
    } root;
    // The root is moved so that world and structure coordinates differ: rays are given in the
    // world, but hits come back relative to the root, 103.5 becoming 3.5.
    root.Get().SetPosition({100, 0, 0});
    container.BindSingle<IStructureRootProvider>(root);
    const Entity near = Place(Cube, {2, 2, 0}), far = Place(Cube, {2, 10, 0});
    const auto& raycaster = Get<IRaycaster>();

    const std::vector<BlockHit> hits = raycaster.RaycastToBlocks({{103.5f, 1.5f, -5}, {0, 0, 1}});
    ASSERT_EQ(2U, hits.size());
    EXPECT_EQ(near, hits[0].Block);
    EXPECT_EQ(far, hits[1].Block);
    EXPECT_EQ(Dir3::Back, hits[0].Face);
    EXPECT_EQ((Vector3{3.5f, 1.5f, 2}), hits[0].Point);
    EXPECT_EQ(Dir3::Up, raycaster.RaycastToBlocks({{103, 9, 3}, {0, -1, 0}}).at(0).Face);
    EXPECT_EQ((Vector3{1, 0, 1}), raycaster.TryRaycastToGround({{101, 5, 1}, {0, -1, 0}}));
    EXPECT_FALSE(raycaster.TryRaycastToGround({{101, 5, 1}, {0, 1, 0}}));

    // The tree covers x 2 to 5 and z 6 to 9, but its trunk only x 3 to 4 and z 7 to 8. One lamp
    // stands under the crown beside the trunk, the other just behind the tree at height 1.
    const Entity tree = Place(Tree, {2, 6, 0}), underCrown = Place(Lamp, {3, 6, 0});
    Place(Lamp, {5, 6, 1});
    const auto touch = [&](float height, float z) {
        return raycaster.RaycastToBlocks({{100, height, z}, {1, 0, 0}}).at(0).Block;
    };
    EXPECT_EQ(tree, touch(1.5f, 7.5f));
    EXPECT_EQ(tree, touch(1.5f, 6.5f)) << "Beside its trunk, before what stands behind it.";
    // The ray enters the tree's full size at x = 2, before it meets the lamp at 3, yet the lamp
    // wins. A block within that space can thus still be touched, while one behind it cannot.
    EXPECT_EQ(underCrown, touch(0.5f, 6.5f));
    DestroyImmediate(&root.Object);
}

TEST_F(StructureTest, GroupsGoExactlyWhereTheyAreSent) {
    const Entity cube = Place(Cube, {2, 2, 0}), top = Place(Cube, {2, 2, 4}), lamp = Place(Lamp, {3, 4, 8});
    const std::vector<BlockTransform> before{PoseOf(cube), PoseOf(top), PoseOf(lamp)};
    Select(cube);
    auto& transforms = Get<BlockTransformSystem>();
    for (int turn = 0; turn < 8; ++turn) {
        // Integer division makes z step every second turn: 2, 2, 6, 6, 10, 10, 14, 14, while x
        // switches between 2 and 6. Turn 5 goes to 6, 10, 5 with 15 quarter turns, so counts above
        // 3 are covered too.
        const BlockTransform target({2 + turn % 2 * 4, 2 + turn * 2 / 4 * 4, turn}, {Dir3::Up, turn * 3});
        transforms.MoveGroup(target);
        EXPECT_EQ(target, PoseOf(cube)) << turn;
        EXPECT_EQ(target.PosMin + UMeter3(0, 0, 4), PoseOf(top).PosMin) << turn;
    }
    transforms.MoveGroup(before[0]);
    // Going back must restore every pose exactly, so nothing may drift over the eight moves.
    EXPECT_EQ(before, (std::vector{PoseOf(cube), PoseOf(top), PoseOf(lamp)}));

    const Entity made = Place(Cube, {});
    Select(made);
    transforms.MoveGroup(BlockTransform({6, 6, 0}, {Dir3::Up, 3}));
    EXPECT_EQ(UMeter3(6, 6, 0), PoseOf(made).PosMin) << "It came from the corner.";
}

TEST_F(StructureTest, IsFullWhenItHasTooManyCorners) {
    // The fixture binds only the table built from the details, so the details themselves are added
    // here before the counter is resolved.
    container.BindSingle(*details);
    auto& counter = Get<BlockVertexCountSystem>();
    counter.SetConstraint({.BlockVertexMax = 48});
    std::vector<int> counts;
    const Subscription listening =
        counter.OnBlockVertexCountChanged.Subscribe([&](int current, int) { counts.push_back(current); });
    for (const int x : {2, 6}) {
        EXPECT_TRUE(counter.CanBuildMore());
        Place(Cube, {x, 2, 0});
        counter.Update();
        // The second update finds the same number and must stay silent, or each count would appear
        // twice below.
        counter.Update();
    }
    // Two cubes of 24 corners reach the limit of 48 exactly, and reaching it already counts as
    // full.
    EXPECT_FALSE(counter.CanBuildMore());
    EXPECT_THAT(counts, ElementsAre(24, 48));
}

}
