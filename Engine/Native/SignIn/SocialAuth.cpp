#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/NativePanel.h"

namespace Nimb::Engine {

namespace {

// Where the player picks a way to log in. On a desktop there is one.
class SocialAuth : public NativeObject {
public:
    SocialAuth() {
        Method("Open", &SocialAuth::Open);
        Method("SetPrevAccountInfo", &SocialAuth::SetPrevAccountInfo);
    }

private:
    void Open(const std::string&, const std::string&) {
        if (_panel) _panel->Close();
        _panel = NativePanel::Open(
            "Log in", "On this device you can play as a guest.",
            {{"Play as a guest", [] { Answer("onAuthByGuest"); }}, {"Cancel", [] { Answer("onCancel"); }}});
    }
    void SetPrevAccountInfo(const std::string&, const std::string&) {}

    static void Answer(const char* message) { Native::SendMessage("[CorvishSDK]SocialAuth", message); }

    Handle<NativePanel> _panel;
};

const RegisterNativeClass<SocialAuth> registeredSocialAuth("com.quintarel.plugin.socialauth.SocialAuth");

}

}
