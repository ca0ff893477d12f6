/*
 * Checks the coordinates, boxes, faces and placements of blocks. Positions are written as x, z,
 * height, while Vector3 keeps the height in y, so many expected values look swapped. A placement
 * stores the middle of a block's bottom in half meters plus a packed rotation, and a transform
 * stores the minimum corner; the tests convert between the two and compare. Text forms are parsed,
 * printed and parsed again.
 */
#include <gmock/gmock.h>

#include <random>

#include "Base/Geometry/BlockFaceCoord.h"
#include "Base/Geometry/BlockTransform.h"
#include "Base/Geometry/SegmentPlacement.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

using testing::ElementsAre;

TEST(BlockCoord, RoundsToTheEvenHalfMeter) {
    // Doubling gives 2.5, -0.5 and 3.5 half meters; ties go to the even number, so x is 2, height
    // is 0 and z is 4.
    EXPECT_EQ(BlockCoord3(2, 4, 0), BlockCoord3::Round({1.25f, -0.25f, 1.75f}));
    EXPECT_EQ(UMeter3(2, 2, 0), BlockCoord3(3, 5, -1).RoundToMeter());
    EXPECT_EQ("[2, -4, 6]", BlockCoord3(UMeter3(1, -2, 3)).ToString());
    EXPECT_EQ(Vector3(1, 3, -2), BlockCoord3(UMeter3(1, -2, 3)).ToUnit());
}

TEST(BuildingBlockCoord, SnapsToCellsAroundMultiplesOfFour) {
    // A cell n covers 4n - 2 up to but not including 4n + 2. So 6 / 4 = 1.5 goes up to 2 and -6 /
    // 4 = -1.5 goes up to -1; the height is not divided.
    EXPECT_EQ(BuildingBlockCoord(2, 1, -2), BuildingBlockCoord::Round({6, 3, -2}));
    EXPECT_EQ(BuildingBlockCoord(-1, 0, 0), BuildingBlockCoord::Round({-6, 0, 0}));
    EXPECT_EQ(UBlock2(1, 0), UBlock2::Round({2, -2}));
    const BuildingBlockCoord part(0, 0, 8);
    // Only the step up uses the height of the size, 8 + 3 = 11. A step down keeps the height, and
    // a step sideways moves by one cell.
    EXPECT_EQ(part, part.GetAdjacent(Dir3::Down, {4, 4, 3}));
    EXPECT_EQ("(0, 0 / 11)", part.GetAdjacent(Dir3::Up, {4, 4, 3}).ToString());
    EXPECT_EQ(BuildingBlockCoord(-1, 0, 8), part.GetAdjacent(Dir3::Left, {4, 4, 3}));
    EXPECT_EQ(UMeter3(2, -6, 3), BuildingBlockCoord(1, -1, 3).ToMin());
}

TEST(BlockCube, HoldsWholeCells) {
    const BlockCube cube({0, 0, 0}, {2, 3, 1});
    EXPECT_TRUE(cube.Contains({1, 2, 0}));
    EXPECT_FALSE(cube.Contains({2, 0, 0}));
    EXPECT_FALSE(cube.Contains({1, 0, 1}));
    // The maximum is exclusive, so boxes that merely touch do not overlap and their intersection
    // has a size of 0 on that axis.
    EXPECT_FALSE(cube.Overlap(cube + UMeter3(2, 0, 0)));
    EXPECT_EQ(UMeter3(0, 3, 1), cube.Intersect(cube + UMeter3(2, 0, 0)).Size);
    // An empty box adds nothing to a merge, so its position (9, 9, 9) must not stretch the result.
    EXPECT_EQ(cube, BlockCube({9, 9, 9}, {}).Merge(cube));
    EXPECT_THAT(BlockCube({}, {1, 2, 2}).IteratePoints(),
                ElementsAre(UMeter3(0, 0, 0), UMeter3(0, 1, 0), UMeter3(0, 0, 1), UMeter3(0, 1, 1)));
    UBlock2 min, size;
    // The box covers x from -2 to 1, which is cell 0 alone, and z from 2 to 6, which is cells 1
    // and 2. The second result is the distance from the first cell to the last, so a single cell
    // gives 0.
    UBlock2::MinMax({{-2, 2, 0}, {4, 5, 1}}, min, size);
    EXPECT_EQ(UBlock2(0, 1), min);
    EXPECT_EQ(UBlock2(0, 1), size);
}

TEST(BlockCube, TurnsCellsAsBoxes) {
    const BlockCube outer({}, {4, 1, 2}), cell({}, {1, 1, 1});
    EXPECT_EQ(BlockCube({3, 0, 0}, {1, 1, 1}), outer.RotateInsideCube(cell, {Dir3::Up, 2}));
    EXPECT_EQ(BlockCube({-1, -1, 0}, {1, 1, 1}), cell.GetRotatedDiagonal(Quaternion::Euler(0, 180, 0)));
    // The product turns cell positions, not corners: x cells 0 to 3 land on z 0 to -3, so the
    // minimum is -3. The line above turns corners and therefore reaches -1 for a single cell.
    EXPECT_EQ(BlockCube({0, -3, 0}, {1, 4, 2}), FixedRotation(Dir3::Up, 1) * outer);
}

TEST(BlockFaceCoord, MarksItsSide) {
    // The axis of the normal holds a negative marker, here -2 for Right. The other axes hold the
    // cell that was hit, rounded down: z 0.4 becomes 0 and height 1.7 becomes 1.
    EXPECT_EQ(BlockFaceCoord(-2, 0, 1), BlockFaceCoord::FromContact({2.3f, 1.7f, 0.4f}, Dir3::Right));
    EXPECT_THROW(BlockFaceCoord::FromContact({}, static_cast<Dir3>(6)), ArgumentOutOfRangeException);
    EXPECT_THROW(BlockFaceCoord().GetNormal(), ArgumentException);
    EXPECT_EQ(BlockCoord3(4, 1, 3), BlockFaceCoord(-2, 0, 1).GetCoordFromMin({2, 2, 2}));
    // A valid face has exactly one negative axis, and its other axes stay below the size: two
    // negatives, a 2 in a size of 2 and no negative at all are refused.
    const std::pair<BlockFaceCoord, bool> cases[] = {
        {{0, 1, -1}, true}, {{-1, -1, 0}, false}, {{2, 0, -1}, false}, {{-3, 0, -1}, false}, {{0, 0, 0}, false}};
    for (const auto& [face, isValid] : cases) EXPECT_EQ(isValid, face.IsValid({2, 2, 2})) << face.ToString();
}

// Turning a block turns the cells before and behind each of its faces along with it.
TEST(BlockFaceCoord, TurnsWithItsBlock) {
    const UMeter3 size(2, 3, 4);
    const BlockCube block({}, size);
    for (const Dir3 axis : Dir3Helper::All) {
        for (int turns = 0; turns < 4; ++turns) {
            const FixedRotation rotation(axis, turns);
            for (const BlockFaceCoord& face : {BlockFaceCoord(0, 2, -2), {-1, 1, 3}, {1, -2, 0}, {0, -1, 2}}) {
                Dir3 upright, turned;
                // The unturned block gives the reference cell; turning that cell inside the block
                // must lead to the same place as asking the face for the turned cell directly. The
                // call also fills the normal that the next line reads.
                const BlockCube inner(face.ToInnerCoord(FixedRotation::UpZero, size, upright), {1, 1, 1});
                EXPECT_EQ(face.GetNormal(), upright);
                EXPECT_EQ(block.RotateInsideCube(inner, rotation).Min, face.ToInnerCoord(rotation, size, turned));
                EXPECT_EQ(Rotate(upright, rotation), turned);
                // The cell in front of the face has to lie outside the turned block, whose minimum
                // stays at the origin.
                EXPECT_FALSE(block.RotatePreserveMin(rotation).Contains(face.ToOuterCoord(rotation, size, turned)));
            }
        }
    }
}

TEST(BlockTransform, HangsFromTheMiddleOfItsBottom) {
    const BlockGeometry geometry{{2, 2, 1}, {}, false};
    // The placement (2, 2, 0) is in half meters, so the bottom middle is at (1, 1) and half the
    // size of 2 leads back to a minimum of 0. Turned down, the block of height 1 hangs below that
    // point, at -1.
    const auto posMin = [&](Dir3 axis) {
        return BlockTransform::FromPlacement({{2, 2, 0}, FixedRotation(axis, 0).Pack()}, geometry).PosMin;
    };
    EXPECT_EQ(UMeter3(0, 0, 0), posMin(Dir3::Up));
    EXPECT_EQ(UMeter3(0, 0, -1), posMin(Dir3::Down));
    const BlockGeometry wall{{4, 1, 3}, {}, true};
    // With the flag set, z is 2 rather than 0.5, the half of the wall's depth of 1.
    EXPECT_EQ(Vector3(2, 0, 2), BlockTransform().GetTranslationInUnit(wall));
    Dir3 bottom;
    // Upside down, the bottom layer is the topmost one: 5 + 3 - 1 = 7.
    EXPECT_EQ(UMeter3(5, 5, 7), BlockTransform({5, 5, 5}, {Dir3::Down, 0}).CalculatePivot({2, 2, 3}, bottom));
    EXPECT_EQ(Dir3::Up, bottom);
}

TEST(BlockTransform, SurvivesTheWayThroughItsPlacement) {
    // Odd sizes put the middle on a half meter, as 5 / 2 = 2.5 does, which half-meter coordinates
    // still hold exactly. Both directions need the same geometry, or the minimum is not found
    // again.
    const BlockGeometry geometries[] = {
        {{1, 1, 1}, {}, false}, {{2, 3, 0}, {}, false}, {{5, 2, 3}, {}, false}, {{4, 1, 3}, {0, 3, 0}, true}};
    for (const BlockGeometry& geometry : geometries) {
        for (const Dir3 axis : Dir3Helper::All) {
            for (int turns = 0; turns < 4; ++turns) {
                const BlockTransform transform({-3, 7, 2}, {axis, turns});
                EXPECT_EQ(transform, BlockTransform::FromPlacement(transform.ToPlacement(geometry), geometry));
            }
        }
    }
}

TEST(BlockNode, ComesFromTheRecordOfTheServer) {
    const BlockNode node(SegmentBlock(7, -3, 5, 2, 10));
    EXPECT_EQ(R"({ "Key": 7, "Placement": [[-3, 5, 2], 10] })", node.ToString());
    EXPECT_EQ(BlockPlacement({-3, 5, 2}, PackedFixedRotation(10)), node.Placement);
    // With equal keys the position decides before the rotation: height 2 comes before 3 although
    // rotation 10 is larger than 0.
    EXPECT_TRUE(BlockNode::Compare(node, BlockNode(SegmentBlock(7, -3, 5, 3, 0))) < 0);
}

TEST(SegmentPlacement, ReadsWhatItWrites) {
    const SegmentPlacement placement = SegmentPlacement::Parse("3,-2,1");
    EXPECT_EQ((SegmentPlacement{{3, -2}, RotationCW4::_90}), placement);
    EXPECT_EQ("3,-2,1", placement.ToStringForConsoleArgs());
    EXPECT_EQ("ChunkMin=(3, -2), Rot=_90", placement.ToString());
    // A missing part and an unreadable part end in different exceptions.
    EXPECT_THROW(SegmentPlacement::Parse("3,-2"), IndexOutOfRangeException);
    EXPECT_THROW(SegmentPlacement::Parse("3,x,1"), FormatException);
}

TEST(SegmentPlacement, EndsInAClearErrorForAnyText) {
    // The fixed seed makes a failure repeatable. Text may be refused only with an Exception, since
    // anything else thrown fails the test; text that is accepted must survive printing and
    // parsing.
    std::mt19937 random(8);
    const std::string letters = ",,-019 x\xFF";
    for (int round = 0; round < 2000; ++round) {
        std::string text(random() % 10, ' ');
        for (char& letter : text) letter = letters[random() % letters.size()];
        try {
            const SegmentPlacement placement = SegmentPlacement::Parse(text);
            EXPECT_EQ(placement, SegmentPlacement::Parse(placement.ToStringForConsoleArgs()));
        } catch (const Exception&) {
        }
    }
}

TEST(PositionAndRotation, OverlooksWhatNobodyCanSee) {
    const PositionAndRotation a{{1, 0, 0}, {}}, b{{1.000001f, 0, 0}, {}};
    // The operator allows a small difference, while Equals compares exactly.
    EXPECT_TRUE(a == b);
    EXPECT_FALSE(a.Equals(b));
}

}
