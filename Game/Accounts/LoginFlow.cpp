/*
 * Runs the login as a loop that ends with an account id or an exception. Each round tries the
 * written-down guest, then an existing session, then a new login, whose response is reduced to a
 * LoginProcessResult that picks the next step. The prompts and the judging of responses can also
 * be used without the loop, and then the caller has to act on their results.
 */
#include "Game/Accounts/LoginFlow.h"

#include "Base/Scenes/EngineApp.h"
#include "Base/Scenes/IGameSceneLoader.h"
#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Login/Terms.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/QuintarelSettings.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Framework/System/IPrompt.h"
#include "Game/Accounts/LoginWrap.h"

namespace Nimb::Game {

using CorvishSDK::LoginResponse;
using CorvishSDK::ResponseCode;
namespace LoginData = CorvishSDK::LoginData;

namespace {

std::string EmbeddedText(const EmbeddedTextKey& key) { return EmbeddedTextRepo::Get(key); }
std::string CorvishError(ResponseCode code) { return EmbeddedTextRepo::CorvishError(CorvishSDK::NameOf(code)); }

// Developers may play without the maker's services, as the guest that they have written down.
std::optional<Mid> GuestWithoutLogin() {
    // An empty setting turns this way off, even if a guest is stored. Otherwise the stored guest's
    // secret must match it exactly.
    const std::string& secret = CorvishSDK::QuintarelSettings::Load().Keys().GuestSecretWithoutLogin;
    const auto guest = CorvishSDK::GuestLoginKeyChain::Get();
    return guest && !secret.empty() && guest->guestSecret == secret ? std::optional(Mid(guest->mid)) : std::nullopt;
}

Mid CurrentMid() { return Mid(LoginData::Session().Member().mid); }

}

LoginFlow::LoginFlow(IPrompt& prompt, IGameSceneLoader& sceneLoader) : _prompt(&prompt), _sceneLoader(sceneLoader) {}

// Only Retry and Cancelled lead to another round. The handlers for a restart and for a conflict
// always end in an exception, so the breaks behind them are not reached.
Task<Mid> LoginFlow::LoginOnTitleSceneAsync() {
    while (true) {
        if (const auto guest = GuestWithoutLogin()) co_return *guest;
        if (co_await IsLoggedInAsync()) co_return CurrentMid();
        const LoginResponse response = co_await BeginLoginAsync();
        // The screen may have gone while the login was under way. The steps below use the prompt,
        // so the flow stops here instead.
        if (!_prompt) throw OperationCancelledException();
        switch (co_await ProcessLoginResponseAsync(response)) {
            case LoginProcessResult::Pass: co_return CurrentMid();
            case LoginProcessResult::Retry: co_await PromptRetryAsync(response.code); break;
            case LoginProcessResult::Cancelled: CorvishSDK::LoginManager::Close(); break;
            case LoginProcessResult::RestartWithLogoutOrQuit:
                co_await RestartWithLogoutOrQuitAsync(response.code);
                break;
            case LoginProcessResult::Conflict: co_await QuitAfterConflictAsync(response.code); break;
        }
    }
}

Task<bool> LoginFlow::IsLoggedInAsync() {
    if (!LoginData::IsLoggedIn()) co_return false;
    // The game started anew before the player had answered.
    if (CorvishSDK::Terms::MustOpen()) InternalLoginManagerWrap::Logout();
    // Another device may have deleted the account since.
    if (LoginData::IsLoggedIn()) {
        // The answer's code is ignored, because only the end of the request matters here. Whether
        // the session survived is read from the login data afterwards.
        CompletionSource<> renewed;
        CorvishSDK::LoginManager::RequestRefreshAccessToken(
            [renewed](ResponseCode) mutable { renewed.TrySetResult(); });
        co_await renewed.GetTask();
    }
    co_return LoginData::IsLoggedIn();
}

Task<LoginResponse> LoginFlow::BeginLoginAsync() {
    const auto sessionExpired = RaiseSessionTokenExpired();
    // The order matters: a stored login is used first, a device without an earlier id gets a guest
    // login, and one that knows an id gets the gate, where the player can choose.
    if (InternalLoginManagerWrap::CanAutoLogin()) return InternalLoginManagerWrap::AutoLoginAsync(sessionExpired);
    // Nobody has ever logged in on this device.
    if (LoginData::LastLoggedInMidOnlyForReference().empty()) {
        return InternalLoginManagerWrap::LoginAsync(CorvishSDK::LoginPlatform::Guest, sessionExpired);
    }
    return InternalLoginManagerWrap::CorvishGateAsync(sessionExpired);
}

Task<LoginProcessResult> LoginFlow::ProcessLoginResponseAsync(LoginResponse response) {
    using enum LoginProcessResult;
    if (response.success()) {
        // A login can succeed while its Facebook token is no longer valid. It passes only once
        // that token has been refreshed, and a failed refresh is treated like a failed login.
        if (!response.fb_token_invalid) co_return Pass;
        const LoginResponse refreshed = co_await InternalLoginManagerWrap::FacebookRefreshTokenAsync();
        co_return refreshed.success() ? Pass : RestartWithLogoutOrQuit;
    }
    switch (response.code) {
        // These codes share one rule. If a session is still present, the player is asked to log
        // out or quit, and otherwise the login can simply be tried again.
        case ResponseCode::WrongRefreshToken:
        case ResponseCode::ExpiredRefreshToken:
        case ResponseCode::MustDeleteGuestSecret:
        case ResponseCode::HttpError:
        // What a network answers that wants its own login first.
        case ResponseCode::ResponseIsEmpty: co_return LoginData::IsLoggedIn() ? RestartWithLogoutOrQuit : Retry;
        case ResponseCode::AccountConflict: co_return Conflict;
        // Not a success by the response, but there is a session, which is all that the caller
        // needs to read the id.
        case ResponseCode::AlreadyLoggedIn: co_return Pass;
        case ResponseCode::UserCanceledLogin:
        case ResponseCode::FacebookAppLinkDeleted: co_return Cancelled;
        default: co_return RestartWithLogoutOrQuit;
    }
}

Task<> LoginFlow::RestartWithLogoutOrQuitAsync(ResponseCode code) {
    if (!co_await PromptRestartWithLogoutOrQuitAsync(code)) {
        ApplicationState::Quit();
        throw QuitWhileLoginException();
    }
    // The explicit logout has to come before the restart, or the new start could log in
    // automatically with the account that has just failed.
    InternalLoginManagerWrap::LogoutExplicit();
    _sceneLoader.RestartApp();
    // Ends the login loop, which would otherwise go into another round while the app restarts.
    throw RestartWhileLoginException();
}

Task<> LoginFlow::QuitAfterConflictAsync(ResponseCode code) {
    // Offers a single button, so the answer is not looked at. The session is left as it is,
    // without a logout.
    co_await _prompt->PromptWithSubDescriptionAsync(EmbeddedText(ErrorTextKeys::ServerRequestFailedDisconnectTitle),
                                                    EmbeddedText(ErrorTextKeys::ServerRequestFailedDisconnectDesc),
                                                    CorvishError(code), EmbeddedText(CorvishTextKeys::Action_Quit));
    ApplicationState::Quit();
    throw QuitWhileLoginException();
}

Task<> LoginFlow::PromptRetryAsync(ResponseCode code) {
    // Codes for a missing answer get the texts about the server, and the others those about an
    // expired session. The prompt itself tries nothing again, which is up to the caller once the
    // task has ended.
    const bool isUnanswered = code == ResponseCode::HttpError || code == ResponseCode::ResponseIsEmpty;
    return _prompt->PromptWithSubDescriptionAsync(
        EmbeddedText(isUnanswered ? ErrorTextKeys::ServerRequestRetryTitle : CorvishTextKeys::SessionExpired_Title),
        EmbeddedText(isUnanswered ? ErrorTextKeys::ServerRequestRetryDesc : CorvishTextKeys::SessionExpired_Message),
        CorvishError(code), EmbeddedText(EmbeddedTermTextKeys::OK));
}

Task<bool> LoginFlow::PromptRestartWithLogoutOrQuitAsync(ResponseCode code) {
    const std::string title = EmbeddedText(CorvishTextKeys::AskLogout_Title);
    const std::string logout = EmbeddedText(CorvishTextKeys::Action_Logout);
    // Only a player with a stored guest login is offered the choice to quit. Others get a single
    // button for the logout, so for them the result is always true.
    if (CorvishSDK::GuestLoginKeyChain::Get()) {
        co_return co_await _prompt->PromptYesNoWithSubDescriptionAsync(
            title, EmbeddedText(CorvishTextKeys::AskLogout_MessageGuest), CorvishError(code), logout,
            EmbeddedText(CorvishTextKeys::Action_Quit));
    }
    co_await _prompt->PromptWithSubDescriptionAsync(title, EmbeddedText(CorvishTextKeys::AskLogout_MessageNormal),
                                                    CorvishError(code), logout);
    co_return true;
}

}
