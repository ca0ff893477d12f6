#pragma once

#include <string>

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// What the stores call something that is sold for money.
struct ProductId {
    std::string Apple, Google;

    const std::string& Id() const { return Google; }
    static void Describe(Record<ProductId>& record);
};

}
