/*
 * Places a new cottage in the whole game and checks when a confirmation counts. The tests start
 * the placing mode, work on the building in the hand, confirm by a tap or directly, and wait for
 * the village to return. The first also compares the price and the site with what the server has
 * saved.
 */
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Game/Openers/VillageEdit.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Server/Tests/VillageEditTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class PlacingABuilding : public VillageEditTest {
protected:
    // Puts key, place and state into one string, so that a single comparison covers them before
    // and after entering again.
    static std::string DescribeNewest() {
        const auto newest = Newest();
        return newest->BuildingKey.ToString() + " " + newest->Placement().ToString() +
               (newest->IsClosed() ? " closed" : " open");
    }
    static std::int64_t CountPieces() { return Services().Resolve<WalletRecord>().BlockPiece.GetTotalValue(); }
};

TEST_F(PlacingABuilding, StartsToBuildItWhereThePlayerPutsIt) {
    const std::int64_t before = CountPieces();
    Services().Resolve<IPlaceNewBuildingModeStarter>().StartAsync(BuildingKey("rCottage"), nullptr);
    ASSERT_TRUE(WaitFor(GameModeKeys::PlaceNewBuilding));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Cottage"); }));
    EXPECT_FALSE(Hand().IsOccupied());
    // Turned once, so that the comparison below also proves that the player's rotation is saved.
    Hand().Widget().HandleOnClickRotateCW();
    const Base::SegmentPlacement place = InCell(Hand());
    EXPECT_EQ(RotationCW4::_90, place.Rotation);
    // The server hears of it twice.
    Post("/control/faults?path=BuildSegment&kind=lost");
    Hand().HandleConfirm();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
    Rest();
    Press("OK");
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    // The cottage costs 100 pieces. The request is sent again after the lost answer, and a second
    // charge would make it 200.
    EXPECT_EQ(before - 100, CountPieces());
    const std::string site = "rCottage " + place.ToString() + " closed";
    EXPECT_EQ(site, DescribeNewest());
    // The result is ignored on purpose: if something stays behind, the next line fails and names
    // it.
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));
    // Entering again shows what the server has kept, and not only what the game believes.
    Enter();
    EXPECT_EQ(site, DescribeNewest());
    EXPECT_EQ(before - 100, CountPieces());
}

// Only a tap that was meant for what stood there before builds nothing.
TEST_F(PlacingABuilding, TakesTheFirstTapOfWhoeverHasMovedIt) {
    Services().Resolve<IPlaceNewBuildingModeStarter>().StartAsync(BuildingKey("rCottage"), nullptr);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Place"); }));
    // Tapped as soon as the button appears, which is too early to be meant: the game must stay in
    // the placing mode.
    Fingers::Tap("Place");
    Rest();
    ASSERT_EQ(GameModeKeys::PlaceNewBuilding, Modes().CurrentGameModeKey());
    const XZ home(Hand().Segment()->Center());
    // Puts the cottage on the attraction, where it cannot stand, and then back. After a short rest
    // the first tap must build.
    Hand().MoveTo(XZ(FindDrawn(FindAttraction())->GetTransform().Position()));
    ASSERT_TRUE(Hand().IsOccupied());
    Rest();
    WaitForSign();
    Hand().MoveTo(home);
    Rest(5);
    Fingers::Tap("Place");
    EXPECT_TRUE(WaitFor(GameModeKeys::MyVillage));
}

// The screen is still there for a moment after the answer.
TEST_F(PlacingABuilding, TakesNoSecondTapOnceItStands) {
    Services().Resolve<IPlaceNewBuildingModeStarter>().StartAsync(BuildingKey("rCottage"), nullptr);
    ASSERT_TRUE(WaitFor(GameModeKeys::PlaceNewBuilding));
    Hand().HandleConfirm();
    // The empty hand tells that the answer has come. The tap and the confirmation after it find
    // nothing to place and must neither fail nor hold up the return.
    ASSERT_TRUE(StepUntil([] { return !Hand().Segment(); }));
    SyntheticInput::Tap({400, 300});
    Hand().HandleConfirm();
    EXPECT_TRUE(WaitFor(GameModeKeys::MyVillage));
}

}
