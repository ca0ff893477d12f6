#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Game {

struct BlockComponent;

// Counts the special blocks that the player still has while he builds. His records know nothing of it until it is
// saved.
class BuildModeActivityInventory : public Object, public IBuildModeBlockInventory {
public:
    using Interfaces = Types<IBuildModeBlockInventory>;

    BuildModeActivityInventory(BuildModeModel& model, const BuildModeFlagCollection& flags,
                               const BlockRichTable& blocks, const SpecialBlockInventory& inventory,
                               TransactionNotifier& notifier);

    bool IsInfinite() const override { return false; }
    bool IsInfiniteSpecialBlocks() const override { return false; }
    void Put(const Dictionary<BlockKey, int>& blocks) override;
    int Count(BlockKey key) const override;
    void Clear() override { _changes = {}; }

private:
    void Listen();
    void Add(BlockKey key, int amount);

    BuildModeModel& _model;
    const BuildModeFlagCollection& _flags;
    const BlockRichTable& _blocks;
    const SpecialBlockInventory& _inventory;
    // Since the structure was loaded.
    Dictionary<BlockKey, int> _changes;
    Subscriptions _subscriptions, _structure;
};

// For tutorials.
class UnlimitedBlockInventory : public Object, public IBuildModeBlockInventory {
public:
    using Interfaces = Types<IBuildModeBlockInventory>;

    bool IsInfinite() const override { return true; }
    bool IsInfiniteSpecialBlocks() const override { return true; }
    void Put(const Dictionary<BlockKey, int>&) override {}
    int Count(BlockKey) const override { return 100; }
    void Clear() override {}
};

}
