#pragma once

#include <vector>

#include "Data/Texts/TextArgument.h"

namespace Nimb::Data {

// The key of a pattern with all that fills it, so that a text can be handed over before anyone looks it up.
struct FormattedTextKey {
    TextKey Format;
    std::vector<TextArgument> Arguments;

    FormattedTextKey(const TextKey& format, std::vector<TextArgument> arguments = {})
        : Format(format), Arguments(std::move(arguments)) {}
    FormattedTextKey(const ClientTextKey& format) : Format(format) {}
};

inline bool IsValid(const TextKey& key) { return !key.IsNullOrEmpty(); }

// Format(CommonTextKeys::FormatLevel, level)
template <class... Arguments>
    requires TextArguments<Arguments...>
FormattedTextKey Format(const TextKey& key, const Arguments&... arguments) {
    return FormattedTextKey(key, {TextArgument(arguments)...});
}

}
