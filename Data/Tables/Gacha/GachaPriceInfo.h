#pragma once

#include <optional>

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// What one draw costs.
struct GachaPriceInfo {
    enum class PriceType { Free, Crystal, BlockPiece };

    PriceType Type = PriceType::Free;
    int DefaultValue = 0;
    std::optional<int> DiscountValue;

    // The part of the price that the discount takes away.
    double DiscountRate() const;
    int DiscountPercent() const;
    static void Describe(Record<GachaPriceInfo>& record);
};

}
