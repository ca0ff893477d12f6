/*
 * Checks the guides by counting them around a few blocks, and with them the faces that light up,
 * the flash after undo and redo, and the order of render modes that the daemon announces. The
 * tests build real structures through the fixture and then ask the functions or systems directly,
 * so no drawing is involved.
 */
#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"
#include "Features/BuildMode/Editing/Effects/BlockFaceRenderer.h"
#include "Features/BuildMode/Editing/Effects/BuildModeMagnetRenderModeDaemon.h"
#include "Features/BuildMode/Editing/Effects/ChangedBlockFlash.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"
#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"

namespace Nimb::Game {

class MagnetGuidesTest : public EditingTest {
protected:
    std::size_t Squares() { return MagnetGuides::OfHardMagnets(Get<EntityManager>()).size(); }
    std::size_t Dots() {
        return MagnetGuides::OfSoftMagnets(Get<EntityManager>(), Get<MagnetOccupancySystem>(),
                                           Get<SpaceOccupancySystem>())
            .size();
    }
};

TEST_F(MagnetGuidesTest, ShowOnlyWhatIsFree) {
    Place(Cube, {2, 2, 0});
    // Four sides and the top; what looks down is not shown.
    EXPECT_EQ(5u, Squares());
    // Five faces with 4 by 4 dots each.
    EXPECT_EQ(80u, Dots());
    Place(Lamp, {3, 3, 4});
    // The lamp takes the one dot that it rests on.
    EXPECT_EQ(79u, Dots());
    const Entity beside = Place(Cube, {6, 2, 0});
    // Twice five, less the two magnets that are attached to each other.
    EXPECT_EQ(8u, Squares()) << "Two of them hold each other.";
    // Each of the two faces that touch loses its 16 dots.
    EXPECT_EQ(80u + 79 - 32, Dots()) << "Nothing fits between the cubes.";
    Select(beside);
    EXPECT_EQ(5u, Squares()) << "What is moved guides nobody.";
    EXPECT_EQ(79u, Dots());
}

TEST_F(MagnetGuidesTest, MarkWhatDecorationsRestOn) {
    Place(Cube, {2, 2, 0});
    const Entity lamp = Place(Lamp, {3, 4, 4});
    const auto marks = [this] { return MagnetGuides::OfOccupiedMagnets(Get<EntityManager>()); };
    ASSERT_EQ(1u, marks().size());
    const Vector3 place = marks().front().ToMatrix().MultiplyPoint3x4({});
    EXPECT_NEAR(0, (place - Vector3(3.5f, 4, 4.5f)).Length(), 0.1f);
    // The mark has to lie above the face at height 4, not in it, or the two would flicker.
    EXPECT_GT(place.y, 4);
    Select(lamp);
    EXPECT_TRUE(marks().empty());

    const auto rootsOf = [this](BlockKey key) {
        return MagnetGuides::OfRoots(Get<BlockRichTable>()[key].Template).size();
    };
    EXPECT_EQ(1u, rootsOf(Lamp));
    EXPECT_EQ(1u, rootsOf(Column));
    EXPECT_EQ(0u, rootsOf(Cube)) << "It fills its cell.";
}

TEST_F(MagnetGuidesTest, LightUpBlocksAsTheyStand) {
    const auto faces = [this](BlockFaceRenderer::Kinds kinds) {
        return BlockFaceRenderer::CollectFaces(Get<EntityManager>(), Matrix4x4::Identity, kinds);
    };
    Place(Cube, {2, 2, 0});
    Place(Beam, {6, 2, 0}, {Dir3::Forward, 0});
    EXPECT_THAT(faces(BlockFaceRenderer::Kinds::WithTemplateArea), testing::IsEmpty());
    const auto all = faces(BlockFaceRenderer::Kinds::All);
    // Five faces for each of the two blocks.
    ASSERT_EQ(10u, all.size());
    // Relies on the beam's upper face being the last one in the list.
    const float top = all.back().MultiplyPoint3x4({}).y;
    EXPECT_NEAR(4, top, 0.1f) << "The beam stands upright.";
    Place(Mannequin, {3, 3, 4});
    EXPECT_EQ(5u, faces(BlockFaceRenderer::Kinds::WithTemplateArea).size());
}

TEST_F(MagnetGuidesTest, FlashWhereUndoAndRedoChangeSomething) {
    container.BindSingle<BlockGroupAnimation>();
    container.BindSingle<ChangedBlockFlash>();
    // Asking for it creates it, and it has to listen before the first undo.
    Get<ChangedBlockFlash>();
    const auto& animation = Get<BlockGroupAnimation>();
    auto& recorder = Get<IBuildCommandRecorder>();
    // Placed outside of the recorded command, so undo and redo leave it where it is.
    const Entity still = Place(Cube, {2, 2, 0});
    const EditedBlockId id(100);
    {
        const BuildCommandScope record(recorder);
        Get<BuildModeModel>().AddBlock(Cube, {{6, 2, 0}, {}}, id);
    }
    recorder.Undo();
    EXPECT_FALSE(animation.IsLit(still));
    recorder.Redo();
    // Looked up by its id after the redo, as an entity from before the undo may no longer be the
    // right one.
    const Entity back = Get<StructureManagerSystem>().GetBlockEntity(id);
    EXPECT_TRUE(animation.IsLit(back));
    EXPECT_FALSE(animation.IsLit(still));
    // Just past the time for which a block stays lit.
    Get<BlockGroupAnimation>().Advance(0.31f);
    EXPECT_FALSE(animation.IsLit(back));
}

TEST_F(MagnetGuidesTest, FollowWhatThePlayerDoes) {
    using enum MagnetRenderMode;
    std::vector<MagnetRenderMode> told;
    auto& bus = Get<SignalBus>();
    // Listens before the daemon exists, so that nothing it tells is missed.
    const Subscription listening =
        bus.Subscribe<MagnetRenderModeChangedSignal>([&](const auto& signal) { told.push_back(signal.RenderMode); });
    container.BindSingle<BuildModeMagnetRenderModeDaemon>();
    Get<BuildModeMagnetRenderModeDaemon>();
    const auto drag = std::make_shared<Subject<PointerEventData*>>();
    bus.Fire(BlockDragSignal{drag, BlockItem(Lamp)});
    Select(Place(Cube, {2, 2, 0}));
    drag->Complete();
    bus.Fire(BuildActionChangedSignal{BuildActionType::Remove, Remove});
    Get<BlockGroupSystem>().Deselect();
    bus.Fire(BuildActionChangedSignal{BuildActionType::Edit, Selected});
    // Six steps lead to four announcements, so a step that leaves the mode as it was tells
    // nothing. Going back to Selected ends in None, because the cube was deselected while Remove
    // was in force.
    EXPECT_THAT(told, testing::ElementsAre(Deco, Building, Remove, None));
}

}
