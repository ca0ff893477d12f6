/*
 * Shows a panel with ways to log in and sends the picked one as a message to a scene object. The
 * handle of the last panel is kept, so that opening again closes the earlier one first.
 */
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/NativePanel.h"
#include "Engine/Native/NativeTexts.h"

namespace Nimb::Engine {

namespace {

// Where the player picks a way to log in. The services of phones are not among them here.
class SocialAuth : public NativeObject {
public:
    SocialAuth() {
        Method("Open", &SocialAuth::Open);
        Method("SetPrevAccountInfo", &SocialAuth::SetPrevAccountInfo);
    }

private:
    void Open(const std::string&, const std::string& hidden) {
        if (_panel) _panel->Close();
        std::vector<NativePanel::Choice> choices = {
            {NativeText("NativeLogin.Guest", "Play as a guest"), [] { Answer("onAuthByGuest"); }},
            {NativeText("NativeLogin.Email", "Log in by e-mail"), [] { Answer("onAuthByEmail"); }},
            {NativeText("Cancel", "Cancel"), [] { Answer("onCancel"); }}};
        // Erases by position, so e-mail has to stay second in the list. A hidden text such as
        // "google,email" matches; guest and cancel remain in any case.
        if (hidden.find("email") != std::string::npos) choices.erase(choices.begin() + 1);
        _panel = NativePanel::Open(
            NativeText("NativeLogin.Title", "Log in"),
            NativeText("NativeLogin.Message", "You can play as a guest, or with an account of your own."), choices);
    }
    void SetPrevAccountInfo(const std::string&, const std::string&) {}

    // Static, so the choices capture nothing and do not depend on this object.
    static void Answer(const char* message) { Native::SendMessage("[CorvishSDK]SocialAuth", message); }

    Handle<NativePanel> _panel;
};

const RegisterNativeClass<SocialAuth> registeredSocialAuth("com.quintarel.plugin.socialauth.SocialAuth");

}

}
