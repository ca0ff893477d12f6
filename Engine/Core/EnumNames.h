#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Nimb::Engine {

// The values among which an enumeration's names are looked for. Enumerations with others specialise it.
template <class Enum>
struct EnumRange {
    static constexpr std::int64_t Min = -1;
    static constexpr std::int64_t Max = 254;
};

struct EnumEntry {
    std::int64_t Value;
    std::string_view Name;
};

std::vector<EnumEntry> ReadEnumNames(std::string_view signature, std::int64_t min);

// The compiler spells the enumerators in the signature of this function, so the names stand nowhere twice.
template <class Enum, Enum... Values>
std::string_view EnumSignature() {
    return __PRETTY_FUNCTION__;
}

// All declared enumerators in the order of their values.
template <class Enum>
    requires std::is_enum_v<Enum>
std::span<const EnumEntry> EnumEntries() {
    using Range = EnumRange<Enum>;
    static const std::vector<EnumEntry> entries =
        []<std::int64_t... Offsets>(std::integer_sequence<std::int64_t, Offsets...>) {
            return ReadEnumNames(EnumSignature<Enum, static_cast<Enum>(Range::Min + Offsets)...>(), Range::Min);
        }(std::make_integer_sequence<std::int64_t, Range::Max - Range::Min + 1>());
    return entries;
}

enum class LetterCase { Exact, Ignored };

std::string EnumText(std::span<const EnumEntry> entries, std::int64_t value);
std::optional<std::int64_t> FindEnumValue(std::span<const EnumEntry> entries, std::string_view text,
                                          LetterCase letters);

// The declared name, or the number of a value without one.
template <class Enum>
std::string EnumName(Enum value) {
    return EnumText(EnumEntries<Enum>(), static_cast<std::int64_t>(value));
}

// A declared name or a number.
template <class Enum>
std::optional<Enum> ParseEnum(std::string_view text, LetterCase letters = LetterCase::Exact) {
    const auto value = FindEnumValue(EnumEntries<Enum>(), text, letters);
    return value ? std::optional(static_cast<Enum>(*value)) : std::nullopt;
}

template <class Enum>
bool IsDeclared(Enum value) {
    for (const EnumEntry& entry : EnumEntries<Enum>()) {
        if (entry.Value == static_cast<std::int64_t>(value)) return true;
    }
    return false;
}

}
