/*
 * Adds, subtracts and prints ability values. Both operators go through one helper that takes the
 * operation as a parameter, so they treat missing values alike.
 */
#include "Data/Tables/Abilities/AbilityValueSet.h"

#include <fmt/format.h>

#include <functional>

namespace Nimb::Data {

namespace {

std::string ValueText(const std::optional<int>& value) { return value ? std::to_string(*value) : "null"; }

template <class Operation>
AbilityValueSet Combine(const AbilityValueSet& left, const AbilityValueSet& right, Operation operation) {
    const auto both = [&](const std::optional<int>& a, const std::optional<int>& b) {
        // A missing value does not count as 0: (5, 2, null) + (3, null, 4) gives (8, null, null).
        return a && b ? std::optional(operation(*a, *b)) : std::nullopt;
    };
    return {operation(left.Value1, right.Value1), both(left.Value2, right.Value2), both(left.Value3, right.Value3)};
}

}

std::string AbilityValueSet::ToString() const {
    return fmt::format("({}, {}, {})", Value1, ValueText(Value2), ValueText(Value3));
}

AbilityValueSet operator+(const AbilityValueSet& left, const AbilityValueSet& right) {
    return Combine(left, right, std::plus());
}

AbilityValueSet operator-(const AbilityValueSet& left, const AbilityValueSet& right) {
    return Combine(left, right, std::minus());
}

}
