/*
 * Brings UTF-8 text to Unicode's composed form, NFC, with ICU: an e followed by a combining acute
 * accent becomes one character.
 */
#include "Engine/Core/Letters.h"

#include <unicode/bytestream.h>
#include <unicode/normalizer2.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

std::string ComposeLetters(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    std::string composed;
    icu::StringByteSink<std::string> sink(&composed);
    const icu::Normalizer2* letters = icu::Normalizer2::getNFCInstance(error);
    const icu::StringPiece source(text.data(), static_cast<int32_t>(text.size()));
    // Normalizing needs the instance, so it is skipped when getting that failed; both failures end
    // in the throw below.
    if (U_SUCCESS(error)) letters->normalizeUTF8(0, source, sink, nullptr, error);
    if (U_FAILURE(error)) throw InvalidOperationException(u_errorName(error));
    return composed;
}

}
