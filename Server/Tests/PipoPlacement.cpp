/*
 * Places mannequins in an attraction by way of the build mode, gives them a Pipo and checks what
 * the village keeps of it. BeginToPlace has to come first, since PlaceMannequin takes its services
 * from the editing mode. After that, buttons choose the Pipo, finish and save, or EndAtOnce breaks
 * the mode off at an awkward moment. Record then tells what has reached the village, and entering
 * again tells what the server has kept.
 */
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Openers/BuildMode.h"
#include "Server/Tests/VillageEditTest.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Into the first attraction that stands.
class PuttingPiposIntoAnAttraction : public VillageEditTest {
protected:
    // Returned by value, so whoever waits for a change has to call it again.
    static Model::PipoMannequinRecord Record() { return Village().PipoMannequinRecordSet[FindAttraction()]; }
    static void BeginToPlace() {
        const auto attraction = Buildings().TryGet(FindAttraction());
        Services().Resolve<IBuildModeStarter>().StartAttractionPipoPlacementModeAsync(attraction, Record());
        ASSERT_TRUE(WaitFor(GameModeKeys::PipoPlacementMode));
    }
    // As other flows end the mode, whatever the player is doing.
    static void EndAtOnce() {
        // Taken from the container of the mode that is on, so the request reaches that mode's own
        // exit.
        Modes().CurrentGameModeEnvironment()->DiContainer().Resolve<IGameModeExit>().RequestExit();
        ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    }
    // Where there is room.
    static void PlaceMannequin() {
        Edit().Resolve<IBlockPurchaseContext>().SpawnBlock(BlockKey(325));
        // Tries a field of 12 × 12 row by row: 0 is {0, 0}, 13 is {1, 1} and 143 is {11, 11}. The
        // block stays at the first place that is valid.
        for (int i = 0; i < 144; ++i) {
            Edit().Resolve<DecoPlacementFinderSystem>().AttachToGround({i % 12, i / 12});
            if (Edit().Resolve<CollisionStateSystem>().IsPlacementValid()) break;
        }
        Rest();
        // The signal confirms the place directly, without a button.
        Edit().Resolve<SignalBus>().Fire<BlockPlacementConfirmSignal>();
    }
};

TEST_F(PuttingPiposIntoAnAttraction, LeavesThemThereUntilTheyAreCalledBack) {
    BeginToPlace();
    PlaceMannequin();
    const auto isOutlined = [](const char* name) {
        return std::ranges::any_of(SSOutlineFeed::Container(),
                                   [=](const SSOutlineFeed* line) { return line->Name().starts_with(name); });
    };
    EXPECT_TRUE(isOutlined("Outline"));
    for (const char* button : {"Mella", "Next"}) Press(button);
    EXPECT_TRUE(StepUntil([&] { return isOutlined("PipoBase"); }));
    EXPECT_FALSE(isOutlined("Outline")) << "The mannequin is out of sight.";
    std::string faults;
    // Gathers errors from here on, through the end of the mode. The text is declared before the
    // listener and so outlives it.
    const Log::Listener listener([&](const LogLine& line) {
        if (line.Kind >= LogKind::Error) faults += line.Text + "\n";
    });
    // Somewhere stands an attraction that was never finished.
    Buildings().Attractions().back()->Level = Base::Level::Zero;
    for (const char* button : {"Done", "Save"}) Press(button);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ("", faults);
    const std::vector<Model::PipoMannequinState> placed = Record().Placements;
    ASSERT_EQ(1u, placed.size());
    EXPECT_EQ(PerkKey(1), placed.front().PerkKey);
    // The result is not looked at, because the check below names what is left over if the wait was
    // in vain.
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));

    // Entering again shows that the placement comes back from the server and was not just left in
    // memory.
    Enter();
    EXPECT_EQ(placed, Record().Placements);
    BeginToPlace();
    // The mode has to start from the saved placements. If it began with none, they would look like
    // a change.
    EXPECT_TRUE(Edit().Resolve<PipoPlacementRepo>().IsUnchanged());
    for (const char* button : {"Remove all", "Save"}) Press(button);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    Enter();
    EXPECT_TRUE(Record().Placements.empty());
}

TEST_F(PuttingPiposIntoAnAttraction, IsKnownAlsoWhenThePlayerIsGoneByThen) {
    BeginToPlace();
    PlaceMannequin();
    for (const char* button : {"Mella", "Next", "Done"}) Press(button);
    // The answer to the save is held back, so that EndAtOnce ends the mode while saving is still
    // under way.
    Post("/control/faults?path=UpdateAttractionMannequinInfo&delay=1500");
    Fingers::Tap("Save");
    Rest(5);
    EndAtOnce();
    // The answer now arrives after its mode has gone, and the village's record has to take it all
    // the same.
    ASSERT_TRUE(StepUntil([] { return !Record().Placements.empty(); }));
    ExpectLoginToAgree();
}

TEST_F(PuttingPiposIntoAnAttraction, MayEndAtAQuestion) {
    BeginToPlace();
    PlaceMannequin();
    for (const char* button : {"Mella", "Next", "Done"}) Press(button);
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
    // The mode ends with the question still open. The question has to disappear with it, and an
    // unanswered one must save nothing.
    EndAtOnce();
    EXPECT_EQ("", WaitForRest());
    EXPECT_FALSE(Fingers::Find("Save your changes?"));
    EXPECT_TRUE(Record().Placements.empty());

    BeginToPlace();
    // The button's caption contains the number, as in "3 mannequins", so it has to be counted
    // before the button can be pressed.
    const int mannequins = Edit().Resolve<PipoMannequinRecordSetProxy>().CountAllMannequin();
    Press((std::to_string(mannequins) + " mannequins").c_str());
    EndAtOnce();
    EXPECT_EQ("", WaitForRest()) << "In the list of mannequins.";
}

}
