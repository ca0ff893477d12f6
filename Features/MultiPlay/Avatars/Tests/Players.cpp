/*
 * Tests what the host sees and what the others hear when characters punch, throw, disguise
 * themselves, touch things, collide or obey the rules. A test sets up the map, calls Play, lets
 * thin players join at places reckoned from the host's position, and then acts. As news travels
 * between host and players, results are awaited with StepUntil and not read at once. What went out
 * to the room is read from the messages that a thin player has heard.
 */
#include "Engine/Physics/Collider.h"
#include "Features/MultiPlay/Avatars/Hits/MultiPlayPipoCollisionBehaviour.h"
#include "Features/MultiPlay/Avatars/Tests/FiguresTest.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using InputType = CharacterControllerInput::InputType;

// The host builds from the full templates and the thin players from the bare ones. They meet in
// one room, so both must agree on the ids and on the order of the behaviours.
TEST_F(FiguresTest, TemplatesHaveTheBehavioursOfTheRoomInItsOrder) {
    const auto list = [](const SceneObject& object) {
        std::string names;
        for (const NetworkBehaviour* behaviour : object.GetComponent<NetworkObject>()->Behaviours())
            names += behaviour->Class().Name + " ";
        return object.GetComponent<NetworkObject>()->TemplateId + ": " + names;
    };
    EXPECT_EQ(list(*templates.Pipo), list(*bare.Pipo));
    EXPECT_EQ(list(*templates.RoomObject), list(*bare.RoomObject));
}

std::vector<std::string> WhoWasHit(const ThinPlayer& player) {
    std::vector<std::string> hit;
    for (const auto& word : player.Heard<PipoActionMessage>()) hit.push_back(word.What->TargetMid);
    // Sorted, so that the order in which the hits arrive does not matter. Duplicates stay in, and
    // a player hit twice would show.
    std::ranges::sort(hit);
    return hit;
}

TEST_F(FiguresTest, PunchesHitWhoeverStandsCloseAndInTheOpen) {
    Play();
    const Vector3 own = Own()->GetTransform().Position(), ahead = Own()->GetTransform().Forward();
    const Vector3 side = Own()->GetTransform().Right();
    // Two are to be hit: ann 2.5 ahead and bob 3 to the side. Of the others, far is about 4.9 away
    // (the root of 4.5 squared plus 2 squared), back is as near as bob but behind, and hidden has
    // the wall before him.
    ThinPlayer& ann = JoinAt("ann", own + ahead * 2.5f);
    JoinAt("bob", own + side * 3);
    JoinAt("far", own + ahead * 4.5f + side * 2);
    JoinAt("back", own - ahead * 3);
    JoinAt("hidden", own - side * 3.5f);
    auto& wall = SceneObject::Create<BoxCollider>("Wall");
    wall.SetSize({0.5f, 8, 2});
    // Turned with the character, so that the thin side of 0.5 lies along the way to the hidden
    // one, and 2 away, between the two.
    wall.GetTransform().SetPositionAndRotation(own - side * 2, Own()->GetTransform().Rotation());
    Press(InputType::Action);
    ASSERT_TRUE(StepUntil([&] { return WhoWasHit(ann).size() >= 2; }));
    // Waits on after the second hit, since a wrong third one might come late.
    EXPECT_FALSE(StepUntil([&] { return WhoWasHit(ann).size() > 2; }, 1));
    EXPECT_THAT(WhoWasHit(ann), ElementsAre("ann", "bob"));
}

TEST_F(FiguresTest, ThrownBallsBurstWhereTheyLandButSpareTeamMates) {
    // The settings are for Team1. The foe alone is moved to Team2 below, so the rule about team
    // mates applies to the friend.
    Set("Team1/Action", "RangeAttack");
    Set("Team1/ActionToTeammate", "Disabled");
    Set("General/ProjectileAimDirection", "PipoDirection");
    Play();
    const Vector3 own = Own()->GetTransform().Position(), ahead = Own()->GetTransform().Forward();
    // The ball is expected to come down 28 ahead. The friend stands 2 to the right of that spot,
    // the foe 2 to the left and the watcher 4 to the left, so the burst has to choose among them
    // by team and by state.
    const Vector3 landing = own + ahead * 28, side = Own()->GetTransform().Right() * 2;
    ThinPlayer& friendly = JoinAt("friend", landing + side);
    JoinAt("foe", landing - side);
    Figure("foe")->ChangeTeamType(Team::Team2);
    JoinAt("watcher", landing - side * 2)
        .Own<MultiPlayMypoSyncBehaviour>()
        .SetPropAppearanceKey(MultiPlayMypoSyncBehaviour::Observer);
    // The watcher's state is set on his own client. The throw must wait until the host knows it,
    // or he would still count as an ordinary player.
    ASSERT_TRUE(StepUntil([&] {
        return Figure("watcher")->GetComponent<MultiPlayMypoSyncBehaviour>()->PropAppearanceKey() ==
               MultiPlayMypoSyncBehaviour::Observer;
    }));
    // They have pushed him aside when they came.
    Own()->GetTransform().SetPosition(own);
    Press(InputType::Action);
    ASSERT_TRUE(StepUntil([&] { return !WhoWasHit(friendly).empty(); }));
    EXPECT_THAT(WhoWasHit(friendly), ElementsAre("foe"));
    EXPECT_EQ(friendly.Heard<PipoFireProjectileMessage>().size(), 1u);
    const auto blasts = friendly.Heard<ProjectileHitMessage>();
    // Must be an ASSERT, because the next check reads the first element.
    ASSERT_EQ(blasts.size(), 1u);
    EXPECT_LT(Distance(blasts[0].What->ExplosionPoint, landing), 2);
}

TEST_F(FiguresTest, BallsThatCanLandNowhereVanish) {
    Play();
    ThinPlayer& ann = JoinAt("ann", Own()->GetTransform().Position() + Vector3{6, 0, 0});
    PipoFireProjectileMessage forged;
    // Starts 50 below the ground and flies straight down, so there is nothing for it to land on.
    forged.ProjectileState.FirePosition = {48, -50, 48};
    forged.ProjectileState.FireDirection = Vector3::Down;
    ann.Say(forged);
    const auto count = [] {
        const SceneObject* root = Scenes::FindObject("Projectile Root");
        // While there is no root yet the count is -1, which keeps that apart from a root whose
        // balls are all gone.
        return root ? root->GetTransform().ChildCount() : -1;
    };
    ASSERT_TRUE(StepUntil([&] { return count() == 1; }));
    // Up to 1000 frames of 0.05, which is 50 seconds of play, but it stops as soon as the ball is
    // gone. The root itself has to remain, as the count must be 0 and not -1.
    for (int i = 0; i < 1000 && count() > 0; ++i) FrameLoop::Run(0.05f);
    EXPECT_EQ(0, count());
}

TEST_F(FiguresTest, OnlyTheLastDisguiseIsSeen) {
    Play();
    ThinPlayer& ann = JoinAt("ann", Own()->GetTransform().Position() + Vector3{6, 0, 0});
    SceneObject& figure = Figure("ann")->Owner();
    const SceneObject& body = figure.GetTransform().Find("Puppet")->Owner();
    const auto things = [&] {
        std::string names;
        for (int i = 0; i < figure.GetTransform().ChildCount(); ++i) {
            const std::string& name = figure.GetTransform().GetChild(i).Name();
            // Disguises are the children whose names begin with a digit, so parts such as Puppet
            // are left out. The cast is needed because isdigit is undefined for negative values.
            if (std::isdigit(static_cast<unsigned char>(name[0]))) names += name + " ";
        }
        return names;
    };
    auto& state = ann.Own<MultiPlayMypoSyncBehaviour>();
    EXPECT_TRUE(body.IsActiveSelf());
    // Three disguises follow each other with one short frame between them, so an earlier one may
    // still be on its way when the next is asked for. Just that of key 3, whose thing is named 12,
    // may remain.
    for (const int key : {1, 2, 3}) {
        state.SetPropAppearanceKey(key);
        FrameLoop::Run(0.02f);
    }
    ASSERT_TRUE(StepUntil([&] { return things() == "12 "; })) << things();
    EXPECT_FALSE(body.IsActiveSelf());
    EXPECT_FALSE(figure.GetComponent<CharacterMotor>()->IsEnabled());
    state.SetPropAppearanceKey(MultiPlayMypoSyncBehaviour::OwnPipo);
    ASSERT_TRUE(StepUntil([&] { return body.IsActiveSelf(); }));
    // One frame more, as the body may be back before the thing is gone.
    FrameLoop::Run(0.02f);
    EXPECT_EQ(things(), "");
}

TEST_F(FiguresTest, WhoeverTouchesAThingTellsTheRoomAndLeavesItWhenHeGoes) {
    // Moved 12 away from the start before Play, so that he does not touch it until the test puts
    // him there.
    map.Scenes[0].Instances[0].Position = {60, 0, 48};
    // Declared before the subscription that writes to it, and so destroyed after it.
    std::vector<std::string> events;
    Play();
    const Subscription touches =
        Room().Subscribe<PipoTriggerEventMessage>([&](const PipoTriggerEventMessage& message, const Mid& caster) {
            // An entry is the sign, the id of the thing and the player, as in +1Room.
            events.push_back((message.Event == TriggerEvent::Enter ? "+" : "-") + std::to_string(message.InstanceId) +
                             caster.Text());
        });
    bool hasActed = false;
    const Subscription acts = Room().Subscribe<PipoTryActionMessage>([&](const auto&, const Mid&) { hasActed = true; });
    Own()->GetTransform().SetPosition({60, 0.1f, 48});
    ASSERT_TRUE(StepUntil([&] { return !events.empty(); }));
    Own()->GetTransform().SetPosition({48, 0.1f, 48});
    ASSERT_TRUE(StepUntil([&] { return events.size() == 2; }));
    ThinPlayer& ann = JoinAt("ann", {60, 0.1f, 48});
    // This fills the register without sending the message of a touch, so there is no +1ann in the
    // list at the end.
    MultiPlayMypoSyncBehaviour::RegisterTriggerOnServer(ann.Own<MultiPlayMypoSyncBehaviour>(), 0, 1, true);
    // Sent after the entry as a mark. Once the host has heard it, her touch should be known there
    // too, and she can be taken away.
    ann.Say(PipoTryActionMessage());
    ASSERT_TRUE(StepUntil([&] { return hasActed; }));
    // Destroys ann, so her reference is dead from here on. The third event can no longer come from
    // her; the room tells it from the register.
    players.clear();
    ASSERT_TRUE(StepUntil([&] { return events.size() == 3; }));
    EXPECT_THAT(events, ElementsAre("+1Room", "-1Room", "-1ann"));
}

TEST_F(FiguresTest, CharactersOnOneSpotPushEachOtherAway) {
    Play();
    const Vector3 start = Own()->GetTransform().Position();
    // On the same spot there is no way from one to the other, so the direction has to come from
    // the hash of the host's id.
    JoinAt("ann", start);
    EXPECT_TRUE(StepUntil([&] {
        const Vector3 way = Own()->GetTransform().Position() - Figure("ann")->GetTransform().Position();
        return way.Length() > 1.6f && Own()->IsGrounded();
    }));
    // The push must be level. Neither may he climb onto the other.
    EXPECT_LT(std::abs(Own()->GetTransform().Position().y - start.y), 0.1f);
}

TEST_F(FiguresTest, RulesActOnThePlayersWhomTheyName) {
    Play();
    // Puts the one target into the message and sends it from the host. Then it runs five frames of
    // 0.02, a tenth of a second, so that the order has been carried out when the checks follow.
    const auto tell = [&]<class Message>(Message message, const std::string& target) {
        message.Targets = {target};
        Room().SendNetworkMessage(std::make_shared<Message>(message));
        StepUntil([] { return false; }, 0);
        for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
    };
    auto& lock = container.Resolve<CharacterControllerLock>();
    SetLockControlMessage locking;
    locking.Value = true;
    // An order for somebody else must leave the host's controls free. Nobody named ann has joined
    // here.
    tell(locking, "ann");
    EXPECT_FALSE(lock.Locked());
    tell(locking, "Room");
    // Told twice on purpose. The repetition must not count, or the single order to unlock below
    // would not free him.
    tell(locking, "Room");
    EXPECT_TRUE(lock.Locked());
    locking.Value = false;
    tell(locking, "Room");
    EXPECT_FALSE(lock.Locked());

    MypoUpdateTransformMessage moving;
    moving.Transform.Position = {70, 3, 20};
    tell(moving, "Room");
    // He is put 3 up and may fall, so the check is against the ground below with room for the
    // height. His starting place is about 36 away and could not pass.
    EXPECT_LT(Distance(Own()->GetTransform().Position(), {70, 0, 20}), 4);
    UpdateMypoScaleMessage growing;
    growing.ScalePercent = 200;
    tell(growing, "Room");
    // 200 percent is a scale of 2 on each axis.
    EXPECT_TRUE(StepUntil([&] { return Own()->GetTransform().LocalScale() == Vector3::One * 2; }));
    // Begins with a value other than None, so that the last check can pass only if the event has
    // come.
    auto button = PlayerActionType::MeleeAttack;
    const Subscription buttons = container.Resolve<PipoControlModeEventBus>().OnChangeControlPanel.Subscribe(
        [&](PlayerActionType action, EnabledType, float) { button = action; });
    MypoUpdatePropSkinMessage watching;
    watching.PropAppearanceKey = MultiPlayMypoSyncBehaviour::Observer;
    tell(watching, "Room");
    // As an observer he shows the watcher in place of his body, and his action button is taken
    // away.
    EXPECT_TRUE(Own()->GetTransform().Find("Watcher")->Owner().IsActiveSelf());
    EXPECT_FALSE(Own()->GetTransform().Find("Puppet")->Owner().IsActiveSelf());
    EXPECT_EQ(PlayerActionType::None, button);
}

}

}
