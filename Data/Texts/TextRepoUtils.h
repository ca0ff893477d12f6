#pragma once

#include <array>
#include <span>
#include <string>

#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/TextRepo.h"

// Looks up a pattern and fills it.
namespace Nimb::Data::TextRepoUtils {

// The text that an argument stands for. Keys are looked up.
std::string AsArg(const TextArgument& argument, const TextRepo& repo);

std::string Format(const TextRepo& repo, const FormattedTextKey& formatted);

// Hands the arguments over as they are.
std::string Format(const TextRepo& repo, const TextKey& key, std::span<const TextArgument> arguments);

// Looks up the arguments that are keys. The pattern may say how numbers and dates are written.
template <class... Arguments>
    requires TextArguments<Arguments...>
std::string Format(const TextRepo& repo, const TextKey& key, const Arguments&... arguments) {
    return Format(repo, FormattedTextKey(key, {TextArgument(arguments)...}));
}

}
