#include "Network/World/CellApi.h"
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

class PlayTogether : public PlayTest {};

TEST_F(PlayTogether, LeadsOntoAMapAndHomeAgain) {
    const PlayMapGuid map = Publish("Coins");
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(Play(Join(TakeSeat(map))));
        const auto& room = Room().Resolve<MultiPlayManager>();
        EXPECT_EQ(1u, room.PlayerPipos().size());
        EXPECT_EQ(room.OwnMid(), room.AdminMid());
        SyntheticInput::Strike(Key::Escape);
        Touch("Cancel");
        EXPECT_TRUE(IsIn(GameModeKeys::MultiPlay));
        SyntheticInput::Strike(Key::Escape);
        Touch("OK");
        ExpectToBeHome();
        EXPECT_FALSE(HasSeat());
    }
}

TEST_F(PlayTogether, EndsAtHomeWhenTheRoomIsLost) {
    const PlayMapGuid map = Publish("Coins");
    const struct {
        const char* What;
        int Signal;
        bool IsPlaying;
    } cases[] = {{"dies on the way", SIGKILL, false},
                 {"hangs on the way", SIGSTOP, false},
                 {"dies", SIGKILL, true},
                 {"hangs", SIGSTOP, true}};
    for (const auto& lost : cases) {
        SCOPED_TRACE(lost.What);
        const Task<> start = Join(TakeSeat(map));
        if (lost.IsPlaying) ASSERT_TRUE(Play(start));
        SignalRooms(lost.Signal);
        EXPECT_EQ(lost.IsPlaying, Play(start));
        ExpectToBeHome();
        SignalRooms(SIGKILL);
        EXPECT_TRUE(StepUntil([] { return !HasSeat(); }));
    }
}

TEST_F(PlayTogether, LetsMakersTryTheirMaps) {
    const auto detail = Await(Get<Network::ICellApi>().GetVillageDetailAsync(Get<Model::VillageRecord>().Guid()));
    const EditedPlayMap map{.Village = std::make_shared<Model::VillageRecord>(*detail, WorldId(0)),
                            .Content = ReadMap("Coins")};
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(Play(Get<IPlayMapTestStarter>().StartAsync(map)));
        EXPECT_EQ(1u, Room().Resolve<MultiPlayManager>().PlayerPipos().size());
        SyntheticInput::Strike(Key::Escape);
        Touch("OK");
        ExpectToBeHome();
    }
}

}
