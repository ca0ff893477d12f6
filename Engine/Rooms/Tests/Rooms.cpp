/*
 * Tests rooms with real servers and clients in one process, which talk over the loopback address.
 * Nothing moves by itself: StepUntil runs frames until a condition holds or real time runs out, so
 * a test makes a change, steps, and then compares the copies. The fixture owns the server and the
 * clients, and Join connects more of them. Objects and connections are numbered separately, and
 * the tests count on the first of each being 1.
 */
#include <chrono>
#include <numeric>
#include <random>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rooms/NetworkAnimator.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/NetworkTransform.h"
#include "Engine/Rooms/RemoteCall.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Rooms/RoomServer.h"
#include "Engine/Rooms/RoomSocket.h"
#include "Engine/Rooms/SyncCollection.h"
#include "Engine/Rooms/SyncVariable.h"
#include "Engine/Rooms/Tests/LossyLink.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Chat {
    std::string Text;
    std::optional<std::vector<std::int32_t>> Targets;

    // One template serves for writing and reading, so both ends keep the same order of fields.
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Text, Targets);
    }
};

// Its scores are the server's, its costume is its player's.
struct Scores : NetworkBehaviour {
    // Starts at 1 everywhere, so a client that first hears of a 2 has its hook called as well.
    SyncVariable<int> Round{*this, 1, &Scores::HandleRound};
    SyncDictionary<std::string, int> Points{*this};
    SyncList<int> History{*this};
    SyncSet<int> Seen{*this};

    // Packs both values into one entry: a change from 1 to 2 is heard as "12", one from 1 to 4 as
    // "14". This holds for single digits only.
    void HandleRound(const int& before, const int& now) { heard.push_back(std::to_string(before * 10 + now)); }
    void OnStartClient() override { heard.push_back("start " + std::to_string(Round)); }
    void OnStartLocalPlayer() override { heard.push_back("player"); }
    void OnStopClient() override { heard.push_back("stop"); }
    std::vector<std::string> heard;
};

struct Costume : NetworkBehaviour {
    // Turns the direction round for this behaviour alone; Scores on the same object stays with the
    // server.
    Costume() { Direction = SyncDirection::OwnerToServer; }
    SyncVariable<std::string> Hat{*this};

    void HandleCheer(int count, const std::string& text) { cheers += text + std::to_string(count); }
    // Runs at the owner, whose write to Hat then travels back to the server and on to the others.
    void HandleDress(const std::string& hat) { Hat = hat; }
    std::string cheers;
};

// Builds a machine with three states. The trigger leads to Jump from any state, while no
// transition leads to Wave, so it can only be reached by Play. Speed steers nothing and is there
// to be compared.
std::shared_ptr<AnimatorController> MakeController() {
    auto controller = std::make_shared<AnimatorController>("Walker");
    const AnimatorTransition jump{.To = "Jump", .Conditions = {{"Jump"}}};
    controller->Machine = std::make_shared<StateMachine>(
        StateMachine{.Parameters = {{"Speed"}, {"Jump", ParameterKind::Trigger}},
                     .Layers = {{.States = {{.Name = "Stand"}, {.Name = "Jump"}, {.Name = "Wave"}},
                                 .AnyStateTransitions = {jump}}}});
    return controller;
}

// The parameter types in the name match those of the handler, here an int and a string.
const RemoteCall Cheer{RunsOn::Server, "System.Void Test.Costume::Cheer(System.Int32,System.String)",
                       &Costume::HandleCheer};
const RemoteCall Dress{RunsOn::Owner, "System.Void Test.Costume::Dress(System.String)", &Costume::HandleDress};

struct RoomsTest : testing::Test {
    ~RoomsTest() override {
        // Clients go first, since one may be built on the server itself. Both must be gone before
        // the frame loop shuts down, which is why this is not left to the members' own
        // destructors.
        clients.clear();
        server.reset();
        FrameLoop::Shutdown();
    }

    template <class Condition>
    static bool StepUntil(Condition condition, int seconds = 20) {
        // The limit is real time, while each frame is told that 0.005 seconds have passed.
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
        while (!condition() && std::chrono::steady_clock::now() < limit) FrameLoop::Run(0.005f);
        // The condition is asked once more after it has held, so one with side effects must bear
        // another call and still give the same answer.
        return condition();
    }
    // Server and clients build their copies with this same method, so that components and their
    // order agree on all ends.
    static SceneObject& MakeAvatar() {
        auto& avatar = SceneObject::Create<NetworkObject>("Avatar");
        avatar.TemplateId = "Avatar";
        avatar.Owner().AddComponent<Scores>();
        avatar.Owner().AddComponent<Costume>();
        return avatar.Owner();
    }
    // Connects one client through the given port, which may be a link's, and returns without
    // waiting. The template and the handler are registered before any frame runs, so nothing can
    // arrive ahead of them. Beware of the overload: a std::uint16_t is taken as a port, an int as
    // a number of clients.
    RoomClient& Join(std::uint16_t port) {
        RoomClient& client = *clients.emplace_back(std::make_unique<RoomClient>("127.0.0.1", port, 3000));
        client.Register("Avatar", {[](Vector3, Quaternion) { return &MakeAvatar(); }, {}});
        client.Handle<Chat>([this](const Chat& chat) { ++chatCount, lastChat = chat; });
        return client;
    }
    // Adds clients and waits until both ends know of the connections, then declares them ready.
    // The server's count is compared with all clients of the fixture, so earlier ones must still
    // be connected. A failed assertion leaves only this method, not the test that called it.
    void Join(int count) {
        for (int i = 0; i < count; ++i) Join(server->Port());
        ASSERT_TRUE(StepUntil([&] { return std::ranges::all_of(clients, &RoomClient::IsConnected); }));
        ASSERT_TRUE(StepUntil([&] { return server->Connections().size() == clients.size(); }));
        for (const auto& client : clients) client->BecomeReady();
    }
    template <class T>
    static T& Find(const RoomClient& client, std::uint32_t id) {
        // The object must have arrived at the client already, since neither lookup is checked.
        // Callers wait for client.Find(id) first.
        return *client.Find(id)->GetComponent<T>();
    }

    std::unique_ptr<RoomServer> server = std::make_unique<RoomServer>(0, 32, 1000);
    std::vector<std::unique_ptr<RoomClient>> clients;
    int chatCount = 0;
    Chat lastChat;
};

// Fifteen clients follow the changes one by one and a sixteenth joins in the middle of them; all
// must end up alike. The history goes from 0, 1, 2 to 0, 2 by the removal, to 0, 2, 4 by the late
// addition and to 8, 2, 4 by the last write.
TEST_F(RoomsTest, SixteenClientsSeeTheSame) {
    SceneObject& avatar = MakeAvatar();
    auto& scores = *avatar.GetComponent<Scores>();
    // Set before the spawn, so clients can only learn of it from the full state.
    scores.Points.Set("early", 1);
    server->Spawn(*avatar.GetComponent<NetworkObject>());
    Join(15);
    ASSERT_TRUE(StepUntil([&] { return std::ranges::all_of(clients, [](auto& client) { return client->Find(1); }); }));
    scores.Round = 2;
    scores.Points.Set("Kim", 5);
    scores.Points.Set("Kim", 7);
    scores.Points.Remove("early");
    for (int i = 0; i < 3; ++i) scores.History.Add(i);
    scores.History.RemoveAt(1);
    scores.Seen.Add(9);
    // Changes that are still on their way must not reach a newcomer twice.
    RoomClient& late = Join(server->Port());
    ASSERT_TRUE(StepUntil([&] { return late.IsConnected(); }));
    // Falls between connecting and becoming ready, so the newcomer must get it with the full
    // state, and just once. A second helping would leave an extra 4 in its history.
    scores.History.Add(4);
    late.BecomeReady();
    scores.History.Set(0, 8);

    const auto hasSettled = [&](const auto& client) {
        return client->Find(1) && Find<Scores>(*client, 1).History.Items() == std::vector{8, 2, 4};
    };
    ASSERT_TRUE(StepUntil([&] { return std::ranges::all_of(clients, hasSettled); }));
    for (const auto& client : clients) {
        const auto& seen = Find<Scores>(*client, 1);
        EXPECT_EQ(seen.Round, 2);
        EXPECT_EQ(seen.Points.Entries(), scores.Points.Entries());
        EXPECT_TRUE(seen.Seen.Contains(9));
        const bool isLate = client.get() == &late;
        // The early ones start with a round of 1 and hear of the 2 later. The late one reads the 2
        // before it starts, so its hook comes first and the start already shows the new round.
        EXPECT_THAT(seen.heard, isLate ? ElementsAre("12", "start 2") : ElementsAre("start 1", "12"));
    }
    Destroy(&avatar);
    EXPECT_TRUE(StepUntil([&] { return std::ranges::none_of(clients, [](auto& client) { return client->Find(1); }); }));
    // Objects that never woke go as well.
    SceneObject& sleeper = SceneObject::Create("Sleeper");
    // Inactive before the components are added, so they are not woken. They are the same ones in
    // the same order as in MakeAvatar, because the clients build their copy from that.
    sleeper.SetActive(false);
    sleeper.AddComponent<NetworkObject>().TemplateId = "Avatar";
    sleeper.AddComponent<Scores>();
    sleeper.AddComponent<Costume>();
    server->Spawn(*sleeper.GetComponent<NetworkObject>());
    ASSERT_TRUE(StepUntil([&] { return late.Find(2); }));
    Destroy(&sleeper);
    EXPECT_TRUE(StepUntil([&] { return !late.Find(2); }));
}

// Writes to the same place are merged until something else comes between them. A hundred writes to
// place 2 are heard as one with 99. After the removal the same element is at place 1, and the
// write of 7 is heard separately, because merging it across the removal would mix up the places.
TEST_F(RoomsTest, ClientsHearOnlyTheLastOfManyChanges) {
    SceneObject& avatar = MakeAvatar();
    auto& history = avatar.GetComponent<Scores>()->History;
    for (int i = 0; i < 3; ++i) history.Add(i);
    server->Spawn(*avatar.GetComponent<NetworkObject>());
    Join(1);
    ASSERT_TRUE(StepUntil([&] { return clients[0]->Find(1); }));
    std::vector<std::pair<int, int>> heard;
    const Subscription changes =
        Find<Scores>(*clients[0], 1).History.Changed.Subscribe([&](SyncOperation, int place, int value) {
            heard.emplace_back(place, value);
        });
    // No frame runs from here to the last change, so all of them are sent together.
    for (int i = 0; i < 100; ++i) history.Set(2, i);
    history.RemoveAt(0);
    history.Set(1, 7);
    ASSERT_TRUE(StepUntil([&] { return heard.size() >= 3; }));
    EXPECT_THAT(heard, ElementsAre(std::pair(2, 99), std::pair(0, 0), std::pair(1, 7)));
}

// There are three copies of one player: the owner's, the other client's and the server's, called
// own, seen and truth.
TEST_F(RoomsTest, OwnersWriteTheirOwnAndCallTheServer) {
    const Subscription players = server->PlayerWanted.Subscribe([&](RoomConnection& connection) {
        server->SetPlayer(connection, *MakeAvatar().GetComponent<NetworkObject>());
    });
    Join(2);
    clients[0]->AskForPlayer();
    ASSERT_TRUE(StepUntil([&] { return clients[0]->Player() && clients[1]->Find(1); }));
    auto& own = *clients[0]->Player()->GetComponent<Costume>();
    auto& seen = Find<Costume>(*clients[1], 1);
    // The start as a client comes before the start as the local player.
    EXPECT_THAT(own.GetComponent<Scores>()->heard, ElementsAre("start 1", "player"));
    EXPECT_TRUE(own.IsLocalPlayer());
    EXPECT_FALSE(seen.IsOwned());
    own.Hat = "crown";
    // The crown reaches the other client by way of the server, which marks what it reads from an
    // owner dirty again.
    ASSERT_TRUE(StepUntil([&] { return seen.Hat.Get() == "crown"; }));

    // This 1 is the number of the connection, not of the object.
    auto& truth = *server->Find(1)->Player()->GetComponent<Costume>();
    Cheer(own, 3, "hey");
    ASSERT_TRUE(StepUntil([&] { return truth.cheers == "hey3"; }));
    // This client does not own the avatar, so its call must not run. The helmet's way from the
    // server to the owner and back out to the other client gives it time to arrive before the
    // cheers are compared.
    Cheer(seen, 4, "no");
    Dress(truth, "helmet");
    ASSERT_TRUE(StepUntil([&] { return seen.Hat.Get() == "helmet"; }));
    EXPECT_EQ(truth.cheers, "hey3");
}

TEST_F(RoomsTest, ALargeMessageArrivesWhole) {
    Join(1);
    Chat chat{std::string(1 << 20, 'x'), std::vector<std::int32_t>{1, 2}};
    // Changes every 97th letter, so that pieces put together in the wrong order would show: place
    // 0 becomes 'a', place 97 becomes 't', as 97 % 26 is 19.
    for (std::size_t i = 0; i < chat.Text.size(); i += 97) chat.Text[i] = static_cast<char>('a' + i % 26);
    // The server must know that the client is ready, or the message would not be meant for it.
    ASSERT_TRUE(StepUntil([&] { return server->Connections()[0]->IsReady(); }));
    server->SendToReady(chat);
    ASSERT_TRUE(StepUntil([&] { return chatCount == 1; }));
    // Compared outside the macro, which would otherwise print a megabyte on failure.
    EXPECT_TRUE(lastChat.Text == chat.Text);
    EXPECT_EQ(lastChat.Targets, chat.Targets);
    // Five megabytes are refused at the sender, before anything goes out.
    EXPECT_THROW(server->SendToReady(Chat{std::string(5 << 20, 'x'), {}}), ArgumentException);
}

// Covers both ways to go: a client that is destroyed, and one whose packets just stop in both
// directions while it still runs.
TEST_F(RoomsTest, AClientThatDiesIsNoticed) {
    std::vector<int> gone;
    const Subscription subscription =
        server->Disconnected.Subscribe([&](RoomConnection& connection) { gone.push_back(connection.Id()); });
    Join(2);
    clients.erase(clients.begin());
    ASSERT_TRUE(StepUntil([&] { return gone.size() == 1; }));
    // This one says nothing at all any more.
    LossyLink link(server->Port(), {});
    RoomClient& cut = Join(link.Port());
    // The two are the one left from before and the one behind the link.
    ASSERT_TRUE(StepUntil([&] { return cut.IsConnected() && server->Connections().size() == 2; }));
    link.Cut();
    ASSERT_TRUE(StepUntil([&] { return gone.size() == 2; }));
    EXPECT_EQ(server->Connections().size(), 1u);
}

// Sends 3000 random packets to the server and reconnects whenever it is thrown out. Afterwards the
// server must still serve the proper client, and neither its objects nor its handlers may have
// been touched.
TEST_F(RoomsTest, NonsenseHarmsNobodyElse) {
    SceneObject& avatar = MakeAvatar();
    server->Spawn(*avatar.GetComponent<NetworkObject>());
    Join(1);
    int handled = 0;
    server->Handle<Chat>([&](RoomConnection&, const Chat&) { ++handled; });
    std::vector<std::string> logged;
    const Log::Listener listener([&](const LogLine& line) { logged.push_back(line.Text); });
    // A fixed seed, so that a failure can be repeated.
    std::mt19937 random(4711);
    // Limits up to 256 fit the byte that is returned; a higher one would wrap around.
    const auto below = [&](unsigned limit) { return static_cast<std::uint8_t>(random() % limit); };
    int opened = 0;
    std::unique_ptr<RoomSocket> attacker;
    for (int i = 0; i < 3000; ++i) {
        std::vector<std::uint8_t> packet(below(60));
        for (auto& byte : packet) byte = below(256);
        // An empty packet is among the cases, and it has no first byte to write to.
        if (!packet.empty()) packet[0] = below(12);
        if (!attacker) attacker = RoomSocket::Connect("127.0.0.1", server->Port(), 1000), ++opened;
        attacker->Send(1, packet);
        attacker->Flush();
        // No frames run in this loop, so both ends are made to receive by hand.
        server->Receive();
        // Or it would count as dead by now.
        clients[0]->Receive();
        // The reset happens inside the loop, so the pointer is checked before each further event.
        while (const auto event = attacker ? attacker->Receive() : std::nullopt) {
            if (event->Kind == RoomEventKind::Disconnected) attacker.reset();
        }
    }
    EXPECT_GT(opened, 10);
    EXPECT_THAT(logged, Contains(HasSubstr("is closed")));
    clients[0]->Send(Chat{"still here", {}});
    // Exactly one, so none of the random packets may have passed for a chat.
    EXPECT_TRUE(StepUntil([&] { return handled == 1; }));
    EXPECT_EQ(avatar.GetComponent<Scores>()->Round, 1);
}

// Uses bare sockets, without a server or client around them. One end sends while the other does
// not receive, until more than the allowed amount is waiting; then both ends must hear of the end.
TEST_F(RoomsTest, WhoTakesNothingIsCutOffBeforeTheMemoryIsFull) {
    const auto listening = RoomSocket::Listen(0, 1, 60'000);
    const auto lazy = RoomSocket::Connect("127.0.0.1", listening->Port(), 60'000);
    const auto hearsOfTheEnd = [](RoomSocket& socket) {
        bool isOver = false;
        return StepUntil([&] {
            while (const auto event = socket.Receive()) isOver |= event->Kind == RoomEventKind::Disconnected;
            return isOver;
        });
    };
    // Neither socket is driven by the frame loop, so they take turns here until they have met.
    for (int i = 0; i < 100; ++i) lazy->Receive(), listening->Receive();
    const std::vector<std::uint8_t> data(RoomSocket::LargestMessage);
    // The sum is checked before each message, so the last one goes past the limit.
    for (std::size_t sent = 0; sent <= RoomSocket::MostWaiting; sent += data.size()) listening->Send(1, data);
    listening->Flush();
    EXPECT_TRUE(hearsOfTheEnd(*lazy));
    EXPECT_TRUE(hearsOfTheEnd(*listening));
}

// Numbers from 0 to 399 cross a link that loses one packet in twenty and delays the others by 100
// milliseconds. Comparing the whole list shows a gap, a repeat or a swap alike.
TEST_F(RoomsTest, EverythingArrivesInOrderOverABadLink) {
    LossyLink link(server->Port(), {.Loss = 0.05f, .Delay = std::chrono::milliseconds(100)});
    Join(link.Port());
    ASSERT_TRUE(StepUntil([&] { return clients[0]->IsConnected(); }));
    std::vector<std::int32_t> received;
    server->Handle<Chat>([&](RoomConnection&, const Chat& chat) { received.push_back(chat.Targets->front()); });
    std::vector<std::int32_t> sent(400);
    std::iota(sent.begin(), sent.end(), 0);
    for (const std::int32_t number : sent) {
        clients[0]->Send(Chat{std::string(300, 'x'), std::vector{number}});
        // Spreads the messages over forty frames instead of sending them all in one.
        if (number % 10 == 0) FrameLoop::Run(0.005f);
    }
    ASSERT_TRUE(StepUntil([&] { return received.size() == sent.size(); }));
    EXPECT_EQ(received, sent);
    // Makes sure that the link really dropped something, or the test would prove nothing.
    EXPECT_GT(link.LostCount(), 0);
}

TEST_F(RoomsTest, APoorLinkIsNotALostOne) {
    // Replaced before the link asks for the port, and before anyone has joined.
    server = std::make_unique<RoomServer>(0, 32, 3000);
    LossyLink link(server->Port(), {.Delay = std::chrono::milliseconds(20)});
    Join(link.Port());
    ASSERT_TRUE(StepUntil([&] { return clients[0]->IsConnected() && !server->Connections().empty(); }));
    int sent = 0, received = 0;
    server->Handle<Chat>([&](RoomConnection&, const Chat&) { ++received; });
    // Only now, so that connecting is not hampered by the losses.
    link.Lose(0.4f);
    const double start = Time::RealNow();
    // Success is that nothing happens: the condition holds only if either end gives up, so the
    // full four seconds pass.
    EXPECT_FALSE(StepUntil(
        [&] {
            // Keeps to twenty messages a second, however long the frames take. After 0.12 seconds
            // three have been sent, those due at 0, 0.05 and 0.1.
            for (; Time::RealNow() > start + sent * 0.05; ++sent) clients[0]->Send(Chat());
            return !clients[0]->IsConnected() || server->Connections().empty();
        },
        4));
    // Nothing more is sent from here on, but the link stays as bad as it was, so the missing ones
    // must get through by being repeated.
    EXPECT_TRUE(StepUntil([&] { return received == sent; }, 10)) << sent - received;
}

// The client is built on the server and shares its objects, so there is one avatar and no copy.
TEST_F(RoomsTest, AHostSharesItsObjectsWithItsOwnClient) {
    clients.push_back(std::make_unique<RoomClient>(*server));
    RoomClient& local = *clients[0];
    SceneObject& avatar = MakeAvatar();
    auto& scores = *avatar.GetComponent<Scores>();
    ASSERT_TRUE(StepUntil([&] { return local.IsConnected(); }));
    local.BecomeReady();
    FrameLoop::Run(0.01f);
    server->SetPlayer(*server->Find(RoomConnection::Local), *avatar.GetComponent<NetworkObject>());
    ASSERT_TRUE(StepUntil([&] { return local.Player() != nullptr; }));
    EXPECT_EQ(&local.Player()->Owner(), &avatar);
    scores.Round = 4;
    // The hook has run within the assignment, before any frame, because this is a host.
    EXPECT_THAT(scores.heard, ElementsAre("start 1", "player", "14"));
    FrameLoop::Run(0.01f);
    // The frame in between must not bring back an older value.
    EXPECT_EQ(scores.Round, 4);
    local.DestroyObjects();
    EXPECT_EQ(scores.heard.back(), "stop");
    // The client lets go of the object and reports the stop, but the object belongs to the server
    // and lives on.
    EXPECT_TRUE(avatar.IsAlive());
    // Whoever is just talking to the connection can go on.
    RoomConnection& connection = *server->Find(RoomConnection::Local);
    server->Disconnect(connection);
    // The connection and its player outlast the call; they are cleared away only in later frames.
    EXPECT_EQ(connection.Player(), avatar.GetComponent<NetworkObject>());
    EXPECT_TRUE(StepUntil([&] { return !local.IsConnected() && server->Connections().empty(); }));
}

TEST_F(RoomsTest, ClientsKnowTheServersTimeAndItNeverGoesBack) {
    // A client that has not heard from the server yet says 0. It is removed again, so that the
    // next one is clients[0].
    EXPECT_EQ(Join(server->Port()).Time(), 0);
    clients.clear();
    Join(1);
    ASSERT_TRUE(StepUntil([&] { return clients[0]->Time() > 0; }));
    // Both ends run in this process, so the server's time can be compared with the local clock.
    EXPECT_NEAR(clients[0]->Time(), Time::UnscaledNow(), 0.1);
    double last = 0;
    for (int i = 0; i < 300; ++i) {
        FrameLoop::Run(0.002f);
        // Standing still is allowed, going back is not.
        ASSERT_GE(clients[0]->Time(), last);
        last = clients[0]->Time();
    }
}

// The owner changes its transform and animator, and the copy at the other client must follow.
TEST_F(RoomsTest, OthersFollowHowAPlayerMovesAndWhatItsAnimatorDoes) {
    const auto makeWalker = [] {
        auto& walker = SceneObject::Create<NetworkObject>("Walker");
        walker.TemplateId = "Walker";
        walker.Owner().AddComponent<NetworkTransform>();
        walker.Owner().AddComponent<Animator>().SetController(MakeController());
        walker.Owner().AddComponent<NetworkAnimator>();
        return &walker.Owner();
    };
    const Subscription players = server->PlayerWanted.Subscribe([&](RoomConnection& connection) {
        server->SetPlayer(connection, *makeWalker()->GetComponent<NetworkObject>());
    });
    Join(2);
    // Must come before the player is asked for, or the clients could not build a Walker when it is
    // spawned.
    for (const auto& client : clients) client->Register("Walker", {[&](auto...) { return makeWalker(); }, {}});
    clients[0]->AskForPlayer();
    ASSERT_TRUE(StepUntil([&] { return clients[0]->Player() && clients[1]->Find(1); }));
    SceneObject& own = clients[0]->Player()->Owner();
    SceneObject& seen = clients[1]->Find(1)->Owner();
    own.GetTransform().SetPositionAndRotation({3, 0, 4}, Quaternion::Euler(0, 90, 0));
    own.GetComponent<Animator>()->SetFloat("Speed", 2.5f);
    // Set through the network component, while the speed is set on the animator itself and found
    // there.
    own.GetComponent<NetworkAnimator>()->SetTrigger("Jump");
    EXPECT_TRUE(StepUntil([&] { return Distance(seen.GetTransform().Position(), {3, 0, 4}) < 0.01f; }));
    EXPECT_NEAR(seen.GetTransform().EulerAngles().y, 90, 1);
    // 2.5 has an exact float form, so the comparison needs no tolerance.
    EXPECT_TRUE(StepUntil([&] { return seen.GetComponent<Animator>()->GetFloat("Speed") == 2.5f; }));
    for (const SceneObject* walker : {&own, &seen}) {
        EXPECT_EQ(walker->GetComponent<Animator>()->CurrentState().ShortNameHash, Animator::NameToHash("Jump"));
    }
    // No parameter leads there, nor back to its beginning.
    const auto seenState = [&] { return seen.GetComponent<Animator>()->CurrentState(); };
    own.GetComponent<Animator>()->Play("Wave");
    EXPECT_TRUE(StepUntil([&] { return seenState().ShortNameHash == Animator::NameToHash("Wave"); }));
    ASSERT_TRUE(StepUntil([&] { return seenState().NormalizedTime > 2; }));
    own.GetComponent<Animator>()->Play("Wave");
    // The state is already Wave, so only its time can tell of the restart. Without one it would go
    // on rising from 2 and never come below 1.
    EXPECT_TRUE(StepUntil([&] { return seenState().NormalizedTime < 1; }, 1));
}

// Stops as soon as the other end is gone.
struct Manager : RoomManager {
    void OnStartServer() override { heard.push_back("server"); }
    void OnServerError(RoomError, const std::string&) override { heard.push_back("nonsense"), Stop(); }
    void OnClientConnect() override { heard.push_back("connected"); }
    void OnClientDisconnect() override {
        // The manager still counts as connected here if it ever was, which tells a lost server
        // from one that was never reached.
        heard.push_back(IsClientConnected() ? "lost" : "not found");
        Stop();
    }
    void OnClientError(RoomError error, const std::string&) override {
        heard.push_back(error == RoomError::Timeout ? "timeout" : "no host");
    }
    std::vector<std::string> heard;
};

// Stop is called from inside the manager's own callbacks, and it must be possible to start again
// afterwards. One manager goes through an unknown host, a port where nobody answers, a server that
// disconnects it, and finally being a host.
TEST_F(RoomsTest, ManagersMayStopWhenTheyHearOfTheEnd) {
    auto& manager = SceneObject::Create<Manager>("Client");
    manager.NetworkAddress = "no such host";
    manager.StartClient();
    manager.NetworkAddress = "127.0.0.1";
    manager.Port = 1;
    manager.TimeoutMilliseconds = 200;
    // Possible without a stop in between: the unknown host is reported as an error but not as a
    // disconnect, so "not found" is heard only once, after the timeout.
    manager.StartClient();
    EXPECT_EQ(RoomManager::Running(), &manager);
    ASSERT_TRUE(StepUntil([&] { return !manager.IsClientActive(); }));
    EXPECT_EQ(RoomManager::Running(), nullptr);
    manager.Port = server->Port();
    manager.StartClient();
    ASSERT_TRUE(StepUntil([&] { return manager.IsClientConnected() && !server->Connections().empty(); }));
    server->Disconnect(*server->Connections()[0]);
    ASSERT_TRUE(StepUntil([&] { return !manager.IsClientActive(); }));
    EXPECT_THAT(manager.heard, ElementsAre("no host", "timeout", "not found", "connected", "lost"));

    manager.Port = 0;
    manager.StartHost();
    ASSERT_TRUE(StepUntil([&] { return manager.IsClientConnected(); }));
    SceneObject& avatar = MakeAvatar();
    avatar.GetComponent<Scores>()->Round = 3;
    // The avatar was never spawned, so there is no start before the hook's entry.
    EXPECT_THAT(avatar.GetComponent<Scores>()->heard, ElementsAre("13"));
    const auto attacker = RoomSocket::Connect("127.0.0.1", manager.Server()->Port(), 1000);
    // Sends the same bad byte each frame until the error handler has stopped the host from within.
    EXPECT_TRUE(StepUntil([&] {
        attacker->Receive();
        attacker->Send(1, std::vector<std::uint8_t>{99});
        return !manager.IsServerActive();
    }));
    EXPECT_EQ(manager.heard.back(), "nonsense");
}

}

}
