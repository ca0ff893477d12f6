/*
 * Tests the quest line from the server's answers to activation, with prepared answers and simple
 * rules. The fixture owns the records, tables and transactor; Start builds what the quest system
 * refers to and then the system itself, whose constructor already asks for the first group. The
 * tests then feed in answers, failures or counted events and look at the current quest, the
 * records, the log or the reserved interruptions. Other cases cover the search for a startable
 * group and the proceeding handler.
 */
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Stories.h"
#include "Game/Quests/Conditions/QuestPlayConditionChecker.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Game/Quests/QuestActivationFlow.h"
#include "Game/Quests/QuestProceeding.h"
#include "Game/Quests/QuestSystem.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/UserApi.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/QuestApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace Rpcs = Protocol::Rpcs;

namespace {

// Quests count what the player does, and any group may start.
struct RulesOfTest : IQuestPlayConditionChecker, IQuestGroupStartChecker, IPlayConditionRecalculateNotifier {
    // Progress is read from the quest's record, so a test moves a quest on by adding to the record
    // and then calling Notify.
    PlayConditionProgress GetProgress(const QuestRecord& quest, const PlayCondition& condition) const override {
        return condition.CreateProgress(quest.GetProgressValueForPlayCondition(condition));
    }
    std::optional<QuestGroupKey> TryGetStartableQuestGroupKey(const QuestRecordSet& quests) const override {
        // Offers the lowest group not yet started. With LastGroup at 1, nothing is left once group
        // 1 has begun, and no further request is sent until a test raises the limit.
        for (int group = 1; group <= LastGroup; ++group) {
            if (quests.IsNotStarted(QuestGroupKey(group))) return QuestGroupKey(group);
        }
        return std::nullopt;
    }
    // Passes the change on to the event that QuestSystem subscribes to, which leads into
    // ApplyDirty.
    void Notify(const PlayConditionKinds& changed) override { OnNeedRecalculate(changed); }

    int LastGroup = 1;
};

// Stands in for the real handler, so that a reservation can be checked without stories or
// activation.
struct Silence : Object, IInterruptionHandler {
    void OnReserved(const SharedInterruptionArgument&) override {}
    Task<> PlayAsync() override { co_return; }
};

class QuestsTest : public Network::ApiTest {
protected:
    QuestsTest() {
        // Set before any system exists, because the constructor of QuestSystem sends this request
        // itself.
        AnswerWith(Rpcs::StartQuestGroup, R"([["LikeVillage","0"]])");
        Container container;
        // The only record bound here. Creating a committer that asks for another one throws, and
        // the loop passes over it.
        container.BindSingle<TutorialFlagRecord>();
        for (const auto create : AllCommitters()) {
            try {
                transactor.RegisterCommandCommitter(create(container));
            } catch (const Exception&) {
                // Those of other records are not needed.
            }
        }
    }
    template <class Request, class Response>
    void AnswerWith(const Protocol::Rpc<Request, Response>& rpc, const char* progress, const char* flag = "") {
        Response answer;
        answer.mutable_detail()->set_questgroupkey(1);
        answer.mutable_detail()->set_detailjsonstr(progress);
        // Serves response types with and without this field; the flag is set only where the
        // message has a setter for it.
        if constexpr (requires { answer.set_updatedflag(flag); }) answer.set_updatedflag(flag);
        Answer(rpc, answer);
    }
    // The system keeps references to members of the fixture. It is handed to the test as a local,
    // so it is destroyed before them.
    Owned<QuestSystem> Start(std::string_view rows) {
        members = Data::TableLoadUtils::ParseTable<QuestMemberTable>(rows);
        // The helper refers to the table parsed just above, so the order of these lines matters.
        helper.emplace(*groups, *members);
        unlocks.emplace(userApi, transactor, features, quests, *groups, *members, contents);
        // The rules are passed three times, as condition checker, as group start checker and as
        // notifier.
        return MakeOwned<QuestSystem>(questApi, transactor, *helper, quests, rules, rules, events, *unlocks, rules);
    }

    std::shared_ptr<QuestGroupTable> groups =
        Data::TableLoadUtils::ParseTable<QuestGroupTable>(R"([{"Key":1,"Name":"A"}])");
    std::shared_ptr<QuestMemberTable> members;
    std::optional<QuestMemberTableHelper> helper;
    ContentsUnlockFlagTable contents{{}};
    ManagedFeatureRecord features;
    QuestRecordSet quests;
    TransactionNotifier notifier;
    Transactor transactor{notifier};
    Network::QuestApi questApi{*sender};
    Network::UserApi userApi{*sender};
    RulesOfTest rules;
    QuestEventBus events;
    std::optional<ManagedFeatureUnlockService> unlocks;
    HeardLog log;
};

}

TEST_F(QuestsTest, GoOnAfterARequestThatFailed) {
    const auto system = Start(R"([{"GroupName":"A","MemberKey":1},{"GroupName":"A","MemberKey":2}])");
    // A copy, since the model it comes from is let go when the quest is completed.
    const QuestKey first = system->TryGetProgressModelEvenIfNotActivated()->QuestKey;
    // The request throws before FinishQuest is reached, so the same quest must still be current
    // and can be completed again below.
    Fail(Rpcs::CompleteQuestMember, StatusCode::Internal, "SVR_ERROR_1_TEST");
    EXPECT_THROW(Await(system->CompleteQuestAsync(first, QuestCompletion::Fulfilled)), Exception);
    EXPECT_EQ(first, system->TryGetProgressModelEvenIfNotActivated()->QuestKey);
    // The flag says that the group now stands at member 2, so the answer both completes member 1
    // and starts member 2.
    AnswerWith(Rpcs::CompleteQuestMember, "[]", QuestGroupProgress(QuestMemberIndex(2)).ToString().c_str());
    Await(system->CompleteQuestAsync(first, QuestCompletion::Fulfilled));
    EXPECT_EQ(QuestMemberIndex(2), system->TryGetProgressModelEvenIfNotActivated()->QuestKey.Member);
    EXPECT_TRUE(quests.IsCompleted(first));
}

TEST_F(QuestsTest, AreCompletedWhateverBecomesOfTheNextGroup) {
    const auto system = Start(R"([{"GroupName":"A","MemberKey":1}])");
    // Raised only now, so that the start used group 1 and the completion below finds group 2 to
    // ask for.
    rules.LastGroup = 2;
    const QuestKey last = system->TryGetProgressModelEvenIfNotActivated()->QuestKey;
    // Marks the whole group as completed, which sends CompleteQuestAsync into GoOnAsync, where the
    // failing request is waiting.
    AnswerWith(Rpcs::CompleteQuestMember, "[]", QuestGroupProgress::Completed.ToString().c_str());
    Fail(Rpcs::StartQuestGroup, StatusCode::Internal, "SVR_ERROR_1_TEST");
    EXPECT_NO_THROW(Await(system->CompleteQuestAsync(last, QuestCompletion::Fulfilled)));
    EXPECT_TRUE(quests.IsCompleted(last));
    // FinishQuest has cleared the old quest, and no new one came.
    EXPECT_FALSE(system->TryGetProgressModelEvenIfNotActivated());
}

TEST_F(QuestsTest, OfTheTutorialCompleteThemselvesOnce) {
    // Member 1 completes itself after one LikeVillage; member 2 does not complete itself and has
    // no conditions.
    const auto system = Start(R"([
        {"GroupName":"A","MemberKey":1,"IsAutoComplete":true,"CompleteCondition":[["LikeVillage",">=","1"]]},
        {"GroupName":"A","MemberKey":2}])");
    InterruptionEnvironmentState state;
    Framework::TouchIgnoreFlag touches;
    Framework::BackKeyIgnoreFlag backKey;
    Framework::InputIgnoreFlag ignore{touches, backKey};
    InterruptionLock lock{state, ignore};
    Container container;
    const auto interruptions = MakeOwned<InterruptionManager>(container, lock);
    interruptions->BindHandler<Silence>(InterruptionType::QuestProceed);
    // Its constructor finds the quest at 0 of 1, so nothing may be reserved yet.
    QuestProceedInterruptionReserveDaemon daemon(*system, events, *interruptions);
    // Has to be ready before the amount grows, because the completion is requested from within
    // Notify.
    AnswerWith(Rpcs::CompleteQuestMember, "[]", QuestGroupProgress(QuestMemberIndex(2)).ToString().c_str());
    EXPECT_FALSE(interruptions->IsReserved(InterruptionType::QuestProceed));
    // Taken after the group was started, so that only the requests of the completion are counted.
    const int before = calls;
    quests.AddAmount(PlayEventType::LikeVillage, 1);
    // The first round finds 1 of 1, and the daemon completes the quest. By the second, member 2 is
    // current and fulfilled for want of conditions, so ApplyDirty returns early and no second
    // request is sent.
    for (int i = 0; i < 2; ++i) rules.Notify({.Collecting = true});
    EXPECT_TRUE(interruptions->IsReserved(InterruptionType::QuestProceed));
    EXPECT_EQ(before + 1, calls);
    EXPECT_EQ(QuestMemberIndex(2), system->TryGetProgressModelEvenIfNotActivated()->QuestKey.Member);
}

TEST_F(QuestsTest, AreToldOfToAllAsTheyWereWhenSomeoneEndsThem) {
    const auto system = Start(R"([
        {"GroupName":"A","MemberKey":1,"IsAutoComplete":true},{"GroupName":"A","MemberKey":2}])");
    const QuestKey first = QuestKey::First(QuestGroupKey(1));
    std::vector<QuestKey> completable, started;
    // Subscribed before the next listener, so that the quest is already replaced when that one
    // hears of it. It must still be handed the old quest, alive and unchanged.
    const auto ends = events.OnChangedToCompletable.Subscribe(
        [&](const auto&, auto, auto) { system->ForceSetQuestOnProgress(QuestRecord(first.Next())); });
    const auto hears = events.OnChangedToCompletable.Subscribe(
        [&](const QuestProgressModel& quest, auto, auto) { completable.push_back(quest.QuestKey); });
    const auto starts = events.OnQuestStartedOnServerSide.Subscribe(
        [&](const QuestProgressModel& quest) { started.push_back(quest.QuestKey); });
    // Member 1 has no conditions and completes itself, so it is announced as completable while it
    // is being started. The first listener then starts member 2, which is announced from the inner
    // call. Back in the outer call, member 1 is no longer current and its start goes unreported,
    // hence a single entry in each list.
    system->ForceSetQuestOnProgress(QuestRecord(first));
    EXPECT_EQ(std::vector{first}, completable);
    EXPECT_EQ(std::vector{first.Next()}, started);
}

TEST_F(QuestsTest, ThatTheDataHasLostDoNotKeepThePlayerOut) {
    // The record stands at member 5, but the table below has only member 1. The constructor must
    // log that and go on without a quest instead of throwing.
    quests = QuestRecordSet(QuestRecord(QuestKey(QuestGroupKey(1), QuestMemberIndex(5))), {});
    const auto system = Start(R"([{"GroupName":"A","MemberKey":1}])");
    EXPECT_EQ(nullptr, system->TryGetProgressModelEvenIfNotActivated());
    EXPECT_NE("", log.Take());
}

TEST(QuestGroupStart, IsFoundAmongConditionsOnMissingGroups) {
    // The table takes up each missing group that is asked for.
    struct Conditions : IAccountConditionChecker {
        explicit Conditions(const QuestGroupTable& groups) : Groups(groups) {}
        PlayConditionProgress GetProgress(const PlayCondition& condition) const override {
            // A name that is not in the table gives an error entry, which counts as an unfulfilled
            // condition.
            return PlayConditionProgress(!Groups[QuestGroupName(condition.Value1)].IsError);
        }
        PlayConditionProgress GetProgress(const EventMissionKey&) const override { return {}; }
        const QuestGroupTable& Groups;
    };
    std::vector<QuestGroupInfo> rows;
    for (int key = 1; key <= 20; ++key) {
        rows.push_back({QuestGroupKey(key), QuestGroupName("G" + std::to_string(key))});
        PlayCondition condition(PlayEventType::CompleteQuestGroup);
        // Groups 1 to 19 ask ten times each for a group that does not exist, 190 conditions in
        // all, and only group 20 asks for one that does. The search has to get through the table
        // while these lookups add to it.
        condition.Value1 = key == 20 ? "G1" : "Missing";
        rows.back().OrCondition.assign(10, condition);
    }
    HeardLog log;
    const QuestGroupTable groups(rows);
    const Conditions conditions(groups);
    EXPECT_EQ(QuestGroupKey(20), QuestGroupStartChecker(groups, conditions).TryGetStartableQuestGroupKey({}));
    EXPECT_NE("", log.Take());
}

TEST_F(QuestsTest, BeginAlthoughTheirStoriesFail) {
    struct : IStoryPlayer {
        // Throws at the call itself and not from a returned task. TellQuestStoryAsync makes the
        // call inside its try block, so this is caught as well.
        Task<> PlayAsync(std::string, std::string) override { throw InvalidOperationException("The page is torn."); }
        Task<> PlayAsync(std::string, std::shared_ptr<Character>) override { return {}; }
    } teller;
    const auto system = Start(R"([{"GroupName":"A","MemberKey":1,"StartDialogue":"Torn"}])");
    PreferenceCollection preferences(Mid("me"));
    QuestActivationFlow activation(*system, events, preferences, {&teller}, {});
    // The quest does not complete itself, so starting it has not activated it.
    EXPECT_FALSE(system->TryGetProgressModelOnlyActivated());
    // The start story fails on the way, yet the quest must be active afterwards and the failure
    // must be in the log.
    Await(activation.ActivateAsync(QuestKey::First(QuestGroupKey(1)), QuestActivationType::QuestComplete));
    EXPECT_TRUE(system->TryGetProgressModelOnlyActivated());
    EXPECT_NE("", log.Take());
}

TEST_F(QuestsTest, ThatWaitForTheirTurnMayOutliveTheInput) {
    const auto system = Start(R"([{"GroupName":"A","MemberKey":1}])");
    PreferenceCollection preferences(Mid("me"));
    QuestActivationFlow activation(*system, events, preferences, {}, {});
    GameEventBus gameEvents;
    Framework::TouchIgnoreFlag touches;
    Framework::BackKeyIgnoreFlag backKey;
    // On the heap so that it can be destroyed before the handler, against the usual order of
    // locals.
    auto ignore = std::make_unique<Framework::InputIgnoreFlag>(touches, backKey);
    QuestProceedInterruptionHandler handler(*helper, *system, activation, gameEvents, *ignore, {});
    handler.IgnoreInputUntilInterruptionPlay();
    // The handler still holds its scope on the flag that goes away here. Nothing is expected
    // explicitly: the scope has to end with the handler after the flag is gone, and must not touch
    // it then.
    ignore.reset();
}

}
