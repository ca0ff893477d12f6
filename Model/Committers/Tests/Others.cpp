/*
 * Tests committers for social, creator, pipo, city tour and costume commands through whole
 * transactions. Each fixture binds the records its committers ask for, and a test may bind more
 * before its first commit. Most tests commit a few commands in a row and check records, events or
 * the result after them, so the order of the commits is part of what they check.
 */
#include <unistd.h>

#include <filesystem>

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Cities/CityTourTables.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Model/Committers/Tests/CommitterTest.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Pipos/PipoCollectionRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/CityCommands.h"
#include "Model/Transactions/Commands/CreatorCommands.h"
#include "Model/Transactions/Commands/GachaCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Protocol/Entities/ItemInventory.pb.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;

namespace {

class SocialCommands : public CommitterTest {
protected:
    SocialCommands() {
        // Binds all that the social committer's constructor takes. If one were missing,
        // CommitterTest would skip the committer silently and its commands would not be handled.
        container.BindSingle(followCache);
        container.BindSingle(socialLogs);
        container.BindSingle(giftLogs);
        container.BindSingle(followingCount);
        container.BindSingle(invitation);
        container.BindSingle(villageLikes);
        container.BindSingle(user);
    }

    FollowUserUpdateCache followCache;
    SocialLogRecordRepo socialLogs;
    GiftLogRecordRepo giftLogs;
    FollowingCountRecord followingCount;
    FriendInvitationRecord invitation;
    VillageLikeCountRecord villageLikes;
    UserRecord user{Mid("me"), "", {}, {}, {}};
};

class CreatorCommands : public CommitterTest {
protected:
    CreatorCommands() {
        container.BindSingle(user);
        container.BindSingle(rewards);
        container.BindSingle(challenge);
        container.BindSingle(events);
    }

    UserRecord user{Mid("me"), "", {}, {}, {}};
    // Starts at a value other than zero, so that a test can see whether a command resets it.
    CreatorRewardRecord rewards{.LastRewardedExp = CreatorExp(9)};
    CreatorChallengeRecord challenge = CreatorChallengeRecord::Create(false);
    GameEventBus events;
};

// Also has what an account keeps on the device.
class AccountCommands : public CommitterTest {
protected:
    // Runs once, before the first fixture is built. The preferences member is created with each
    // fixture and needs the data path by then.
    static void SetUpTestSuite() {
        std::filesystem::create_directories(folder);
        Paths::SetPersistentData(folder);
    }
    static void TearDownTestSuite() {
        // Cleans up once after the last test of the suite. The folder is removed at the end, when
        // the preferences are deleted and saved.
        PreferenceCollection::TryDelete(Mid("me"));
        PlayerPreferences::DeleteAll();
        PlayerPreferences::Save();
        std::filesystem::remove_all(folder);
    }
    AccountCommands() {
        container.BindSingle(preferences);
        container.BindSingle(user);
    }

    // Static, because the suite functions use it without a fixture, and inline, so that it can be
    // defined within the class.
    static inline const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("lumaret-committers-" + std::to_string(getpid()));
    PreferenceCollection preferences{Mid("me")};
    UserRecord user{Mid("me"), "", {}, {}, {}};
};

}

TEST_F(SocialCommands, FollowAndLeaveOthers) {
    // Gives the count a known start of 4, so the follow must lead to 5 and the unfollow back to 4.
    Commit<UpdateFollowUserCountCommand>(4);
    Commit<FollowUserCommand>(Mid("ann"));
    EXPECT_EQ(5, followingCount.FollowingCount);
    Commit<UnfollowUserCommand>(Mid("ann"));
    EXPECT_EQ(4, followingCount.FollowingCount);
    // The unfollow came later and replaces the follow in the cache, so the answer is false and not
    // merely missing.
    EXPECT_EQ(false, followCache.TryGet(Mid("ann")));

    Protocol::ProtoGetSocialLogSummaryRes summary;
    summary.set_totalvillagelikecount(8);
    // A summary about someone else must leave the player's own count at 0. The same summary for
    // the player's Mid then sets it to 8.
    Commit<SocialLogSummaryCommand>(Mid("ann"), summary);
    EXPECT_EQ(0, villageLikes.Count);
    Commit<SocialLogSummaryCommand>(Mid("me"), summary);
    EXPECT_EQ(8, villageLikes.Count);
}

TEST_F(SocialCommands, ListTheNewestLogsWithoutBrokenOnes) {
    Protocol::ProtoGetSocialLog2ListRes response;
    // The logs go in with the oldest first, and the middle one has no sender. The first pair fixes
    // the element type, so the others can be plain braces.
    for (const auto& [sender, time] : {std::pair("ann", 10), {"", 20}, {"bob", 30}}) {
        auto& log = *response.add_socialloglist();
        log.set_sendermid(sender);
        log.set_sociallogtypekey("SocialLogLikeMyCity");
        log.set_createunixtime(time);
    }
    Commit<GetSocialLogListCommand>(response.socialloglist());
    std::vector<std::string> senders;
    for (const SocialLogRecord& log : socialLogs) senders.push_back(log.SenderMid.Text());
    // The times 10 and 30 remain, newest first. The log of time 20 is dropped for its empty
    // sender.
    EXPECT_THAT(senders, ElementsAre("bob", "ann"));
}

TEST_F(CreatorCommands, CompleteTheChallengeWithItsBuilding) {
    const SegmentGuid target(Guid::New());
    int registered = 0;
    const Subscription listening = events.OnRegisterCreator.Subscribe([&] { ++registered; });
    Commit<StartCreatorChallengeCommand>(target);
    // A building other than the target does not complete the challenge.
    Commit<TryCompleteCreatorChallengeCommand>(SegmentGuid(Guid::New()));
    EXPECT_FALSE(challenge.IsCompleted());
    Commit<TryCompleteCreatorChallengeCommand>(target);
    // Completing a second time must not register the creator again, which the count of 1 below
    // confirms.
    Commit<TryCompleteCreatorChallengeCommand>(target);
    EXPECT_TRUE(challenge.IsCompleted());
    EXPECT_EQ(CreatorGrade::Sprout, user.Creator.Grade);
    // Completion keeps the value from the fixture, while the RegisterCreatorCommand below sets it
    // to zero.
    EXPECT_EQ(CreatorExp(9), rewards.LastRewardedExp);
    EXPECT_EQ(1, registered);

    // Registering with false takes the grade back to None, even after a completed challenge.
    Commit<RegisterCreatorCommand>(false);
    EXPECT_EQ(CreatorGrade::None, user.Creator.Grade);
    EXPECT_EQ(CreatorExp::Zero, rewards.LastRewardedExp);
}

TEST_F(CreatorCommands, TellTheGradeBefore) {
    std::vector<CreatorGrade> told;
    const Subscription listening = events.OnCreatorGradeChangeComplete.Subscribe(
        [&](CreatorGrade before, CreatorGrade after) { told = {before, after}; });
    Commit<UpdateCreatorGradeCommand>(CreatorGrade::Wood);
    // The command takes the grade as text as well as by value. The grade before must be the Wood
    // of the first commit.
    Commit<UpdateCreatorGradeCommand>("Gold");
    EXPECT_THAT(told, ElementsAre(CreatorGrade::Wood, CreatorGrade::Gold));
    EXPECT_EQ(CreatorGrade::Gold, user.Creator.Grade);
}

TEST_F(AccountCommands, MarkNewPipos) {
    PerkPipoRecordSet pipos(Mid("me"));
    // Key 1 is owned from the start, so the first commit changes a level and adds nothing.
    pipos.Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(1)}, Level(5)));
    PipoFirstCollectRewardRecord rewards;
    // Bound before the first commit, because the committers are built then.
    container.BindSingle(pipos);
    container.BindSingle(rewards);
    using Pipos = std::vector<std::pair<PerkKey, Level>>;
    // Lowers the level from 5 to 4. An owned pipo sets no new mark, whichever way its level moves.
    Commit<ApplyPerkPipoAddResultCommand>(Pipos{{PerkKey(1), Level(4)}});
    EXPECT_EQ(Level(4), pipos[PerkKey(1)].Level);
    EXPECT_FALSE(preferences.EnableCollectionButtonNewDot.GetOrDefault());

    // Key 2 is new and comes twice, with key 1 in between. This covers adding, raising and a
    // repeated key in one command.
    auto result = CommitFor<ApplyPerkPipoAddResultCommitResult, ApplyPerkPipoAddResultCommand>(
        Pipos{{PerkKey(2), Level(1)}, {PerkKey(1), Level(5)}, {PerkKey(2), Level(2)}});
    EXPECT_TRUE(preferences.EnableCollectionButtonNewDot.GetOrDefault());
    // Only the pipo that was not owned before has a first collect reward.
    EXPECT_TRUE(rewards.CanReceive(PerkKey(2)) && !rewards.CanReceive(PerkKey(1)));
    // The result has one entry per entry of the command, repeats included.
    EXPECT_EQ(3, result.ApplyPipos().size());
    // Joins entries of the same pipo, keeping the first level before and the last level after. Key
    // 2 went from Zero to 1 and from 1 to 2, which becomes Zero to 2, in the place of its first
    // entry.
    result.MergeSamePipo();
    using Applied = ApplyPerkPipoAddResultCommitResult::AppliedPipo;
    EXPECT_THAT(result.ApplyPipos(), ElementsAre(Applied{{Mid("me"), PerkKey(2)}, Level::Zero, Level(2)},
                                                 Applied{{Mid("me"), PerkKey(1)}, Level(4), Level(5)}));
}

TEST_F(AccountCommands, ListCitiesToTour) {
    const FixedClock clock{UtcTime()};
    Calendar calendar(clock, GameDateConverter::CreateBasePST());
    // The only reward row is for 2 tickets and gives 6 boxes. An entry for 1 ticket finds no row.
    CityTourRewardInfo reward;
    reward.UsedTicketCount = Ticket(2);
    reward.BoxCount = 6;
    CityTourRewardTable table({reward});
    CityTourEntryRecordSet entries;
    container.BindSingle(calendar);
    container.BindSingle(table);
    container.BindSingle(entries);

    auto response = std::make_shared<Protocol::ProtoGetCityTourRecommendListRes>();
    response->set_lastresetunixtimemillisec(1000);
    // Makes two cities that need 1 and 2 tickets, with the hosts host1 and host2.
    for (const int tickets : {1, 2}) {
        auto& info = *response->add_citytourinfolist();
        info.set_needticket(tickets);
        info.mutable_userinfo()->mutable_simpleuser()->set_mid("host" + std::to_string(tickets));
    }
    Commit<UpdateCityTourEntryListCommand>(response);
    // The state command names the host, and only the second entry is checked for it.
    Commit<UpdateCityTourEntryStateCommand>(Mid("host2"), CityTourState::Started);
    ASSERT_EQ(2, entries.EntryCount());
    // Without a matching reward row the box count is 0 and the entry is still listed.
    EXPECT_EQ(0, entries.begin()->BoxCount);
    const CityTourEntryRecord& second = *std::next(entries.begin());
    EXPECT_EQ(6, second.BoxCount);
    EXPECT_EQ(CityTourState::Started, second.State);
    // Entries get guids of their own, which tell them apart.
    EXPECT_NE(second.Guid, entries.begin()->Guid);
}

TEST_F(CommitterTest, LeavesCostumesThatAreNotNamed) {
    MypoRecord mypo;
    CostumeItemInventory costumes;
    costumes.Set(CostumeItemKey(1), 2);
    costumes.Set(CostumeItemKey(2), 2);
    // These two records are all that the costume committer asks for, so the plain fixture is
    // enough.
    container.BindSingle(mypo);
    container.BindSingle(costumes);
    Protocol::ProtoInventoryInfo inventory;
    // Names key 1 without an amount, which counts as zero and takes the item away.
    inventory.add_slotitems()->set_itemkey(1);
    Commit<ReplaceCostumeItemCommand>(inventory.slotitems());
    EXPECT_FALSE(costumes.HasItem(CostumeItemKey(1)));
    // Key 2 is not in the command and keeps its 2.
    EXPECT_EQ(2, costumes[CostumeItemKey(2)]);
}

}
