/*
 * Registers native classes under fixed names and answers their sign-in calls by sending a cancel
 * message to a named scene object, with no state kept between calls.
 */
#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"

// Sign-ins whose pages hand their answer to an app on a phone. A desktop cannot take it, so they end as if the player
// had left the page.
namespace Nimb::Engine {

namespace {

class GoogleSignInHelper : public NativeObject {
public:
    GoogleSignInHelper() {
        Method("Init", &GoogleSignInHelper::Init);
        Method("SignIn", &GoogleSignInHelper::SignIn);
        Method("SignOut", &GoogleSignInHelper::SignOut);
    }

private:
    // Sends nothing back, so a caller must not wait for an answer; SignOut is the same.
    void Init(const std::string&) {}
    void SignIn() {
        constexpr const char* cancelled = "12501";
        // This answer goes to the common host object, whereas the other two classes send theirs to
        // objects that bear their own names.
        Native::SendMessage(Native::HostObject, "OnGoogleLoginCancel", cancelled);
    }
    void SignOut() {}
};

constexpr const char* cancelledByPlayer = "1";

class AppleSignIn : public NativeObject {
public:
    AppleSignIn() { Method("Open", &AppleSignIn::Open); }

private:
    void Open(const std::string&) { Native::SendMessage("[CorvishSDK]AppleSignIn", "onCancel", cancelledByPlayer); }
};

class SteamSignIn : public NativeObject {
public:
    SteamSignIn() { Method("Open", &SteamSignIn::Open); }

private:
    void Open(const std::string&, const std::string&) {
        Native::SendMessage("[CorvishSDK]SteamSignIn", "onCancel", cancelledByPlayer);
    }
};

// These objects register the classes during static initialization, so no other code has to call
// anything here.
const RegisterNativeClass<GoogleSignInHelper> registeredGoogleSignInHelper(
    "com.quintarel.plugin.googlesignin.GoogleSignInHelper");
const RegisterNativeClass<AppleSignIn> registeredAppleSignIn("com.quintarel.plugin.applesignin.AppleSignIn");
const RegisterNativeClass<SteamSignIn> registeredSteamSignIn("com.quintarel.plugin.steamsignin.SteamSignIn");

}

}
