/*
 * Plays whole games of the sample world with a few simulated players and checks what their devices
 * show and what the room stores. A test loads a map, starts it with ann as the first player, lets
 * others join, and moves the time on with Pass or the frame loop. Destroying a player's entry in
 * the list is how he leaves, so references to him end there. Many tests cut a round short by
 * starting a countdown of one second.
 */
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownSyncBehaviour.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceSyncBehaviour.h"
#include "Features/MultiPlay/Room/Variables/PlayMapVariableSyncBehaviours.h"
#include "Features/MultiPlay/Rules/Tests/PlayRulesTest.h"

namespace Nimb::Game {

namespace {

// The games that come with the sample world.
struct GamesTest : PlayRulesTest, testing::WithParamInterface<const char*> {};

// Neighbours have made some of them, and makers of maps begin with the others.
PlayMapPacked Open(const std::string& name) {
    // A map in the world's own folder goes before one of the same name in PatchData, which is read
    // only when the first does not exist.
    const std::filesystem::path world = FindResource("SampleWorld"), made = world / "PlayMaps" / (name + ".json");
    return PlayMapCreatorService::LoadPlayMapPackedFromFile(
        std::filesystem::exists(made) ? made : world / "PatchData" / "PlayMaps" / made.filename());
}

struct ReadyMadeGames : PlayRulesTest {
    void Begin(const std::string& name) {
        map = Open(name);
        // Maps without things get one of each stock in their first scene, as there would be
        // nothing to touch otherwise.
        if (map.Scenes[0].Instances.empty()) PlaceOneOfEach();
        StartPlaying();
    }
    void PlaceOneOfEach() {
        for (const PlayPropStockPacked& stock : map.Scenes[0].Stocks) {
            // Stock 2 becomes instance 3. Touch adds the same 1, so it fits only maps whose things
            // were placed here.
            map.Scenes[0].Instances.push_back({.InstanceId = PlayInstanceKey(stock.StockId.GetValue() + 1),
                                               .StockId = stock.StockId,
                                               .Scale = Vector3::One});
        }
    }
    static void Touch(ThinPlayer& player, int stock) {
        PipoTriggerEventMessage touch;
        touch.InstanceId = stock + 1;
        player.Say(touch);
    }
    // What stands on his screen, the newest last.
    static std::string Signs(const ThinPlayer& player) {
        std::string signs;
        for (const auto& sign : player.Heard<FlashDisplayMessage>()) {
            // A device also hears signs meant for others, so only those that name this player
            // count.
            if (Contains(sign.What->Targets, player.Mid)) signs += EnumName(sign.What->Type) + " ";
        }
        return signs;
    }
};

// Of all games with points.
struct Rounds : ReadyMadeGames, testing::WithParamInterface<const char*> {};

struct TagTest : PlayRulesTest {};

struct CratesTest : PlayRulesTest {
    static bool SeesNames(const ThinPlayer& player) {
        // Names are visible until an order says otherwise, and the last order that names the
        // player decides. Somebody who has just joined starts from true again.
        bool isVisible = true;
        for (const auto& order : player.Heard<MypoUpdateVisibleUIMessage>()) {
            if (Contains(order.What->Targets, player.Mid)) isVisible = order.What->Value;
        }
        return isVisible;
    }
    static bool IsCrate(const ThinPlayer& player) {
        bool isCrate = false;
        for (const auto& order : player.Heard<MypoUpdatePropSkinMessage>()) {
            // The key 0 gives a player his own looks back, so he is no crate after it.
            if (Contains(order.What->Targets, player.Mid)) isCrate = order.What->PropAppearanceKey != 0;
        }
        return isCrate;
    }
    bool Seeks(const ThinPlayer& player) {
        return Storages().PlayerVariableStorage.GetPlayerSwitch(Mid(player.Mid), PlayerScoreKey(1));
    }
};

struct CoinsTest : PlayRulesTest {
    // Whoever's turn it is runs to each coin that he sees.
    void PlayUntil(double seconds) {
        while (Engine::Time::UnscaledNow() < begin + seconds) {
            FrameLoop::Run(0.05f);
            // The turn passes on only when a coin was found, so the coins are spread evenly over
            // whoever is there.
            ThinPlayer& player = *players[turn % players.size()];
            for (const auto& coin : RoomObject<PlayMapStockInstanceSyncBehaviour>(player).Instances.Items()) {
                // A touched coin may stay on the device for some frames. Remembering its runtime
                // key keeps it from being counted twice in what is expected.
                if (coin.StockId != 1 || !touched.insert(coin.RuntimeKey).second) continue;
                PipoTriggerEventMessage touch;
                touch.InstanceId = coin.InstanceId;
                player.Say(touch);
                ++expected[player.Mid];
                ++turn;
                break;
            }
        }
    }
    static std::map<std::string, int> Scores(const ThinPlayer& player) {
        std::map<std::string, int> scores;
        for (const auto& [key, score] : RoomObject<PlayMapPlayerVariableSyncBehaviour>(player).Scores()) {
            // Leaves out zeros, so that the result can be compared with the expected map, which
            // has no entry for players without a coin.
            if (score > 0 && key.ScoreKey() == PlayerScoreKey(0)) scores[key.RawMid] = score;
        }
        return scores;
    }

    double begin = 0;
    std::size_t turn = 0;
    std::set<int> touched;
    std::map<std::string, int> expected;
};

}

TEST_F(CoinsTest, AreCollectedByTwelve) {
    map = Open("Coins");
    StartPlaying();
    begin = Engine::Time::UnscaledNow();
    // Ten more join ann, and the late one below makes twelve.
    for (int i = 1; i < 11; ++i) Join("player" + std::to_string(i));
    PlayUntil(30);
    const ThinPlayer& late = Join("late");
    const auto& clock = RoomObject<PlayMapCountdownSyncBehaviour>(late).Countdown();
    // Whoever joins after 30 seconds must see the clock that began with the game, and not one that
    // starts with him.
    EXPECT_EQ(60, clock.Seconds);
    EXPECT_NEAR(begin, clock.TimeStarted, 1);
    EXPECT_EQ(Scores(*players[0]), Scores(late));
    EXPECT_GE(Scores(late).size(), 11u);

    // Goes on past the 60 seconds of the clock, so the touches of the last moments are tested too:
    // the expected scores must still agree.
    PlayUntil(62);
    EXPECT_GE(touched.size(), 30u);
    EXPECT_LE(touched.size(), 31u);
    for (const auto& player : players) EXPECT_EQ(expected, Scores(*player)) << player->Mid;
    EXPECT_EQ(1u, late.Heard<OpenLeaderboardMessage>().size());
    EXPECT_TRUE(late.Heard<SetLockControlMessage>().at(0).What->Value);
    while (Engine::Time::UnscaledNow() < begin + 72) FrameLoop::Run(0.05f);
    // The next round has begun: the points are gone, the players may move again, and the clock has
    // a new start more than 70 seconds after the first.
    EXPECT_EQ((std::map<std::string, int>()), Scores(late));
    EXPECT_FALSE(late.Heard<SetLockControlMessage>().at(1).What->Value);
    EXPECT_GT(clock.TimeStarted, begin + 70);
}

TEST_F(TagTest, CountsNothingOnceTheTimeIsUp) {
    map = Open("Tag");
    StartPlaying();
    Join("bob");
    const auto count = [this] {
        const auto& scores = Storages().PlayerVariableStorage;
        return scores.GetPlayerScore(Mid("ann"), PlayerScoreKey(0)) +
               scores.GetPlayerScore(Mid("bob"), PlayerScoreKey(0));
    };
    // Long enough for the round to be over. The sum of both scores must then stand still, whoever
    // was it at the end.
    Pass(92);
    const int end = count();
    EXPECT_LT(80, end);
    Pass(5);
    EXPECT_EQ(end, count());
}

TEST_F(TagTest, WaitsForSomebodyElse) {
    map = Open("Tag");
    const ThinPlayer& ann = StartPlaying();
    const auto isTold = [&ann](const char* words) {
        return StepUntil([&] {
            // Compares only the end of the newest message, since other text may stand before the
            // words.
            const auto told = ann.Heard<CommunicationMessage>();
            return !told.empty() && told.back().What->Message.ends_with(words);
        });
    };
    constexpr const char *alone = "Nobody else is here now.", *it = "You are it! Punch somebody.";
    // The second time round shows that the game goes back to waiting when the other player leaves,
    // and that no leaderboard is opened for a round cut short in this way.
    for (const char* other : {"bob", "cat"}) {
        Pass(15);
        EXPECT_TRUE(isTold(alone));
        Pass(90);
        EXPECT_TRUE(ann.Heard<OpenLeaderboardMessage>().empty());
        Join(other);
        EXPECT_TRUE(isTold(it)) << other;
        players.pop_back();
    }
    Join("dan");
    Pass(90);
    EXPECT_TRUE(StepUntil([&ann] { return ann.Heard<OpenLeaderboardMessage>().size() == 1; }));
}

TEST_F(ReadyMadeGames, TellWhoeverFallsAndWhoeverStays) {
    constexpr int ground = 2;
    Begin("LastOneStanding");
    ThinPlayer& ann = *players[0];
    ThinPlayer& bob = Join("bob");
    const auto read = [](const ThinPlayer& player, const char* signs) {
        EXPECT_TRUE(StepUntil([&] { return Signs(player) == signs; }, 10)) << player.Mid << " read " << Signs(player);
    };
    read(bob, "Go ");
    // Only ann touches the ground, so she reads Dead and bob, the last one standing, reads Win.
    // The signs pile up over the rounds, which is why later texts begin with the earlier ones.
    Touch(ann, ground);
    read(ann, "Go Dead ");
    read(bob, "Go Win ");
    Pass(7);
    read(ann, "Go Dead Go ");
    // Bob leaves without falling, and this too must make ann the winner.
    players.pop_back();
    read(ann, "Go Dead Go Win ");
    Pass(7);
    read(ann, "Go Dead Go Win Go ");
}

TEST_F(ReadyMadeGames, TellWhoCameFirstAndNextAndGoOnWithoutThem) {
    Begin("Race");
    Pass(4);
    ThinPlayer& ann = *players[0];
    ThinPlayer& bob = Join("bob");
    // Ann goes through all three gates half a second before bob does, which settles who wins.
    for (ThinPlayer* player : {&ann, &bob}) {
        for (const int gate : {1, 2, 3}) Touch(*player, gate);
        Pass(0.5);
    }
    EXPECT_EQ("Go Win ", Signs(ann));
    EXPECT_EQ("Lose ", Signs(bob)) << "He came after the start.";
    players.pop_back();
    // The one who came second has left, yet the leaderboard must open once and the next round must
    // start.
    Pass(21);
    EXPECT_EQ(1u, ann.Heard<OpenLeaderboardMessage>().size());
    Pass(13);
    EXPECT_EQ("Go Win Go ", Signs(ann));
}

TEST_F(ReadyMadeGames, LeadWhoeverComesBackToHisNextGate) {
    Begin("Race");
    ThinPlayer& bob = Join("bob");
    Pass(4);
    Touch(bob, 1);
    Pass(1);
    players.pop_back();
    Pass(1);
    const ThinPlayer& again = Join("bob");
    Pass(1);
    // The guide must point to gate 2, which is instance 3, although bob touched gate 1 before he
    // left. His progress is found again by his name.
    EXPECT_EQ(3, again.Heard<SetTrackingGuideMessage>().back().What->InstanceId);
}

TEST_F(ReadyMadeGames, RankWhoeverIsThereInTheEnd) {
    Begin("CoinHunt");
    ThinPlayer& ann = *players[0];
    Touch(ann, 0);
    Join("bob");
    Pass(60);
    // Bob leaves in the middle and another takes his place, so the ranking has to do with those
    // present at the end.
    players.pop_back();
    ThinPlayer& late = Join("late");
    Pass(63);
    for (ThinPlayer* player : {&ann, &late}) EXPECT_EQ(1u, player->Heard<OpenLeaderboardMessage>().size());
    EXPECT_EQ(1, Storages().PlayerVariableStorage.GetPlayerScore(Mid("ann"), PlayerScoreKey(0)));
    // The point is still there while the leaderboard is shown and is gone ten seconds later.
    Pass(10);
    EXPECT_EQ(0, Storages().PlayerVariableStorage.GetPlayerScore(Mid("ann"), PlayerScoreKey(0)));
}

TEST_F(CratesTest, ShowNoNamesOverWhoeverHides) {
    map = Open("Crates");
    ThinPlayer& ann = StartPlaying();
    Join("bob");
    Pass(1);
    EXPECT_TRUE(SeesNames(ann));
    // The default menu message of the host begins the round.
    ann.Say(HostMenuMessage());
    Pass(1);
    EXPECT_FALSE(SeesNames(ann) || SeesNames(*players[1]));
    players.pop_back();
    Pass(1);
    // The new device has heard no order yet, so the names are hidden only if the rules send one to
    // whoever joins during a round.
    Join("bob");
    Pass(1);
    EXPECT_FALSE(SeesNames(*players[1])) << "He may be the one who seeks.";
    Storages().CountdownStorage.StartCountdown(1);
    Pass(3);
    EXPECT_TRUE(SeesNames(ann) && SeesNames(*players[1]));
}

TEST_F(CratesTest, BeginOnlyWithSomebodyToSeek) {
    map = Open("Crates");
    ThinPlayer& host = StartPlaying();
    const auto& clock = RoomObject<PlayMapCountdownSyncBehaviour>(host).Countdown();
    host.Say(HostMenuMessage());
    EXPECT_TRUE(StepUntil([&] {
        const auto told = host.Heard<CommunicationMessage>();
        return !told.empty() && told.back().What->Message.ends_with("Nobody else is here now.");
    }));
    // A start time of 0 means that the clock has not run, so the host's request alone did not
    // begin a round.
    EXPECT_EQ(0, clock.TimeStarted);
    Join("bob");
    host.Say(HostMenuMessage());
    EXPECT_TRUE(StepUntil([&] { return clock.TimeStarted > 0; }));
}

TEST_F(CratesTest, LetNobodySeekWhoDidSoInAFormerRound) {
    constexpr PlayerScoreKey seeks(1);
    map = Open("Crates");
    StartPlaying();
    Join("bob");
    // Marks bob as the one who seeks and lets him leave. The round then ends without him, and the
    // mark must not be there when he returns.
    Storages().PlayerVariableStorage.SetPlayerSwitch(Mid("bob"), seeks, true);
    players.pop_back();
    Storages().CountdownStorage.StartCountdown(1);
    Pass(15);
    Join("bob");
    Pass(1);
    EXPECT_FALSE(Storages().PlayerVariableStorage.GetPlayerSwitch(Mid("bob"), seeks));
}

TEST_F(CratesTest, FindSomebodyElseWhoSeeksOnceTheOnlyOneHasLeft) {
    map = Open("Crates");
    ThinPlayer& host = StartPlaying();
    for (const char* name : {"bob", "cat", "dan"}) Join(name);
    // The host is not used after this, since he may himself be the one who seeks and be removed by
    // the first call of leave.
    host.Say(HostMenuMessage());
    Pass(1);
    const auto leave = [this] {
        std::erase_if(players, [this](const auto& player) { return Seeks(*player); });
        Pass(1);
    };
    for (int left = 3; left > 1; --left) {
        leave();
        // From four players the first to leave makes three, then two, and after either there must
        // again be exactly one who seeks.
        EXPECT_EQ(1, std::ranges::count_if(players, [this](const auto& player) { return Seeks(*player); })) << left;
        // Unequal means that a player either seeks or is a crate, and neither both nor none of it.
        for (const auto& player : players) EXPECT_NE(Seeks(*player), IsCrate(*player)) << left;
    }
    leave();
    EXPECT_TRUE(IsCrate(*players.at(0))) << "Nobody is left whom he could seek.";
}

TEST_P(Rounds, CountTheirOwnPointsAlone) {
    constexpr int many = 1000;
    Begin(GetParam());
    Join("bob");
    Pass(5);
    auto& scores = Storages().PlayerVariableStorage;
    // Far more points than a round gives, so that the old score can be told from a new one.
    scores.SetPlayerScore(Mid("bob"), PlayerScoreKey(0), many);
    const auto comeBackAfter = [&](double seconds) {
        players.pop_back();
        Pass(seconds);
        Join("bob");
        Pass(1);
        return scores.GetPlayerScore(Mid("bob"), PlayerScoreKey(0));
    };
    // Allows for more than 1000, because points may have been added meanwhile.
    EXPECT_LE(many, comeBackAfter(1)) << "It is still the same round.";
    Storages().CountdownStorage.StartCountdown(1);
    // Asks for less than 1000 and not for 0, since the new round may already have given him some.
    EXPECT_GT(many, comeBackAfter(15));
}
INSTANTIATE_TEST_SUITE_P(OfTheSampleWorld, Rounds,
                         testing::Values("Coins", "Tag", "Crates", "Tower", "CoinHunt", "Race"));

// Whoever opens a room waits for his friend.
TEST_P(GamesTest, BeginAnewWithTheSecondPlayer) {
    map = Open(GetParam());
    const auto& clock = RoomObject<PlayMapCountdownSyncBehaviour>(StartPlaying()).Countdown();
    Pass(1);
    const double first = clock.TimeStarted;
    // A clock that has not started after a second belongs to a game which waits for its host, and
    // there is nothing to begin anew.
    if (first == 0) GTEST_SKIP() << "Its host begins.";
    Pass(45);
    Join("bob");
    // Bob comes about 45 seconds after the first start, so a start later than 44 seconds after it
    // must be a new one.
    EXPECT_TRUE(StepUntil([&] { return clock.TimeStarted > first + 44; }, 5));
    const double second = clock.TimeStarted;
    Pass(1);
    Join("cat");
    // Removes cat, who joined last, so bob stays. Neither the third player's coming nor his going
    // may start the clock again.
    players.pop_back();
    EXPECT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 2; }));
    Pass(1);
    EXPECT_EQ(second, clock.TimeStarted);
}

TEST_P(GamesTest, TakeWhateverPlayersDo) {
    map = Open(GetParam());
    StartPlaying();
    Join("bob");
    // Made after the players have joined, so that it hears what goes wrong during play. Failures
    // in a trigger are logged and do not stop the test, which makes the log the place to look for
    // them.
    const HeardLog log;
    for (int second = 0; second < 200; ++second) {
        ThinPlayer& player = *players[static_cast<std::size_t>(second) % 2];
        const auto& things = RoomObject<PlayMapStockInstanceSyncBehaviour>(player).Instances.Items();
        PipoTriggerEventMessage touch;
        // Walks through the things by the number of the second and starts over at their end. Every
        // third touch is an exit, as at the seconds 0, 3 and 6.
        touch.InstanceId = things[static_cast<std::size_t>(second) % things.size()].InstanceId;
        touch.Event = second % 3 == 0 ? TriggerEvent::Exit : TriggerEvent::Enter;
        player.Say(touch);
        PipoActionMessage hit;
        hit.TargetMid = players[static_cast<std::size_t>(second + 1) % 2]->Mid;
        player.Say(hit);
        player.Say(PipoTryActionMessage());
        // Chooses all that the menu offers at this moment, even in the middle of a round.
        for (const int event : RoomObject<PlayMapHostMenuSyncBehaviour>(player).ActivationHostMenu.Items()) {
            HostMenuMessage menu;
            menu.EventId = event;
            player.Say(menu);
        }
        // Ten steps of 0.1 make one second, so the loop covers 200 seconds and runs past the end
        // of rounds.
        for (int i = 0; i < 10; ++i) FrameLoop::Run(0.1f);
    }
    EXPECT_EQ("", log.Text());
    EXPECT_EQ(2u, Room().PlayerPipos().size());
}
INSTANTIATE_TEST_SUITE_P(OfTheSampleWorld, GamesTest, testing::Values("Coins", "Tag", "Crates", "Tower"));

}
