/*
 * Tests which buildings the daemon marks as new, both when it starts and when the player reaches a
 * level. The fixture is itself the condition checker that the daemon asks, so limits and unlock
 * levels come from the methods and the small table here. The daemon writes marks into dots, flags
 * sums them up by building type, and the tests read both. Marks belong to the account, which lives
 * as long as one test.
 */
#include <gtest/gtest.h>

#include "Base/Time/Tests/Device.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/BuildingCatalog/RedDots/BuildingRedDotFlags.h"
#include "Features/BuildingCatalog/RedDots/RedDotDaemons.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Game/Rules/Construction/ConstructSpecialBuildingPossibilityChecker.h"
#include "Game/Rules/Construction/UnlockBuildingChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

using enum DotFlagType;
using TableLoadUtils::ParseTable;

// A player on the third level.
class CatalogDots : public DeviceTest, public IBuildingUnlockConditionChecker {
protected:
    void TearDown() override {
        // The collection is destroyed before its stored data is deleted, and the base fixture goes
        // last.
        account.reset();
        PreferenceCollection::TryDelete(Mid("me"));
        DeviceTest::TearDown();
    }
    BuildingUnlockConditionSummary Summarize(const BuildingKey&) const override { return {}; }
    // rFull has reached its limit, so it must stay unmarked even though its level is low enough.
    bool CanBuildMore(const BuildingKey& building) const override { return building != BuildingKey("rFull"); }
    Level GetUnlockLevel(const BuildingKey& building) const override {
        // A row without a level counts as level zero.
        return (*unlocks)[building].Level.value_or(Level::Zero);
    }
    Owned<BuildingDirtyStateUpdateDaemon> Start() {
        return MakeOwned<BuildingDirtyStateUpdateDaemon>(dots, checker, possibilities, flags, events, notifier, pipos,
                                                         *grades, user, *this);
    }
    std::string Marked() const {
        std::string marked;
        // Keys come in the order of the table, each with a space behind it, so the expected
        // strings end in a space.
        for (const BuildingUnlockFlagInfo& row : *unlocks) {
            if (dots.Contains(row.BuildingKey, NewDot)) marked += row.BuildingKey.ToString() + " ";
        }
        return marked;
    }

    // Declared before dots, which is built from its tables.
    std::unique_ptr<PreferenceCollection> account = std::make_unique<PreferenceCollection>(Mid("me"));
    BuildingRedDotStateRegistry dots{account->BuildingRedDotStateTable, account->IsUpdatedFirstBuildingDirtyState};
    const std::shared_ptr<BuildingUnlockFlagTable> unlocks = ParseTable<BuildingUnlockFlagTable>(R"([
        {"BuildingKey":"rHut","Level":1},{"BuildingKey":"rFull","Level":1},{"BuildingKey":"sCafe","Level":4},
        {"BuildingKey":"aSmall","Level":1},{"BuildingKey":"aLarge","Level":3}])");
    const std::shared_ptr<SpecialBuildingTable> special = ParseTable<SpecialBuildingTable>("[]");
    const std::shared_ptr<CreatorGradeTable> grades = ParseTable<CreatorGradeTable>("[]");
    const UnlockBuildingChecker checker{*unlocks};
    SegmentRecordSet segments;
    PerkPipoRecordSet pipos{Mid("me")};
    const ConstructSpecialBuildingPossibilityChecker possibilities{*special, *unlocks, segments, pipos};
    BuildingRedDotFlagRepo flags{dots};
    GameEventBus events;
    TransactionNotifier notifier;
    const UserRecord user{Mid("me"), "Mira", Level(3), {}, Level::One};
};

TEST_F(CatalogDots, MarkOnceWhatWasOnOfferBefore) {
    // The returned daemon is dropped at once, so what is checked here is already done by starting
    // it.
    Start();
    // The player is on level 3. sCafe needs 4 and rFull is at its limit. Of the two attractions
    // only aLarge, at level 3, is marked, not aSmall at level 1.
    EXPECT_EQ("rHut aLarge ", Marked());
    EXPECT_TRUE(flags.GetValue(BuildingType::Residence));
    EXPECT_FALSE(flags.GetValue(BuildingType::Shop));
    dots.TryRemove(BuildingKey("rHut"), NewDot);
    // A second start on the same account must not bring back a mark that was taken away.
    Start();
    EXPECT_EQ("aLarge ", Marked());
}

TEST_F(CatalogDots, TellOfWhatALevelBrings) {
    // Kept in a variable this time, because the daemon has to be alive to hear the events.
    const auto daemon = Start();
    int changes = 0;
    const Subscription heard = flags.Subscribe(BuildingType::Shop, [&] { ++changes; });
    events.OnLevelChangeComplete(Level(4));
    // The same level a second time must not count as another change. The record of the user stays
    // at 3, so the 4 can only come from the event.
    events.OnLevelChangeComplete(Level(4));
    EXPECT_TRUE(dots.Contains(BuildingKey("sCafe"), NewDot));
    EXPECT_EQ(1, changes);
    dots.TryRemove(BuildingKey("sCafe"), NewDot);
    // Removing the mark does not by itself bring the flag up to date. This call does, returns the
    // new value and raises the count to 2, since going dark is a change too.
    EXPECT_FALSE(flags.UpdateAndNotify(BuildingType::Shop));
    EXPECT_EQ(2, changes);
}

}
