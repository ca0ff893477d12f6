/*
 * Works out what a discount takes off a price, as a fraction and as a whole percentage, and binds
 * the fields of the price.
 */
#include "Data/Tables/Gacha/GachaPriceInfo.h"

#include <cmath>

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

double GachaPriceInfo::DiscountRate() const {
    // The check for zero also guards the division below. A price of 300 cut to 240 gives 1 - 0.8 =
    // 0.2, or 20 percent.
    if (!DiscountValue || DefaultValue == 0) return 0;
    return 1 - static_cast<double>(*DiscountValue) / DefaultValue;
}

// Halves go to the even number.
int GachaPriceInfo::DiscountPercent() const { return static_cast<int>(std::nearbyint(DiscountRate() * 100)); }

void GachaPriceInfo::Describe(Record<GachaPriceInfo>& record) {
    using Self = GachaPriceInfo;
    record.Fields<&Self::Type>();
    record.Field("Value", &Self::DefaultValue).With(TV::Required());
    record.Fields<&Self::DiscountValue>();
}

}
