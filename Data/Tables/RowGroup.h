/*
 * Lets rows scattered over a table's storage be walked and indexed like one sequence, by way of a
 * list of pointers to them. A group only borrows its rows, so whoever adds one must keep it alive
 * and in place for as long as the group is used.
 */
#pragma once

#include <string>
#include <vector>

#include "Data/Tables/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/TypeName.h"

namespace Nimb::Data {

// Goes over rows that lie anywhere.
template <class Row>
class RowIterator {
public:
    using value_type = Row;
    using difference_type = std::ptrdiff_t;

    RowIterator() = default;
    explicit RowIterator(const Row* const* place) : _place(place) {}
    const Row& operator*() const { return **_place; }
    const Row* operator->() const { return *_place; }
    // Moves on to the next pointer in the group's list, not to the next row in memory. Adding to
    // the group may reallocate that list and leave iterators dangling.
    RowIterator& operator++() {
        ++_place;
        return *this;
    }
    RowIterator operator++(int) { return RowIterator(_place++); }
    bool operator==(const RowIterator&) const = default;

private:
    const Row* const* _place = nullptr;
};

// Rows that belong together, in the order in which they came. They belong to the table.
template <class RowType>
class RowGroup {
public:
    using Row = RowType;

    int Count() const { return static_cast<int>(_rows.size()); }
    RowIterator<Row> begin() const { return RowIterator<Row>(_rows.data()); }
    RowIterator<Row> end() const { return RowIterator<Row>(_rows.data() + _rows.size()); }
    // Throws an IndexOutOfRangeException.
    const Row& operator[](int position) const {
        if (position >= 0 && position < Count()) return *_rows[static_cast<std::size_t>(position)];
        throw IndexOutOfRangeException(TypeName<Row>() + " " + std::to_string(position));
    }
    // On an empty group the position comes out as -1, which the check in operator[] turns into an
    // exception.
    const Row& Last() const { return (*this)[Count() - 1]; }

    void Reserve(std::size_t count) { _rows.reserve(count); }
    void Add(const Row& row) { _rows.push_back(&row); }

private:
    std::vector<const Row*> _rows;
};

}
