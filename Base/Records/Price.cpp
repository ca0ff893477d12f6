/*
 * Writes a price as text and names its item key and amount to the record system.
 */
#include "Base/Records/Price.h"

#include "Engine/Records/Record.h"

namespace Nimb::Base {

std::string Price::ToString() const { return "[\"" + Type.ToString() + "\", " + std::to_string(Amount) + "]"; }

void Price::Describe(Record<Price>& record) {
    using Self = Price;
    record.Fields<&Self::Type, &Self::Amount>();
}

}
