/*
 * Tests what counts as a change when an edit is saved. SegmentChanges fills a result store as the
 * editors would and looks at what the checker makes of it beside a village with one mill.
 * TileChanges paints with the real tile editors and compares what they extract with the maps in
 * the village. Both checkers hold references, so a test can alter the store or the village and
 * simply ask again.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Features/VillageEdit/Saving/RoadModifiedChecker.h"
#include "Features/VillageEdit/Saving/VillageEditModifiedChecker.h"
#include "Features/VillageEdit/Tiles/Tests/TilesTest.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

using Data::TableLoadUtils::ParseTable;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// A village with a mill of 2 x 1 chunks. Another one is in the storage.
class SegmentChanges : public testing::Test {
protected:
    // Each call makes a new Guid, but the same place and size. The standing and the stored mill
    // therefore differ for the checker only by their Guid and by whether the village has them.
    static std::shared_ptr<SegmentRecord> Mill() {
        const auto mill = std::make_shared<SegmentRecord>();
        mill->Guid = SegmentGuid(Guid::New());
        mill->BuildingKey = BuildingKey("aMill");
        mill->Rect = {{3, 4}, {2, 1}};
        return mill;
    }
    // Only this one is in the records. That is what tells a building that was moved from one that
    // came out of the storage.
    SegmentChanges() { village.SegmentRecordSet.Add(standing); }

    // In the scene, where the cell begins elsewhere.
    ScenePlacement InScene(const CChunk2& pivot, RotationCW4 rotation = RotationCW4::_0) const {
        // The inverse of what the checker does: it takes the start of the cell away again, so the
        // tests can speak of chunks within the cell.
        return {coords.ToFloating(village.ChunkMin()) + pivot.ToScalar(), rotation};
    }
    std::shared_ptr<ArchivedAttractionRecord> Stored(const std::shared_ptr<SegmentRecord>& segment) const {
        return std::make_shared<ArchivedAttractionRecord>(ArchivedAttractionRecord{{}, segment});
    }
    ChangedSegments Changes() const { return checker.GetChangedSegments(results); }

    const std::shared_ptr<SegmentRecord> standing = Mill(), stored = Mill();
    VillageRecord village{VillageSimpleRecord(VillageGuid(1), {4, 3}, VillageLayoutName(), Mid("me"), {})};
    const CoordTranslator coords{{0, 0}};
    // The checker takes the size from this table and not from the Rect of the record, so both have
    // to say 2 x 1.
    const std::shared_ptr<Data::AttractionBuildingTable> attractions = ParseTable<Data::AttractionBuildingTable>(
        R"([{"BuildingKey": "aMill", "Condition": {"ChunkWidth": 2, "ChunkLength": 1}}])");
    const Data::SpecialBuildingTable specials{std::vector<Data::SpecialBuildingInfo>()};
    const Data::ResidenceBuildingTable residences{std::vector<Data::ResidenceBuildingInfo>()};
    const Data::ShopBuildingTable shops{std::vector<Data::ShopBuildingInfo>()};
    const Data::SpecialBuildingLevelTable specialLevels{std::vector<Data::SpecialBuildingLevelInfo>()};
    const Data::ResidenceLevelTable residenceLevels{std::vector<Data::ResidenceLevelTable::Row>()};
    const Data::ShopLevelTable shopLevels{std::vector<Data::ShopLevelTable::Row>()};
    const Data::AttractionLevelTable attractionLevels{std::vector<Data::AttractionLevelTable::Row>()};
    const Data::BuildingTable buildings{specials,      residences,      shops,      *attractions,
                                        specialLevels, residenceLevels, shopLevels, attractionLevels};
    VillageEditResultStore results;
    // Members are made in the order in which they are declared, so the village, the translator and
    // the tables have to stay above this.
    const VillageEditModifiedChecker checker{village, coords, buildings};
};

TEST_F(SegmentChanges, LeaveOutBuildingsThatAreBackInTheirPlace) {
    results.SetChange(standing->Guid, InScene({3, 4}));
    EXPECT_TRUE(Changes().IsEmpty());
    // Turned by 90 degrees, the mill is 1 wide and 2 deep and lies below its pivot: from (3, 6) it
    // reaches down to (3, 4). The corner is the old one, and only the rotation makes it a change.
    results.SetChange(standing->Guid, InScene({3, 6}, RotationCW4::_90));
    EXPECT_THAT(Changes().ChangedPlacements,
                ElementsAre(Pair(standing->Guid, Base::SegmentPlacement({3, 4}, RotationCW4::_90))));
}

TEST_F(SegmentChanges, TellOfWhatGoesIntoTheStorageAndComesOutOfIt) {
    results.SetChange(standing->Guid, InScene({7, 7}));
    // Stored twice, as happens when it is stored, taken out and stored again, but it may be told
    // only once. Its move to (7, 7) is dropped, since it no longer stands anywhere.
    results.PossibleArchiveSegmentGuids = {standing->Guid, standing->Guid};
    results.SetChange(stored->Guid, InScene({3, 4}));
    results.PlaceArchivedSegments = {Stored(stored)};
    const ChangedSegments changes = Changes();
    EXPECT_THAT(changes.ArchivedSegments, ElementsAre(standing->Guid));
    EXPECT_THAT(changes.PlacedSegments, ElementsAre(stored));
    // The place is the very one in its record, yet it is told, because there is no standing
    // building to compare it with.
    EXPECT_THAT(changes.ChangedPlacements, ElementsAre(Pair(stored->Guid, stored->Placement())))
        << "It always has one.";
}

TEST_F(SegmentChanges, KnowABuildingThatWasStoredAndPlacedAgainAsMoved) {
    results.PossibleArchiveSegmentGuids = {standing->Guid};
    // Being in both lists cancels out: the second keeps it from counting as stored, and the
    // village's record keeps it from counting as newly placed. Only its place is left to compare.
    results.PlaceArchivedSegments = {Stored(standing)};
    results.SetChange(standing->Guid, InScene({3, 4}));
    EXPECT_TRUE(Changes().IsEmpty());
    results.SetChange(standing->Guid, InScene({7, 7}));
    const ChangedSegments changes = Changes();
    EXPECT_THAT(changes.ArchivedSegments, IsEmpty());
    EXPECT_THAT(changes.PlacedSegments, IsEmpty());
    EXPECT_THAT(changes.ChangedPlacements, testing::SizeIs(1));
}

TEST_F(SegmentChanges, LeaveOutWhatWasDeleted) {
    results.PossibleArchiveSegmentGuids = {standing->Guid};
    results.PlaceArchivedSegments = {Stored(stored)};
    // A deletion outweighs everything else noted of the same building. It does not show up in
    // ChangedSegments either; the applier reads the deleted ones from the store itself.
    results.DeleteArchivedSegments = {Stored(standing), Stored(stored)};
    results.SetChange(standing->Guid, InScene({7, 7}));
    results.SetChange(stored->Guid, InScene({8, 8}));
    EXPECT_TRUE(Changes().IsEmpty());
}

class TileChanges : public TilesTest {
protected:
    // Makes the present tiles the ones to compare with, as if the edit had been saved.
    void Save() {
        village.RoadTileMap = roads.ExtractRoadTiles();
        village.SiteTileMap = ground.ExtractSiteTiles();
    }
    bool HasChanged() {
        return checker.IsChangedRoad(roads.ExtractRoadTiles()) || checker.IsChangedSiteTile(ground.ExtractSiteTiles());
    }

    VillageRecord village;
    const RoadModifiedChecker checker{village};
};

TEST_F(TileChanges, AreWhatIsDifferentAtTheEnd) {
    ground.SetSiteTiles(Sand, Line({1, 1}, 9), AddToHistory::Yes);
    PaintRoads(Asphalt, Line({1, 5}, 9));
    EXPECT_TRUE(HasChanged());
    Save();
    EXPECT_FALSE(HasChanged());
    // Empty optionals stand for maps that were never written down.
    EXPECT_FALSE(checker.IsChangedRoad({}) || checker.IsChangedSiteTile({}));

    PaintRoads(Asphalt, {{4, 6}});
    EXPECT_TRUE(HasChanged());
    // Tile set 0 takes the road away. The tiles around it have to get their old shapes back too,
    // since roads are compared with all bits of the shape.
    roads.SetRoadTiles(0, Line({4, 6}, 1), AddToHistory::Yes);
    EXPECT_FALSE(HasChanged());

    // The variants are drawn anew each time.
    for (int i = 0; i < 5; ++i) {
        // Repeated because a single round could draw the same variants by luck and pass even if
        // they were compared.
        ground.SetSiteTiles(Water, Line({3, 1}, 3), AddToHistory::Yes);
        EXPECT_TRUE(HasChanged());
        ground.SetSiteTiles(Sand, Line({3, 1}, 3), AddToHistory::Yes);
        EXPECT_FALSE(HasChanged());
    }
}

TEST_F(TileChanges, CountTheChunksWithNewGround) {
    ground.SetSiteTiles(Sand, Line({1, 1}, 4), AddToHistory::Yes);
    Save();
    ground.SetSiteTiles(0, Line({1, 1}, 1), AddToHistory::Yes);
    ground.SetSiteTiles(Water, Line({4, 1}, 3), AddToHistory::Yes);
    // Chunk 4 went from sand to water, and 5 and 6 had no ground before, which makes 3. The chunk
    // that was cleared at (1, 1) adds nothing.
    EXPECT_EQ(3, checker.BuiltSiteTileCount(ground.ExtractSiteTiles()));
}

}
