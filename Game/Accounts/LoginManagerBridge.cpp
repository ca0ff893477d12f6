/*
 * Answers the questions of the settings from the SDK's login state, and runs the page in which an
 * account is connected or changed. The page's callbacks share one result, and the first value set
 * on it counts. A login goes through HandleLoginAsync, which catches failures, to
 * HandleResponseAsync, which lets a LoginFlow judge it. A restart is only reported by the result
 * and left to the caller.
 */
#include "Game/Accounts/LoginManagerBridge.h"

#include "Base/Scenes/EngineApp.h"
#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Core/LoginData.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Core/Log.h"
#include "Framework/System/IPrompt.h"
#include "Game/Accounts/LoginFlow.h"
#include "Game/Accounts/LoginWrap.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace LoginData = CorvishSDK::LoginData;
namespace LoginManager = CorvishSDK::LoginManager;

namespace {

// Both accounts of a conflict go through here, so that their lines have the same labels in the
// same order.
std::vector<CorvishSDK::LoginGameData> LinesOf(const GameAccount& account) {
    return {{"MID", std::string(account.Mid.Text())},
            {EmbeddedTextRepo::Get(CorvishTextKeys::Conflicted_Name_Label), account.Name},
            {EmbeddedTextRepo::Get(CorvishTextKeys::Conflicted_Level_Label), std::to_string(account.Level)}};
}

}

bool LoginManagerBridge::IsGuest() const { return LoginData::LinkStatus().guest; }
std::string LoginManagerBridge::EmailAddress() const { return LoginData::Session().Member().email; }

AccountPlatform LoginManagerBridge::LoginPlatform() const {
    const CorvishSDK::LinkStatus& link = LoginData::LinkStatus();
    // The first match wins, so an account linked to both Apple and Google is reported as Apple. A
    // session without any of these links counts as Corvish.
    if (link.guest) return AccountPlatform::Guest;
    if (link.apple) return AccountPlatform::Apple;
    if (link.google) return AccountPlatform::Google;
    if (link.facebook) return AccountPlatform::Facebook;
    return LoginData::IsLoggedIn() ? AccountPlatform::Corvish : AccountPlatform::None;
}

void LoginManagerBridge::Logout(LogoutSource source) {
    // Read before the logout, so that the event names the account that is being left.
    const Mid mid = _accounts.Current().Mid;
    InternalLoginManagerWrap::LogoutExplicit();
    _eventBus.OnLogout(mid, source);
}

Task<bool> LoginManagerBridge::PromptConnectSocialPlatformAsync(IPrompt& prompt) {
    CompletionSource<bool> result;
    const auto answerAs = [this, &prompt, result](Opener opener) {
        // The page may answer after the prompt's screen has gone, so the callback keeps a handle
        // that can be checked. It may also run more than once, as after a conflict, and then works
        // on the same result.
        return [this, opener, result, prompt = Handle<IPrompt>(&prompt)](const CorvishSDK::LoginResponse& response) {
            HandleLoginAsync(response, opener, prompt, result);
        };
    };
    if (!LoginData::IsLoggedIn()) {
        // Without a session the gate opens. Its second callback closes the page, raises the expiry
        // event and answers that no restart is needed.
        LoginManager::CorvishGate(answerAs(Opener::Guest), [result]() mutable {
            LoginManager::Close();
            RaiseSessionTokenExpired()();
            result.TrySetResult(false);
        });
    } else if (IsGuest()) {
        LoginManager::OpenLoginPage(answerAs(Opener::Guest));
    } else {
        LoginManager::OpenAccountInfo(
            answerAs(Opener::Member), nullptr, [result]() mutable { result.TrySetResult(true); },
            [result]() mutable { result.TrySetResult(false); });
    }
    return result.GetTask();
}

// Whatever fails, the settings must not wait for ever.
Task<> LoginManagerBridge::HandleLoginAsync(CorvishSDK::LoginResponse response, Opener opener, Handle<IPrompt> prompt,
                                            CompletionSource<bool> result) {
    if (!prompt) co_return;
    try {
        co_await HandleResponseAsync(response, opener, *prompt, result);
    } catch (const QuitWhileLoginException&) {
        // The app is already quitting, so this is not logged as an error and the page is left
        // alone.
        result.TrySetResult(false);
    } catch (const Exception&) {
        Log::Exception(std::current_exception());
        LoginManager::Close();
        result.TrySetResult(false);
    }
}

Task<> LoginManagerBridge::HandleResponseAsync(CorvishSDK::LoginResponse response, Opener opener, IPrompt& prompt,
                                               CompletionSource<bool> result) {
    LoginFlow flow(prompt, _sceneLoader);
    const bool wasGuest = opener == Opener::Guest;
    const LoginProcessResult next = co_await flow.ProcessLoginResponseAsync(response);
    if (next == LoginProcessResult::Pass) {
        co_await PromptUtils::PromptAsync(prompt, SettingsPopupTextKeys::AffirmConnected_Title,
                                          wasGuest ? SettingsPopupTextKeys::AffirmConnectedWithRestartMessage
                                                   : SettingsPopupTextKeys::AffirmConnectedMessage,
                                          CorvishTextKeys::Action_Confirm);
        // A guest who has connected an account needs a restart, as the message above says. A
        // member who logs in again does not, and gets false.
        result.TrySetResult(wasGuest);
        co_return;
    }
    // The player chooses in the page, which then reports another login.
    if (next == LoginProcessResult::Conflict) co_return co_await SelectLoginGameDataAsync();
    // The page closes before any further prompt. Retry then shows its message, Cancelled shows
    // nothing, and both answer false without a new login.
    LoginManager::Close();
    if (next == LoginProcessResult::Retry) co_await flow.PromptRetryAsync(response.code);
    if (next != LoginProcessResult::RestartWithLogoutOrQuit) {
        result.TrySetResult(false);
        co_return;
    }
    if (!co_await flow.PromptRestartWithLogoutOrQuitAsync(response.code)) {
        ApplicationState::Quit();
        throw QuitWhileLoginException();
    }
    // Unlike the flow at the start of the game, this does not restart the app itself. The true
    // below tells the caller to do so.
    InternalLoginManagerWrap::LogoutExplicit();
    result.TrySetResult(true);
}

Task<> LoginManagerBridge::SelectLoginGameDataAsync() {
    // The other account comes from the conflicting session, not the current one. The result stays
    // open meanwhile, and if the lookup throws, HandleLoginAsync closes the page and answers
    // false.
    const GameAccount other = co_await _accounts.FindAsync(Mid(LoginData::ConflictSession().Member().mid));
    LoginManager::SelectLoginGameData(LinesOf(_accounts.Current()), LinesOf(other));
}

}
