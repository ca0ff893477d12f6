/*
 * Tests the registries that sit on the tables of one account: marks of what is new or seen, last
 * values, likes, favorites and unfinished work. A test writes through a registry, then checks the
 * table or makes a second registry on it, which reads what the first one stored. Some registries
 * write at once and others queue changes until a flush, which the tests tell apart by looking at
 * the rows before and after. Dropping a table makes writes fail, to show what memory and queue
 * hold then.
 */
#include <gmock/gmock.h>

#include "Base/Time/Tests/Device.h"
#include "Data/Preferences/AutoSaves.h"
#include "Data/Preferences/BlockFavoriteRegistry.h"
#include "Data/Preferences/ForceQuittedContentsInfoLogRegistry.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Preferences/Likes.h"
#include "Data/Preferences/MidRegistry.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Preferences/PushNotificationRegistry.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Preferences/SeenMarks.h"

namespace Nimb::Data {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

// Registries are made anew where a test wants to see what a restart would find.
class Registries : public DeviceTest {
protected:
    void TearDown() override {
        account.reset();
        PreferenceCollection::TryDelete(Mid("me"));
        DeviceTest::TearDown();
    }
    // Makes every write to the table fail.
    template <class Entry>
    void Break(PrefTable<Entry>&) {
        // The table is named after its entry type; the unnamed parameter serves to deduce that
        // type.
        account->PreferenceDatabase.Connection().Execute("drop table " + TypeName<Entry>());
    }

    std::unique_ptr<PreferenceCollection> account = std::make_unique<PreferenceCollection>(Mid("me"));
};

// Copies a registry into a vector, in its own order, so that two of them can be compared.
template <class Registry>
auto ItemsOf(const Registry& registry) {
    return std::vector(registry.begin(), registry.end());
}

// Registry is named by the caller and Entry follows from the table. The table must be empty at the
// start and is empty again at the end; the two keys must differ, or the check for both would fail.
template <class Registry, class Entry>
void ExpectKeepsMarks(PrefTable<Entry>& table, const KeyOfEntry<Entry>& first, const KeyOfEntry<Entry>& second) {
    SCOPED_TRACE(TypeName<Registry>());
    Registry registry(table);
    EXPECT_FALSE(registry.Any());
    registry.Add(first);
    registry.Add(first);
    registry.Add(second);
    EXPECT_THAT(ItemsOf(Registry(table)), UnorderedElementsAre(first, second));
    // The order of the marks isn't assumed, so whichever comes first is removed. If begin gives a
    // reference into the registry, TryRemove must not use the key after erasing it.
    registry.TryRemove(*registry.begin());
    EXPECT_EQ(1, table.Count());
    EXPECT_EQ(ItemsOf(registry), ItemsOf(Registry(table)));
    registry.Clear();
    registry.TryRemove(first);
    EXPECT_FALSE(registry.Contains(first));
    EXPECT_FALSE(table.Any());
}

TEST_F(Registries, KeepMarksOfAllKinds) {
    ExpectKeepsMarks<NewBadgeItemRegistry>(account->NewBadgeItemTable, BadgeKey(1), BadgeKey(-2));
    ExpectKeepsMarks<NewBlueprintRegistry>(account->NewBlueprintTable, BlueprintItemGuid(Guid::New()),
                                           BlueprintItemGuid(Guid::New()));
    // A comma also parts the two halves of the stored key, so "a,b" with buff 7 becomes "a,b,7"
    // and comes back right when it is split at the last comma.
    ExpectKeepsMarks<MarkRegistry<NewVillageBuffEntry>>(account->NewVillageBuffTable,
                                                        {BuildingKey("sShop"), VillageBuffKey(3)},
                                                        {BuildingKey("a,b"), VillageBuffKey(7)});
    ExpectKeepsMarks<MarkRegistry<CheckedCostumeShopTabEntry>>(account->CheckedCostumeShopTabTable,
                                                               {ItemStoreKey("Summer"), CostumeCategoryType::Dress},
                                                               {ItemStoreKey("a/b"), CostumeCategoryType::All});
    // An empty key here and an empty Guid below are keys like others and must not be taken for no
    // key.
    ExpectKeepsMarks<KickedGameModeKeyRegistry>(account->KickedGameModeKeyTable, GameModeKey("가"), GameModeKey(""));
    ExpectKeepsMarks<BlueprintCategoryHeadTextTypeFirstEnterRegistry>(
        account->BlueprintCategoryHeadTextTypeFirstEnterTable, Guid::New(), Guid());
}

TEST_F(Registries, StoreKeysInTheirOwnForms) {
    // Written in capitals here, the Guid is stored in lower case; the costume category is stored
    // by its name and not by a number.
    const Guid guid = Guid::Parse("0F8FAD5B-D9CB-469F-A165-70867728950E");
    NewPublishedBlueprintRegistry(account->NewPublishedBlueprintTable).Add(BlueprintGuid(guid));
    NewVillageBuffRegistry(account->NewVillageBuffTable).Add({BuildingKey("sShop"), VillageBuffKey(3)});
    CheckedCostumeShopTabRegistry(account->CheckedCostumeShopTabTable)
        .Add(ItemStoreKey("Summer"), CostumeCategoryType::Dress);
    SqliteConnection& connection = account->PreferenceDatabase.Connection();
    EXPECT_EQ("0f8fad5b-d9cb-469f-a165-70867728950e",
              connection.ReadText("select Guid from NewPublishedBlueprintEntry"));
    EXPECT_EQ("sShop,3", connection.ReadText("select Key from NewVillageBuffEntry"));
    EXPECT_EQ("Summer/Dress", connection.ReadText("select Key from CheckedCostumeShopTabEntry"));
}

TEST_F(Registries, ForgetWhatIsNoLongerThere) {
    NewCostumeItemRegistry costumes(account->NewCostumeItemTable);
    for (const int key : {1, 2, 3}) costumes.Add(CostumeItemKey(key));
    // The predicate tells which keys still exist; the others are deleted from the table too, as
    // the new registry shows.
    costumes.VerifyData([](CostumeItemKey key) { return key == CostumeItemKey(2); });
    EXPECT_THAT(ItemsOf(NewCostumeItemRegistry(account->NewCostumeItemTable)), ElementsAre(CostumeItemKey(2)));

    CheckedEventKeyRegistry events(account->CheckedEventKeyTable);
    const EventKey both[] = {EventKey("a"), EventKey("b")};
    // With no events at all there is none unchecked. With a marked and b not, the answer is true
    // until b is marked as well.
    EXPECT_FALSE(events.ExistNotCheckedEvent({}));
    events.Add(both[0]);
    EXPECT_TRUE(events.ExistNotCheckedEvent(both));
    events.Add(both[1]);
    EXPECT_FALSE(events.ExistNotCheckedEvent(both));
    events.VerifyData(std::span(both).first(1));
    EXPECT_THAT(ItemsOf(events), ElementsAre(both[0]));
}

TEST_F(Registries, FindTheBuffsOfABuilding) {
    NewVillageBuffRegistry buffs(account->NewVillageBuffTable);
    const BuildingKey shop("sShop"), home("rHome");
    buffs.Add({shop, VillageBuffKey(3)});
    buffs.Add({shop, VillageBuffKey(7)});
    EXPECT_THAT(buffs.GetAllBuffKeys(shop), UnorderedElementsAre(VillageBuffKey(3), VillageBuffKey(7)));
    EXPECT_EQ(shop, buffs.TryGet(shop)->BuildingKey);
    EXPECT_FALSE(buffs.TryGet(home));
    EXPECT_FALSE(buffs.Contains(home));
}

TEST_F(Registries, GiveABuildingOneDot) {
    // Each call makes a registry from the stored rows, as a restart would.
    const auto dots = [&] {
        return BuildingRedDotStateRegistry(account->BuildingRedDotStateTable,
                                           account->IsUpdatedFirstBuildingDirtyState);
    };
    const BuildingKey shop("sShop");
    BuildingRedDotStateRegistry first = dots();
    first.Add(shop, DotFlagType::NewDot);
    EXPECT_TRUE(dots().Contains(BuildingType::Shop, DotFlagType::NewDot));
    EXPECT_FALSE(dots().Contains(BuildingType::Residence, DotFlagType::NewDot));
    EXPECT_FALSE(first.TryRemove(shop, DotFlagType::GreenDot));

    // A building has one row, so the green dot takes the place of the new one, in memory and in
    // the table.
    first.Add(shop, DotFlagType::GreenDot);
    const auto expectGreen = [&](const BuildingRedDotStateRegistry& registry) {
        EXPECT_FALSE(registry.Contains(shop, DotFlagType::NewDot));
        EXPECT_TRUE(registry.Contains(shop, DotFlagType::GreenDot));
    };
    expectGreen(first);
    expectGreen(dots());
    EXPECT_TRUE(first.TryRemove(shop, DotFlagType::GreenDot));
    EXPECT_FALSE(account->BuildingRedDotStateTable.Any());

    // This flag lives in a value of its own and not in the table, which is empty by now.
    EXPECT_FALSE(first.IsInitByDaemon());
    first.SetInitForDaemon();
    EXPECT_TRUE(dots().IsInitByDaemon());
}

TEST_F(Registries, WriteQueuedMarksWithTheFlush) {
    auto& table = account->NewInventoryBlockTable;
    const BlockKey a(1), b(2);
    NewInventoryBlockRegistry blocks(table);
    EXPECT_TRUE(blocks.TryAdd(a));
    EXPECT_FALSE(blocks.TryAdd(a));
    EXPECT_TRUE(blocks.TryAdd(b));
    // Taking b back before a flush leaves the mark of a as the one change that reaches the table.
    // RemoveAndFlush writes it even though b is gone already.
    blocks.Remove(b);
    EXPECT_FALSE(table.Any());
    blocks.RemoveAndFlush(b);
    EXPECT_EQ(1, table.Count());
    EXPECT_TRUE(NewInventoryBlockRegistry(table).Contains(a));

    // Removing and adding again between two flushes must cancel out: a still has its one row, with
    // no clash of keys and no loss.
    blocks.Remove(a);
    blocks.TryAdd(a);
    blocks.Flush();
    EXPECT_EQ(1, table.Count());
    blocks.TryAdd(b);
    // Clearing drops the queued b as well, so the next flush has nothing to bring back.
    blocks.ClearAndFlush();
    blocks.Flush();
    EXPECT_FALSE(blocks.Any());
    EXPECT_FALSE(table.Any());
}

TEST_F(Registries, LeaveTheQueueAloneForABlockThatIsNotNew) {
    NewBlockRegistry blocks(account->NewBlockTable);
    blocks.TryAdd(BlockKey(1));
    // Block 2 has no mark, so this doesn't flush and block 1 stays queued, unlike in the inventory
    // registry above. Once block 2 is marked, the same call writes the queue.
    blocks.RemoveAndFlush(BlockKey(2));
    EXPECT_FALSE(account->NewBlockTable.Any());
    blocks.TryAdd(BlockKey(2));
    blocks.RemoveAndFlush(BlockKey(2));
    EXPECT_EQ(1, account->NewBlockTable.Count());
}

TEST_F(Registries, KeepTheQueueWhenAFlushFails) {
    NewBlockRegistry blocks(account->NewBlockTable);
    blocks.TryAdd(BlockKey(1));
    Break(account->NewBlockTable);
    EXPECT_THROW(blocks.Flush(), SqliteException);
    // Making the table object creates the dropped table again. The queue was kept when the first
    // flush failed, so the second can write it.
    PrefTable<NewBlockEntry> repaired(account->PreferenceDatabase);
    blocks.Flush();
    EXPECT_EQ(1, repaired.Count());
}

TEST_F(Registries, ShowFirstUsesUntilTheyAreFlushed) {
    auto& table = account->BlockFirstUseTable;
    const BlockKey a(1), b(2);
    BlockFirstUseRegistry blocks(table);
    blocks.AddToReserve(a);
    blocks.AddToReserve(b);
    blocks.Flush();
    EXPECT_TRUE(blocks.TryRemoveToReserve(a));
    EXPECT_FALSE(blocks.TryRemoveToReserve(a));
    // Adding cancels the reserved removal, so both rows are still there after the flush.
    blocks.AddToReserve(a);
    blocks.Flush();
    EXPECT_EQ(2, table.Count());

    // A reserved removal doesn't hide the blocks; they leave the registry and the table with the
    // flush.
    blocks.RemoveAllToReserve();
    EXPECT_THAT(ItemsOf(blocks), UnorderedElementsAre(a, b));
    blocks.Flush();
    EXPECT_THAT(ItemsOf(blocks), IsEmpty());
    EXPECT_FALSE(table.Any());
}

TEST_F(Registries, CountNothingAsSeenThatWasNotWritten) {
    SomeoneVillageOwnerMypoTalkRegistry talks(account->SomeoneVillageOwnerMypoTalkTable);
    talks.Add(Mid("you"));
    talks.Add(Mid("you"));
    EXPECT_EQ(1, account->SomeoneVillageOwnerMypoTalkTable.Count());
    Break(account->SomeoneVillageOwnerMypoTalkTable);
    // Memory must not run ahead of the table: a failed Add leaves no mark, and a failed Clear
    // loses none.
    EXPECT_THROW(talks.Add(Mid("she")), SqliteException);
    EXPECT_THROW(talks.Clear(), SqliteException);
    EXPECT_FALSE(talks.Contains(Mid("she")));
    EXPECT_TRUE(talks.Contains(Mid("you")));
}

TEST_F(Registries, ShareKeysOfTwoKinds) {
    MerchandiseRegistry goods(account->MerchandiseTable);
    goods.Add(MerchandiseKey("gold"));
    EXPECT_TRUE(MerchandiseRegistry(account->MerchandiseTable).Contains(MerchandiseMembershipKey("gold")));
    // Both kinds of key are stored as the same text, so this clashes with the row of the first.
    // Unlike a repeated mark above, it isn't skipped quietly.
    EXPECT_THROW(goods.Add(MerchandiseMembershipKey("gold")), SqliteException);

    NewBlueprintCategoryRegistry categories(account->NewBlueprintCategoryTable);
    const Guid custom = Guid::New();
    EXPECT_FALSE(categories.Contains(custom));
    categories.Add(custom);
    categories.Add(BlueprintMagazineCategoryKey::Weekly);
    EXPECT_TRUE(categories.Contains(custom));
    EXPECT_TRUE(categories.Contains(BlueprintMagazineCategoryKey::Weekly));
    EXPECT_FALSE(categories.Contains(BlueprintMagazineCategoryKey::New));
}

TEST_F(Registries, ShowThemesFromTheirLevelOn) {
    // ShouldShowNewDot is a template and needs no more than these members, so small local types
    // will do.
    struct Theme {
        BlueprintPresetThemeKey Key;
        Level UnlockLevel;
    };
    struct Data {
        std::vector<BlueprintPresetThemeKey> BlueprintPresetThemeList;
    };
    const BlueprintPresetThemeKey castle("castle"), beach("beach");
    std::map<BlueprintPresetThemeKey, Theme> rows{{castle, {castle, Level(3)}}, {beach, {beach, Level(5)}}};
    struct Table {
        std::map<BlueprintPresetThemeKey, Theme>& rows;
        const Theme& operator[](BlueprintPresetThemeKey key) const { return rows.at(key); }
    };
    const Data data{{castle, beach}};
    NewBlueprintPresetThemeRegistry themes(account->NewBlueprintPresetThemeTable);
    // Castle opens at level 3 and beach at 5. Level 2 has neither, level 3 has castle until it is
    // marked as seen, and level 5 then shows a dot for beach.
    EXPECT_FALSE(themes.ShouldShowNewDot(Level(2), Table{rows}, data));
    EXPECT_TRUE(themes.ShouldShowNewDot(Level(3), Table{rows}, data));
    themes.Add(castle);
    EXPECT_FALSE(themes.ShouldShowNewDot(Level(3), Table{rows}, data));
    EXPECT_TRUE(themes.ShouldShowNewDot(Level(5), Table{rows}, data));
}

TEST_F(Registries, KnowWhichMachinesWereSeen) {
    const SpecialBlockMachineKey machine("m");
    SpecialBlockMachineSeenRegistry seen(account->SpecialBlockMachineSeenTable);
    // True while the table has no rows: the first Add ends it, also for a registry made later.
    EXPECT_TRUE(seen.NeedFirstSetting);
    EXPECT_FALSE(seen.Has(machine));
    seen.Add(machine);
    EXPECT_FALSE(seen.NeedFirstSetting);
    EXPECT_TRUE(seen.Has(machine));
    EXPECT_FALSE(SpecialBlockMachineSeenRegistry(account->SpecialBlockMachineSeenTable).NeedFirstSetting);

    SpecialBlockMachineDailySeenRegistry daily(account->SpecialBlockMachineDailyNewSeenTable);
    // A machine without a stored day counts as expired. With day 5 stored, day 5 is still current
    // and day 6 is past it.
    EXPECT_TRUE(IsExpiredLastSeenGameDate(daily, machine, GameDate(1)));
    daily.AddOrReplace(machine, GameDate(4));
    daily.AddOrReplace(machine, GameDate(5));
    EXPECT_FALSE(IsExpiredLastSeenGameDate(daily, machine, GameDate(5)));
    EXPECT_TRUE(IsExpiredLastSeenGameDate(daily, machine, GameDate(6)));
}

TEST_F(Registries, KeepTheLastDay) {
    const CashShopInterruptionKey key("sale");
    CashShopInterruptionDailySeenRegistry interruptions(account->CashShopInterruptionDailySeenTable);
    EXPECT_EQ(0, interruptions.GetSeenPackageCount(key));
    interruptions.SetLastSeenCount(key, 1, GameDate(7));
    // Replaces count and day together, so one row is left for the key.
    interruptions.SetLastSeenCount(key, 2, GameDate(8));
    const CashShopInterruptionDailySeenRegistry later(account->CashShopInterruptionDailySeenTable);
    EXPECT_EQ(2, later.GetSeenPackageCount(key));
    EXPECT_EQ(GameDate(8), later.GetLastSeenDate(key));

    const AchievementGroupKey group("builder");
    NewAchievementRegistry achievements(account->NewAchievementTable);
    achievements.Add(group, GameDate(7));
    achievements.Add(group, GameDate(8));
    EXPECT_EQ(GameDate(8), achievements.TryGet(group)->CheckedDate());
    EXPECT_EQ(GameDate(8), NewAchievementRegistry(account->NewAchievementTable).TryGet(group)->CheckedDate());
    achievements.Remove(group);
    EXPECT_FALSE(achievements.TryGet(group));
    EXPECT_FALSE(account->NewAchievementTable.Any());
}

TEST_F(Registries, KeepTheLastLevel) {
    const BuildingKey shop("sShop");
    LastCheckedShopMasteryMaxLevelRegistry highest(account->LastCheckedShopMasteryLevelTable);
    ShopTeamMasteryLevelRegistry latest(account->ShopTeamMasteryLevelTable);
    EXPECT_EQ(Level::Zero, highest.Get(shop));
    // The same three updates part the two registries: the highest level ends at 5, the latest at
    // 4.
    for (const int level : {3, 5, 4}) {
        highest.Update(shop, Level(level));
        latest.Update(shop, Level(level));
    }
    EXPECT_EQ(Level(5), LastCheckedShopMasteryMaxLevelRegistry(account->LastCheckedShopMasteryLevelTable).Get(shop));
    EXPECT_EQ(Level(4), ShopTeamMasteryLevelRegistry(account->ShopTeamMasteryLevelTable).Get(shop));
}

TEST_F(Registries, TellWhichPiposHaveRisen) {
    auto& table = account->LastCheckedPipoLevelInShopTable;
    const PerkKey risen(1), fallen(2), unknown(3);
    LastCheckedPipoLevelInShopRegistry pipos(table);
    // Cosmo counts as known without a row, and updating it writes none.
    EXPECT_TRUE(pipos.Exist(PerkKey::Cosmo));
    pipos.Update(PerkKey::Cosmo, Level::One);
    EXPECT_FALSE(table.Any());
    // Of the three, the one going from 2 to 3 has risen and is returned with its old level 2; the
    // one going from 2 to 1 has fallen, and the one without a stored level is left out.
    pipos.UpdateAll(std::vector<PipoLevel>{{risen, Level(2)}, {fallen, Level(2)}});
    EXPECT_THAT(LastCheckedPipoLevelInShopRegistry(table).FilterOutNewPipoKeyAndLevel(
                    std::vector<PipoLevel>{{risen, Level(3)}, {fallen, Level(1)}, {unknown, Level(9)}}),
                ElementsAre(std::pair(risen, Level(2))));
}

TEST_F(Registries, KeepLikes) {
    const BlueprintGuid blueprint(Guid::New());
    BlueprintLikeRegistry likes(account->SegmentLikeTable);
    EXPECT_FALSE(likes.Contains(blueprint));
    likes.Add(blueprint);
    likes.Add(blueprint);
    EXPECT_TRUE(likes.Contains(blueprint));
    EXPECT_THAT(likes.ToList(), ElementsAre(blueprint));

    const PlayMapGuid map(Guid::New());
    PlayMapLikeRegistry maps(account->PlayMapLikeTable);
    // A false like is stored too, so the map is contained but not liked. Setting it to true
    // changes that entry and adds none.
    maps.Add(map, false);
    EXPECT_TRUE(maps.Contains(map));
    EXPECT_FALSE(maps.IsLike(map));
    maps.Add(map, true);
    EXPECT_TRUE(maps.IsLike(map));
    EXPECT_EQ(1u, maps.ToList().size());
}

TEST_F(Registries, AskTheTableForPostcardsAndPlayers) {
    PostcardRegistry postcards(account->PostcardTable);
    postcards.Add(PostcardKey(1));
    postcards.Add(PostcardKey(1));
    EXPECT_TRUE(postcards.Any());
    postcards.TryRemove(PostcardKey(1));
    EXPECT_FALSE(postcards.Contains(PostcardKey(1)));

    FollowUserMidRegistry followed(account->FollowUserTable);
    FollowerUserMidRegistry followers(account->FollowerUserTable);
    followed.Add(Mid("you"));
    followers.Add(Mid("you"));
    // A second Add of the same player clashes, while the second postcard above was accepted.
    // Followers have a table of their own, so clearing the followed leaves them alone.
    EXPECT_THROW(followed.Add(Mid("you")), SqliteException);
    followed.TryRemove(Mid("she"));
    followed.Clear();
    EXPECT_FALSE(followed.Contains(Mid("you")));
    EXPECT_TRUE(followers.Contains(Mid("you")));
}

TEST_F(Registries, CloseTheGapsBetweenFavorites) {
    auto& table = account->BlockFavoriteTable;
    BlockFavoriteRegistry favorites(table);
    // Add returns the index it took, and -1 when ten are there already.
    for (int key = 0; key < 10; ++key) EXPECT_EQ(key, favorites.Add(BlockKey(key)));
    EXPECT_EQ(-1, favorites.Add(BlockKey(10)));
    EXPECT_EQ(3, favorites.Remove(BlockKey(3)));
    EXPECT_EQ(-1, favorites.Remove(BlockKey(3)));
    // Without key 3 the list is 0, 1, 2 and 4 to 9; taking five from the end leaves 0, 1, 2, 4.
    // Index 0 then becomes 9.
    for (int i = 0; i < 5; ++i) favorites.RemoveLast();
    favorites.Replace(0, BlockKey(9));
    EXPECT_THAT(ItemsOf(favorites), ElementsAre(BlockKey(9), BlockKey(1), BlockKey(2), BlockKey(4)));
    EXPECT_EQ(ItemsOf(favorites), ItemsOf(BlockFavoriteRegistry(table)));
    // Four favorites with 3 as the highest index: the rows were moved up too, so no gap is left
    // for the next start.
    EXPECT_EQ(3, table.GetMax(&BlockFavoriteEntry::Index)->Index);

    EXPECT_THROW(favorites.RemoveAt(4), ArgumentOutOfRangeException);
    EXPECT_THROW(favorites.Replace(-1, BlockKey(1)), ArgumentOutOfRangeException);
    favorites.Clear();
    EXPECT_THROW(favorites.RemoveLast(), ArgumentOutOfRangeException);
    EXPECT_FALSE(table.Any());
}

TEST_F(Registries, SaveUnfinishedWorkWhenItChanged) {
    AttractionAutoSaveRegistry attractions(account->AttractionAutoSaveTable);
    const SegmentGuid segment(Guid::New());
    EXPECT_FALSE(attractions.TryGet(segment));
    // With nothing stored, even an empty structure is saved; the same content again is not.
    EXPECT_TRUE(attractions.TrySave(segment, StructureModel::Empty));
    EXPECT_FALSE(attractions.TrySave(segment, StructureModel::Empty));
    EXPECT_TRUE(attractions.TrySave(segment, StructureModel(std::vector<BlockNode>(3))));
    EXPECT_EQ(3, attractions.TryGet(segment)->Count());
    attractions.Delete(segment);
    EXPECT_FALSE(attractions.TryGet(segment));

    PlayMapAutoSaveRegistry maps(account->PlayMapAutoSaveTable);
    const PlayMapGuid map(Guid::New());
    const PlayMapPacked before, edited{.MinChunk2 = {-1, -2}};
    EXPECT_TRUE(maps.TrySave(map, edited));
    EXPECT_EQ(edited.MinChunk2, maps.TryGet(map, before)->MinChunk2);
    // A save is returned when it differs from the map that is passed in. Here both are equal, so
    // there is nothing to restore.
    EXPECT_FALSE(maps.TryGet(map, edited));
    EXPECT_FALSE(maps.TryGet(PlayMapGuid(Guid::New()), before));
}

TEST_F(Registries, GiveEachNotificationAnIdOfItsOwn) {
    const auto add = [&] {
        PushNotificationRegistry registry(account->PushNotificationTable, account->LastLocalPushNotificationId);
        return registry.Add(UtcTime(20), UtcTime(10), LocalPushNotificationType::Push_VillageLike);
    };
    EXPECT_EQ(1, add());
    EXPECT_EQ(2, add());
    // As after a crash that came before the counter was written.
    account->LastLocalPushNotificationId.Delete();
    // The highest id in the table is 2, and the next one goes on from there although the counter
    // is gone.
    EXPECT_EQ(3, add());
    PushNotificationRegistry registry(account->PushNotificationTable, account->LastLocalPushNotificationId);
    registry.Delete(2);
    EXPECT_EQ(2u, registry.ToList().size());
    EXPECT_EQ(UtcTime(20), registry.ToList().front().FireTime());
    EXPECT_EQ(LocalPushNotificationType::Push_VillageLike, registry.ToList().front().NotificationType());
    registry.Clear();
    // Now the table is empty and the counter alone remembers 3, so ids of deleted notifications
    // aren't handed out again.
    EXPECT_EQ(4, add());
}

TEST_F(Registries, RememberWhatWasCutOff) {
    auto& table = account->ForceQuittedContentsLogTable;
    const Guid guid = Guid::New();
    ForceQuittedContentsInfoLogRegistry running(table);
    running.Add(ContentsInfoLogType::BuildAttraction, guid, "help_bot");
    running.Add(ContentsInfoLogType::CityTour, guid, "");
    // The second CityTour takes the place of the first, so two entries are left, and its missing
    // Guid is read back as none. Removing MultiPlay, which was not added, does nothing.
    running.Add(ContentsInfoLogType::CityTour, std::nullopt, "again");
    running.Remove(ContentsInfoLogType::MultiPlay);

    const ForceQuittedContentsInfoLogRegistry later(table);
    const auto entries = ItemsOf(later);
    ASSERT_EQ(2u, entries.size());
    EXPECT_EQ(ContentsInfoLogType::BuildAttraction, entries[0].ContentsLogType());
    EXPECT_EQ(guid, entries[0].ContentsGuid());
    EXPECT_EQ("help_bot", entries[0].OptionalArgument);
    EXPECT_EQ("again", entries[1].OptionalArgument);
    EXPECT_FALSE(entries[1].ContentsGuid());
    running.Clear();
    EXPECT_FALSE(table.Any());
}

}
