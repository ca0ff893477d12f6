/*
 * Offers two optional types that remember a value beside the mark of whether it counts.
 * OptionalValue holds the value itself, and OptionalStrongType wraps an OptionalValue of the plain
 * number and converts to the strong type on the way out. Both convert from and to std::optional,
 * so code can work with that and keep these for records. Equality and hashing look at the stored
 * value as well as the mark, so two absent values may differ.
 */
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>

#include "Base/Types/PipoKeys.h"
#include "Base/Types/TimeValues.h"
#include "Base/Types/VillageKeys.h"

// Values that may be absent, as records of the data tables and of saved scenes hold them. Unlike std::optional, they
// keep a stored value when absent, and JSON shows both fields.
namespace Nimb::Base {

// Defined in the source file, so this header need not include the exceptions.
[[noreturn]] void ThrowNoValue();

// The overloads for Color and Vector3 below are not templates and win for those types; the rest
// compare exactly.
template <class T>
bool IsSameValue(const T& left, const T& right) {
    return left == right;
}
// Up to differences too small to see.
bool IsSameValue(const Color& left, const Color& right);
bool IsSameValue(const Vector3& left, const Vector3& right);

template <class T>
class OptionalValue {
public:
    using ValueType = T;

    OptionalValue() = default;
    OptionalValue(T value) : _hasValue(true), _value(std::move(value)) {}
    // An empty optional stores T{}, so nothing of an earlier value remains.
    OptionalValue(const std::optional<T>& value) : _hasValue(value.has_value()), _value(value.value_or(T{})) {}
    operator std::optional<T>() const { return _hasValue ? std::optional(_value) : std::nullopt; }

    bool HasValue() const { return _hasValue; }
    // Throws a MissingObjectException when absent.
    const T& Value() const {
        if (!_hasValue) ThrowNoValue();
        return _value;
    }
    // Does not check for absence: it gives T{} or whatever a record had stored beside a false
    // mark.
    const T& StoredValue() const { return _value; }

    friend bool operator==(const OptionalValue& left, const OptionalValue& right) {
        // Absent values holding 3 and 5 are unequal, though both turn into the same std::nullopt.
        return left._hasValue == right._hasValue && IsSameValue(left._value, right._value);
    }
    static void Describe(Record<OptionalValue>& record);

private:
    bool _hasValue = false;
    T _value{};
};

// Stores the number that the strong type wraps. One that is wider than the strong type is narrowed when it is read.
template <class T, class Number>
class OptionalStrongType {
public:
    using ValueType = T;

    OptionalStrongType() = default;
    // The braces refuse a Number too narrow for the wrapped value when compiling, so widening is
    // the only change on the way in.
    OptionalStrongType(T value) : _container(Number{value.GetValue()}) {}
    OptionalStrongType(const std::optional<T>& value) {
        // Goes through the constructor from T. Without a value, the container stays absent with a
        // stored zero.
        if (value) *this = *value;
    }
    // Explicit, as is the one from a plain number, so that a raw number does not become a key by
    // accident.
    explicit OptionalStrongType(const OptionalValue<Number>& container) : _container(container) {}
    explicit OptionalStrongType(const std::optional<Number>& number) : _container(number) {}
    operator std::optional<T>() const { return TryGet(); }

    bool HasValue() const { return _container.HasValue(); }
    // Throws a MissingObjectException when absent.
    T Value() const { return T(static_cast<typename T::PrimitiveType>(_container.Value())); }
    // Asks HasValue first, so absence gives std::nullopt here and not the exception that Value
    // throws. GetOrDefault builds on this.
    std::optional<T> TryGet() const { return HasValue() ? std::optional(Value()) : std::nullopt; }
    std::optional<T> TryGetValue() const { return TryGet(); }
    T GetOrDefault(T defaultValue) const { return TryGet().value_or(defaultValue); }
    // Prints the stored number before it is narrowed, so it can differ from what Value returns.
    std::string ToString() const { return HasValue() ? std::to_string(_container.Value()) : "null"; }
    const OptionalValue<Number>& Container() const { return _container; }

    bool operator==(const OptionalStrongType&) const = default;
    static void Describe(Record<OptionalStrongType>& record);

private:
    OptionalValue<Number> _container;
};

// Met by both types above through their ValueType. std::optional does not meet it, since it spells
// these members differently.
template <class T>
concept IOptional = requires(const T& value) {
    { value.HasValue() } -> std::convertible_to<bool>;
    { value.Value() } -> std::convertible_to<typename T::ValueType>;
};

using OptionalBool = OptionalValue<bool>;
using OptionalInt = OptionalValue<int>;
using OptionalLong = OptionalValue<std::int64_t>;
using OptionalColor = OptionalValue<Color>;
using OptionalVector3 = OptionalValue<Vector3>;
using OptionalCostumeItemKey = OptionalStrongType<CostumeItemKey, std::int64_t>;
using OptionalPipoFashionKey = OptionalStrongType<PipoFashionKey, std::int64_t>;
using OptionalPipoPresetKey = OptionalStrongType<PipoPresetKey, std::int64_t>;
using OptionalUtcTime = OptionalStrongType<UtcTime, std::int64_t>;
using OptionalVillageSiteIndex = OptionalStrongType<VillageSiteIndex, int>;

}

template <class T>
struct std::hash<Nimb::Base::OptionalValue<T>> {
    std::size_t operator()(const Nimb::Base::OptionalValue<T>& value) const noexcept {
        // Uses the same two parts as operator==. Where std::hash leaves an int as it is, a present
        // 5 gives 397 ^ 5 = 392 and an absent 5 gives 5.
        return std::size_t{value.HasValue() ? 397U : 0U} ^ std::hash<T>()(value.StoredValue());
    }
};
template <class T, class Number>
struct std::hash<Nimb::Base::OptionalStrongType<T, Number>> {
    // Hashes the stored number, not the strong type, in step with the defaulted operator==, which
    // compares the containers.
    std::size_t operator()(const Nimb::Base::OptionalStrongType<T, Number>& value) const noexcept {
        return std::hash<Nimb::Base::OptionalValue<Number>>()(value.Container());
    }
};
