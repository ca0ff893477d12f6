/*
 * Runs a real server on a folder of its own and checks what a player finds on entering, first with
 * new players and then with saves of former servers. The latter tests share one path: stop the
 * server, put old data or an old version number into the store, start again, and compare what the
 * start has made of it. The fixture keeps the last answer to entering in world, and its helpers
 * read from there, so a test has to enter again or fill world itself before they tell anything
 * new.
 */
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Core/ResourceFiles.h"
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/VillageDrawing.h"
#include "Server/Content/VillageLayoutFile.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Letters.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/SiteFlags.h"
#include "Server/Players/Structures.h"
#include "Server/Tests/ServerTest.h"
#include "Services/AuthService.pb.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"
#include "World/Catalogs/RoadCatalogs.h"

// What new players find.
namespace Nimb::Server {

using namespace Protocol;

class Starts : public ServerTest {
protected:
    // The server may have been started for a game that wished otherwise.
    TestPlayer Begin(const std::string& start) {
        // Has to come before the player is made, because what he owns is decided by the start the
        // server runs with.
        BeginWith(start);
        TestPlayer player = NewPlayer();
        world = player.Enter();
        return player;
    }
    // Always in the order essence, block pieces, crystals, so {0, 300, 50} means no essence, 300
    // pieces and 50 crystals. Each of the three must be in world, as the search is not checked.
    std::vector<std::int64_t> Purse() const {
        std::vector<std::int64_t> amounts;
        for (const auto type :
             {ProtoCurrencyType::GreenEssence, ProtoCurrencyType::BlockPiece, ProtoCurrencyType::Crystal}) {
            amounts.push_back(
                std::ranges::find(world.currencyinfos(), type, &ProtoCurrencyInfo::currencytype)->totalamount());
        }
        return amounts;
    }
    int RestoredSites() const {
        const VillageLayoutSerde layout = MakeVillageLayout();
        // Goes by the sites of the layout and not by the length of the flags, so flags that belong
        // to no site are not counted.
        return static_cast<int>(std::ranges::count_if(*layout.Sites, [&](const SiteLayout& site) {
            return SiteFlags::IsCleaned(world.villagedetailinfo(), site.Index);
        }));
    }
    // The building has to be there. The reference points into world and is void once world is
    // filled anew.
    const ProtoSegment& Find(const std::string& buildingKey) const {
        return *std::ranges::find(world.villagedetailinfo().segments(), buildingKey, &ProtoSegment::buildingkey);
    }
    static bool IsUnlocked(TestPlayer& player, int block) {
        const auto shards = player.Call(Rpcs::GetBlockUnlockInfo);
        // The flags are one letter for each block, at the place of its number: for 247 it is the
        // letter at index 247, and 'o' means unlocked. A number past the end throws, which fails
        // the test.
        return shards.blockunlockinfolist(0).flags().at(static_cast<std::size_t>(block)) == 'o';
    }

    // As it was on entering. Calls made later do not change it.
    ProtoEnterWorld2Res world;
    static constexpr int cube = 1, orangeRoof = 247;
};

TEST_F(Starts, FromNothing) {
    TestPlayer player = Begin("nothing");
    EXPECT_EQ((std::vector<std::int64_t>{0, 300, 50}), Purse());
    EXPECT_EQ(1, world.villagedetailinfo().segments_size());
    EXPECT_EQ(Constructing, Find("Home").state());
    EXPECT_EQ(30, RestoredSites());
    EXPECT_EQ(3, player.Call(Rpcs::GetPerkPipoList).perkpipolist_size());
    EXPECT_TRUE(IsUnlocked(player, cube));
    EXPECT_FALSE(IsUnlocked(player, orangeRoof)) << "It is in a book, and comes with a building.";
}

TEST_F(Starts, WithAFinishedVillage) {
    // Leaves a server running with the other start, so this also shows that Begin can change from
    // one to the other.
    Begin("nothing");
    TestPlayer player = Begin("village");
    EXPECT_EQ((std::vector<std::int64_t>{20'000, 20'000, 500}), Purse());
    EXPECT_EQ(121, RestoredSites());
    EXPECT_EQ(8, player.Call(Rpcs::GetPerkPipoList).perkpipolist_size());
    EXPECT_EQ(3, player.Call(Rpcs::GetShopPipoSlotAndProductionInfoList).segmentslotpipoinfolist_size());
    EXPECT_TRUE(IsUnlocked(player, orangeRoof));
    EXPECT_EQ(220, player.Call(Rpcs::CollectResidence).blockpieceupdateres().acquireamount());
    EXPECT_EQ(1, world.villagebuffs_size()) << "Enough Pipos know what to do in the greenhouse.";

    // Something is left to build, and a railway to mend.
    const auto& segments = world.villagedetailinfo().segments();
    // Exactly one, so the count above all else shows that the rest of the village is finished.
    EXPECT_EQ(1, std::ranges::count(segments, Constructing, &ProtoSegment::state));
    ProtoGetAttractionInfoReq railway;
    railway.set_segmentguidbytes(Find("aAttraction6x2").segmentguidbytes());
    EXPECT_TRUE(player.Call(Rpcs::GetAttractionInfo, railway).attractioninfo().hasanyalterblock());
}

// The game numbers the looks of straight roads from the nearest crossing on, and would change all others.
TEST(VillageDrawings, PaintRoadsAsTheGameDoes) {
    const auto drawing = VillageDrawing::Read(
        R"({"FirstChunk": [0, 0], "Roads": {"R": 1}, "Map": ["R........R", "RRRRRRRRRR", "R........R"]})");
    std::string looks;
    for (const RoadTileModel& tile : RoadTileMapCodec::DecodeRoadTileFromLZ4(drawing.EncodeRoads())) {
        looks += std::to_string(tile.Variation());
    }
    // The middle row has crossings at both ends. Counting from the left one gives 0, 1, 2, 3 and
    // then 0 again at the fourth tile; from the right one it is the same, so the row reads 01230
    // and 03210. The short ends above and below have 0, and dots give no tile at all.
    EXPECT_EQ(
        "00"
        "0123003210"
        "00",
        looks);
    AddProgramArt();
    const auto roads = AssetCatalog::Instance().Load<Nimb::Game::RoadCatalogRepo>("RoadCatalogRepo");
    for (const auto& key : roads->TileSetNumbers()) {
        // The drawing counts with this one number for all roads, so each set of tiles must have
        // just as many looks.
        EXPECT_EQ(VillageDrawing::StraightLooks, roads->GetVariationCount(key));
    }
}

// The folder was written by an earlier server, for a player with a village and for one who had only begun.
TEST_F(Starts, WithWhatAnEarlierServerSaved) {
    // The server has to let go of the folder before it is replaced.
    server.reset();
    // Emptied first, since copy fails on files that are already there.
    std::filesystem::remove_all(folder);
    std::filesystem::copy("Server/Tests/Former", folder);
    const auto read = [this] {
        // Opens the store for a single statement and closes it at its end. So it is closed again
        // before the server starts, and later it is read only after the server has stopped.
        return std::make_unique<PlayerStore>(folder / "players.db", PlayerStore::MakePlayer());
    };
    // The key comes from the old folder, so the tokens made with it are those the server accepts
    // after it has started there.
    const Credentials credentials(read()->Setting("key", {}));
    const auto before = read()->Find("1001");
    const std::string blueprint = read()->AllBlueprints().front().info().simpleblueprintinfo().blueprintguidbytes();
    Start();
    const auto enter = [&](const char* mid) {
        TestPlayer player(server->GamePort(), mid, credentials.GameToken(mid));
        world = player.Enter();
        return player;
    };

    TestPlayer villager = enter("1001");
    EXPECT_EQ("xooooooooooo", world.questinfo().questflags());
    // Compared as text, so that a failure shows which field of the village has changed.
    EXPECT_EQ(before->world().villagedetailinfo().DebugString(), world.villagedetailinfo().DebugString());
    EXPECT_EQ((std::vector<std::int64_t>{20'000, 20'000, 500}), Purse());
    constexpr int track = 233;
    EXPECT_TRUE(IsUnlocked(villager, track)) << "Some are in the bag.";
    EXPECT_LT(20, villager.Call(Rpcs::GetManagedFeatureList).managedfeaturelist_size());

    enter("1002");
    EXPECT_EQ((std::vector<std::int64_t>{0, 300, 50}), Purse());
    EXPECT_EQ(30, RestoredSites());
    // What follows reads the store itself, and so wants all that the server did to be written and
    // the store to be free.
    server.reset();
    EXPECT_EQ(1, read()->FindBlueprint(blueprint)->info().simpleblueprintinfo().grade());
    EXPECT_EQ(50, std::ranges::count_if(read()->AllBlueprints(), &Blueprints::IsOnSale))
        << "Neighbours have made more.";
}

TEST_F(Starts, WithWhatTheServerBeforeThisOneSaved) {
    struct Case {
        const char *Start, *Quests, *QuestsNow;
    };
    // The flags of the finished village are fewer than there are quests now and have to be filled
    // up. Those of a beginner, who is in the middle of a quest, must stay as they are.
    for (const Case& save : {Case{"nothing", "xoo2", "xoo2"}, Case{"village", "xoooooooo", "xooooooooooo"}}) {
        TestPlayer player = Begin(save.Start);
        const auto purse = Purse();
        // A copy, as world is overwritten below and the player is still needed then.
        const std::string mid = world.simpleuserinfo().mid();
        server.reset();
        ChangePlayer(mid, [&](Saves::Player& saved) {
            // The number goes back together with the fields below, so that the save looks as a
            // whole like one from that time.
            saved.set_version(1);
            saved.set_lastmasterreward(2);
            saved.clear_unlockedfeatures();
            saved.mutable_world()->mutable_questinfo()->set_questflags(save.Quests);
            for (auto& inventory : *saved.mutable_inventory()->mutable_inventories()) {
                if (inventory.kind() == MYPO_PROFILE_BACKGROUND) inventory.clear_slotitems();
            }
        });
        Start();
        ChangePlayer(mid, [&](const Saves::Player& saved) {
            EXPECT_EQ(save.QuestsNow, saved.world().questinfo().questflags());
            EXPECT_EQ(6, saved.lastmasterreward());
            for (const auto& inventory : saved.inventory().inventories()) {
                if (inventory.kind() == MYPO_PROFILE_BACKGROUND) EXPECT_EQ(1, inventory.slotitems().size());
            }
            // Purse reads world, so this lets it count the saved amounts. They must equal those
            // from before: bringing a save up to date neither pays nor costs anything.
            world = saved.world();
        });
        EXPECT_EQ(purse, Purse());
    }
}

// Attractions were once stored and deleted along with those that stood there.
TEST_F(Starts, WithMannequinsThatWereLost) {
    TestPlayer player = Begin("village");
    constexpr int mannequin = 325;
    // Reads the amount of this one block in the bag, and gives 0 if no slot has it. The save is
    // only looked at.
    const auto count = [&] {
        int amount = 0;
        ChangePlayer(player.Mid(), [&](Saves::Player& saved) {
            for (const auto& inventory : saved.inventory().inventories()) {
                for (const auto& slot : inventory.slotitems()) {
                    if (inventory.kind() == MANNEQUIN_BLOCK && slot.itemkey() == mannequin) amount = slot.amount();
                }
            }
        });
        return amount;
    };
    // Both are taken before the save is spoilt, as the test is about the difference.
    const int before = count(), meetings = world.villagedetailinfo().attractionmannequininfolist_size();
    server.reset();
    ChangePlayer(player.Mid(), [](Saves::Player& saved) {
        saved.set_version(7);
        // Neither stands in the village. The first is found nowhere else, the second is in the
        // storage, and each gets one mannequin placed in it.
        const std::string deleted = SegmentGuid(Guid::New()).ToByteString(),
                          stored = SegmentGuid(Guid::New()).ToByteString();
        saved.add_storage()->mutable_segmentinfo()->set_segmentguidbytes(stored);
        for (const std::string& attraction : {deleted, stored}) {
            auto& places = *saved.mutable_world()->mutable_villagedetailinfo()->add_attractionmannequininfolist();
            places.set_segmentguidbytes(attraction);
            places.add_mannequininfos()->set_mannequinblockkey(mannequin);
        }
    });
    Start();
    // One comes back into the bag from each of the two, and their lists of places are gone, so
    // there are as many as at first. Mannequins in attractions that still stand are left alone.
    EXPECT_EQ(before + 2, count());
    EXPECT_EQ(meetings, player.Enter().villagedetailinfo().attractionmannequininfolist_size());
}

// The shop sold kits for robots that could not be built any more, and weeks on top of the first month.
TEST_F(Starts, WithWhatAFormerShopSold) {
    const std::string mid = Begin("village").Mid();
    server.reset();
    ChangePlayer(mid, [&](Saves::Player& saved) {
        saved.set_version(4);
        // The membership the player began with gets the name of the first month, and a week is
        // added beside it that ends 7 days from now.
        saved.mutable_memberships(0)->set_membershiplitekey("Welcome");
        ProtoMembershipLiteInfo& week = *saved.add_memberships();
        week.set_membershiplitekey("Week");
        week.set_expiretimemillisec(now.AddDays(7).GetValue());
        // A robot in the village and an item in a letter that is not opened yet, so both places
        // have to be looked at.
        saved.mutable_world()->add_cleanrobots()->set_robotid(2);
        SendMail(saved, "PassOver", R"({"FunctionalItem":[[1009,1]]})", now);
    });
    Start();
    ChangePlayer(mid, [&](const Saves::Player& saved) {
        ASSERT_EQ(1, saved.memberships_size());
        EXPECT_EQ("Week", saved.memberships(0).membershiplitekey());
        // The two become one that lasts 7 + 30 = 37 days, so no day that was paid for is lost.
        EXPECT_EQ(now.AddDays(37).GetValue(), saved.memberships(0).expiretimemillisec());
        const auto& bought = saved.packagepurchases();
        EXPECT_EQ(2, std::ranges::find(bought, "RobotKit", &ProtoPackagePurchaseInfo::key)->recentpurchasecount())
            << "The one in the letter makes four.";
    });
}

// Players like each blueprint once, and the missions of every day ask them to like one.
TEST_F(Starts, WithSomethingNewToLikeEachDay) {
    // Tries to like all on the list and counts the calls that brought no error. One liked before
    // brings an error, so the result is the number of those that are new to this player.
    const auto likeAll = [](TestPlayer& player) {
        ProtoGetBlueprintRankListReq2 request;
        request.set_blueprintreferrer(FromSeasonSpecialBlockPool);
        // More than the 50 that are expected, so a surplus would show.
        request.set_rowcount(100);
        const auto list = player.Call(Rpcs::GetBlueprintMagazineList2, request);
        int liked = 0;
        for (const auto& blueprint : list.rankinfolist()) {
            ProtoLikeBlueprintReq like;
            like.set_blueprintguidbytes(blueprint.blueprintguidbytes());
            player.Call(Rpcs::LikeBlueprint, like);
            liked += player.Error.empty() ? 1 : 0;
        }
        return liked;
    };
    TestPlayer player = NewPlayer();
    player.Enter();
    EXPECT_EQ(50, likeAll(player));
    // The same list once more, to be sure that a second like is refused and that the zeros below
    // mean something.
    EXPECT_EQ(0, likeAll(player));
    // The clock begins with a day.
    for (const auto& [hours, made] : {std::pair(23, 0), {1, 2}, {47, 2}, {49, 6}}) {
        Wait(Seconds::_1Hour * hours);
        // The new day is met by a server that has just started, and the player has to enter that
        // one anew.
        Restart();
        player.Enter();
        EXPECT_EQ(made, likeAll(player));
    }
    // Those that were made while the clock was ahead give way to others.
    for (const int days : {1, 1, 1, -2}) {
        Wait(Seconds::_1Day * days);
        Restart();
    }
    player.Enter();
    EXPECT_EQ(50, likeAll(player));
    // A start on the same day must bring nothing new, nor forget what was liked.
    Restart();
    player.Enter();
    EXPECT_EQ(0, likeAll(player));
}

// Tracks were three metres wide. Buildings without any keep even steps that nobody would make like that.
TEST_F(Starts, WithPlansOfRailwaysThatAreBuiltAsThoseOfToday) {
    const FileTree files = CompleteFiles(ReadTree(FindResource("SampleWorld") / "PatchData"));
    const GameRules rules(files);
    constexpr BlockKey straight{233};
    // The railway has the tracks in question. The mill has none and is there to show that other
    // plans are not touched.
    const BuildingBlueprint railway = rules.Blueprint("TrainLoop"),
                            mill = BuildingBlueprint::ForceConvert("", rules.Structure("Windmill"));
    BuildingBlueprint former = railway;
    for (BuildingBlueprint::Step& step : former.Steps) {
        for (BlockNode& block : step.BlockNodes) {
            if (block.BlockKey != straight) continue;
            // The angle counts quarter turns, so an odd one means that the track lies across.
            const bool isAcross = Unpack(block.Placement.Rot).Angle.RawValue % 2 != 0;
            // Moves the straight pieces one step to where they were: one at (4, 4, 0) goes to (4,
            // 3, 0) if it lies across, and to (3, 4, 0) otherwise.
            block.Placement.Pos = block.Placement.Pos - (isAcross ? BlockCoord3(0, 1, 0) : BlockCoord3(1, 0, 0));
        }
    }
    // Had the plan no straight track, nothing would have moved, and the test would pass without
    // proving anything.
    ASSERT_NE(former, railway);

    TestPlayer player = Begin("village");
    server.reset();
    // The store is open only during the call, while the server is stopped. What comes back is a
    // copy of the id, which is still good after the store has closed.
    const auto publish = [&](const char* plot, const BuildingBlueprint& steps) {
        PlayerStore players(folder / "players.db", {});
        return Blueprints::Publish(players, {player.Mid(), "", plot, Blueprints::MessageOf(steps)}, now)
            .info()
            .simpleblueprintinfo()
            .blueprintguidbytes();
    };
    const std::string first = publish("aAttraction6x2", former), second = publish("aAttraction2x2", mill);
    // Only now, after both plans are in the store, is the save made to look old, so that the next
    // start takes them for plans of that time.
    ChangePlayer(player.Mid(), [](Saves::Player& saved) { saved.set_version(3); });
    Start();
    server.reset();
    const auto read = [&](const std::string& guid) {
        const auto blueprint = PlayerStore(folder / "players.db", {}).FindBlueprint(guid);
        return Structures::StepsOf(blueprint->info().simpleblueprintinfo().blueprint()).Steps;
    };
    // Equal to the plan in today's rules, step for step, so each track has gone back by just the
    // distance it was moved.
    EXPECT_EQ(railway.Steps, read(first));
    EXPECT_EQ(mill.Steps, read(second));
}

}
