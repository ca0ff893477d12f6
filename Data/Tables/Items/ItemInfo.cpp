#include "Data/Tables/Items/ItemInfo.h"

#include "Engine/Records/Record.h"

namespace Nimb::Data {

void IItemInfo::Describe(Record<IItemInfo>& record) {
    record.Field("Name", &IItemInfo::Name);
    record.Field("Desc", &IItemInfo::Desc);
    record.Field("HowToGetDesc", &IItemInfo::HowToGetDesc);
}

ItemErrorInfo::ItemErrorInfo(const ItemKey& key) { Icon = "error_" + EnumName(key.Type); }

}
