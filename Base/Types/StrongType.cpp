#include "Base/Types/StrongType.h"

#include <ostream>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"

namespace Nimb::Base {

std::string StrongTypeText(int value) { return std::to_string(value); }
std::string StrongTypeText(std::int64_t value) { return std::to_string(value); }
std::string StrongTypeText(const InternedText& value) { return value.String(); }
std::string StrongTypeText(const Guid& value) { return value.ToString(); }
std::string FormatStrongType(std::int64_t value, std::string_view format) { return FormatNumber(value, format); }

void PrintText(const std::string& text, std::ostream& out) { out << text; }

std::string ToByteString(const Guid& guid) {
    if (guid.IsNil()) return {};
    return {guid.Bytes().begin(), guid.Bytes().end()};
}

Guid ToGuid(std::string_view bytes) {
    if (bytes.size() != Guid::Size) {
        throw ArgumentException("주어진 ByteString 의 길이가 16 이 아닙니다: " + std::to_string(bytes.size()));
    }
    return Guid::FromBytes({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
}

}
