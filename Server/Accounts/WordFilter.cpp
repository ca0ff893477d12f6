/*
 * Finds listed words in a text and covers them with stars. The constructor turns the words into
 * small letters once, and Find and Mask look for them in a small copy of the text, also inside
 * longer words. Answer does both for the text of a JSON request.
 */
#include "Server/Accounts/WordFilter.h"

#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::Server {

namespace {

struct ChatRequest {
    std::string Text;
    static void Describe(Record<ChatRequest>& record) { record.Field("text", &ChatRequest::Text); }
};

struct ChatAnswer {
    int Code = 20000;
    std::vector<std::string> FilteredWords;
    std::string MaskedText;

    static void Describe(Record<ChatAnswer>& record) {
        using Self = ChatAnswer;
        record.Field("code", &Self::Code);
        record.Field("filtered_words", &Self::FilteredWords);
        record.Field("masked_text", &Self::MaskedText);
    }
};

}

WordFilter::WordFilter(std::string_view words) {
    for (const std::string& line : Split(words, '\n')) {
        const std::string word = ToLower(Trim(line));
        // An empty word would be found in every text.
        if (!word.empty()) _words.push_back(word);
    }
}

std::vector<std::string> WordFilter::Find(std::string_view text) const {
    const std::string lower = ToLower(text);
    std::vector<std::string> found;
    for (const std::string& word : _words) {
        if (lower.find(word) != std::string::npos) found.push_back(word);
    }
    return found;
}

std::string WordFilter::Mask(std::string_view text) const {
    std::u32string masked = ToUtf32(text);
    // Letter by letter, since a letter and its small form can take a different number of bytes.
    const std::u32string lower = ToUtf32(ToLower(text));
    // Places found in the small copy are used in the original, so both need the same length.
    // Otherwise the text comes back unmasked.
    if (lower.size() != masked.size()) return std::string(text);
    for (const std::string& word : _words) {
        const std::u32string letters = ToUtf32(word);
        // Goes on one letter after each match, so overlapping ones count: "aa" in "aaa" is found
        // at 0 and 1, which gives "***".
        for (std::size_t at = lower.find(letters); at != std::u32string::npos; at = lower.find(letters, at + 1)) {
            masked.replace(at, letters.size(), letters.size(), U'*');
        }
    }
    return ToUtf8(masked);
}

std::string WordFilter::Answer(std::string_view request) const {
    const std::string text = Json::Read<ChatRequest>(request).Text;
    return Json::Write(ChatAnswer{.FilteredWords = Find(text), .MaskedText = Mask(text)});
}

}
