/*
 * Copies JSON in one pass and puts stars for text values whose name contains one of a few words. A
 * colon makes the next text a value, and a comma or curly bracket makes it a name again.
 */
#include "CorvishSDK/Core/MaskSecrets.h"

#include <algorithm>
#include <array>

#include "Engine/Core/Text.h"

namespace Nimb::CorvishSDK {

namespace {

// Behind the closing quotation mark of the text that begins here.
std::size_t EndOfText(std::string_view json, std::size_t start) {
    for (std::size_t i = start + 1; i < json.size(); ++i) {
        // The character behind a backslash is skipped, so an escaped quotation mark does not end
        // the text.
        if (json[i] == '\\') {
            ++i;
        } else if (json[i] == '"') {
            return i + 1;
        }
    }
    // A text that is not closed reaches to the end.
    return json.size();
}

}

bool IsSecretName(std::string_view name) {
    const std::string lower = Engine::ToLower(name);
    return std::ranges::any_of(
        std::to_array<std::string_view>({"token", "secret", "api-key", "api_key", "cookie", "signature"}),
        [&](std::string_view part) { return lower.find(part) != std::string::npos; });
}

std::string MaskSecrets(std::string_view json) {
    std::string masked;
    std::string_view name;
    bool isValue = false;
    for (std::size_t i = 0; i < json.size();) {
        if (json[i] != '"') {
            if (json[i] == ':') isValue = true;
            if (json[i] == ',' || json[i] == '{' || json[i] == '}') isValue = false;
            masked += json[i++];
            continue;
        }
        const std::size_t end = EndOfText(json, i);
        const std::string_view text = json.substr(i, end - i);
        // The text includes its quotation marks, so a size of 2 means an empty one, which stays
        // visible as empty. {"token":"abc"} becomes {"token":"***"}.
        masked += isValue && text.size() > 2 && IsSecretName(name) ? "\"***\"" : text;
        if (!isValue) name = text;
        i = end;
    }
    return masked;
}

}
