#pragma once

#include <deque>
#include <functional>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/RowGroup.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// Finds rows by a key. The rows belong to the table, all but those that were made up for missing keys.
template <class Key, class Row>
class RowIndex {
public:
    RowIndex() = default;
    RowIndex(RowIndex&&) = default;
    RowIndex& operator=(RowIndex&&) = default;

    std::size_t Count() const { return static_cast<std::size_t>(_inOrder.Count()); }
    // One row for each key, in the order in which the keys came.
    auto begin() const { return _inOrder.begin(); }
    auto end() const { return _inOrder.end(); }
    // Throws an IndexOutOfRangeException.
    const Row& AtPosition(int position) const { return _inOrder[position]; }

    // Null when there is none.
    const Row* Find(const Key& key) const {
        const auto found = _byKey.find(key);
        return found == _byKey.end() ? nullptr : found->second;
    }
    // Throws a KeyNotFoundException when there is none.
    const Row& At(const Key& key) const {
        if (const Row* row = Find(key)) return *row;
        throw KeyNotFoundException(LogText(key));
    }

    void Reserve(std::size_t count) {
        _byKey.reserve(count);
        _inOrder.Reserve(count);
    }
    // Throws an ArgumentException for a key that is there already.
    void Add(const Key& key, const Row& row) {
        if (!_byKey.try_emplace(key, &row).second) throw ArgumentException(LogText(key) + " is there already");
        _inOrder.Add(row);
    }
    const Row& AddMadeUp(const Key& key, Row row) {
        const Row& kept = _madeUp.emplace_back(std::move(row));
        Add(key, kept);
        return kept;
    }

private:
    std::unordered_map<Key, const Row*> _byKey;
    RowGroup<Row> _inOrder;
    // Grows without moving what it holds.
    std::deque<Row> _madeUp;
};

enum class DuplicateKeys { Refuse, Skip };

struct CellPlace {
    TypeKey Table;
    std::string TableName;
    // Null for rows that were joined from other tables.
    const RecordType* Columns;
    std::size_t Row;
    // How far the column lies within its row, or -1 for what is computed from the key column.
    std::ptrdiff_t Offset;
};
// "Season_Data[12].Key", for log lines.
std::string DescribeCell(const CellPlace& place);
// Throws an ArgumentException that names the place, or only logs it.
void RejectRow(const CellPlace& place, DuplicateKeys duplicates, const std::exception& reason, const std::string& row);

template <class Row, class Select>
using SelectedKey = std::decay_t<std::invoke_result_t<Select, const Row&>>;

// Calls the function for each row. Whatever it throws is told with the place of the column.
template <class Table, class Row, class Column, class Add>
void AddRows(const std::vector<Row>& rows, Column column, DuplicateKeys duplicates, Add add) {
    for (const Row& row : rows) {
        try {
            add(row);
        } catch (const std::exception& reason) {
            std::ptrdiff_t offset = -1;
            if constexpr (std::is_member_object_pointer_v<Column>) {
                offset = reinterpret_cast<const char*>(&(row.*column)) - reinterpret_cast<const char*>(&row);
            }
            const RecordType* columns = nullptr;
            if constexpr (Described<Row>) columns = &RecordTypeOf<Row>();
            std::string text = TypeName<Row>();
            if constexpr (requires { row.ToString(); }) text = row.ToString();
            const auto number = static_cast<std::size_t>(&row - rows.data());
            RejectRow({KeyOf<Table>(), TypeName<Table>(), columns, number, offset}, duplicates, reason, text);
        }
    }
}

// The rows of a table by a column, or by whatever else the function selects from them.
template <class Table, class Row, class Select>
auto IndexRows(const std::vector<Row>& rows, Select select, DuplicateKeys duplicates = DuplicateKeys::Refuse) {
    RowIndex<SelectedKey<Row, Select>, Row> index;
    index.Reserve(rows.size());
    AddRows<Table>(rows, select, duplicates, [&](const Row& row) { index.Add(std::invoke(select, row), row); });
    return index;
}

// The rows by each element of a column that holds lists. An element belongs to one row only.
template <class Table, class Row, class Key>
RowIndex<Key, Row> IndexRowsByElements(const std::vector<Row>& rows, std::vector<Key> Row::* column) {
    RowIndex<Key, Row> index;
    AddRows<Table>(rows, column, DuplicateKeys::Refuse, [&](const Row& row) {
        for (const Key& key : row.*column) index.Add(key, row);
    });
    return index;
}

}
