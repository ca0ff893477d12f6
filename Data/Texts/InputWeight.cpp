#include "Data/Texts/InputWeight.h"

#include <unicode/brkiter.h>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Data {

namespace {
constexpr std::u16string_view _asciiLettersNumbers = u" 0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

int WeightOf(std::u16string_view text) {
    int weight = 0;
    for (const char16_t character : text) weight += InputWeightCalculator::GetWeight(character);
    return weight;
}
}

int InputWeightCalculator::GetWeight(char16_t character) {
    return _asciiLettersNumbers.find(character) == std::u16string_view::npos ? 2 : 1;
}

int InputWeightCalculator::GetWeight(std::string_view text) { return WeightOf(ToUtf16(text)); }

std::optional<std::string> InputWeightCalculator::TryApplyCharacterLimit(std::string_view inputText,
                                                                         int characterLimit) {
    const std::u16string text = ToUtf16(inputText);
    if (WeightOf(text) <= characterLimit) return {};
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<icu::BreakIterator> elements(
        icu::BreakIterator::createCharacterInstance(icu::Locale::getRoot(), error));
    if (U_FAILURE(error)) throw InvalidOperationException(u_errorName(error));
    const icu::UnicodeString characters(false, text.data(), static_cast<int>(text.size()));
    elements->setText(characters);
    std::size_t fitting = 0;
    for (int end = elements->next(); end != icu::BreakIterator::DONE; end = elements->next()) {
        const auto next = static_cast<std::size_t>(end);
        characterLimit -= WeightOf(std::u16string_view(text).substr(fitting, next - fitting));
        if (characterLimit < 0) break;
        fitting = next;
    }
    return ToUtf8(std::u16string_view(text).substr(0, fitting));
}

}
