#pragma once

#include <bit>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <string>

namespace Nimb::Base {

std::string BinaryText(std::uint64_t value, int width);

// Walks the set bits, the lowest first, as numbers or as enumerators that begin with the first one.
template <class Word, class Value = int, int First = 0>
class BitIterator {
public:
    using iterator_category = std::forward_iterator_tag;
    using value_type = Value;
    using difference_type = std::ptrdiff_t;
    using reference = Value;
    using pointer = void;

    constexpr BitIterator() = default;
    constexpr explicit BitIterator(Word left) : _left(left) {}

    constexpr Value operator*() const { return static_cast<Value>(std::countr_zero(_left) + First); }
    constexpr BitIterator& operator++() {
        _left &= _left - 1;
        return *this;
    }
    constexpr BitIterator operator++(int) {
        const BitIterator before = *this;
        ++*this;
        return before;
    }
    constexpr bool operator==(const BitIterator&) const = default;

private:
    Word _left = 0;
};

// A set of small numbers in one machine word, and a list of them. Indices wrap around at the width of the word.
template <class Word>
class BitField {
public:
    using value_type = int;
    using const_iterator = BitIterator<Word>;
    static constexpr int Width = 8 * sizeof(Word);
    static const BitField All;

    constexpr BitField() = default;
    constexpr explicit BitField(Word data) : _data(data) {}

    constexpr Word GetValue() const { return _data; }
    constexpr int Count() const { return std::popcount(_data); }
    // -1 when there is none.
    constexpr int LSBIndex() const { return _data == 0 ? -1 : std::countr_zero(_data); }
    constexpr bool operator[](int index) const { return (_data & Bit(index)) != 0; }
    constexpr bool Overlaps(BitField other) const { return (_data & other._data) != 0; }
    constexpr bool Contains(BitField other) const { return (other - *this)._data == 0; }
    // Only what lies below the index, which is at least 1.
    constexpr BitField TrimFrom(int startIndex) const { return BitField(_data & (~Word{0} >> (-startIndex & Mask))); }

    constexpr void Set(int index) { _data |= Bit(index); }
    constexpr void Unset(int index) { _data &= ~Bit(index); }
    constexpr void Set(BitField other) { *this = *this | other; }
    constexpr void Unset(BitField other) { *this = *this - other; }

    constexpr BitField operator~() const { return BitField(~_data); }
    constexpr BitField operator|(BitField other) const { return BitField(_data | other._data); }
    constexpr BitField operator-(BitField other) const { return BitField(_data & ~other._data); }
    constexpr bool operator==(const BitField&) const = default;
    constexpr int GetHashCode() const { return static_cast<int>(_data); }
    // All bits, the highest first.
    std::string ToString() const { return BinaryText(_data, Width); }

    constexpr const_iterator begin() const { return const_iterator(_data); }
    constexpr const_iterator end() const { return const_iterator(); }

private:
    static constexpr int Mask = Width - 1;
    static constexpr Word Bit(int index) { return Word{1} << (index & Mask); }

    Word _data = 0;
};

template <class Word>
constexpr BitField<Word> BitField<Word>::All{~Word{0}};

using BitField32 = BitField<std::uint32_t>;
using BitField64 = BitField<std::uint64_t>;
// For loops over the bits of a plain word.
using BitFieldIndexEnumerator = BitField32;

}
