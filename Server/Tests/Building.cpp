/*
 * Builds attractions out of blocks and follows them through saving, opening, leaving, crashing and
 * changing. The tests compare three things that may differ for a while: the blocks in the open
 * editor, the structure in the record of the site, and the player's wealth. Build mode has to be
 * entered before anything is resolved from the editor or counted in it, and after leaving, a test
 * waits for the mode of the village before it goes on. Where the way of a finger does not matter,
 * blocks are placed directly or by signals; buttons and questions are answered by their texts.
 */
#include <gmock/gmock.h>

#include "Data/Preferences/BlockFavoriteRegistry.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Lists/BlockInventoryScrollView.h"
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorPalettePresenter.h"
#include "Features/BuildMode/Editing/Lists/UIBlockFavoriteSlot.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Game/Openers/VillageEdit.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/CreatorChallengeApi.h"
#include "Server/Tests/BuildingTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// The helpers act on site. A test about another building puts that one into site before it uses
// them.
class BuildingAnAttraction : public BuildingTest {
protected:
    static void PlaceTenCubes() {
        // Two rows of five, 4 apart so that no cube touches the place of another. The eighth, with
        // i = 7, stands at {10, 6, 0}, since 7 % 5 is 2 and 7 / 5 is 1.
        for (int i = 0; i < 10; ++i) Place(cube, {2 + 4 * (i % 5), 2 + 4 * (i / 5), 0});
        Rest();
    }
    // Block pieces, essence and experience.
    static std::array<std::int64_t, 3> CountWealth() {
        const auto& wallet = Services().Resolve<Model::WalletRecord>();
        return {wallet.BlockPiece.Total().GetValue(), wallet.GreenEssence.Total().GetValue(),
                Services().Resolve<Model::VeskMasterRewardRecord>().VeskMasterAccumulatedExp.GetValue()};
    }
    // Goes through the root canvases and keeps the first part of this type. It is null if none has
    // one, so callers that use it at once rely on the part being open.
    template <class Part>
    static Part* Shown() {
        Part* shown = nullptr;
        for (const Canvas* canvas : Canvas::Roots()) {
            if (!shown) shown = canvas->Owner().GetComponentInChildren<Part>();
        }
        return shown;
    }
    // Takes metres of the plot, whatever the plot's place in the world. The signal is fired
    // directly, so neither the camera nor a button in front can change where the tap lands.
    static void TapGround(float x, float z) {
        const Vector3 above = Edit().Resolve<IStructureRootProvider>().Get().TransformPoint({x, 50, z});
        Edit().Resolve<SignalBus>().Fire(BackgroundTapSignal{Ray(above, Vector3::Down)});
        Rest();
    }
    // The whole way from the editor to a running building: save it, choose to open it, and confirm
    // the name.
    static void Open() {
        for (const char* button : {"Save", "Open", "Confirm"}) Press(button);
    }
    // Needs a building that stands. The flow asks first, and build mode begins only with the
    // answer.
    void BeginToChange() const {
        Services().Resolve<IRenovationBuildEnterFlow>().EnterAsync(site);
        Press("Change");
        ASSERT_TRUE(WaitFor(GameModeKeys::BuildMode));
    }

    // The plot of the challenge by which players become creators.
    void BeginChallenge() {
        Services().Resolve<IPlaceNewBuildingModeStarter>().StartCreatorChallengeAsync(BuildingKey("aAttraction2x2"));
        PutDown();
        const auto chosen =
            CommitAsync(Services().Resolve<Model::Transactor>(),
                        Services().Resolve<Network::ICreatorChallengeApi>().SelectCreatorChallengeThemeAsync(
                            Base::CreatorChallengeThemeKey("Park")));
        // The commit goes on only while frames run. The theme has to be settled before a test
        // enters the plot.
        ASSERT_TRUE(StepUntil([&] { return chosen.IsCompleted(); }));
        // The plot that was just put down is the newest, and from here on the other helpers work
        // on it.
        site = Newest();
    }
};

TEST_F(BuildingAnAttraction, OpensItUnderAName) {
    const auto [pieces, essence, experience] = CountWealth();
    EnterBuildMode();
    PlaceTenCubes();
    Press("Save");
    // Hurried taps must stop at the question for the name and not run on into its own button.
    TapFourTimes("Open", 10);
    ASSERT_TRUE(Fingers::Find("What is it called?")) << "Nobody opens it by a careless tap.";
    SyntheticInput::Tap({20, 20});
    Rest();
    ASSERT_TRUE(Fingers::Find("What is it called?")) << "And nobody loses it.";
    // Escape leads back by one question, so Open is there again and asks for the name anew.
    SyntheticInput::Strike(Key::Escape);
    Rest();
    for (const char* button : {"Open", "Confirm"}) Press(button);
    EXPECT_TRUE(StepUntil([&] { return site->IsRunning(); }));
    EXPECT_TRUE(WaitFor(GameModeKeys::MyVillage));
    CelebrateOpening();
    // Ten cubes cost ten block pieces, and the opening brings 5 essence and 5 experience.
    EXPECT_THAT(CountWealth(), testing::ElementsAre(pieces - 10, essence + 5, experience + 5));
    Enter();
    // The login brings new records, so the building is looked up by its Guid instead of being read
    // through the old site.
    const auto& structure = Buildings().TryGet(site->Guid)->Structure;
    ASSERT_TRUE(structure);
    EXPECT_EQ(10, structure->Count()) << "After another login.";
}

TEST_F(BuildingAnAttraction, PaysForItBeforeItOpens) {
    const auto [pieces, essence, experience] = CountWealth();
    EnterBuildMode();
    PlaceTenCubes();
    for (const char* button : {"Save", "Not yet"}) Press(button);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_FALSE(site->IsRunning());
    // The blocks are paid for with the save, while essence and experience wait for the opening and
    // are still as before.
    EXPECT_THAT(CountWealth(), testing::ElementsAre(pieces - 10, essence, experience));
    EnterBuildMode();
    // What was saved comes back into the editor, though the building has never been opened.
    EXPECT_EQ(10, CountBlocks());
}

TEST_F(BuildingAnAttraction, KeepsItForLater) {
    EnterBuildMode();
    PlaceCube();
    LeaveAndSave();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_FALSE(site->IsRunning());
    ASSERT_TRUE(site->Structure);
    // The record has the block as soon as the mode is left, without another login.
    EXPECT_EQ(1, site->Structure->Count());
    EnterBuildMode();
    Leave();
    EXPECT_TRUE(WaitFor(GameModeKeys::MyVillage)) << "Nothing has changed since, so nobody asks.";
}

// The first attempt is refused, and the answer to the second one is lost.
TEST_F(BuildingAnAttraction, StaysOpenUntilItIsSaved) {
    EnterBuildMode();
    PlaceCube();
    // After the refusal the editor has to stay as it is, with the block still in it, so that the
    // player can try again.
    Post(
        "/control/faults?path=TemporarySaveAttractionBuildBlockInfo&kind=refused"
        "&error=SVR_ERROR_10009_INVALID_PARAMETER");
    LeaveAndSave();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Not saved"); }));
    Rest();
    EXPECT_EQ(1, CountBlocks());
    // Nothing of the refused save may be in the record. No structure at all is as good as an empty
    // one.
    EXPECT_FALSE(site->Structure && site->Structure->Count() > 0);

    Post("/control/faults?path=TemporarySaveAttractionBuildBlockInfo&kind=lost");
    LeaveAndSave();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
    Rest();
    Fingers::Tap("OK");
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    ASSERT_TRUE(site->Structure);
    // The save was sent twice, yet the cube is there once.
    EXPECT_EQ(1, site->Structure->Count());
}

// Also what the player holds, unless nothing could stand there.
TEST_F(BuildingAnAttraction, OffersAllBlocksAfterTheGameWasEndedFromOutside) {
    constexpr int offThePlot = -20;
    // Two cubes are tapped onto the plot and a third is still held when the program ends. Held at
    // x = 12 it comes back with the draft, which makes 3. Held at -20 it is off the plot and is
    // dropped, which leaves 2.
    for (const auto& [x, expected] : {std::pair{12, 3}, {offThePlot, 2}}) {
        EnterBuildMode();
        Edit().Resolve<SignalBus>().Fire(BlockAddCellSelectedSignal{BlockItem(cube)});
        TapGround(4, 4);
        TapGround(8, 4);
        Edit().Resolve<IBlockPurchaseContext>().SpawnBlock(cube);
        Structure().Move({{x, 2, 0}, {}});
        Rest();
        // The program ends without leaving the mode, so nothing is saved in the usual way, and
        // SetUp begins a new game in which the draft has to be found.
        EndProgram();
        SetUp();
        EnterBuildMode();
        Press("Yes");
        EXPECT_EQ(expected, CountBlocks());
        // Gives up the draft, so that the next round counts from an empty plot again.
        LeaveWithoutSaving();
    }
}

TEST_F(BuildingAnAttraction, CopiesABlockWithEachTap) {
    EnterBuildMode();
    // This chooses the cube for copying, as a tap on its cell in the list would. From then on each
    // tap on the ground places one.
    Edit().Resolve<SignalBus>().Fire(BlockAddCellSelectedSignal{BlockItem(cube)});
    TapGround(4, 4);
    TapGround(8, 4);
    EXPECT_EQ(2, CountBlocks());
}

TEST_F(BuildingAnAttraction, CopiesWhatThePlayerTapsInTheBarUntilHeTapsItAgain) {
    constexpr Base::BlockKey other{2};
    auto& favorites = Services().Resolve<Data::BlockFavoriteRegistry>();
    // Emptied first, so that the slots are known: 0 is the cube and 1 the other block.
    favorites.Clear();
    favorites.Add(cube);
    favorites.Add(other);
    EnterBuildMode();
    // Finds the slots anew through the parent of the first one, since the bar may have changed
    // between taps. The index has to be that of a slot which exists.
    const auto tapSlot = [](std::size_t index) {
        const Transform& bar = *Shown<UIBlockFavoriteSlot>()->GetTransform().Parent();
        const auto slots = bar.Owner().GetComponentsInChildren<UIBlockFavoriteSlot>();
        const auto& slot = *slots[index]->GetComponent<UIImage>();
        const Vector3 place = slot.Canvas()->WorldCamera()->WorldToScreenPoint(slot.GetTransform().Position());
        SyntheticInput::Tap({place.x, place.y});
        Rest();
    };
    const auto count = [](Base::BlockKey key) {
        const StructureModel structure = Edit().Resolve<BuildModeModel>().AnalyzeStructureModel();
        return std::ranges::count(structure, key, &BlockNode::BlockKey);
    };
    tapSlot(1);
    TapGround(4, 4);
    EXPECT_EQ(0, CountBlocks()) << "The bar is for drags until somebody copies.";
    // From here the cube is copied, so the tap at 4 places one. Slot 1 then switches to the other
    // block, which lands at 12. That makes one of each.
    Edit().Resolve<SignalBus>().Fire(BlockAddCellSelectedSignal{BlockItem(cube)});
    TapGround(4, 4);
    tapSlot(1);
    TapGround(12, 4);
    EXPECT_EQ(1, count(cube));
    EXPECT_EQ(1, count(other));
    // The second tap on the same slot ends the copying. The ground at 20 stays empty and the count
    // remains 2.
    tapSlot(1);
    TapGround(20, 4);
    EXPECT_EQ(2, CountBlocks());
}

// It leaves the bar with the last of its kind, but not before the finger is lifted.
TEST_F(BuildingAnAttraction, TakesTheLastSpecialBlockOutOfTheBar) {
    constexpr Base::BlockKey locomotive{235};
    auto& favorites = Services().Resolve<Data::BlockFavoriteRegistry>();
    favorites.Clear();
    favorites.Add(locomotive);
    // With one in stock, placing it uses up the kind, which is what takes it out of the bar.
    Services().Resolve<Model::SpecialBlockInventory>().Set(locomotive, 1);
    EnterBuildMode();
    const auto& camera = Services().Resolve<Camera>("WorldCamera");
    const auto placeOf = [&](float x, float z) {
        const Vector3 place =
            camera.WorldToScreenPoint(Edit().Resolve<IStructureRootProvider>().Get().TransformPoint({x, 0, z}));
        return Vector2{place.x, place.y};
    };
    const auto& slot = *Shown<UIBlockFavoriteSlot>()->GetComponent<UIImage>();
    const Vector3 bar = slot.Canvas()->WorldCamera()->WorldToScreenPoint(slot.GetTransform().Position());
    SyntheticInput::Press({bar.x, bar.y});
    Rest(2);
    // Moves the finger without lifting it and gives back where the selected group is then, or
    // nothing if none is selected.
    const auto dragTo = [&](float x, float z) {
        SyntheticInput::MoveTo(placeOf(x, z));
        Rest(2);
        return Edit().Resolve<BuildModeModel>().Groups().GetSelectedTransform();
    };
    const auto first = dragTo(12, 10);
    ASSERT_TRUE(first);
    // The block has to follow a second move as well. This would fail if its slot vanished and took
    // the drag along as soon as the last one was taken.
    EXPECT_NE(first, dragTo(8, 16));
    SyntheticInput::Release(placeOf(8, 16));
    Rest(2);
    EXPECT_EQ(1, CountBlocks());
    // The drag began on a slot that is gone by now, and still its end has to give the input free
    // again.
    EXPECT_FALSE(Edit().Resolve<BuildModeFlagCollection>().IgnoreInput);
    EXPECT_FALSE(favorites.Contains(locomotive));
}

TEST_F(BuildingAnAttraction, ShowsMembersBlocksInTheColourThatWasChosenLast) {
    // Opens the tab for members and gives the colour of the first block in it, as that is what the
    // player sees at once.
    const auto look = [] {
        for (const char* button : {"Blocks", "Members"}) Press(button);
        const SceneObject& list = Shown<BlockInventoryScrollView>()->Owner();
        const auto block = list.GetComponentInChildren<UIBlockItemCell>()->BlockKey();
        return Services().Resolve<Data::BlockDetailTable>()[block].ColorKey;
    };
    EnterBuildMode();
    const Base::BlockColorKey first = look();
    Shown<UIBlockInventoryColorPalettePresenter>()->SelectColorKey(Base::BlockMembershipColorKey(9));
    // Leaving and entering again builds the list anew, so the colour can only come from what was
    // remembered.
    Leave();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EnterBuildMode();
    EXPECT_NE(first, look());
}

TEST_F(BuildingAnAttraction, OpensThatOfTheChallengeOnlyWithTheBlocksItNeeds) {
    constexpr Base::BlockKey tree{216};
    BeginChallenge();
    // Routing to a plot of the challenge has to lead into its own build mode instead of the usual
    // one.
    Services().Resolve<IMyVillageBuildingRouter>().RouteAsync(site->Guid);
    ASSERT_TRUE(WaitFor(GameModeKeys::CreatorChallengeBuildMode));
    // The test has not put the tree into the bar. The challenge has to offer by itself what it
    // asks for.
    EXPECT_TRUE(Services().Resolve<Data::BlockFavoriteRegistry>().Contains(tree));
    const auto& saving = Edit().Resolve<IBuildModeSaveStateService>();
    PlaceCube();
    // One cube is a change, but not what the theme needs. Save has to tell what is lacking instead
    // of saving.
    EXPECT_FALSE(saving.CalculateSaveEnableState());
    Press("Save");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Place more of Plants."); }));
    // Three trees in a row at x = 2, 6 and 10, well away from the cube, fulfil the demand.
    for (int i = 0; i < 3; ++i) Place(tree, {2 + 4 * i, 14, 0});
    EXPECT_TRUE(saving.CalculateSaveEnableState());
    Rest();
    Open();
    EXPECT_TRUE(StepUntil([&] { return site->IsRunning(); }));
}

TEST_F(BuildingAnAttraction, ChangesOneThatStands) {
    site = Buildings().TryGet(FindAttraction());
    const int before = site->Structure->Count();
    BeginToChange();
    EXPECT_EQ(SegmentState::UnderRenovation, site->State);
    // The editor starts with all that stands there, so adding one cube must end with exactly one
    // more.
    EXPECT_EQ(before, CountBlocks());
    PlaceCube();
    Open();
    EXPECT_TRUE(StepUntil([&] { return site->IsRunning(); }));
    EXPECT_EQ(before + 1, site->Structure->Count());
    EXPECT_TRUE(WaitFor(GameModeKeys::MyVillage));
}

// It gives back what it has earned, and earns all of it anew.
TEST_F(BuildingAnAttraction, ChangesTheWindmillForAPermit) {
    static constexpr FunctionalItemKey permit{1008};
    const auto countPermits = [] { return Services().Resolve<Model::FunctionalItemInventory>()[permit]; };
    const int permits = countPermits();
    site = Buildings().TryGetFirst(BuildingKey("aAttraction2x2"));
    const auto [pieces, essence, experience] = CountWealth();
    BeginToChange();
    // The permit and the 60 essence go as soon as the change begins, before a single block has
    // been touched.
    EXPECT_EQ(permits - 1, countPermits());
    EXPECT_THAT(CountWealth(), testing::ElementsAre(pieces, essence - 60, experience));
    Leave();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage)) << "Nothing has changed yet, so nobody asks.";

    // The windmill is still under change, so it can be entered like any building site, without a
    // second permit.
    EnterBuildMode();
    constexpr int freeCorner = 18;
    // A tower of ten cubes with floors at 0, 4 and so on up to 36, in a corner where nothing of
    // the windmill is in the way.
    for (int floor = 0; floor < 10; ++floor) Place(cube, {freeCorner, 6, 4 * floor});
    Rest();
    Open();
    EXPECT_TRUE(StepUntil([&] { return site->IsRunning(); }));
    // The 60 essence given back at the beginning are earned again together with 5 for the new
    // cubes, which leaves 5 more than at first. Experience stays where it was.
    EXPECT_THAT(CountWealth(), testing::ElementsAre(pieces - 10, essence - 60 + 65, experience));
}

}
