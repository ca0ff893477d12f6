#pragma once

#include <span>
#include <utility>

#include "Base/Types/ShopKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// The mileages that only count for one season.
class SeasonCurrencyRecordSet {
public:
    using Mileage = std::pair<SeasonCurrencyKey, std::int64_t>;

    SeasonCurrencyRecordSet() = default;
    // Throws an ArgumentException for a key that comes twice.
    explicit SeasonCurrencyRecordSet(const Protocol::ProtoGetSeasonBlockMileageRes& response);

    // 0 for a mileage that the player never had.
    std::int64_t operator[](SeasonCurrencyKey key) const {
        const std::int64_t* amount = _dict.Find(key);
        return amount ? *amount : 0;
    }
    void Set(SeasonCurrencyKey key, std::int64_t amount) { _dict.Set(key, amount); }
    // Throws an ArgumentException for a key that comes twice.
    void Replace(std::span<const Mileage> seasonBlockMileages);

    int Count() const { return static_cast<int>(_dict.Count()); }
    bool Contains(SeasonCurrencyKey key) const { return _dict.ContainsKey(key); }
    auto begin() const { return _dict.begin(); }
    auto end() const { return _dict.end(); }

private:
    Dictionary<SeasonCurrencyKey, std::int64_t> _dict;
};

}
