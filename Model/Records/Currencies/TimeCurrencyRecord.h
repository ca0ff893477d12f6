#pragma once

#include <optional>
#include <span>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/ShopTypes.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

struct TimeCurrency {
    std::int64_t Amount = 0;
    // What has come back since then is not in the amount yet.
    std::optional<UtcTime> LastUpdatedTime;
    // Of today.
    int AdvertisementPurchaseCount = 0;
    int CrystalPurchaseCount = 0;

    TimeCurrency() = default;
    explicit TimeCurrency(std::int64_t amount) : Amount(amount) {}
};

struct TimeCurrencyPurchaseCount {
    TimeCurrencyType Type{};
    int Advertisement = 0;
    int Crystal = 0;
};

// The currencies that come back by themselves. There is one of each from the start; for anything else, all operations
// throw a KeyNotFoundException.
class TimeCurrencyRecord {
public:
    TimeCurrencyRecord();
    // Throws an ArgumentOutOfRangeException for a currency that the game does not know.
    explicit TimeCurrencyRecord(const ProtoList<Protocol::ProtoTimeCurrencyInfo>& infos);

    TimeCurrency& operator[](TimeCurrencyType type) { return _dict.At(type); }
    const TimeCurrency& operator[](TimeCurrencyType type) const { return _dict.At(type); }
    auto begin() const { return _dict.begin(); }
    auto end() const { return _dict.end(); }

    Base::MultiPlayToken MultiPlayToken() const {
        return Base::MultiPlayToken((*this)[TimeCurrencyType::MultiPlayToken].Amount);
    }
    void SetMultiPlayToken(Base::MultiPlayToken amount) {
        (*this)[TimeCurrencyType::MultiPlayToken].Amount = amount.GetValue();
    }

    void Set(TimeCurrencyType type, std::int64_t value, std::optional<UtcTime> lastUpdateTime);
    void Increase(TimeCurrencyType type, int delta, UtcTime lastUpdateTime) {
        Set(type, (*this)[type].Amount + delta, lastUpdateTime);
    }
    void SetLastUpdateTime(TimeCurrencyType type, UtcTime lastUpdateTime) {
        (*this)[type].LastUpdatedTime = lastUpdateTime;
    }

    // Whether the purchases of today are known.
    bool InitializedPurchaseCount() const { return _initializedPurchaseCount; }
    void InitPurchaseCount(std::span<const TimeCurrencyPurchaseCount> counts);
    void SetPurchaseCount(TimeCurrencyType type, int advertisement, int crystal);
    void IncreasePurchaseCount(TimeCurrencyType type, TimeCurrencyPayKind payKind);

private:
    Dictionary<TimeCurrencyType, TimeCurrency> _dict;
    bool _initializedPurchaseCount = false;
};

}
