#pragma once

#include "Base/Types/BlockKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

enum class BlockCategoryType { None, Normal, Membership, Mannequin, Test };

// A tab of the block inventory.
struct BlockCategoryInfo {
    BlockCategoryKey CategoryKey;
    TextKey Name;
    std::string Icon;
    BlockCategoryType Type{};

    static void Describe(Record<BlockCategoryInfo>& record);
};

class BlockCategoryTable : public RowList<BlockCategoryInfo> {
public:
    explicit BlockCategoryTable(std::vector<BlockCategoryInfo> rows);
    static BlockCategoryInfo CreateErrorInfo(const BlockCategoryKey& key);

    using RowList::operator[];
    // An error row for a missing key, which is logged once.
    const BlockCategoryInfo& operator[](const BlockCategoryKey& key) const;
    // Missing ones that were asked for come last.
    std::vector<BlockCategoryKey> GetAllCategoryKeys() const;

private:
    mutable RowIndex<BlockCategoryKey, BlockCategoryInfo> _byKey;
};

}
