/*
 * Tests what a room passes on, whom it throws out and how it replaces a player who logs in again.
 * Two of the tests start from twelve players who all see each other; the third starts empty and
 * records the events of the room. Messages go out through a ThinPlayer, and the results are read
 * on both sides: from subscriptions and state at the room, and from what each client heard or
 * sees. Sending only queues work for later frames, so each check follows a wait with StepUntil.
 */
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Tests/RoomTest.h"
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Twelve come in, and see each other.
struct FullRoomTest : RoomTest {
    FullRoomTest() {
        StartRoom();
        for (int i = 1; i <= 12; ++i) Connect("player" + std::to_string(i));
        EXPECT_TRUE(StepUntil([&] {
            return std::ranges::all_of(
                players, [&](const auto& player) { return player->IsIn() && CountOthers(*player) == players.size(); });
        }));
    }

    // Goes through the ids 1 to 100 as this client knows them and counts the objects that carry a
    // player's controller. His own character is among them, so in a full room the result is 12 and
    // not 11.
    std::size_t CountOthers(const ThinPlayer& player) const {
        std::size_t count = 0;
        for (std::uint32_t id = 1; id <= 100; ++id) {
            const NetworkObject* object = player.Client.Find(id);
            count += object && object->GetComponent<MultiPlayPipoController>();
        }
        return count;
    }
    // IsOut starts as false and is set on disconnection, so a client that is still connecting
    // counts as in.
    std::size_t CountIn() const {
        return static_cast<std::size_t>(std::ranges::count(players, false, [](const auto& p) { return p->IsOut; }));
    }
};

TEST_F(FullRoomTest, EachMessageTakesItsWay) {
    std::vector<std::string> atRoom;
    const auto hear = [&](const auto&, const Mid& caster) { atRoom.push_back(caster.Text()); };
    // Declared after atRoom and hear, and so destroyed before them.
    Subscriptions subscriptions;
    subscriptions += Room().Subscribe<PipoActionMessage>(hear);
    subscriptions += Room().Subscribe<PipoTryActionMessage>(hear);
    subscriptions += Room().Subscribe<LiftBlockSyncMessage>(hear);

    PipoActionMessage hit;
    // The target shows that the content arrives whole, and not just the kind of message.
    hit.TargetMid = "player2";
    players[0]->Say(hit);
    players[1]->Say(PipoTryActionMessage());
    players[2]->Say(LiftBlockSyncMessage());
    // The three messages come over three connections, so their order at the room is open. Waiting
    // for the last player to hear the third one makes sure that the room has also sent something
    // back out.
    ASSERT_TRUE(StepUntil([&] { return atRoom.size() == 3 && !players[11]->Heard<LiftBlockSyncMessage>().empty(); }));
    EXPECT_THAT(atRoom, testing::UnorderedElementsAre("player1", "player2", "player3"));
    // The hit goes to all twelve, its sender included, and once to each. The try stays at the
    // room: atRoom has it from player2, but no client hears it.
    for (const auto& player : players) {
        const auto heard = player->Heard<PipoActionMessage>();
        ASSERT_EQ(heard.size(), 1u);
        EXPECT_EQ(heard[0].Caster, "player1");
        EXPECT_EQ(heard[0].What->TargetMid, "player2");
        EXPECT_THAT(player->Heard<PipoTryActionMessage>(), IsEmpty());
    }
}

TEST_F(FullRoomTest, ForgersAreThrownOutAndOthersNoticeNothing) {
    CommunicationMessage rule;
    rule.Type = CommunicationType::SystemMessage;
    PipoFireProjectileMessage nowhere;
    // NaN is a value that a float can carry over the wire but that is no position.
    nowhere.ProjectileState.FirePosition.x = std::numeric_limits<float>::quiet_NaN();
    const std::string endless(3'000'000, 'x');
    PipoActionMessage endlessHit;
    endlessHit.TargetMid = endless;
    // Each entry is one offence, with a name for the failure message. Most act through the forger
    // who has already joined. Those that call Connect offend while logging in and therefore add a
    // client of their own. Changing the clothes after Connect still works, because the login is
    // sent in a later frame.
    const std::pair<const char*, std::function<void(ThinPlayer&)>> forgeries[] = {
        {"ball from nowhere", [&](ThinPlayer& player) { player.Say(nowhere); }},
        {"kick", [](ThinPlayer& player) { player.Say(DedicatedServerKickAllUser()); }},
        {"lock", [](ThinPlayer& player) { player.Say(SetLockControlMessage()); }},
        {"admin", [](ThinPlayer& player) { player.Say(ChangeAdminMessage()); }},
        {"trains", [](ThinPlayer& player) { player.Say(TrainSyncMessage()); }},
        {"rule's line", [&](ThinPlayer& player) { player.Say(rule); }},
        {"foreign id", [](ThinPlayer& player) { player.SayAs("player1", PipoTryActionMessage()); }},
        {"second id", [](ThinPlayer& player) { player.Client.Send(LoginMessage{.Mid = "player1"}); }},
        {"second character", [](ThinPlayer& player) { player.Client.AskForPlayer(); }},
        {"unknown message",
         [](ThinPlayer& player) { player.Client.Send(NetworkWrapMessage{player.Mid, "System.String", {}}); }},
        {"room's id", [&](ThinPlayer&) { Connect("Room"); }},
        {"endless name", [&](ThinPlayer&) { Connect(std::string(100, 'x')); }},
        {"endless clothes", [&](ThinPlayer&) { Connect("emperor").Login.CostumeAppearanceJsonStr = endless; }},
        {"endless new clothes",
         [&](ThinPlayer& player) { player.Own<MultiPlayMypoSyncBehaviour>().SetCostumeAppearanceJson(endless); }},
        {"endless word", [&](ThinPlayer& player) { player.Say(endlessHit); }},
    };
    // The same name joins anew for each entry, so being thrown out must not keep it from coming
    // back.
    for (const auto& [what, forge] : forgeries) {
        ThinPlayer& forger = Join("forger");
        forge(forger);
        // The last client is the offender in both cases: the forger himself, or the one that the
        // entry has just connected. With a second client there are 14, and the loop below removes
        // both, back to 12.
        EXPECT_TRUE(StepUntil([&] { return players.back()->IsOut; }, 5)) << what;
        while (players.size() > 12) players.pop_back();
        // The forger's character has to be gone before the next round, or the next forger would
        // meet his own predecessor.
        ASSERT_TRUE(StepUntil([&] { return CountOthers(*players[0]) == 12; })) << what;
        // Had the room thrown out one of the twelve instead, this would be 11.
        EXPECT_EQ(CountIn(), 12u) << what;
    }
    // Throwing the sender out is not enough; his message must not have reached the others either.
    for (const auto& player : players) {
        EXPECT_THAT(player->Heard<DedicatedServerKickAllUser>(), IsEmpty());
        EXPECT_THAT(player->Heard<SetLockControlMessage>(), IsEmpty());
        EXPECT_THAT(player->Heard<PipoTryActionMessage>(), IsEmpty());
    }
    EXPECT_EQ(Room().AdminMid(), Mid("player1"));
}

TEST_F(RoomTest, WhoeverComesBackTakesTheOldOnesPlace) {
    StartRoom();
    std::vector<std::string> news;
    auto& events = container.Resolve<MultiPlayEventBus>();
    Subscriptions subscriptions;
    // Writes each event as a short word: "+" for coming, "!" for an abnormal departure, "-" for
    // another one, and a bare number for the player count.
    subscriptions += events.OnConnectPlayer.Subscribe([&](const Mid& mid) { news.push_back("+" + mid.Text()); });
    subscriptions += events.OnDisconnectPlayer.Subscribe([&](const Mid& mid, Departure departure) {
        news.push_back((departure == Departure::Abnormal ? "!" : "-") + mid.Text());
    });
    subscriptions +=
        events.OnChangedMaxPlayerConnection.Subscribe([&](int most) { news.push_back(std::to_string(most)); });
    ThinPlayer& first = Join("ann");
    Join("bob");
    EXPECT_EQ(Room().AdminMid(), Mid("ann"));
    // The old connection is still open here, so the room has two logins for one name and must
    // close the first.
    Join("ann");
    EXPECT_TRUE(StepUntil([&] { return first.IsOut; }));
    // The role went to bob when the first ann left, and the new ann does not get it back.
    EXPECT_EQ(Room().AdminMid(), Mid("bob"));
    EXPECT_EQ(Room().PlayerPipos().size(), 2u);
    // The count comes before the arrival it belongs to. On the return "!ann" precedes the second
    // "2": the old one leaves before the new one is counted, so 3 never shows up.
    EXPECT_THAT(news, ElementsAre("1", "+ann", "2", "+bob", "!ann", "2", "+ann"));
    players.clear();
    EXPECT_TRUE(StepUntil([&] { return Room().PlayerPipos().empty(); }));
    EXPECT_TRUE(Room().AdminMid().IsNullOrEmpty());
    // Seven entries from before and one departure each for bob and the second ann make 9. The
    // first ann was already out and adds nothing, and leaving reports no count.
    EXPECT_EQ(news.size(), 9u);
}

}

}
