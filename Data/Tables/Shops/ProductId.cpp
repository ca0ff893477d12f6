#include "Data/Tables/Shops/ProductId.h"

#include "Engine/Records/Record.h"

namespace Nimb::Data {

void ProductId::Describe(Record<ProductId>& record) {
    record.Field<&ProductId::Apple>();
    record.Field<&ProductId::Google>();
}

}
