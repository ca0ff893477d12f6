#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/BlockGroup.h"

namespace Nimb::Game {

// Makes the blocks that the player adds, and keeps the bill. A block that was made waits until its place is confirmed.
struct IBlockPurchaseContext {
    virtual ~IBlockPurchaseContext() = default;
    // When it is false, the player has been told why.
    virtual bool CanSpawnBlock(BlockKey key) = 0;
    // What the player lacks, or zero.
    virtual BlockPiece GetInsufficientBlockPieceToSpawn(BlockKey key) const = 0;
    virtual Entity SpawnBlock(BlockKey key) = 0;
    // False when no block waits, or when it may not stay where it is.
    virtual bool TryConfirmSpawnedBlock() = 0;
    virtual bool TryRemoveSpawnedBlock() = 0;
    // At once to its place.
    virtual Entity SpawnBlockImmediately(const BlockNode& node) = 0;

    Event<const BlockGroup::Pointer&> OnConfirmSpawnedBlock;
    Event<BlockPiece> OnUpdateSpentBlockPiece;
};

}
