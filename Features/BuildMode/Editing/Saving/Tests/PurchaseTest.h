/*
 * Gives purchase tests a player with a small wallet and stock, on top of the editing fixture. The
 * constructor binds tables, records and services, declares the signals, and listens to the bill
 * before anything can send one; then it loads an empty structure. The last amount signalled is
 * kept for the tests to compare. Buying runs through the check, the spawning, the placement and
 * the confirmation in one call.
 */
#pragma once

#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Features/BuildMode/Editing/Saving/BlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

// Used through NiceMock, so calls that no test expects pass without a warning, and the bool checks
// return false.
struct NotEnoughOfTest : INotEnoughOpener {
    MOCK_METHOD(bool, CheckAndAlertNotEnoughGreenEssence, (GreenEssence), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnoughCrystal, (Crystal), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnoughBlockPiece, (BlockPiece), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnoughTourToken, (TourToken), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnough, (const Price&), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnough, (const RewardGroup&), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnough, (std::span<const Price>), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnoughStorage, (const RewardGroup&), (override));
    MOCK_METHOD(bool, CheckAndAlertNotEnoughToReceiveReward, (const RewardGroup&, bool), (override));
    MOCK_METHOD(void, AskAndGotoGreenEssenceShop, (GreenEssence), (override));
    MOCK_METHOD(void, AskAndGotoCrystalShop, (Crystal), (override));
    MOCK_METHOD(void, AskAndGotoBlockPieceShop, (BlockPiece), (override));
    MOCK_METHOD(void, AskAndGotoCashShop, (const Price&), (override));
    MOCK_METHOD(void, AlertNotEnoughTourToken, (), (override));
    MOCK_METHOD(void, AlertNotEnoughGreenEssenceStorage, (), (override));
    MOCK_METHOD(Task<bool>, PromptGotoCashShopAsync, (CurrencyType, int), (override));
    MOCK_METHOD(Task<bool>, PromptGotoCashShopAsync, (const SeasonCurrencyKey&, int), (override));
};

// A player with 10 block pieces and two special lamps. A cube costs 4 pieces.
class PurchaseTest : public EditingTest {
protected:
    PurchaseTest() : EditingTest(Bill::Kept) {
        wallet.BlockPiece = {10, 0};
        // The bound members are declared further down but exist already, since they are
        // initialized before the body of the constructor runs.
        container.BindSingle(prices);
        container.BindSingle(flags);
        container.BindSingle(wallet);
        container.BindSingle(inventory);
        container.BindSingle(notifier);
        container.BindSingle<INotEnoughOpener>(notEnough);
        container.BindSingle<BlockSpawner>();
        container.BindInterfacesSingle<BuildModeActivityInventory>();
        container.BindInterfacesSingle<BlockPurchaseContext>();
        Get<SignalBus>().Declare<UIBlockPieceOverrideSignal>();
        // Nobody in this fixture subscribes to this signal or the next, so they are declared to
        // bear that.
        Get<SignalBus>().Declare<UIBlockPieceOverrideRestoreSignal>(WithoutSubscriber::IsSilent);
        Get<SignalBus>().Declare<ShakeCurrencyIconSignal>(WithoutSubscriber::IsSilent);
        Get<SignalBus>().Declare<BlockPurchaseClearSignal>();
        // Comes after the signal is declared, and before the context is requested and the
        // structure loaded, so that no bill of theirs is missed.
        listening = Get<SignalBus>().Subscribe<UIBlockPieceOverrideSignal>(
            [this](const auto& signal) { shown = signal.NewValue; });
        // The result is not used. The request makes sure that the context is there before the
        // structure is loaded.
        Get<IBlockPurchaseContext>();
        Get<BuildModeModel>().Initialize(StructureModel::Empty);
    }
    // False has two meanings: the purchase was refused before anything was spawned, or the block
    // was spawned but not confirmed. In the second case it is not taken away here.
    bool Buy(BlockKey key, const UMeter2& ground) {
        auto& purchases = Get<IBlockPurchaseContext>();
        if (!purchases.CanSpawnBlock(key)) return false;
        purchases.SpawnBlock(key);
        // Anything but a cube is placed as a decoration, so a new kind of building block needs its
        // own case.
        IPlacementFinder& finder = key == Cube ? Get<BuildingPlacementFinderSystem>() : Decorations();
        finder.AttachToGround(ground);
        const bool isConfirmed = purchases.TryConfirmSpawnedBlock();
        Recalculate();
        return isConfirmed;
    }
    IPlacementFinder& Decorations() { return Get<DecoPlacementFinderSystem>(); }

    WalletRecord wallet;
    ReplacementBlockTable replacements{*details};
    // Built from the replacements, which therefore have to be declared before it.
    BlockPiecePriceTable prices{*details, replacements};
    BuildModeFlagCollection flags;
    SpecialBlockInventory inventory{Dictionary<BlockKey, int>{{Lamp, 2}}};
    TransactionNotifier notifier;
    testing::NiceMock<NotEnoughOfTest> notEnough;
    // Holds its default value until the first bill is signalled.
    BlockPiece shown;
    // Declared last, and so destroyed before the amount that its handler writes to.
    Subscription listening;
};

}
