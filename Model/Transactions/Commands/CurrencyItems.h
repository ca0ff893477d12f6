#pragma once

#include "Base/Types/CurrencyTypes.h"
#include "Model/Transactions/Fwd.h"
#include "Protocol/Conversions.h"

namespace Nimb::Model {

// The item that stands for both parts of the currency. Throws an ArgumentOutOfRangeException for one that the game does
// not know.
inline ItemCurrencyType ToItemCurrencyType(Protocol::ProtoCurrencyType type) {
    return CurrencyTypeParser::ToRepresentativeItemCurrencyType(Protocol::ToCurrencyType(type));
}

}
