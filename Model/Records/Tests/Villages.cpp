/*
 * Checks the records that make up a village: segments, sites and their groups, clean robots, shop
 * staff, mannequins, happiness, buffs and home missions. Small helpers build segments and a baked
 * three-site layout, which the cases then change step by step. Much of what they hold fast is how
 * records treat unknown, duplicate or missing input, and which derived values follow a change by
 * themselves and which must be told.
 */
#include <gmock/gmock.h>

#include "Base/Records/VillageLayout.h"
#include "Base/Types/PlayEventType.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Engine/Core/Log.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/ShopProductionRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

// Each call makes a new Guid, so two segments with the same key are still different entries. The
// shared pointer lets a test compare by identity with what a set returns.
std::shared_ptr<SegmentRecord> Build(const char* key, SegmentState state = SegmentState::Running) {
    auto segment = std::make_shared<SegmentRecord>();
    segment->Guid = SegmentGuid(Guid::New());
    segment->BuildingKey = BuildingKey(key);
    segment->State = state;
    return segment;
}

// Sites 1 to 3 of two by two chunks in a row, each in a group of its own.
VillageLayout RowOfSites() {
    // Both lists start as empty vectors so that the loop below has something to push into.
    VillageLayoutSerde file{.Sites = std::vector<SiteLayout>(), .SiteGroups = std::vector<SiteGroupLayout>()};
    for (int i = 1; i <= 3; ++i) {
        file.Sites->push_back({VillageSiteIndex(i), {2 * i, 0}, {}, {2, 2}, SiteGroupIndex(i)});
        file.SiteGroups->push_back({SiteGroupIndex(i), {{2 * i, 0}, {2, 2}}});
    }
    // The first number in a row is the site itself and the rest are its neighbours: site 2 lies
    // between 1 and 3. The same table serves for groups, because each group holds the one site of
    // its own number.
    file.AdjacentSiteIndexMap = {{1, 2}, {2, 1, 3}, {3, 2}};
    file.AdjacentSiteGroupIndexMap = file.AdjacentSiteIndexMap;
    file.SiteGroupIncludeSiteIndexMap = {{1, 1}, {2, 2}, {3, 3}};
    file.AdjacentSiteBySiteGroupIndexMap = file.AdjacentSiteIndexMap;
    return file.Bake();
}

}

// Segments of one key keep the order in which they were added, so after the first is removed the
// second takes its place in First and Shops. Removing an unknown Guid and adding a Guid twice both
// throw.
TEST(Segments, AreFoundByTheOldestOfTheirKey) {
    const auto first = Build("sShop"), second = Build("sShop"), home = Build("Home");
    SegmentRecordSet segments({first, home});
    // Build sets no more than Guid, key and state, so it is the key that tells a shop from the
    // home.
    EXPECT_THAT(segments.Shops(), ElementsAre(first));
    segments.Add(second);
    EXPECT_THAT(segments.Shops(), ElementsAre(first, second));
    EXPECT_EQ(2, segments.CountBuildingKey(first->BuildingKey));
    segments.Remove(first->Guid);
    EXPECT_EQ(second.get(), &segments.First(first->BuildingKey));
    EXPECT_THAT(segments.Shops(), ElementsAre(second));
    segments.Remove(second->Guid);
    EXPECT_FALSE(segments.Has(first->BuildingKey));
    EXPECT_THROW(segments.Remove(first->Guid), KeyNotFoundException);
    EXPECT_THROW(segments.Add(home), ArgumentException);
}

TEST(Segments, AreRepresentedByTheirHomeOrTheChosenOne) {
    const auto home = Build("Home"), tower = Build("aTower");
    SegmentRecordSet segments({tower, home});
    // The home represents the village by default, even though the tower comes first in the list.
    EXPECT_EQ(home, segments.Signature());
    segments.UpdateSignatureSegment(tower->Guid);
    EXPECT_EQ(tower, segments.Signature());
    EXPECT_TRUE(segments.IsSignatureSegmentNotHome());
    segments.Remove(home->Guid);
    // Home follows the set: it is null once the home is removed and is found again when it is
    // added back.
    EXPECT_EQ(nullptr, segments.Home);
    segments.Add(home);
    EXPECT_EQ(home, segments.Home);
}

// The rectangle is relative to the cell and crosses unchanged; the cell's minimum, given on
// reading, turns it into a world position. A collect time that was never set stays without a
// value.
TEST(Segments, CrossTheWireAsTheyAre) {
    const auto segment = Build("aTower");
    segment->Rect = {{3, 4}, {5, 2}};
    segment->RotationCW = RotationCW4::_90;
    segment->Structure = StructureModel({BlockNode(BlockKey(7), BlockCoord3(1, 2, 3))});
    segment->Abilities.Set(AbilityKey("Queue"), Level(2));
    const GCell2 cell(1, 1);
    const SegmentRecord read(Marshal(*segment), cell.Min());
    EXPECT_EQ(segment->Rect, read.Rect);
    EXPECT_EQ(cell.Min() + UChunk2(3, 4), read.ChunkMin());
    EXPECT_EQ(segment->Structure, read.Structure);
    EXPECT_EQ(Level(2), read.Abilities.Get(AbilityKey("Queue")));
    EXPECT_EQ(std::nullopt, read.LastCollectTime);
    auto broken = Marshal(*segment);
    // Block bytes that cannot be decoded must throw, not give a segment with an empty structure.
    broken.set_blockbytes("cut");
    EXPECT_THROW(SegmentRecord(broken, cell.Min()), FormatException);
}

TEST(Villages, MoveWithTheirCell) {
    Protocol::ProtoVillageBase message;
    // The id holds the island and the cell, here island 3 and cell (1, 2). The world is not part
    // of it and is passed separately.
    message.set_cellid("3_1_2");
    // The message has no owner yet, and a village without one is refused.
    EXPECT_THROW(VillageSimpleRecord(message, WorldId(5)), MissingObjectException);
    message.set_ownermid("me");
    message.set_centerchunkcoordx(1);
    VillageRecord village(VillageSimpleRecord(message, WorldId(5)));
    // The village's centre is worked out from its cell, while the centre coordinate in the message
    // is just carried along and written back as 1.
    EXPECT_EQ(GCell2(1, 2).AABB().Center(), village.Center());
    EXPECT_EQ("3_1_2", Marshal(village.Simple).cellid());
    EXPECT_EQ(1, Marshal(village.Simple).centerchunkcoordx());
    village.UpdateAddress({WorldId(5), IslandId(3), GCell2(4, 4)});
    EXPECT_EQ(GCell2(4, 4).Min(), village.ChunkMin());
}

TEST(Sites, AreReadFromTheirFlags) {
    Protocol::ProtoVillageDetail village;
    auto& first = *village.add_sitecleanflags();
    // The flags are read by character, not by byte. U+00A0 takes two bytes in UTF-8 but is one
    // site, with a count of 0xA0 - '0' = 160 - 48 = 112. The character '3' gives 3 in the same
    // way, and 'o' marks an owned site.
    first.set_flags("o3\u00A0");
    auto& second = *village.add_sitecleanflags();
    // Positions in a shard are offset by its key, so the first site of shard 1 is index
    // 28,000,016. The first message has no shard key and starts at 0.
    second.set_shardkey(1);
    second.set_flags("o");
    const SiteCleanRecordSet sites(village.sitecleanflags());
    EXPECT_THAT(sites.GetOwnedSites(), UnorderedElementsAre(VillageSiteIndex(0), VillageSiteIndex(28'000'016)));
    EXPECT_EQ(3, sites.TryGetProgressSite(VillageSiteIndex(1))->CollectingCount);
    EXPECT_EQ(0xA0 - '0', sites.TryGetProgressSite(VillageSiteIndex(2))->CollectingCount);
}

TEST(Sites, BelongToThePlayerOnceTheyAreClean) {
    const VillageLayout layout = RowOfSites();
    constexpr VillageSiteIndex site(1);
    SiteCleanRecordSet sites;
    // Collecting 5 without the clean flag is progress and no ownership yet.
    sites.Update(site, 5, false);
    EXPECT_EQ(5, sites.GetOrAddCleanableSite(site).CollectingCount);
    EXPECT_TRUE(sites.GetOwnedChunks(layout).empty());
    sites.Update(site, 5, true);
    // Once clean, the site moves from progress to owned, so it is no longer found among the sites
    // in progress.
    EXPECT_EQ(nullptr, sites.TryGetProgressSite(site));
    // Site 1 starts at chunk (2, 0) and is two by two, which gives x 2 to 3 and y 0 to 1.
    EXPECT_THAT(sites.GetOwnedChunks(layout),
                UnorderedElementsAre(CChunk2(2, 0), CChunk2(3, 0), CChunk2(2, 1), CChunk2(3, 1)));
    EXPECT_THAT(sites.GetAdjacentSites(layout), ElementsAre(VillageSiteIndex(2)));

    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    // Site 8 is owned but not in the layout. It is logged and skipped, and the chunks and
    // neighbours of site 1 are still returned.
    sites.Update(VillageSiteIndex(8), 0, true);
    EXPECT_EQ(4U, sites.GetOwnedChunks(layout).size());
    EXPECT_THAT(sites.GetAdjacentSites(layout), ElementsAre(VillageSiteIndex(2)));
    sites.Update(VillageSiteIndex(9), 0, true);
    EXPECT_EQ(4U, sites.GetOwnedChunks(layout).size());
    // The message says that later errors are not shown. The log still ends with 8 after site 9 was
    // asked for, so the second unknown site added nothing.
    EXPECT_THAT(log, testing::EndsWith("이후 에러는 표시하지 않습니다: 8"));
}

TEST(SiteGroups, OfferTheirLockedNeighbours) {
    const VillageLayout layout = RowOfSites();
    SiteGroupUnlockRecord groups;
    EXPECT_EQ(0, groups.GetAdjacentSiteGroupIndexes(layout).Count());
    groups.Unlock(SiteGroupIndex(1));
    groups.Unlock(SiteGroupIndex(2));
    // The neighbours of 1 and 2 together are 1, 2 and 3; taking out the unlocked ones leaves 3.
    EXPECT_EQ(SiteGroupBitField(SiteGroupIndex(3).ToMask()), groups.GetAdjacentSiteGroupIndexes(layout));
}

TEST(CleanRobots, AreCountedByTheirWork) {
    CleanRobotRecordSet robots;
    // The next id depends on the robots already in the set, so it is asked for anew on each turn.
    // The three robots get 0, 1 and 2.
    for (int i = 0; i < 3; ++i) robots.Add(CleanRobotRecord(robots.NextRobotId()));
    // The search covers robots at work, so asking for Idle finds nothing even while all three are
    // idle.
    EXPECT_EQ(nullptr, robots.FirstOrDefault(WorkStateType::Idle));
    robots.SetWork(CleanRobotGuid(2), WorkStateType::SiteClean, 7, UtcTime(20), UtcTime(10));
    // Both robots have the work value 7, but only robot 2 cleans a site, so the searches below
    // must compare the type as well as the number.
    robots.SetWork(CleanRobotGuid(1), WorkStateType::HomeLevelUp, 7, UtcTime(20), UtcTime(10));
    // The first number is the idle robots: 3 in total less 2 at work.
    EXPECT_EQ("1 / 3", robots.ToCountState().ToDisplayString());
    EXPECT_EQ(CleanRobotGuid(2), robots.TryGetCleanRobotWorkInSite(VillageSiteIndex(7))->Id());
    EXPECT_EQ(nullptr, robots.TryGetCleanRobotWorkInRestrictSite(RestrictAreaKey(7)));
    EXPECT_FALSE(robots[CleanRobotGuid(2)].IsWorkCompleted(UtcTime(19)));
    robots.SetIdle(CleanRobotGuid(2));
    // An idle robot counts as completed at any time, even at 0.
    EXPECT_TRUE(robots[CleanRobotGuid(2)].IsWorkCompleted(UtcTime(0)));
    EXPECT_EQ(2, robots.GetIdleCount());
    EXPECT_THROW(robots.SetIdle(CleanRobotGuid(3)), KeyNotFoundException);
    EXPECT_THROW(robots.Add(CleanRobotRecord(CleanRobotGuid(0))), ArgumentException);
}

TEST(Shops, EmployPipos) {
    const SegmentGuid shop(Guid::New());
    const PerkPipoGuid pipo{Mid("me"), PerkKey(4)};
    ShopProductionRecord shops;
    // A shop that never had a pipo is unknown, so removing from it throws.
    EXPECT_THROW(shops.RemovePipoFromSegmentSlot(shop, 2), KeyNotFoundException);
    shops.PlacePipoInSegmentSlot(shop, pipo, 2, false);
    shops.UpdateSkipTalentApply(shop, 2, true);
    EXPECT_TRUE(shops.GetSlotEntries(shop)[2]->SkipTalentApply);
    EXPECT_EQ(shop, shops.GetPlacedSegmentGuid(pipo));
    // Slot 1 exists but is empty, which is a different error from slot 4, which does not exist.
    EXPECT_THROW(shops.UpdateSkipTalentApply(shop, 1, true), MissingObjectException);
    EXPECT_THROW(shops.PlacePipoInSegmentSlot(shop, pipo, 4, false), IndexOutOfRangeException);
    shops.RemovePipoFromSegmentSlot(shop, 2);
    // The count is 0, so the refused placement in slot 4 left nothing behind.
    EXPECT_EQ(0, shops.GetPlacedPipoCount(shop));
}

TEST(Mannequins, StayWhenTheirPiposLeave) {
    const SegmentGuid tower(Guid::New()), other(Guid::New());
    PipoMannequinState state;
    state.PerkKey = PerkKey(4);
    state.BlockKey = BlockKey(9);
    state.Pose = 3;
    PipoMannequinRecordSet mannequins;
    int updates = 0;
    const auto subscription = mannequins.OnUpdate.Subscribe([&] { ++updates; });
    mannequins.Update(tower, {state, state});
    mannequins.Update(other, {PipoMannequinState()});
    // Placements are counted, not different pipos: the same pipo stands twice in the tower. The
    // mannequin in the other segment has no pipo and adds nothing.
    EXPECT_EQ(2, mannequins.PipoUsedCount());
    const PerkKey leaving[] = {PerkKey(4)};
    EXPECT_THAT(mannequins.RemoveAllPipo(leaving), ElementsAre(tower));
    // The two updates come from the two Update calls. RemoveAllPipo raises none; it returns the
    // changed segments, so the caller has to pass the news on.
    EXPECT_EQ(2, updates);
    EXPECT_FALSE(mannequins.IsPipoUsed(PerkKey(4)));
    // The pipo and its pose go, but the block key stays with the mannequin.
    state.PerkKey.reset();
    state.Pose = 0;
    EXPECT_THAT(mannequins[tower].Placements, ElementsAre(state, state));
}

TEST(Happiness, CountsOnlyBuildingsThatRun) {
    const auto house = [](const char* key, int supply) {
        ResidenceBuildingInfo info;
        info.BuildingKey = BuildingKey(key);
        info.HappinessPointSupply = HappinessPoint(supply);
        return info;
    };
    const ResidenceBuildingTable residences({house("rHut", 3), house("rHouse", 5)});
    // Braces are needed here, as with parentheses this line would declare a function.
    const SpecialBuildingTable specials{std::vector<SpecialBuildingInfo>()};
    SegmentRecordSet segments({Build("rHut"), Build("rHouse"), Build("rHut", SegmentState::UnderConstruction)});
    HappinessPointRecord happiness(segments, residences, specials);
    // The hut gives 3 and the house 5; the second hut is still under construction and gives
    // nothing.
    EXPECT_EQ(HappinessPoint(8), happiness.Get());
    // The sum is not recalculated when a segment joins the set. Only the explicit Add changes it,
    // so the result is 8 + 2 = 10.
    segments.Add(Build("rHut"));
    happiness.Add(HappinessPoint(2));
    EXPECT_EQ(HappinessPoint(10), happiness.Get());
}

TEST(VillageBuffs, AreActivatedOnce) {
    const BuildingKey tower("pTower");
    const BuildingVillageBuffKey buff(tower, VillageBuffKey(2));
    VillageBuffRecord buffs;
    EXPECT_TRUE(buffs.ActivateBuff(buff));
    // The result tells whether anything changed, so activating the same buff again returns false.
    EXPECT_FALSE(buffs.ActivateBuff(buff));
    EXPECT_TRUE(buffs.IsActivated(VillageBuffKey(2)));
    EXPECT_EQ(VillageBuffKey(2), buffs.TryGetActivatedBuff(tower));
    EXPECT_TRUE(buffs.DeactivateBuff(buff));
    EXPECT_EQ(std::nullopt, buffs.TryGetActivatedBuff(tower));
}

TEST(HomeMissions, AreCountedByWhatTheyConcern) {
    Protocol::ProtoGetHomeMissionCollectingInfoRes response;
    const auto add = [&](const char* key, const char* subKey, int count) {
        auto& progress = *response.add_progresslist();
        progress.set_conditionkey(key);
        progress.set_subkey(subKey);
        progress.set_completecount(count);
    };
    add("home_spendCurrencyItem", "Crystal", 3);
    // A condition that is not known is skipped and does not make the whole response fail.
    add("FromTheFuture", "", 1);
    HomeMissionCollectingRecordSet missions(response);
    missions.AddAmount(PlayEventType::Home_SpendCurrencyItem, "Crystal", 4);
    // Keys match whatever their case, so the 3 from the message and the 4 added here are one
    // entry. Asking without the sub key gives 0, as sub keys are not summed.
    EXPECT_EQ(7, missions.Get(PlayEventType::Home_SpendCurrencyItem, "Crystal"));
    EXPECT_EQ(0, missions.Get(PlayEventType::Home_SpendCurrencyItem));
    add("Home_SpendCurrencyItem", "Crystal", 3);
    // The entry just added differs from the first in case alone and so is a duplicate. The braces
    // matter: with parentheses the statement would declare a variable named response.
    EXPECT_THROW(HomeMissionCollectingRecordSet{response}, ArgumentException);
}

}
