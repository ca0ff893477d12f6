#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/NativePanel.h"
#include "Engine/Native/NativeTexts.h"
#include "Engine/Native/Web/PageBridge.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Engine {

namespace {

// All of an address that may be shown. The rest may hold a player's secrets.
std::string HostOf(const std::string& url) {
    const std::size_t scheme = url.find("://");
    if (scheme == std::string::npos) return "";
    const std::size_t start = scheme + 3;
    return url.substr(start, url.find_first_of("/?#", start) - start);
}

// Shows pages in the player's browser, which a window over the game offers to open. Pages that get the game's cookies
// can speak with it there. Of others it hears only that they are loaded, and that the player is done with them.
class CorvishWebViewPlugin : public NativeObject {
public:
    CorvishWebViewPlugin() {
        Method("Init", &CorvishWebViewPlugin::Init);
        Method("SetMargins", &CorvishWebViewPlugin::SetMargins);
        Method("SetVisibility", &CorvishWebViewPlugin::SetVisibility);
        Method("LoadURL", &CorvishWebViewPlugin::LoadUrl);
        Method("LoadHTML", &CorvishWebViewPlugin::LoadHtml);
        Method("EvaluateJS", &CorvishWebViewPlugin::EvaluateJs);
        Method("GoBack", &CorvishWebViewPlugin::GoBack);
        Method("Reload", &CorvishWebViewPlugin::Reload);
        Method("AddCustomHeader", &CorvishWebViewPlugin::AddCustomHeader);
        Method("Destroy", &CorvishWebViewPlugin::Destroy);
        Field("canGoBack", &CorvishWebViewPlugin::_canGoBack);
    }
    ~CorvishWebViewPlugin() override { Destroy(); }

private:
    void Init(const std::string& receiver, bool, const std::string&, const std::string&) { _receiver = receiver; }
    void SetMargins(int, int, int, int) {}
    void EvaluateJs(const std::string& script) {
        if (_bridge) _bridge->Evaluate(script);
    }
    void GoBack() {}
    void AddCustomHeader(const std::string& name, const std::string& value) {
        if (name == "Cookie") _cookies = value;
    }

    void LoadUrl(const std::string& url) {
        _bridge.reset();
        if (!_cookies.empty()) {
            const auto hear = [receiver = _receiver](const std::string& message) {
                Native::SendMessage(receiver, "CallFromJS", message);
            };
            RunLogged([&] { _bridge = std::make_unique<PageBridge>(url, _cookies, hear); });
        }
        _open = [address = _bridge ? _bridge->Address() : url] { OpenUrl(address); };
        Offer(HostOf(url));
        _address = url;
        Reload();
    }
    void LoadHtml(const std::string& html, const std::string& baseUrl) {
        _open = [html] {
            const std::filesystem::path file = Paths::TemporaryCache() / "Page.html";
            ReplaceFile(file, html);
            OpenFile(file);
        };
        Offer("");
        _address = baseUrl;
        Reload();
    }
    void Reload() {
        constexpr const char* found = "200";
        Native::SendMessage(_receiver, "CallOnResponse", found);
        Native::SendMessage(_receiver, "CallOnLoaded", _address);
    }

    void SetVisibility(bool isVisible) {
        _isVisible = isVisible;
        if (_panel) _panel->Owner().SetActive(isVisible);
    }
    void Offer(const std::string& host) {
        ClosePanel();
        _panel = NativePanel::Open(
            NativeText("Page.Title", "Web page"),
            Join("\n", {NativeText("Page.Message", "It opens in your browser."), host}),
            {{NativeText("Page.Open", "Open in the browser"), _open, NativePanel::Then::StayOpen},
             {NativeText("Close", "Close"), [receiver = _receiver] { Native::SendMessage(receiver, "CallOnClose"); }}});
        SetVisibility(_isVisible);
    }
    void ClosePanel() {
        if (_panel) _panel->Close();
    }
    void Destroy() {
        ClosePanel();
        _bridge.reset();
    }

    std::string _receiver;
    std::string _address;
    std::string _cookies;
    std::unique_ptr<PageBridge> _bridge;
    std::function<void()> _open;
    Handle<NativePanel> _panel;
    bool _isVisible = false;
    bool _canGoBack = false;
};

const RegisterNativeClass<CorvishWebViewPlugin> registeredCorvishWebViewPlugin(
    "net.gree.corvishwebview.CorvishWebViewPlugin");

}

}
