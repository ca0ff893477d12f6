/*
 * Represents a game day as a plain count, so that comparing and subtracting days is integer
 * arithmetic, and ties a value to the one day for which it counts. A GameDateValue is built from a
 * value and its day or from the stored form, and TryGet compares that day with the one asked for.
 * ForceGet skips the comparison.
 */
#pragma once

#include <optional>
#include <string_view>
#include <utility>

#include "Base/Time/Fwd.h"
#include "Base/Types/StrongType.h"
#include "Engine/Core/Print.h"

namespace Nimb::Base {

// GameDateConverter casts a remainder of 0 to 6 to this type, so Sunday must stay 0 and the order
// must not change.
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// The number of a game day since that of 1 January 1970. What day it is, Calendar tells.
struct GameDate : IntLike<GameDate> {
    using IntLike::IntLike;
    // Reads "2024-03-05".
    static GameDate Parse(std::string_view str);

    constexpr GameDate Tomorrow() const { return GameDate(GetValue() + 1); }
    constexpr bool IsSameDate(GameDate other) const { return *this == other; }
    constexpr bool IsPastThan(GameDate other) const { return *this < other; }
    constexpr bool IsPastOrSameDate(GameDate other) const { return *this <= other; }
    constexpr bool IsFutureThan(GameDate other) const { return *this > other; }
    constexpr bool IsFutureOrSameDate(GameDate other) const { return *this >= other; }
    // In days.
    friend constexpr int operator-(GameDate to, GameDate from) { return to.GetValue() - from.GetValue(); }
};

// Holds an int whatever T is, so a T that is restored from it must be constructible from int.
struct GameDateValueSerde {
    int Value = 0;
    GameDate ValidDate;

    static void Describe(Record<GameDateValueSerde>& record);
};

// Holds for one day alone.
template <class T>
class GameDateValue {
public:
    GameDateValue() = default;
    GameDateValue(T value, GameDate date) : _value(std::move(value)), _validUpToDate(date) {}
    GameDateValue(std::pair<T, GameDate> dated) : GameDateValue(std::move(dated.first), dated.second) {}
    GameDateValue(const GameDateValueSerde& stored) : GameDateValue(T(stored.Value), stored.ValidDate) {}

    const T& ForceGet() const { return _value; }
    // Earlier days get nothing either: a value for day 100 is absent on day 99 as well as on day
    // 101.
    std::optional<T> TryGet(GameDate date) const {
        return date == _validUpToDate ? std::optional(_value) : std::nullopt;
    }
    T GetOrDefault(GameDate date, T defaultValue) const { return TryGet(date).value_or(std::move(defaultValue)); }
    std::string ToString() const { return fmt::format("value={} validUpToDate={}", _value, _validUpToDate.GetValue()); }

private:
    T _value{};
    GameDate _validUpToDate;
};

using GameDateInt = GameDateValue<int>;

}
