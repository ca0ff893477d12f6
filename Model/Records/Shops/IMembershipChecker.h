#pragma once

#include "Model/Records/Fwd.h"

namespace Nimb::Data {

struct SpecialBlockGachaMachineInfo;

}

namespace Nimb::Model {

// What a membership gives on top.
struct IMembershipChecker {
    virtual ~IMembershipChecker() = default;
    // Draws in a day. 0 for a machine that says nothing of them.
    virtual int GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo& machine) const = 0;
    virtual bool CanUseMembershipBlocks() const = 0;
    virtual bool CanPurchaseMembershipOnlyPackage() const = 0;
};

}
