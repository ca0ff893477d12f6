#pragma once

#include <optional>

#include "Base/Types/TimeValues.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Base {

enum class MembershipType;

}

namespace Nimb::Data {

enum class BenefitType;
struct SpecialBlockGachaMachineInfo;

}

namespace Nimb::Model {

// What a membership gives on top.
struct IMembershipChecker {
    virtual ~IMembershipChecker() = default;
    // Draws in a day. 0 for a machine that says nothing of them.
    virtual int GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo& machine) const = 0;
    virtual bool CanPurchaseMembershipOnlyPackage() const = 0;

    struct BlockUse {
        UtcTime ExpireTime;
        // Not while it goes on by itself.
        bool ShowTimer = false;

        bool operator==(const BlockUse&) const = default;
    };
    // Of the members' blocks, by the membership that lasts longest. Nothing when the player may not use them.
    virtual std::optional<BlockUse> GetBlockUse() const = 0;
    bool CanUseMembershipBlocks() const { return GetBlockUse().has_value(); }
    // Of the one that ended or will end last.
    virtual MembershipType GetLatestBenefitExpireMembershipType(BenefitType benefitType) const = 0;
};

}
