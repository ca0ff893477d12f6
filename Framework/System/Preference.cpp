/*
 * Reads typed values from the player preferences. Asking HasKey first keeps a missing key apart
 * from a stored 0 or empty text.
 */
#include "Framework/System/Preference.h"

namespace Nimb::Framework {

template <>
std::optional<std::string> Preference::TryGet(const std::string& key) const {
    return PlayerPreferences::HasKey(key) ? std::optional(PlayerPreferences::GetString(key)) : std::nullopt;
}

template <>
std::optional<int> Preference::TryGet(const std::string& key) const {
    return PlayerPreferences::HasKey(key) ? std::optional(PlayerPreferences::GetInt(key)) : std::nullopt;
}

template <>
std::optional<float> Preference::TryGet(const std::string& key) const {
    return PlayerPreferences::HasKey(key) ? std::optional(PlayerPreferences::GetFloat(key)) : std::nullopt;
}

template <>
std::optional<bool> Preference::TryGet(const std::string& key) const {
    // Set stores a bool as an int, so 1 reads as true, 0 or 2 as false, and a missing key stays
    // empty.
    const std::optional<int> number = TryGet<int>(key);
    return number ? std::optional(*number == 1) : std::nullopt;
}

}
