/*
 * Plays whole maps by simulated input and judges by the score or the state of the player whether
 * their rules work. Begin enters a published map with a seat, while Make builds a map in the
 * creator's screens and Try starts it from there. From then on the tests read where he is and what
 * he has scored, choose a goal, and call RunTo or Press, which also run the frames. Such loops end
 * after a number of frames or a span of time, so a player who is stuck fails the test instead of
 * running on for ever.
 */
#include "Engine/Interface/Button.h"
#include "Engine/Rendering/Camera.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

using InputType = CharacterControllerInput::InputType;

// A player runs, jumps and hits until he wins.
class PlayedMaps : public PlayTest {
protected:
    // The seat is kept in the fixture so that a test can invite guests to the same room later. The
    // character may not exist at first, hence the check for null before he is asked whether he
    // stands.
    void Begin(const char* map) {
        seat = TakeSeat(Publish(map));
        ASSERT_TRUE(Play(Join(seat)));
        ASSERT_TRUE(StepUntil([] { return Pipo() && Pipo()->IsGrounded(); }));
    }
    struct Thing {
        // A position in the stock list of the scene, not a key.
        std::size_t Stock;
        // Within the area of the map.
        Vector3 Place;
        Vector3 Scale = Vector3::One;
    };
    // What the guide of a ready-made game asks for.
    static void Make(const char* game, const std::vector<Thing>& things) {
        Get<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
        for (const char* step : {"New map", "Ready-made game", game, "Create map"}) Touch(step);
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(("What " + std::string(game) + " needs").c_str()); }));
        Rest();
        GoBack();
        // The places are counted from the lowest corner of the map's area. The corner is
        // two-dimensional, so its y is added to z: with a corner of (100, 200), the place (16, 9,
        // 16) becomes (116, 9, 216).
        const Vector2 corner = Room().Resolve<PlayMapEdited>().Rect.ToUnit().Min();
        const PlaySceneEdited& scene = *Room().Resolve<PlaySceneEditedModel>().CurrentScene().Get();
        for (const Thing& thing : things) {
            auto& placed = *Room().Resolve<PlayMapInstanceCollection>().CreateInstance(*scene.Stocks[thing.Stock]);
            placed.GetTransform().SetLocalPosition(thing.Place + Vector3{corner.x, 0, corner.y});
            placed.GetTransform().SetLocalScale(thing.Scale);
            // Comes after both position and scale, so that it applies the two together.
            placed.ApplyTransform();
        }
        const auto [met, total] = Room().Resolve<PlayMapPresetRequirementState>().GetStatus();
        EXPECT_EQ(total, met);
        // Without this, a game that asks for nothing would pass with 0 of 0.
        EXPECT_LT(0, total);
    }
    static void Try() {
        Touch("Test");
        // The order counts: the character is asked for only once the mode is MultiPlay.
        ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MultiPlay) && Pipo(); }));
    }
    static bool IsOut() {
        const auto& room = Room().Resolve<MultiPlayManager>();
        const auto* player = room.FindMultiPlayPipoController(room.OwnMid());
        return player->Owner().GetComponent<MultiPlayMypoSyncBehaviour>()->PropAppearanceKey() == -1;
    }
    static PipoCharacterController* Pipo() { return Room().Resolve<PipoCharacterProvider>().GetCharacterController(); }
    static Vector3 Feet() { return Pipo()->GetTransform().Position(); }
    static int Score() {
        return Room().Resolve<PlayMapPlayerVariableStorage>().GetPlayerScore(
            Room().Resolve<MultiPlayManager>().OwnMid(), PlayerScoreKey(0));
    }
    // For one frame, by the stick. He brakes in time.
    void RunTo(Vector3 place) {
        // The speed is the way since the last call divided by one frame, so this is meant to be
        // called frame after frame. At 0.12 per frame it is 6, and he aims 1.5 short of the place;
        // when he is nearer than that, the way points backwards and the stick brakes.
        constexpr float foresight = 0.25f, frame = 0.02f;
        const Vector3 feet = Feet(), speed = (feet - std::exchange(_feet, feet)) / frame;
        const Vector3 way = ProjectOnPlane(place - feet - speed * foresight, Vector3::Up);
        const Quaternion view = Pipo()->CameraArm().ExposeCamera().GetTransform().Rotation();
        const Vector3 ahead = ProjectOnPlane(view * Vector3::Forward, Vector3::Up);
        // Solves right * x + ahead * y = way. A camera that looks down makes ahead shorter than 1,
        // hence the division: with a length of 0.5 and a goal 2 in front, the product is 1,
        // divided by 0.25 it is 4, and 4 * 0.5 gives the 2 again.
        const Vector2 stick{Dot(way, view * Vector3::Right), Dot(way, ahead) / ahead.SquaredLength()};
        // Closer than this no new direction is set, which also keeps a way of almost no length
        // from being normalized.
        if (way.Length() > 0.3f) Pipo()->Input().SetDirection(stick.Normalized());
        FrameLoop::Run(frame);
    }
    // The button is down for exactly one frame, as a press without a frame in between could not be
    // noticed by the loop.
    static void Press(InputType button) {
        Pipo()->Input().InputDown(button);
        FrameLoop::Run(0.02f);
        Pipo()->Input().InputUp(button);
    }

    Seat seat;

private:
    Vector3 _feet;
};

TEST_F(PlayedMaps, LetHimClimbTheTower) {
    Begin("Tower");
    constexpr float stepHeight = 2.4f;
    constexpr int steps = 15, top = 17;
    auto& things = Room().Resolve<PlayMapStockInstanceStorage>();
    const auto placeOf = [&](int thing) {
        return things.GetStockInstance(0, PlayInstanceKey(thing)).GetTransform().Position();
    };
    const auto distanceTo = [](Vector3 place) { return ProjectOnPlane(place - Feet(), Vector3::Up).Length(); };
    const Transform& view = Pipo()->CameraArm().ExposeCamera().GetTransform();
    // A product above 0.9 means that the first step lies within about 26 degrees of the middle of
    // the view.
    EXPECT_GT(Dot(view.Forward(), (placeOf(1) - view.Position()).Normalized()), 0.9f) << "He looks elsewhere.";
    int highest = 0, goal = 1, patience = 0;
    for (int frame = 0; frame < 8000 && Score() == 0; ++frame) {
        // The half metre lets him count as being on a step a little below its full height: 1.9
        // gives step 1, but 1.8 still gives 0.
        const int climbed = static_cast<int>((Feet().y + 0.5f) / stepHeight);
        highest = std::max(highest, climbed);
        if (!Pipo()->IsGrounded()) {
            // Renewed in the air, so each landing gives him new time to walk to the middle. The
            // goal is left alone, and he keeps steering to the step for which he jumped.
            patience = 10;
        } else if (climbed == steps) {
            goal = top;
        } else if (climbed > 0 && distanceTo(placeOf(climbed)) > 0.8f && patience > 0) {
            // Into the middle of the step first.
            goal = climbed;
            // Takes one off in every tenth frame, which makes about 100 frames of walking before
            // he jumps from wherever he stands.
            patience -= frame % 10 == 0;
        } else {
            goal = climbed + 1;
            if (distanceTo(placeOf(goal)) < 10) Press(InputType::Jump);
        }
        RunTo(placeOf(goal));
    }
    EXPECT_EQ(1, Score()) << "He came to step " << highest;
}

TEST_F(PlayedMaps, LetHimHideOrSeek) {
    Begin("Crates");
    const std::unique_ptr<ThinPlayer> guest = Invite(seat);
    const auto& room = Room().Resolve<MultiPlayManager>();
    ASSERT_TRUE(StepUntil([&] { return room.PlayerPipos().size() == 2 && Scenes::FindObject("Host"); }));
    // About 8.5 away, so beyond the 2.5 from which he hits: he has to run first.
    guest->Client.Player()->GetTransform().SetPosition(Feet() + Vector3{6, 0, 6});
    const auto areNamed = [] { return Scenes::FindObject("Tags") != nullptr; };
    EXPECT_TRUE(areNamed());
    Scenes::FindObject("Host")->GetComponent<Button>()->Click();
    Touch("Begin");
    EXPECT_TRUE(StepUntil([&] { return !areNamed(); })) << "It would stand over the crate.";
    EXPECT_TRUE(Fingers::Find("Name of " + guest->Mid)) << "From the list he can still be muted.";
    const auto begin = std::chrono::steady_clock::now();
    // Limited by the real clock instead of a number of frames. The guest's position is read anew
    // in each round, from the player's own view of the room.
    for (int frame = 0; Score() == 0 && std::chrono::steady_clock::now() - begin < std::chrono::seconds(150); ++frame) {
        const Vector3 hidden = room.FindMultiPlayPipoController(Mid(guest->Mid))->GetTransform().Position();
        if (Distance(Feet(), hidden) > 2.5f) {
            // Farther than 2.5 he runs; nearer, he strikes once in 50 frames and lets the others
            // pass, since time has to go on for him to score.
            RunTo(hidden);
        } else if (frame % 50 == 0) {
            Press(InputType::Action);
        } else {
            FrameLoop::Run(0.02f);
        }
    }
    EXPECT_GE(Score(), 1);
}

TEST_F(PlayedMaps, LetHimFallFromThePlatesThatHeHasPlaced) {
    std::vector<Thing> things{{1, {16, 9, 16}}, {2, {18, 0, 18}, {4.5f, 0.5f, 4.5f}}};
    for (int plate = 0; plate < 12; ++plate) {
        // Four columns and three rows, 4 apart. Plate 5 is in column 1 and row 1 and so lies at
        // (14, 8, 16); the row relies on the integer division.
        things.push_back({0, {10 + 4 * static_cast<float>(plate % 4), 8, 12 + 4 * static_cast<float>(plate / 4)}});
    }
    Make("Last one standing", things);
    Try();
    // He does nothing but stand, so the plates have to give way by themselves. The second round
    // shows that he is put back on top and is no longer out.
    for (int round = 0; round < 2; ++round) {
        SCOPED_TRACE(round);
        ASSERT_TRUE(StepUntil([] { return Pipo() && Feet().y > 8 && Pipo()->IsGrounded(); }));
        EXPECT_FALSE(IsOut());
        ASSERT_TRUE(StepUntil([] { return Feet().y < 2; }));
        EXPECT_TRUE(StepUntil([] { return IsOut(); }));
    }
}

TEST_F(PlayedMaps, LetHimWinTheRaceThatHeHasMade) {
    // Past the buildings of the village.
    const std::vector<Vector3> course{{40, 0, 40}, {64, 0, 40}, {64, 0, 58}, {40, 0, 58}};
    std::vector<Thing> things;
    // The size is read before the gate is added, so gate 0 gets stock 0, gate 1 stock 1 and so on.
    for (const Vector3& gate : course) things.push_back({things.size(), gate});
    Make("Race", things);
    Try();
    const auto isAtStart = [] { return Pipo()->IsGrounded() && Score() == 0; };
    const auto runTo = [&](int gate) {
        // The instances are numbered from 1 in the order in which Make has created them, hence the
        // 1 added to the gate.
        const Vector3 place = Room()
                                  .Resolve<PlayMapStockInstanceStorage>()
                                  .GetStockInstance(0, PlayInstanceKey(gate + 1))
                                  .GetTransform()
                                  .Position();
        const auto distance = [&] { return ProjectOnPlane(place - Feet(), Vector3::Up).Length(); };
        for (int frame = 0; frame < 1000 && distance() > 0.5f; ++frame) RunTo(place);
        EXPECT_GT(1, distance()) << "He did not come to " << gate;
        return Score();
    };
    ASSERT_TRUE(StepUntil(isAtStart));
    // He runs straight across from the start to gate 2, past gate 1, and must get nothing for it.
    // The same gate counts later, once gate 1 has been passed.
    EXPECT_EQ(0, runTo(2)) << "The first gate comes first.";
    EXPECT_EQ(1, runTo(1));
    EXPECT_EQ(2, runTo(2));
    EXPECT_EQ(19, runTo(3));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Ranking") != nullptr; }));
    // The ranking has to be seen first and then be gone, with his score back at 0.
    EXPECT_TRUE(StepUntil([&] { return !Fingers::Find("Ranking") && isAtStart(); })) << "The next race begins.";
}

}
