#pragma once

#include <functional>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"
#include "Engine/Core/Event.h"

namespace Nimb::CorvishSDK {

enum class OpenMode {
    General,
    CrossGamePromotion,
    Notice,
    PopupNotice,
    Login,
    AppleJS,
    Register,
    Account,
    AccountGuest,
    AccountV2,
    LoginTry,
};

// The look of the frame around the page.
enum class UIMode { CorvishLogin, Promotion };

// In pixels of the screen.
struct Margin {
    int left = 0, top = 0, right = 0, bottom = 0;
};

enum class ClosedBy { Page, Player };

// Pages of the web over the game, one at a time.
namespace WebView {

struct Page {
    std::string UrlOrHtml;
    CorvishSDK::UIMode UIMode = UIMode::Promotion;
    OpenMode Mode = OpenMode::General;
    // Messages of the page. Only pages of the maker reach it with more than words.
    std::function<void(const std::string& message)> OnJS = nullptr;
    std::function<void(const std::string& error)> OnError = nullptr;
    std::function<void(const std::string& address)> OnLoaded = nullptr;
    std::function<void(ClosedBy)> OnClose = nullptr;
    bool IsVisible = true;
    CorvishSDK::Margin Margin = {};
};

// False when there is nothing to show or another page is open. Then nobody is called.
bool Open(Page page);
bool IsOpen();
void Close(ClosedBy closedBy);
void EvaluateJS(const std::string& code);
void SetVisibility(bool isVisible);
void SetMargin(const Margin& margin);
bool CanGoBack();
void GoBack();
void Reload();
// The pages of the maker get it, until this page closes.
void AddCookie(const std::string& name, const std::string& value);

// For modes that have no address of their own, the given one.
std::string GetUrl(OpenMode mode, const std::string& defaultUrl = {});
// The values are escaped here.
std::string GetUrlWithParams(OpenMode mode, const std::vector<std::pair<std::string, std::string>>& parameters);

Event<>& OnOpenCallback();
Event<>& OnCloseCallback();

}

}
