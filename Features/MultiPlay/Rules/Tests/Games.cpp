#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownSyncBehaviour.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceSyncBehaviour.h"
#include "Features/MultiPlay/Room/Variables/PlayMapVariableSyncBehaviours.h"
#include "Features/MultiPlay/Rules/Tests/PlayRulesTest.h"

namespace Nimb::Game {

namespace {

// The games that come with the sample world.
struct GamesTest : PlayRulesTest, testing::WithParamInterface<const char*> {};

PlayMapPacked Open(const std::string& name) {
    return PlayMapCreatorService::LoadPlayMapPackedFromFile(FindResource("SampleWorld") / "PlayMaps" /
                                                            (name + ".json"));
}

struct CoinsTest : PlayRulesTest {
    // Whoever's turn it is runs to each coin that he sees.
    void PlayUntil(double seconds) {
        while (Engine::Time::UnscaledNow() < begin + seconds) {
            FrameLoop::Run(0.05f);
            ThinPlayer& player = *players[turn % players.size()];
            for (const auto& coin : RoomObject<PlayMapStockInstanceSyncBehaviour>(player).Instances.Items()) {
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
            if (score > 0) scores[key.RawMid] = score;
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
    for (int i = 1; i < 11; ++i) Join("player" + std::to_string(i));
    PlayUntil(30);
    const ThinPlayer& late = Join("late");
    const auto& clock = RoomObject<PlayMapCountdownSyncBehaviour>(late).Countdown();
    EXPECT_EQ(60, clock.Seconds);
    EXPECT_NEAR(begin, clock.TimeStarted, 1);
    EXPECT_EQ(Scores(*players[0]), Scores(late));
    EXPECT_GE(Scores(late).size(), 11u);

    PlayUntil(62);
    EXPECT_GE(touched.size(), 30u);
    EXPECT_LE(touched.size(), 31u);
    for (const auto& player : players) EXPECT_EQ(expected, Scores(*player)) << player->Mid;
    EXPECT_EQ(1u, late.Heard<OpenLeaderboardMessage>().size());
    EXPECT_TRUE(late.Heard<SetLockControlMessage>().at(0).What->Value);
    while (Engine::Time::UnscaledNow() < begin + 72) FrameLoop::Run(0.05f);
    EXPECT_EQ((std::map<std::string, int>()), Scores(late));
    EXPECT_FALSE(late.Heard<SetLockControlMessage>().at(1).What->Value);
    EXPECT_GT(clock.TimeStarted, begin + 70);
}

TEST_P(GamesTest, TakeWhateverPlayersDo) {
    map = Open(GetParam());
    StartPlaying();
    Join("bob");
    const HeardLog log;
    for (int second = 0; second < 200; ++second) {
        ThinPlayer& player = *players[static_cast<std::size_t>(second) % 2];
        const auto& things = RoomObject<PlayMapStockInstanceSyncBehaviour>(player).Instances.Items();
        PipoTriggerEventMessage touch;
        touch.InstanceId = things[static_cast<std::size_t>(second) % things.size()].InstanceId;
        touch.Event = second % 3 == 0 ? TriggerEvent::Exit : TriggerEvent::Enter;
        player.Say(touch);
        PipoActionMessage hit;
        hit.TargetMid = players[static_cast<std::size_t>(second + 1) % 2]->Mid;
        player.Say(hit);
        player.Say(PipoTryActionMessage());
        for (const int event : RoomObject<PlayMapHostMenuSyncBehaviour>(player).ActivationHostMenu.Items()) {
            HostMenuMessage menu;
            menu.EventId = event;
            player.Say(menu);
        }
        for (int i = 0; i < 10; ++i) FrameLoop::Run(0.1f);
    }
    EXPECT_EQ("", log.Text());
    EXPECT_EQ(2u, Room().PlayerPipos().size());
}
INSTANTIATE_TEST_SUITE_P(OfTheSampleWorld, GamesTest, testing::Values("Coins", "Tag", "Crates", "Tower"));

}
