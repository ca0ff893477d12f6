/*
 * Turns rows of waiting times and prices into crystal prices. Each table copies its rows into
 * pairs when it is built and hands them to TimePurchase for every calculation, while
 * TimePriceTable picks the table that fits the source of the wait.
 */
#include "Data/Tables/Village/TimePriceTables.h"

#include "Base/Types/TimePurchase.h"

namespace Nimb::Data {

void TimePriceInfo::Describe(Record<TimePriceInfo>& record) {
    using Self = TimePriceInfo;
    record.Field<&Self::TimeRangeSec>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&Self::PriceCrystal>().With(TV::Required(), TV::GreaterThanOrEqual(0));
}

BaseTimePriceTable::BaseTimePriceTable(const std::vector<TimePriceInfo>& rows) {
    // Keeps the order of the rows; nothing sorts them here, so the data itself has to start with
    // the shortest wait.
    for (const TimePriceInfo& row : rows) _prices.emplace_back(row.TimeRangeSec, row.PriceCrystal);
}

Crystal BaseTimePriceTable::CalculateTimePrice(Seconds time) const {
    return Crystal(std::int64_t{TimePurchase::CalculateCrystalPrice(time.GetValue(), _prices)});
}

const ITimePriceCalculator& TimePriceTable::GetTimePriceCalculator(TimePriceSourceType type) const {
    switch (type) {
        case TimePriceSourceType::Global: return _global;
        case TimePriceSourceType::CleanRobot: return _cleanRobot;
    }
    // Reached only by a value that is none of the enumerators, such as one cast from a number.
    throw ArgumentOutOfRangeException("type " + EnumName(type));
}

const RegisterTable<GlobalTimePriceTable> registeredGlobalTimePriceTable("TimePurchase_Data");
const RegisterTable<CleanRobotTimePriceTable> registeredCleanRobotTimePriceTable("TimePurchase_CleanRobot");

}
