/*
 * Declares one unlock per row and keeps the rows as a plain list.
 */
#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// What a level of the player brings.
struct ContentsUnlockFlagInfo {
    int Key = 0;
    // Empty when the row unlocks no managed feature.
    std::optional<ManagedFeatureKey> UnlockingManagedFeatureKey;
    int Sortby = 0;
    std::string Icon;
    Base::Level Level;
    TextKey Name, Desc;
    // When true, the row must also have an Icon.
    bool IsVisible = false;

    static void Describe(Record<ContentsUnlockFlagInfo>& record);
};

class ContentsUnlockFlagTable : public RowList<ContentsUnlockFlagInfo> {
public:
    using RowList::RowList;
};

}
