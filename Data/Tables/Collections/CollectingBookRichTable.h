#pragma once

#include "Base/Collections/ListDictionary.h"
#include "Data/Tables/Collections/CollectingBookTable.h"

namespace Nimb::Data {

// A block of a set that books ask for.
struct CollectingBookGroupMemberInfo {
    // The set, which has several rows.
    BlockGroupMemberSetKey Key;
    Base::BlockKey BlockKey;

    static void Describe(Record<CollectingBookGroupMemberInfo>& record);
};

class CollectingBookGroupMemberSetTable : public RowList<CollectingBookGroupMemberInfo> {
public:
    using Members = Dictionary<BlockKey, const CollectingBookGroupMemberInfo*>;

    explicit CollectingBookGroupMemberSetTable(std::vector<CollectingBookGroupMemberInfo> rows);

    using RowList::operator[];
    // Both throw a KeyNotFoundException where there is no row.
    const Members& operator[](BlockGroupMemberSetKey set) const { return _sets.At(set); }
    const std::vector<BlockGroupMemberSetKey>& operator[](BlockKey block) const { return _setsOfBlocks[block]; }
    // Null for a block of no set.
    const std::vector<BlockGroupMemberSetKey>* TryGet(BlockKey block) const { return _setsOfBlocks.TryGetValue(block); }

private:
    Dictionary<BlockGroupMemberSetKey, Members> _sets;
    ListDictionary<BlockKey, BlockGroupMemberSetKey> _setsOfBlocks;
};

// A book with its blocks.
struct CollectingBookRichInfo {
    const CollectingBookInfo& Info;
    const CollectingBookGroupMemberSetTable::Members& GroupMemberInfos;

    // Throws a KeyNotFoundException for a block that the book does not ask for.
    const CollectingBookGroupMemberInfo& operator[](BlockKey block) const { return *GroupMemberInfos.At(block); }
};

class CollectingBookRichTable {
public:
    // Throws a KeyNotFoundException for a book without blocks.
    CollectingBookRichTable(const CollectingBookTable& books, const CollectingBookGroupMemberSetTable& members);

    int Count() const { return static_cast<int>(_books.size()); }
    auto begin() const { return _books.begin(); }
    auto end() const { return _books.end(); }
    // Throws a KeyNotFoundException.
    const CollectingBookRichInfo& operator[](BlockGroupKey key) const;
    // The first book that asks for the first set with the block. Null when there is none.
    const CollectingBookRichInfo* TryGetCollectingBookRichInfoByBlockKey(BlockKey block) const;

private:
    std::vector<CollectingBookRichInfo> _books;
    const CollectingBookTable& _infos;
    const CollectingBookGroupMemberSetTable& _members;
};

}
