#include "Data/Texts/TextRepoUtils.h"

#include "Data/Texts/NimbFormatter.h"

namespace Nimb::Data {

std::string TextRepoUtils::AsArg(const TextArgument& argument, const TextRepo& repo) {
    if (const auto* key = std::get_if<TextKey>(&argument.Get())) return repo[*key];
    const auto* formatted = std::get_if<std::shared_ptr<const FormattedTextKey>>(&argument.Get());
    return formatted ? Format(repo, **formatted) : argument.ToString();
}

std::string TextRepoUtils::Format(const TextRepo& repo, const FormattedTextKey& formatted) {
    // A text without arguments is no pattern, and may hold braces.
    if (formatted.Arguments.empty()) return repo[formatted.Format];
    std::vector<TextArgument> texts;
    texts.reserve(formatted.Arguments.size());
    for (const TextArgument& argument : formatted.Arguments) texts.emplace_back(AsArg(argument, repo));
    return Format(repo, formatted.Format, texts);
}

std::string TextRepoUtils::Format(const TextRepo& repo, const TextKey& key, std::span<const TextArgument> arguments) {
    return NimbFormatter::Format(repo[key], arguments);
}

}
