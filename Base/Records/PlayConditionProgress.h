#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Base/Types/Fwd.h"

namespace Nimb::Base {

enum class PlayConditionOperator { LessThan, LessThanOrEqualTo, Equal, GreaterThan, GreaterThanOrEqualTo };

// All throw an ArgumentOutOfRangeException for what is no operator.
namespace PlayConditionOperatorUtils {

// Of "<", "<=", "=", ">" or ">=".
PlayConditionOperator Parse(std::string_view token);
std::string ToString(PlayConditionOperator op);
bool Evaluate(PlayConditionOperator op, std::int64_t a, std::int64_t b);

}

// How far a player has come with a condition.
struct PlayConditionProgress {
    std::int64_t Current = 0;
    std::int64_t Target = 0;

    constexpr PlayConditionProgress() = default;
    constexpr PlayConditionProgress(std::int64_t current, std::int64_t target) : Current(current), Target(target) {}
    constexpr explicit PlayConditionProgress(bool fulfill) : Current(fulfill), Target(1) {}
    // Only what has to grow shows how far it has grown.
    static PlayConditionProgress Create(PlayConditionOperator op, std::int64_t a, std::int64_t b);

    constexpr bool IsFulfilled() const { return Current >= Target; }
    float GetProgressRate() const { return static_cast<float>(Current) / static_cast<float>(Target); }
    // "7/10"
    std::string ToDisplayString() const { return std::to_string(Current) + "/" + std::to_string(Target); }
    constexpr bool operator==(const PlayConditionProgress&) const = default;
};

}
