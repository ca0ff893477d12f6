/*
 * Looks up a pattern and fills it, after turning arguments that are keys into their texts. Format
 * and AsArg call each other, so a formatted key may carry further formatted keys, while other
 * values reach the formatter with their kind kept.
 */
#include "Data/Texts/TextRepoUtils.h"

#include "Data/Texts/NimbFormatter.h"

namespace Nimb::Data {

namespace {

bool IsKey(const TextArgument& argument) {
    using Formatted = std::shared_ptr<const FormattedTextKey>;
    return std::holds_alternative<TextKey>(argument.Get()) || std::holds_alternative<Formatted>(argument.Get());
}

}

std::string TextRepoUtils::AsArg(const TextArgument& argument, const TextRepo& repo) {
    if (const auto* key = std::get_if<TextKey>(&argument.Get())) return repo[*key];
    const auto* formatted = std::get_if<std::shared_ptr<const FormattedTextKey>>(&argument.Get());
    // A formatted key is filled with its own arguments first; a value that is no key takes its
    // default form.
    return formatted ? Format(repo, **formatted) : argument.ToString();
}

std::string TextRepoUtils::Format(const TextRepo& repo, const FormattedTextKey& formatted) {
    // A text without arguments is no pattern, and may hold braces.
    if (formatted.Arguments.empty()) return repo[formatted.Format];
    // The pattern may say how numbers and dates are written.
    std::vector<TextArgument> arguments = formatted.Arguments;
    // Changes a copy, since the formatted key is const and may be shared.
    for (TextArgument& argument : arguments) {
        if (IsKey(argument)) argument = AsArg(argument, repo);
    }
    return Format(repo, formatted.Format, arguments);
}

std::string TextRepoUtils::Format(const TextRepo& repo, const TextKey& key, std::span<const TextArgument> arguments) {
    return NimbFormatter::Format(repo[key], arguments);
}

}
