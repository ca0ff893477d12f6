/*
 * Finds methods and fields by name in the tables that a derived class fills, and runs what is
 * stored there.
 */
#include "Engine/Native/NativeObject.h"

#include <fmt/format.h>

#include "Engine/Core/TypeName.h"

namespace Nimb::Engine {

NativeValue NativeObject::CallWith(std::string_view method, const NativeArguments& arguments) {
    const auto found = _methods.find(method);
    if (found == _methods.end())
        throw NativeException(fmt::format("{} has no method {}.", TypeName(typeid(*this)), method));
    // Checked before the call because Invoke indexes the arguments without looking at their
    // number: a method with two parameters that was given one would read past the end.
    if (found->second.parameterCount != arguments.size()) {
        throw NativeException(fmt::format("{}.{} takes {} arguments, not {}.", TypeName(typeid(*this)), method,
                                          found->second.parameterCount, arguments.size()));
    }
    return found->second.call(arguments);
}

NativeValue NativeObject::Read(std::string_view field) {
    const auto found = _fields.find(field);
    if (found == _fields.end())
        throw NativeException(fmt::format("{} has no field {}.", TypeName(typeid(*this)), field));
    return found->second();
}

}
