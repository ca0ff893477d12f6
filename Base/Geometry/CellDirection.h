/*
 * Names the six directions from a cell and packs sets of them into one byte. CellDirectionUtils
 * turns a direction into an index from 0, which is also its bit in a CellDirectionArray. Iterating
 * over such a set gives the directions back in clockwise order.
 */
#pragma once

#include <vector>

#include "Base/Geometry/BitField.h"
#include "Base/Geometry/Cell.h"

namespace Nimb::Base {

// The six neighbours of a cell, clockwise. There is no direction 0.
enum class CellDirection : std::uint8_t {
    // The start at 1 and the order matter: the index functions add or subtract 1, and sets are
    // listed from the lowest bit up.
    Forward = 1,
    ForwardRight,
    BackwardRight,
    Backward,
    BackwardLeft,
    ForwardLeft
};

namespace CellDirectionUtils {

constexpr CellDirection FromArrayIndex(int index) { return static_cast<CellDirection>(index + 1); }
constexpr CellDirection FromBitIndex(int index) { return FromArrayIndex(index); }
constexpr int ToArrayIndex(CellDirection direction) { return static_cast<int>(direction) - 1; }

// The next cell in that direction. Throw an ArgumentOutOfRangeException for any other value.
Vector2Int CalculateTranslation(Vector2Int cell, CellDirection direction);
GCell2 Translate(const GCell2& cell, CellDirection direction);
FCell2 Translate(const FCell2& cell, CellDirection direction);

}

// In the order of the directions.
std::vector<GCell2> GetNeighbors(const GCell2& cell);
// Appends them.
void GetNeighbors(const GCell2& cell, std::vector<GCell2>& resultBuffer);

// A set of directions, and a list of them in their order.
class CellDirectionArray {
public:
    using value_type = CellDirection;
    using const_iterator = BitIterator<std::uint32_t, CellDirection, 1>;
    static const CellDirectionArray All, None;

    constexpr CellDirectionArray() = default;
    // Takes the bits as they are: the lowest is Forward and the sixth ForwardLeft.
    constexpr explicit CellDirectionArray(std::uint8_t bits) : _bitArray(bits) {}

    constexpr void Set(CellDirection direction) { _bitArray = static_cast<std::uint8_t>(_bitArray | Bit(direction)); }
    constexpr bool Contains(CellDirection direction) const { return (_bitArray & Bit(direction)) != 0; }
    constexpr bool Overlaps(CellDirectionArray other) const { return (_bitArray & other._bitArray) != 0; }
    constexpr CellDirectionArray GetIntersection(CellDirectionArray other) const {
        return CellDirectionArray(static_cast<std::uint8_t>(_bitArray & other._bitArray));
    }

    // The mask drops the two bits above the sixth, which the constructor lets in and which name no
    // direction.
    constexpr const_iterator begin() const { return const_iterator(_bitArray & 63u); }
    constexpr const_iterator end() const { return const_iterator(); }

    constexpr bool operator==(const CellDirectionArray&) const = default;
    constexpr int GetHashCode() const { return _bitArray; }
    // In binary.
    std::string ToString() const { return BinaryText(_bitArray, 6); }

private:
    // BackwardRight is 3, so its index is 2 and its bit 4. The value must be a named direction, as
    // 0 would shift by -1.
    static constexpr int Bit(CellDirection direction) { return 1 << CellDirectionUtils::ToArrayIndex(direction); }

    std::uint8_t _bitArray = 0;
};

// Defined out here because the class is still incomplete within its own body. 63 is the six lowest
// bits.
inline constexpr CellDirectionArray CellDirectionArray::All{63};
inline constexpr CellDirectionArray CellDirectionArray::None{0};

}
