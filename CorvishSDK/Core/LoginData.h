#pragma once

#include <string>

#include "CorvishSDK/Core/DevicePrefsObfuscate.h"
#include "CorvishSDK/Core/LinkStatus.h"
#include "CorvishSDK/Core/LoginSession.h"
#include "Engine/Core/Event.h"

namespace Nimb::CorvishSDK {

// What the next start needs to log in by itself. Each environment keeps its own.
struct PlatformStorage {
    PlatformStorage();

    void Set(std::string_view mid, std::string_view refreshToken, bool isGuest) const;
    void Delete() const;

    DevicePrefsObfuscateValue::String LastLoggedInMidForLogin;
    DevicePrefsObfuscateValue::String RefreshToken;
    DevicePrefsObfuscateValue::Int IsGuest;
};

// Who is logged in. Only the login manager changes it.
namespace LoginData {

bool IsLoggedIn();
const CorvishSDK::LinkStatus& LinkStatus();
LoginSession& Session();
LoginSession& ConflictSession();
const PlatformStorage& GetPlatformStorage();
// The id of the last account on this device. It stays after a logout.
std::string LastLoggedInMidOnlyForReference();

void SetLoggedIn(const CorvishSDK::LinkStatus& linkStatus, const std::string& mid);
void SetLoggedOut();
// An empty id changes nothing.
void SetLastLoggedInMidOnlyForReference(const std::string& mid);
bool CheckAccessTokenIsExpired();

}

// The installation's own id, which stays the same whoever logs in.
namespace AnonymousId {

// Before the first login was prepared there is none, and events carry an empty text.
void Prepare();
bool IsPrepared();
std::string ToString();

}

// The id by which the account service knows this device.
namespace DeviceId {

std::string Get();
void Set(const std::string& id);

}

namespace LoginEventHandler {

// Whenever settings and test groups of an account no longer hold.
Event<>& ABTestSessionExpired();

}

}
