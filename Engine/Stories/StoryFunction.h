#pragma once

#include <functional>
#include <span>
#include <string>
#include <type_traits>
#include <utility>

#include "Engine/Stories/StoryValue.h"

namespace Nimb::Engine {

// While a story looks behind the end of a line for text that belongs to it, it may only call functions that do nothing
// but answer, since it calls them again with the next line.
enum class StoryLookAhead { Stops, Calls };

// A function of the program that stories can call, with its arguments converted to the types that it takes.
class StoryFunction {
public:
    template <class Result, class... Arguments>
    StoryFunction(std::function<Result(Arguments...)> function)
        : _argumentCount(sizeof...(Arguments)),
          _call([function = std::move(function)](std::span<const StoryValue> values) {
              return Call(function, values, std::index_sequence_for<Arguments...>());
          }) {}

    // Throws a StoryException for a wrong number or kind of arguments.
    StoryValue operator()(std::span<const StoryValue> arguments) const {
        if (arguments.size() != _argumentCount) throw StoryException("The function takes other arguments.");
        return _call(arguments);
    }

private:
    template <class Result, class... Arguments, std::size_t... Indices>
    static StoryValue Call(const std::function<Result(Arguments...)>& function, std::span<const StoryValue> values,
                           std::index_sequence<Indices...>) {
        if constexpr (std::is_void_v<Result>) {
            function(To<std::decay_t<Arguments>>(values[Indices])...);
            return {};
        } else {
            return function(To<std::decay_t<Arguments>>(values[Indices])...);
        }
    }

    template <class T>
    static T To(const StoryValue& value) {
        if constexpr (std::is_same_v<T, bool>) {
            return value.ToBool();
        } else if constexpr (std::is_integral_v<T>) {
            return static_cast<T>(value.ToInteger());
        } else if constexpr (std::is_same_v<T, float>) {
            return value.ToFloat();
        } else {
            return value.ToString();
        }
    }

    std::size_t _argumentCount;
    std::function<StoryValue(std::span<const StoryValue>)> _call;
};

}
