/*
 * Declares the price tables for ending a wait and the one interface through which callers ask
 * them. Both concrete tables share all their code in the base class, and TimePriceTable chooses
 * between them by source type.
 */
#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// What it costs to end a wait of up to so many seconds at once.
struct TimePriceInfo {
    int TimeRangeSec = 0;
    int PriceCrystal = 0;

    static void Describe(Record<TimePriceInfo>& record);
};

class ITimePriceCalculator {
public:
    virtual ~ITimePriceCalculator() = default;
    virtual Crystal CalculateTimePrice(Seconds time) const = 0;
};

// Starts with the shortest wait.
class BaseTimePriceTable : public ITimePriceCalculator {
public:
    using Row = TimePriceInfo;

    explicit BaseTimePriceTable(const std::vector<TimePriceInfo>& rows);
    Crystal CalculateTimePrice(Seconds time) const override;

private:
    // Seconds first, then crystals. Both are plain ints, so the compiler would not notice if they
    // were swapped.
    std::vector<std::pair<int, int>> _prices;
};

// Adds nothing but a type of its own, so that this table and the one for CleanRobot can be
// registered under separate names and not be mixed up as constructor arguments.
class GlobalTimePriceTable : public BaseTimePriceTable {
public:
    using BaseTimePriceTable::BaseTimePriceTable;
};

class CleanRobotTimePriceTable : public BaseTimePriceTable {
public:
    using BaseTimePriceTable::BaseTimePriceTable;
};

// A new source needs its own case in GetTimePriceCalculator, which throws for values it does not
// know.
enum class TimePriceSourceType { Global, CleanRobot };

// Holds references only, so both tables must outlive it and the calculators it hands out.
class TimePriceTable {
public:
    TimePriceTable(const GlobalTimePriceTable& global, const CleanRobotTimePriceTable& cleanRobot)
        : _global(global), _cleanRobot(cleanRobot) {}

    const ITimePriceCalculator& GetTimePriceCalculator(TimePriceSourceType type) const;

private:
    const ITimePriceCalculator& _global;
    const ITimePriceCalculator& _cleanRobot;
};

}
