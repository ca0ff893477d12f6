/*
 * Answers whether a block may be used in build mode. The availability object turns the state of
 * the membership into plain values and tells its listeners through OnUpdate when they have been
 * read again. The unlock checker joins that answer with the player's own unlocked blocks. It asks
 * anew at each call and keeps nothing, so it needs no event.
 */
#pragma once

#include "Base/Types/ShopTypes.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Game {

// Whether the player may build with the members' blocks, and until when.
struct IBuildModeMembershipBlockAvailability {
    virtual ~IBuildModeMembershipBlockAvailability() = default;
    virtual bool Available() const = 0;
    virtual UtcTime ExpireTime() const = 0;
    virtual bool ShowTimer() const = 0;
    // Of the membership that gives the right, or has given it last.
    virtual Base::MembershipType MembershipType() const = 0;

    // Raised after all values have been set, so a listener may read any of them. It is raised
    // after each reading, even if nothing has changed.
    Event<> OnUpdate;
};

// Whoever begins to build as a member may finish.
class BuildModeMembershipBlockAvailability : public Object, public IBuildModeMembershipBlockAvailability {
public:
    using Interfaces = Types<IBuildModeMembershipBlockAvailability>;

    BuildModeMembershipBlockAvailability(const IMembershipChecker& membershipChecker, TransactionNotifier& notifier);

    bool Available() const override { return _available; }
    UtcTime ExpireTime() const override { return _expireTime; }
    bool ShowTimer() const override { return _showTimer; }
    Base::MembershipType MembershipType() const override { return _membershipType; }

private:
    void Update();

    const IMembershipChecker& _membershipChecker;
    // Goes from false to true at most once, and never back.
    bool _available = false;
    // Falls back to a default time when the checker reports no use, even while _available stays
    // true. Read the two as separate facts.
    UtcTime _expireTime;
    bool _showTimer = false;
    Base::MembershipType _membershipType{};
    // The handlers hold a pointer to this object, so the subscriptions belong to it.
    Subscriptions _subscriptions;
};

// For the first lesson, before anybody is a member.
class MockBuildModeMembershipBlockAvailability : public Object, public IBuildModeMembershipBlockAvailability {
public:
    using Interfaces = Types<IBuildModeMembershipBlockAvailability>;

    bool Available() const override { return true; }
    UtcTime ExpireTime() const override { return UtcTime::FarFuture; }
    bool ShowTimer() const override { return false; }
    Base::MembershipType MembershipType() const override { return MembershipType::Cash; }
};

// A block counts as unlocked if the player has unlocked it, or if it is a membership block and
// those are available.
class BuildModeBlockUnlockedChecker : public Object, public IBlockUnlockedChecker {
public:
    using Interfaces = Types<IBlockUnlockedChecker>;

    BuildModeBlockUnlockedChecker(const BlockUnlockInfoRecord& unlocked, const BlockRichTable& blocks,
                                  const IBuildModeMembershipBlockAvailability& membershipBlocks)
        : _unlocked(unlocked), _blocks(blocks), _membershipBlocks(membershipBlocks) {}

    bool IsUnlocked(BlockKey block) const override;
    bool IsLocked(BlockKey block) const override { return !IsUnlocked(block); }

private:
    // All three are references, so the objects behind them have to outlive the checker.
    const BlockUnlockInfoRecord& _unlocked;
    const BlockRichTable& _blocks;
    const IBuildModeMembershipBlockAvailability& _membershipBlocks;
};

}
