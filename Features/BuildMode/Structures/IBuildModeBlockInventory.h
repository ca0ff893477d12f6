/*
 * Lets build mode ask how many blocks of a kind are left, without knowing where the numbers come
 * from.
 */
#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// The blocks that the player may still place.
struct IBuildModeBlockInventory {
    virtual ~IBuildModeBlockInventory() = default;
    virtual bool IsInfinite() const = 0;
    virtual bool IsInfiniteSpecialBlocks() const = 0;
    virtual void Put(const Dictionary<BlockKey, int>& blocks) = 0;
    virtual int Count(BlockKey key) const = 0;
    virtual void Clear() = 0;

    Event<> OnChangeInventory;
};

// Goes by Count alone, so an infinite inventory has to report a positive count as well.
inline bool Has(const IBuildModeBlockInventory& inventory, BlockKey key) { return inventory.Count(key) > 0; }

}
