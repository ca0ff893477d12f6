#pragma once

#include <compare>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <iosfwd>
#include <string>
#include <type_traits>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/InternedText.h"

// Every id, key and amount is a type of its own around one number, text or GUID:
//   struct BlockKey : IntLike<BlockKey> { using IntLike::IntLike; };
//   struct BlockPiece : LongAmount<BlockPiece> { using LongAmount::LongAmount; };
namespace Nimb::Base {

std::string StrongTypeText(int value);
std::string StrongTypeText(std::int64_t value);
std::string StrongTypeText(const InternedText& value);
std::string StrongTypeText(const Guid& value);
void PrintText(const std::string& text, std::ostream& out);

template <class Self, class Primitive>
class StrongType {
public:
    using PrimitiveType = Primitive;

    constexpr StrongType() = default;
    constexpr explicit StrongType(Primitive value) : _value(value) {}

    constexpr const Primitive& GetValue() const { return _value; }
    constexpr void SetValue(Primitive value) { _value = value; }
    constexpr explicit operator Primitive() const { return _value; }
    std::string ToString() const { return StrongTypeText(_value); }

    friend constexpr bool operator==(const Self& left, const Self& right) {
        return left.GetValue() == right.GetValue();
    }
    friend constexpr std::strong_ordering operator<=>(const Self& left, const Self& right) {
        return left.GetValue() <=> right.GetValue();
    }
    // Lets failed tests print it.
    friend void PrintTo(const Self& value, std::ostream* out) { PrintText(value.ToString(), *out); }

private:
    Primitive _value{};
};

template <class Self>
struct IntLike : StrongType<Self, int> {
    using StrongType<Self, int>::StrongType;
};

template <class Self>
struct LongLike : StrongType<Self, std::int64_t> {
    using StrongType<Self, std::int64_t>::StrongType;
};

template <class Self>
struct StringLike : StrongType<Self, InternedText> {
    using StrongType<Self, InternedText>::StrongType;
    StringLike() = default;
    explicit StringLike(std::string_view text) : StrongType<Self, InternedText>(InternedText(text)) {}
    explicit StringLike(const std::string& text) : StrongType<Self, InternedText>(InternedText(text)) {}
    explicit StringLike(const char* text) : StrongType<Self, InternedText>(InternedText(text)) {}

    // Empty for the null text.
    const std::string& Text() const { return this->GetValue().String(); }
    bool IsNullOrEmpty() const { return this->GetValue().IsNullOrEmpty(); }
};

template <class Self>
struct GuidLike : StrongType<Self, Guid> {
    using StrongType<Self, Guid>::StrongType;
    bool IsNil() const { return this->GetValue().IsNil(); }
};

// Amounts also add, subtract and scale, wrapping on overflow.
template <class Self, class Like, class Number>
struct Amount : Like {
    using Like::Like;

    friend constexpr Self operator-(const Self& amount) { return Self(static_cast<Number>(-amount.GetValue())); }
    friend constexpr Self operator+(const Self& left, const Self& right) {
        return Self(static_cast<Number>(left.GetValue() + right.GetValue()));
    }
    friend constexpr Self operator-(const Self& left, const Self& right) {
        return Self(static_cast<Number>(left.GetValue() - right.GetValue()));
    }
    friend constexpr Self operator*(const Self& amount, int factor) {
        return Self(static_cast<Number>(amount.GetValue() * factor));
    }
    friend constexpr Self operator*(int factor, const Self& amount) { return amount * factor; }
    friend constexpr Self& operator+=(Self& left, const Self& right) { return left = left + right; }
    friend constexpr Self& operator-=(Self& left, const Self& right) { return left = left - right; }
};

template <class Self>
struct IntAmount : Amount<Self, IntLike<Self>, int> {
    using Amount<Self, IntLike<Self>, int>::Amount;
};

template <class Self>
struct LongAmount : Amount<Self, LongLike<Self>, std::int64_t> {
    using Amount<Self, LongLike<Self>, std::int64_t>::Amount;
};

template <class T>
concept IsStrongType = std::derived_from<T, StrongType<T, typename T::PrimitiveType>>;
template <class T>
concept IsIntLike = IsStrongType<T> && std::same_as<typename T::PrimitiveType, int>;
template <class T>
concept IsLongLike = IsStrongType<T> && std::same_as<typename T::PrimitiveType, std::int64_t>;
template <class T>
concept IsStringLike = IsStrongType<T> && std::same_as<typename T::PrimitiveType, InternedText>;
template <class T>
concept IsGuidLike = IsStrongType<T> && std::same_as<typename T::PrimitiveType, Guid>;

}

template <class T>
    requires Nimb::Base::IsStrongType<T>
struct std::hash<T> {
    std::size_t operator()(const T& value) const noexcept {
        return std::hash<typename T::PrimitiveType>()(value.GetValue());
    }
};
