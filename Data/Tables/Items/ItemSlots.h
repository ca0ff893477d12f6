#pragma once

#include <array>
#include <optional>

#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Every reward on a screen asks for its currency, so the rows stand in an array by their type. Error rows stay there.
// Enumerates the rows by their types.
template <class Table, class RowType, std::size_t Size, int FirstType>
class ItemSlots {
    using Slot = std::optional<RowType>;

public:
    using Row = RowType;
    using Type = decltype(Row::Type);

    class Iterator {
    public:
        using value_type = Row;
        using difference_type = std::ptrdiff_t;

        Iterator() = default;
        Iterator(const Slot* slot, const Slot* end) : _slot(slot), _end(end) { SkipEmpty(); }
        const Row& operator*() const { return **_slot; }
        Iterator& operator++() {
            ++_slot;
            SkipEmpty();
            return *this;
        }
        Iterator operator++(int) {
            const Iterator before = *this;
            ++*this;
            return before;
        }
        bool operator==(const Iterator& other) const { return _slot == other._slot; }

    private:
        void SkipEmpty() {
            while (_slot != _end && !*_slot) ++_slot;
        }

        const Slot* _slot = nullptr;
        const Slot* _end = nullptr;
    };

    Iterator begin() const { return {_slots.data(), _slots.data() + Size}; }
    Iterator end() const { return {_slots.data() + Size, _slots.data() + Size}; }

    // Throws an IndexOutOfRangeException for a type without a place in the table.
    const Row& operator[](Type type) const {
        Slot& slot = At(ToIndex(type));
        if (!slot) slot = MissingRow<Table>(type);
        return *slot;
    }

protected:
    static int ToIndex(Type type) { return static_cast<int>(type) - FirstType; }
    Slot& At(int index) const {
        if (index >= 0 && index < static_cast<int>(Size)) return _slots[static_cast<std::size_t>(index)];
        throw IndexOutOfRangeException(TypeName<Type>() + " " + std::to_string(index + FirstType));
    }
    // Logs and skips what does not fit. The file is named in the log.
    void AddOrSkip(Row row, std::string_view filename) {
        const std::string tag = TypeName<Table>();
        const DebugLogger logger(tag);
        const int index = ToIndex(row.Type);
        if (index < 0 || index >= static_cast<int>(Size)) return logger.IndexOutOfRange(index);
        Slot& slot = At(index);
        if (!slot) {
            slot = std::move(row);
        } else {
            logger.Error("중복된 재화가 " + std::string(filename) +
                         " 에 들어있습니다. 무시합니다.: " + LogText(row.Type));
        }
    }

private:
    mutable std::array<Slot, Size> _slots;
};

}
