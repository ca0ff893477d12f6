/*
 * Checks the trigger daemon from the event that starts a row to the flag that ends it. Tests raise
 * events on the buses, the sentinel turns them into play events, and the daemon asks the checker
 * and calls the fake executor, which notes the target and leaves its task open. A test then ends
 * that task by hand through Last, which lets the daemon take its next step. Flags are shared by
 * the daemon, the fake player and the committers, so a committed flag changes later conditions at
 * once. Player and table must be set up before Start, because the daemon reads them while it is
 * built.
 */
#include <fstream>
#include <sstream>

#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Features/Dialogues/Triggers/PlayEventSentinel.h"
#include "Features/Dialogues/Triggers/TriggerBehaviourDaemon.h"
#include "Features/Dialogues/Triggers/TriggerConditionChecker.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Game/Quests/QuestEventBus.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/QuestApi.h"

namespace Nimb::Game {

namespace {

using Framework::PlayEventArgs;

// Knows the player's flags and level, and has all features.
struct PlayerOfTest : IAccountConditionChecker, Framework::DumbFeatureLock {
    explicit PlayerOfTest(TutorialFlagRecord& flags) : Flags(flags) {}
    PlayConditionProgress GetProgress(const PlayCondition& condition) const override {
        if (condition.Key == PlayEventType::UserLevel) return condition.CreateProgress(Level);
        if (condition.Key == PlayEventType::UnlockManagedFeature) return condition.CreateProgress(1);
        const bool isFlag = condition.Key == PlayEventType::TutorialFlagTriggered;
        // The flag is looked up only for flag conditions, since Value1 of other conditions need
        // not be a flag number. Other kinds count as not reached.
        return condition.CreateProgress(isFlag && Flags[PlayConditionUtils::GetValue1AsInt(condition)]);
    }
    PlayConditionProgress GetProgress(const EventMissionKey&) const override { return {}; }
    // Features count as locked until the switch is set. The daemon asks for one of them in its
    // constructor, so the switch has no effect after Start.
    bool IsLocked(const ManagedFeature&) const override { return !HasGuidesRemoved; }

    TutorialFlagRecord& Flags;
    int Level = 1;
    bool HasGuidesRemoved = false;
};

struct GuidesOfTest : Object, ITriggerBehaviourExecutor {
    using Interfaces = Types<ITriggerBehaviourExecutor>;

    // Does not finish by itself: the daemon stays at its co_await until the test completes or
    // cancels Last.
    Task<> ExecuteAsync(TriggerBehaviour behaviour, IsNeeded isNeeded) override {
        Journal += " " + *behaviour.TargetId;
        IsLastNeeded = std::move(isNeeded);
        // A new source for each call, as the one before may have been completed already.
        Last = {};
        return Last.GetTask();
    }
    // Empties the journal as it reads it, so the next check sees only what came later.
    std::string Take() { return std::exchange(Journal, {}); }

    std::string Journal;
    CompletionSource<> Last;
    IsNeeded IsLastNeeded;
};

class Triggers : public Network::ApiTest {
protected:
    Triggers() {
        container.BindSingle(flags);
        container.BindInterfacesSingle(guides);
        // The daemon sets a flag by committing a transaction, and without the committers the flags
        // record here would not change.
        for (const auto create : AllCommitters()) {
            try {
                transactor.RegisterCommandCommitter(create(container));
            } catch (const Exception&) {
                // Those of other records are not needed.
            }
        }
    }
    // Not part of the constructor, so that a test can first change the level, the lock or the
    // table.
    void Start() {
        daemon = MakeOwned<TriggerBehaviourDaemon>(events, sentinel, checker, *table,
                                                   Later<ITriggerBehaviourExecutor>{&container}, flags, questApi,
                                                   transactor, player);
    }
    void EndStory() { stories.OnEndStory("Hello"); }

    // Row 1 has two guides and dies with its own flag, row 2 runs once a session, row 3 waits for
    // flag 1, row 4 wants a name and a step, row 5 a level, and row 6 runs at the start until
    // level 3.
    std::shared_ptr<TriggerDataTable> table = Data::TableLoadUtils::ParseTable<TriggerDataTable>(R"([
        {"Key": 1, "TriggerCondition": ["DialogueEnd", "Hello"], "DeadCondition": [["TutorialFlagTriggered","1","=","1"]],
         "Behaviors": [["ShowTouchGuide", "Build"], ["ShowTouchGuide", "Houses"]]},
        {"Key": 2, "TriggerCondition": ["PopupClosed"], "OnceForSession": true, "Behaviors": [["ShowTouchGuide", "Once"]]},
        {"Key": 3, "TriggerCondition": ["PopupClosed", "Mail"], "WhenCondition": [["TutorialFlagTriggered","1","=","1"]],
         "Behaviors": [["ShowTouchGuide", "Gift"]]},
        {"Key": 4, "TriggerCondition": ["BuildTutorialGuideEnd", "Home", "2"], "Behaviors": [["ShowTouchGuide", "Roof"]]},
        {"Key": 5, "TriggerCondition": ["UserLevel", ">=", "2"], "Behaviors": [["ShowTouchGuide", "Bag"]]},
        {"Key": 6, "TriggerCondition": ["Init"], "DeadCondition": [["UserLevel",">=","3"]],
         "Behaviors": [["ShowTouchGuide", "News"]]}])");
    TutorialFlagRecord flags;
    PlayerOfTest player{flags};
    GuidesOfTest guides;
    Container container;
    TransactionNotifier notifier;
    Transactor transactor{notifier};
    Network::QuestApi questApi{*sender};
    DialogueEventBus stories;
    GameEventBus game;
    Framework::SceneObjectEventBus objects;
    Framework::GlobalEventBus events;
    QuestEventBus quests;
    PlayEventSentinel sentinel{stories, game, objects, events, quests, notifier};
    TriggerConditionChecker checker{player};
    // Declared after the buses, the sentinel and the checker that it refers to, so it is destroyed
    // before them.
    Owned<TriggerBehaviourDaemon> daemon;
    HeardLog log;
};

}

TEST_F(Triggers, GuideStepByStepAndNotAgain) {
    Start();
    // Throws away " News", which row 6 shows as soon as the daemon starts at level 1.
    guides.Take();
    EndStory();
    EXPECT_EQ(" Build", guides.Take());
    guides.Last.SetResult();
    EXPECT_EQ(" Houses", guides.Take());
    // One of two guides is done, and the flag must wait for the second.
    EXPECT_FALSE(flags[1]);
    guides.Last.SetResult();
    EXPECT_TRUE(flags[1]);
    EndStory();
    // Flag 1 now meets the DeadCondition of row 1, so the same story ending starts nothing.
    EXPECT_EQ("", guides.Take());
}

TEST_F(Triggers, ComeAgainAfterAGuideThatFailed) {
    Start();
    guides.Take();
    EndStory();
    // The cancelled task throws inside the daemon's coroutine, which therefore never reaches the
    // step that sets the flag. Row 1 stays registered and runs again from its first guide.
    guides.Last.SetCancelled();
    EXPECT_FALSE(flags[1]);
    EndStory();
    EXPECT_EQ(" Build Build", guides.Take());
}

TEST_F(Triggers, EndBetweenTwoGuidesWhenTheyAreNotNeededAnyMore) {
    player.Level = 2;
    Start();
    // At level 2 two rows hold right at the start. Init rows run before the others, hence News
    // before Bag.
    EXPECT_EQ(" News Bag", guides.Take());
    EndStory();
    EXPECT_TRUE(guides.IsLastNeeded());
    flags.Set(1);
    EXPECT_FALSE(guides.IsLastNeeded()) << "Whoever still waits for a popup need not go on.";
    guides.Last.SetResult();
    // Houses is missing because the daemon checks the DeadCondition again before the second guide.
    EXPECT_EQ(" Build", guides.Take());
}

TEST_F(Triggers, HearWhatAnEventIsAbout) {
    Start();
    guides.Take();
    // Each of these two calls gets one half right, the building or the step. Row 4 needs both.
    game.OnBuildTutorialGuideEnd(BuildingKey("Home"), 1);
    game.OnBuildTutorialGuideEnd(BuildingKey("Bakery"), 2);
    EXPECT_EQ("", guides.Take());
    game.OnBuildTutorialGuideEnd(BuildingKey("Home"), 2);
    EXPECT_EQ(" Roof", guides.Take());

    const auto close = [&](const char* popup) {
        events.InvokePlayEvent(PlayEventType::PopupClosed, PlayEventArgs(popup));
        return guides.Take();
    };
    // Rows 2 and 3 both hear this event, but row 3 is held back while flag 1 is unset. Row 2 is
    // used up from here on.
    EXPECT_EQ(" Once", close("Mail"));
    flags.Set(1);
    EXPECT_EQ("", close("Menu"));
    EXPECT_EQ(" Gift", close("Mail"));

    game.OnLevelChangeComplete(Level(2));
    // The event alone is not enough: the condition asks for the player's level, which is still 1.
    EXPECT_EQ("", guides.Take());
    player.Level = 2;
    game.OnLevelChangeComplete(Level(2));
    EXPECT_EQ(" Bag", guides.Take());
}

TEST_F(Triggers, RunOnceForEachRowOfTheSampleWorld) {
    std::ifstream file(FindResource("SampleWorld") / "PatchData/Tables/Trigger_Data.json");
    std::string rows;
    for (std::string row; std::getline(file, row);) {
        // Reminders come back until the player has done what they ask for.
        const bool isReminder = row.find(R"("Key")") != std::string::npos &&
                                row.find(R"("DeadCondition": [["TutorialFlagTriggered")") == std::string::npos;
        // Works line by line, so a row has to stand on one line with its key. Lines without a key
        // are kept, and the joined text is parsed as one table.
        if (!isReminder) rows += row;
    }
    table = Data::TableLoadUtils::ParseTable<TriggerDataTable>(rows);
    Start();
    for (const TriggerDataInfo& row : *table) {
        const auto happen = [&] {
            events.InvokePlayEvent(row.TriggerCondition->Key, PlayEventArgs(row.TriggerCondition->Value1));
        };
        happen();
        // SetResult resumes the daemon within the call, so the next guide is in the journal by the
        // next turn. After the last one the flag is set in the same way.
        for (std::size_t guide = 0; guide < row.Behaviors.size(); ++guide) {
            EXPECT_EQ(" " + *row.Behaviors[guide].TargetId, guides.Take()) << row.Key;
            guides.Last.SetResult();
        }
        EXPECT_TRUE(flags[row.Key]) << row.Key;
        happen();
        EXPECT_EQ("", guides.Take()) << row.Key;
    }
}

TEST_F(Triggers, AreSilentForThoseWhoKnowTheWay) {
    player.HasGuidesRemoved = true;
    // The constructor returns before it subscribes or registers rows, so even the Init row stays
    // silent.
    Start();
    EndStory();
    EXPECT_EQ("", guides.Take());
}

}
