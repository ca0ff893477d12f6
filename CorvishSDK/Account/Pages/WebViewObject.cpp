#include "CorvishSDK/Account/Pages/WebViewObject.h"

#include "Engine/Frame/Application.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::CorvishSDK {

void WebViewObject::Init(const std::string& type) {
    _webView = Native::New("net.gree.corvishwebview.CorvishWebViewPlugin");
    _webView->Call("Init", std::string(ObjectName), false, "", type);
    _pause = Application::OnPause().Subscribe([this](bool isPaused) { HandlePause(isPaused); });
}

void WebViewObject::SetMargins(const Margin& margin) {
    _webView->Call("SetMargins", margin.left, margin.top, margin.right, margin.bottom);
}

void WebViewObject::SetVisibility(bool isVisible) {
    _isVisible = isVisible;
    _webView->Call("SetVisibility", isVisible);
}

void WebViewObject::LoadURL(const std::string& url) { _webView->Call("LoadURL", url); }
void WebViewObject::LoadHTML(const std::string& html) { _webView->Call("LoadHTML", html, ""); }
void WebViewObject::EvaluateJS(const std::string& code) { _webView->Call("EvaluateJS", code); }
void WebViewObject::AddCustomHeader(const std::string& name, const std::string& value) {
    _webView->Call("AddCustomHeader", name, value);
}
bool WebViewObject::CanGoBack() { return _webView->Get<bool>("canGoBack"); }
void WebViewObject::GoBack() { _webView->Call("GoBack"); }
void WebViewObject::Reload() { _webView->Call("Reload"); }

void WebViewObject::HandlePause(bool isPaused) {
    constexpr double restSeconds = 0.5;
    if (isPaused) _webView->Call("SetVisibility", false);
    _showAgainAt = isPaused ? 0 : Time::RealNow() + restSeconds;
}

void WebViewObject::OnUpdate() {
    if (_showAgainAt == 0 || Time::RealNow() <= _showAgainAt) return;
    _showAgainAt = 0;
    _webView->Call("SetVisibility", _isVisible);
}

void WebViewObject::OnDestroy() {
    _pause.Dispose();
    if (_webView) _webView->Call("Destroy");
    _webView = nullptr;
}

void WebViewObject::Describe(ComponentRecord<WebViewObject>& record) {
    using Self = WebViewObject;
    record.Operations<&Self::CallFromJS, &Self::CallOnError, &Self::CallOnResponse, &Self::CallOnLoaded,
                      &Self::CallOnClose>();
}

}
