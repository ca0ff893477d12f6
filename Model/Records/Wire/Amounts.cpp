/*
 * Turns the server's currency and item messages into the game's own amounts. A change is either
 * the amount after an update minus the amount before it, or what was acquired minus what was
 * consumed. The changes of the free and the paid part add up to the delta of a currency, and that
 * delta is what a reward pair shows. Nothing here keeps state or changes a message.
 */
#include "Model/Records/Wire/Amounts.h"

#include "Model/Records/Wire/EnumPairs.h"
#include "Protocol/Conversions.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

constexpr std::pair<TimeCurrencyPayKind, Protocol::ProtoTimeCurrencyPayKind> timeCurrencyPayKinds[] = {
    {TimeCurrencyPayKind::Advertisement, Protocol::TIME_CURRENCY_PAY_KIND_ADVERTISEMENT},
    {TimeCurrencyPayKind::Crystal, Protocol::TIME_CURRENCY_PAY_KIND_CRYSTAL},
};

}

LongPair GetCurrency(const ProtoList<Protocol::ProtoCurrencyInfo>& currencyInfos, CurrencyType type) {
    for (const auto& info : currencyInfos) {
        // The first match ends the search, so entries behind it are not even converted.
        if (Protocol::ToCurrencyType(info.currencytype()) == type) return ToAmount(info);
    }
    return {0, 0};
}

LongPair ToAmount(const Protocol::ProtoCurrencyInfo& info) { return {info.freeamount(), info.paidamount()}; }

CrystalAmount GetCrystalAmount(const Protocol::ProtoCrystalUpdateInfo& info) {
    return {info.freecrystal(), info.paidcrystal()};
}

LongPair GetBeforeAmount(const Protocol::ProtoCurrencyUpdateResult& update) {
    return {update.beforefreeamount(), update.beforepaidamount()};
}
LongPair GetAfterAmount(const Protocol::ProtoCurrencyUpdateResult& update) {
    return {update.afterfreeamount(), update.afterpaidamount()};
}

std::int64_t GetDeltaFree(const Protocol::ProtoCurrencyUpdateResult& update) {
    return update.afterfreeamount() - update.beforefreeamount();
}
std::int64_t GetDeltaPaid(const Protocol::ProtoCurrencyUpdateResult& update) {
    return update.afterpaidamount() - update.beforepaidamount();
}
// The two parts can offset each other: free 100 to 70 and paid 20 to 50 give -30 + 30 = 0.
std::int64_t GetDelta(const Protocol::ProtoCurrencyUpdateResult& update) {
    return GetDeltaFree(update) + GetDeltaPaid(update);
}
int GetDelta(const Protocol::ProtoItemInventoryUpdateInfo& update) {
    return update.acquireamount() - update.consumeamount();
}
std::int64_t GetDelta(const Protocol::ProtoTimeCurrencyUpdateResult& update) {
    return update.acquireamount() - update.consumeamount();
}

// The pair has one number, so it gets the sum of both parts, narrowed to an int. Spending makes it
// negative.
RewardPair ToRewardPair(const Protocol::ProtoCurrencyUpdatePair& update) {
    const CurrencyType currency = Protocol::ToCurrencyType(update.currencytype());
    return {CurrencyTypeParser::ToRepresentativeItemCurrencyType(currency),
            static_cast<int>(GetDelta(update.updateresult()))};
}

Protocol::ProtoTimeCurrencyPayKind Marshal(TimeCurrencyPayKind kind) {
    return ToTheirs(timeCurrencyPayKinds, kind, "thiz");
}

}
