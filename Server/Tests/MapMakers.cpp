/*
 * Plays the part of two players against a test server: one makes maps and the other looks for
 * them, likes them and opens rooms with them. A map goes from Create through Save to Publish, and
 * the helpers send the requests for this, while a refusal shows in the Error of the player who
 * called or in an empty result. The last tests go behind the server instead: they open its
 * database, change what is saved there and start it again to see what it makes of that.
 */
#include <cmath>
#include <thread>

#include "Engine/Rendering/Image.h"
#include "Protocol/PlayMaps.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

using namespace Protocol;

// Players who make games, and those who find them.
class MapMakers : public ServerTest {
protected:
    // Members are built before this body runs, so maker is there although it is declared at the
    // end of the class. The guest does not enter here.
    MapMakers() { maker.Enter(); }

    // The smallest map that the server accepts: one scene with an empty rule set. The chunks run
    // from 52 to 62 and from 20 to 28, so the area is 10 wide, which a test below relies on.
    static PlayMapPacked EmptyMap() {
        return {.MinChunk2 = {52, 20}, .MaxChunk2 = {62, 28}, .Scenes = {{.RuleSet = PlayRuleSetPacked()}}};
    }
    // The height stays at 64 and only the width varies. The same width must give the same bytes
    // again, since a test compares a fresh picture with the served one.
    static std::string Picture(int width) { return ToText(EncodeJpeg(Image(width, 64), 90)); }
    // Built from the range and not from a C string, so zero bytes within the picture do not cut it
    // short.
    static std::string ToText(const std::vector<std::uint8_t>& bytes) { return {bytes.begin(), bytes.end()}; }

    static void Add(PlayMapPacked& map, Vector3 place, Vector3 scale) {
        map.Scenes[0].Instances.push_back({.Position = place, .Scale = scale});
    }

    // The guid is empty if the server refuses the map, and tests take that as the sign of a
    // refusal.
    std::string Create(const PlayMapPacked& map = EmptyMap()) {
        ProtoCreateMultiModePlayMapReq request;
        *request.mutable_playmaprule() = ToProto(map);
        return maker.Call(Rpcs::CreateMultiModePlayMap, request).newplaymapinfo().playmapguid();
    }
    ProtoTemporarySaveMultiModePlayMapRes Save(const std::string& guid, const char* name, const char* description,
                                               const std::string& picture = {}) {
        ProtoTemporarySaveMultiModePlayMapReq request;
        request.set_playmapguid(guid);
        request.set_mapname(name);
        request.set_mapdescription(description);
        // Without a picture the field is left alone, which lets a test save a map that has a name
        // only.
        if (!picture.empty()) request.set_playmapimagebytes(picture);
        return maker.Call(Rpcs::TemporarySaveMultiModePlayMap, request);
    }
    bool Publish(const std::string& guid) {
        ProtoPublishMultiModePlayMapReq request;
        request.set_playmapguid(guid);
        maker.Call(Rpcs::PublishMultiModePlayMap, request);
        // Error belongs to the call just made, so no other call of the maker may come between the
        // two.
        return maker.Error.empty();
    }
    // Saves before it publishes, because a map without a name and a picture is refused. A failure
    // is reported but does not end the test, and the guid is returned all the same.
    std::string CreatePublished(const char* name) {
        const std::string guid = Create();
        Save(guid, name, "", Picture(64));
        EXPECT_TRUE(Publish(guid));
        return guid;
    }
    static std::vector<std::string> Search(TestPlayer& player, const char* keyword) {
        ProtoSearchMultiModePlayMapReq request;
        request.set_keyword(keyword);
        // The list is copied out of the answer, so it does not matter how long the answer itself
        // lives.
        const auto found = player.Call(Rpcs::SearchMultiModePlayMap, request).playmapguidlist();
        return {found.begin(), found.end()};
    }
    // An empty info stands for a map that this player is not shown, so an empty name can be tested
    // for.
    static ProtoMultiModePlayMapInfo InfoOf(TestPlayer& player, const std::string& guid) {
        ProtoGetMultiModePlayMapInfoListByGuidReq request;
        request.add_mapguidlist(guid);
        const auto answer = player.Call(Rpcs::GetMultiModePlayMapInfoListByGuid, request);
        return answer.playmapinfolist().empty() ? ProtoMultiModePlayMapInfo() : answer.playmapinfolist(0);
    }
    // Returns the error of the server, empty if the review was accepted.
    static std::string Review(TestPlayer& player, const std::string& guid, bool isLike) {
        ProtoReviewMultiModePlayMapReq request;
        request.set_playmapguid(guid);
        request.set_islike(isLike);
        player.Call(Rpcs::ReviewMultiModePlayMap, request);
        return player.Error;
    }

    // Whether the map can really be played.
    bool OpensRoom(const std::string& guid) {
        ProtoCreateMultiModePlayRoomReq request;
        request.set_playmapguid(guid);
        request.set_playroomname("Friends");
        ProtoGetMultiModePlayRoomStatusReq room;
        room.set_roomguid(guest.Call(Rpcs::CreateMultiModePlayRoom, request).playroominfo().playroomguid());
        auto status = MultiModePlayRoomStatusCreating;
        // A room is made in the background, so this asks again every 10 ms, 3000 times at most,
        // which is 30 seconds of sleep. The status starts as Creating to ask at least once.
        // Whatever else comes ends the loop, but only Ready counts as success.
        for (int i = 0; i < 3000 && status == MultiModePlayRoomStatusCreating; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            status = guest.Call(Rpcs::GetMultiModePlayRoomStatus, room).roomstatus();
        }
        return status == MultiModePlayRoomStatusReady;
    }

    TestPlayer maker = NewPlayer(), guest = NewPlayer();
};

// Quitting the account takes the draft, its content and its picture along, while the published map
// can still be found by the guest.
TEST_F(MapMakers, LeaveOnlyWhatOthersPlay) {
    const std::string published = CreatePublished("Race"), draft = Create();
    Save(draft, "Hunt", "", Picture(64));
    ProtoGetMyMultiModePlayMapDetailInfoReq request;
    request.set_playmapguid(draft);
    const std::string url = maker.Call(Rpcs::GetMyMultiModePlayMapDetailInfo, request).playmapinfo().imageurl();
    // Get wants a path, so the host is cut off. A url without "/pictures/" would make substr
    // throw.
    const std::string picture = url.substr(url.find("/pictures/"));
    // The picture must be served at first, or the 404 below would prove nothing.
    EXPECT_NE("[404]", Get(picture));
    maker.Call(Rpcs::QuitGameAccount);
    EXPECT_EQ("[404]", Get(picture));
    EXPECT_EQ("[404]", Get("/maps/" + draft));
    EXPECT_THAT(Search(guest, "Race"), testing::ElementsAre(published));
}

TEST_F(MapMakers, PublishWhatHasANameAndAPicture) {
    const std::string guid = Create();
    EXPECT_FALSE(Publish(guid)) << "It has neither.";
    EXPECT_EQ("Race", Save(guid, "Race", "Run!\nFast.").newplaymapinfo().mapname());
    EXPECT_FALSE(Publish(guid)) << "It has no picture.";
    Save(guid, "Race", "", Picture(1000));
    EXPECT_NE("", maker.Error) << "Too large.";
    Save(guid, "Race", "", Picture(384));
    EXPECT_EQ("", InfoOf(guest, guid).mapname()) << "Not before it is finished.";

    // Read after the refused attempts, so the 10 points below come from the one success. The
    // second Publish is refused and adds nothing.
    const auto exp = maker.Enter().simpleuserinfo().creatorexp();
    EXPECT_TRUE(Publish(guid));
    EXPECT_FALSE(Publish(guid));
    EXPECT_EQ(exp + 10, maker.Enter().simpleuserinfo().creatorexp()) << "Once.";
    Save(guid, "Other", "");
    EXPECT_NE("", maker.Error) << "It stays as it is.";
    const ProtoMultiModePlayMapInfo seen = InfoOf(guest, guid);
    EXPECT_EQ("Race", seen.mapname());
    // 62 - 52 chunks, from EmptyMap.
    EXPECT_EQ(10, seen.areachunksize().width());
    // The server must hand out the very bytes that were saved.
    EXPECT_EQ(Picture(384), Get(seen.imageurl().substr(seen.imageurl().find("/pictures/"))));
}

// Name and description come in one request and are stored together or not at all: here the name is
// valid, but the refused description keeps both from changing. The maker can read the draft, which
// a guest cannot.
TEST_F(MapMakers, LoseNothingToARefusedName) {
    const std::string guid = Create();
    Save(guid, "Race", "Run!");
    const auto refused = Save(guid, "New race", "A stupid race");
    EXPECT_TRUE(refused.namevalidationresult().isvalid());
    EXPECT_FALSE(refused.descriptionvalidationresult().isvalid());
    EXPECT_EQ("Race", InfoOf(maker, guid).mapname());
    EXPECT_EQ("Run!", InfoOf(maker, guid).description());
}

TEST_F(MapMakers, PayForPlaces) {
    // Enters anew each time to get the balance from the server. The result of find is used without
    // a check, so the player must have an entry for block pieces.
    const auto pieces = [&] {
        const ProtoEnterWorld2Res world = maker.Enter();
        return std::ranges::find(world.currencyinfos(), ProtoCurrencyType::BlockPiece, &ProtoCurrencyInfo::currencytype)
            ->totalamount();
    };
    const auto before = pieces();
    const std::string first = Create();
    EXPECT_EQ(before - 300, pieces());
    Create();
    Create();
    EXPECT_EQ("", Create()) << "Three places are free.";
    maker.Call(Rpcs::BuyMultiModePlayMapSlot);
    EXPECT_EQ(1, maker.Call(Rpcs::GetMultiModeUserPlayMapInfo).multimodepaymentplaymapslot());
    // The bought place makes room for a fourth map, and deleting the first makes room for one
    // more. Five were created and one deleted, so four are left.
    EXPECT_NE("", Create());
    ProtoDeleteMultiModePlayMapReq request;
    request.set_playmapguid(first);
    maker.Call(Rpcs::DeleteMultiModePlayMap, request);
    EXPECT_NE("", Create());
    EXPECT_EQ(4, maker.Call(Rpcs::GetMultiModePlayMyMapList).playmapinfo_size());
}

// Each case spoils one thing in a map that is fine otherwise, so a refusal can only come from that
// change.
TEST_F(MapMakers, CannotBreakTheRoomsOfOthers) {
    struct Case {
        const char* What;
        void (*Change)(PlayMapPacked& map);
    };
    // The lambdas capture nothing and so fit the plain function pointer. NAN is a case of its own
    // because each ordered comparison with it is false, so a check for "too small" or "too large"
    // alone would let it pass.
    for (const auto& [what, change] :
         {Case{"scenes without end", [](PlayMapPacked& map) { map.Scenes.resize(6, map.Scenes[0]); }},
          Case{"nowhere", [](PlayMapPacked& map) { Add(map, {NAN, 0, 0}, Vector3::One); }},
          Case{"as large as the world", [](PlayMapPacked& map) { Add(map, {}, Vector3::One * 1000); }},
          Case{"actions within themselves", [](PlayMapPacked& map) {
                   // The rule runs action 0, whose own sequence names action 0 again, so following
                   // it would never end.
                   PlayRulePacked rule{.Condition = {{.ConditionType = "StartGame"}}, .Sequence = {0}};
                   rule.AllActions = {{.ActionId = 0, .Sequence = {0}}};
                   map.Scenes[0].RuleSet->Rules = {rule};
               }}}) {
        PlayMapPacked map = EmptyMap();
        change(map);
        EXPECT_EQ("", Create(map)) << what;
    }
    // The unchanged map is accepted. It also shows that the four refused ones took none of the
    // three free places.
    EXPECT_NE("", Create());
}

TEST_F(MapMakers, AreFoundAndLiked) {
    const std::string race = CreatePublished("Grand Café race");
    // The keyword is in capitals and writes the accented letter as E with a combining accent, so
    // neither case nor the form of the accent may matter.
    EXPECT_EQ(std::vector{race}, Search(guest, "CAFE\u0301"));
    EXPECT_TRUE(Search(guest, "chess").empty());
    EXPECT_NE("", Review(maker, race, true)) << "One's own.";
    EXPECT_EQ("", Review(guest, race, true));
    EXPECT_EQ("SVR_ERROR_56018_CANT_LIKE_MULTI_MODE_PLAY_MAP_ONE_MORE", Review(guest, race, true));
    EXPECT_EQ(1, InfoOf(guest, race).likecount());
    // Taking the like back is accepted and brings the count from 1 to 0.
    EXPECT_EQ("", Review(guest, race, false));
    EXPECT_EQ(0, InfoOf(guest, race).likecount());

    ProtoAddMultiModePlayMapFavoriteReq favorite;
    favorite.set_playmapguid(race);
    guest.Call(Rpcs::AddMultiModePlayMapFavorite, favorite);
    // Only the second call is refused. That the first one worked is seen from the list, which
    // holds one entry.
    guest.Call(Rpcs::AddMultiModePlayMapFavorite, favorite);
    EXPECT_EQ("SVR_ERROR_56015_ALREADY_FAVORITE_MULTI_MODE_PLAY_MAP", guest.Error);
    EXPECT_EQ(1, guest.Call(Rpcs::GetMultiModePlayMapFavoriteInfos).favoritemultimodeplaymapinfos_size());
    ProtoDeleteMultiModePlayMapReq request;
    request.set_playmapguid(race);
    maker.Call(Rpcs::DeleteMultiModePlayMap, request);
    // A deleted map leaves the favorites, but its guid is still reported so that the guest can
    // learn what is gone.
    const auto left = guest.Call(Rpcs::GetMultiModePlayMapFavoriteInfos);
    EXPECT_TRUE(left.favoritemultimodeplaymapinfos().empty());
    EXPECT_EQ(race, left.deletedmultimodeplaymapguidlist(0));
    EXPECT_TRUE(Search(guest, "race").empty());
}

TEST_F(MapMakers, LiveNextDoor) {
    const auto games = guest.Call(Rpcs::GetMultiModeRecommendPlayMapList).playmapguidlist();
    // Nobody has made a map yet, so these four come from the server itself.
    ASSERT_EQ(4, games.size());
    const ProtoMultiModePlayMapInfo first = InfoOf(guest, games[0]);
    EXPECT_EQ(120, first.likecount());
    ProtoMultiModePlayMapData content;
    // The file of a map is a serialized message that holds its rules as well as the village it is
    // played in.
    ASSERT_TRUE(content.ParseFromString(Get("/maps/" + games[0])));
    EXPECT_FALSE(content.playmaprule().scenes().empty());
    EXPECT_FALSE(content.villagedetailinfo().segments().empty());
    for (const std::string& game : games) EXPECT_TRUE(OpensRoom(game)) << InfoOf(guest, game).mapname();
    Restart();
    // Starting again on the same data must not add the games a second time.
    EXPECT_EQ(4, guest.Call(Rpcs::GetMultiModeRecommendPlayMapList).playmapguidlist_size());
}

TEST_F(MapMakers, NextDoorRenewOnceWhatHasBecomeBetter) {
    const auto games = guest.Call(Rpcs::GetMultiModeRecommendPlayMapList).playmapguidlist();
    // Bears the name of one of the server's games on purpose: a name alone must not get a player's
    // map replaced.
    const std::string own = CreatePublished("Coin rush"), former = "former rules";
    const std::string host = InfoOf(guest, games[0]).ownermid(), formerHost = "neighbor2";
    // If the host were already the former one, its return below would prove nothing.
    ASSERT_NE(formerHost, host);
    PlayerStore players(folder / "players.db", {});
    // Makes all saved maps look old, the player's own included: no source detail, 7 likes and
    // other content. Only the games of the host change their owner. The server reads this when it
    // starts again.
    const auto restartWithFormerRules = [&] {
        for (Saves::PlayMap map : players.AllPlayMaps()) {
            map.clear_sourcedetail();
            map.mutable_info()->set_likecount(7);
            if (map.info().ownermid() == host) map.mutable_info()->set_ownermid(formerHost);
            players.SavePlayMap(map, former);
        }
        Restart();
    };
    players.ChangeSetting("games", "open");
    restartWithFormerRules();
    // The four games and the player's own: renewing replaces and does not add. Content and owner
    // are renewed, while the likes stay at 7.
    EXPECT_EQ(5u, players.AllPlayMaps().size());
    EXPECT_EQ(former, Get("/maps/" + own));
    for (const std::string& game : games) {
        EXPECT_NE(former, Get("/maps/" + game));
        EXPECT_EQ(7, InfoOf(guest, game).likecount());
    }
    EXPECT_EQ(host, InfoOf(guest, games[0]).ownermid()) << "The game has moved to another village.";
    // The setting is not changed this time, so the former rules stay. Otherwise each start would
    // renew the games.
    restartWithFormerRules();
    EXPECT_EQ(former, Get("/maps/" + games[0]));
}

TEST_F(MapMakers, NextDoorSpeakTheLanguageOfTheMachine) {
    // The server goes before its folder, so that it starts with no saved games and has to make
    // them anew. The test uses neither maker nor guest after this.
    server.reset();
    std::filesystem::remove_all(folder);
    // Copied into a string, because setenv may invalidate what getenv returned.
    const std::string before = getenv("LC_ALL") ? getenv("LC_ALL") : "";
    setenv("LC_ALL", "ko_KR.UTF-8", 1);
    Start();
    // Put back right after the start, so that the restart below runs in the language of the
    // machine again.
    before.empty() ? unsetenv("LC_ALL") : setenv("LC_ALL", before.c_str(), 1);

    PlayerStore players(folder / "players.db", {});
    const auto games = [&] {
        std::vector<std::string> names;
        for (const Saves::PlayMap& map : players.AllPlayMaps()) names.push_back(map.info().mapname());
        return names;
    };
    EXPECT_THAT(games(), testing::ElementsAre("광장 술래잡기", "동전 모으기", "탑 오르기", "상자 숨바꼭질"));
    std::vector<std::string> blueprints;
    for (const Saves::Blueprint& blueprint : players.AllBlueprints()) {
        blueprints.push_back(blueprint.info().simpleblueprintinfo().blueprintname());
    }
    EXPECT_THAT(blueprints, testing::Contains("Bruno의 풍차"));

    // They are the same games in any language.
    players.ChangeSetting("games", "0");
    // With LC_ALL as it was, the same four games get their English names, in the same order and
    // without new ones beside them. The environment of the tests must therefore not lead to
    // another language.
    Restart();
    EXPECT_THAT(games(), testing::ElementsAre("Tag around the square", "Coin rush", "Up the tower", "Who is a crate?"));
}

}
