/*
 * Sends texts to the word filter service and gives back the masked version, or the text itself if
 * nothing was found. MaskOnceAsync remembers the answers, for texts that come again and again.
 */
#include "Features/MultiPlay/Room/Messages/WordMask.h"

#include <map>

#include "CorvishSDK/Core/State.h"
#include "Game/Accounts/WordFilter.h"

namespace Nimb::Game {

namespace {

struct MaskedTexts {
    std::map<std::pair<std::string, std::string>, Task<std::string>> ByLanguageAndText;
};

}

// Both parameters are taken by value because the coroutine still needs text after the wait, when a
// caller's string might be gone.
Task<std::string> WordMask::MaskAsync(std::string language, std::string text) {
    const auto verdict = co_await ApiCallMsgWordFilterChat::PostAsync({.language = std::move(language), .text = text});
    co_return verdict.filtered_words.empty() ? text : verdict.masked_text;
}

Task<std::string> WordMask::MaskOnceAsync(const std::string& language, const std::string& text) {
    auto& masked = CorvishSDK::State<MaskedTexts>().ByLanguageAndText;
    // Language and text must both match exactly. A failed task is replaced under the same key.
    const auto known = masked.find({language, text});
    // Without an answer, the next time asks again.
    if (known != masked.end() && !known->second.Error()) return known->second;
    return masked.insert_or_assign({language, text}, MaskAsync(language, text)).first->second;
}

}
