#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Game {

// How a new block is turned when the activity knows better than the finger.
struct IDefaultRotationProvider {
    virtual ~IDefaultRotationProvider() = default;
    virtual FixedAngle GetDefaultRotation(BlockKey key) const = 0;
};

// Makes new blocks, each in a record of its own, selected and waiting for its place.
class BlockSpawner : public Object {
public:
    BlockSpawner(BuildModeModel& model, IBuildCommandRecorder& recorder, const BlockRichTable& blocks,
                 BuildingPlacementFinderSystem& buildingFinder, DecoPlacementFinderSystem& decoFinder,
                 Optional<IDefaultRotationProvider> defaultRotation)
        : _model(model),
          _recorder(recorder),
          _blocks(blocks),
          _buildingFinder(buildingFinder),
          _decoFinder(decoFinder),
          _defaultRotation(defaultRotation) {}

    Entity Spawn(BlockKey key);
    // At once to its place, as one step to undo.
    Entity SpawnImmediately(const BlockNode& node);

private:
    IPlacementFinder& FinderFor(BlockKey key) const;
    FixedAngle AngleFor(BlockKey key) const;

    BuildModeModel& _model;
    IBuildCommandRecorder& _recorder;
    const BlockRichTable& _blocks;
    BuildingPlacementFinderSystem& _buildingFinder;
    DecoPlacementFinderSystem& _decoFinder;
    const Optional<IDefaultRotationProvider> _defaultRotation;
};

// Keeps the bill: what the structure costs more than the one that was loaded. The server settles it at each save, and
// until then the player sees what he would have left.
class BlockPurchaseContext : public Object, public IBlockPurchaseContext, public IDisposable {
public:
    using Interfaces = Types<IBlockPurchaseContext, IDisposable>;

    BlockPurchaseContext(BlockSpawner& spawner, BuildModeModel& model, const CollisionStateSystem& collisionState,
                         const BlockPropertyGetter& getter, IBuildCommandRecorder& recorder,
                         IBuildModeBlockInventory& inventory, const BuildModeFlagCollection& flags,
                         const BlockRichTable& blocks, const BlockPiecePriceTable& prices, const WalletRecord& wallet,
                         INotEnoughOpener& notEnoughOpener, SignalBus& signalBus, TransactionNotifier& notifier);

    bool CanSpawnBlock(BlockKey key) override;
    BlockPiece GetInsufficientBlockPieceToSpawn(BlockKey key) const override;
    Entity SpawnBlock(BlockKey key) override;
    bool TryConfirmSpawnedBlock() override;
    bool TryRemoveSpawnedBlock() override;
    Entity SpawnBlockImmediately(const BlockNode& node) override { return _spawner.SpawnImmediately(node); }
    void Dispose() override;

private:
    struct Pending {
        BlockKey Key;
        BuildRecordToken Record{};
        Entity Block = Entity::Null;
    };

    void Listen();
    void Count(BlockKey key, int change);
    bool IsPending(Entity block) const { return _purchaseInfo && _purchaseInfo->Block == block; }
    void UpdateBlockPiece();
    // Of the block pieces. It counts from what was left after another bill.
    void ShowRest(BlockPiece lastBill);
    void Clear();
    BlockPiece Balance() const;
    bool IsSpecial(BlockKey key) const;
    // The block that waits, if it is selected.
    BlockGroup::Pointer PendingGroup() const;
    void EndPurchase();

    BlockSpawner& _spawner;
    BuildModeModel& _model;
    const CollisionStateSystem& _collisionState;
    const BlockPropertyGetter& _getter;
    IBuildCommandRecorder& _recorder;
    IBuildModeBlockInventory& _inventory;
    const BuildModeFlagCollection& _flags;
    const BlockRichTable& _blocks;
    const BlockPiecePriceTable& _prices;
    const WalletRecord& _wallet;
    INotEnoughOpener& _notEnoughOpener;
    SignalBus& _signalBus;
    Subscriptions _subscriptions, _structure;
    Subscription _undo;
    std::optional<Pending> _purchaseInfo;
    // Added minus removed since the structure was loaded.
    Dictionary<BlockKey, int> _purchaseCount;
    // Since the bill was last reckoned.
    bool _isCountChanged = false;
    BlockPiece _lastSpentBlockPiece;
};

}
