#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Print.h"

namespace Nimb::Engine {

// What can fill a placeholder. Integers, fractions and dates obey a format such as "N0"; texts take none.
class FormatArgument {
public:
    using Value = std::variant<std::string, std::int64_t, double, DateTime>;

    FormatArgument(std::string text) : _value(std::move(text)) {}
    FormatArgument(std::string_view text) : _value(std::string(text)) {}
    FormatArgument(const char* text) : _value(std::string(text ? text : "")) {}
    FormatArgument(bool value) : _value(std::string(value ? "True" : "False")) {}
    FormatArgument(DateTime time) : _value(time) {}
    template <class Number>
        requires std::is_integral_v<Number>
    FormatArgument(Number value) : _value(static_cast<std::int64_t>(value)) {}
    FormatArgument(double value) : _value(value) {}
    // The shortest decimal text of the float, not of the double next to it.
    FormatArgument(float value);
    template <Printable T>
        requires(!std::is_same_v<T, DateTime>)
    FormatArgument(const T& value) : _value(value.ToString()) {}

    const Value& Get() const { return _value; }
    // Throws a FormatException for a format that its kind does not know.
    std::string ToString(std::string_view format = {}) const;

private:
    Value _value;
};

// Fills patterns that are known only at run time, such as downloaded texts: "{0}", "{1:N0}", "{0,8:P1}", with doubled
// braces for single ones, always in the invariant culture. Throws a FormatException for a broken pattern or a
// placeholder without an argument.
std::string FormatText(std::string_view pattern, std::span<const FormatArgument> arguments);

template <class... Arguments>
std::string FormatText(std::string_view pattern, const Arguments&... arguments) {
    const std::initializer_list<FormatArgument> list{FormatArgument(arguments)...};
    return FormatText(pattern, std::span<const FormatArgument>(list.begin(), list.size()));
}

// Standard formats (N, F, D, P, X, G, E with optional digits) and patterns of #, 0, comma, point and percent sign.
std::string FormatNumber(std::int64_t value, std::string_view format);
std::string FormatNumber(double value, std::string_view format);

}
