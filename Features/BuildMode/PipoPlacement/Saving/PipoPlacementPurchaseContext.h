/*
 * Declares the purchase context that spawns mannequins from the bag and keeps at most one of them
 * pending, by means of a single optional record.
 */
#pragma once

#include <optional>

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Game {

class BlockSpawner;

// Takes mannequins out of the player's bag. Nothing is bought here.
class PipoPlacementPurchaseContext : public Object, public IBlockPurchaseContext {
public:
    using Interfaces = Types<IBlockPurchaseContext>;

    PipoPlacementPurchaseContext(BlockSpawner& spawner, BuildModeModel& model, IBuildCommandRecorder& recorder,
                                 const IBuildModeBlockInventory& inventory)
        : _spawner(spawner), _model(model), _recorder(recorder), _inventory(inventory) {}

    bool CanSpawnBlock(BlockKey key) override;
    // An empty piece for every key, even for one that CanSpawnBlock refuses.
    BlockPiece GetInsufficientBlockPieceToSpawn(BlockKey) const override { return {}; }
    Entity SpawnBlock(BlockKey key) override;
    // False when no record is open, and then the selection stays as it is.
    bool TryConfirmSpawnedBlock() override;
    bool TryRemoveSpawnedBlock() override;
    // Opens no record, so there is nothing to confirm or remove afterwards.
    Entity SpawnBlockImmediately(const BlockNode& node) override;

private:
    // Returns the group that was selected, which may be null.
    BlockGroup::Pointer Deselect();

    BlockSpawner& _spawner;
    BuildModeModel& _model;
    IBuildCommandRecorder& _recorder;
    const IBuildModeBlockInventory& _inventory;
    // Open while a new mannequin waits for its place.
    std::optional<BuildRecordToken> _record;
};

}
