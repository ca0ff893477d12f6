#pragma once

#include <string>
#include <string_view>

// Small values that last over runs, by key. A key keeps one type: read as another it gives the default. They are
// written soon after a change, and at the latest when the program pauses or ends.
namespace Nimb::Engine::PlayerPreferences {

bool HasKey(const std::string& key);
int GetInt(const std::string& key, int defaultValue = 0);
float GetFloat(const std::string& key, float defaultValue = 0);
std::string GetString(const std::string& key, std::string_view defaultValue = {});
void SetInt(const std::string& key, int value);
void SetFloat(const std::string& key, float value);
void SetString(const std::string& key, std::string_view value);
void DeleteKey(const std::string& key);
void DeleteAll();
// Writes what is still to be written.
void Save();

}
