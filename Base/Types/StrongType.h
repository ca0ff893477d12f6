/*
 * Gives each id, key and amount a distinct type around one primitive, so that values of different
 * meaning can't be mixed by accident. A concrete type passes itself as Self, and the bases build
 * results of that type: StrongType holds and compares the value, the Like layers add what suits
 * numbers, texts or GUIDs, and Amount adds arithmetic. The concepts at the end recognise such
 * types, and through them one hash and one pair of JSON forms serve them all. Text and JSON work
 * goes through the free overloads declared first, chosen by PrimitiveType.
 */
#pragma once

#include <compare>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <iosfwd>
#include <string>
#include <string_view>
#include <type_traits>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/InternedText.h"
#include "Engine/Records/Fwd.h"

// Every id, key and amount is a type of its own around one number, text or GUID:
//   struct BlockKey : IntLike<BlockKey> { using IntLike::IntLike; };
//   struct BlockPiece : LongAmount<BlockPiece> { using LongAmount::LongAmount; };
namespace Nimb::Base {

// One overload for each supported primitive; a strong type around another primitive needs its own
// set of these functions.
std::string StrongTypeText(int value);
std::string StrongTypeText(std::int64_t value);
std::string StrongTypeText(const InternedText& value);
std::string StrongTypeText(const Guid& value);
std::string FormatStrongType(std::int64_t value, std::string_view format);
void PrintText(const std::string& text, std::ostream& out);
// Only the low bits of a number that is too large count.
void ReadStrongType(JsonReader& reader, int& value);
void ReadStrongType(JsonReader& reader, std::int64_t& value);
void ReadStrongType(JsonReader& reader, InternedText& value);
void ReadStrongType(JsonReader& reader, Guid& value);
// There is no int overload: an int widens to 64 bits without loss and is written as the same
// number. Reading needs both, since the target is a reference.
void WriteStrongType(JsonWriter& writer, std::int64_t value);
void WriteStrongType(JsonWriter& writer, const InternedText& value);
void WriteStrongType(JsonWriter& writer, const Guid& value);
void ParseStrongType(std::string_view text, int& value);
void ParseStrongType(std::string_view text, std::int64_t& value);
void ParseStrongType(std::string_view text, InternedText& value);
void ParseStrongType(std::string_view text, Guid& value);

// How GUIDs cross the wire: the nil one as no bytes, others as 16. Reading takes exactly 16 bytes, so whoever reads a
// GUID that may be missing asks for the empty string first.
std::string ToByteString(const Guid& guid);
// Throws an ArgumentException for any other length.
Guid ToGuid(std::string_view bytes);

// Self is the concrete type that derives from this one. It is still incomplete while this base is
// instantiated, so only function bodies and the later definitions of constants may rely on its
// layout.
template <class Self, class Primitive>
class StrongType {
public:
    using PrimitiveType = Primitive;

    constexpr StrongType() = default;
    // Explicit, so a bare number or text never turns into a key silently, and one key type never
    // into another.
    constexpr explicit StrongType(Primitive value) : _value(value) {}

    constexpr const Primitive& GetValue() const { return _value; }
    constexpr void SetValue(Primitive value) { _value = value; }
    constexpr explicit operator Primitive() const { return _value; }
    std::string ToString() const { return StrongTypeText(_value); }

    // Both operands are Self, so comparing two different strong types doesn't compile even when
    // they wrap the same primitive.
    friend constexpr bool operator==(const Self& left, const Self& right) {
        return left.GetValue() == right.GetValue();
    }
    // Follows the order of the primitive, which must itself offer a strong ordering.
    friend constexpr std::strong_ordering operator<=>(const Self& left, const Self& right) {
        return left.GetValue() <=> right.GetValue();
    }
    // Lets failed tests print it.
    friend void PrintTo(const Self& value, std::ostream* out) { PrintText(value.ToString(), *out); }

private:
    // Value-initialised, so a default number is 0, not garbage.
    Primitive _value{};
};

template <class Self, class Number>
struct NumberLike : StrongType<Self, Number> {
    using StrongType<Self, Number>::StrongType;
    using StrongType<Self, Number>::ToString;

    // An int value widens here, so one 64-bit formatter serves both sizes. This overload would
    // hide the inherited ToString() without the using declaration above.
    std::string ToString(std::string_view format) const { return FormatStrongType(this->GetValue(), format); }
    std::string ToCommaString() const { return ToString("N0"); }
};

template <class Self>
struct IntLike : NumberLike<Self, int> {
    using NumberLike<Self, int>::NumberLike;
};

template <class Self>
struct LongLike : NumberLike<Self, std::int64_t> {
    using NumberLike<Self, std::int64_t>::NumberLike;
};

template <class Self>
struct StringLike : StrongType<Self, InternedText> {
    using StrongType<Self, InternedText>::StrongType;
    // Inherited constructors don't include the default one, and the constructors declared below
    // would suppress the implicit one.
    StringLike() = default;
    // Three text overloads let a view, a std::string and a literal each match exactly, so the
    // choice doesn't hang on which conversions InternedText offers.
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
    // Only declared here because Self is incomplete; the definition below the class is
    // instantiated once the concrete type is known.
    static const Self None;

    bool IsNil() const { return this->GetValue().IsNil(); }
    // Throws a FormatException unless the text is a GUID.
    static Self Parse(std::string_view text) { return Self(Guid::Parse(text)); }
    // The qualifier is needed: inside the class the plain name would find this member and hide the
    // free function.
    std::string ToByteString() const { return Base::ToByteString(this->GetValue()); }
    // Throws on an empty string, so the result of ToByteString on a nil GUID can't be passed back
    // directly.
    static Self FromByteString(std::string_view bytes) { return Self(ToGuid(bytes)); }
};
template <class Self>
inline constexpr Self GuidLike<Self>::None{Guid()};

// Amounts also add, subtract and scale, wrapping on overflow.
template <class Self, class Like, class Number>
struct Amount : Like {
    using Like::Like;
    static const Self Zero;
    static const Self One;

    // The operators take and return Self, so BlockPiece + BlockPiece is again a BlockPiece, while
    // adding another currency or a bare number doesn't compile.
    friend constexpr Self operator-(const Self& amount) { return Self(static_cast<Number>(-amount.GetValue())); }
    friend constexpr Self operator+(const Self& left, const Self& right) {
        return Self(static_cast<Number>(left.GetValue() + right.GetValue()));
    }
    friend constexpr Self operator-(const Self& left, const Self& right) {
        return Self(static_cast<Number>(left.GetValue() - right.GetValue()));
    }
    // The factor is an int for 64-bit amounts too; it widens before the multiplication, so the
    // product is computed in 64 bits.
    friend constexpr Self operator*(const Self& amount, int factor) {
        return Self(static_cast<Number>(amount.GetValue() * factor));
    }
    friend constexpr Self operator*(int factor, const Self& amount) { return amount * factor; }
    friend constexpr Self& operator+=(Self& left, const Self& right) { return left = left + right; }
    friend constexpr Self& operator-=(Self& left, const Self& right) { return left = left - right; }
    // Only the prefix forms exist; they change the amount and return it by reference.
    friend constexpr Self& operator++(Self& amount) { return amount += Self(Number{1}); }
    friend constexpr Self& operator--(Self& amount) { return amount -= Self(Number{1}); }
};
template <class Self, class Like, class Number>
inline constexpr Self Amount<Self, Like, Number>::Zero{Number{0}};
template <class Self, class Like, class Number>
inline constexpr Self Amount<Self, Like, Number>::One{Number{1}};

template <class Self>
struct IntAmount : Amount<Self, IntLike<Self>, int> {
    using Amount<Self, IntLike<Self>, int>::Amount;
};

template <class Self>
struct LongAmount : Amount<Self, LongLike<Self>, std::int64_t> {
    using Amount<Self, LongLike<Self>, std::int64_t>::Amount;
};

// The type must derive from StrongType of itself. A struct derived further from a finished key
// doesn't qualify, as its base names the key as Self. A type without PrimitiveType just fails the
// test instead of stopping the build.
template <class T>
concept IStrongType = std::derived_from<T, StrongType<T, typename T::PrimitiveType>>;
template <class T>
concept IIntLike = IStrongType<T> && std::same_as<typename T::PrimitiveType, int>;
template <class T>
concept ILongLike = IStrongType<T> && std::same_as<typename T::PrimitiveType, std::int64_t>;
template <class T>
concept IStringLike = IStrongType<T> && std::same_as<typename T::PrimitiveType, InternedText>;
template <class T>
concept IGuidLike = IStrongType<T> && std::same_as<typename T::PrimitiveType, Guid>;

}

// Hashes the same primitive that operator== compares, so equal keys have equal hashes. It covers
// every strong type at once, and none needs a specialisation of its own.
template <class T>
    requires Nimb::Base::IStrongType<T>
struct std::hash<T> {
    std::size_t operator()(const T& value) const noexcept {
        return std::hash<typename T::PrimitiveType>()(value.GetValue());
    }
};

namespace Nimb::Engine {

// Declarations are enough to specialise the two forms here without pulling in the full JSON
// header.
template <class T>
struct JsonForm;
template <class Key>
struct JsonKeyForm;

// JSON holds the bare number or text.
template <Base::IStrongType T>
struct JsonForm<T> {
    static void Read(JsonReader& reader, T& value) {
        // Reads into a local first, so the caller's value stays as it was if the reader throws.
        typename T::PrimitiveType primitive{};
        Base::ReadStrongType(reader, primitive);
        value.SetValue(primitive);
    }
    static void Write(JsonWriter& writer, const T& value) { Base::WriteStrongType(writer, value.GetValue()); }
};

// JSON object keys are always text, so a BlockKey of 9 is written as "9" and parsed back from it.
template <Base::IStrongType T>
struct JsonKeyForm<T> {
    static T Read(std::string_view text) {
        typename T::PrimitiveType primitive{};
        Base::ParseStrongType(text, primitive);
        return T(primitive);
    }
    // Uses the ToString of T itself. A key type that replaces it must still give text that
    // ParseStrongType accepts, or its dictionaries won't read back.
    static std::string Write(const T& key) { return key.ToString(); }
};

}
