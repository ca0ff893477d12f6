/*
 * Opens the device's own window for picking a login and carries the pick back into the SDK. Open
 * stores both callbacks in the shared Gate, makes sure that a named receiver object exists, and
 * then calls the native side. The device later calls the receiver's operations, which start the
 * matching login and tell the opener whether a choice was made or cancelled. The login's outcome
 * reaches the other callback on its own, possibly much later.
 */
#include "CorvishSDK/Account/Pages/SocialAuth.h"

#include "CorvishSDK/Account/Login/IdpStatus.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Pages/CorvishLogin.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::CorvishSDK::SocialAuth {

namespace {

constexpr const char* receiverName = "[CorvishSDK]SocialAuth";

struct Gate {
    OnLoginResponse Callback;
    std::function<void(Choice)> Chosen;
};

NativeObject& NativeGate() { return Native::Class("com.quintarel.plugin.socialauth.SocialAuth"); }

void Login(LoginPlatform platform, const std::string& email) {
    PregameTimer::Resume();
    Reports::Track("tryLogin", {{"platform", ToCamelCase(platform)}});
    // Takes a copy, as the login may outlast this Gate: the next Open overwrites it.
    const OnLoginResponse callback = State<Gate>().Callback;
    // The maker's own login goes on in a web page that gets the typed address. The other platforms
    // go straight to the LoginManager.
    if (platform == LoginPlatform::Corvish) {
        CorvishLogin::Login(callback, platform, {.email = email, .token = ""});
    } else {
        LoginManager::Login(platform, callback);
    }
}

void Tell(Choice choice) {
    // Copies the function before calling it, so that it may open the gate again and replace the
    // Gate it came from.
    if (const auto chosen = State<Gate>().Chosen) chosen(choice);
}

// The device finds it by the name of its object.
class SocialAuthNativeReceiver : public Component {
public:
    static void Describe(ComponentRecord<SocialAuthNativeReceiver>& record) {
        using Receiver = SocialAuthNativeReceiver;
        // The texts are the names by which the device calls in, so they have to match the native
        // plugin letter by letter.
        record.Operation("onAuthByGoogle", &Receiver::Choose<LoginPlatform::Google>);
        record.Operation("onAuthByGpgs", &Receiver::Choose<LoginPlatform::GooglePlay>);
        record.Operation("onAuthByApple", &Receiver::Choose<LoginPlatform::Apple>);
        record.Operation("onAuthByFacebook", &Receiver::Choose<LoginPlatform::Facebook>);
        record.Operation("onAuthBySteam", &Receiver::Choose<LoginPlatform::Steam>);
        record.Operation("onAuthByGuest", &Receiver::Choose<LoginPlatform::Guest>);
        record.Operation("onAuthByEmail", &Receiver::ChooseEmail);
        record.Operation("onCancel", &Receiver::Cancel);
        record.Operation("destroy", &Receiver::End);
    }

private:
    template <LoginPlatform Platform>
    void Choose() {
        Login(Platform, "");
        Tell(Choice::Made);
    }
    void ChooseEmail(std::string email) {
        Login(LoginPlatform::Corvish, email);
        Tell(Choice::Made);
    }
    void Cancel() { Tell(Choice::Cancelled); }
    // The object goes away with its window, and PrepareReceiver makes a new one at the next Open.
    void End() { Destroy(&Owner()); }
};

void PrepareReceiver() {
    if (Scenes::FindObject(receiverName)) return;
    // Keeps the receiver through a change of scene, or the device's call would find no object.
    Scenes::Keep(SceneObject::Create<SocialAuthNativeReceiver>(receiverName).Owner());
}

}

void Open(OnLoginResponse callback, std::function<void(Choice)> chosen) {
    // Has to come before the native calls, since the receiver reads the callbacks from here.
    State<Gate>() = {std::move(callback), std::move(chosen)};
    PrepareReceiver();
    PrevAccountInfo::GetPrevAccountInfo([](const std::string& loginType, const std::string& email) {
        if (!loginType.empty()) NativeGate().Call("SetPrevAccountInfo", loginType, CheckEmailLength(email));
    });
    NativeGate().Call("Open", GetISOCode(GameLanguageManager::CurrentLanguage()),
                      Replace(IdpStatus::GetDisableIdpListString(), "corvish", "email"));
}

std::string CheckEmailLength(const std::string& email) {
    constexpr std::size_t longest = 30;
    constexpr std::size_t longestName = 12;
    const std::size_t at = email.find('@');
    if (email.size() <= longest || at == std::string::npos) return email;
    std::string name = email.substr(0, at);
    std::string domain = email.substr(at + 1);
    if (name.size() > longestName) name = name.substr(0, longestName) + "...";
    const std::size_t length = name.size() + 1 + domain.size();
    // Cuts three characters more than the excess to make room for the dots. A name of 20 and a
    // domain of 16 make 37 with the sign between them. The name becomes 12 + 3 = 15, which leaves
    // 32, so the domain loses 2 + 3 and ends as 11 + 3 = 14: 30 in all.
    if (length > longest && domain.size() > length - longest) {
        domain = domain.substr(0, domain.size() - std::min(domain.size(), length - longest + 3)) + "...";
    }
    return name + "@" + domain;
}

}
