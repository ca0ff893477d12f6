/*
 * Splits a text by ICU's compatibility decomposition (NFKD), so that "é" becomes "e" and a
 * combining accent. A failure in ICU is thrown as an InvalidOperationException.
 */
#include "Data/Texts/SearchWords.h"

#include <unicode/normalizer2.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Data {

std::u16string TakeApart(const std::string& text) {
    UErrorCode error = U_ZERO_ERROR;
    // ICU owns this shared instance, so it must not be deleted.
    const icu::Normalizer2* letters = icu::Normalizer2::getNFKDInstance(error);
    if (U_FAILURE(error)) throw InvalidOperationException(u_errorName(error));
    const icu::UnicodeString apart = letters->normalize(icu::UnicodeString::fromUTF8(text), error);
    if (U_FAILURE(error)) throw InvalidOperationException(u_errorName(error));
    return {apart.getBuffer(), static_cast<std::size_t>(apart.length())};
}

}
