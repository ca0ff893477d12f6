/*
 * Lets the ticket popup work with a timed task through one interface: read its times and price,
 * then shorten or end it.
 */
#pragma once

#include <string>

#include "Base/Types/UtcFromTo.h"
#include "Data/Tables/Village/TimePriceTables.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Work that takes its time, which tickets shorten and crystals end.
struct ITimeTicketServant {
    virtual ~ITimeTicketServant() = default;
    virtual Task<> CompleteImmediatelyAsync() = 0;
    virtual Task<> UseTicketAsync(FunctionalItemKey itemKey, int count) = 0;
    // The popup takes the end of this span as the completion time and reads it again after tickets
    // were used.
    virtual UtcFromTo GetFromTo() const = 0;
    virtual Sprite* GetIcon() const = 0;
    virtual std::string GetWorkText(bool isComplete) const = 0;
    virtual const ITimePriceCalculator& GetTimePriceCalculator() const = 0;
    virtual const CleanRobotRecord& GetCleanRobotRecord() const = 0;
};

}
