/*
 * Plays a table of deeds against a local server and compares how far the client's counters move
 * with the number that each deed returns. A row names the kinds of event, their subject and a
 * function, and kind and subject together form the key under which Count() lists a counter. The
 * fixture first stretches the events over the year and replaces the server by one that reads its
 * time from the fixture, so time has to be moved on between deeds. At the end a new login has to
 * bring back the same counts.
 */
#include <fstream>
#include <map>
#include <regex>
#include <sstream>

#include "Base/Records/VillageLayout.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/EnumHelper.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Core/ResourceFiles.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Network/Player/CashShopApi.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/SpecialBlockGachaApi.h"
#include "Network/Player/StoreApis.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BuildingManagementApi.h"
#include "Saves.pb.h"
#include "Server/Tests/Beginner.h"
#include "Server/Tests/ShopTest.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server {

using namespace Network;

namespace {

// The deeds that draw, buy, build and take back all watch this one block, so that changes of its
// stock can be held against one counter.
constexpr BlockKey countedTrack{233};
// Counters are looked up by text, and this has to match Value1 of the conditions.
const std::string aboutTracks = countedTrack.ToString();

// Asks the container at each call instead of keeping a reference, so that a count after Login()
// reads what the container holds then.
const Model::RecordCollection& CountingRecords() { return Services().Resolve<Model::RecordCollection>(); }

// The pool key is put together from the number, so 2003 gives "Costume2003". The result is fixed
// at 1, and a purchase without effect shows in a counter that stays behind.
int BuyClothes(Beginner& player, int costume) {
    const StoreOrder order{ItemStoreKey("CostumeShop"), ItemStoreSalePoolKey("Costume" + std::to_string(costume)), 1};
    player.Do(&IItemStoreApi::BuyItemFromStoreAsync, {order});
    return 1;
}

enum class Place { First, Last };

// Of the newest.
int LikeNewest(Beginner& player, Place place) {
    // The answer stays in a variable because list and guid below are references that depend on it.
    const auto offers =
        player.Do(&IBlueprintApi::GetBlueprintMagazineListAsync, Protocol::FromCustomizeDateRecommend, 15, "");
    const auto& list = offers.TryGetResponse()->rankinfolist();
    // The list must not be empty. With two entries or more, First and Last like different
    // blueprints, so the second deed does not repeat the first.
    const std::string& guid = (place == Place::First ? *list.begin() : *list.rbegin()).blueprintguidbytes();
    player.Do(&IBlueprintApi::LikeBlueprintAsync, BlueprintGuid::FromByteString(guid),
              BlueprintMagazineCategoryKey::New);
    return 1;
}

int CountTracks() { return CountingRecords().SpecialBlockInventory[countedTrack]; }

int BuyTracks(Beginner& player) {
    const int before = CountTracks();
    player.Do(&ICashShopApi::BuyBlockByBlockMileageAsync, SpecialBlockMachineKey("Railway"), countedTrack, 1);
    // The gain is measured, not assumed: 4 tracks before and 5 after give 1, which the counters
    // have to gain as well.
    return CountTracks() - before;
}

// A draw may bring other blocks too, so only the growth of the watched one is returned. If none
// came, the result is 0 and the counters have to stand still.
int DrawTracks(Beginner& player) {
    const int before = CountTracks();
    player.Do(&ISpecialBlockGachaApi::GachaPickUpSpecialBlockAsync, Protocol::GACHA_PAY_KIND_CRYSTAL,
              SpecialBlockMachineKey("Railway"), std::nullopt);
    return CountTracks() - before;
}

// Events do not count the blocks with which machines are explained.
int DrawFirstTracks(Beginner& player) {
    const int before = CountTracks();
    player.Do(&ISpecialBlockGachaApi::GachaTutorialPickUpSpecialBlockAsync);
    // Without this check the 0 below would also pass when the draw had brought no tracks at all.
    EXPECT_LT(before, CountTracks());
    return 0;
}

int BuildOfTracks(Beginner& player) {
    const int before = CountTracks();
    player.Design("aAttraction1x1", countedTrack);
    // Turned round against the other deeds, since building uses blocks up: 10 before and 6 after
    // give 4 spent.
    return before - CountTracks();
}

// They were counted when the player got them.
int TakeTracksBack(Beginner& player) {
    const int before = CountTracks();
    player.Renovate();
    // Shows that tracks really came back, which needs the building that BuildOfTracks() put up
    // earlier in the table.
    EXPECT_LT(before, CountTracks());
    return 0;
}

int RestoreLand(Beginner& player) {
    const auto& wallet = CountingRecords().Wallet;
    const GreenEssence before = wallet.GreenEssence.Total();
    const auto& land = CountingRecords().VillageRecord.SiteCleanRecordSet;
    // Passes one more than the number of chunks owned now, so 13 when 12 are owned.
    player.Restore(land.GetOwnedChunks(Services().Resolve<VillageLayout>()).size() + 1);
    // The balance before is a copy and the wallet a reference, so 500 before and 380 now give 120
    // spent.
    return static_cast<int>((before - wallet.GreenEssence.Total()).GetValue());
}

int CollectFromAllShops(Beginner& player) {
    player.CollectFromShops();
    // One count is expected for each shop, so five shops have to add 5.
    return static_cast<int>(CountingRecords().VillageRecord.SegmentRecordSet.Shops().size());
}

// Raises the event on the client's own bus without a request by the player. The unnamed parameter
// is there to fit CountedDeed::Do.
int TalkInTheStreet(Beginner&) {
    Services().Resolve<Framework::GlobalEventBus>().InvokePlayEvent(
        PlayEventType::Event_TalkToStreetPipoCount_ClientCheckOnly);
    return 1;
}

// One thing that players do, which gives how often it has to count.
struct CountedDeed {
    // One deed can move several counters, and each of these has to gain the same number.
    std::vector<PlayEventType> Kinds;
    // The subject as Value1 of the condition has it. It is empty for kinds without one, and the
    // counter's name then ends in a space.
    std::string About;
    // A plain function pointer, so the lambdas in the table cannot capture anything.
    int (*Do)(Beginner& player);
};

// The order matters: tracks are drawn and bought before BuildOfTracks() uses them, and
// TakeTracksBack() needs what that built.
std::vector<CountedDeed> ListCountedDeeds() {
    using enum PlayEventType;
    // In the lambdas the comma makes the call, drops its result and returns the 1 that the counter
    // has to gain.
    return {
        {{Event_CollectProfitFromCoinFountain}, "", [](auto& player) { return player.CollectFromFountain(), 1; }},
        {{Event_SendVillageLikeCount},
         "",
         [](auto& player) { return player.Do(&ISocialApi::LikeVillageAsync, Mid("neighbor2")), 1; }},
        {{Event_CityRatingVisitStampCount},
         "",
         [](auto& player) { return player.Do(&ISocialApi::VisitHomeAsync, Mid("neighbor2")), 1; }},
        {{Event_CollectProfitFromShopSegment}, "", &CollectFromAllShops},
        {{Event_BlueprintBuyCollecting}, "", [](auto& player) { return player.BuyBlueprint("Windmill"), 1; }},
        {{Event_SendBlueprintLikeCount}, "", [](auto& player) { return LikeNewest(player, Place::First); }},
        {{Achievement_SendBlueprintLikeMagazineCategoryKey},
         "New",
         [](auto& player) { return LikeNewest(player, Place::Last); }},
        {{Event_BuildEmptyAttraction}, "", [](auto& player) { return player.Design("aAttraction1x1"), 1; }},
        {{Event_CompleteBlockEdit}, "", [](auto& player) { return player.Renovate(), 1; }},
        {{Event_ChangeRoad}, "", [](auto& player) { return player.LayRoads(2), 1; }},
        {{Event_PipoCostumeItemCount}, "", [](auto& player) { return BuyClothes(player, 2003); }},
        {{Achievement_CollectCostumeKey}, "2013", [](auto& player) { return BuyClothes(player, 2013); }},
        {{Event_SpendCurrencyItem}, "GreenEssence", &RestoreLand},
        {{Event_CollectSpecialBlockKey, Achievement_CollectSpecialBlockKey}, aboutTracks, &DrawTracks},
        {{Event_CollectSpecialBlockKey, Achievement_CollectSpecialBlockKey}, aboutTracks, &BuyTracks},
        {{Event_CollectSpecialBlockKey}, aboutTracks, &DrawFirstTracks},
        {{Achievement_SpendSpecialBlockKey}, aboutTracks, &BuildOfTracks},
        {{Event_CollectSpecialBlockKey, Achievement_CollectSpecialBlockKey}, aboutTracks, &TakeTracksBack},
        {{Event_TalkToStreetPipoCount_ClientCheckOnly}, "", &TalkInTheStreet},
    };
}

}

// Events and the board count what players do, the game as well as the server. All events of the year are on at once.
class CountedDeeds : public ShopTest {
protected:
    using Counts = std::map<std::string, int>;

    // The server is replaced before ShopTest::SetUp(), so that whatever this starts meets the
    // changed events. The board comes last, because Count() reads its records.
    void SetUp() override {
        LetEventsLastAllYear();
        ShopTest::SetUp();
        WaitForBoard();
    }
    void LetEventsLastAllYear() {
        const std::filesystem::path world = folder / "World";
        // Works on a copy in the test's folder, so the sample itself keeps its dates.
        std::filesystem::copy(FindResource("SampleWorld"), world, std::filesystem::copy_options::recursive);
        const auto path = world / "PatchData/Yearly/Event_Data.json";
        std::stringstream rows;
        // The whole file is in memory before the ofstream below empties it.
        rows << std::ifstream(path).rdbuf();
        // Each dot stands for one character, so "2026-03-15" becomes "2026-01-01". Dates of other
        // years stay as they are.
        const std::string begun =
            std::regex_replace(rows.str(), std::regex(R"("StartDate": "2026-..-..)"), R"("StartDate": "2026-01-01)");
        std::ofstream(path) << std::regex_replace(begun, std::regex(R"("EndDate": "2026-..-..)"),
                                                  R"("EndDate": "2026-12-31)");
        // The ports are read while the old server still exists. It has to be gone before the new
        // one can listen on the same ports.
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        // The lambda reads now whenever the server asks for the time, so GoOn() moves the server's
        // clock by assigning to it.
        server = std::make_unique<LocalServer>(ServerOptions{http, game, folder, world, PlayerCheck::Tokens, 3,
                                                             PlayerStart::Village, [this] { return now; }});
    }
    // Time goes on by itself for the player, but not for the server.
    void GoOn(Seconds time) {
        auto& clock = Services().Resolve<IClockAdjustable>();
        // Goes one second beyond what is asked, so 1 becomes 2. Then the server takes over the
        // client's time, which also makes up for what has passed by itself.
        ClockUtils::AddAdjustOffset(clock, Seconds(time.GetValue() + 1));
        now = ClockUtils::Now(Services().Resolve<IClock>());
    }
    // The game asks for it by itself.
    static void WaitForBoard() {
        ASSERT_TRUE(StepUntil([] { return !CountingRecords().AchievementRecordSet.Key.ToString().empty(); }));
    }
    // By the kind and what it is about.
    static Counts Count() {
        Counts counts;
        const auto add = [&](const PlayCondition& condition, int count) {
            // Conditions with the same kind and subject share one entry, where the last count
            // replaces the others and is not added to them.
            counts[EnumName(condition.Key) + " " + condition.Value1] = count;
        };
        const auto& missions = Services().Resolve<Data::EventMissionMemberTable>();
        for (const auto& [key, event] : CountingRecords().EventRecordSet.MissionGroupRecords()) {
            for (const Model::EventMissionMemberRecord* member : event.IterateAllMemberRecords()) {
                const auto& mission = missions[member->Key];
                if (mission.IsCollectingCondition()) add(*mission.Condition(), member->CompleteCount);
            }
        }
        for (const Data::AchievementMemberInfo& achievement : Services().Resolve<Data::AchievementMemberTable>()) {
            const auto* record = CountingRecords().AchievementRecordSet.TryGetValue(achievement.Key);
            if (!PlayConditionTypeUtils::IsAchievementCollecting(achievement.PlayCondition->Key)) continue;
            // An achievement without a record is listed with 0, so that the test finds its name
            // before the first deed.
            add(*achievement.PlayCondition, record ? record->CompleteCount : 0);
        }
        return counts;
    }
};

TEST_F(CountedDeeds, AreTheSameAfterANewLogin) {
    // Set before any deed is done, for the sake of DrawFirstTracks().
    ChangePlayer(CountingRecords().User.Mid.ToString(),
                 [](Saves::Player& saved) { saved.set_maydrawfirstblocks(true); });
    // The container is passed as a function, so it is looked up at each use, and time that the
    // player lets pass goes through GoOn() to the server too.
    Beginner player([]() -> Container& { return Services(); }, [this](Seconds time) { GoOn(time); });
    std::set<PlayEventType> done;
    for (const CountedDeed& deed : ListCountedDeeds()) {
        const Counts before = Count();
        const int times = deed.Do(player);
        for (const PlayEventType kind : deed.Kinds) {
            const std::string name = EnumName(kind) + " " + deed.About;
            // A name that no mission or achievement has makes at() throw, so a wrong row cannot
            // pass unnoticed. With 3 before and 2 times, 5 is expected.
            const int after = before.at(name) + times;
            // The game tells the server of some by itself.
            StepUntil([&] { return Count().at(name) >= after; });
            // The wait also ends when the count is too high, and this comparison then catches a
            // deed that was counted twice.
            EXPECT_EQ(after, Count().at(name)) << name;
            done.insert(kind);
        }
        // The same request at the same time would count as a repeated one.
        GoOn(Seconds(1));
    }
    const Counts known = Count();
    for (const auto& [name, count] : known) {
        // The kind is the text before the first space. A collecting kind in the tables for which
        // no deed is listed fails here; subjects are not compared.
        EXPECT_TRUE(done.contains(*ParseEnum<PlayEventType>(name.substr(0, name.find(' '))))) << name;
    }
    Login();
    WaitForBoard();
    // Waiting for the board first matters, since achievements without records would be counted as
    // 0.
    EXPECT_EQ(known, Count());
}

}
