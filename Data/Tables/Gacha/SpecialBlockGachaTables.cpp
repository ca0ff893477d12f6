/*
 * Describes the rows of the tables around the block machines and turns them into shapes that are
 * quick to ask. Tabs are sorted when their table is built, and pool rows are gathered by pool key,
 * so one key leads to several rows. The date texts of a recommendation become a span once the row
 * is read, and later searches compare a time with that span. The objects at the end tie each table
 * type to the name of its data.
 */
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

// Pairs of numbers.
struct BlockListForm {
    // Replaces whatever the list held before, so a reused list doesn't grow. The pair (101, 3)
    // becomes one entry made from 101 and 3.
    static void Read(JsonReader& reader, std::vector<BlockKeyAndAmount>& blocks) {
        std::vector<IntPair> pairs;
        JsonForm<std::vector<IntPair>>::Read(reader, pairs);
        blocks.clear();
        for (const IntPair& pair : pairs) blocks.emplace_back(pair);
    }
    static void Write(JsonWriter& writer, const std::vector<BlockKeyAndAmount>& blocks) {
        std::vector<IntPair> pairs;
        // Puts the key first and the amount second. Swapping them would still compile, as both are
        // numbers.
        for (const auto& [key, amount] : blocks) pairs.push_back({key.GetValue(), amount});
        JsonForm<std::vector<IntPair>>::Write(writer, pairs);
    }
};

}

bool SpecialBlockGachaMachineTabInfo::IsRecommendedTab() const {
    return Index == SpecialBlockGachaMachineTabTable::RecommendedTabIndex;
}

// Returns a reference in both cases, which is why the empty list is static. For other tabs the
// reference points into this row and lives no longer than it.
const std::vector<SpecialBlockMachineKey>& SpecialBlockGachaMachineTabInfo::MachineKeys() const {
    static const std::vector<SpecialBlockMachineKey> none;
    return IsRecommendedTab() ? none : _blockMachineKey;
}

void SpecialBlockGachaMachineTabInfo::Describe(Record<SpecialBlockGachaMachineTabInfo>& record) {
    using Info = SpecialBlockGachaMachineTabInfo;
    record.Field<&Info::Index>().With(TV::Required(), TV::Unique());
    record.Fields<&Info::Name>();
    record.Field<&Info::Icon>().With(TV::CataloguedSprite());
    // The name is given as text because the private member has an underscore that the data lacks.
    record.Field("BlockMachineKey", &Info::_blockMachineKey)
        .With(TV::Required(), TV::TableKeyRef<SpecialBlockGachaMachineTable>());
}

SpecialBlockGachaMachineTabTable::SpecialBlockGachaMachineTabTable(std::vector<SpecialBlockGachaMachineTabInfo> rows)
    : RowList(SortRows(std::move(rows), &SpecialBlockGachaMachineTabInfo::Index)) {}

// Gives the position among the sorted rows, not the Index field. With Index values 1, 2 and 5, a
// predicate that accepts 5 returns 2.
int SpecialBlockGachaMachineTabTable::IndexOf(
    FunctionRef<bool(const SpecialBlockGachaMachineTabInfo&)> predicate) const {
    const auto found = std::ranges::find_if(*this, predicate);
    return found == end() ? -1 : static_cast<int>(found - begin());
}

void SpecialBlockGachaPoolInfo::GachaWeight::Describe(Record<GachaWeight>& record) {
    record.Field<&GachaWeight::Default>().With(TV::NonNegativeNum(), TV::Required());
}

void SpecialBlockGachaPoolInfo::Describe(Record<SpecialBlockGachaPoolInfo>& record) {
    using Info = SpecialBlockGachaPoolInfo;
    record.Field("BlockGachaPoolKey", &Info::Key).With(TV::Required());
    record.Field<&Info::BlockKey>().With(TV::TableKeyRef<BlockDetailTable>(), TV::Required());
    record.Fields<&Info::Count>();
    record.Field<&Info::Weight>().With(TV::Required());
    record.Field<&Info::MaxGuaranteeCount>().With(TV::NonNegativeNum(), TV::Required());
}

SpecialBlockGachaPoolTable::SpecialBlockGachaPoolTable(std::vector<SpecialBlockGachaPoolInfo> rows) {
    // The pool is found by the key before push_back moves the row out. Rows of one pool keep the
    // order in which they came.
    for (SpecialBlockGachaPoolInfo& row : rows) _pools[row.Key].push_back(std::move(row));
}

const std::vector<SpecialBlockGachaPoolInfo>& SpecialBlockGachaPoolTable::operator[](
    const SpecialBlockGachaPoolKey& key) const {
    // Inserts an empty pool for an unknown key, so the next call finds it and doesn't log again.
    // The lookup can thus change the map of a const table. References returned earlier stay valid
    // when the map grows.
    const auto [pool, isMissing] = _pools.try_emplace(key);
    if (isMissing) DebugLogger("SpecialBlockGachaPoolTable").KeyNotFound(key);
    return pool->second;
}

void SpecialBlockGachaRecommendInfo::Describe(Record<SpecialBlockGachaRecommendInfo>& record) {
    using Info = SpecialBlockGachaRecommendInfo;
    record.Field<&Info::RecommendKey>().With(TV::Key(), TV::Required());
    record.Field<&Info::StartDate>().With(TV::DateTimeFormatted());
    record.Field<&Info::EndDate>().With(TV::DateTimeFormatted());
    record.Field<&Info::RecommendMachineKey>().With(TV::TableKeyRef<SpecialBlockGachaMachineTable>());
    // Runs after the fields, since the span needs both dates.
    record.AfterReading<&Info::ReadFromTo>();
}

const std::vector<SpecialBlockMachineKey>* SpecialBlockGachaRecommendTable::TryGetRecommendMachineKeys(
    UtcTime time) const {
    for (const SpecialBlockGachaRecommendInfo& row : *this) {
        // The first row whose span holds the time wins, even if later ones overlap it. Rows
        // without a span are passed over. The pointer leads into the row, and its list may itself
        // be empty.
        if (row.FromTo && row.FromTo->Contains(time)) return &row.RecommendMachineKey;
    }
    return nullptr;
}

void SpecialBlockGachaTutorialInfo::Describe(Record<SpecialBlockGachaTutorialInfo>& record) {
    using Info = SpecialBlockGachaTutorialInfo;
    record.Field<&Info::TutorialSpecialBlockMachineKey>().With(TV::TableKeyRef<SpecialBlockGachaMachineTable>(),
                                                               TV::Required());
    record.Field<&Info::TutorialSpecialBlockList>().As<BlockListForm>();
}

const RegisterTable<SpecialBlockGachaMachineTabTable> registeredSpecialBlockGachaMachineTabTable(
    "SpecialBlockGacha_BlockMachineTap");
const RegisterTable<SpecialBlockGachaPoolTable> registeredSpecialBlockGachaPoolTable(
    "SpecialBlockGacha_BlockGachaPool");
const RegisterTable<SpecialBlockGachaTutorialTable> registeredSpecialBlockGachaTutorialTable(
    "SpecialBlockGacha_Tutorial");
const RegisterTable<SpecialBlockGachaRecommendTable> registeredSpecialBlockGachaRecommendTable(
    "SpecialBlockGacha_BlockMachineRecommend");

}
