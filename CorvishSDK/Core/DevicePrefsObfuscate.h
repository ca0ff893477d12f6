#pragma once

#include <optional>
#include <string>
#include <string_view>

// Small values on the device, stored so that neither their keys nor their contents can be read by eye. Texts are ASCII.
namespace Nimb::CorvishSDK {

namespace DevicePrefsObfuscate {

std::string Encrypt(std::string_view contents);
// Throws a FormatException for what Encrypt did not write.
std::string Decrypt(std::string_view contents);

bool HasKey(std::string_view key);
void DeleteKey(std::string_view key);
// Throws a FormatException when the store holds something else under the key.
std::string GetString(std::string_view key, std::string_view defaultValue = {});
void SetString(std::string_view key, std::string_view value);
// Whatever is no number reads as the default.
int GetInt(std::string_view key, int defaultValue = 0);
void SetInt(std::string_view key, int value);
float GetFloat(std::string_view key, float defaultValue = 0);
void SetFloat(std::string_view key, float value);

}

// One value under a key of its own. What cannot be read counts as absent.
namespace DevicePrefsObfuscateValue {

class String {
public:
    explicit String(std::string key) : _key(std::move(key)) {}

    bool HasValue() const { return DevicePrefsObfuscate::HasKey(_key); }
    std::optional<std::string> Get() const;
    std::string GetOrDefault(std::string defaultValue = {}) const { return Get().value_or(std::move(defaultValue)); }
    void Set(std::string_view value) const { DevicePrefsObfuscate::SetString(_key, value); }
    void Delete() const { DevicePrefsObfuscate::DeleteKey(_key); }

private:
    std::string _key;
};

class Int {
public:
    explicit Int(std::string key) : _key(std::move(key)) {}

    bool HasValue() const { return DevicePrefsObfuscate::HasKey(_key); }
    std::optional<int> Get() const;
    int GetOrDefault(int defaultValue = 0) const { return Get().value_or(defaultValue); }
    void Set(int value) const { DevicePrefsObfuscate::SetInt(_key, value); }
    void Delete() const { DevicePrefsObfuscate::DeleteKey(_key); }

private:
    std::string _key;
};

}

}
