/*
 * Reads the server's messages about currencies into wallet commands. Final amounts are copied from
 * the message, and only the difference of a time currency is computed here. Single updates pass on
 * to the constructor that takes plain values, while lists are read entry by entry into a vector.
 */
#include "Model/Transactions/Commands/WalletCommands.h"

#include "Protocol/Conversions.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"
#include "Protocol/Entities/SeasonBlockMileage.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

// The difference is what was acquired less what was consumed: 5 and 2 give 3, while 0 and 4 give
// -4. The final amount does not depend on it. The type is fixed as MultiPlayToken and not read
// from the message.
UpdateTimeCurrencyCommand::UpdateTimeCurrencyCommand(const Protocol::ProtoTimeCurrencyUpdateResult& message,
                                                     bool applyToUI)
    : UpdateTimeCurrencyCommand(TimeCurrencyType::MultiPlayToken, message.acquireamount() - message.consumeamount(),
                                message.finalamount(), UtcTime(message.lastupdatetimemillisec()), applyToUI) {}

// This message tells only the present amount, so the difference is std::nullopt. A 0 would claim
// that nothing changed.
UpdateTimeCurrencyCommand::UpdateTimeCurrencyCommand(const Protocol::ProtoTimeCurrencyInfo& message, bool applyToUI)
    : UpdateTimeCurrencyCommand(TimeCurrencyType::MultiPlayToken, std::nullopt, message.amount(),
                                UtcTime(message.lastupdatetimemillisec()), applyToUI) {}

InitTimeCurrencyPurchaseCountCommand::InitTimeCurrencyPurchaseCountCommand(
    const Protocol::ProtoGetTimeCurrencyPurchaseCountRes& message) {
    for (const auto& count : message.timecurrencypurchasecountlist()) {
        // The braces fill Count by position: type, advertisement, crystal. The last two are both
        // int, so a swap would compile and mix up the two counts.
        Counts.push_back({Protocol::ToTimeCurrencyType(count.timecurrencytype()), count.advertisementpurchasecount(),
                          count.crystalpurchasecount()});
    }
}

ReplaceSeasonCurrencyCommand::ReplaceSeasonCurrencyCommand(const Protocol::ProtoGetSeasonBlockMileageRes& message) {
    for (const auto& mileage : message.seasonblockmileagelist()) {
        // The pair makes its key from the message's value. Entries keep the order of the message,
        // and an empty list leaves the vector empty.
        SeasonCurrencies.emplace_back(mileage.seasonblockmileagekey(), mileage.amount());
    }
}

// Here the server tells the difference itself, so it is taken over and not computed as for time
// currencies.
UpdateSeasonCurrencyCommand::UpdateSeasonCurrencyCommand(const Protocol::ProtoSeasonBlockMileageUpdateInfo& message,
                                                         bool applyToUI)
    : UpdateSeasonCurrencyCommand(SeasonCurrencyKey(message.seasonblockmileagekey()), message.deltaamount(),
                                  message.afteramount(), applyToUI) {}

}
