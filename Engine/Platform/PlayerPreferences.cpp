/*
 * Keeps the preferences in memory and mirrors them to Preferences.json among the persistent data.
 * All public functions go through one Store, which is made at the first use and loads the file
 * then, so Paths::SetPersistentData has to come earlier to affect what is loaded. Setters change
 * only the memory and mark the change. The store writes marked changes at the late step of a
 * frame, on pause, on quitting, on an explicit Save and when it is destroyed.
 */
#include "Engine/Platform/PlayerPreferences.h"

#include <cmath>
#include <fstream>
#include <sstream>
#include <variant>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Frame/Application.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {
using Preference = std::variant<int, float, std::string>;
}

// The file names no types: the form of a value decides. A float of 1 is written as 1.0, and the
// fraction is what makes it a float again at the next load, where a bare 1 would become an int.
template <>
struct JsonForm<Preference> {
    static void Read(JsonReader& reader, Preference& value) {
        switch (reader.Kind()) {
            case JsonKind::Integer: value = static_cast<int>(reader.ReadInteger()); break;
            case JsonKind::Fraction: value = static_cast<float>(reader.ReadNumber()); break;
            default: value = std::string(reader.ReadText());
        }
    }
    static void Write(JsonWriter& writer, const Preference& value) {
        if (const int* number = std::get_if<int>(&value)) return writer.WriteInteger(*number);
        if (const float* fraction = std::get_if<float>(&value)) return writer.WriteNumber(*fraction);
        writer.WriteText(std::get<std::string>(value));
    }
};

namespace {

constexpr double secondsBetweenTries = 5;

// Sound text is kept as it is. Otherwise the way through UTF-32 and back replaces what is broken:
// the bytes M, FF, n become M, U+FFFD, n.
std::string WholeCharacters(std::string_view text) {
    return IsValidUtf8(text) ? std::string(text) : ToUtf8(ToUtf32(text));
}

class Store {
public:
    static Store& Instance() {
        static Store store;
        return store;
    }

    const Preference* Find(const std::string& key) { return _values.Find(key); }
    void Set(const std::string& key, Preference value) {
        const Preference* old = _values.Find(key);
        // Setting the same value again causes no write. The type counts as well, so an int 1 in
        // place of a float 1 is a change.
        if (old && *old == value) return;
        _values.Set(key, std::move(value));
        _isChanged = true;
    }
    // Joined to the flag and not assigned, so that a removal without effect does not forget an
    // earlier change still waiting to be written.
    void Remove(const std::string& key) { _isChanged |= _values.Remove(key); }
    void Clear() {
        _values.Clear();
        _isChanged = true;
    }
    void Save() {
        if (!_isChanged) return;
        RunLogged([this] {
            // Unless it succeeds, it is tried again.
            _nextTry = Time::RealNow() + secondsBetweenTries;
            // A key with broken characters would make the whole file unreadable.
            ReplaceFile(File(), WholeCharacters(Json::Write(_values, JsonLayout::Indented)));
            // Reached only when ReplaceFile has not thrown. After a failure the change stays
            // marked, and the frame hook waits until _nextTry, while a direct Save tries again at
            // once.
            _isChanged = false;
            _nextTry = 0;
        });
    }

private:
    Store() {
        Load();
        // Changes of one frame are written together.
        _hooks += FrameLoop::On(FrameLoop::Step::LateTick).Subscribe([this] {
            if (Time::RealNow() >= _nextTry) Save();
        });
        _hooks += Application::OnPause().Subscribe([this](bool) { Save(); });
        _hooks += Application::OnQuitting().Subscribe([this] { Save(); });
    }
    // Load has used the folder kept in Paths before the constructor ended. That static is
    // therefore destroyed after this one, and the last save still finds its folder.
    ~Store() { Save(); }

    static std::filesystem::path File() { return Paths::PersistentData() / "Preferences.json"; }
    void Load() {
        std::ifstream file(File(), std::ios::binary);
        if (!file) return;
        std::stringstream text;
        text << file.rdbuf();
        try {
            // Reading throws before anything is assigned, so a damaged file leaves the store empty
            // and not half filled.
            _values = Json::Read<Dictionary<std::string, Preference>>(text.str());
        } catch (const JsonException& error) {
            // Kept for whoever wants to look, so that the game can start all the same.
            Log::Error("The preferences are damaged and begin anew: " + error.Message());
            // When the rename fails, the damaged file stays only until the next successful save
            // replaces it.
            std::error_code ignored;
            std::filesystem::rename(File(), File().string() + ".damaged", ignored);
        }
    }

    Dictionary<std::string, Preference> _values;
    bool _isChanged = false;
    double _nextTry = 0;
    Subscriptions _hooks;
};

// T comes from the default and must be exactly one of the three types in the variant, which is why
// GetString turns its view into a string first.
template <class T>
T Get(const std::string& key, T defaultValue) {
    const Preference* value = Store::Instance().Find(key);
    const T* found = value ? std::get_if<T>(value) : nullptr;
    return found ? *found : defaultValue;
}

}

namespace PlayerPreferences {

bool HasKey(const std::string& key) { return Store::Instance().Find(key) != nullptr; }
int GetInt(const std::string& key, int defaultValue) { return Get(key, defaultValue); }
float GetFloat(const std::string& key, float defaultValue) { return Get(key, defaultValue); }
std::string GetString(const std::string& key, std::string_view defaultValue) {
    return Get(key, std::string(defaultValue));
}
void SetInt(const std::string& key, int value) { Store::Instance().Set(key, value); }
void SetFloat(const std::string& key, float value) {
    // The file could not hold it, nor anything else from then on.
    if (!std::isfinite(value)) throw ArgumentException("The preference " + key + " must be a finite number.");
    Store::Instance().Set(key, value);
}
// Mended before it is stored, so this run reads the same text as the next. Keys are mended only on
// their way into the file.
void SetString(const std::string& key, std::string_view value) { Store::Instance().Set(key, WholeCharacters(value)); }
void DeleteKey(const std::string& key) { Store::Instance().Remove(key); }
void DeleteAll() { Store::Instance().Clear(); }
void Save() { Store::Instance().Save(); }

}

}
