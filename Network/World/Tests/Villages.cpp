/*
 * Tests the editing, building, storage and moving of villages, and the repo that gathers requests
 * for cells. The first fixture prepares cells whose villages can be recognised by number. The
 * second also plays the island map and the raw cell API, and holds each answer back until Complete
 * is called, so that a test can ask again, invalidate or clear while a request is on its way.
 */
#include <limits>

#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/CellApi.h"
#include "Network/World/CellRawApi.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandMap.h"
#include "Network/World/TownManagementApi.h"
#include "Network/World/VillageManagementApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace Rpcs = Protocol::Rpcs;

class Villages : public ApiTest {
protected:
    // The cells from 0 to the count, each with a village of its own.
    static Protocol::ProtoGetCellsRes CellsWithVillages(int count) {
        Protocol::ProtoGetCellsRes answer;
        for (int x = 0; x < count; ++x) {
            auto& cell = *answer.add_cells();
            cell.set_id(CellIdParser::ToCellId(GCell2(x, 0), IslandId(7)));
            // The village number follows from the cell: 100 for x = 0, 101 for x = 1.
            cell.set_villageid(100 + x);
            auto& village = *answer.add_villagebaseinfos();
            village.set_id(100 + x);
            village.set_cellid(cell.id());
            village.set_ownermid("@!@ROBOT-1");
            // The same user is added once for each village, so whoever reads the answer has to
            // cope with repeated users.
            answer.add_simpleusers()->set_mid("@!@ROBOT-1");
        }
        return answer;
    }

    VillageManagementApi api{*sender};
    const SegmentGuid segment{Guid::New()};
};

TEST_F(Villages, SendOnlyWhatAnEditHasChanged) {
    VillageEdit edit;
    // The edit has no tiles, so the request must leave the roads alone.
    edit.ChangedPlacements = {{segment, {CChunk2(2, 3), RotationCW4::_90}}};
    edit.ArchivedSegmentGuids = {segment};
    const auto result = Await(api.UpdateSegmentPlacementAsync(VillageGuid(5), edit));
    const auto& request = Sent(Rpcs::UpdateSegmentPlacement);
    EXPECT_EQ(5, request.villageid());
    EXPECT_FALSE(request.needupdateroads());
    EXPECT_EQ("", request.roadbytes());
    // The second number of the chunk is its z.
    EXPECT_EQ(3, request.currsegmentpositions(0).chunkmin().z());
    // A quarter turn goes out as 1, not as 90.
    EXPECT_EQ(1, request.currsegmentpositions(0).rotationcw());
    EXPECT_EQ(segment.ToByteString(), request.archivedsegmentguidbytes(0));
    EXPECT_EQ("UpdateSegmentPlacementCommand ", NamesOf(result.Transaction));
}

TEST_F(Villages, NameTheChangesOfAWholeEditInOrder) {
    Protocol::ProtoUpdateSegmentPlacementRes answer;
    // The archived attraction comes from the server's answer, while the deleted one below comes
    // from the edit.
    answer.add_newarchivedattractioninfolist()->set_segmentguidbytes(segment.ToByteString());
    Answer(Rpcs::UpdateSegmentPlacement, answer);
    VillageEdit edit;
    // The maps are empty, yet giving them at all counts as editing both the roads and the site
    // tiles.
    edit.Tiles = {RoadTileMap(), SiteTileMap()};
    edit.BuiltSiteTileCount = 2;
    edit.DeletedSegmentGuids = {segment};
    const auto result = Await(api.UpdateSegmentPlacementAsync(VillageGuid(5), edit));
    // Roads come first, then site tiles, archived and deleted attractions, and the placement last.
    // Each tile edit brings its own counting commands, in a different order for the two kinds.
    EXPECT_EQ(
        "EditVillageRoadCommand IncreaseCollectingDetailCommand IncreaseEventCollectingCountCommand "
        "EditVillageSiteTileCommand IncreaseEventCollectingCountCommand IncreaseCollectingDetailCommand "
        "ArchiveAttractionCommand DeleteArchivedAttractionCommand UpdateSegmentPlacementCommand ",
        NamesOf(result.Transaction));
}

TEST_F(Villages, RefuseAttractionsAmongTheBuildings) {
    // The key of an attraction is refused by the call itself, before a request goes out, which the
    // count of 0 confirms.
    EXPECT_THROW(api.BuildBuildingAsync(VillageGuid(5), BuildingKey("A001"), {}, {}), Exception);
    EXPECT_EQ(0, calls);
}

TEST_F(Villages, BuildOnlyWhatTheServerHasBuilt) {
    // Without a segment in the answer nothing was built, so no command may add one.
    EXPECT_EQ("", NamesOf(Await(api.BuildBuildingAsync(VillageGuid(5), BuildingKey("s001"), {}, {})).Transaction));
    Protocol::ProtoBuildSegmentRes answer;
    answer.mutable_segment()->set_buildingkey("s001");
    Answer(Rpcs::BuildSegment, answer);
    const auto result = Await(api.BuildBuildingAsync(VillageGuid(5), BuildingKey("s001"), {}, {}));
    EXPECT_EQ("s001", result.Transaction.First<AddSegmentCommand>()->Segment->buildingkey());
}

TEST_F(Villages, AskForTheStorageFromItsStart) {
    // The null cursor stands for the first page.
    Await(api.GetArchivedSegmentListAsync(AttractionStorageSortType::ArchivedTimeMilliSec, nullptr, 30));
    const auto& request = Sent(Rpcs::GetArchivedSegmentList);
    // The largest possible time is sent as the starting point, so no archived segment can lie
    // beyond it.
    EXPECT_EQ(std::numeric_limits<std::int64_t>::max(), request.archivedtimemillisec());
    EXPECT_EQ("", request.cursorsegmentguidbytes());
}

TEST_F(Villages, MoveToWhereTheServerSays) {
    TownManagementApi towns(*sender);
    Protocol::ProtoMoveVillageRes moved;
    // The server moves the village to cell (4, 5), although (1, 1) is asked for below.
    moved.mutable_resultmoveinfo()->set_tocellid("7_4_5");
    Answer(Rpcs::MoveVillage, moved);
    const auto result = Await(towns.MoveVillageAsync({WorldId(1), IslandId(7)}, GCell2(1, 1)));
    // The island and the cell come from the answer; its cell id has no world, so that one is taken
    // from the request.
    EXPECT_EQ(CellAddress(WorldId(1), IslandId(7), GCell2(4, 5)),
              result.Transaction.First<UpdateVillageLocationCommand>()->CellAddress);

    Protocol::ProtoMoveWorldRes waiting;
    // A move that has to wait has not happened yet, so there must be nothing to apply.
    waiting.set_resultcode("wait");
    Answer(Rpcs::MoveWorld, waiting);
    EXPECT_TRUE(Await(towns.MoveWorldAsync(WorldId(2))).Transaction.IsInvalid());
}

TEST_F(Villages, AreFoundByTheirCells) {
    Answer(Rpcs::GetCells, CellsWithVillages(2));
    Protocol::ProtoVillageDetail detail;
    detail.mutable_base()->set_ownermid("@!@ROBOT-1");
    // This differs on purpose from the cell asked for, to show which of the two APIs keeps the
    // server's cell.
    detail.mutable_base()->set_cellid("7_9_9");
    Answer(Rpcs::GetVillageDetailById, detail);
    CellApi cells(*sender);
    CellRawApi rawCells(*sender);
    EXPECT_EQ("7_9_9", Await(cells.GetVillageDetailAsync({IslandId(7), GCell2(1, 0)}))->base().cellid());
    // The cell is first turned into its village through GetCells: x = 1 gives village 101.
    EXPECT_EQ(101, Sent(Rpcs::GetVillageDetailById).villageid());
    EXPECT_FALSE(Sent(Rpcs::GetVillageDetailById).has_worldid());
    // The raw API puts the requested cell in place of the one in the detail.
    EXPECT_EQ("7_1_0", Await(rawCells.GetVillageDetailAsync({IslandId(7), GCell2(1, 0)}))->base().cellid());
    // The prepared answer has only cells 0 and 1, so cell 5 has no village and the result is null.
    EXPECT_EQ(nullptr, Await(cells.GetVillageDetailAsync({IslandId(7), GCell2(5, 0)})));
}

class CellRepo : public Villages, public IIslandMap, public ICellRawApi {
protected:
    IslandAddress Address() const override { return {WorldId(1), IslandId(7)}; }
    // Only cells with z = 0 count as villages, which lets a test mix in a cell that must not be
    // asked for.
    bool IsVillage(const GCell2& cell) const override { return cell.Z.GetValue() == 0; }

    Task<std::shared_ptr<const Protocol::ProtoGetCellsRes>> GetCellsAsync(IslandId,
                                                                          std::vector<GCell2> cells) override {
        asked.push_back(cells.size());
        return source.GetTask();
    }
    // The repo needs only GetCellsAsync; the other calls throw so that an unexpected use shows up.
    Task<Protocol::CellSimple> GetCellAsync(CellAddress) override { throw NotSupportedException(""); }
    Task<VillageDetail> GetVillageDetailAsync(CellId) override { throw NotSupportedException(""); }
    Task<VillageDetail> GetVillageDetailAsync(VillageGuid) override { throw NotSupportedException(""); }
    Task<VillageDetail> GetVillageDetailAsync(WorldId, VillageGuid) override { throw NotSupportedException(""); }

    // Ends the request that is on its way; the next one gets a source of its own.
    void Complete(int count) {
        // The source is replaced before the old one ends, because ending it may start the next
        // request straight away, and that one needs an open source.
        auto ended = std::exchange(source, {});
        ended.SetResult(std::make_shared<const Protocol::ProtoGetCellsRes>(CellsWithVillages(count)));
    }

    std::vector<std::size_t> asked;
    CompletionSource<std::shared_ptr<const Protocol::ProtoGetCellsRes>> source;
    // Declared last, so it is built after the source and the list it works with, and destroyed
    // before them.
    CellSimpleRepo repo{*this, *this};
};

TEST_F(CellRepo, JoinsWhatIsAskedForMeanwhile) {
    // Cell (0, 1) is not a village, so the request holds one cell, not two.
    const auto first = repo.GetAsync(std::vector{GCell2(0, 0), GCell2(0, 1)});
    // Cell (0, 0) is on its way already; (1, 0) waits for the next request.
    const auto second = repo.GetAsync(std::vector{GCell2(1, 0), GCell2(0, 0)});
    const auto third = repo.GetAsync(std::vector{GCell2(1, 0)});
    Complete(3);
    EXPECT_TRUE(first.IsCompleted());
    // The second call needs (1, 0), whose request starts only once the first has ended. Sent at
    // once, it would have shared the first source and be completed here.
    EXPECT_FALSE(second.IsCompleted());
    // The answer contained this cell too, but nobody had asked for it, so it is not kept.
    EXPECT_EQ(nullptr, repo.TryGetCached(GCell2(2, 0), ICellSimpleRepo::Age::Any));
    Complete(2);
    EXPECT_TRUE(second.IsCompleted() && third.IsCompleted());
    // Two requests of one cell each: (0, 0), then (1, 0) for both waiting calls.
    EXPECT_EQ((std::vector<std::size_t>{1, 1}), asked);
}

TEST_F(CellRepo, StartsNoSecondRequestForACellThatBecomesInvalid) {
    int added = 0;
    const auto subscription = repo.OnAddCell.Subscribe([&](const auto&) { ++added; });
    const auto first = repo.GetAsync(std::vector{GCell2(0, 0)});
    // The request is still open, so its answer will already be out of date when it arrives.
    repo.Invalidate(GCell2(0, 0));
    const auto second = repo.GetAsync(std::vector{GCell2(0, 0)});
    EXPECT_EQ(1U, asked.size());
    Complete(1);
    // The outdated answer is dropped without adding the cell, and the cell is asked for again.
    EXPECT_EQ(0, added);
    Complete(1);
    EXPECT_EQ(1, added);
    // Both calls wait for the second answer, the first one included.
    EXPECT_TRUE(first.IsCompleted() && second.IsCompleted());
}

TEST_F(CellRepo, ForgetsTheAnswersForAnotherIsland) {
    const auto first = repo.GetAsync(std::vector{GCell2(0, 0)});
    // This one is still waiting for its turn, so Clear has to cancel both an open request and a
    // queued one.
    const auto second = repo.GetAsync(std::vector{GCell2(1, 0)});
    repo.Clear();
    EXPECT_THROW(first.GetResult(), OperationCancelledException);
    EXPECT_THROW(second.GetResult(), OperationCancelledException);
    // The late answer belongs to the time before Clear and must leave no cell behind.
    Complete(2);
    EXPECT_EQ(nullptr, repo.TryGetCached(GCell2(0, 0), ICellSimpleRepo::Age::Any));
}

}
