/*
 * Keeps typed values in PlayerPreferences behind a cache. TryGet fills the cache when the store
 * has the key, Set writes to the store and then to the cache, and Delete empties both. The
 * overloads of Read, Write and Print hold what differs between the types, so a new type needs one
 * of each besides its instantiation. PrefBool builds on an int preference.
 */
#include "Base/Time/Preferences.h"

#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Base {

namespace {

// The store knows no long numbers, so they are kept as texts.
std::int64_t ReadLong(const std::string& key) {
    const std::string text = PlayerPreferences::GetString(key);
    const auto number = ParseLong(text);
    if (!number) throw FormatException("The preference " + key + " holds no number: " + text);
    return *number;
}

void Read(const std::string& key, int& value) { value = PlayerPreferences::GetInt(key); }
void Read(const std::string& key, std::int64_t& value) { value = ReadLong(key); }
void Read(const std::string& key, float& value) { value = PlayerPreferences::GetFloat(key); }
void Read(const std::string& key, std::string& value) { value = PlayerPreferences::GetString(key); }
void Read(const std::string& key, UtcTime& value) { value = UtcTime(ReadLong(key)); }

void Write(const std::string& key, int value) { PlayerPreferences::SetInt(key, value); }
void Write(const std::string& key, std::int64_t value) { PlayerPreferences::SetString(key, std::to_string(value)); }
void Write(const std::string& key, float value) { PlayerPreferences::SetFloat(key, value); }
void Write(const std::string& key, const std::string& value) { PlayerPreferences::SetString(key, value); }
// Takes the text form of the long numbers, since Read parses a UtcTime with ReadLong.
void Write(const std::string& key, UtcTime value) { Write(key, value.GetValue()); }

std::string Print(int value) { return std::to_string(value); }
std::string Print(std::int64_t value) { return std::to_string(value); }
std::string Print(float value) { return FormatNumber(double{value}, "F2"); }
std::string Print(const std::string& value) { return value; }
std::string Print(UtcTime value) { return value.ToString(); }

}

template <class T>
std::optional<T> CachedPreference<T>::TryGet() const {
    // A miss is not remembered, so an absent key is looked up again on the next call and a value
    // that appears later is still found.
    if (!_cachedValue && PlayerPreferences::HasKey(Key)) {
        T value{};
        Read(Key, value);
        // Comes after Read, which may throw; the cache then stays empty and the next call tries
        // again.
        _cachedValue = std::move(value);
    }
    return _cachedValue;
}

template <class T>
T CachedPreference<T>::ForceGet() const {
    if (auto value = TryGet()) return *std::move(value);
    throw Exception("값이 없는데 가져오려했습니다.");
}

template <class T>
bool CachedPreference<T>::HasKey() const {
    return _cachedValue || PlayerPreferences::HasKey(Key);
}

template <class T>
void CachedPreference<T>::Set(T value) {
    // An empty cache equals no value, so the first Set writes even if the store already holds the
    // same.
    if (_cachedValue == value) return;
    // The store goes first: if writing throws, the cache does not claim a value that was never
    // stored. The move below also leaves nothing to write.
    Write(Key, value);
    _cachedValue = std::move(value);
}

template <class T>
void CachedPreference<T>::Delete() {
    _cachedValue.reset();
    PlayerPreferences::DeleteKey(Key);
}

template <class T>
std::string CachedPreference<T>::ToString() const {
    const auto value = TryGet();
    return value ? Print(*value) : "null";
}

template class CachedPreference<int>;
template class CachedPreference<std::int64_t>;
template class CachedPreference<float>;
template class CachedPreference<std::string>;
template class CachedPreference<UtcTime>;

std::optional<bool> PrefBool::TryGet() const {
    const auto value = _pref.TryGet();
    // An optional that holds false is not empty: a stored 0 gives false, and only a missing key
    // lets GetOrDefault fall back to its default.
    return value ? std::optional(*value != 0) : std::nullopt;
}

std::string PrefBool::ToString() const {
    const auto value = TryGet();
    return value ? FormatArgument(*value).ToString() : "null";
}

}
