#pragma once

#include <cstddef>
#include <string_view>
#include <utility>

#include "Base/Types/Value.h"

// The game and the server number many things differently, so one table says for each kind what belongs together:
//   constexpr std::pair<BuildingType, Protocol::ProtoSegmentUseType> buildingTypes[] = {...};
// Both throw an ArgumentOutOfRangeException, which names the argument, for what the table does not hold.
namespace Nimb::Model {

template <class Own, class Theirs, std::size_t Count>
Own ToOwn(const std::pair<Own, Theirs> (&pairs)[Count], Theirs value, std::string_view argument) {
    for (const auto& [own, theirs] : pairs) {
        if (theirs == value) return own;
    }
    Base::ThrowOutOfRange(argument, static_cast<int>(value));
}

template <class Own, class Theirs, std::size_t Count>
Theirs ToTheirs(const std::pair<Own, Theirs> (&pairs)[Count], Own value, std::string_view argument) {
    for (const auto& [own, theirs] : pairs) {
        if (own == value) return theirs;
    }
    Base::ThrowOutOfRange(argument, static_cast<int>(value));
}

}
