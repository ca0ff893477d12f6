/*
 * Binds the two store ids to their columns, with no rules on either.
 */
#include "Data/Tables/Shops/ProductId.h"

#include "Engine/Records/Record.h"

namespace Nimb::Data {

void ProductId::Describe(Record<ProductId>& record) {
    using Self = ProductId;
    record.Fields<&Self::Apple, &Self::Google>();
}

}
