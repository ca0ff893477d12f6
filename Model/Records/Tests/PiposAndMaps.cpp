/*
 * Covers the perk pipos a user owns and the records of play maps and favourites, with an emphasis
 * on order. Pipos are kept by key and regrouped by category with the help of two tables, while
 * maps and favourites are sorted by status or time. The helpers reduce the results to plain
 * numbers, so that one check covers both content and sequence.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/PlayMaps/FavoritePlayMapRecordSet.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Records/Tests/Messages.h"
#include "Protocol/Entities/MultiMode.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<int> KeysOf(const PerkPipoList& pipos) {
    std::vector<int> keys;
    for (const auto& pipo : pipos) keys.push_back(pipo->PerkKey().GetValue());
    return keys;
}

// The created time doubles as the label by which the sorting test recognises each map, so it
// should differ between maps.
PlayMapInfoRecord MapOf(PlayMapStatus status, int createdTime, std::optional<UtcTime> publishedTime = {}) {
    PlayMapInfoRecord map;
    map.Status = status;
    map.CreatedTime = UtcTime(createdTime);
    map.PublishedTime = publishedTime;
    return map;
}

}

TEST(PerkPipos, StayInTheOrderOfTheirKeys) {
    // The message lists key 7 before key 3, and 9 only as met. Adding 1 afterwards still puts it
    // in front, so neither message order nor insertion order matters.
    PerkPipoRecordSet pipos(Mid("me"),
                            Read<Protocol::ProtoGetPerkPipoListRes>(
                                "PerkPipoList { PerkPipoKey: 7 PipoLevel: 2 } PerkPipoList { PerkPipoKey: 3 } "
                                "HaveMetPerkPipoKeyList: 9"));
    pipos.Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(1)}));
    EXPECT_THAT(KeysOf({pipos.begin(), pipos.end()}), ElementsAre(1, 3, 7));
    EXPECT_EQ(Level(2), pipos[PerkKey(7)].Level);
    // Owning a pipo implies having met it: 3 is not in the met list and counts all the same. The
    // reverse does not hold, as 9 is met but not owned.
    EXPECT_TRUE(pipos.IsEncountered(PerkKey(3)) && pipos.IsEncountered(PerkKey(9)));
    EXPECT_FALSE(pipos.Has(PerkKey(9)));
    // The key decides what is a duplicate, so a newly made record with key 1 is refused.
    EXPECT_THROW(pipos.Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(1)})), ArgumentException);
    EXPECT_THROW(pipos[PerkKey(9)], KeyNotFoundException);
}

TEST(PerkPipos, AreGroupedWithTheIdleOnesFirst) {
    // Key 8 is in a category but is neither owned nor described in the details table, which must
    // do no harm. Guard holds only the unowned 9, so it forms no group and the count is 1.
    const auto categories = TableLoadUtils::ParseTable<PerkCategoryTable>(
        R"([{"PerkCategory":"Cook","PerkEntry":[1,2,3,4,8]},{"PerkCategory":"Guard","PerkEntry":[9]}])");
    const auto details = TableLoadUtils::ParseTable<PerkPipoDetailTable>(
        R"([{"Key":1,"Grade":"Citizen"},{"Key":2,"Grade":"Master"},{"Key":3,"Grade":"Master"},{"Key":4,"Grade":"Master"}])");
    const PerkPipoRecordSet pipos(Mid("me"),
                                  Read<Protocol::ProtoGetPerkPipoListRes>(
                                      "PerkPipoList { PerkPipoKey: 1 } PerkPipoList { PerkPipoKey: 4 } "
                                      "PerkPipoList { PerkPipoKey: 3 } "
                                      "PerkPipoList { PerkPipoKey: 2 Status: PERK_PIPO_STATUS_BUSINESS_TRIP }"));
    const auto groups = PerkPipoRecordSetUtils::GroupByPerkCategoryKey(pipos, *categories, *details);
    ASSERT_EQ(1, groups.Count());
    // Status weighs more than grade, and grade more than key. 3 and 4 are idle masters in key
    // order, 1 is an idle citizen, and 2 comes last despite being a master because it is on a
    // business trip.
    EXPECT_THAT(KeysOf(groups.At(PerkCategoryKey("Cook"))), ElementsAre(3, 4, 1, 2));
}

TEST(PlayMaps, AlwaysHaveANumberOfPlayers) {
    // The guid is the same for each case, so only the settings passed in can change the count.
    const auto countPlayers = [](const std::string& settings) {
        return PlayMapInfoRecord(Read<Protocol::ProtoMultiModePlayMapInfo>(
                                     "PlayMapGuid: '01234567-89ab-cdef-0123-456789abcdef' " + settings))
            .GetPlayerCount();
    };
    // A missing setting gives the default of 10, but one that is present and not a number gives 0
    // and not the default.
    EXPECT_EQ(10, countPlayers(""));
    EXPECT_EQ(6, countPlayers("GeneralSettings { SettingKey: 'General/PlayerCount' Value: '6' }"));
    EXPECT_EQ(0, countPlayers("GeneralSettings { SettingKey: 'General/PlayerCount' Value: 'six' }"));
}

TEST(PlayMaps, AreListedWithThoseInTheMakingFirst) {
    using enum PlayMapStatus;
    std::vector maps{MapOf(Published, 9, UtcTime(200)), MapOf(Deleted, 8, UtcTime(300)), MapOf(Published, 7),
                     MapOf(Creating, 50), MapOf(Creating, 100)};
    // The comparer has to be a strict weak ordering, as std::ranges::sort requires; maps without a
    // published time need a fixed place in it too.
    std::ranges::sort(maps, PlayMapInfoRecordComparer());
    std::vector<std::int64_t> times;
    for (const auto& map : maps) times.push_back(map.CreatedTime.GetValue());
    // Maps being created come first, newest creation first: 100, 50. The others follow by
    // published time, latest first, with deleted ones mixed in: 8 was published at 300, 9 at 200,
    // and 7 has no published time and ends the list.
    EXPECT_THAT(times, ElementsAre(100, 50, 8, 9, 7));
}

TEST(PlayMaps, KeepTheirOwnerWhenTheyChange) {
    PlayMapInfoRecord map;
    map.OwnerMid = Mid("me");
    map.IsLocal = true;
    PlayMapInfoRecord newer;
    newer.MapName = "Race";
    newer.OwnerMid = Mid("other");
    // Update takes over the name but leaves OwnerMid and IsLocal alone, even though the newer
    // record has another owner.
    map.Update(newer);
    EXPECT_EQ("Race", map.MapName);
    EXPECT_EQ(Mid("me"), map.OwnerMid);
    EXPECT_TRUE(map.IsLocal);
}

TEST(FavoritePlayMaps, ListTheNewestFirst) {
    FavoritePlayMapRecordSet favorites;
    const PlayMapGuid first(Guid::New()), second(Guid::New());
    favorites.Add({first, UtcTime(10)});
    favorites.Add({second, UtcTime(30)});
    // Adding the same guid again keeps both entries. By time, 30, 20, 10, that gives second,
    // first, first.
    favorites.Add({first, UtcTime(20)});
    EXPECT_THAT(favorites.GetGuids(), ElementsAre(second, first, first));
    // One Remove clears both entries of the guid, otherwise the list would not be empty at the
    // end.
    favorites.Remove(first);
    favorites.Remove(second);
    EXPECT_THAT(favorites.GetGuids(), IsEmpty());
}

}
