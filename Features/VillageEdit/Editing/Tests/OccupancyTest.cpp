/*
 * Pins down three rules of moving a building: which chunks it covers once turned, which chunks are
 * free for it, and when a move becomes a step of the history. MakeProxy supplies the building for
 * the first and the last, while the fixture sets up a fresh model of one house on a strip of land
 * for each of its tests.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/RotationCW4.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/History/EditHistory.h"

namespace Nimb::Game {

using testing::Each;

namespace {

const Data::AttractionBuildingInfo shed;

std::shared_ptr<SegmentProxy> MakeProxy(const ScenePlacement& placement) {
    SegmentAppearanceDef appearance;
    // Longer than wide, so that a quarter turn shows up as swapped sides.
    appearance.BuildingSize = {3, 1};
    return std::make_shared<SegmentProxy>(SegmentGuid(), appearance, placement, shed, Level::One,
                                          SegmentState::Running);
}

}

// The fixed point is the corner (10, 10), not a chunk: at 180 degrees the footprint covers x 7 to
// 9 and y 9, and so ends exactly there.
TEST(SegmentProxy, TurnsAboutItsPivot) {
    const std::pair<RotationCW4, FChunkRect> cases[] = {
        {RotationCW4::_0, {{10, 10}, {3, 1}}},
        {RotationCW4::_90, {{10, 7}, {1, 3}}},
        {RotationCW4::_180, {{7, 9}, {3, 1}}},
        {RotationCW4::_270, {{9, 10}, {1, 3}}},
    };
    const auto proxy = MakeProxy({});
    for (const auto& [rotation, footprint] : cases) {
        proxy->SetPlacement({{10, 10}, rotation});
        EXPECT_EQ(footprint, proxy->AABB());
    }
}

class SegmentOccupancyModelTest : public testing::Test {
protected:
    static SegmentOccupancyModel::OwnedChunks MakeLand() {
        SegmentOccupancyModel::OwnedChunks land;
        for (const CChunk2& chunk : CChunkRect({0, 0}, {6, 4})) land.insert(chunk);
        return land;
    }
    // Stands before Model, whose initialiser takes its address: members are initialised in the
    // order of their declaration.
    const CChunkRect House{{1, 1}, {2, 2}};
    const FChunkRect HouseInScene{{101, 101}, {2, 2}};
    SegmentOccupancyModel Model{{100, 100}, std::span(&House, 1), MakeLand()};
};

TEST_F(SegmentOccupancyModelTest, LeavesFreeOnlyOwnLandBesideBuildings) {
    EXPECT_TRUE(Model.IsOccupied(HouseInScene));
    EXPECT_FALSE(Model.IsOccupied(FChunkRect({103, 101}, {2, 2})));
    EXPECT_TRUE(Model.IsOccupied(FChunkRect({105, 101}, {2, 2}))) << "Half of it is wild land.";
    std::array<bool, 6> map{};
    // Covers x 102 to 104 and y 102 to 103, of which only (102, 102) belongs to the house.
    Model.Fill({{102, 102}, {3, 2}}, map);
    EXPECT_THAT(map, testing::ElementsAre(true, false, false, false, false, false));
}

TEST_F(SegmentOccupancyModelTest, ABuildingInTheHandIsNotInItsOwnWay) {
    int updates = 0;
    const Subscription counting = Model.OnUpdate.Subscribe([&] { ++updates; });
    Model.MarkAsInvalid(HouseInScene);
    EXPECT_FALSE(Model.IsOccupied(HouseInScene));
    const FChunkRect moved({103, 100}, {2, 2});
    Model.ChangeInvalidTo(moved);
    EXPECT_FALSE(Model.IsOccupied(HouseInScene));
    EXPECT_TRUE(Model.IsOccupied(moved));
    Model.TryAddOccupied(moved);
    EXPECT_EQ(2, updates);
    // The first ChangeInvalidTo has used up the one invalid rectangle, and the house is no longer
    // at its old place, so neither call finds what it should move.
    EXPECT_THROW(Model.ChangeInvalidTo(moved), IndexOutOfRangeException);
    EXPECT_THROW(Model.Change(HouseInScene, moved), KeyNotFoundException);
}

TEST(SegmentPlacementEditHistoryRecorder, MakesNoStepOfABuildingThatStaysWhereItIs) {
    EditHistory history;
    SegmentPlacementEditHistoryRecorder recorder(history);
    const auto proxy = MakeProxy({{1, 2}, RotationCW4::_90});
    recorder.BeginRecord(proxy);
    // Nothing moved in between, so no step is added, but the record is closed all the same.
    EXPECT_FALSE(recorder.EndRecord());
    recorder.BeginRecord(proxy);
    proxy->SetPlacement({{5, 2}, RotationCW4::_90});
    EXPECT_TRUE(recorder.EndRecord());
    EXPECT_EQ(1u, history.EditHistories().size());
    EXPECT_THROW(recorder.EndRecord(), InvalidOperationException);
}

}
