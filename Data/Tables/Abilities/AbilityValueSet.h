#pragma once

#include <optional>
#include <string>

namespace Nimb::Data {

// What an ability is worth. Most abilities need only the first value.
struct AbilityValueSet {
    int Value1 = 0;
    std::optional<int> Value2, Value3;

    int Single() const { return Value1; }
    // "(5, null, null)"
    std::string ToString() const;

    bool operator==(const AbilityValueSet&) const = default;
    // A value that one side lacks is missing in the result.
    friend AbilityValueSet operator+(const AbilityValueSet& left, const AbilityValueSet& right);
    friend AbilityValueSet operator-(const AbilityValueSet& left, const AbilityValueSet& right);
};

}
