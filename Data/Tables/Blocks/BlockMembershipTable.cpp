/*
 * Holds the member colours in palette order and joins them with their full colour rows. The order
 * is set when the first table is built, and the joined table takes it over by walking that table.
 */
#include "Data/Tables/Blocks/BlockMembershipTable.h"

namespace Nimb::Data {

namespace {

std::vector<BlockMembershipRichInfo> Join(const BlockMembershipTable& memberships, const BlockColorTable& colors) {
    std::vector<BlockMembershipRichInfo> rows;
    // Both parts are copied, so the joined rows no longer depend on the two tables.
    for (const BlockMembershipInfo& row : memberships) rows.push_back({row, colors[row.ColorKey]});
    return rows;
}

}

BlockMembershipInfo BlockMembershipInfo::CreateErrorInfo(BlockMembershipColorKey key) {
    BlockMembershipInfo info;
    // Sortby stays 0, which the rules bar for real rows.
    info.Key = key;
    return info;
}

void BlockMembershipInfo::Describe(Record<BlockMembershipInfo>& record) {
    using Info = BlockMembershipInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key(), TV::PositiveNum());
    record.Field<&Info::ColorKey>().With(TV::TableKeyRef<BlockColorTable>(), TV::Required());
    record.Field<&Info::Sortby>().With(TV::PositiveNum(), TV::Unique(), TV::Required());
    record.Field("UIR", &Info::_red).With(TV::Required());
    record.Field("UIG", &Info::_green).With(TV::Required());
    record.Field("UIB", &Info::_blue).With(TV::Required());
}

// Sorting comes before indexing, so rows with Sortby 30, 10, 20 are held as 10, 20, 30.
BlockMembershipTable::BlockMembershipTable(std::vector<BlockMembershipInfo> rows)
    : SimpleKeyValueTable(SortRows(std::move(rows), &BlockMembershipInfo::Sortby)),
      _byColor(IndexRows<BlockMembershipTable>(Rows(), &BlockMembershipInfo::ColorKey)) {}

BlockMembershipRichTable::BlockMembershipRichTable(const BlockMembershipTable& memberships,
                                                   const BlockColorTable& colors)
    : SimpleKeyValueTable(Join(memberships, colors)) {}

const RegisterTable<BlockMembershipTable> registeredBlockMembershipTable("Block_Membership");

}
