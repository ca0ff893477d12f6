#pragma once

#include <exception>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <vector>

#include "Base/Numbers/ParseInteger.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/StrongType.h"

// Tables of text: a line of headings, then a line for each record, with tabs between the columns and nothing escaped.
// A record names its columns in their order:
//     struct Row {
//         BlockKey Key;
//         std::optional<int> Count;
//         static constexpr auto Columns() { return std::tuple(&Row::Key, &Row::Count); }
//     };
namespace Nimb::Base {

namespace TSVDecoder {

using Tokens = std::vector<std::string>;

// All but the headings, empty lines and lines without a first column. Throws an ArgumentNullException for an empty
// text.
std::vector<Tokens> Tokenize(std::string_view text);
// Without the quotes around it.
std::string_view FixToken(std::string_view token);

// A fraction is logged and rounded. Throws a FormatException or an OverflowException.
int ReadInt(std::string_view token);
// Accepts commas between groups of digits. Throws a FormatException.
double ReadNumber(std::string_view token);

template <class Field>
Field Read(std::string_view token) {
    if constexpr (std::is_same_v<Field, bool>) {
        return ReadInt(token) != 0;
    } else if constexpr (std::is_same_v<Field, int> || IIntLike<Field>) {
        return Field(ReadInt(token));
    } else if constexpr (std::is_integral_v<Field>) {
        return ParseInteger<Field>(token);
    } else if constexpr (std::is_floating_point_v<Field>) {
        return static_cast<Field>(ReadNumber(token));
    } else if constexpr (std::is_enum_v<Field>) {
        if (const auto value = ParseEnum<Field>(token)) return *value;
        throw ArgumentException("Requested value '" + std::string(token) + "' was not found.");
    } else if constexpr (requires { typename Field::value_type; } && !std::is_same_v<Field, std::string>) {
        return token.empty() ? Field() : Field(Read<typename Field::value_type>(token));
    } else {
        return Field(token);
    }
}

void WarnOfMissingColumns(std::string_view type, std::span<const std::string> tokens, std::size_t fieldCount);
void LogFailure(std::span<const std::string> tokens, std::size_t field, std::string_view type,
                const std::exception& error);
const std::string& TokenAt(std::span<const std::string> tokens, std::size_t index);

template <class T>
void ReadField(T& record, auto T::* field, std::span<const std::string> tokens, std::size_t index) {
    using Field = std::remove_reference_t<decltype(record.*field)>;
    try {
        record.*field = Read<Field>(TokenAt(tokens, index));
    } catch (const std::exception& error) {
        LogFailure(tokens, index, TypeName<Field>(), error);
        throw;
    }
}

// A type without columns of its own is read from the second column, behind the name of the line.
template <class T>
T ToObject(int row, std::span<const std::string> tokens) {
    if constexpr (requires { T::Columns(); }) {
        constexpr std::size_t count = std::tuple_size_v<decltype(T::Columns())>;
        if (row == 0 && tokens.size() < count) WarnOfMissingColumns(TypeName<T>(), tokens, count);
        T record{};
        std::size_t index = 0;
        std::apply([&](auto... fields) { (ReadField(record, fields, tokens, index++), ...); }, T::Columns());
        return record;
    } else {
        return Read<T>(TokenAt(tokens, 1));
    }
}

// Throws what the reading of a broken field throws, after logging where it stands.
template <class T>
std::vector<T> ToArray(std::string_view text) {
    std::vector<T> records;
    for (const Tokens& tokens : Tokenize(text)) {
        records.push_back(ToObject<T>(static_cast<int>(records.size()), tokens));
    }
    return records;
}

}

namespace TSVEncoder {

template <class Field>
std::string ConvertObjToString(const Field& value) {
    if constexpr (std::is_same_v<Field, bool>) {
        return value ? "1" : "0";
    } else if constexpr (std::is_floating_point_v<Field>) {
        return NumberText(value);
    } else if constexpr (requires { value.has_value(); }) {
        return value ? ConvertObjToString(*value) : std::string();
    } else {
        return LogText(value);
    }
}

template <class T>
std::string ToRow(const T& record) {
    std::vector<std::string> texts;
    std::apply([&](auto... fields) { (texts.push_back(ConvertObjToString(record.*fields)), ...); }, T::Columns());
    return Join("\t", texts) + "\n";
}

}

}
