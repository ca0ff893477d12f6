#include "CorvishSDK/Account/Pages/CorvishLogin.h"

#include "CorvishSDK/Account/Login/LoginDispatch.h"
#include "CorvishSDK/Account/Login/LoginHandler.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Pages/AccountPage.h"
#include "CorvishSDK/Account/Pages/PageParameters.h"
#include "CorvishSDK/Account/Pages/PagePayload.h"
#include "CorvishSDK/Account/Pages/SocialAuth.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/SignIn/SignIns.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/State.h"

namespace Nimb::CorvishSDK::CorvishLogin {

namespace {

constexpr const char* noValue = "undefined";
constexpr const char* done = "{}";

void ReportClosed(bool isLoggedIn, bool isNewAccount) {
    const AccountPage& page = AccountPage::Current();
    Reports::Screen("corvishLoginClosed", {{"platform", ToCamelCase(page.Platform)},
                                           {"loginSuccess", isLoggedIn},
                                           {"screenTime", page.ScreenTime()},
                                           {"join", isNewAccount}});
}

void Finish(const OnLoginResponse& callback, const LoginResponse& response) {
    if (response.success() && LoginData::IsLoggedIn()) LoginEventHandler::ABTestSessionExpired()();
    LoginDispatch::Handle(callback, LoginPlatform::Corvish, response);
}

void HandleLogin(const CorvishRequest& request, const OnLoginResponse& callback) {
    const auto response = ReadPayload<LoginResponse>(request);
    if (!response) {
        return LoginDispatch::HandleFailure(callback, LoginPlatform::Corvish, ResponseCode::ResponseIsEmpty);
    }
    AccountPage& page = AccountPage::Current();
    ReportClosed(true, response->is_join);
    page.Trace.HandleLogin(*response);
    page.AfterClose = [callback, response = *response] { Finish(callback, response); };
    // A new account is shown to the player first, and then the page closes itself.
    response->is_join ? CallResponseJS(request.requestId, noValue, noValue) : WebView::Close(ClosedBy::Page);
}

// The page found no account and goes on to the one that logs in or makes one.
void HandleRegister(const CorvishRequest& request, const OnLoginResponse& callback) {
    const auto response = ReadPayload<LoginResponse>(request).value_or(LoginResponse());
    AccountPage::Current().AfterClose = [callback, email = response.fallback_email] {
        Login(callback, LoginPlatform::Corvish, {.email = email, .token = ""});
    };
    WebView::Close(ClosedBy::Page);
}

void HandleLoginRequest(const CorvishRequest& request, const OnLoginResponse& callback) {
    Log::L("[Quintarel.CorvishLogin] " + request.action + " JS Callback");
    AccountPage& page = AccountPage::Current();
    const auto setPlatform = [](LoginPlatform platform) { AccountPage::Current().Platform = platform; };
    if (request.action == "account/login" || request.action == "account/join") return HandleLogin(request, callback);
    if (request.action == "account/register") return HandleRegister(request, callback);
    if (request.action == "account/select") return page.AskWhichAccount(request, callback);
    if (!AnswerTokenRequest(request, setPlatform)) page.Trace.Handle(request);
}

void HandleLoginClosed(const OnLoginResponse& callback) {
    AccountPage& page = AccountPage::Current();
    // Whoever closed the page: without a login it was cancelled, and with one it counts.
    if (page.AfterClose) return;
    page.Trace.HandleCancelled();
    ReportClosed(false, false);
    SignIns::SignOut(page.Platform);
    LoginDispatch::HandleFailure(callback, LoginPlatform::Corvish, ResponseCode::UserCanceledLogin);
}

void OpenPage(const OnLoginResponse& callback, std::string address, OpenMode mode, LoginPlatform platform) {
    const bool isOpen = AccountPage::Open(
        std::move(address), mode, platform,
        [callback](const CorvishRequest& request) { HandleLoginRequest(request, callback); },
        [callback](ClosedBy) { HandleLoginClosed(callback); });
    isOpen ? Reports::Screen("corvishLoginOpened")
           : LoginDispatch::HandleFailure(callback, LoginPlatform::Corvish, ResponseCode::UserCanceledLogin);
}

struct AccountInfoCallbacks {
    OnLoginResponse OnLogin;
    std::function<void()> OnSessionChanged, OnDeleted;

    void TellChanged(int requestId) const {
        CallResponseJS(requestId, noValue, done);
        if (OnSessionChanged) OnSessionChanged();
    }
};

void HandleChange(const CorvishRequest& request, const AccountInfoCallbacks& callbacks) {
    const auto change = ReadPayload<AccountChangeResponse>(request).value_or(AccountChangeResponse());
    if (change.type == "link") AccountPage::Current().Trace.HandleLinked();
    for (const auto platform : {LoginPlatform::Google, LoginPlatform::GooglePlay, LoginPlatform::Facebook,
                                LoginPlatform::Apple, LoginPlatform::Steam}) {
        if (change.type == "unlink" && change.target == ToCamelCase(platform)) SignIns::SignOut(platform);
    }
    LoginHandler::OnAccountChange(change);
    callbacks.TellChanged(request.requestId);
}

void HandleDelete(const AccountInfoCallbacks& callbacks) {
    AccountPage::Current().AfterClose = [onDeleted = callbacks.OnDeleted] { LoginHandler::OnDeleteSucceed(onDeleted); };
    WebView::Close(ClosedBy::Page);
}

void HandleAccountInfoClosed(ClosedBy closedBy, const std::function<void()>& onClosed) {
    const AccountPage& page = AccountPage::Current();
    if (closedBy == ClosedBy::Player) {
        Reports::Screen("corvishAccountInfoClosed", {{"screenTime", page.ScreenTime()}});
    }
    if (!page.AfterClose && onClosed) onClosed();
}

void HandleAccountInfoRequest(const CorvishRequest& request, const AccountInfoCallbacks& callbacks) {
    AccountPage& page = AccountPage::Current();
    if (request.action == "account/select") return page.AskWhichAccount(request, callbacks.OnLogin);
    if (request.action == "account/change") return HandleChange(request, callbacks);
    if (request.action == "account/delete") return HandleDelete(callbacks);
    if (request.action == "account/refresh_token") {
        if (const auto change = ReadPayload<AccountChangeResponse>(request))
            LoginHandler::OnRefreshTokenChange(*change);
        return callbacks.TellChanged(request.requestId);
    }
    if (!AnswerTokenRequest(request, nullptr)) page.Trace.Handle(request);
}

struct GateEvents {
    Event<> OnOpen, OnClose;
};

struct SelectedGameData {
    std::vector<LoginGameData> current_game, duplicate_game;

    static void Describe(Record<SelectedGameData>& record) {
        using Self = SelectedGameData;
        record.Fields<&Self::current_game, &Self::duplicate_game>();
    }
};

}

void Login(OnLoginResponse callback, LoginPlatform platform, const LoginParam& param) {
    const OpenMode address = platform == LoginPlatform::Guest ? OpenMode::AccountGuest : OpenMode::LoginTry;
    if (!WebView::IsOpen()) {
        if (platform != LoginPlatform::Corvish)
            WebView::AddCookie("autologin_type", std::string(ToCamelCase(platform)));
        if (!param.token.empty()) WebView::AddCookie("autologin_token", param.token);
    }
    OpenPage(callback, WebView::GetUrlWithParams(address, PageParameters::ForLogin(param.email)),
             platform == LoginPlatform::Guest ? OpenMode::Register : OpenMode::LoginTry, platform);
}

void Register(OnLoginResponse callback, const std::string& fallbackEmail, LoginPlatform platform,
              const SignInCredential& credential, bool isDeletedMember) {
    const auto parameters = PageParameters::ForRegistration(fallbackEmail, platform, credential, isDeletedMember);
    OpenPage(callback, WebView::GetUrlWithParams(OpenMode::Register, parameters), OpenMode::Register, platform);
}

void OpenAccountInfo(OnLoginResponse onLogin, std::function<void()> onSessionChanged, std::function<void()> onDeleted,
                     std::function<void()> onClosed) {
    const AccountInfoCallbacks callbacks{onLogin, std::move(onSessionChanged), std::move(onDeleted)};
    const bool isOpen = AccountPage::Open(
        WebView::GetUrlWithParams(OpenMode::Account, PageParameters::ForAccountInfo()), OpenMode::Register,
        LoginPlatform::None,
        [callbacks](const CorvishRequest& request) { HandleAccountInfoRequest(request, callbacks); },
        [onClosed](ClosedBy closedBy) { HandleAccountInfoClosed(closedBy, onClosed); });
    isOpen ? Reports::Screen("corvishAccountInfoOpened")
           : LoginDispatch::HandleFailure(onLogin, LoginPlatform::Corvish, ResponseCode::UserCanceledLogin);
}

void SelectLoginGameData(const std::vector<LoginGameData>& current, const std::vector<LoginGameData>& conflict) {
    CallResponseJS(AccountPage::Current().ConflictRequestId, noValue, Json::Write(SelectedGameData{current, conflict}));
}

void CloseByGame() {
    WebView::Close(ClosedBy::Player);
    AccountPage::Current().End();
}

void GateOpen(OnLoginResponse callback) {
    OnGateOpenCallback()();
    SocialAuth::Open(callback, [callback](SocialAuth::Choice choice) {
        OnGateCloseCallback()();
        if (choice == SocialAuth::Choice::Cancelled && callback) {
            callback(LoginResponse::Of(ResponseCode::UserCanceledLogin));
        }
    });
}

Event<>& OnGateOpenCallback() { return State<GateEvents>().OnOpen; }
Event<>& OnGateCloseCallback() { return State<GateEvents>().OnClose; }

}
