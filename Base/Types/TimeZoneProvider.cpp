/*
 * Packs a time zone name into one number and unpacks it again. The part before the first slash and
 * the part after it are looked up in two sorted tables, and their places become the upper and
 * lower 16 bits. Names missing from the tables and numbers below 65536 go to the two global
 * functions, which have to be set before such a call.
 */
#include "Base/Types/TimeZoneProvider.h"

#include <algorithm>
#include <optional>
#include <span>

#include "Base/Types/Fwd.h"
#include "Base/Types/TimeZoneNames.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base::TimeZoneProvider {

std::function<std::uint16_t(std::string_view)> Fallback_StringToCustomTimeZoneCodeConverter;
std::function<std::string(std::uint16_t)> Fallback_CustomTimeZoneCodeToStringConverter;

namespace {

using Names = std::span<const std::string_view>;

std::optional<std::uint32_t> IndexOf(Names names, std::string_view name) {
    // The binary search relies on the table being sorted by plain character order. It finds the
    // first name that is not less, which can be a different one, so equality is checked as well.
    const auto found = std::ranges::lower_bound(names, name);
    if (found == names.end() || *found != name) return std::nullopt;
    return static_cast<std::uint32_t>(found - names.begin());
}

std::string_view NameAt(Names names, std::uint32_t index) {
    if (index >= names.size()) throw IndexOutOfRangeException("There is no such time zone.");
    return names[index];
}

template <class Fallback, class Argument>
auto Ask(const Fallback& fallback, Argument argument) {
    // Calling an empty std::function would throw std::bad_function_call instead of an exception of
    // the engine.
    if (!fallback) throw MissingObjectException("Nobody knows the time zone.");
    return fallback(argument);
}

}

std::uint32_t ConvertStringToCustomTimeZoneCode(std::string_view timeZoneString) {
    // The first slash splits the name, so "America/Argentina/Buenos_Aires" has the location
    // "Argentina/Buenos_Aires". Without a slash the whole name is the area, and the empty location
    // is looked up.
    const std::size_t slash = timeZoneString.find('/');
    const auto area = IndexOf(HardcodedTimeZoneField1, timeZoneString.substr(0, slash));
    const auto location =
        IndexOf(HardcodedTimeZoneField2,
                slash == std::string_view::npos ? std::string_view() : timeZoneString.substr(slash + 1));
    // Both parts must be known; otherwise the fallback gets the whole name. Asia at 5 and Seoul at
    // 317 give 5 * 65536 + 317.
    if (area && location) return *area << 16 | *location;
    return Ask(Fallback_StringToCustomTimeZoneCodeConverter, timeZoneString);
}

std::string ConvertCustomTimeZoneCodeToString(std::uint32_t timeZoneCode) {
    // Such a number has nothing in its upper half and fits the 16 bits the fallback takes.
    if (timeZoneCode < 0x10000) {
        return Ask(Fallback_CustomTimeZoneCodeToStringConverter, static_cast<std::uint16_t>(timeZoneCode));
    }
    std::string name(NameAt(HardcodedTimeZoneField1, timeZoneCode >> 16));
    const std::string_view location = NameAt(HardcodedTimeZoneField2, timeZoneCode & 0xFFFF);
    // An empty location adds no slash, so "UTC" comes back as it went in.
    if (!location.empty()) name.append("/").append(location);
    return name;
}

}
