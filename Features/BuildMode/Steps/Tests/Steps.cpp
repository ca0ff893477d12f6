/*
 * Checks the way through the square, the cutting of structures into steps and the counting of what
 * is left. The fixture describes two kinds of blocks in small tables, so that a test only lists
 * blocks by kind and corner. Cut runs such a list through AnalyzeConnections and then through the
 * creator. The third coordinate of a corner is the height, with 0 at ground level.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/BlockTransform.h"
#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Features/BuildMode/Steps/HilbertCurveHelper.h"
#include "Features/BuildMode/Steps/Substeps.h"

namespace Nimb::Game {

using testing::ElementsAre;

TEST(HilbertCurveHelper, VisitsNeighboursOneAfterTheOther) {
    // Each cell is written at its own index. If two cells shared one, a slot would keep {0, 0} and
    // the comparison would fail.
    std::vector<std::pair<int, int>> way(16);
    for (int x = 0; x < 4; ++x) {
        for (int y = 0; y < 4; ++y) way[static_cast<std::size_t>(HilbertCurveHelper::GetIndex(2, x, y))] = {x, y};
    }
    EXPECT_EQ((std::vector<std::pair<int, int>>{{0, 0},
                                                {1, 0},
                                                {1, 1},
                                                {0, 1},
                                                {0, 2},
                                                {0, 3},
                                                {1, 3},
                                                {1, 2},
                                                {2, 2},
                                                {2, 3},
                                                {3, 3},
                                                {3, 2},
                                                {3, 1},
                                                {2, 1},
                                                {2, 0},
                                                {3, 0}}),
              way);
    // 24 does not fit into 16 but into 32, which is 2 to the power of 5, while 8 is such a power
    // itself and needs only 3.
    EXPECT_EQ(5, HilbertCurveHelper::GetDimension(24, 24));
    EXPECT_EQ(3, HilbertCurveHelper::GetDimension(8, 3));
    // 9 is clamped to 3 and -4 to 0, and the cell (3, 0) is the last on the way.
    EXPECT_EQ(15, HilbertCurveHelper::GetIndex(2, 9, -4)) << "As the nearest corner.";
}

// A plot of one chunk, with cubes that hold each other and lamps that stand on them.
class StepsTest : public testing::Test {
protected:
    static constexpr BlockKey Cube{1}, Lamp{2};

    static BlockNode Node(BlockKey key, const UMeter3& min, Dir3 axis = Dir3::Up) {
        // The sizes here repeat those in shapes and have to change together with them.
        const BlockGeometry geometry = key == Cube ? BlockGeometry{{4, 4, 4}, {}, true} : BlockGeometry{{1, 1, 1}};
        return {key, BlockTransform(min, {axis, 0}).ToPlacement(geometry)};
    }
    BuildingBlueprint Cut(const std::vector<BlockNode>& structure) const {
        return creator.CreateTutorial(AnalyzeConnections(structure, blocks, {12, 12}));
    }

    // Members are built in the order in which they stand. The rich table takes the three before it
    // and the creator takes tables and settings, so both must come after what they take.
    std::shared_ptr<BlockDetailTable> details = TableLoadUtils::ParseTable<BlockDetailTable>(
        R"([{"Key": 1, "ArtAsset": "Cube"}, {"Key": 2, "ArtAsset": "Lamp"}])");
    BlockTemplateTable shapes{{{.Key = "Cube",
                                .IsBuildingPart = true,
                                .HardMagnets = {Dir3::Up, Dir3::Forward, Dir3::Back, Dir3::Left, Dir3::Right},
                                .Size = {4, 4, 4},
                                .SoftMagnets = {{0, 0, -2}, {1, 1, -2}, {-2, 1, 1}}},
                               {.Key = "Lamp", .Size = {1, 1, 1}, .RootPoints = {{0, 0, -1}}}}};
    BlockCustomColliderTable colliders{std::vector<BlockCustomColliderInfo>{}};
    BlockRichTable blocks{*details, shapes, colliders};
    BlockCategoryTable categories{{}};
    BlueprintDifficultyTable difficulties{{{1, 0, 2}}};
    BuildModeSettings settings{.MaxBlockPerSubstep = 2};
    BlueprintTutorialCreator creator{*details, categories, difficulties, settings};
};

TEST_F(StepsTest, GoFromTheGroundUpAndLoseNothing) {
    const BlockNode base = Node(Cube, {2, 2, 0}), beside = Node(Cube, {6, 2, 0}), roof = Node(Cube, {2, 2, 4});
    const BlockNode onRoof = Node(Lamp, {2, 2, 8}), onGround = Node(Lamp, {9, 9, 0}), lost = Node(Lamp, {9, 9, 9});
    // The list begins with the highest block and ends with the base, so the expected steps cannot
    // come from the input order.
    const BuildingBlueprint blueprint = Cut({lost, onRoof, roof, beside, onGround, base});
    ASSERT_EQ(3, blueprint.Count());
    EXPECT_THAT(blueprint[0].BlockNodes, ElementsAre(onGround, base, beside));
    EXPECT_THAT(blueprint[1].BlockNodes, ElementsAre(lost)) << "Nothing holds it, so the game puts it there.";
    EXPECT_THAT(blueprint[2].BlockNodes, ElementsAre(roof, onRoof));
    EXPECT_FALSE(blueprint[0].AutoPlay || blueprint[2].AutoPlay);
    EXPECT_TRUE(blueprint[1].AutoPlay);
    EXPECT_EQ(0, Cut({}).Count());
}

TEST_F(StepsTest, HoldSoManySubsteps) {
    std::vector<BlockNode> lamps;
    for (int i = 0; i < 5; ++i) lamps.push_back(Node(Lamp, {i, 2, 0}));
    const BuildingBlueprint blueprint = Cut(lamps);
    ASSERT_EQ(2, blueprint.Count());
    // Four lamps of one kind make two substeps of 2, and the fifth lamp goes to the second step.
    EXPECT_EQ(4, blueprint[0].Count());
    EXPECT_EQ(2, CountSubstepInStep(blueprint[0].BlockNodes, 2));
    EXPECT_EQ(0, CountSubstepInStep({}, 2));
}

TEST_F(StepsTest, CountWhatIsLeftForThePlayer) {
    const BlockNode base = Node(Cube, {2, 2, 0}), roof = Node(Cube, {2, 2, 4}), lamp = Node(Lamp, {9, 9, 0});
    // The same lamp is in the last three steps, so once it stands along with roof and base, all
    // four steps are finished.
    const BuildingBlueprint blueprint{"", {{{base}, true}, {{roof, lamp}, false}, {{lamp}, true}, {{lamp}, false}}};
    const auto count = [&](std::vector<BlockNode> built) {
        const StructureModel structure(std::move(built));
        return std::pair(CountFinishedSteps(blueprint, structure), CountLeftSubsteps(blueprint, structure, 2));
    };
    // Left for the player are roof and lamp, two kinds, and then the lamp once more: 2 + 1. The
    // automatic steps add nothing.
    EXPECT_EQ(std::pair(0, 3), count({}));
    // The first step is still open, so the roof in the second one is not taken off the count.
    EXPECT_EQ(std::pair(0, 3), count({roof})) << "The game has yet to begin.";
    // The second step is now the current one and keeps only its lamp: 1 + 1.
    EXPECT_EQ(std::pair(1, 2), count({roof, base}));
    EXPECT_EQ(std::pair(4, 0), count({lamp, roof, base}));
}

TEST_F(StepsTest, LeaveHangingPartsToTheGame) {
    const BlockNode base = Node(Cube, {2, 2, 0}), pillar = Node(Cube, {2, 2, 4}), arm = Node(Cube, {6, 2, 4});
    // The block below reaches from 10 to 14 and so past the plot's 12 metres, while the others
    // stay inside.
    const BlockNode hanging = Node(Cube, {6, 6, 0}), below = Node(Cube, {10, 2, 0});
    const BuildingBlueprint blueprint = Cut({base, pillar, arm, hanging, below});
    EXPECT_EQ(5, blueprint.TotalBlockCount());
    EXPECT_TRUE(blueprint.Steps.back().AutoPlay) << "At the edge of the plot nobody may build.";
    EXPECT_THAT(blueprint.Steps.back().BlockNodes, ElementsAre(below));
}

}
