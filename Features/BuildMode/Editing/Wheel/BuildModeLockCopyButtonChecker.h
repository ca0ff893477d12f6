/*
 * Answers whether a block can be copied, through an interface that keeps callers apart from the
 * tables and services behind the answer. The checker stores no result: each call asks its sources
 * anew, so an answer holds only for the moment in which it was given.
 */
#pragma once

#include <optional>

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"

namespace Nimb::Game {

struct IBuildModeLockCopyButtonChecker {
    virtual ~IBuildModeLockCopyButtonChecker() = default;
    // Why the player cannot place more of a block. Empty when he can.
    virtual std::optional<BuildModeLockCopyButtonReason> CheckIsLocked(BlockKey blockKey) const = 0;
};

// Has no state of its own that changes, which is why the check can be const and be repeated
// whenever the wheel needs it.
class BuildModeLockCopyButtonChecker : public Object, public IBuildModeLockCopyButtonChecker {
public:
    using Interfaces = Types<IBuildModeLockCopyButtonChecker>;

    BuildModeLockCopyButtonChecker(const BlockRichTable& blocks, const IBuildModeBlockInventory& inventory,
                                   const ReplacementBlockTable& replacementBlocks,
                                   const IBlockUnlockedChecker& unlockedChecker, const IBlockPurchaseContext& purchases)
        : _blocks(blocks),
          _inventory(inventory),
          _replacementBlocks(replacementBlocks),
          _unlockedChecker(unlockedChecker),
          _purchases(purchases) {}

    std::optional<BuildModeLockCopyButtonReason> CheckIsLocked(BlockKey blockKey) const override;

private:
    // These are bound once in the constructor and not owned, so whatever they refer to must
    // outlive the checker.
    const BlockRichTable& _blocks;
    const IBuildModeBlockInventory& _inventory;
    const ReplacementBlockTable& _replacementBlocks;
    const IBlockUnlockedChecker& _unlockedChecker;
    const IBlockPurchaseContext& _purchases;
};

}
