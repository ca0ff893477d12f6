/*
 * Holds the parts of the strong types that need no template, with overloads picked by the wrapped
 * primitive. The templates in the header call these, so JSON and stream details stay here and
 * don't reach each user of a key or amount.
 */
#include "Base/Types/StrongType.h"

#include <ostream>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"
#include "Engine/Records/JsonForm.h"

namespace Nimb::Base {

std::string StrongTypeText(int value) { return std::to_string(value); }
std::string StrongTypeText(std::int64_t value) { return std::to_string(value); }
std::string StrongTypeText(const InternedText& value) { return value.String(); }
std::string StrongTypeText(const Guid& value) { return value.ToString(); }
std::string FormatStrongType(std::int64_t value, std::string_view format) { return FormatNumber(value, format); }

void PrintText(const std::string& text, std::ostream& out) { out << text; }

// The cast drops the high half: 4294967297, which is 2^32 + 1, becomes 1.
void ReadStrongType(JsonReader& reader, int& value) { value = static_cast<int>(reader.ReadInteger()); }
void ReadStrongType(JsonReader& reader, std::int64_t& value) { value = reader.ReadInteger(); }
void ReadStrongType(JsonReader& reader, InternedText& value) { JsonForm<InternedText>::Read(reader, value); }
void ReadStrongType(JsonReader& reader, Guid& value) { JsonForm<Guid>::Read(reader, value); }

void WriteStrongType(JsonWriter& writer, std::int64_t value) { writer.WriteInteger(value); }
void WriteStrongType(JsonWriter& writer, const InternedText& value) { JsonForm<InternedText>::Write(writer, value); }
void WriteStrongType(JsonWriter& writer, const Guid& value) { JsonForm<Guid>::Write(writer, value); }

// Object keys arrive as text, so numbers are parsed here, not taken from a reader.
void ParseStrongType(std::string_view text, int& value) { value = JsonKeyForm<int>::Read(text); }
void ParseStrongType(std::string_view text, std::int64_t& value) { value = JsonKeyForm<std::int64_t>::Read(text); }
void ParseStrongType(std::string_view text, InternedText& value) { value = text; }
void ParseStrongType(std::string_view text, Guid& value) { value = Guid::Parse(text); }

std::string ToByteString(const Guid& guid) {
    // Nil becomes an empty string, not 16 zero bytes.
    if (guid.IsNil()) return {};
    return {guid.Bytes().begin(), guid.Bytes().end()};
}

Guid ToGuid(std::string_view bytes) {
    // The length has to be checked first, as the span below is built over the caller's bytes. An
    // empty string is refused too, so the nil result of ToByteString doesn't read back here.
    if (bytes.size() != Guid::Size) {
        throw ArgumentException("주어진 ByteString 의 길이가 16 이 아닙니다: " + std::to_string(bytes.size()));
    }
    return Guid::FromBytes({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
}

}
