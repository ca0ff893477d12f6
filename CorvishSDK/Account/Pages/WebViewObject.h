#pragma once

#include <functional>
#include <string>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Account/Pages/WebView.h"
#include "Engine/Objects/Component.h"

namespace Nimb::CorvishSDK {

// Speaks to the device's web view, which answers to this object by its name.
class WebViewObject : public Component {
public:
    static constexpr const char* ObjectName = "WebViewObject";

    using Hear = std::function<void(const std::string&)>;
    Hear OnJS, OnError, OnResponse, OnLoaded, OnClosed;

    void Init(const std::string& type);
    void SetMargins(const Margin& margin);
    void SetVisibility(bool isVisible);
    void LoadURL(const std::string& url);
    void LoadHTML(const std::string& html);
    void EvaluateJS(const std::string& code);
    void AddCustomHeader(const std::string& name, const std::string& value);
    bool CanGoBack();
    void GoBack();
    void Reload();

    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<WebViewObject>& record);

private:
    void HandlePause(bool isPaused);
    void CallFromJS(std::string message) { OnJS(message); }
    void CallOnError(std::string error) { OnError(error); }
    void CallOnResponse(std::string status) { OnResponse(status); }
    void CallOnLoaded(std::string address) { OnLoaded(address); }
    void CallOnClose(std::string text) { OnClosed(text); }

    NativeReference _webView;
    bool _isVisible = false;
    // The device shows nothing that is asked for too soon after it comes back.
    double _showAgainAt = 0;
    Subscription _pause;
};

}
