/*
 * Reads integers and fractions out of bridge values, widening where needed, and words the error
 * for a value of the wrong kind.
 */
#include "Engine/Native/NativeValue.h"

#include <array>

namespace Nimb::Engine {

void FailNativeValue(const NativeValue& value) {
    // Must keep the order of the variant's alternatives, because index() picks the entry: a double
    // has index 4 and gives "a fraction".
    static constexpr std::array names = {"nothing", "a truth value", "an integer", "a long integer", "a fraction",
                                         "a text",  "texts",         "integers",   "another object"};
    throw NativeException(std::string("It does not take ") + names[value.index()] + ".");
}

std::int64_t NativeInteger(const NativeValue& value) {
    if (const auto* small = std::get_if<std::int32_t>(&value)) return *small;
    if (const auto* large = std::get_if<std::int64_t>(&value)) return *large;
    FailNativeValue(value);
}

double NativeNumber(const NativeValue& value) {
    if (const auto* fraction = std::get_if<double>(&value)) return *fraction;
    return static_cast<double>(NativeInteger(value));
}

}
