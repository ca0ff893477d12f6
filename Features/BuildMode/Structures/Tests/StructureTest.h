/*
 * Gives tests a container with the real structure systems, fed by a small set of blocks held in
 * memory. Members bind the tables, the bus and the plot first; the constructor then declares
 * signals, installs the systems and sets the plot's size. Place and the two ways to select change
 * the structure and run Recalculate, so a test finds magnets, occupied space and collisions up to
 * date afterwards.
 */
#pragma once

#include <gmock/gmock.h>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Features/BuildMode/Structures/StructureSystems.h"
#include "World/Core/BlockInfoMapProvider.h"

namespace Nimb::Game {

// A plot of one by two chunks, with cubes that hold each other on all sides, beams and narrow columns that only stand,
// lamps, mannequins and trees.
class StructureTest : public testing::Test {
protected:
    // These numbers must match the "Key" values in the details below, which in turn name a shape
    // by "ArtAsset".
    static constexpr BlockKey Cube{1}, Beam{2}, Lamp{3}, Mannequin{4}, Column{5}, Tree{6};

    // All members are initialised by now, so the bus that DeclareSignals resolves is already
    // bound.
    StructureTest() {
        StructureSystems::DeclareSignals(container);
        StructureSystems::InstallBindings(container);
        // Positions in whole metres are given as x, z, height: the plot is 12 wide, 24 deep and 20
        // high.
        area.Set({{}, {12, 24, 20}});
    }
    // Services still fire signals when they end.
    ~StructureTest() override { container.Dispose(); }

    template <class Service>
    Service& Get() {
        return container.Resolve<Service>();
    }

    // The pose is taken as it is: a block may overlap others or hang in the air, which several
    // tests use for a block they are about to attach.
    Entity Place(BlockKey key, const UMeter3& min, const FixedRotation& rotation = {}) {
        const Entity block = Get<StructureManagerSystem>().CreateBlockEntity(key, BlockTransform(min, rotation));
        Get<BlockTransformSystem>().UpdateSingle(block);
        Recalculate();
        return block;
    }
    // In the order in which build mode does it after each change.
    void Recalculate() {
        Get<BlockTransformSystem>().UpdateImmediately();
        Get<MagnetOccupancySystem>().Recalculate(SelectedGroup::Excluded);
        Get<SpaceOccupancySystem>().Recalculate();
        Get<CollisionStateSystem>().UpdateCollisionState();
    }
    // As after a tap.
    void Select(Entity block) {
        // Recalculate leaves the selected group out of the magnets. Without dropping the old
        // selection and counting again, its blocks would be missing while the new group is
        // searched.
        Get<BlockGroupSystem>().Deselect();
        Recalculate();
        Get<BlockGroupSystem>().SelectMinimumGroup(block);
        Recalculate();
    }
    void SelectAllThatHangsTogether(Entity block) {
        Get<BlockGroupSystem>().Deselect();
        Recalculate();
        Get<BlockGroupSystem>().SelectMaximumGroup(block);
        Recalculate();
    }
    const BlockTransform& PoseOf(Entity block) { return Get<BlockPropertyGetter>().GetBlockTransform(block); }
    bool IsValid() { return Get<CollisionStateSystem>().IsPlacementValid(); }

    // Declared first and therefore destroyed last, after the plot, tables and bus it refers to.
    // That is why the destructor disposes of it while they still exist.
    Container container;
    BuildArea area;
    // Lamp and mannequin share one shape. Only the cube has a number of corners, 24.
    std::shared_ptr<BlockDetailTable> details = TableLoadUtils::ParseTable<BlockDetailTable>(
        R"([
            {"Key": 1, "ArtAsset": "Cube", "BlockPiecePrice": 4, "Grade": "Normal", "Verts": 24}, {"Key": 2, "ArtAsset": "Beam"},
            {"Key": 3, "ArtAsset": "Lamp", "BlockPiecePrice": 2, "Grade": "B"},
            {"Key": 4, "ArtAsset": "Lamp", "IsMannequin": true, "ShowTemplateArea": true}, {"Key": 5, "ArtAsset": "Column"},
            {"Key": 6, "ArtAsset": "Tree"}])");

private:
    // Two coordinates run over the side and the third, -1 or -2, tells which side it is. For size
    // 4 that makes 5 * 16 = 80 points. The side (a, b, -1), where lamps and trees have their
    // roots, is left out.
    static std::vector<BlockFaceCoord> Faces(int size) {
        std::vector<BlockFaceCoord> faces;
        for (int a = 0; a < size; ++a) {
            for (int b = 0; b < size; ++b) {
                for (const BlockFaceCoord& face :
                     {BlockFaceCoord(a, b, -2), BlockFaceCoord(-1, a, b), BlockFaceCoord(-2, a, b),
                      BlockFaceCoord(a, -1, b), BlockFaceCoord(a, -2, b)}) {
                    faces.push_back(face);
                }
            }
        }
        return faces;
    }
    // The tree fills 3 by 3 metres but collides only with the one in its middle, because of its
    // offset of 1, 1. The column likewise stands in the middle of a cell of 4 by 4.
    static std::vector<BlockTemplateInfo> Shapes() {
        using enum Dir3;
        return {
            {.Key = "Cube",
             .IsBuildingPart = true,
             .HardMagnets = {Up, Forward, Back, Left, Right},
             .Size = {4, 4, 4},
             .CollisionSize = {4, 4, 4},
             .SoftMagnets = Faces(4)},
            {.Key = "Beam", .IsBuildingPart = true, .HardMagnets = {Up}, .Size = {4, 4, 1}, .CollisionSize = {4, 4, 1}},
            {.Key = "Column",
             .IsBuildingPart = true,
             .HardMagnets = {Up},
             .Size = {2, 2, 4},
             .CollisionSize = {2, 2, 4},
             .Offset = {1, 1}},
            {.Key = "Lamp", .Size = {1, 1, 1}, .CollisionSize = {1, 1, 1}, .RootPoints = {BlockFaceCoord(0, 0, -1)}},
            {.Key = "Tree",
             .Size = {3, 3, 4},
             .CollisionSize = {1, 1, 4},
             .Offset = {1, 1},
             .RootPoints = {BlockFaceCoord(1, 1, -1)}}};
    }

    SignalBus signals;
    BlockTemplateTable shapes{Shapes()};
    BlockCustomColliderTable colliders{std::vector<BlockCustomColliderInfo>{}};
    // Each table is built from the ones before it, so the order of these members matters.
    BlockRichTable blocks{*details, shapes, colliders};
    BlockInfoMapProvider blockInfos{blocks};
    // A reference only so that the comma expression runs as a member is initialised, before the
    // constructor's body. It ends up naming the last binding, that of the plot.
    Binding& bound = (container.BindSingle(signals), container.BindSingle(blocks), container.BindSingle(blockInfos),
                      container.BindInterfacesSingle<BuildArea>(area));
};

}
