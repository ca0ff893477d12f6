/*
 * Loads the tables of texts for a language and looks texts up by key. A load reads the fallback
 * language and then the wanted one, for each the two packaged tables and then the patch folders.
 * The finished table goes to the device's plugins and then takes the place of the shared one. The
 * first lookup starts a load if none was tried before, and a change of the current language loads
 * what is needed and then calls the listeners.
 */
#include "CorvishSDK/Core/LocalizationManager.h"

#include <fstream>
#include <optional>
#include <sstream>

#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/State.h"
#include "CorvishSDK/Core/TextTable.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"

namespace Nimb::CorvishSDK::LocalizationManager {

namespace {

// The state that the functions here share. IsPrepared says that a load was tried, even if it
// failed, while LastLoadedLanguage changes after a success alone.
struct LoadedTexts {
    GameLanguage LastLoadedLanguage = GameLanguage::Undefined;
    LocalizationManager::Texts Texts;
    std::vector<std::filesystem::path> PatchPaths;
    Event<> OnRefresh;
    bool IsPrepared = false;
};

std::string ReadFile(const std::filesystem::path& path) {
    // Binary, so that line ends reach the table reader as they stand in the file on every
    // platform.
    std::ifstream file(path, std::ios::binary);
    if (!file) throw IoException("Cannot read " + path.string());
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

void ReadPackaged(const std::string& folder, const std::string& code, Texts& texts) {
    std::filesystem::path path;
    try {
        path = FindResource(folder + "/" + code + ".xml");
    } catch (const FileNotFoundException&) {
        // A missing packaged table ends the load of its language, unlike a missing patch, which is
        // just logged. The new message names the folder and the language.
        throw FileNotFoundException("No localization data found at " + folder + "/" + code + " for the language " +
                                    code);
    }
    ReadTextTable(ReadFile(path), texts);
}

// The windows of the device's plugins show texts, too. The tables hold them ready for JSON.
void HandTextsToPlugins(const Texts& texts) {
    std::vector<std::string> members;
    for (const auto& [key, text] : texts) {
        if (key.starts_with("$trelmsdk") || key.starts_with("$corvishsdk")) {
            // Key and text are put between quotation marks as they stand. The escapes in them are
            // left for the reader of the JSON, so this needs the texts before Unescape has touched
            // them.
            members.push_back('"' + key + "\":\"" + text + '"');
        }
    }
    Native::Class("com.quintarel.plugin.localization.Localization").Call("Load", "{" + Join(",", members) + "}");
}

void ReadPatches(const std::vector<std::filesystem::path>& folders, const std::string& code, Texts& texts) {
    for (const std::filesystem::path& folder : folders) {
        const std::filesystem::path file = folder / (code + ".xml");
        std::filesystem::exists(file) ? ReadTextTable(ReadFile(file), texts)
                                      : Log::L("No localization " + code + " patch data found at " + folder.string());
    }
}

void ReadLanguage(GameLanguage language, const std::vector<std::filesystem::path>& patchPaths, Texts& texts) {
    const std::string code = GetISOCode(language);
    ReadPackaged("SDKLocalization", code, texts);
    ReadPackaged("Corvish/Localization", code, texts);
    ReadPatches(patchPaths, code, texts);
}

// Some languages lack some texts. Those of a language that cannot be loaded at all leave the last ones alone.
void Load(LoadedTexts& loaded, GameLanguage language) {
    if (language == GameLanguage::Undefined) throw FormatException("No localization data for Undefined language.");
    // Filled apart from the shared table, because any of the reads below can throw halfway.
    Texts texts;
    const GameLanguage fallback = GameLanguageManager::FallbackLanguage();
    // The fallback goes first, so that its texts are already there when the wanted language adds
    // its own. If both are the same, one pass is enough.
    if (language != fallback) RunLogged([&] { ReadLanguage(fallback, loaded.PatchPaths, texts); });
    ReadLanguage(language, loaded.PatchPaths, texts);
    HandTextsToPlugins(texts);
    loaded.Texts = std::move(texts);
    loaded.LastLoadedLanguage = language;
}

LoadedTexts& Prepared() {
    auto& loaded = State<LoadedTexts>();
    // The flag is set before the load. A load that fails is therefore not repeated at each lookup,
    // and lookups then answer with their default values.
    if (!std::exchange(loaded.IsPrepared, true)) {
        LoadLanguage(GameLanguageManager::CurrentLanguage(), GameLanguageManager::FallbackLanguage(), true);
    }
    return loaded;
}

// Gives nothing for a letter that forms no escape, and the backslash before it then stays in the
// text.
std::optional<char> EscapedCharacter(char letter) {
    switch (letter) {
        case 'n': return '\n';
        case 't': return '\t';
        case 'r': return '\r';
        case '"':
        case '\'':
        case '\\': return letter;
        default: return std::nullopt;
    }
}

std::string Unescape(const std::string& text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // Pairs are taken from the left: two backslashes and an "n" give one backslash and an "n",
        // not a line break. A backslash at the very end has no partner and stays.
        const auto escaped = text[i] == '\\' && i + 1 < text.size() ? EscapedCharacter(text[i + 1]) : std::nullopt;
        plain += escaped.value_or(text[i]);
        if (escaped) ++i;
    }
    return plain;
}

}

bool LoadLanguage(GameLanguage language, GameLanguage fallbackLanguage, bool force) {
    Log::L("[SDK] LoadLanguage" + EnumName(language));
    if (LoadLanguage(language, force)) return true;
    // With the same language twice, a second try would just repeat the first, so it is left out.
    if (language != fallbackLanguage && LoadLanguage(fallbackLanguage, force)) {
        // Comes after the load, so that an unforced load of this language that follows finds it
        // loaded and returns at once.
        GameLanguageManager::SetCurrentLanguage(fallbackLanguage);
        return true;
    }
    Log::WF("[LocalizationManager] Not Exists Language! Language : {0} FallbackLanguage : {1}", EnumName(language),
            EnumName(fallbackLanguage));
    return false;
}

bool LoadLanguage(GameLanguage language, bool force) {
    auto& loaded = State<LoadedTexts>();
    // Set even if the load fails below, so that a lookup afterwards does not start another one.
    loaded.IsPrepared = true;
    if (!force && language == loaded.LastLoadedLanguage) return true;
    try {
        Load(loaded, language);
        return true;
    } catch (const Exception& error) {
        Log::W(error.Message());
        return false;
    }
}

bool SetPatchResource(std::vector<std::filesystem::path> folders) {
    LoadedTexts& loaded = Prepared();
    // The folders stay even if the load below fails, and later loads read them as well. The tables
    // are read anew from the start, so texts from earlier folders do not remain after a success.
    loaded.PatchPaths = std::move(folders);
    try {
        Load(loaded, GameLanguageManager::CurrentLanguage());
        return true;
    } catch (const Exception& error) {
        Log::W("Failed to patch localization data while SetPatchResource() : " + error.Message());
        return false;
    }
}

void OnChangedCurrentLanguage() {
    // Unforced, so nothing is read if the language is loaded already. The listeners are called in
    // either case, and after a failed load, too.
    LoadLanguage(GameLanguageManager::CurrentLanguage(), GameLanguageManager::FallbackLanguage(), false);
    OnRefresh()();
}

Event<>& OnRefresh() { return State<LoadedTexts>().OnRefresh; }

std::string GetLocalizedValue(const std::string& id, const std::string& defaultValue) {
    return Unescape(GetLocalizedValueWithoutUnescape(id, defaultValue));
}

std::string GetLocalizedValueWithoutUnescape(const std::string& id, const std::string& defaultValue) {
    if (const std::string* text = Prepared().Texts.Find(id)) return *text;
    Log::LF("[SDK] LocalizationManager: No Localization key\nfor: {0}\nfallback to: {1}", id, defaultValue);
    return defaultValue;
}

// Refers to the shared table itself, whose content the next successful load replaces. The texts in
// it still have their escapes.
const Texts& GetLocalizationDatas() { return Prepared().Texts; }

}
