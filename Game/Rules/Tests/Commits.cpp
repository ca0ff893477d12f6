/*
 * Tests two subscribers that react to transactions: one says which play conditions need another
 * look, the other respawns or destroys the objects of buildings. The fixture tells its notifier of
 * commands without carrying them out, so records stay as the test made them. What the subscribers
 * do is collected in vectors and compared at the end of each step.
 */
#include <gmock/gmock.h>

#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Game/Rules/Commits/SegmentSpawnDaemon.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Does nothing by itself; it carries just the attribute that marks conditions about collecting as
// changed.
struct MarkedCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Collecting> {};

// Stands in for the objects in the scene and notes the guids it is called with, in order.
struct SpawnedObjects : ISegmentObjects {
    void Respawn(const GCell2&, const SegmentRecord& segment, const PipoMannequinRecord&) override {
        Respawned.push_back(segment.Guid);
    }
    void Destroy(SegmentGuid guid) override { Destroyed.push_back(guid); }
    std::vector<SegmentGuid> Respawned, Destroyed;
};

// Tells subscribers of transactions, whose commands change nothing here.
class Commits : public testing::Test {
protected:
    void Notify(TransactionType type, CommandList commands) {
        const Transaction transaction(type, std::move(commands));
        // There are as many results as commands, which also holds for a transaction with none.
        notifier.NotifyCommand(transaction, CommitResults(transaction.Count()));
        notifier.NotifyTransaction(transaction);
    }
    template <class Command, class... Arguments>
    void Notify(TransactionType type, Arguments&&... arguments) {
        Notify(type, CommandList{std::make_shared<const Command>(std::forward<Arguments>(arguments)...)});
    }

    TransactionNotifier notifier;
};

}

TEST_F(Commits, SayOnceWhichConditionsMayHaveChanged) {
    Framework::GlobalEventBus eventBus;
    PlayConditionCommitSubscriber subscriber(notifier, eventBus);
    std::vector<PlayConditionKinds> heard;
    const auto subscription =
        subscriber.OnNeedRecalculate.Subscribe([&](const PlayConditionKinds& changed) { heard.push_back(changed); });
    // Two commands in one transaction are expected to give one entry with both kinds, not an entry
    // for each command.
    Notify(TransactionType::LevelUp,
           CommandList{std::make_shared<UpdateGreenEssenceCommand>(GreenEssenceAmount(), false),
                       std::make_shared<MarkedCommand>()});
    Notify<UpdateCrystalCommand>(TransactionType::LevelUp, CrystalAmount(), false);
    eventBus.OnGameDatePassed.Invoke(GameDate());
    EXPECT_THAT(heard, ElementsAre(PlayConditionKinds{.Account = true, .Collecting = true},
                                   PlayConditionKinds{true, false, true, true}));
    // After this a passing date must go unheard, so disposing has to end the subscription to the
    // event bus too.
    subscriber.Dispose();
    eventBus.OnGameDatePassed.Invoke(GameDate());
    EXPECT_EQ(2U, heard.size());
}

TEST_F(Commits, LetBuildingsLookAsTheyAreNow) {
    const auto tower = std::make_shared<SegmentRecord>();
    tower->Guid = SegmentGuid(Guid::New());
    tower->BuildingKey = BuildingKey("aTower");
    VillageRecord village;
    // The commands below name the tower by its guid, so its record has to be in the village first.
    village.SegmentRecordSet.Add(tower);
    SpawnedObjects objects;
    SegmentSpawnDaemon daemon(notifier, village, objects);
    Notify<UpdateSegmentStateCommand>(TransactionType::ActivateBuilding, tower->Guid, SegmentState::Running);
    Notify<UpdateSegmentStructureCommand>(TransactionType::CustomizeStructure, tower->Guid, StructureModel());
    Notify<UpdateSegmentStateCommand>(TransactionType::CustomizeStructure, tower->Guid, SegmentState::Running);
    Notify<RemovePipoFromShopCommand>(TransactionType::LevelUp, tower->Guid, 1);
    // Four notifications lead to three respawns, so one of them must leave the tower as it stands.
    EXPECT_THAT(objects.Respawned, ElementsAre(tower->Guid, tower->Guid, tower->Guid));
    // An edit that carries no commands must pass without an error and without destroying anything.
    Notify(TransactionType::VillageEditDone, {});
    EXPECT_THAT(objects.Destroyed, IsEmpty());
    // The record is still in the village here, as commands are not carried out, so the command
    // alone tells what to destroy.
    Notify<DeleteArchivedAttractionCommand>(TransactionType::VillageEditDone, std::vector{tower->Guid});
    EXPECT_THAT(objects.Destroyed, ElementsAre(tower->Guid));
}

}
