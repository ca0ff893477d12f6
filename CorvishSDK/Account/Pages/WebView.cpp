/*
 * Runs the one web view that the SDK's pages share. Open stores the page in the shared OpenPage
 * state, creates the native view, connects its callbacks, sends cookies and loads. From then on
 * the view's events arrive in HandleMessage and HandleLoaded, which obey the page's commands,
 * renew a token that has run out and pass events on to the page's own callbacks. Close tears the
 * view down and tells the page's owner. Apart from General pages, cookies and requests depend on
 * whether the current address belongs to the maker.
 */
#include "CorvishSDK/Account/Pages/WebView.h"

#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Pages/WebViewObject.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Core/ResponseCode.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/UrlText.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::CorvishSDK::WebView {

namespace {

using Cookies = Dictionary<std::string, std::string>;

// One page at a time. Object tells whether a view is open, while the two events stay in place from
// one page to the next so that listeners need to subscribe just once.
struct OpenPage {
    Handle<WebViewObject> Object;
    WebView::Page Page;
    // Where the view is now.
    std::string Address;
    // The status of the last response, or 0 when none has come or it could not be read.
    int StatusCode = 0;
    double OpenedAt = 0;
    Cookies ExtraCookies;
    RoutineHandle TokenReload;
    Event<> OnOpen, OnClose;
};

OpenPage& Current() { return State<OpenPage>(); }

bool IsHtml(const std::string& text) { return EqualsIgnoreCase(text.substr(0, 5), "<html"); }
bool IsJsonObject(const std::string& message) { return message.starts_with('{') && message.ends_with('}'); }

// Other pages may not act for the player, however the view got there.
bool IsOfMaker(const std::string& address) {
    const std::string& base = ServerEndPoint::Ingame();
    // Asks for a slash after the base, so that a longer host name that merely begins like the base
    // doesn't match. An empty base matches nothing, or else any address with a leading slash would
    // pass.
    return !base.empty() && (address == base || address.starts_with(base + "/"));
}

// For logs and reports: the query of an account page can hold a token and an email address. Text
// that doesn't start with http comes back whole.
std::string WithoutQuery(const std::string& address) {
    return address.starts_with("http") ? address.substr(0, address.find_first_of("?#")) : address;
}

void SendCookies() {
    const auto& current = Current();
    // The access token is among the cookies, so they go neither to General pages nor to an address
    // outside the maker's. Address must be up to date before this is called.
    if (!current.Object || current.Page.Mode == OpenMode::General || !IsOfMaker(current.Address)) return;
    Cookies cookies;
    if (LoginData::IsLoggedIn()) cookies.Set("trelm_access_token", LoginData::Session().TrelmAccessToken());
    cookies.Set("bundle_id", ApplicationInfo::BundleId());
    cookies.Set("api_key", QuintarelConfig::Get().apiKey);
    cookies.Set("sdk", "true");
    cookies.Set("lang", GetISOCode(GameLanguageManager::CurrentLanguage()));
    cookies.Set("platform", DevicePlatform::String);
    cookies.Set("sdk_version", Version::String);
    std::vector<std::string> pairs;
    // The extra cookies come last and don't replace one of the same name: both pairs then stand in
    // the header.
    for (const Cookies& some : {cookies, current.ExtraCookies}) {
        for (const auto& [name, value] : some) {
            if (!name.empty() && !value.empty()) pairs.push_back(name + "=" + value);
        }
    }
    current.Object->AddCustomHeader("Cookie", Join(";", pairs));
}

// The page writes the address as it would be typed.
std::string EscapeQueryValues(const std::string& url) {
    const std::size_t query = url.find('?');
    if (query == std::string::npos) return url;
    std::vector<std::string> pairs = Split(url.substr(query + 1), '&');
    for (std::string& pair : pairs) {
        // Without an equals sign, find gives npos, and adding 1 wraps it to 0, which marks a pair
        // to leave alone. In "q=a b" the value starts at 2, so just "a b" is escaped. Any further
        // equals sign belongs to the value.
        const std::size_t value = pair.find('=') + 1;
        if (value > 0) pair = pair.substr(0, value) + EscapeUrlText(pair.substr(value));
    }
    return url.substr(0, query + 1) + Join("&", pairs);
}

void HandleMessage(const std::string& message) {
    const bool isObject = IsJsonObject(message);
    // Objects are requests whose payload may hold account data, so the log shows just a
    // placeholder for them.
    Log::LF("CallFromJS[{0}]", isObject ? "{...}" : message);
    const OpenMode mode = Current().Page.Mode;
    if (isObject && mode != OpenMode::General && !IsOfMaker(Current().Address)) {
        return Log::W("WebView: A page of somebody else wants to act for the player: " +
                      WithoutQuery(Current().Address));
    }
    // Closing forgets it.
    const auto onJS = Current().Page.OnJS;
    // Plain text is a command with an optional argument after the first colon. "close:cancel"
    // closes as the player, a bare "close" as the page, and "open:" with an address hands that
    // address to OpenUrl.
    if (mode != OpenMode::General && !isObject) {
        const std::size_t colon = message.find(':');
        const std::string command = message.substr(0, colon);
        const std::string argument = colon == std::string::npos ? "" : message.substr(colon + 1);
        if (command == "close") Close(argument == "cancel" ? ClosedBy::Player : ClosedBy::Page);
        if (command == "open" && !argument.empty()) OpenUrl(EscapeQueryValues(argument));
    }
    // The page's owner also hears the commands handled above, even the one that has just closed
    // the view.
    if (onJS) onJS(message);
}

// The page was refused because its token has run out.
Routine ReloadWithNewToken() {
    // Spaces out the attempts, since a page that is refused again starts this routine anew.
    co_yield RoutineWait::RealSeconds(1);
    LoginManager::RequestRefreshAccessToken([](ResponseCode code) {
        // The new token must be in the header before the page loads again. A failed refresh still
        // reloads, with the old cookies.
        if (IsSuccess(code)) SendCookies();
        Reload();
    });
}

void HandleLoaded(const std::string& address) {
    constexpr int forbidden = 403;
    auto& current = Current();
    // Follows the view when it moves to another page, as the checks in SendCookies and
    // HandleMessage rely on this address.
    if (!address.empty()) current.Address = address;
    Log::LF("CallOnLoaded[{0}] {1}", WithoutQuery(address), current.StatusCode);
    Reports::Track("webviewProcessingTime", {{"url", WithoutQuery(current.Page.UrlOrHtml)},
                                             {"pageLoadTime", static_cast<float>(Time::RealNow() - current.OpenedAt)}});
    QuintarelGameObject* host = QuintarelGameObject::Instance();
    if (host && current.Page.Mode != OpenMode::General && current.StatusCode == forbidden) {
        // Stops a reload that is still waiting, so that two refusals in a row don't lead to two.
        current.TokenReload.Stop();
        current.TokenReload = host->StartRoutine(ReloadWithNewToken());
    }
    // Called for a refused page too. The copy lets the callback close the view, which clears Page.
    if (const auto onLoaded = current.Page.OnLoaded) onLoaded(address);
}

void ConnectCallbacks(WebViewObject& object) {
    object.OnJS = HandleMessage;
    object.OnError = [](const std::string& error) {
        Log::LF("CallOnError[{0}]", error);
        if (const auto onError = Current().Page.OnError) onError(error);
    };
    object.OnResponse = [](const std::string& status) {
        Log::LF("CallOnResponse[{0}]", status);
        Current().StatusCode = ParseInt(status).value_or(0);
    };
    object.OnLoaded = HandleLoaded;
    object.OnClosed = [](const std::string&) { Close(ClosedBy::Player); };
}

std::string PictureHtml(const std::string& address) {
    // An apostrophe in the address would end the src attribute early, so it is written as %27.
    return "<html><head><style>img{max-width:1280px;height:auto !important;width:auto !important;};</style></head>"
           "<body style='margin:0; padding:0;'><img src='" +
           Replace(address, "'", "%27") + "'></body></html>";
}

// For a PopupNotice the text is the address of a picture, which gets a small page around it.
// Otherwise it is HTML or an address, told apart by its first five characters.
void Load(WebViewObject& object, const Page& page) {
    if (page.Mode == OpenMode::PopupNotice) return object.LoadHTML(PictureHtml(page.UrlOrHtml));
    IsHtml(page.UrlOrHtml) ? object.LoadHTML(page.UrlOrHtml) : object.LoadURL(page.UrlOrHtml);
}

}

// False means that nothing was opened and that none of the page's callbacks will run, so the
// caller has to deal with the end itself.
bool Open(Page page) {
    auto& current = Current();
    if (page.UrlOrHtml.empty() || current.Object) {
        Log::W(current.Object ? "WebView is already opened." : "WebView.Open() url or HTML is empty.");
        return false;
    }
    current.OpenedAt = Time::RealNow();
    // A 403 left over from the last page would otherwise set off a token reload for this one.
    current.StatusCode = 0;
    // HTML has no address of its own, so it doesn't count as the maker's until a load reports one.
    current.Address = IsHtml(page.UrlOrHtml) ? "" : page.UrlOrHtml;
    current.Page = std::move(page);
    // Listeners run before the view exists: IsOpen still says false to them.
    current.OnOpen();

    auto& object = SceneObject::Create<WebViewObject>(WebViewObject::ObjectName);
    // Some pages stay open while the game starts anew.
    Scenes::Keep(object.Owner());
    current.Object = &object;
    ConnectCallbacks(object);
    object.Init(EnumName(current.Page.UIMode));
    object.SetMargins(current.Page.Margin);
    object.SetVisibility(current.Page.IsVisible);
    // Needs Object and Address from above, and has to come before Load so that the first request
    // already carries the cookies.
    SendCookies();
    Load(object, current.Page);
    return true;
}

bool IsOpen() { return static_cast<bool>(Current().Object); }

void Close(ClosedBy closedBy) {
    auto& current = Current();
    // Done even when no view is open, so cookies meant for a page that never opened don't reach a
    // later one.
    current.ExtraCookies.Clear();
    if (!current.Object) return;
    WebViewObject& object = *current.Object;
    // Cleared before the destruction, so that a closing event from the view finds nothing open and
    // returns above.
    current.Object = nullptr;
    DestroyImmediate(&object.Owner());
    current.TokenReload.Stop();
    // Empties Page before the callback runs, so the callback may open a new page without having it
    // wiped afterwards.
    const auto onClose = std::exchange(current.Page, {}).OnClose;
    if (onClose) onClose(closedBy);
    current.OnClose();
}

void EvaluateJS(const std::string& code) {
    if (!Current().Object) return;
    // Leaves out the code, which may hold the token of a sign-in.
    Log::L("WebView EvaluateJS: ");
    Current().Object->EvaluateJS(code);
}
void SetVisibility(bool isVisible) {
    if (Current().Object) Current().Object->SetVisibility(isVisible);
}
void SetMargin(const Margin& margin) {
    if (Current().Object) Current().Object->SetMargins(margin);
}
bool CanGoBack() { return Current().Object && Current().Object->CanGoBack(); }
void GoBack() {
    if (Current().Object) Current().Object->GoBack();
}
void Reload() {
    if (!Current().Object) return;
    // Forgets the old status, so that a 403 isn't counted again for the new load.
    Current().StatusCode = 0;
    Current().Object->Reload();
}
// Takes effect the next time cookies are sent, which is at Open or after a token refresh, and
// lasts until Close. Add it before opening the page.
void AddCookie(const std::string& name, const std::string& value) { Current().ExtraCookies.Set(name, value); }

std::string GetUrl(OpenMode mode, const std::string& defaultUrl) {
    const std::string& base = ServerEndPoint::Ingame();
    switch (mode) {
        case OpenMode::CrossGamePromotion: return base + "/membership";
        case OpenMode::Notice: return base + "/notices/" + ApplicationInfo::Version() + "/";
        case OpenMode::Login: return base + "/auth/login";
        case OpenMode::Register: return base + "/auth/register";
        case OpenMode::AppleJS: return base + "/auth/v2/login-apple";
        case OpenMode::Account:
        case OpenMode::AccountGuest: return base + "/auth/v2/account";
        case OpenMode::LoginTry: return base + "/auth/v2/login-try";
        // Modes without an address of their own use what the caller gave. GetUrlWithParams gives
        // nothing, so it suits the modes listed above.
        default: return defaultUrl;
    }
}

std::string GetUrlWithParams(OpenMode mode, const std::vector<std::pair<std::string, std::string>>& parameters) {
    return GetUrl(mode) + "?" + JoinQuery(parameters);
}

Event<>& OnOpenCallback() { return Current().OnOpen; }
Event<>& OnCloseCallback() { return Current().OnClose; }

}
