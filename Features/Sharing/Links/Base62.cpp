/*
 * Writes bytes as text in base 62 and reads them back. Both directions go through BaseConvert,
 * which takes the digits as one long number and divides it by the target base until nothing is
 * left. Leading zeros have no weight in a number, so they are counted apart and put back; without
 * that, bytes that begin with 0 would come back shorter.
 */
#include "Features/Sharing/Links/Base62.h"

#include <algorithm>

#include "Engine/Core/Text.h"

namespace Nimb::Game::Base62 {

using namespace Engine;

namespace {

constexpr int byteBase = 256;

// Both alphabets have 62 signs and differ in the order of the letters: 10 is A in one and a in the
// other. A text must be read with the alphabet that wrote it.
std::string_view SignsOf(Alphabet alphabet) {
    return alphabet == Alphabet::UpperFirst ? "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz"
                                            : "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
}

int DigitOf(char sign, std::string_view signs) {
    const std::size_t digit = signs.find(sign);
    if (digit == std::string_view::npos) throw FormatException("There are foreign signs among the digits.");
    return static_cast<int>(digit);
}

// Leaves the quotient, without leading zeros.
int DivideByLongDivision(std::vector<int>& digits, int base, int divisor) {
    std::vector<int> quotient;
    int remainder = 0;
    for (const int digit : digits) {
        // With base 256 and divisor 62, the digits 1, 0 give first 1, which is too small for a
        // quotient digit, then 0 + 256 * 1 = 256, so the quotient is 4 and the remainder 8. The
        // next round leaves 4 and ends, which makes the text 48. The accumulator stays below base
        // * divisor, which must fit an int.
        const int accumulator = digit + base * remainder;
        remainder = accumulator % divisor;
        if (accumulator >= divisor || !quotient.empty()) quotient.push_back(accumulator / divisor);
    }
    digits = std::move(quotient);
    return remainder;
}

}

std::vector<int> BaseConvert(std::vector<int> source, int sourceBase, int targetBase) {
    if (source.empty()) throw ArgumentException("There are no digits.");
    // The last zero is the value itself.
    const auto zeros = std::find_if(source.begin(), source.end() - 1, [](int digit) { return digit != 0; });
    const auto leadingZeros = static_cast<std::size_t>(zeros - source.begin());
    std::vector<int> result;
    while (!source.empty()) result.push_back(DivideByLongDivision(source, sourceBase, targetBase));
    // The result still has its lowest digit first, so the zeros go to the end and the reversal
    // brings them to the front.
    result.resize(result.size() + leadingZeros);
    std::ranges::reverse(result);
    return result;
}

std::string ToBase62(std::span<const std::uint8_t> bytes, Alphabet alphabet) {
    const std::string_view signs = SignsOf(alphabet);
    std::string text;
    for (const int digit : BaseConvert({bytes.begin(), bytes.end()}, byteBase, static_cast<int>(signs.size()))) {
        text += signs[static_cast<std::size_t>(digit)];
    }
    return text;
}

std::string ToBase62(std::string_view text, Alphabet alphabet) {
    return ToBase62(std::span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()), alphabet);
}

std::vector<std::uint8_t> FromBase62(std::string_view base62, Alphabet alphabet) {
    if (IsBlank(base62)) throw ArgumentNullException("base62");
    const std::string_view signs = SignsOf(alphabet);
    std::vector<int> digits;
    for (const char sign : base62) digits.push_back(DigitOf(sign, signs));
    std::vector<std::uint8_t> bytes;
    for (const int digit : BaseConvert(std::move(digits), static_cast<int>(signs.size()), byteBase)) {
        bytes.push_back(static_cast<std::uint8_t>(digit));
    }
    return bytes;
}

}
