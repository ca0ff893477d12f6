/*
 * Tests the storage of an edit, which lies over the storage that the server knows. A small fake
 * plays the server: it has one known attraction and gives whatever page a test puts into Next. The
 * tests check that changes of the edit count at once, leave the server's records alone, and win
 * over pages that arrive later.
 */
#include <gmock/gmock.h>

#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"

namespace Nimb::Game {

using enum AttractionStorageSortType;
using Network::IArchivedAttractionRepo;
using testing::ElementsAre;
using Attraction = IArchivedAttractionRepo::Record;

namespace {

// Info and segment share one new Guid, so two records never match by accident, even with equal
// names.
Attraction MakeRecord(const std::string& name) {
    auto segment = std::make_shared<SegmentRecord>();
    segment->Guid = SegmentGuid(Guid::New());
    return std::make_shared<ArchivedAttractionRecord>(
        ArchivedAttractionRecord{ArchivedAttractionInfo(segment->Guid, {}, name, 1), segment});
}

// What the server has told, and is going to tell with the next page.
struct StorageOfServer : IArchivedAttractionRepo {
    explicit StorageOfServer(const Attraction& known) {
        const auto byName = [](const ArchivedAttractionRecord& a, const ArchivedAttractionRecord& b) {
            return a.ArchivedAttractionInfo.AttractionName < b.ArchivedAttractionInfo.AttractionName;
        };
        // All three orders sort by name here, so one expected string fits each sort type.
        for (const auto sortType : {ArchivedTimeMilliSec, AttractionName, SegmentSize}) Sets.emplace(sortType, byName);
        // Farm is known in this order only. The other two begin empty, as if they had not been
        // asked for yet.
        Sets.at(ArchivedTimeMilliSec).Add(known);
    }
    int TotalArchivedAttractionCount() const override { return 3; }
    Task<Page> RequestAdditionalRecordsAsync(AttractionStorageSortType) override {
        // The task is already finished, so the tests can call GetResult without waiting.
        return Task<Page>::FromResult(Next);
    }
    const std::vector<Attraction>& GetRecords(AttractionStorageSortType type) const override {
        return Sets.at(type).Records();
    }
    const ArchivedAttractionRecordSet& GetRecordSet(AttractionStorageSortType type) const override {
        return Sets.at(type);
    }
    bool IsPossibleExistMoreRecord(AttractionStorageSortType) const override { return true; }

    std::map<AttractionStorageSortType, ArchivedAttractionRecordSet> Sets;
    Page Next;
};

}

class StorageOfAnEdit : public testing::Test {
protected:
    std::string NamesBy(AttractionStorageSortType sortType) const {
        std::string names;
        for (const Attraction& record : Storage.GetRecords(sortType))
            names += record->ArchivedAttractionInfo.AttractionName;
        return names;
    }

    // The order of these members matters: the server needs Farm, and the storage needs the server.
    const Attraction Farm = MakeRecord("F"), Grove = MakeRecord("G"), Windmill = MakeRecord("W");
    StorageOfServer Server{Farm};
    // The server counts 3 attractions and 3 is given here, so the storage begins full.
    VillageEditModeArchiveAttractionRecordRepo Storage{Server, 3};
};

TEST_F(StorageOfAnEdit, HasRoomForWhatItGaveBack) {
    std::vector<int> counts;
    const Subscription counting =
        Storage.OnChangedArchivedAttractionCount.Subscribe([&](int count) { counts.push_back(count); });
    EXPECT_TRUE(Storage.IsFullFilledStorage());
    const SegmentGuid farm = Farm->SegmentRecord->Guid;
    EXPECT_EQ(Farm, Storage.GetArchivedAttractionRecordAndRemove(farm));
    EXPECT_FALSE(Storage.Contains(farm));
    EXPECT_FALSE(Storage.IsFullFilledStorage());
    // Removed is not forgotten: the record can still be looked up by its Guid, though Contains
    // says no.
    EXPECT_EQ(Farm, Storage.GetArchivedAttractionRecord(farm)) << "It may come back.";
    Storage.AddTemporaryRecord(Windmill);
    // Removing Farm gives 3 - 1 = 2, and adding Windmill gives 3 again. Subscribing alone reports
    // nothing.
    EXPECT_THAT(counts, ElementsAre(2, 3));
    // Grove was neither told by the server nor added, so there is nothing to find.
    EXPECT_THROW(Storage.GetArchivedAttractionRecord(Grove->SegmentRecord->Guid), KeyNotFoundException);
    EXPECT_EQ(1u, Server.GetRecords(ArchivedTimeMilliSec).size()) << "The player's own storage stays as it is.";
}

TEST_F(StorageOfAnEdit, KnowsBetterThanLaterPages) {
    Storage.TryRemoveRecord(Farm->SegmentRecord->Guid);
    Storage.AddTemporaryRecord(Windmill);
    Server.Next = {{Farm, Windmill}, true};
    // Nothing on this page is new: Farm was removed in this edit, and Windmill is there already.
    EXPECT_TRUE(Storage.RequestAdditionalRecordsAsync(AttractionName).GetResult().Added.empty());
    EXPECT_EQ("W", NamesBy(AttractionName));
    // The false says that no page follows this one.
    Server.Next = {{Grove}, false};
    EXPECT_THAT(Storage.RequestAdditionalRecordsAsync(AttractionName).GetResult().Added, ElementsAre(Grove));
    for (const auto sortType : {ArchivedTimeMilliSec, AttractionName, SegmentSize}) {
        // Grove was asked for by name but appears in the other orders too, and G sorts before W.
        EXPECT_EQ("GW", NamesBy(sortType));
        // The end of one order is the end of all, as by then every record is known. The fake
        // itself would still answer true.
        EXPECT_FALSE(Storage.IsPossibleExistMoreRecord(sortType));
    }
}

}
