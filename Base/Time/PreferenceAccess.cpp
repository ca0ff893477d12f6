/*
 * Passes reads and writes straight on to PlayerPreferences and keeps no copy. The overloads of Get
 * and Set pick the store's method by type, so that PreferenceAccessor needs only one body for
 * bool, int, float and string. Bools travel as the ints 0 and 1 through PrefHelper.
 */
#include "Base/Time/PreferenceAccess.h"

#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Base {

bool PrefHelper::GetBool(const std::string& key, bool defaultValue) {
    return PlayerPreferences::GetInt(key, defaultValue ? 1 : 0) == 1;
}

void PrefHelper::SetBool(const std::string& key, bool value) { PlayerPreferences::SetInt(key, value ? 1 : 0); }

int PrefHelper::Swap(const std::string& key, int value, int defaultValue) {
    // Must come before the write, which replaces the value that is to be returned.
    const int before = PlayerPreferences::GetInt(key, defaultValue);
    PlayerPreferences::SetInt(key, value);
    return before;
}

namespace {

// Without this overload a bool would be promoted to int, and any number but 0 would read as true.
bool Get(const std::string& key, bool defaultValue) { return PrefHelper::GetBool(key, defaultValue); }
int Get(const std::string& key, int defaultValue) { return PlayerPreferences::GetInt(key, defaultValue); }
float Get(const std::string& key, float defaultValue) { return PlayerPreferences::GetFloat(key, defaultValue); }
std::string Get(const std::string& key, const std::string& defaultValue) {
    return PlayerPreferences::GetString(key, defaultValue);
}

void Set(const std::string& key, bool value) { PrefHelper::SetBool(key, value); }
void Set(const std::string& key, int value) { PlayerPreferences::SetInt(key, value); }
void Set(const std::string& key, float value) { PlayerPreferences::SetFloat(key, value); }
void Set(const std::string& key, const std::string& value) { PlayerPreferences::SetString(key, value); }

}

template <class T>
T PreferenceAccessor<T>::Value() const {
    return Get(_key, _defaultValue);
}

template <class T>
void PreferenceAccessor<T>::SetValue(const T& value) const {
    Set(_key, value);
}

// The bodies of the template are in this source file, so a further type needs an instantiation
// here, its extern twin in the header and its own Get and Set.
template class PreferenceAccessor<bool>;
template class PreferenceAccessor<int>;
template class PreferenceAccessor<float>;
template class PreferenceAccessor<std::string>;

}
