/*
 * Keeps the headers as a list of entries searched from the front, and reads or rewrites two of
 * them: the request time, and the request id inside the encoded log context. Adding doesn't look
 * for an entry with the same key, so a key can occur twice, and a lookup then finds the first.
 */
#include "Network/Requests/Metadata.h"

#include <algorithm>
#include <charconv>

#include "Engine/Core/Base64.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Network {

namespace {

// Where the log context has the text of the request id.
constexpr std::size_t requestIdOffset = 90;

}

void Metadata::Add(std::string_view key, std::string value) {
    _entries.push_back({std::string(key), std::move(value)});
}

void Metadata::Replace(std::string_view key, std::string value) {
    // Only the first entry with the key goes; later ones of the same key stay in front of the new
    // one.
    const auto found = std::ranges::find(_entries, key, &Entry::Key);
    if (found != _entries.end()) _entries.erase(found);
    Add(key, std::move(value));
}

const std::string* Metadata::Find(std::string_view key) const {
    const auto found = std::ranges::find(_entries, key, &Entry::Key);
    return found == _entries.end() ? nullptr : &found->Value;
}

UtcTime Metadata::GetRequestTime() const {
    const std::string* text = Find(RequestTimeKey);
    if (!text)
        throw KeyNotFoundException("주어진 키값에 해당하는 값을 찾을 수 없습니다: " + std::string(RequestTimeKey));
    std::int64_t milliseconds = 0;
    const auto [end, error] = std::from_chars(text->data(), text->data() + text->size(), milliseconds);
    // The whole value must be a number: "12x" stops at the x, and an empty value fails at once.
    if (error != std::errc() || end != text->data() + text->size()) throw FormatException("No request time: " + *text);
    return UtcTime(milliseconds);
}

void Metadata::ReplaceRequestId(const Guid& requestId) {
    const std::string* context = Find(LogContextKey);
    if (!context) return;
    auto bytes = Base64::Decode(*context);
    const std::string id = requestId.ToString();
    // An id of 36 characters needs a context of at least 126 bytes.
    if (bytes.size() < requestIdOffset + id.size()) throw FormatException("The log context is too short.");
    std::ranges::copy(id, bytes.begin() + requestIdOffset);
    // This erases the entry that context points into, so the pointer must not be used afterwards.
    Replace(LogContextKey, Base64::Encode(bytes));
}

}
