/*
 * Creates blocks for the builder and keeps count of what they cost until the structure is saved.
 * SpawnBlock opens a record and leaves the block pending; TryConfirmSpawnedBlock closes the record
 * and bills the block, while TryRemoveSpawnedBlock takes it back unbilled. Blocks that come or go
 * in other ways are counted through the events of the structure manager. Each new bill is sent out
 * as an override of the displayed balance, and the wallet itself is only read.
 */
#include "Features/BuildMode/Editing/Saving/BlockPurchaseContext.h"

#include "Base/Scenes/EngineApp.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

IPlacementFinder& BlockSpawner::FinderFor(BlockKey key) const {
    if (_blocks[key].Template.IsBuildingPart) return _buildingFinder;
    return _decoFinder;
}

// As the last one of its kind was left.
FixedAngle BlockSpawner::AngleFor(BlockKey key) const {
    // A provider has the last word. Otherwise the finder's angle is used again only for the same
    // key: a second A after an A is turned like the first, while a B after an A starts at zero.
    if (_defaultRotation) return _defaultRotation->GetDefaultRotation(key);
    const IPlacementFinder& finder = FinderFor(key);
    return finder.LastBlockKey() == key ? finder.DefaultRotation() : FixedAngle::Zero;
}

Entity BlockSpawner::Spawn(BlockKey key) {
    const BlockTransform corner({}, {Dir3::Up, AngleFor(key)});
    const Entity block = _model.AddBlock(key, corner, EditedBlockId::Undefined);
    _model.SetSelectedGroup(BlockGroup::CreateSingleGroup(block, _blocks[key].Template.IsBuildingPart));
    if (_defaultRotation) FinderFor(key).SetDefaultRotation();
    return block;
}

Entity BlockSpawner::SpawnImmediately(const BlockNode& node) {
    // The scope lasts until the function returns, so the block is added while the record is open.
    const BuildCommandScope record(_recorder);
    return _model.AddBlock(node);
}

BlockPurchaseContext::BlockPurchaseContext(BlockSpawner& spawner, BuildModeModel& model,
                                           const CollisionStateSystem& collisionState,
                                           const BlockPropertyGetter& getter, IBuildCommandRecorder& recorder,
                                           IBuildModeBlockInventory& inventory, const BuildModeFlagCollection& flags,
                                           const BlockRichTable& blocks, const BlockPiecePriceTable& prices,
                                           const WalletRecord& wallet, INotEnoughOpener& notEnoughOpener,
                                           SignalBus& signalBus, TransactionNotifier& notifier)
    : _spawner(spawner),
      _model(model),
      _collisionState(collisionState),
      _getter(getter),
      _recorder(recorder),
      _inventory(inventory),
      _flags(flags),
      _blocks(blocks),
      _prices(prices),
      _wallet(wallet),
      _notEnoughOpener(notEnoughOpener),
      _signalBus(signalBus) {
    _subscriptions += signalBus.Subscribe<BlockPurchaseClearSignal>([this](const auto&) { Clear(); });
    // The player may buy some while he builds.
    _subscriptions += notifier.Subscribe<UpdateBlockPieceCommand>([this] { ShowRest(_lastSpentBlockPiece); });
    // Loading adds and removes blocks too. Listening stops first, so that the loaded structure is
    // not billed as if it had just been bought.
    _subscriptions += model.BeforeLoadStructure.Subscribe([this] {
        _structure.Dispose();
        Clear();
    });
    // From here on the loaded structure is the zero point of the count.
    _subscriptions += model.AfterLoadStructure.Subscribe([this] { Listen(); });
}

void BlockPurchaseContext::Dispose() {
    _subscriptions.Dispose();
    _structure.Dispose();
    _undo.Dispose();
    // With an empty bill there is no changed balance to take back, and on quitting nobody is left
    // to see it.
    if (_lastSpentBlockPiece == BlockPiece() || ApplicationState::IsQuitting()) return;
    _signalBus.Fire(UIBlockPieceOverrideRestoreSignal{*this});
}

void BlockPurchaseContext::Listen() {
    StructureManagerSystem& blocks = _model.Manager();
    // What waits for its place is not paid yet.
    _structure += blocks.AfterAdd.Subscribe([this](const auto& block, Entity entity) {
        // A null entity means that SpawnBlock has set up the purchase but its block has not
        // arrived yet. The first block added then is taken as the pending one, and later ones are
        // counted as usual.
        if (IsPending(Entity::Null)) {
            _purchaseInfo->Block = entity;
        } else {
            Count(block.Key, 1);
        }
    });
    _structure += blocks.BeforeRemove.Subscribe([this](const auto& block, Entity entity) {
        // A pending block was never counted, so its removal must not lower the count.
        if (!IsPending(entity)) Count(block.Key, -1);
    });
    // Many blocks may come or go at once.
    _structure += blocks.AfterBlockCountChanged.Subscribe([this] {
        // Skips the reckoning when only a pending block moved in or out, or while counting was
        // paused.
        if (_isCountChanged) UpdateBlockPiece();
    });
}

void BlockPurchaseContext::Count(BlockKey key, int change) {
    if (_flags.PauseCountingBlocks) return;
    // The count may fall below zero: removing two loaded blocks of a kind and adding one leaves
    // -1.
    _purchaseCount[key] += change;
    _isCountChanged = true;
}

BlockPiece BlockPurchaseContext::Balance() const { return _wallet.BlockPiece.Total(); }
bool BlockPurchaseContext::IsSpecial(BlockKey key) const { return _blocks[key].Detail.IsSpecialBlock(); }

void BlockPurchaseContext::UpdateBlockPiece() {
    _isCountChanged = false;
    // Two sums are kept: total covers every block, spent leaves out the special ones. With 3
    // normal blocks at 10 and 2 special ones at 5, total is 40 and spent is 30.
    BlockPiece total, spent;
    for (const auto& [key, count] : _purchaseCount) {
        const BlockPiece price = _prices[key] * count;
        total += price;
        // The player has these already.
        if (!IsSpecial(key)) spent += price;
    }
    // The old bill is kept as the starting point of the display. With a balance of 100, an old
    // bill of 20 and a new one of 30, ShowRest sends 80 and 70.
    const BlockPiece before = std::exchange(_lastSpentBlockPiece, spent);
    ShowRest(before);
    if (!_inventory.IsInfinite()) _signalBus.Fire(ShakeCurrencyIconSignal{UICurrencyType::BlockPiece});
    OnUpdateSpentBlockPiece(total);
}

void BlockPurchaseContext::ShowRest(BlockPiece lastBill) {
    // With an infinite inventory the balance does not matter, so no override is sent.
    if (_inventory.IsInfinite()) return;
    _signalBus.Fire(UIBlockPieceOverrideSignal{Balance() - lastBill, Balance() - _lastSpentBlockPiece, *this});
}

void BlockPurchaseContext::Clear() {
    // Reset before ShowRest, so that both values it sends are the full balance.
    _lastSpentBlockPiece = {};
    ShowRest({});
    _purchaseCount = {};
    _inventory.Clear();
}

BlockPiece BlockPurchaseContext::GetInsufficientBlockPieceToSpawn(BlockKey key) const {
    if (_inventory.IsInfinite()) return {};
    // The unsaved bill counts as spent already. With a balance of 100 and a bill of 80, a block at
    // 30 needs 110 and lacks 10, while one at 20 needs exactly 100 and lacks nothing.
    const BlockPiece needed = _prices[key] + _lastSpentBlockPiece;
    return needed > Balance() ? needed - Balance() : BlockPiece();
}

// More than a query: when block pieces are short, it also offers the player the way to the shop.
bool BlockPurchaseContext::CanSpawnBlock(BlockKey key) {
    if (_inventory.IsInfinite()) return true;
    // Special blocks depend on the stock in the inventory and not on block pieces, in line with
    // UpdateBlockPiece, which leaves them out of the bill.
    if (IsSpecial(key)) return Has(_inventory, key);
    const BlockPiece missing = GetInsufficientBlockPieceToSpawn(key);
    if (missing == BlockPiece()) return true;
    _notEnoughOpener.AskAndGotoBlockPieceShop(missing);
    return false;
}

Entity BlockPurchaseContext::SpawnBlock(BlockKey key) {
    _recorder.ForceAbortRecordWithUndo();
    // Must be set before Spawn, because the AfterAdd handler recognises the new block by it.
    // Otherwise the block would be billed before it has a place.
    _purchaseInfo = Pending{key, *_recorder.StartRecord()};
    // An undo or redo while the block waits ends the purchase, so that it can no longer be
    // confirmed or removed as pending.
    _undo = _recorder.OnAfterExecuteUndoRedo.Subscribe([this] { EndPurchase(); });
    return _spawner.Spawn(key);
}

// Gives null when nothing is pending, nothing is selected, or the selected group's representative
// has another key.
BlockGroup::Pointer BlockPurchaseContext::PendingGroup() const {
    const BlockGroup::Pointer& group = _model.Groups().Selected();
    if (!_purchaseInfo || !group) return nullptr;
    return _getter.GetBlockComponent(group->Representative()).Key == _purchaseInfo->Key ? group : nullptr;
}

void BlockPurchaseContext::EndPurchase() {
    _purchaseInfo.reset();
    _undo.Dispose();
}

bool BlockPurchaseContext::TryConfirmSpawnedBlock() {
    const BlockGroup::Pointer group = PendingGroup();
    if (!group || !_collisionState.IsPlacementValid()) return false;
    // Copied because EndPurchase clears the original while the key is still needed for the bill.
    const Pending bought = *_purchaseInfo;
    _model.SetSelectedGroup(nullptr);
    _recorder.EndRecord(bought.Record);
    EndPurchase();
    // The AfterAdd handler passed this block over while it was pending, so it is counted here. The
    // bill is then updated directly, as the count of blocks in the structure does not change at
    // this point.
    Count(bought.Key, 1);
    UpdateBlockPiece();
    OnConfirmSpawnedBlock(group);
    return true;
}

bool BlockPurchaseContext::TryRemoveSpawnedBlock() {
    const BlockGroup::Pointer group = PendingGroup();
    if (!group) return false;
    _model.SetSelectedGroup(nullptr);
    // Has to come before EndPurchase: while the purchase is still known, the BeforeRemove handler
    // sees the block as pending and does not count it as -1. The record to abort is also read from
    // there.
    for (const Entity block : group->Blocks()) _model.Manager().RemoveBlock(block);
    _recorder.AbortRecord(_purchaseInfo->Record);
    EndPurchase();
    return true;
}

}
