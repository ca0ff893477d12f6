#pragma once

#include <ranges>
#include <vector>

#include "Data/Tables/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/TypeName.h"

namespace Nimb::Data {

// Shows a list of objects as objects of one of their other classes, without copying it. An object that is not of the
// class throws an InvalidCastException when it is reached.
template <class To, class From>
auto CastedReadOnlyList(const std::vector<From*>& data) {
    return std::views::transform(data, [](From* object) -> To& {
        if (To* cast = dynamic_cast<To*>(object)) return *cast;
        throw InvalidCastException(TypeName(typeid(*object)) + " is no " + TypeName<To>());
    });
}

}
