#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/VillageEdit.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintApi.h"
#include "Server/Tests/VillageEditTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// A windmill, for whose blueprint the player has paid.
class BuildingAfterABlueprint : public VillageEditTest {
protected:
    void SetUp() override {
        VillageEditTest::SetUp();
        Buy();
        StartSite();
    }
    static void Buy() {
        const auto bought = Services().Resolve<Network::IBlueprintApi>().BuyBlueprintItemFromPresetAsync(
            BlueprintPresetKey("Windmill"), Protocol::FromBalanceScript, {});
        ASSERT_TRUE(StepUntil([&] { return bought.IsCompleted(); }));
        Model::TransactorUtils::Commit(Services().Resolve<Model::Transactor>(), bought.GetResult().Transaction);
    }
    static void StartSite() {
        const auto& item = *Services().Resolve<Model::BlueprintItemRecordSet>().begin();
        Services().Resolve<IPlaceNewBuildingModeStarter>().StartAsync(item->BuildingKey, item);
        ASSERT_TRUE(WaitFor(GameModeKeys::PlaceNewBuilding));
        Hand().HandleConfirm();
        ASSERT_TRUE(StepUntil([] { return Modes().CurrentGameModeKey() != GameModeKeys::PlaceNewBuilding; }));
    }
    static std::shared_ptr<Model::SegmentRecord> Site() {
        std::shared_ptr<Model::SegmentRecord> newest;
        for (const auto& segment : Buildings()) newest = segment;
        return newest;
    }
    static void GoOn() {
        if (Modes().CurrentGameModeKey() != GameModeKeys::BlueprintBuildMode) {
            Services().Resolve<IMyVillageBuildingRouter>().RouteAsync(Site()->Guid);
        }
        ASSERT_TRUE(WaitFor(GameModeKeys::BlueprintBuildMode));
        ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    }
    static BuildTutorialProgress& Progress() { return Edit().Resolve<BuildTutorialProgress>(); }
    static std::size_t CountLeft() { return Progress().IterateAllBlocksToPlace().size(); }
    static bool IsPlayersTurn() {
        const auto& flags = Edit().Resolve<BuildModeFlagCollection>();
        return !flags.IgnoreInput && !flags.WaitServerResponse && !Progress().BlocksToPlace().empty();
    }
    // As a finger does that drags it there.
    static void PlaceNext() {
        const BlockNode next = Progress().BlocksToPlace().front();
        const auto& shape = Services().Resolve<Data::BlockRichTable>()[next.BlockKey].Template;
        Edit().Resolve<IBlockPurchaseContext>().SpawnBlock(next.BlockKey);
        Edit().Resolve<BuildModeModel>().Move(BlockTransform::FromPlacement(next.Placement, shape));
        Edit().Resolve<SignalBus>().Fire<AfterBlockMoveSignal>();
    }
};

TEST_F(BuildingAfterABlueprint, GoesOnWhereThePlayerHasLeftAndOpensWithTheLastBlock) {
    GoOn();
    const std::size_t all = CountLeft();
    PlaceNext();
    ASSERT_TRUE(StepUntil(&IsPlayersTurn));
    const std::size_t left = CountLeft();
    EXPECT_LT(left, all);
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_FALSE(Site()->IsRunning());

    Enter();
    GoOn();
    EXPECT_EQ(left, CountLeft());
    const StructureModel planned = Progress().CreateCompleteModel();
    for (std::size_t i = 0; i < left && !Site()->IsRunning(); ++i) {
        PlaceNext();
        ASSERT_TRUE(StepUntil([] { return Site()->IsRunning() || IsPlayersTurn(); }));
    }
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_TRUE(Site()->IsRunning());
    ASSERT_TRUE(Site()->Structure);
    EXPECT_EQ(planned.Count(), Site()->Structure->Count());
    Press("Done");
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));
}

}
