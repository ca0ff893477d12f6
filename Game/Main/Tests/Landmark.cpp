/*
 * Checks when the subscriber drops the player's cell from the cache. A fake repo counts the calls,
 * and a helper sends one command at a time through a real notifier.
 */
#include <gtest/gtest.h>

#include "Game/Main/SaveHomeStructureSubscriber.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/CellSimpleRepo.h"

namespace Nimb::Game {

namespace {

// Only Invalidate does anything, by counting. The rest answers as an empty cache would.
struct Cells : Network::ICellSimpleRepo {
    void Clear() override {}
    const Protocol::CellSimple* TryGetCached(const GCell2&, Age) override { return nullptr; }
    Task<> GetAsync(std::vector<GCell2>) override { return {}; }
    Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2) override { co_return std::nullopt; }
    void Invalidate(const GCell2&) override { ++Changes; }
    int Changes = 0;
};

}

TEST(SaveHomeStructureSubscriber, ShowsTheIslandWhatTheVillageLooksLikeNow) {
    VillageRecord village;
    const auto add = [&village](const BuildingKey& key) {
        const auto building = std::make_shared<SegmentRecord>();
        building->Guid = SegmentGuid(Guid::New());
        building->BuildingKey = key;
        village.SegmentRecordSet.Add(building);
        return building->Guid;
    };
    const SegmentGuid home = add(BuildingKeys::Home), tower = add(BuildingKey("aTower"));
    TransactionNotifier notifier;
    Cells cells;
    const SaveHomeStructureSubscriber subscriber(notifier, village, cells);
    // Reading the counter also resets it to zero, so each expectation speaks of its own command
    // alone.
    const auto changes = [&](const auto& command) {
        const Transaction transaction(TransactionType::LevelUpBuilding,
                                      {std::make_shared<const std::decay_t<decltype(command)>>(command)});
        notifier.NotifyCommand(transaction, CommitResults(1));
        return std::exchange(cells.Changes, 0);
    };
    // The tower is not the landmark yet, so its change is ignored, while the same command for the
    // home counts once.
    EXPECT_EQ(0, changes(UpdateSegmentStructureCommand(tower, {})));
    EXPECT_EQ(1, changes(UpdateSegmentStructureCommand(home, {})));
    EXPECT_EQ(1, changes(UpdateSegmentLevelCommand(home, Level(2))));
    // Updated before the notice, as the subscriber compares the command with the record's current
    // landmark.
    village.SegmentRecordSet.UpdateSignatureSegment(tower);
    EXPECT_EQ(1, changes(UpdateSignatureSegmentCommand(tower)));
    // The command that gave 0 at first now gives 1, and only the landmark has changed.
    EXPECT_EQ(1, changes(UpdateSegmentStructureCommand(tower, {})));
}

}
