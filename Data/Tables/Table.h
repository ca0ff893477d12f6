#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Data/Tables/RowIndex.h"
#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"

// How a table is written. The header has its rows, and the table with its own queries:
//
//     struct FunnelLogInfo {
//         FunnelLogKey Key;
//         std::string Name;
//         static void Describe(Record<FunnelLogInfo>& record);
//     };
//
//     class FunnelLogTable : public DictionaryTable<FunnelLogTable, FunnelLogInfo> {
//     public:
//         using DictionaryTable::DictionaryTable;
//         static FunnelLogInfo CreateErrorInfo(const FunnelLogKey& key);
//     };
//
// The source file names each column once, with the rules for correct data, and then the table's data file:
//
//     void FunnelLogInfo::Describe(Record<FunnelLogInfo>& record) {
//         record.Field<&FunnelLogInfo::Key>().With(TV::Key(), TV::Required());
//         record.Field<&FunnelLogInfo::Name>();
//     }
//     const RegisterTable<FunnelLogTable> registered("Funnel_Log");
//
// The rows are found by their Key, unless the base gets another column as its third argument. Error rows stand in for
// missing keys; a table without CreateErrorInfo throws a KeyNotFoundException instead. A table whose rows need an order
// or further indexes takes the rows in a constructor of its own, sorts them before the base gets them, and makes
// indexes by IndexRows. One that fits none of the bases below is any class with a type Row and a constructor from a
// vector of them, made of RowIndex and ErrorRows. All of it is for the main thread.
namespace Nimb::Data {

// Rows in the order of the file.
template <class RowType>
class RowList {
public:
    using Row = RowType;

    explicit RowList(std::vector<Row> rows) : _rows(std::move(rows)) {}
    RowList(RowList&&) = default;

    int Count() const { return static_cast<int>(_rows.size()); }
    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }
    // Throws an IndexOutOfRangeException.
    const Row& operator[](int index) const {
        if (index >= 0 && index < Count()) return _rows[static_cast<std::size_t>(index)];
        throw IndexOutOfRangeException(TypeName<Row>() + " " + std::to_string(index));
    }

protected:
    const std::vector<Row>& Rows() const { return _rows; }

private:
    std::vector<Row> _rows;
};

// Logs the miss and makes the table's error row, or throws a KeyNotFoundException when the table has none.
template <class Table, class Key>
auto MissingRow(const Key& key) {
    DebugLogger(TypeName<Table>()).KeyNotFound(key);
    if constexpr (requires { Table::CreateErrorInfo(key); }) {
        return Table::CreateErrorInfo(key);
    } else {
        throw KeyNotFoundException(LogText(key));
        return typename Table::Row();
    }
}

// The error row of a missing key is kept like any other, so that the miss is logged once.
template <class Table, class Key, class Row>
const Row& FindOrMakeUp(RowIndex<Key, Row>& index, const Key& key) {
    const Row* row = index.Find(key);
    return row ? *row : index.AddMadeUp(key, MissingRow<Table>(key));
}

// For tables with an order of their own. Rows that are equal in the column stay as they are in the file.
template <class Row, class Column, class Order = std::less<>>
std::vector<Row> SortRows(std::vector<Row> rows, Column column, Order order = {}) {
    std::ranges::stable_sort(rows, order, column);
    return rows;
}

// The rows that a table shows for missing keys without taking them up. Every miss is logged. The rows stay, since
// callers may hold on to them.
template <class Table, class Key, class Row>
class ErrorRows {
public:
    const Row& Get(const Key& key) {
        Row made = MissingRow<Table>(key);
        const Row* before = _rows.Find(key);
        return before ? *before : _rows.AddMadeUp(key, std::move(made));
    }

private:
    RowIndex<Key, Row> _rows;
};

// Holds one row for each key, the first one of the file, and error rows as well.
template <class Table, class RowType, auto SelectKey = &RowType::Key>
class DictionaryTable {
public:
    using Row = RowType;
    using Key = SelectedKey<Row, decltype(SelectKey)>;

    explicit DictionaryTable(std::vector<Row> rows, DuplicateKeys duplicates = DuplicateKeys::Skip)
        : _rows(std::move(rows)), _dict(IndexRows<Table>(_rows, SelectKey, duplicates)) {}

    int Count() const { return static_cast<int>(_dict.Count()); }
    auto begin() const { return _dict.begin(); }
    auto end() const { return _dict.end(); }

    const Row& operator[](const Key& key) const { return FindOrMakeUp<Table>(_dict, key); }
    // Null when there is none.
    const Row* TryGetValue(const Key& key) const { return _dict.Find(key); }

protected:
    const std::vector<Row>& Rows() const { return _rows; }
    const RowIndex<Key, Row>& Index() const { return _dict; }

private:
    std::vector<Row> _rows;
    mutable RowIndex<Key, Row> _dict;
};

// All rows of the file, and the first one of each key. Every miss is logged, and error rows are no part of the table.
template <class Table, class RowType, auto SelectKey = &RowType::Key>
class SimpleKeyValueTable : public RowList<RowType> {
    struct NoPosition {};

public:
    using Row = RowType;
    using Key = SelectedKey<Row, decltype(SelectKey)>;
    // Where keys are plain numbers, every number is a key.
    using Position = std::conditional_t<std::is_same_v<Key, int>, NoPosition, int>;

    explicit SimpleKeyValueTable(std::vector<Row> rows, DuplicateKeys duplicates = DuplicateKeys::Skip)
        : RowList<Row>(std::move(rows)), _dic(IndexRows<Table>(this->Rows(), SelectKey, duplicates)) {}

    const Row& operator[](const Key& key) const {
        const Row* row = _dic.Find(key);
        return row ? *row : _errorRows.Get(key);
    }
    const Row& operator[](Position index) const { return RowList<Row>::operator[](index); }
    bool ContainsKey(const Key& key) const { return _dic.Find(key); }
    // Null when there is none.
    const Row* TryGetValue(const Key& key) const { return _dic.Find(key); }

    std::vector<Key> Keys() const {
        std::vector<Key> keys;
        for (const Row& row : _dic) keys.push_back(std::invoke(SelectKey, row));
        return keys;
    }
    // One row for each key.
    const RowIndex<Key, Row>& Values() const { return _dic; }

private:
    RowIndex<Key, Row> _dic;
    mutable ErrorRows<Table, Key, Row> _errorRows;
};

// Refuses a file that has a key twice, and throws a KeyNotFoundException for a missing one, without a log line.
template <class Table, class RowType, auto SelectKey = &RowType::Key>
class UniqueKeyTable : public RowList<RowType> {
public:
    using Row = RowType;
    using Key = SelectedKey<Row, decltype(SelectKey)>;

    explicit UniqueKeyTable(std::vector<Row> rows)
        : RowList<Row>(std::move(rows)), _index(IndexRows<Table>(this->Rows(), SelectKey)) {}

    const Row& operator[](const Key& key) const { return _index.At(key); }
    // Null when there is none.
    const Row* TryGetValue(const Key& key) const { return _index.Find(key); }

private:
    RowIndex<Key, Row> _index;
};

namespace ErrorFieldBuilder {

std::string ErrorField(std::string_view fieldName, std::string_view traceId);
template <class Key>
std::string ErrorField(std::string_view fieldName, const Key& traceId) {
    return ErrorField(fieldName, std::string_view(LogText(traceId)));
}

}

}
