/*
 * Holds who is logged in as one shared state, and keeps in the device's preferences what has to
 * outlast the program. Login and logout change the shared state, while the platform storage is
 * written and deleted through its own methods. The keys of that storage and of the last account
 * end in the name of the environment. The anonymous id and the device id have one key for all
 * environments and are made at random when none can be read.
 */
#include "CorvishSDK/Core/LoginData.h"

#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Guid.h"

namespace Nimb::CorvishSDK {

namespace {

// In production "IsGuest" gets the name of that environment at its end. The key is fixed once the
// value that holds it is built, so a later change of environment does not move it.
std::string OfEnvironment(const char* key) { return key + EnumName(QuintarelConfig::GetEnvironment()); }

struct LoginState {
    bool IsLoggedIn = false;
    CorvishSDK::LinkStatus LinkStatus;
    LoginSession Session, ConflictSession;
    PlatformStorage Storage;
    DevicePrefsObfuscateValue::String LastMid{OfEnvironment("zDgNID7XpMrwPsiT")};
    std::string AnonymousId;
    Event<> ABTestSessionExpired;
};

constexpr const char* deviceIdKey = "rsKjDGvIHVpF6qm80REJ";
constexpr const char* anonymousIdKey = "quintarel_cloud_key_anonymous_id";

// A text that cannot be read any more counts as none.
std::string KeptOrNewId(const char* key) {
    std::string id;
    try {
        id = DevicePrefsObfuscate::GetString(key);
    } catch (const FormatException&) {
    }
    // A missing id and an unreadable one both end here. The new one is stored at once, over the
    // unreadable one, so that the next call finds it.
    if (id.empty()) {
        id = Guid::New().ToString();
        DevicePrefsObfuscate::SetString(key, id);
    }
    return id;
}

}

PlatformStorage::PlatformStorage()
    : LastLoggedInMidForLogin(OfEnvironment("LastLoggedInMidForLogin")),
      RefreshToken(OfEnvironment("RefreshToken")),
      IsGuest(OfEnvironment("IsGuest")) {}

void PlatformStorage::Set(std::string_view mid, std::string_view refreshToken, bool isGuest) const {
    LastLoggedInMidForLogin.Set(mid);
    RefreshToken.Set(refreshToken);
    IsGuest.Set(isGuest ? 1 : 0);
}

void PlatformStorage::Delete() const {
    LastLoggedInMidForLogin.Delete();
    RefreshToken.Delete();
    IsGuest.Delete();
}

namespace LoginData {

bool IsLoggedIn() { return State<LoginState>().IsLoggedIn; }
const CorvishSDK::LinkStatus& LinkStatus() { return State<LoginState>().LinkStatus; }
LoginSession& Session() { return State<LoginState>().Session; }
LoginSession& ConflictSession() { return State<LoginState>().ConflictSession; }
const PlatformStorage& GetPlatformStorage() { return State<LoginState>().Storage; }
std::string LastLoggedInMidOnlyForReference() { return State<LoginState>().LastMid.GetOrDefault(); }

void SetLoggedIn(const CorvishSDK::LinkStatus& linkStatus, const std::string& mid) {
    SetLastLoggedInMidOnlyForReference(mid);
    State<LoginState>().IsLoggedIn = true;
    State<LoginState>().LinkStatus = linkStatus;
}

void SetLoggedOut() {
    State<LoginState>().IsLoggedIn = false;
    State<LoginState>().LinkStatus = {};
    // The conflict session and the platform storage stay as they are. Whoever wants no login by
    // itself at the next start has to delete the storage as well.
    Session().Clear();
}

void SetLastLoggedInMidOnlyForReference(const std::string& mid) {
    if (!mid.empty()) State<LoginState>().LastMid.Set(mid);
}

// A session that was not set yet has the moment of its making as its end, so it counts as expired
// as soon as the clock moves on.
bool CheckAccessTokenIsExpired() { return Session().IsExpired(); }

}

namespace AnonymousId {

void Prepare() {
    std::string& cached = State<LoginState>().AnonymousId;
    // Kept in memory, so that ToString need not read the preferences. A second call changes
    // nothing.
    if (cached.empty()) cached = KeptOrNewId(anonymousIdKey);
}
bool IsPrepared() { return !ToString().empty(); }
std::string ToString() { return State<LoginState>().AnonymousId; }

}

namespace DeviceId {

// Read from the preferences at each call, so there is no copy in memory that Set would have to
// renew.
std::string Get() { return KeptOrNewId(deviceIdKey); }
void Set(const std::string& id) { DevicePrefsObfuscate::SetString(deviceIdKey, id); }

}

namespace LoginEventHandler {

Event<>& ABTestSessionExpired() { return State<LoginState>().ABTestSessionExpired; }

}

}
