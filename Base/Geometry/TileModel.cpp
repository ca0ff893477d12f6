/*
 * Turns the four side bits of a road tile and splits them into a shape and a rotation. A table
 * gives the rotation for a set of sides, and turning on by the rest of the full turn yields the
 * shape. The digit texts stand apart from this.
 */
#include "Base/Geometry/TileModel.h"

#include <array>

#include "Base/Geometry/BitField.h"
#include "Base/Geometry/RotationCW4.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

// For each set of sides, from none to all four.
constexpr std::array<std::uint8_t, 16> Rotations{2, 0, 3, 0, 2, 0, 3, 0, 1, 1, 1, 1, 2, 2, 3, 2};

}

ConnectionDigitArray ConnectionDigitArray::Rotate(int quarterTurns) const {
    // Higher bits would slide down into the sides.
    const int sides = GetValue() & 15;
    // The bits go around to the right: 1 turned once is 1 << 3 = 8. The count must lie in 0 to 4,
    // since a negative shift is undefined.
    return ConnectionDigitArray((sides >> quarterTurns | sides << (4 - quarterTurns)) & 15);
}

RotationCW4 ConnectionDigitArray::DecodeRotation(int connectionFlags) {
    return static_cast<RotationCW4>(Rotations[static_cast<std::size_t>(connectionFlags & 15)]);
}

Quaternion ConnectionDigitArray::GetRotation() const {
    return RotationCW4Utils::GetQuaternionAroundUpAxis(GetRotationCW4());
}

std::uint8_t ConnectionDigitArray::GetUnrotated() const {
    RotationCW4 rotation;
    return GetUnrotated(rotation);
}
std::uint8_t ConnectionDigitArray::GetUnrotated(RotationCW4& rotation) const {
    rotation = GetRotationCW4();
    // Sides 12 have rotation 2, and 12 >> 2 is shape 3. Rotation 0 gives a count of 4, which
    // changes nothing.
    return static_cast<std::uint8_t>(Rotate(4 - static_cast<int>(rotation)).GetValue());
}

std::string ConnectionDigitArray::ToBinaryString() const {
    return BinaryText(static_cast<std::uint32_t>(GetValue()), 4);
}

const std::string& SingleDigit::ToSingleDigit(int digit) {
    static const std::array<std::string, 10> digits{"0", "1", "2", "3", "4", "5", "6", "7", "8", "9"};
    if (digit < 0 || digit > 9) throw IndexOutOfRangeException("Not a digit: " + std::to_string(digit));
    return digits[static_cast<std::size_t>(digit)];
}

}
