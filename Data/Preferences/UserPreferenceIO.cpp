/*
 * Keeps texts in the player preferences under an account prefix followed by the key. The installer
 * registers the known keys right after the object is instantiated, and saving and loading look a
 * key up in that list before they touch the store. Clearing walks the same list.
 */
#include "Data/Preferences/UserPreferenceIO.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/AccountPreferences.h"
#include "Engine/Injection/Container.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Data {

namespace {
constexpr DebugLogger userPreferenceIOLogger{"UserPreferenceIO"};
}

UserPreferenceIO::UserPreferenceIO(Named<Mid, "PlayerMid"> mid) : _prefix(AccountPreferences::GetPrefix(*mid)) {}

void UserPreferenceIO::Clear() {
    // The list itself stays, so values can be saved under the same keys afterwards.
    for (const std::string& key : _preferenceKeys) PlayerPreferences::DeleteKey(CreateKey(key));
}

void UserPreferenceIO::SaveText(const std::string& key, std::string_view text) {
    if (CheckPreferenceKey(key)) PlayerPreferences::SetString(CreateKey(key), text);
}

std::string UserPreferenceIO::LoadText(const std::string& key) const {
    return CheckPreferenceKey(key) ? PlayerPreferences::GetString(CreateKey(key)) : "";
}

bool UserPreferenceIO::CheckPreferenceKey(const std::string& key) const {
    // The list holds bare keys, so the search has to run before CreateKey puts the prefix in
    // front.
    if (std::ranges::find(_preferenceKeys, key) != _preferenceKeys.end()) return true;
    userPreferenceIOLogger.Error(key + " 등록되지 않은 키입니다.");
    return false;
}

void UserPreferenceIOInstaller::InstallBindings(Container& container) {
    container.BindInterfacesSingle<UserPreferenceIO>().OnInstantiated<UserPreferenceIO>(
        [](UserPreferenceIO& io) { RegisterPreferenceTypes(io); });
}

void UserPreferenceIOInstaller::RegisterPreferenceTypes(IUserPreferenceIO& io) {
    io.RegisterPreferenceKey("LastUIMissionOpenLocalGameDate");
}

}
