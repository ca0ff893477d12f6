/*
 * Answers how many blocks are left to build with, in a counted and an unlimited way behind one
 * interface. The counted one joins the player's stock with the changes of the current session, and
 * its subclass decides which kinds are counted. The unlimited one ignores all changes.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Game {

// Counts the blocks that the player still has while he builds. His records know nothing of it until it is saved.
class CountedBlockInventory : public Object, public IBuildModeBlockInventory {
public:
    void Put(const Dictionary<BlockKey, int>& blocks) override;
    int Count(BlockKey key) const override;
    // Count falls back to the owned stock after this. No event is raised.
    void Clear() override { _changes = {}; }

protected:
    using Owned = Model::InventoryBase<BlockKey>;

    CountedBlockInventory(BuildModeModel& model, const BuildModeFlagCollection& flags, const BlockRichTable& blocks,
                          const Owned& owned);

    // Asked before a change is booked. Where it says no, the key gets no entry.
    virtual bool IsCounted(const Data::BlockDetailInfo& block) const = 0;

    Subscriptions _subscriptions;

private:
    void Listen();
    void Add(BlockKey key, int amount);

    BuildModeModel& _model;
    const BuildModeFlagCollection& _flags;
    const BlockRichTable& _blocks;
    // Held by reference, so what is bought meanwhile shows in the next Count. It has to outlive
    // this object.
    const Owned& _owned;
    // Since the structure was loaded.
    Dictionary<BlockKey, int> _changes;
    bool _isChanged = false;
    // Kept apart from _subscriptions, because these are replaced with each load while the others
    // stay.
    Subscriptions _structure;
};

// All special blocks.
class BuildModeActivityInventory : public CountedBlockInventory {
public:
    using Interfaces = Types<IBuildModeBlockInventory>;

    BuildModeActivityInventory(BuildModeModel& model, const BuildModeFlagCollection& flags,
                               const BlockRichTable& blocks, const SpecialBlockInventory& inventory,
                               TransactionNotifier& notifier);

    bool IsInfinite() const override { return false; }
    bool IsInfiniteSpecialBlocks() const override { return false; }

private:
    bool IsCounted(const Data::BlockDetailInfo& block) const override;
};

// For tutorials.
class UnlimitedBlockInventory : public Object, public IBuildModeBlockInventory {
public:
    using Interfaces = Types<IBuildModeBlockInventory>;

    bool IsInfinite() const override { return true; }
    bool IsInfiniteSpecialBlocks() const override { return true; }
    void Put(const Dictionary<BlockKey, int>&) override {}
    // The same amount whatever was placed or put.
    int Count(BlockKey) const override { return 100; }
    void Clear() override {}
};

}
