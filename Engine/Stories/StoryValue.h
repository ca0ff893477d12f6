#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

// A fault in a story's source, in its compiled form or in what it does.
struct StoryException : Exception {
    using Exception::Exception;
};

enum class StoryValueKind { None, Bool, Integer, Fraction, Text };

// What variables of a story hold and what it exchanges with the program's functions.
class StoryValue {
public:
    StoryValue() = default;
    StoryValue(bool value) : _value(value) {}
    template <std::integral Integer>
    StoryValue(Integer value) : _value(static_cast<std::int64_t>(value)) {}
    StoryValue(float value) : _value(value) {}
    StoryValue(std::string value) : _value(std::make_shared<const std::string>(std::move(value))) {}
    StoryValue(std::string_view value) : StoryValue(std::string(value)) {}
    StoryValue(const char* value) : StoryValue(std::string(value)) {}

    StoryValueKind Kind() const { return static_cast<StoryValueKind>(_value.index()); }
    bool IsText() const { return Kind() == StoryValueKind::Text; }
    bool IsNone() const { return Kind() == StoryValueKind::None; }

    // Numbers stand in for each other; a StoryException tells of anything else.
    bool ToBool() const;
    std::int64_t ToInteger() const;
    float ToFloat() const;
    // Every value has a text; that of no value is empty.
    std::string ToString() const;

private:
    // Texts are shared because a story's whole state is copied at every line.
    std::variant<std::monostate, bool, std::int64_t, float, std::shared_ptr<const std::string>> _value;
};

}
