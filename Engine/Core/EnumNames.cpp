/*
 * Turns the text of a template signature into pairs of value and name, and looks them up in either
 * direction. The signature lists consecutive values from a known minimum, so the place in the list
 * gives the value and only the name has to be read. The names are views into that signature, whose
 * text must therefore outlive the entries.
 */
#include "Engine/Core/EnumNames.h"

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

// The signature ends in "Values = <Nimb::Shade::Dark, (Nimb::Shade)1, ...>]"; values without a name appear as casts.
std::vector<EnumEntry> ReadEnumNames(std::string_view signature, std::int64_t min) {
    constexpr std::string_view start = "Values = <";
    signature.remove_prefix(signature.rfind(start) + start.size());
    std::vector<EnumEntry> entries;
    for (std::int64_t value = min; !signature.empty(); ++value) {
        const std::size_t end = signature.find_first_of(",>");
        std::string_view name = signature.substr(0, end);
        if (!name.starts_with('(')) {
            name.remove_prefix(name.rfind(':') == std::string_view::npos ? 0 : name.rfind(':') + 1);
            entries.push_back({value, name});
        }
        if (end == std::string_view::npos || signature[end] == '>') break;
        signature.remove_prefix(end + 2);
    }
    return entries;
}

std::string EnumText(std::span<const EnumEntry> entries, std::int64_t value) {
    for (const EnumEntry& entry : entries) {
        if (entry.Value == value) return std::string(entry.Name);
    }
    return std::to_string(value);
}

std::optional<std::int64_t> FindEnumValue(std::span<const EnumEntry> entries, std::string_view text,
                                          LetterCase letters) {
    for (const EnumEntry& entry : entries) {
        if (entry.Name == text) return entry.Value;
    }
    // This is a pass of its own so that an exact match wins over an earlier entry that differs
    // only in case.
    for (const EnumEntry& entry : entries) {
        if (letters == LetterCase::Ignored && EqualsIgnoreCase(entry.Name, text)) return entry.Value;
    }
    // A number is taken even if no entry has that value.
    const auto number = ParseLong(text);
    return number ? std::optional<std::int64_t>(*number) : std::nullopt;
}

}
