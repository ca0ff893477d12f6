/*
 * Stores small values in PlayerPreferences with both key and content run through Salsa20 and then
 * Base64; reading takes the same steps backwards. Numbers travel as text through SetString and
 * GetString. The cipher's key and nonce stay the same from call to call, so one name gives one
 * stored name, without which HasKey and GetString could not find an entry.
 */
#include "CorvishSDK/Core/DevicePrefsObfuscate.h"

#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/QuintarelSettings.h"
#include "Engine/Core/Base64.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::CorvishSDK {

namespace DevicePrefsObfuscate {

namespace {

Bytes Apply(Bytes bytes) {
    const BuildKeys& keys = QuintarelSettings::Load().Keys();
    // Both are made once, at the first call, and reused from then on.
    static const Bytes key = FromHex(keys.PreferenceKey);
    static const Bytes nonce = FromHex(keys.PreferenceNonce);
    Salsa20::Apply(bytes, key, nonce);
    return bytes;
}

std::string ToAscii(std::string_view text) {
    std::string ascii;
    // Goes by UTF-16 units, so "é" becomes one "?" and an emoji stored as a surrogate pair two.
    // Reading cannot bring the character back.
    for (const char16_t unit : ToUtf16(text)) ascii += unit < 128 ? static_cast<char>(unit) : '?';
    return ascii;
}

}

std::string Encrypt(std::string_view contents) {
    if (contents.empty()) return "";
    const std::string ascii = ToAscii(contents);
    return Base64::Encode(Apply(Bytes(ascii.begin(), ascii.end())));
}

std::string Decrypt(std::string_view contents) {
    if (contents.empty()) return "";
    const Bytes plain = Apply(Base64::Decode(contents));
    return {plain.begin(), plain.end()};
}

bool HasKey(std::string_view key) { return PlayerPreferences::HasKey(Encrypt(key)); }
void DeleteKey(std::string_view key) { PlayerPreferences::DeleteKey(Encrypt(key)); }

std::string GetString(std::string_view key, std::string_view defaultValue) {
    const std::string stored = PlayerPreferences::GetString(Encrypt(key), defaultValue);
    // The default is handed to the store as plain text, so when it comes back there is nothing to
    // decipher.
    return stored == defaultValue ? stored : Decrypt(stored);
}
void SetString(std::string_view key, std::string_view value) {
    PlayerPreferences::SetString(Encrypt(key), Encrypt(value));
}

// An absent key reads as an empty text, which is no number, and so gives the default.
int GetInt(std::string_view key, int defaultValue) { return ParseInt(GetString(key)).value_or(defaultValue); }
void SetInt(std::string_view key, int value) { SetString(key, std::to_string(value)); }
float GetFloat(std::string_view key, float defaultValue) {
    return static_cast<float>(ParseDouble(GetString(key)).value_or(defaultValue));
}
void SetFloat(std::string_view key, float value) { SetString(key, NumberText(value)); }

}

namespace DevicePrefsObfuscateValue {

std::optional<std::string> String::Get() const {
    try {
        return HasValue() ? std::optional(DevicePrefsObfuscate::GetString(_key)) : std::nullopt;
    } catch (const FormatException&) {
        return std::nullopt;
    }
}

std::optional<int> Int::Get() const {
    try {
        // HasValue is asked first, because GetInt would answer 0 for an absent key.
        return HasValue() ? std::optional(DevicePrefsObfuscate::GetInt(_key)) : std::nullopt;
    } catch (const FormatException&) {
        return std::nullopt;
    }
}

}

}
