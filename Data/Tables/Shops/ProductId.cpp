#include "Data/Tables/Shops/ProductId.h"

#include "Engine/Records/Record.h"

namespace Nimb::Data {

void ProductId::Describe(Record<ProductId>& record) {
    record.Field("Apple", &ProductId::Apple);
    record.Field("Google", &ProductId::Google);
}

}
