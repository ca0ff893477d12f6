#include "Base/Types/KeySets.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/VillageEdit.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class PlacingABuilding : public WholeGameTest {
protected:
    static void Enter() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
    static bool WaitFor(const GameModeKey& mode) {
        const auto& modes = Services().Resolve<GameModeManager>();
        return StepUntil([&] { return modes.CurrentGameModeKey() == mode && modes.HasActivity(); });
    }
    // The newest building of all.
    static std::string DescribeNewest() {
        std::shared_ptr<SegmentRecord> newest;
        for (const auto& segment : Services().Resolve<VillageRecord>().SegmentRecordSet) newest = segment;
        return newest->BuildingKey.ToString() + " " + newest->Placement().ToString() +
               (newest->IsClosed() ? " closed" : " open");
    }
    static std::int64_t CountPieces() { return Services().Resolve<WalletRecord>().BlockPiece.GetTotalValue(); }
};

TEST_F(PlacingABuilding, StartsToBuildItWhereThePlayerPutsIt) {
    Enter();
    const std::int64_t before = CountPieces();
    Services().Resolve<IPlaceNewBuildingModeStarter>().StartAsync(BuildingKey("rCottage"), nullptr);
    ASSERT_TRUE(WaitFor(GameModeKeys::PlaceNewBuilding));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Cottage"); }));
    auto& hand = *Scenes::FindObject("Held")->GetComponent<HeldSegment>();
    EXPECT_FALSE(hand.IsOccupied());
    hand.Widget().HandleOnClickRotateCW();
    const auto& village = Services().Resolve<VillageRecord>();
    const FChunk2 cellMin = Services().Resolve<ICoordTranslator>().ToFloating(village.ChunkMin());
    const Base::SegmentPlacement place{CChunk2(hand.Placement().CalculateMin(hand.Segment()->NaturalSize()) - cellMin),
                                       RotationCW4::_90};
    hand.HandleConfirm();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ(before - 100, CountPieces());
    const std::string site = "rCottage " + place.ToString() + " closed";
    EXPECT_EQ(site, DescribeNewest());
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));
    Enter();
    EXPECT_EQ(site, DescribeNewest());
    EXPECT_EQ(before - 100, CountPieces());
}

}
