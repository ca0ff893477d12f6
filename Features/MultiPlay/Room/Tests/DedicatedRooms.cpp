#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Program/DedicatedRoom.h"
#include "Features/MultiPlay/Room/Tests/RoomTest.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/World/DedicatedApi.h"
#include "Protocol/Services/MultiModeService.pb.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Lets in whoever has the word "seat".
struct SeatKeeper : Object, Network::IDedicatedApi {
    explicit SeatKeeper(const Network::MetadataProvider& headers) : headers(headers) {}

    template <class T>
    Task<Network::TrySendIndirectResponse<T>> Answer(const std::string& call, bool isGranted = true) {
        // Read before the first co_await, because the callers pass temporaries that are gone once
        // they have returned the task. Pings are left out, as they would mix with the calls whose
        // order the tests compare.
        if (call != "ping") heard.push_back(call);
        co_await NextFrame();
        // Looked up after the frame has passed, so calls already under way fail too when the
        // server goes away.
        isGranted = isGranted && !isGone;
        if (!isGranted) co_return Response<T>(RpcException(StatusCode::FailedPrecondition, "no"));
        co_return Response<T>(std::make_shared<T>(), UtcTime());
    }
    std::string Session() const {
        // Builds the headers as they would be sent now and takes the token from them. This shows
        // which seat the room has set at the moment of its call.
        return *headers.CreateHeaders({}, {}, Network::LogContext::Left).Find(Network::Metadata::SessionTokenKey);
    }

    Task<Network::PingIndirectApiResult> PingIndirectAsync() override { return Answer<Protocol::Empty>("ping"); }
    Task<Network::AuthPingIndirectApiResult> AuthPingIndirectAsync() override {
        return Answer<Protocol::Empty>("ping");
    }
    Task<Network::DediStartNewGameIndirectApiResult> DediStartNewGameIndirectAsync() override {
        return Answer<Protocol::ProtoDediStartNewGameRes>("start");
    }
    Task<Network::DediCloseRoomIndirectApiResult> DediCloseRoomIndirectAsync(int most, std::string) override {
        // Keeps the number in the text, so a test can compare it along with the call.
        return Answer<Protocol::ProtoDediCloseRoomRes>("close " + std::to_string(most));
    }
    Task<Network::OnUserConnectedIndirectApiResult> OnUserConnectedIndirectAsync(Mid mid, int) override {
        return Answer<Protocol::ProtoOnUserConnectedRes>("+" + mid.Text(), Session() == "seat");
    }
    Task<Network::OnUserDisconnectedIndirectApiResult> OnUserDisconnectedIndirectAsync(Mid mid, int) override {
        return Answer<Protocol::ProtoOnUserDisconnectedRes>("-" + mid.Text());
    }

    const Network::MetadataProvider& headers;
    std::vector<std::string> heard;
    bool isGone = false;
};

struct DedicatedRoomTest : RoomTest {
    DedicatedRoomTest() {
        Data::MultiPlaySettings settings;
        // Three minutes of life with the warning one minute before the end, so it is due after 120
        // seconds.
        settings.MultiModePlayRoomMaxMaintainTimeMin = 3;
        settings.MultiModePlayRoomKickWarningTimeMin = 1;
        container.BindValue(settings);
        container.BindSingle(headers);
        container.BindSingle<Network::IDedicatedApi>(server);
        container.BindInterfacesAndSelfSingle<DedicatedRoom>();
        container.Start();
        StartRoom();
        // The capture is evaluated once, so the room is opened a single time however often the
        // condition is asked.
        EXPECT_TRUE(StepUntil([open = TheRoom().OpenAsync()] { return open.IsCompleted(); }));
    }
    // The room still uses headers and server, which are destroyed right after this body and before
    // the base class. It therefore has to end here.
    ~DedicatedRoomTest() override { EndRoom(); }

    DedicatedRoom& TheRoom() { return container.Resolve<DedicatedRoom>(); }
    MultiPlayMembers& Members() { return container.Resolve<MultiPlayMembers>(); }
    // Much faster than the clock. The network still has its time.
    template <class Condition>
    double PassUntil(Condition condition) {
        // Returns the frame time that went by. After 600 seconds it gives up, and the large result
        // then fails the comparison in the test. One step is 0.3 seconds, so results are compared
        // with some tolerance.
        const double start = Time::UnscaledNow();
        while (!condition() && Time::UnscaledNow() < start + 600) FrameLoop::Run(0.3f);
        return Time::UnscaledNow() - start;
    }

    Network::MetadataProvider headers{[] { return ""; }, Mid("Room"), "",
                                      std::make_shared<Network::EmptyLogContextProvider>()};
    // Keeps a reference to headers, which therefore has to be declared before it.
    SeatKeeper server{headers};
};

TEST_F(DedicatedRoomTest, OnlyThoseComeInWhoHaveASeat) {
    ThinPlayer& stranger = Connect("ann", "guess");
    ASSERT_TRUE(StepUntil([&] { return stranger.IsOut; }));
    EXPECT_FALSE(stranger.IsIn());
    ThinPlayer& first = Connect("ann", "seat");
    ASSERT_TRUE(StepUntil([&] { return first.IsIn(); }));
    // He comes back before the room has missed him, and keeps his seat.
    ThinPlayer& again = Connect("ann", "seat");
    ASSERT_TRUE(StepUntil([&] { return again.IsIn() && first.IsOut; }));
    players.clear();
    ASSERT_TRUE(StepUntil([&] { return server.heard.size() == 5; }));
    // The first +ann was refused, the others were granted. There is a single -ann, although two
    // connections that were let in have ended: the one that was replaced is not reported as
    // leaving.
    EXPECT_THAT(server.heard, ElementsAre("start", "+ann", "+ann", "+ann", "-ann"));
    EXPECT_THAT(Room().PlayerPipos(), IsEmpty());
}

TEST_F(DedicatedRoomTest, LurkersHearNothingAndTakeNobodysSeat) {
    ThinPlayer& ann = Connect("ann", "seat");
    ASSERT_TRUE(StepUntil([&] { return ann.IsIn(); }));
    Engine::RoomClient lurker("127.0.0.1", network->Server()->Port(), 3000);
    int heard = 0;
    lurker.Handle<NetworkWrapMessage>([&](const NetworkWrapMessage&) { ++heard; });
    bool isLast = false;
    // Serves as an end mark. Once it has come, whatever was sent to the lurker earlier must have
    // come as well.
    lurker.Handle<LoginMessage>([&](const LoginMessage&) { isLast = true; });
    const auto isSeen = [&] { return network->Server()->Connections().size() == 2; };
    ASSERT_TRUE(StepUntil([&] { return lurker.IsConnected() && isSeen(); }));
    // Claims ann's name but brings no seat.
    lurker.Send(LoginMessage{.Mid = "ann"});
    lurker.BecomeReady();
    const RoomConnection& connection = *network->Server()->Connections().back();
    // The hit is sent after the room has noted the login, so the test covers somebody who has said
    // his name but is not in.
    ASSERT_TRUE(StepUntil([&] { return Members().FindLogin(connection) != nullptr; }));
    ann.Say(ProjectileHitMessage());
    ASSERT_TRUE(StepUntil([&] { return !ann.Heard<ProjectileHitMessage>().empty(); }));
    // All that was sent to him before comes before it.
    network->Server()->Send(connection, LoginMessage());
    ASSERT_TRUE(StepUntil([&] { return isLast; }));
    EXPECT_EQ(heard, 0);
    players.clear();
    // Ann's leaving is still reported, although the lurker had claimed the same name.
    EXPECT_TRUE(StepUntil([&] { return server.heard.back() == "-ann"; }, 5));
}

TEST_F(DedicatedRoomTest, ClosesWhenItsTimeIsOverAfterAWarning) {
    ThinPlayer& player = Connect("ann", "seat");
    ASSERT_TRUE(StepUntil([&] { return player.IsIn(); }));
    const auto isWarned = [&] { return !player.Heard<DedicatedServerNoticeTimeLimitApproachingMessage>().empty(); };
    // (3 - 1) * 60 = 120 seconds until the warning, and the remaining minute until everybody is
    // sent away.
    EXPECT_NEAR(PassUntil(isWarned), 120, 2);
    EXPECT_NEAR(PassUntil([&] { return !player.Heard<DedicatedServerKickAllUser>().empty(); }), 60, 2);
    PassUntil([&] { return TheRoom().IsClosed(); });
    // One player came, and 1 is told with the closing.
    EXPECT_EQ(server.heard.back(), "close 1");
}

TEST_F(DedicatedRoomTest, ClosesWhenNobodyIsThere) {
    // Well before the limit of 180 seconds, so being empty is a reason of its own to close.
    EXPECT_NEAR(PassUntil([&] { return TheRoom().IsClosed(); }), 61, 2);
}

TEST_F(DedicatedRoomTest, SendsItsPlayersAwayWhenTheGameServerIsGone) {
    ThinPlayer& player = Connect("ann", "seat");
    ASSERT_TRUE(StepUntil([&] { return player.IsIn(); }));
    // From here on each call fails, pings included. These are not written down, so the test looks
    // at what the player hears.
    server.isGone = true;
    EXPECT_NEAR(PassUntil([&] { return !player.Heard<DedicatedServerKickAllUser>().empty(); }), 30, 2);
}

}

}
