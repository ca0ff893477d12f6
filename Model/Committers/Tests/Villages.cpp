/*
 * Tests for the commands that change a village's buildings and sites and a player's blocks.
 * VillageCommits sets up a village with a single building, tower, and shares that record with the
 * village, so a test can read the effect of a commit straight from tower. BlockCommits has one
 * normal and one special block and shows how an incoming list is divided between unlocking and the
 * inventory.
 */
#include "Base/Types/PlayEventType.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Model/Committers/Tests/CommitterTest.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Caches.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Protocol/Entities/Segment.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Keeps the records in a plain vector that a test can look into. Remove finds them by the guid of
// their segment, so each record needs a segment.
struct Archive : IArchivedAttractionCache {
    void AddLocalRecord(std::shared_ptr<ArchivedAttractionRecord> record) override { Records.push_back(record); }
    void Remove(SegmentGuid guid) override {
        std::erase_if(Records, [&](const auto& record) { return record->SegmentRecord->Guid == guid; });
    }
    std::vector<std::shared_ptr<ArchivedAttractionRecord>> Records;
};

class VillageCommits : public CommitterTest {
protected:
    // The tower gets its guid and places before it is added, so the set receives a finished
    // record.
    VillageCommits() {
        container.BindSingle(village);
        container.BindSingle(happiness);
        container.BindSingle<IArchivedAttractionCache>(archive);
        container.BindSingle(attractions);
        container.BindSingle(homeMissions);
        tower->Guid = SegmentGuid(Guid::New());
        tower->BuildingKey = BuildingKey("aTower");
        tower->Rect = {{3, 4}, {5, 2}};
        // The same rule that the committers keep: the box is Rect shifted by the lowest chunk of
        // the village.
        tower->AABB = tower->Rect.Translate(village.ChunkMin());
        village.SegmentRecordSet.Add(tower);
    }

    std::shared_ptr<SegmentRecord> tower = std::make_shared<SegmentRecord>();
    // Declared before happiness, which is built from its segment set.
    VillageRecord village{VillageSimpleRecord(VillageGuid(1), GCell2(1, 1), {}, Mid("me"), CMeter2())};
    ResidenceBuildingTable residences{std::vector<ResidenceBuildingInfo>()};
    SpecialBuildingTable specials{std::vector<SpecialBuildingInfo>()};
    AttractionBuildingTable attractions{std::vector<AttractionBuildingInfo>()};
    HappinessPointRecord happiness{village.SegmentRecordSet, residences, specials};
    Archive archive;
    HomeMissionCollectingRecordSet homeMissions;
};

class BlockCommits : public CommitterTest {
protected:
    BlockCommits() {
        container.BindSingle(inventory);
        container.BindSingle(unlocked);
        container.BindSingle(blocks);
        container.BindSingle(eventBus);
    }
    static BlockDetailInfo BlockOf(BlockKey key, BlockGrade grade) {
        BlockDetailInfo info;
        info.Key = key;
        info.Grade = grade;
        return info;
    }

    // Static, so that the initializer of blocks can use the keys.
    static constexpr BlockKey normal{1}, special{2};
    SpecialBlockInventory inventory;
    BlockUnlockInfoRecord unlocked;
    BlockDetailTable blocks{{BlockOf(normal, BlockGrade::Normal), BlockOf(special, BlockGrade::C)}};
    GameEventBus eventBus;
};

}

TEST_F(VillageCommits, TurnAndMoveBuildings) {
    const auto place = [&](RotationCW4 rotation) {
        const std::vector placements{std::pair(tower->Guid, SegmentPlacement{{7, 8}, rotation})};
        return CommitFor<UpdateSegmentPlacementCommitResult, UpdateSegmentPlacementCommand>(village.Guid(), placements);
    };
    EXPECT_THAT(place(RotationCW4::_90).Changed, ElementsAre(tower->Guid));
    // A quarter turn swaps the sides of the 5 by 2 tower.
    EXPECT_EQ(UChunk2(2, 5), tower->Size());
    place(RotationCW4::_270);
    // From 90 to 270 degrees the sides stay as they are. Turning the already turned size once more
    // would give 5 by 2 again.
    EXPECT_EQ(UChunk2(2, 5), tower->Size());
    // Placements count from the corner of the village, not from the origin of the world.
    EXPECT_EQ(village.ChunkMin() + UChunk2(7, 8), tower->ChunkMin());
}

TEST_F(VillageCommits, TakeTheBuildingsAlongToAnotherCell) {
    const CellAddress address(WorldId(2), IslandId(3), GCell2(5, 6));
    const CChunkRect rect = tower->Rect;
    Commit<UpdateVillageLocationCommand>(address);
    EXPECT_EQ(rect, tower->Rect);
    // The place inside the cell stays (3, 4), and only the cell beneath it changes.
    EXPECT_EQ(GCell2(5, 6).Min() + UChunk2(3, 4), tower->ChunkMin());
    // The command came without a guid, so the village keeps its own.
    EXPECT_EQ(VillageGuid(1), village.Guid());
}

TEST_F(VillageCommits, StoreAttractionsAndPutThemBack) {
    Protocol::ProtoArchivedAttractionInfo info;
    info.set_segmentguidbytes(tower->Guid.ToByteString());
    google::protobuf::RepeatedPtrField<Protocol::ProtoArchivedAttractionInfo> infos;
    *infos.Add() = info;
    Commit<ArchiveAttractionCommand>(infos);
    EXPECT_FALSE(village.SegmentRecordSet.Has(tower->Guid));
    ASSERT_EQ(1U, archive.Records.size());
    // The table was built empty, so both sides use whatever it gives for an unlisted key.
    EXPECT_EQ(attractions[tower->BuildingKey].Size().Area(), archive.Records[0]->ArchivedAttractionInfo.Size);

    // Set by hand, because archiving moves the record without touching its state; otherwise the
    // check for running would prove nothing.
    tower->State = SegmentState::Archived;
    Commit<PlaceArchivedAttractionCommand>(SegmentList{tower});
    EXPECT_TRUE(tower->IsRunning());
    // Compares pointers: the very same record returns, not a copy.
    EXPECT_EQ(tower, village.SegmentRecordSet.TryGet(tower->Guid));
    EXPECT_THAT(archive.Records, IsEmpty());
    // The tower already stands in the village again, so placing it a second time is refused.
    EXPECT_THROW(Commit<PlaceArchivedAttractionCommand>(SegmentList{tower}), ArgumentException);
}

TEST_F(VillageCommits, CountCleanedSites) {
    Commit<UpdateCleanSiteCommand>(VillageSiteIndex(1), 5, false);
    // Progress of 5 on a site that is not yet clean does not count for the home mission.
    EXPECT_EQ(0, homeMissions.Get(PlayEventType::ClearSiteCount));
    Commit<UpdateCleanSiteCommand>(VillageSiteIndex(1), 5, true);
    EXPECT_EQ(1, homeMissions.Get(PlayEventType::ClearSiteCount));
    EXPECT_TRUE(village.SiteCleanRecordSet.IsOwnedSite(VillageSiteIndex(1)));
}

TEST_F(BlockCommits, UnlockWhatThePlayerOwns) {
    int updates = 0;
    const auto subscription = eventBus.OnSpecialBlockAmountUpdate.Subscribe([&] { ++updates; });
    const auto update = [&](int amount) {
        // The block is listed twice on purpose, to show that a repeated key does no harm.
        return CommitFor<UpdateSpecialBlockInventoryCommitResult, UpdateSpecialBlockInventoryCommand>(
                   ItemList<BlockKey>{{special, amount}, {special, amount}})
            .NewlyAcquiredBlockKeys;
    };
    EXPECT_THAT(update(0), IsEmpty());
    // Reported once despite the two entries, because the amount rises from 0 to 2. The next update
    // finds the block already owned and reports nothing.
    EXPECT_THAT(update(2), ElementsAre(special));
    EXPECT_THAT(update(3), IsEmpty());
    // Amounts are totals: the last one stands, where adding would give 6 or more.
    EXPECT_EQ(3, inventory[special]);
    // One signal for each commit, not for each entry, and also for the commit with amount 0.
    EXPECT_EQ(3, updates);
}

TEST_F(BlockCommits, PartNormalFromSpecialBlocks) {
    // The same list goes to both commands, and each takes its own part: the special block enters
    // the inventory, the normal one is unlocked.
    const ItemList<BlockKey> given{{normal, 4}, {special, 3}};
    const auto added = CommitFor<TryUpdateSpecialBlockCommitResult, TryUpdateSpecialBlockCommand>(given);
    EXPECT_THAT(added.AddedBlockKeyAndAmounts, ElementsAre(BlockKeyAndAmount(special, 3)));
    EXPECT_THAT(added.NewlyAcquiredBlockKeys, ElementsAre(special));
    // The 4 normal blocks are not stored at all; owning them means having them unlocked.
    EXPECT_EQ(0, inventory[normal]);
    const auto unlockedNow = CommitFor<TryUnlockBlockCommitResult, TryUnlockBlockCommand>(given);
    EXPECT_THAT(unlockedNow.UnlockedBlockKeys, ElementsAre(normal));
    EXPECT_THAT(unlockedNow.NewlyAcquiredBlockKeys, ElementsAre(normal));
    EXPECT_TRUE(unlocked.IsUnlocked(normal));
}

}
