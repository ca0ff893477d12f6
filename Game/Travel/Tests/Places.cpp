/*
 * Tests the geometry of places in a village, the choice of the village the camera is in, and the
 * events told while visiting. The expected points are in metres, with 12 to a chunk. The camera
 * and visiting tests feed one state object several times, so the order of their calls is part of
 * what they check.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/TileMap.h"
#include "Engine/Core/Guid.h"
#include "Game/Travel/VillagePlaceCandidatePointCalculator.h"
#include "Game/Travel/VillageRoamingTransition.h"
#include "Game/Travel/VisitingVillage.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

using Calculator = VillagePlaceCandidatePointCalculator;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

std::shared_ptr<SegmentRecord> Building(const CChunkRect& rect, RotationCW4 rotation = RotationCW4::_0) {
    auto segment = std::make_shared<SegmentRecord>();
    segment->Guid = SegmentGuid(Guid::New());
    segment->BuildingKey = BuildingKey("rCottage");
    segment->Rect = rect;
    segment->RotationCW = rotation;
    return segment;
}

TEST(PlacesInAVillage, LieOnTheOutlineOfItsBuildings) {
    // Two chunks by one make 24 by 12 metres. The expected points are the four corners and the
    // middle of each side, such as (12, 0) on the long side and (0, 6) on the short one.
    EXPECT_THAT(Calculator::Calculate_SegmentAreaEdge(SegmentRecordSet({Building({{0, 0}, {2, 1}})})),
                UnorderedElementsAre(CMeter2(0, 0), CMeter2(0, 12), CMeter2(24, 12), CMeter2(24, 0), CMeter2(0, 6),
                                     CMeter2(12, 12), CMeter2(24, 6), CMeter2(12, 0)));
    const SegmentRecordSet neighbors({Building({{0, 0}, {1, 1}}), Building({{1, 0}, {1, 1}})});
    const auto shared = Calculator::Calculate_SegmentAreaEdge(neighbors);
    // The buildings touch along x = 12. The end of that line lies on the common outline and stays,
    // while its middle (12, 6) lies between them and is left out.
    EXPECT_THAT(shared, testing::Contains(CMeter2(12, 0)));
    EXPECT_THAT(shared, testing::Not(testing::Contains(CMeter2(12, 6))));
}

TEST(PlacesInAVillage, LieWhereRoadsDoNotGoOn) {
    // Chunk (2, 3) covers x from 24 to 36 and y from 36 to 48. The expected points are the middles
    // of its two sides across y, and ElementsAre checks their order as well.
    const RoadTileModel road(CChunk2(2, 3), ConnectionDigitArray(5), 1, 0, false);
    EXPECT_THAT(Calculator::Calculate_SideWalkCenter(RoadTileMap(std::span(&road, 1))),
                ElementsAre(CMeter2(30, 48), CMeter2(30, 36)));
}

TEST(PlacesInAVillage, LieAtTheSidesOfTurnedBuildings) {
    using enum Calculator::SegmentCornerPointType;
    struct Case {
        RotationCW4 Rotation;
        CMeter2 Top, TopRight;
    };
    // Two chunks wide and one deep before the turn.
    for (const auto& [rotation, top, topRight] : {Case{RotationCW4::_0, {12, 12}, {24, 12}},
                                                  {RotationCW4::_90, {12, 12}, {12, 0}},
                                                  {RotationCW4::_180, {12, 0}, {0, 0}},
                                                  {RotationCW4::_270, {0, 12}, {0, 24}}}) {
        // The record holds the size after the turn, so a quarter turn gives one chunk by two, or
        // 12 by 24 metres. At _90 the top faces along x: its middle is (12, 12) and its right end
        // (12, 0).
        const UChunk2 size = RotationCW4Utils::Transpose(UChunk2(2, 1), rotation);
        const auto building = Building({{0, 0}, size}, rotation);
        EXPECT_EQ(top, Calculator::Calculate_SegmentCornerPointType(*building, Top));
        EXPECT_EQ(topRight, Calculator::Calculate_SegmentCornerPointType(*building, TopRight));
    }
}

TEST(VillageRoamingTransition, MovesOnOnlyWhenTheCameraHasClearlyLeftTheVillage) {
    VillageRoamingTransitionState state;
    const auto lookAt = [&](float cellsForward) {
        const XZ middle(FCell2(0, 0).Center().ToMeter());
        // Offsets are given in cells of 1152 metres from the middle of cell (0, 0), so the border
        // lies at 0.5.
        VillageRoamingTransitionStateCalculator::Recalculate(state, middle + XZ(0, 1152 * cellsForward));
        return state.CurrentFocusedCoord;
    };
    EXPECT_EQ(FCell2(0, 0), lookAt(0.1f));
    // Negative inside the cell and measured in cells: 0.1 from the middle is 0.4 short of the
    // border.
    EXPECT_NEAR(-0.4f, state.BoundaryDistanceFromCamera, 1e-4f);
    // At 0.57 the camera is already in the next cell, but 0.07 past the border is too little to
    // move the focus. At 0.59 it moves, and going back to 0.45 does not return it, which keeps the
    // focus from flickering at the border.
    EXPECT_EQ(FCell2(0, 0), lookAt(0.57f));
    EXPECT_EQ(FCell2(0, 1), state.CameraContainingCoord);
    EXPECT_EQ(FCell2(0, 1), lookAt(0.59f));
    EXPECT_EQ(FCell2(0, 1), lookAt(0.45f));
}

TEST(VisitingVillage, TellsOfEachChangeOnceAFrame) {
    VisitingVillageProvider visiting;
    LazyVisitingVillageEventInvoker invoker(visiting);
    std::string heard;
    const Subscription village =
        invoker.OnVisitingVillageGuidChanged.Subscribe([&](auto, auto) { heard += "village "; });
    const Subscription owner = invoker.OnVisitingVillageOwnerChanged.Subscribe([&](auto last, auto current) {
        heard += last ? "left " : current ? "came " : "";
    });
    const auto visit = [&](int guid) {
        visiting.Set({VillageGuid(guid), GCell2(), VillageLayoutName(), Mid("Ann"), CMeter2()});
        invoker.Tick();
    };
    // The first visit tells of village and owner, and its repeat of nothing. The third changes the
    // village but keeps the owner. Unsetting changes both, which gives the last "village left ".
    visit(1), visit(1), visit(2);
    visiting.Unset();
    invoker.Tick();
    EXPECT_EQ("village came village village left ", heard);
}

}
