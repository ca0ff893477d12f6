#pragma once

#include <string>

#include "Base/Records/ItemKey.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// What screens show of an item. The rows of all kinds of items begin with it.
struct IItemInfo {
    std::string Icon;
    TextKey Name, Desc, HowToGetDesc;
    // Among the items of its kind.
    int SortBy = 0;

    // Only the texts, since the other columns have their own names and rules in each table.
    static void Describe(Record<IItemInfo>& record);
};

// Stands for an item of a kind that no table holds.
struct ItemErrorInfo : IItemInfo {
    explicit ItemErrorInfo(const ItemKey& key);
};

}
