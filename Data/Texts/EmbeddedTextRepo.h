#pragma once

#include <string>
#include <string_view>

#include "Data/Texts/TextKeys.h"

// The texts that must be there before any data is downloaded, straight from the tables of the platform.
namespace Nimb::Data::EmbeddedTextRepo {

std::string Get(const EmbeddedTextKey& key);
// Of the key "$client." and this name.
std::string GetEmbedded(std::string_view name);

// Codes of errors, as the game's server and the platform name them, are names of texts.
inline std::string ServerError(std::string_view errorCode) { return GetEmbedded(errorCode); }
inline std::string CorvishError(std::string_view responseCode) { return GetEmbedded(responseCode); }

// The tables of the platform hold the downloaded texts as well, so they know every key.
constexpr bool IsEmbedded(const TextKey&) { return true; }

}
