#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Types/JsonConvertWrap.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Preferences/Fwd.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"

namespace Nimb::Data {

// Values of an account as JSON, each under a key that was registered before. Deprecated: new values belong into the
// PreferenceCollection.
struct IUserPreferenceIO {
    virtual ~IUserPreferenceIO() = default;

    // A key that is not registered is logged; then nothing is saved, and what is loaded is the default value.
    template <class T>
    void Save(const std::string& key, const T& value) {
        SaveText(key, JsonConvertWrap::Serialize(value));
    }
    // Throws a JsonException when the text holds no T.
    template <class T>
    T Load(const std::string& key) const {
        const std::string text = LoadText(key);
        return text.empty() ? T() : JsonConvertWrap::Deserialize<T>(text);
    }
    virtual void RegisterPreferenceKey(std::string key) = 0;

protected:
    virtual void SaveText(const std::string& key, std::string_view text) = 0;
    virtual std::string LoadText(const std::string& key) const = 0;
};

class UserPreferenceIO : public Object, public IUserPreferenceIO {
public:
    using Interfaces = Types<IUserPreferenceIO>;

    explicit UserPreferenceIO(Named<Mid, "PlayerMid"> mid);

    void RegisterPreferenceKey(std::string key) override { _preferenceKeys.push_back(std::move(key)); }
    // Deletes what is saved under the registered keys.
    void Clear();

protected:
    void SaveText(const std::string& key, std::string_view text) override;
    std::string LoadText(const std::string& key) const override;

private:
    bool CheckPreferenceKey(const std::string& key) const;
    std::string CreateKey(const std::string& key) const { return _prefix + key; }

    std::string _prefix;
    std::vector<std::string> _preferenceKeys;
};

namespace UserPreferenceIOInstaller {

void InstallBindings(Container& container);
void RegisterPreferenceTypes(IUserPreferenceIO& io);

}

}
