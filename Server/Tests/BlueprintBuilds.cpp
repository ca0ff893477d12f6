/*
 * Plays the building of a house or an attraction block by block, after a bought blueprint or as a
 * lesson, in a client with a local server behind it. A test sets up a site in the village, taps it
 * to enter the build mode, and places what the plan asks for next until the building opens. In
 * between it leaves, closes the program, pays to finish or asks for help, while faults posted to
 * the server delay, lose or refuse its answers. What counts afterwards is that the client, the
 * saved structure and the next login agree, and that nothing of the build mode is left over.
 */
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Help/BlueprintHelpApplier.h"
#include "Features/BuildMode/Blueprints/Help/BlueprintHelpBubbleSpawner.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Wheel/SimpleWheelWidget.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/VillageEdit.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BuildingManagementApi.h"
#include "Protocol/Entities/Blueprint.pb.h"
#include "Saves.pb.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Structures.h"
#include "Server/Tests/VillageEditTest.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Mixing/BlendTimer.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Holds the moves of a player who builds. Helpers with ASSERT_TRUE return nothing because that
// macro needs it, and a failure there ends the helper but not the test that called it.
class BuildingAfterAPlan : public VillageEditTest {
protected:
    // Goes through the transactor like a purchase in the game, and waits for it to complete, so
    // that the new blueprint is in the records when this returns.
    static void BuyBlueprint(const char* preset) {
        const auto bought = CommitAsync(Services().Resolve<Model::Transactor>(),
                                        Services().Resolve<Network::IBlueprintApi>().BuyBlueprintItemFromPresetAsync(
                                            BlueprintPresetKey(preset), Protocol::FromBalanceScript, {}));
        ASSERT_TRUE(StepUntil([&] { return bought.IsCompleted(); }));
    }
    // Without a blueprint the site becomes a lesson, as the tests with the cottage use it.
    static void StartSite(BuildingKey building, std::shared_ptr<Model::BlueprintItemRecord> blueprint) {
        Services().Resolve<IPlaceNewBuildingModeStarter>().StartAsync(building, std::move(blueprint));
        PutDown();
    }
    // On a plot of its own.
    static void BeginBlueprint(const char* preset = "Windmill") {
        BuyBlueprint(preset);
        // Takes the first blueprint there is, which is the one just bought only while the player
        // has no others.
        const auto& item = *Services().Resolve<Model::BlueprintItemRecordSet>().begin();
        EXPECT_FALSE(item->Name.starts_with('$')) << "Players read it while they place it.";
        StartSite(item->BuildingKey, item);
        GoOn(GameModeKeys::BlueprintBuildMode);
    }
    static void Tap() { Services().Resolve<IMyVillageBuildingRouter>().RouteAsync(Newest()->Guid); }
    // Enters the build mode from the village and returns when the player can place his first
    // block.
    static void GoOn(const Base::GameModeKey& mode) {
        int starts = 0;
        // Subscribed before the tap, so that no change of mode is missed. The count must be
        // exactly one, also when an earlier tap is still waiting for its answer.
        const Subscription modes =
            Services().Resolve<GameEventBus>().OnGameModeChanged.Subscribe([&](const auto&) { ++starts; });
        Tap();
        ASSERT_TRUE(WaitFor(mode));
        EXPECT_EQ(1, starts) << "However often he taps.";
        // The whole building is shown first.
        ASSERT_TRUE(StepUntil([] { return IsPlayersTurn() && Fingers::Find("Skip"); }));
    }
    static BuildTutorialProgress& Progress() { return Edit().Resolve<BuildTutorialProgress>(); }
    static std::size_t CountLeft() { return Progress().IterateAllBlocksToPlace().size(); }
    // True when the game takes input, waits for no save and has a block to ask for. PlaceNext and
    // DropNext need this, as they take the front of that list. After the last block it stays
    // false, so waits near the end must accept another sign as well.
    static bool IsPlayersTurn() {
        const auto& flags = Edit().Resolve<BuildModeFlagCollection>();
        return !flags.IgnoreInput && !flags.WaitServerResponse && !Progress().BlocksToPlace().empty();
    }
    // The price stands there for a moment before it is paid.
    static void FinishNow(int rest = 40) {
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Finish now"); }));
        Rest();
        Fingers::Tap("Finish now");
        Rest(rest);
    }
    // As a finger does that drags it there.
    static void PlaceNext() {
        // A copy, because the list changes as soon as the block has found its place.
        const BlockNode next = Progress().BlocksToPlace().front();
        const auto& shape = Services().Resolve<Data::BlockRichTable>()[next.BlockKey].Template;
        Edit().Resolve<IBlockPurchaseContext>().SpawnBlock(next.BlockKey);
        Edit().Resolve<BuildModeModel>().Move(BlockTransform::FromPlacement(next.Placement, shape));
        // The move alone only changes the model. The signal tells the game to look whether the
        // block now lies where the plan wants it.
        Edit().Resolve<SignalBus>().Fire<AfterBlockMoveSignal>();
    }
    // Out of the bar onto its ghost. With a mouse players aim by the pointer, with a thumb by the block above it.
    enum class Aim { Pointer, Block };
    // Does with real presses what PlaceNext does by calls, so the bar, the cameras and the aim are
    // tested too.
    static void DropNext(Aim aim) {
        const BlockNode next = Progress().BlocksToPlace().front();
        const auto kinds = Progress().CurrentStepBlocks(10);
        // The bar shows the kinds of the step in this order, so the index of the kind is also the
        // number of its cell.
        const auto cell = std::ranges::find(kinds, next.BlockKey) - kinds.begin();
        const Transform& wheel = Edit().Resolve<SimpleWheelWidget>().GetTransform();
        const auto onScreen = [](const Transform& part) {
            const Vector2 middle = part.Owner().GetRectTransform().GetRect().Center();
            return Services()
                .Resolve<Camera>("UICamera")
                .WorldToScreenPoint(part.TransformPoint({middle.x, middle.y, 0}));
        };
        const Vector3 bar = onScreen(Scenes::FindObject("Cell" + std::to_string(cell))->GetTransform());
        // How far the block floats from the finger that holds the handle. If the wheel stands 120
        // pixels over its handle, the finger has to stop 120 pixels below the ghost for the block
        // to meet it.
        const Vector3 above = onScreen(wheel) - onScreen(*wheel.Find("Handle"));
        // The ghost stands in the world and not on the canvas, so its place on the screen comes
        // from the other camera.
        const Vector3 ghost = Services()
                                  .Resolve<Camera>("WorldCamera")
                                  .WorldToScreenPoint(Edit().Resolve<IStructureRootProvider>().Get().TransformPoint(
                                      next.Placement.Pos.ToUnit()));
        const Vector3 finger = aim == Aim::Pointer ? ghost : ghost - above;
        // The rests give the game time to see the press, the move and the release one after
        // another. In a single frame they would not make a drag.
        SyntheticInput::Press({bar.x, bar.y});
        Rest(2);
        SyntheticInput::MoveTo({finger.x, finger.y});
        Rest(2);
        SyntheticInput::Release({finger.x, finger.y});
    }
    // Turns the camera around the site, and rests until the short turn is over.
    static void LookFrom(float spin) {
        ICameraArmTweener& camera =
            *CameraHandlerUtils::ToTweener(&Services().Resolve<CameraOwnership>().CurrentHandler());
        camera.TweenAsync(camera.GetCameraState().MutateRootSpin(spin), 0.1f, CameraBlendingEaseType::EaseOutQuad);
        Rest();
    }
    // Places blocks until the step's number changes. It returns right then, so the save of the
    // finished step may still be on its way.
    static void FinishStep() {
        for (const int step = Progress().CurrentStepIndex(); step == Progress().CurrentStepIndex();) {
            PlaceNext();
            ASSERT_TRUE(StepUntil([=] { return IsPlayersTurn() || step != Progress().CurrentStepIndex(); }));
        }
    }
    static void Finish() {
        // Taken before the first block, since the progress belongs to the build mode and is gone
        // once the last block has ended it.
        const StructureModel planned = Progress().CreateCompleteModel();
        // The count at the start is only an upper limit. Like blocks follow by themselves, so one
        // placed block can settle several, and the building opens before the limit is reached.
        for (std::size_t left = CountLeft(); left > 0 && !Newest()->IsRunning(); --left) {
            PlaceNext();
            ASSERT_TRUE(StepUntil([] { return Newest()->IsRunning() || IsPlayersTurn(); }));
        }
        ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
        EXPECT_TRUE(Newest()->IsRunning());
        if (Newest()->Structure) EXPECT_EQ(planned, *Newest()->Structure);
    }
};

TEST_F(BuildingAfterAPlan, GoesOnWhereThePlayerHasLeftAndOpensWithTheLastBlock) {
    BeginBlueprint();
    const std::size_t all = CountLeft();
    PlaceNext();
    ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    const std::size_t left = CountLeft();
    EXPECT_LT(left, all);
    // Leaving saves what has been placed, and the site stays a site.
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_FALSE(Newest()->IsRunning());

    Enter();
    // On a slow line players tap twice.
    Post("/control/faults?path=GetBlueprintBuildModeDetailInfo&delay=1000&times=2");
    Tap();
    // Measured by the real clock, as the server's delay of 1000 milliseconds is. After 900 the
    // first tap still has no answer, so the tap in GoOn is a second one on top of it.
    StepUntil([until = std::chrono::steady_clock::now() + std::chrono::milliseconds(900)] {
        return std::chrono::steady_clock::now() > until;
    });
    GoOn(GameModeKeys::BlueprintBuildMode);
    // The same number as before leaving: the placed blocks were neither lost nor doubled.
    EXPECT_EQ(left, CountLeft());
    // No save may arrive after the end.
    Post("/control/faults?path=TemporarySaveAttractionBuildBlockInfo&delay=500&times=20");
    Finish();
    CelebrateOpening();
    // The result isn't checked here, because the comparison below names what is left over if the
    // wait runs out.
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));
}

// Also while the game puts up like blocks, and right after the last one.
TEST_F(BuildingAfterAPlan, KeepsTheStepInWorkWhenTheWindowIsClosed) {
    BeginBlueprint();
    // The first round closes the window when all like blocks stand, the second while they are
    // still being put up.
    for (const bool isAtRest : {true, false}) {
        const int before = Progress().CreateSaveModel().Count();
        PlaceNext();
        Rest(5);
        EXPECT_FALSE(IsPlayersTurn());
        if (isAtRest) StepUntil(&IsPlayersTurn);
        // Read before the program ends. It already has to include the blocks whose movement isn't
        // finished, and the next program must find the same number.
        const int placed = Progress().CreateSaveModel().Count();
        EXPECT_GT(placed, before);
        EndProgram();
        Enter();
        GoOn(GameModeKeys::BlueprintBuildMode);
        EXPECT_EQ(placed, Progress().CreateSaveModel().Count());
    }
    while (CountLeft() > 0) {
        PlaceNext();
        // With nothing left it is never the player's turn again, so the empty plan ends the wait
        // too.
        ASSERT_TRUE(StepUntil([] { return CountLeft() == 0 || IsPlayersTurn(); }));
    }
    // Ends the program before it could open the building. The next login finds all blocks but
    // still a site, and a tap on it must open it.
    EndProgram();
    Enter();
    EXPECT_FALSE(Newest()->IsRunning());
    Tap();
    EXPECT_TRUE(StepUntil([] { return Newest()->IsRunning(); }));
}

// Tracks were three metres wide, and one lies there already. Another one now reaches under a lamp, where no hand can
// put it.
TEST_F(BuildingAfterAPlan, IsFinishedByHandWhenThePlanIsOlderThanTheTracksOfToday) {
    constexpr BlockKey track{233}, lamp{225};
    const auto put = [](BlockKey block, const BlockCoord3& place) {
        return BlockNode(block, {place, FixedRotation(Dir3::Up, 0).Pack()});
    };
    const BlockNode first = put(track, {19, 20, 0});
    BeginBlueprint();
    // The id comes from the running client, so it is read before the program ends.
    const std::string mid = Services().Resolve<Model::UserRecord>().Mid.ToString();
    EndProgram();
    ChangePlayer(mid, [&](Saves::Player& player) {
        // The save is marked as an older one, and gets a plan of four blocks of which the first
        // already lies on the site.
        player.set_version(3);
        Saves::BlueprintBuild& build = *player.mutable_blueprintbuilds(0);
        *build.mutable_blueprint() = Blueprints::MessageOf(
            {"", {{{first, put(track, {19, 28, 0}), put(track, {19, 36, 0}), put(lamp, {23, 27, 0})}, false}}});
        auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
        // The site is found by the id that the build itself holds, so the plan and the structure
        // belong to the same place.
        Structures::Set(*std::ranges::find(segments, build.segmentguid(), &Protocol::ProtoSegment::segmentguidbytes),
                        StructureModel({first}));
    });
    Restart();
    Enter();
    GoOn(GameModeKeys::BlueprintBuildMode);
    // Three blocks of the old plan are missing from the site, yet just one is left to place.
    // Finish then shows that this one can be put there by hand and that the building opens.
    EXPECT_EQ(1u, CountLeft());
    Finish();
}

// The last blocks came by help, and the player left while they were put up.
TEST_F(BuildingAfterAPlan, OpensWhatIsCompleteAlready) {
    BeginBlueprint();
    // Saves the complete structure past the build mode, which leaves the site full but not opened.
    const auto saved = Services().Resolve<Network::IBuildingManagementApi>().HelpSaveAttractionBuildBlockInfoAsync(
        Newest()->Guid, Progress().CreateCompleteModel());
    ASSERT_TRUE(StepUntil([&] { return saved.IsCompleted(); }));
    Enter();
    EXPECT_FALSE(Newest()->IsRunning());
    Tap();
    EXPECT_TRUE(StepUntil([] { return Newest()->IsRunning(); }));
}

TEST_F(BuildingAfterAPlan, MakesACastleWithoutHelp) {
    BeginBlueprint("Castle");
    // Each save is slow, so many steps are finished while an earlier save may still be under way.
    Post("/control/faults?path=TemporarySaveAttractionBuildBlockInfo&delay=500&times=100");
    Finish();
    // A copy, because the login below replaces the records. A late save with fewer blocks would
    // make the two differ.
    const StructureModel castle = *Newest()->Structure;
    Enter();
    EXPECT_EQ(castle, *Newest()->Structure) << "No save came after the end.";
}

TEST_F(BuildingAfterAPlan, MayEndWhileLikeBlocksFollow) {
    BeginBlueprint();
    PlaceNext();
    Rest(5);
    EXPECT_FALSE(IsPlayersTurn());
    // Asks to leave while blocks are still moving, and nothing of them may stay behind in the
    // village.
    Edit().Resolve<IGameModeExit>().RequestExit();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ("", WaitForRest());
}

TEST_F(BuildingAfterAPlan, TeachesTheBlocksOfTheHouse) {
    // Forgets the lessons and the blocks they bring, so that this house counts as the first one
    // and has something to teach.
    ChangeMe([](Saves::Player& player) {
        player.clear_buildtutorials();
        player.clear_unlockedblocks();
    });
    StartSite(BuildingKey("rCottage"), nullptr);
    GoOn(GameModeKeys::BuildTutorialMode);
    {
        // Listens only within these braces, so that messages from the rest of the building don't
        // count.
        HeardLog log;
        Edit().Resolve<SignalBus>().Fire<BackgroundTapSignal>();
        EXPECT_EQ("", log.Text()) << "Players may tap beside the house.";
    }
    Finish();
    // Behind the party for the house.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Built!"); }));
    // The party may need more than one Escape, so the loop closes it until the window with the new
    // blocks appears behind it.
    ASSERT_TRUE(StepUntil([] {
        Rest();
        if (Fingers::Find("Built!")) SyntheticInput::Strike(Key::Escape);
        return Fingers::Find("New blocks!");
    }));
    const auto& marks = Services().Resolve<Data::NewBlockRegistry>();
    // Of the blocks that only houses and the shop have.
    constexpr int firstColoured = 243, lastColoured = 303;
    // Counts the marks over the whole range, so it doesn't matter which four blocks the cottage
    // teaches.
    int marked = 0;
    for (int block = firstColoured; block <= lastColoured; ++block) marked += marks.Contains(BlockKey(block));
    EXPECT_EQ(4, marked);
    // Closes the window as often as it comes, and goes on until nothing is left on the screen.
    StepUntil([] {
        Rest();
        if (Fingers::Find("New blocks!")) SyntheticInput::Strike(Key::Escape);
        return FindLeftovers(Services()).empty();
    });
    EXPECT_EQ("", FindLeftovers(Services()));
}

// However high he has gone, and whatever lies over the picture there.
TEST_F(BuildingAfterAPlan, AnArrowLeadsBackToTheNextBlock) {
    ChangeMe([](Saves::Player& player) { player.clear_buildtutorials(); });
    StartSite(BuildingKey("rCottage"), nullptr);
    GoOn(GameModeKeys::BuildTutorialMode);
    ICameraArmTweener& camera = *CameraHandlerUtils::ToTweener(&Services().Resolve<CameraOwnership>().CurrentHandler());
    // Sets the height at once, without a movement, far above the site so that the arrow is needed.
    camera.ResetCameraState(camera.GetCameraState().MutateElbowHeight(60));
    Rest();
    const SceneObject* arrow = Scenes::FindObject("Arrow");
    ASSERT_TRUE(arrow);
    const Vector3 place = Services().Resolve<Camera>("UICamera").WorldToScreenPoint(arrow->GetTransform().Position());
    // A tap on the screen and not a call to the arrow, so anything that lay over it and caught the
    // tap would fail the test.
    SyntheticInput::Tap({place.x, place.y});
    Rest();
    EXPECT_FALSE(Scenes::FindObject("Arrow"));
}

TEST_F(BuildingAfterAPlan, TakesBlocksThatAreDroppedOnTheirGhostsFromWhereverThePlayerLooks) {
    ChangeMe([](Saves::Player& player) { player.clear_buildtutorials(); });
    StartSite(BuildingKey("rCottage"), nullptr);
    GoOn(GameModeKeys::BuildTutorialMode);
    for (int drop = 0; !Newest()->IsRunning(); ++drop) {
        // A quarter turn further for each drop: 30, 120, 210 and 300 degrees, then 390, which is
        // 30 again.
        LookFrom(static_cast<float>(30 + 90 * drop));
        // The game may go on with more than one part of its own.
        ASSERT_TRUE(StepUntil([calm = 0]() mutable {
            // Wants 31 checks in a row at which it is the player's turn. A single one could fall
            // into the gap between two movements of the game, and the ghost would be elsewhere by
            // the time of the drop.
            calm = IsPlayersTurn() ? calm + 1 : 0;
            return calm > 30;
        }));
        const std::size_t left = CountLeft();
        // Changes the aim after every four drops, so each aim is tried from all four sides. Drop 5
        // has 5 / 4 = 1 and aims by the block, at 480 degrees, which is the view from 120.
        DropNext(drop / 4 % 2 == 0 ? Aim::Pointer : Aim::Block);
        ASSERT_TRUE(StepUntil([] { return Newest()->IsRunning() || IsPlayersTurn(); }));
        // Each drop has to settle at least one block. One that missed its ghost would leave the
        // count as it was.
        ASSERT_TRUE(Newest()->IsRunning() || CountLeft() < left) << "Drop " << drop;
    }
}

TEST_F(BuildingAfterAPlan, IsALessonForTheFirstHouseOfItsKind) {
    ChangeMe([](Saves::Player& player) { player.clear_buildtutorials(); });
    StartSite(BuildingKey("rCottage"), nullptr);
    GoOn(GameModeKeys::BuildTutorialMode);
    EXPECT_FALSE(Scenes::FindObject("Help")) << "The lesson is the help.";
    EXPECT_FALSE(Overlaps(Edit().Resolve<BuildModeFlagCollection>().GuideMask, MagnetRenderMask::EmptyMagnet))
        << "The plan shows the places.";
    Finish();
}

TEST_F(BuildingAfterAPlan, GoesOnWithHelp) {
    BeginBlueprint();
    const std::size_t left = CountLeft();
    Scenes::FindObject("Help")->GetComponent<BlueprintHelpBubbleSpawner>()->HandleOnClickBubble();
    ASSERT_TRUE(StepUntil([] {
        // Each tap goes on with what is said.
        SyntheticInput::Tap({50, 50});
        Rest(5);
        return Fingers::Find("Yes, please!");
    }));
    // The offer takes two answers, and the second can be pressed only after the first.
    for (const char* answer : {"Yes, please!", "Help me"}) {
        Press(answer);
        Rest();
    }
    // The help has placed blocks that the player did not, and then gives the turn back to him.
    EXPECT_TRUE(StepUntil([&] { return IsPlayersTurn() && CountLeft() < left; }));
    // The request is counted for this building.
    EXPECT_EQ(1, Services().Resolve<Model::BlueprintBuildModeRecordSet>()[Newest()->Guid].HelpRequestCount);
}

TEST_F(BuildingAfterAPlan, RemembersSpecialBlocksThatAreNotSavedYet) {
    BeginBlueprint();
    constexpr BlockKey locomotive{235};
    Services().Resolve<Model::SpecialBlockInventory>().Set(locomotive, 1);
    const auto& stock = Edit().Resolve<IBuildModeBlockInventory>();
    // Holds the answer back for a second, so that a special block can be taken while the save is
    // still open.
    Post("/control/faults?path=TemporarySaveAttractionBuildBlockInfo&delay=1000");
    FinishStep();
    ASSERT_TRUE(Edit().Resolve<BuildModeFlagCollection>().WaitServerResponse);
    Edit().Resolve<IBlockPurchaseContext>().SpawnBlock(locomotive);
    EXPECT_EQ(0, stock.Count(locomotive));
    ASSERT_TRUE(StepUntil([] { return !Edit().Resolve<BuildModeFlagCollection>().WaitServerResponse; }));
    // The answer must not give the locomotive back. It belongs to a save from before the block was
    // taken, so its stock is older than what the player holds.
    EXPECT_EQ(0, stock.Count(locomotive));
}

TEST_F(BuildingAfterAPlan, IsFinishedAtOnceForCrystals) {
    BeginBlueprint();
    PlaceNext();
    ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    const StructureModel planned = Progress().CreateCompleteModel();
    const auto countCrystals = [] { return Services().Resolve<WalletRecord>().Crystal.GetTotalValue(); };
    const auto before = countCrystals();
    // Counted after the placed block, by the substeps that are still left. With 12 of them at 2
    // crystals each it would be 24.
    const int price =
        Progress().CalculateLeftSubstepCount() *
        Services().Resolve<Data::GeneralSettings>().BlueprintBuildMode->SkipCrystalPricePerSubstep.GetValue();
    Press("Skip");
    FinishNow();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_TRUE(Newest()->IsRunning());
    EXPECT_EQ(planned.Count(), Newest()->Structure->Count());
    EXPECT_EQ(before - price, countCrystals());
}

TEST_F(BuildingAfterAPlan, IsFinishedForCrystalsAlsoWhenThePlayerIsGoneByThen) {
    BeginBlueprint();
    Press("Skip");
    // The answer takes 1.5 seconds and the player leaves long before it. The payment must still
    // open the building, and the next login must show the same.
    Post("/control/faults?path=SkipBlueprintBuildMode&delay=1500");
    FinishNow(5);
    Edit().Resolve<IGameModeExit>().RequestExit();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_TRUE(StepUntil([] { return Newest()->IsRunning(); }));
    ExpectLoginToAgree();
}

TEST_F(BuildingAfterAPlan, ShowsWhatItCostsToFinishWhenNothingCanBeSaved) {
    BeginBlueprint();
    const auto countCrystals = [] { return Services().Resolve<WalletRecord>().Crystal.GetTotalValue(); };
    const auto before = countCrystals();
    // Taken before the block is placed. As its save is refused, the block doesn't lower the price,
    // and the player sees and pays the price from before it.
    const int price =
        Progress().CalculateLeftSubstepCount() *
        Services().Resolve<Data::GeneralSettings>().BlueprintBuildMode->SkipCrystalPricePerSubstep.GetValue();
    PlaceNext();
    ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    Post(
        "/control/faults?path=TemporarySaveAttractionBuildBlockInfo&kind=refused&times=9"
        "&error=SVR_ERROR_10009_INVALID_PARAMETER");
    Press("Skip");
    EXPECT_TRUE(StepUntil([=] { return Fingers::Find(std::to_string(price)); }));
    FinishNow();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ(before - price, countCrystals());
}

// The answer to the first save is lost, and the next ones are refused.
TEST_F(BuildingAfterAPlan, KeepsFinishedStepsOnABadLine) {
    BeginBlueprint();
    // The server receives this save and only its answer is lost, so the game has to ask the player
    // and then send again.
    Post("/control/faults?path=TemporarySaveAttractionBuildBlockInfo&kind=lost");
    FinishStep();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
    Rest();
    Fingers::Tap("OK");
    ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    // The blocks that are surely kept. The number serves below to show that refused saves change
    // nothing.
    const int saved = Newest()->Structure->Count();
    EXPECT_GT(saved, 0);

    // Two refusals, one for the save on Escape and one for the save at the end of the step.
    Post(
        "/control/faults?path=TemporarySaveAttractionBuildBlockInfo&kind=refused&times=2"
        "&error=SVR_ERROR_10009_INVALID_PARAMETER");
    PlaceNext();
    ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Not saved"); })) << "The player stays.";
    FinishStep();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("We finish this for you."); }));
    EXPECT_EQ(saved, Newest()->Structure->Count());
    // As when the next step is refused as well.
    Edit().Resolve<BlueprintHelpApplier>().OfferHelpSkip(BlueprintHelpApplier::AfterFailure::Leave);
    // The game goes on with what it has begun.
    ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    Rest();
    // The player may leave now, although a save was refused before: the rest of the building is
    // done for him, and he finds it open.
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_TRUE(Newest()->IsRunning()) << "The robots have done the rest.";
    EXPECT_FALSE(Fingers::Find("We finish this for you.")) << "Once is enough.";
}

}
