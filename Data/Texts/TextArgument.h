#pragma once

#include <concepts>
#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "Base/Types/TimeValues.h"
#include "Data/Texts/TextKeys.h"
#include "Engine/Core/Format.h"

namespace Nimb::Data {

// Pointers to anything but letters would pass for "True".
template <class T>
concept FormatValue = std::constructible_from<FormatArgument, const T&> &&
                      (!std::is_pointer_v<std::decay_t<T>> || std::convertible_to<const T&, std::string_view>);

// What can fill a placeholder of a game text: nothing, a text, a number, a date, a duration, or the key of another
// text, which may have placeholders of its own.
class TextArgument {
public:
    using Value =
        std::variant<std::monostate, FormatArgument, TimeSpan, TextKey, std::shared_ptr<const FormattedTextKey>>;

    TextArgument(std::nullptr_t) {}
    TextArgument(const char* text);
    TextArgument(TimeSpan span) : _value(span) {}
    TextArgument(const TextKey& key) : _value(key) {}
    TextArgument(const ClientTextKey& key) : _value(TextKey(key)) {}
    TextArgument(FormattedTextKey key);
    template <FormatValue T>
    TextArgument(const T& value) : _value(std::in_place_type<FormatArgument>, value) {}

    const Value& Get() const { return _value; }
    bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
    // Null unless it is a std::string, std::int64_t, double or DateTime, whichever is asked for.
    template <class T>
    const T* TryGet() const {
        const auto* argument = std::get_if<FormatArgument>(&_value);
        return argument ? std::get_if<T>(&argument->Get()) : nullptr;
    }

    // Keys stand for themselves here. Throws a FormatException for a format that its kind does not know.
    std::string ToString(std::string_view format = {}) const;

private:
    Value _value;
};

template <class... T>
concept TextArguments = sizeof...(T) > 0 && (std::constructible_from<TextArgument, const T&> && ...);

}
