/*
 * Holds the tabs of the block inventory and finds them by key. The index is built from rows that
 * the base list already holds, so the base has to come first. A lookup that misses adds an error
 * row to the index and leaves the rows as they are.
 */
#include "Data/Tables/Blocks/BlockCategoryTable.h"

namespace Nimb::Data {

void BlockCategoryInfo::Describe(Record<BlockCategoryInfo>& record) {
    using Self = BlockCategoryInfo;
    record.Field<&Self::CategoryKey>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Name>();
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
    record.Fields<&Self::Type>();
}

BlockCategoryTable::BlockCategoryTable(std::vector<BlockCategoryInfo> rows)
    : RowList(std::move(rows)),
      _byKey(IndexRows<BlockCategoryTable>(Rows(), &BlockCategoryInfo::CategoryKey, DuplicateKeys::Skip)) {}

BlockCategoryInfo BlockCategoryTable::CreateErrorInfo(const BlockCategoryKey& key) {
    return {key, {}, ErrorFieldBuilder::ErrorField("Icon", key), BlockCategoryType::None};
}

const BlockCategoryInfo& BlockCategoryTable::operator[](const BlockCategoryKey& key) const {
    return FindOrMakeUp<BlockCategoryTable>(_byKey, key);
}

std::vector<BlockCategoryKey> BlockCategoryTable::GetAllCategoryKeys() const {
    std::vector<BlockCategoryKey> keys;
    // Goes through the index, so a key that comes twice in the rows is listed once.
    for (const BlockCategoryInfo& category : _byKey) keys.push_back(category.CategoryKey);
    return keys;
}

const RegisterTable<BlockCategoryTable> registeredBlockCategoryTable("Block_Category");

}
