/*
 * Puts real block templates into a small world and checks what they do to a walking character:
 * seats, ladders, springs, lifts, trains, lamps and sounds. Put makes a block ready and runs its
 * first step, Use interacts with it through the character, and Step lets time pass, with a
 * direction of walking if one is given. The tests then compare positions and states with the
 * heights that follow from the ground at 30 m. Container, events and character come from the base
 * fixture and are shared by the blocks of one test.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Sound/Sound.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Tests/WalkingCharacter.h"
#include "Features/PipoControl/Triggers/PipoInteractor.h"
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"
#include "Features/VillageLife/Blocks/PoseBlockActions.h"
#include "Features/VillageLife/Blocks/TrainBlockActionBehaviour.h"
#include "Features/VillageLife/Near/VillageDirectInteractionBehaviour.h"
#include "Features/VillageLife/Near/VillageInteractionConfig.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Framework/Sound/Tests/SoundTest.h"
#include "Model/Events/CharacterControllerLock.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Meshes/BlockComponentRepo.h"
#include "World/Meshes/BlockServices.h"
#include "World/Taps/GestureProvider.h"

namespace Nimb::Game {

// The blocks of the game, as they stand in a building. The ground is 30 m high.
class BlocksInUse : public WalkingCharacter {
protected:
    BlocksInUse() {
        AddProgramArt();
        Sound::LoadProgramBanks();
        container.BindSingle(rails);
    }
    ~BlocksInUse() override { Sound::Shutdown(); }

    // Makes a block as a building would: template, place, services, identifiers. Services go to
    // inactive children too, since a block may switch them on later. Components that are block
    // components get an identifier each, numbered from 0 in the order found, so the numbers start
    // anew with every block.
    SceneObject& Put(const char* block, Vector3 position, float yaw = 0) {
        SceneObject& object = Templates::Instantiate(*AssetCatalog::Instance().Load<SceneObject>(block));
        object.GetTransform().SetPositionAndRotation(position, Quaternion::Euler(0, yaw, 0));
        int index = 0;
        for (Component* component : object.GetComponentsInChildren<Component>(Inactive::Included)) {
            GiveServices(*component, container);
            if (!dynamic_cast<IBlockComponentIdentifier*>(component)) continue;
            component->Owner().AddComponent<BlockComponentIdentifier>().Init({}, {}, *component, index++);
        }
        // The block lives through one step before a test touches it, so services must be given
        // above.
        Step(1);
        return object;
    }
    void Use(SceneObject& block) { pipo->GetComponent<IPipoInteraction>()->Interaction(block, 0); }

    VillageInteractionConfig config;
    VillageInteractionObjectManager manager{config, events};
    TrainRailCatalog catalog;
    // Members are built in the order they stand here, so the catalog must come before the rails
    // made from it, as the config must come before the manager.
    TrainRailData rails{catalog};
};

// Sits him down and frees him in three ways: by a second use, by a jump, and by destroying the
// bench under him.
TEST_F(BlocksInUse, SeatTwoAndLetThemGo) {
    SceneObject& bench = Put("bench_used", {0, 30, 4}, 180);
    const auto& chair = *bench.GetComponent<ChairBlockActionBehaviour>();
    const Vector3 before = Position();
    Use(bench);
    // He pushes sideways while seated. A seat that did not hold him would let him drift from the
    // bench.
    Step(5, {1, 0});
    EXPECT_LT(Distance(Position(), bench.GetTransform().Position()), 1.5f);
    // Which of the two seats he gets is left open.
    EXPECT_TRUE(chair.IsSit(0) || chair.IsSit(1));
    Use(bench);
    EXPECT_LT(Distance(before, Position()), 0.1f) << "Back to where he was.";
    Use(bench);
    Jump();
    EXPECT_FALSE(chair.IsSit(0) || chair.IsSit(1));
    Use(bench);
    DestroyImmediate(&bench);
    // The same push as before must now move him, which shows that the hold ended together with the
    // bench.
    Step(30, {1, 0});
    EXPECT_GT(Distance(before, Position()), 2) << "Nobody is held by a bench that has gone.";
}

// A block may free only the one it holds itself. Each block here is told to let go once more after
// the other has taken him, and his state must not change.
TEST_F(BlocksInUse, LetGoOfNobodyWhomAnotherOneHolds) {
    SceneObject &bench = Put("bench_used", {0, 30, 4}, 180), &ladder = Put("ladder_used", {6, 30, 4}, 180);
    auto& chair = *bench.GetComponent<ChairBlockActionBehaviour>();
    auto& steps = *ladder.GetComponent<LadderBlockActionBehaviour>();
    Use(bench);
    chair.ForceExit(*pipo, true);
    Use(ladder);
    // The bench let him go two lines earlier, so this late call must not end the climb.
    chair.ForceExit(*pipo, true);
    EXPECT_TRUE(pipo->IsInputActionState(PipoInputActionState::Climb));
    steps.ForceExit(*pipo, true);
    Use(bench);
    steps.ForceExit(*pipo, true);
    EXPECT_TRUE(chair.IsSit(0) || chair.IsSit(1));
    EXPECT_TRUE(pipo->IsFreezeController(ControllerFreezeMask::Position));
}

TEST_F(BlocksInUse, LeadUpAWallOfSeveralLadders) {
    auto& wall = SceneObject::Create<BoxCollider>("Wall");
    wall.SetSize({4, 8, 4});
    // The wall reaches from 30 to 38 m and its front is at z = 5.5 - 2 = 3.5, half a metre behind
    // the ladders. The second ladder begins at 34, halfway up.
    wall.GetTransform().SetPosition({0, 34, 5.5f});
    SceneObject &ladder = Put("ladder_used", {0, 30, 3}, 180), &next = Put("ladder_used", {0, 34, 3}, 180);
    Use(ladder);
    EXPECT_TRUE(pipo->IsInputActionState(PipoInputActionState::Climb));
    // Using another ladder while he climbs ends the climb and does not pass him on to the new one.
    Use(next);
    EXPECT_TRUE(pipo->IsInputActionState(PipoInputActionState::Move)) << "Each of them lets him go.";
    Use(ladder);
    Step(30, {0, 1});
    EXPECT_GT(Position().y, 32);
    Step(60, {0, -1});
    EXPECT_TRUE(pipo->IsInputActionState(PipoInputActionState::Move)) << "He has come down.";
    EXPECT_NEAR(30, Position().y, 0.1f);
    Use(ladder);
    Step(200, {0, 1});
    EXPECT_TRUE(pipo->IsInputActionState(PipoInputActionState::Move));
    // The top of the wall is at 38, so he has climbed past the first ladder, over the second and
    // onto the wall.
    EXPECT_GT(Position().y, 37.9f);
}

// A tap must reach the bench through a collider of the disguise layer that stands between the
// camera and the bench.
TEST_F(BlocksInUse, AreTappedThroughTheWallsThatNobodySees) {
    container.BindSingle(manager);
    container.BindSingle<Model::CharacterControllerLock>();
    container.BindSingle<PipoCharacterProvider>();
    container.BindSingle<PipoInteractor>();
    container.Resolve<PipoInteractor>();
    events.OnCreateControllingCharacter(pipo->Owner());
    auto& gestures = GestureProvider::Create(SceneObject::Create("Gestures"));
    container.BindSingle(gestures);
    auto& eye = SceneObject::Create<Camera>("Eye");
    // The view goes from (8, 36, -14) along (-8, -5.4, 18) and so meets (0, 30.6, 4), the point
    // just above the bench that is tapped below. The wall at z = -8 lies across this line.
    eye.GetTransform().SetPositionAndRotation({8, 36, -14}, Quaternion::LookRotation({-8, -5.4f, 18}));
    container.BindSingle(eye).WithId("WorldCamera");
    auto& wall = SceneObject::Create<BoxCollider>("Wall");
    wall.SetSize({80, 80, 2});
    wall.GetTransform().SetPosition({0, 30, -8});
    wall.Owner().Layer = DisguiseColliderLayer;

    SceneObject& bench = Put("bench_used", {0, 30, 4}, 180);
    SceneObject& hand = SceneObject::Create("Hand");
    // Kept inactive until its services are injected, so that the behaviour does not come to life
    // without them.
    hand.SetActive(false);
    hand.AddComponent<VillageDirectInteractionBehaviour>();
    Inject(hand, container);
    hand.SetActive(true);
    Step(1);
    // The manager is ticked by hand, so that it has looked at the bench before the tap comes.
    manager.Tick();
    const Vector3 place = eye.WorldToScreenPoint({0, 30.6f, 4});
    gestures.TapGesture->Tapped({place.x, place.y});
    const auto& chair = *bench.GetComponent<ChairBlockActionBehaviour>();
    EXPECT_TRUE(chair.IsSit(0) || chair.IsSit(1));
}

TEST_F(BlocksInUse, LeadOntoARoofAndLeaveHimThere) {
    auto& house = SceneObject::Create<BoxCollider>("House");
    house.SetSize({4, 4, 4});
    // The roof is at 32 + 2 = 34 m, the height that both checks below expect.
    house.GetTransform().SetPosition({0, 32, 5.5f});
    SceneObject& ladder = Put("ladder_used", {0, 30, 3}, 180);
    // Also on devices that show few of them.
    for (const float secondsPerFrame : {1 / 60.0f, 1 / 10.0f}) {
        pipo->ForcePosition({0, 30.05f, 0}, Quaternion::Identity);
        Step(30);
        Jump();
        // He takes the ladder in the middle of a jump, so that upward speed left from it would
        // show as a height above the roof.
        Use(ladder);
        float highest = 0;
        for (float time = 0; time < 5; time += secondsPerFrame) {
            // He pushes forward only while he climbs. Once on the roof he gets no direction and
            // has to stay where the ladder left him.
            input.SetDirection({0, pipo->IsInputActionState(PipoInputActionState::Climb) ? 1.0f : 0.0f});
            // Runs the frames itself because their length matters here: five seconds are about 300
            // short frames or 50 long ones.
            FrameLoop::Run(secondsPerFrame);
            highest = std::max(highest, Position().y);
        }
        EXPECT_NEAR(34, Position().y, 0.1f) << secondsPerFrame;
        EXPECT_NEAR(34, highest, 0.3f) << "The jump that led onto the ladder is over.";
    }
}

TEST_F(BlocksInUse, ShineWhenTheyAreSwitchedOn) {
    SceneObject& lamp = Put("lamp_used", {0, 30, 4});
    const auto& glow = *lamp.GetComponentInChildren<ParticleRenderer>();
    // The lamp starts dark, so the first use lights it and the second puts it out.
    for (const bool isOn : {true, false}) {
        Use(lamp);
        EXPECT_EQ(isOn, glow.IsEnabled());
    }
}

TEST_F(BlocksInUse, AreHeard) {
    // The blocks are gone only after the test.
    static Framework::Ear ear;
    // The device is replaced before any block is put down, so that sounds which begin with the
    // block are heard.
    Sound::SetDevice(std::make_unique<Framework::DeviceOfTest>(ear));
    for (const auto& [block, sound] : {std::pair{"fountain_used", "fountain"}, {"locomotive_used", "train"}}) {
        Put(block, {0, 30, 4});
        Step(1);
        // Only a part of the text is compared, so other sounds may start in the same step.
        EXPECT_THAT(ear.TakeStarted(), testing::HasSubstr(sound)) << block;
    }
}

TEST_F(BlocksInUse, ThrowWhoeverLandsOnThem) {
    Put("spring_used", {5, 30, 0});
    pipo->ForcePosition({5, 34, 0}, Quaternion::Identity);
    float highest = 0;
    // The highest point is kept at each step, since he is falling again before the loop ends.
    // Dropped from 34, he must rise to about 41.5, higher than he started.
    for (int i = 0; i < 90; ++i) Step(1), highest = std::max(highest, Position().y);
    EXPECT_NEAR(41.5f, highest, 0.5f);
}

TEST_F(BlocksInUse, CarryHimUpAndDown) {
    // The ratio runs from 0 at the bottom to 1 at the top. He stands at 30.5 below and 38.5 above,
    // so the way is 8 m.
    auto& lift = *Put("lift_used", {0, 30, 0}).GetComponentInChildren<LiftBlockActionBehaviour>();
    pipo->ForcePosition({0, 33, 0}, Quaternion::Identity);
    Step(250);
    EXPECT_EQ(1, lift.MoveRatio);
    EXPECT_NEAR(38.5f, Position().y, 0.2f);
    Step(60);
    EXPECT_EQ(1, lift.MoveRatio) << "It rests for two seconds.";
    Step(300);
    EXPECT_EQ(0, lift.MoveRatio);
    EXPECT_NEAR(30.5f, Position().y, 0.2f);
}

TEST_F(BlocksInUse, FollowOtherPlayersBeforeTheyAreSeen) {
    // Made without Put, hence without services and without a step: the message has to move the
    // lift before its first frame.
    SceneObject& block = Templates::Instantiate(*AssetCatalog::Instance().Load<SceneObject>("lift_used"));
    auto& lift = *block.GetComponentInChildren<LiftBlockActionBehaviour>();
    LiftBlockSyncMessage atTheTop;
    atTheTop.LocalPosition = {0, 8, 0};
    lift.SetData(atTheTop);
    EXPECT_EQ(atTheTop.LocalPosition, lift.GetTransform().LocalPosition());
    // Destroyed at once, so that no frame runs on a block without services.
    DestroyImmediate(&block);
}

TEST_F(BlocksInUse, RunAlongRailsWithTheirCarriages) {
    std::vector<TrainRailModel> track;
    // A closed square with sides of 40. Each side is cut into ten pieces of 4, which makes 40
    // rails; the fourth piece of the first side, for example, goes from z = 12 to z = 16.
    constexpr std::array<Vector3Int, 4> corners{{{0, 0, 0}, {0, 0, 40}, {40, 0, 40}, {40, 0, 0}}};
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vector3Int from = corners[i], way = corners[(i + 1) % 4] - from;
        for (int part = 0; part < 10; ++part) {
            const auto at = [&](int step) { return from + Vector3Int{way.x / 10, 0, way.z / 10} * step; };
            track.push_back({{}, at(part), at(part + 1)});
        }
    }
    // The wagon starts 4 m behind the locomotive. Less than 6 m at each step means it follows
    // round the corners too.
    SceneObject &wagon = Put("wagon_used", {0, 0, 6}), &head = Put("locomotive_used", {0, 0, 10});
    rails.UpdateRail(track);
    float farthest = 0;
    for (int i = 0; i < 1200; ++i) {
        Step(1);
        farthest = std::max(farthest, head.GetTransform().Position().x);
        ASSERT_LT(Distance(head.GetTransform().Position(), wagon.GetTransform().Position()), 6) << i;
    }
    // The far side of the square is at x = 40, so the train has got round at least two corners
    // without leaving the track.
    EXPECT_NEAR(40, farthest, 2);
}

}
