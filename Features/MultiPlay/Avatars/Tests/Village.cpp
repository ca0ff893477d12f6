/*
 * Runs three scenes on the FiguresTest fixture, each started by Play: what a block hears of
 * players, what an admin tells of a train, and which border and hour a map gets. Effects that need
 * time are awaited with StepUntil, which steps the session until its condition holds.
 */
#include "Engine/Physics/Collider.h"
#include "Features/MultiPlay/Avatars/Tests/FiguresTest.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/PipoControl/Triggers/BlockInteractionMessage.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"
#include "World/Meshes/BlockComponentRepo.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

// Writes down which way a call came: "own" for the plain pair, "+" or "-" and the player's Mid for
// the Sync pair. A call down the wrong path thus shows up as a wrong entry.
struct NoticingArea : Component, IPipoAreaTriggerBehaviour {
    void OnEnter(PipoCharacterController&) override { heard.emplace_back("own"); }
    void OnExit(PipoCharacterController&) override { heard.emplace_back("own"); }
    void OnEnterSync(PipoCharacterController& pipo) override { Hear("+", pipo); }
    void OnExitSync(PipoCharacterController& pipo) override { Hear("-", pipo); }
    void Hear(const char* what, const PipoCharacterController& pipo) {
        heard.push_back(what + pipo.GetComponent<IPlayRoomMember>()->GetMid().Text());
    }
    std::vector<std::string> heard;
};

TEST_F(FiguresTest, BlocksNoticeWhatOtherPlayersDo) {
    Play();
    ThinPlayer& ann = JoinAt("ann", {60, 0.1f, 48});
    auto& area = SceneObject::Create<NoticingArea>("Area");
    auto& name = area.Owner().AddComponent<BlockComponentIdentifier>();
    name.Init(Mid("block"), area, 0);
    BlockInteractionMessage message;
    message.TemplateBlockId = name.Id().ToString();
    message.State = BlockInteractionMessage::InteractionState::Enter;
    // The own player sends the same Enter first. It must add nothing to heard, since Replay drops
    // messages whose caster is the local player.
    Room().SendNetworkMessage(std::make_shared<BlockInteractionMessage>(message));
    ann.Say(message);
    message.State = BlockInteractionMessage::InteractionState::Exit;
    ann.Say(message);
    EXPECT_TRUE(StepUntil([&] { return area.heard.size() == 2; }));
    EXPECT_THAT(area.heard, ElementsAre("+ann", "-ann"));
}

TEST_F(FiguresTest, TheAdminTellsWhereTrainsAre) {
    Play();
    ThinPlayer& ann = JoinAt("ann", {60, 0.1f, 48});
    SceneObject& object = SceneObject::Create("Train");
    // Inactive while it is put together, so that the train has its block id and its injected
    // fields before it becomes active.
    object.SetActive(false);
    auto& train = object.AddComponent<TrainBlockActionBehaviour>();
    object.AddComponent<BlockComponentIdentifier>().Init(Mid("train"), train, 0);
    Inject(object, container);
    object.SetActive(true);
    ASSERT_TRUE(StepUntil([&] { return !ann.Heard<TrainSyncMessage>().empty(); }));
    const auto told = ann.Heard<TrainSyncMessage>()[0].What->TrainNetworkData;
    ASSERT_EQ(told.size(), 1u);
    // The Mid "train" and the number 0 from Init make up this id.
    EXPECT_EQ(told[0].TemplateBlockId, "train0");
    // HandleTrains skips a train without PrevPoint, so the message would be of no use without it.
    EXPECT_TRUE(told[0].NodeData.PrevPoint);
}

TEST_F(FiguresTest, TheMapHasItsOwnBorderAndTimeOfDay) {
    map.MaxChunk2 = {4, 6};
    input.StartPosition = {24, 0.1f, 36};
    Set("General/DayNightState", "FixedNight");
    Play();
    const auto sizes = [&](const char* name) {
        std::vector<Vector3> found;
        const Transform* place = container.Resolve<Transform>("WorldRoaming").Find(name);
        for (const BoxCollider* box : place->Owner().GetComponents<BoxCollider>()) found.push_back(box->Size());
        return found;
    };
    // The field is 48 by 72, and a wall of width 1 is added at both ends: 48 + 2 = 50 and 72 + 2 =
    // 74. The floor has the same outline.
    const Vector3 front{50, 128, 1}, side{1, 128, 74};
    EXPECT_THAT(sizes("PlayAreaColliders"), UnorderedElementsAre(front, front, side, side));
    EXPECT_THAT(sizes("PlayAreaFloors"), ElementsAre(Vector3(50, 4, 74)));
    auto& hours = container.Resolve<DayNightTimeProvider>();
    // FixedNight ends in Fix(0.5f), and 0.5 is exact in binary, so == will do.
    EXPECT_TRUE(StepUntil([&] { return hours.Get().Progress() == 0.5f; }, 2));
    Destroy(&network->Owner());
    FrameLoop::Run(0.02f);
    // OnDestroy has taken the fixed time off the provider again.
    EXPECT_NE(hours.Get().Progress(), 0.5f);
}

}

}
