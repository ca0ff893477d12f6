#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"

// The texts that come with the program, and over them those that were downloaded.
namespace Nimb::CorvishSDK::LocalizationManager {

using Texts = Dictionary<std::string, std::string>;

// Takes the texts of the fallback when the language has none, and makes it the current one then. False when both lack
// texts.
bool LoadLanguage(GameLanguage language, GameLanguage fallbackLanguage, bool force);
// Does nothing for the language that is loaded, unless forced.
bool LoadLanguage(GameLanguage language, bool force);
// Folders with one table for each language, such as "ko.xml".
bool SetPatchResource(std::vector<std::filesystem::path> folders);
void OnChangedCurrentLanguage();
// After each change of the language, for those who show texts.
Event<>& OnRefresh();

// Line breaks and the like stand in the tables as "\n" and become what they mean.
std::string GetLocalizedValue(const std::string& id, const std::string& defaultValue = {});
std::string GetLocalizedValueWithoutUnescape(const std::string& id, const std::string& defaultValue = {});
const Texts& GetLocalizationDatas();

}
