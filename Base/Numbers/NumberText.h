#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Base/Numbers/Fwd.h"

namespace Nimb::Base {

constexpr char ToNumChar(int digit) { return static_cast<char>('0' + digit); }

// "1,234,567"
std::string ToStringInCommaStyle(std::int64_t value);
// "9,999", "12.3K", "1.2M", "2B", always rounded down.
std::string ToStringWithSIUnit(std::int64_t value);

// The texts from 0 to 99 are kept, for what is shown in every frame.
std::string ToStringSmallNumber(int value);
template <class Key>
    requires requires(const Key& key) { static_cast<int>(key.GetValue()); }
std::string ToStringSmallNumber(const Key& key) {
    return ToStringSmallNumber(key.GetValue());
}
// "05". Throws an IndexOutOfRangeException outside of 0 to 99.
const std::string& ToTwoDigits(int value);
std::string ToTwoDigitsWithoutLeadingZero(int value);
// Takes the first two characters for digits, whatever they are. Throws an IndexOutOfRangeException for a shorter text.
int ParseTwoDigits(std::string_view text);

inline bool IsEmpty(std::string_view text) { return text.empty(); }
inline bool IsNullOrEmpty(std::string_view text) { return text.empty(); }

}
