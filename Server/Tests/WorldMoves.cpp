/*
 * Sends the logged-in game from village to village and home again, and checks after each move
 * which game mode runs and which cells hold buildings. Go hands WorldMoveService a callback,
 * StartIn, that sets up and starts the mode at the destination, and steps frames until the move
 * has completed. A chosen Moment makes StartIn or its FailingPlugin throw, so that a move can be
 * broken at a known point. The tests begin at home, where SetUp leaves the player, and those that
 * loop over moves return there before the next round.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Engine/Entities/World.h"
#include "Engine/Input/Screen.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellApi.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Core/Components/Places.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/CellEntities.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

// The order is that of the start itself, and the number is what a failing round shows in its
// trace: BeforeTheMode is 0, WhenItRuns is 3.
enum class Moment { BeforeTheMode, BeforeItsActivity, AfterItsActivity, WhenItRuns, Never };

// Covers the two moments that lie inside the start of a mode, which only a plugin can reach. For
// the other moments both hooks return quietly, so StartIn can bind it whatever the test wants.
struct FailingPlugin : Object, IGameModePlugin {
    using Interfaces = Types<IGameModePlugin>;
    explicit FailingPlugin(const Moment& moment) : Fails(moment) {}
    void OnBeforeGameModeStart() override {
        if (Fails == Moment::BeforeItsActivity) throw Exception("before the activity");
    }
    void OnAfterGameModeStart() override {
        if (Fails == Moment::AfterItsActivity) throw Exception("after the activity");
    }
    // A copy, not the reference that the constructor takes, since that argument may be gone when
    // the hooks run.
    const Moment Fails;
};

}

class MovesOfTheGame : public WholeGameTest {
protected:
    // Login also waits until no interruption is reserved, so that none comes up in the middle of a
    // move.
    void SetUp() override { Login(); }
    template <class T>
    static T& Get(InternedText id = {}) {
        // Asks the scene that is active at the time of the call. An id selects a named service, as
        // HasBuildings does for its World.
        return Scenes::Active().GetContainer().Resolve<T>(id);
    }
    static GCell2 Home() { return Get<Model::VillageRecord>().CellCoord(); }
    // Like the player's own, wherever that is.
    static std::shared_ptr<Model::VillageRecord> VillageAt(const GCell2& cell) {
        // The server is asked for the player's own village, and only the record made from its
        // answer gets the new address. So the buildings are real ones, while the server need not
        // know of a village in that cell.
        const auto detail = Get<Network::ICellApi>().GetVillageDetailAsync(Get<Model::VillageRecord>().Guid());
        StepUntil([&] { return detail.IsCompleted(); });
        auto village = std::make_shared<Model::VillageRecord>(*detail.GetResult(), WorldId(1));
        village->Simple.CellAddress = {WorldId(1), IslandId(7), cell};
        return village;
    }
    // Both parameters are taken by value because a coroutine keeps its own copies of those. A
    // reference could dangle once co_await has suspended it.
    static Task<> StartIn(std::shared_ptr<Model::VillageRecord> village, Moment fails) {
        if (fails == Moment::BeforeTheMode) throw Exception("before the mode");
        const auto mode = Get<GameModeManager>().CreateEnvironment(GameModeKeys::EmptyCell);
        // Plugins go into the mode's own container, and have to be bound before StartAsync for the
        // start to meet them.
        Container& services = mode->DiContainer();
        GameModePlugin_SingleVillage::Bind(services, village, VillageView::FromAbove);
        GameModePlugin_CameraOwnershipScope::Bind(services, Get<RoamingModeCameraHandlerProvider>().CameraHandler());
        services.BindInterfacesSingle<FailingPlugin>().WithArguments(fails);
        co_await Get<GameModeManager>().StartAsync(mode);
        // StartAsync has finished by now, so the mode is already running when this breaks the
        // callback.
        if (fails == Moment::WhenItRuns) throw Exception("when it runs");
    }
    // Returns the completed task even if the move failed. The caller has to call GetResult, which
    // throws what went wrong.
    static Task<> Go(const std::shared_ptr<Model::VillageRecord>& village, Moment fails = Moment::Never) {
        const Task<> move = Get<WorldMoveService>().GoToSingleVillageAsync(village->CellAddress(),
                                                                           [=] { return StartIn(village, fails); });
        EXPECT_TRUE(StepUntil([&] { return move.IsCompleted(); }));
        return move;
    }
    static bool HasBuildings(const GCell2& cell) {
        const FCell2 place = Get<ICoordTranslator>().ToFloating(cell);
        return QueryCell<SegmentGuidComponent>(Get<World>(RoamingSystems::WorldId).Entities(), place).Count() > 0;
    }
    // The key alone does not tell whether the mode has its activity yet, so both are asked for.
    static bool IsIn(const GameModeKey& mode) {
        return Get<GameModeManager>().CurrentGameModeKey() == mode && Get<GameModeManager>().HasActivity();
    }
    // Mode and buildings may arrive in different frames, so both are awaited together before
    // leftovers are looked for.
    static void ExpectToBeHome() {
        EXPECT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage) && HasBuildings(Home()); }));
        EXPECT_EQ("", WaitForRest());
    }
};

TEST_F(MovesOfTheGame, LeadFromVillageToVillageAndHomeFromTheIslandToo) {
    const auto first = VillageAt({300, 300}), second = VillageAt({5, 400});
    for (const bool isAbove : {false, true}) {
        SCOPED_TRACE(isAbove);
        if (isAbove) Get<IExploreWorldEnterFlow>().EnterAsync();
        // In the first round the condition holds at once and no frame runs. In the second the
        // island must be there before the move begins.
        ASSERT_TRUE(StepUntil([&] { return !isAbove || IsIn(GameModeKeys::VillageExplore); }));
        Rest();
        Go(first).GetResult();
        EXPECT_TRUE(IsIn(GameModeKeys::EmptyCell));
        EXPECT_TRUE(HasBuildings(first->CellCoord()));
        // A move also has to clear the cell that it leaves, or two villages would stand at once.
        EXPECT_FALSE(HasBuildings(Home()));
        Go(second).GetResult();
        EXPECT_TRUE(HasBuildings(second->CellCoord()));
        EXPECT_FALSE(HasBuildings(first->CellCoord()));
        Rest();
        EXPECT_TRUE(IsIn(GameModeKeys::EmptyCell)) << "The camera leads to no other village.";
        Get<WorldMoveService>().GoHomeAsync(BuildingKeys::SpacePort);
        ExpectToBeHome();
        EXPECT_FALSE(HasBuildings(second->CellCoord()));
    }
}

TEST_F(MovesOfTheGame, LeadBackToTheIslandWhoeverLooksOutToSea) {
    Get<IExploreWorldEnterFlow>().EnterAsync();
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::VillageExplore); }));
    Rest();
    const auto& arm = Get<CameraArm>();
    // Measured once for the four directions. A later one starts from wherever the arm came to
    // rest, which may be almost seven cells away.
    const XZ home = arm.RootPosition();
    constexpr float cell = CellShape::LengthInUnit;
    const Vector2 middle = XZ(Screen::Size()).ToUnit2() / 2;
    for (const Vector2 way : {Vector2(1, 1), {1, -1}, {-1, 1}, {-1, -1}}) {
        SCOPED_TRACE(ToString(way));
        for (int drag = 0; drag < 10; ++drag) {
            SyntheticInput::Press(middle);
            // The frame runs in the loop's own step, after each movement. The finger goes from 0
            // to 180 along each axis and is released at 200, so ten drags add up to 2000 each way.
            for (int i = 0; i < 10; ++i, FrameLoop::Run(0.02f)) SyntheticInput::MoveTo(middle + way * (20 * i));
            SyntheticInput::Release(middle + way * 200);
            FrameLoop::Run(0.02f);
        }
        // Past nine cells first, then at rest within seven: the gap shows that the camera came
        // back with no finger on it.
        EXPECT_LT(9 * cell, (arm.RootPosition() - home).Magnitude());
        // It also stands still for a moment where it turns round.
        EXPECT_TRUE(StepUntil(
            [&] { return arm.RootVelocity() == XZ::Zero && (arm.RootPosition() - home).Magnitude() < 7 * cell; }));
    }
}

TEST_F(MovesOfTheGame, EndAtHomeWhenTheyFail) {
    const auto village = VillageAt({300, 300});
    for (const Moment moment :
         {Moment::BeforeTheMode, Moment::BeforeItsActivity, Moment::AfterItsActivity, Moment::WhenItRuns}) {
        SCOPED_TRACE(static_cast<int>(moment));
        EXPECT_THROW(Go(village, moment).GetResult(), Exception);
        // Checked without stepping a frame: the move may only complete once the home mode is in
        // place, even when it ends by an exception.
        EXPECT_TRUE(IsIn(GameModeKeys::MyVillage)) << "Whoever covers the screen has not uncovered it yet.";
        ExpectToBeHome();
    }
}

TEST_F(MovesOfTheGame, AreMadeByWhoeverSeesAModeFailWhereNoWorldIs) {
    const auto village = VillageAt({300, 300});
    Go(village).GetResult();
    // Called directly, not through WorldMoveService, so no move is there to catch the failure. The
    // player is in an empty cell at this point, so being home afterwards cannot be left over from
    // before.
    StartIn(village, Moment::AfterItsActivity);
    ExpectToBeHome();
}

TEST_F(MovesOfTheGame, LeadHomeWhileTheServerCannotBeReached) {
    Go(VillageAt({300, 300})).GetResult();
    // Only after the first move, because VillageAt needs an answer from the server.
    Post("/control/faults?path=&kind=lost&times=1000000");
    const Task<> home = Get<WorldMoveService>().GoHomeAsync();
    ASSERT_TRUE(StepUntil([&] { return home.IsCompleted(); }));
    // Throws if the move home failed, so lost requests must not count as a failure of the move.
    home.GetResult();
    EXPECT_TRUE(IsIn(GameModeKeys::MyVillage));
    Delete("/control/faults");
    // Each request that got lost asks whether to try again.
    ASSERT_TRUE(StepUntil([] {
        // Several requests may have been lost, so one tap may not be enough. The wait ends when
        // the buildings stand and no question is left.
        if (Fingers::Find("OK")) Fingers::Tap("OK");
        Rest();
        return HasBuildings(Home()) && !Fingers::Find("OK");
    }));
    ExpectToBeHome();
}

}
