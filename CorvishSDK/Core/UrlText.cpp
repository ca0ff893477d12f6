/*
 * Escapes text for URLs and reads it back, byte by byte, so that a UTF-8 character of two bytes
 * becomes two escapes. JoinQuery builds on the escaping.
 */
#include "CorvishSDK/Core/UrlText.h"

#include <charconv>

namespace Nimb::CorvishSDK {

namespace {

bool IsPlain(char character) {
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z') ||
           (character >= '0' && character <= '9') || std::string_view("-._~").find(character) != std::string_view::npos;
}

}

std::string EscapeUrlText(std::string_view text) {
    constexpr std::string_view digits = "0123456789ABCDEF";
    std::string escaped;
    for (const char character : text) {
        if (IsPlain(character)) {
            escaped += character;
            continue;
        }
        const auto byte = static_cast<unsigned char>(character);
        // The byte 0xC3 gives digits 12 and 3, thus "%C3". Without the unsigned cast above, a
        // negative char could index before the table.
        escaped += {'%', digits[byte >> 4], digits[byte & 15]};
    }
    return escaped;
}

std::string UnescapeUrlText(std::string_view text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned char byte = 0;
        const char* digits = text.data() + i + 1;
        // Both digits must be read: "%4G" stops after one and "%4" at the end is too short, so
        // their percent sign is copied.
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            plain += static_cast<char>(byte);
            i += 2;
        } else {
            plain += text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

std::string JoinQuery(const std::vector<std::pair<std::string, std::string>>& parameters) {
    std::string query;
    for (const auto& [name, value] : parameters) {
        if (!query.empty()) query += '&';
        // Names go in unescaped, so they must be plain already.
        query += name + "=" + EscapeUrlText(value);
    }
    return query;
}

}
