#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// The groups of an event, each with the keys of its members.
template <class Table, class RowType, class MemberKey, std::vector<MemberKey> RowType::* Members>
class EventGroupTable : public DictionaryTable<Table, RowType> {
public:
    // Throws an ArgumentException when two groups have the same member.
    explicit EventGroupTable(std::vector<RowType> rows)
        : DictionaryTable<Table, RowType>(std::move(rows)),
          _byMember(IndexRowsByElements<Table>(this->Rows(), Members)) {}

    // Throws a KeyNotFoundException for a member without a group.
    const EventGroupKey& GetGroupKeyByMissionKey(const MemberKey& key) const { return _byMember.At(key).Key; }
    static RowType CreateErrorInfo(const EventGroupKey&) {
        RowType row;
        row.Key = EventGroupKey("Error");
        return row;
    }

private:
    RowIndex<MemberKey, RowType> _byMember;
};

}
