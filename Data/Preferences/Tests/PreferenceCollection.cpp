/*
 * Tests the whole of one account's preferences: the tables in its database, the single values in
 * PlayerPreferences under keys such as me:InitialEnterTime, and what deleting an account takes
 * away. The schema is read back through a second connection and compared with the expected text,
 * so a renamed or reordered column fails the test. The tests that make an account delete it at
 * their end, because its data would otherwise outlive them.
 */
#include "Data/Preferences/PreferenceCollection.h"

#include <gmock/gmock.h>

#include "Base/Time/Tests/Device.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Data {

using PreferenceCollectionTest = DeviceTest;

namespace {

// Players' files already look like this, so the text may only grow.
constexpr const char* schema = R"(
BuildingRedDotStateEntry: Key varchar, FlagType integer
NewBlueprintEntryV2: ItemId varchar
NewPublishedBlueprintEntry: Guid varchar
BlockFirstUseEntry: Key integer
BlueprintLikeEntryV2: Guid varchar
NewBlockEntry: Key integer
NewInventoryBlockEntry: Key integer
NewInventoryFunctionalItemEntryV2: Key integer
BlueprintPurchaseEntryV2: Guid varchar
BlockFavoriteEntry: Index integer, Key integer
FollowUserMidEntry: Key varchar
FollowerUserMidEntry: Key varchar
MerchandiseEntry: Key varchar
NewVillageBuffEntry: Key varchar
BlueprintCategoryHeadTextTypeFirstEnterEntry: Key varchar
PostcardEntry: Key integer
NewBlueprintPresetThemeEntry: Key varchar
NewBlueprintCategoryEntry: Key varchar
SpecialBlockMachineDailySeenEntry: SpecialBlockMachineKey varchar, SeenGameDate integer
SpecialBlockMachineSeenEntry: SpecialBlockMachineKey varchar
ShopTeamMasteryLevelEntry: Key varchar, Level integer
LastCheckedPipoLevelInShopEntry: PerkKey integer, Level integer
PipoCollectionBookEntry: Key varchar
LastCheckedShopMasteryMaxLevelEntry: BuildingKey varchar, Level integer
UpdateBlockGroupEntry: BlockGroupKey integer
NewCostumeItemEntry: Key integer
CheckedEventKeyEntry: Key varchar
PushNotificationEntry: NotificationId integer, NotificationTypeInt integer, FireTimeRaw integer, ReserveTimeRaw integer
ForceQuittedContentsInfoLogEntry: Key varchar, Guid varchar, OptionalArgument varchar
KickedGameModeKeyEntry: Key varchar
AttractionAutoSaveEntry: SegmentGuid varchar(36), Structure blob
CashShopInterruptionDailySeenEntry: Key varchar, SeenPackageCount integer, LastSeenDate integer
SomeoneVillageOwnerMypoTalkEntry: Key varchar
CheckedCostumeShopTabEntry: Key varchar
NewAchievementEntry: Key varchar, LastCheckedDate integer
NewProfileCardBackgroundItemEntry: Key integer
NewBadgeItemEntry: Key integer
PlayMapLikeEntry: Guid varchar, IsLike integer
PlayMapAutoSaveEntry: Guid varchar, Bytes blob
)";

// The inner query makes one line for each table, such as "BlockFavoriteEntry: Index integer, Key
// integer", and the outer one joins the lines. The leading char(10) matches the line break that
// follows the opening bracket of the raw string.
std::string ReadSchema(const std::string& fileName) {
    return SqliteConnection(PreferenceDatabase::CreateTablePath(fileName)).ReadText(R"(
        select char(10) || group_concat(line, '') from (
            select t.name || ': ' || group_concat(c.name || ' ' || lower(c.type), ', ') || char(10) as line
            from sqlite_master t join pragma_table_info(t.name) c where t.type = 'table' group by t.rowid))");
}

}

TEST_F(PreferenceCollectionTest, MakesTheTablesOnce) {
    // The second run opens the file that the first one left, so the tables must be found and not
    // made twice, and replacing key 5 keeps the count at 1.
    for (int run = 0; run < 2; ++run) {
        PreferenceCollection account(Mid("me"));
        account.NewBlockTable.InsertOrReplace(EntryOf<NewBlockEntry>(BlockKey(5)));
        EXPECT_EQ(1, account.NewBlockTable.Count());
        EXPECT_EQ(schema, ReadSchema("me"));
        SqliteConnection& connection = account.PreferenceDatabase.Connection();
        // Indexes that SQLite makes by itself for a primary key have no sql text, so the pattern
        // counts just those made by a statement.
        EXPECT_EQ("37", connection.ReadText("select count(*) from sqlite_master where type = 'index' and sql like "
                                            "'create unique index%'"));
        // A first column that is the primary key and not null yields 1 * 1, and one for each of
        // the 39 tables in the text above gives 39.
        EXPECT_EQ("39", connection.ReadText("select sum(c.pk * c.\"notnull\") from sqlite_master t join "
                                            "pragma_table_info(t.name) c where t.type = 'table' and c.cid = 0"));
    }
    PreferenceCollection::TryDelete(Mid("me"));
}

TEST_F(PreferenceCollectionTest, ListsItsValues) {
    PreferenceCollection account(Mid("me"));
    const auto fresh = account.GetEnumerable();
    ASSERT_EQ(46u, fresh.size());
    // Unset values are listed as null; the defaults that GetOrDefault gives below, even a true
    // one, don't show up here.
    for (const auto& [key, text] : fresh) EXPECT_EQ("null", text) << key;
    EXPECT_EQ("me:InitialEnterTime", fresh.front().first);
    EXPECT_EQ("me:LastAchievementBoardPopupOpenDate", fresh.back().first);
    EXPECT_FALSE(account.IsSetPowerSavingMode.GetOrDefault());
    EXPECT_TRUE(account.AllowLocalPushNotification.GetOrDefault());

    // 0.25 is exact as a float, so the text below has no rounding in it.
    account.LastViewEarthRestoreProgress.Set(0.25f);
    account.IsReceivedCityRatingStamp.Set(true);
    const auto changed = account.GetEnumerable();
    EXPECT_THAT(changed, testing::Contains(std::pair("me:LastViewEarthRestoreProgress", "0.25")));
    EXPECT_THAT(changed, testing::Contains(std::pair("me:IsReceivedCityRatingStamp", "True")));
    PreferenceCollection::TryDelete(Mid("me"));
}

TEST_F(PreferenceCollectionTest, WipesOneAccountAlone) {
    const auto fill = [](PreferenceCollection& account) {
        account.LastActivateQuestKey.Set(1);
        account.PostcardTable.InsertOrReplace(EntryOf<PostcardEntry>(PostcardKey(5)));
    };
    PreferenceCollection me(Mid("me"));
    fill(me);
    // The temporary account is destroyed at the end of this statement, so its database is closed
    // when it is deleted below.
    fill(*std::make_unique<PreferenceCollection>(Mid("you")));

    PreferenceCollection::TryDelete(Mid("you"));
    PreferenceCollection::TryDelete(Mid("nobody"));
    EXPECT_FALSE(PlayerPreferences::HasKey("you:LastActivateQuestKey"));
    EXPECT_FALSE(std::filesystem::exists(PreferenceDatabase::CreateTablePath("you")));
    EXPECT_TRUE(PlayerPreferences::HasKey("me:LastActivateQuestKey"));
    EXPECT_TRUE(me.PostcardTable.Any());

    // Called on the open account, it clears values and tables but leaves the object usable, as
    // filling it again shows.
    me.TryDelete();
    EXPECT_FALSE(PlayerPreferences::HasKey("me:LastActivateQuestKey"));
    EXPECT_FALSE(me.PostcardTable.Any());
    fill(me);
    EXPECT_EQ(1, PlayerPreferences::GetInt("me:LastActivateQuestKey"));
    PreferenceCollection::TryDelete(Mid("me"));
}

// The last quest is kept as one number, group times 100 plus member: group 3 and member 5 give
// 305. A higher number is taken, as 400 is, while 304 and 209 are refused.
TEST_F(PreferenceCollectionTest, RemembersTheLastQuest) {
    PreferenceCollection account(Mid("me"));
    const auto mark = [&](int group, int member) {
        return account.TryMarkIfNotActivated({QuestGroupKey(group), QuestMemberIndex(member)});
    };
    EXPECT_FALSE(account.HasQuestActivated({}));
    EXPECT_TRUE(mark(3, 5));
    EXPECT_FALSE(mark(3, 4));
    EXPECT_FALSE(mark(2, 9));
    EXPECT_EQ(305, account.LastActivateQuestKey.ForceGet());
    EXPECT_TRUE(mark(4, 0));
    EXPECT_EQ(400, account.LastActivateQuestKey.ForceGet());
    PreferenceCollection::TryDelete(Mid("me"));
}

TEST(BootingPrefs, LeaveOutTheTutorialDuringAReview) {
    bool isInReview = false;
    EXPECT_TRUE(BootingPrefs::IsTutorialEnabled());
    // The callback is asked anew on each call, so the changed flag counts at once. It refers to a
    // local variable and is therefore taken out again at the end of the test.
    BootingPrefs::AskForReview([&] { return isInReview; });
    EXPECT_TRUE(BootingPrefs::IsTutorialEnabled());
    isInReview = true;
    EXPECT_FALSE(BootingPrefs::IsTutorialEnabled());
    EXPECT_FALSE(BootingPrefs::IsFirstEntryLongTakeEnabled());
    BootingPrefs::AskForReview({});
}

}
