/*
 * Declares the question whether a block may be built with, and two answers to it: one for a
 * player, one for building without one. Callers work through the interface and need not know which
 * applies.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"
#include "Model/Records/Shops/IMembershipChecker.h"

namespace Nimb::Game {

// Whether the player may build with a block.
struct IBlockUnlockedChecker {
    virtual ~IBlockUnlockedChecker() = default;
    virtual bool IsUnlocked(BlockKey block) const = 0;
    // Not the opposite of IsUnlocked in every implementation, so ask the question that is meant.
    virtual bool IsLocked(BlockKey block) const = 0;
};

class BlockUnlockedChecker : public Object, public IBlockUnlockedChecker {
public:
    using Interfaces = Types<IBlockUnlockedChecker>;

    BlockUnlockedChecker(const BlockUnlockInfoRecord& unlocked, const BlockRichTable& blocks,
                         Optional<IMembershipChecker> memberships)
        : _unlocked(unlocked), _blocks(blocks), _memberships(memberships) {}

    bool IsUnlocked(BlockKey block) const override;
    bool IsLocked(BlockKey block) const override { return !IsUnlocked(block); }

private:
    const BlockUnlockInfoRecord& _unlocked;
    const BlockRichTable& _blocks;
    // May be absent, in which case the unlock record alone decides.
    const Optional<IMembershipChecker> _memberships;
};

// For building without a player: nothing is locked, but replacements are of no use there.
class StandaloneBuildModeBlockUnlockedChecker : public Object, public IBlockUnlockedChecker {
public:
    using Interfaces = Types<IBlockUnlockedChecker>;

    explicit StandaloneBuildModeBlockUnlockedChecker(const ReplacementBlockTable& replacements)
        : _replacements(replacements) {}

    bool IsUnlocked(BlockKey block) const override;
    // Stays false even for a replacement block, for which IsUnlocked is false too: such a block is
    // neither unlocked nor locked.
    bool IsLocked(BlockKey) const override { return false; }

private:
    const ReplacementBlockTable& _replacements;
};

}
