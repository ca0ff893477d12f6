/*
 * Links collecting books to the blocks of their sets, in both directions. The member table groups
 * its rows by set and also lists the sets of each block. The rich table then pairs each book with
 * its set, in the order of the book table, and holds references instead of copies, so both source
 * tables must outlive it.
 */
#include "Data/Tables/Collections/CollectingBookRichTable.h"

#include <algorithm>

namespace Nimb::Data {

void CollectingBookGroupMemberInfo::Describe(Record<CollectingBookGroupMemberInfo>& record) {
    using Self = CollectingBookGroupMemberInfo;
    record.Field<&Self::Key>().With(TV::Required());
    record.Field<&Self::BlockKey>().With(TV::Required(), TV::TableKeyRef<BlockDetailTable>());
}

CollectingBookGroupMemberSetTable::CollectingBookGroupMemberSetTable(std::vector<CollectingBookGroupMemberInfo> rows)
    : RowList(std::move(rows)) {
    // Runs over the stored rows, since the maps keep pointers to them and the parameter has been
    // moved from.
    for (const CollectingBookGroupMemberInfo& row : *this) {
        _sets[row.Key].Set(row.BlockKey, &row);
        _setsOfBlocks.Add(row.BlockKey, row.Key);
    }
}

CollectingBookRichTable::CollectingBookRichTable(const CollectingBookTable& books,
                                                 const CollectingBookGroupMemberSetTable& members)
    : _infos(books), _members(members) {
    for (const CollectingBookInfo& book : books) _books.push_back({book, members[book.BlockGroupMemberSetKey]});
}

const CollectingBookRichInfo& CollectingBookRichTable::operator[](BlockGroupKey key) const {
    // The position in the book table fits _books too, because the constructor adds one entry for
    // each book in the same order.
    const int index = _infos.IndexOf(key);
    if (index >= 0) return _books[static_cast<std::size_t>(index)];
    throw KeyNotFoundException(key.ToString());
}

const CollectingBookRichInfo* CollectingBookRichTable::TryGetCollectingBookRichInfoByBlockKey(BlockKey block) const {
    const auto* sets = _members.TryGet(block);
    if (!sets) return nullptr;
    const auto found = std::ranges::find_if(
        _books, [&](const CollectingBookRichInfo& book) { return book.Info.BlockGroupMemberSetKey == sets->front(); });
    return found == _books.end() ? nullptr : &*found;
}

const RegisterTable<CollectingBookGroupMemberSetTable> registeredCollectingBookGroupMemberSetTable(
    "CollectingBook_BlockGroupMemberSet");

}
