/*
 * Binds the three texts that all items share and names an error icon after an item's type.
 */
#include "Data/Tables/Items/ItemInfo.h"

#include "Engine/Records/Record.h"

namespace Nimb::Data {

void IItemInfo::Describe(Record<IItemInfo>& record) {
    using Self = IItemInfo;
    record.Fields<&Self::Name, &Self::Desc, &Self::HowToGetDesc>();
}

ItemErrorInfo::ItemErrorInfo(const ItemKey& key) { Icon = "error_" + EnumName(key.Type); }

}
