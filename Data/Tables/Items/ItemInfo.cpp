#include "Data/Tables/Items/ItemInfo.h"

#include "Engine/Records/Record.h"

namespace Nimb::Data {

void IItemInfo::Describe(Record<IItemInfo>& record) {
    record.Field<&IItemInfo::Name>();
    record.Field<&IItemInfo::Desc>();
    record.Field<&IItemInfo::HowToGetDesc>();
}

ItemErrorInfo::ItemErrorInfo(const ItemKey& key) { Icon = "error_" + EnumName(key.Type); }

}
