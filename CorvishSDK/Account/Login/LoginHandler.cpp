#include "CorvishSDK/Account/Login/LoginHandler.h"

#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Login/Terms.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"

namespace Nimb::CorvishSDK::LoginHandler {

namespace {

std::string_view AccountKind(bool isGuest) {
    return ToCamelCase(isGuest ? LoginPlatform::Guest : LoginPlatform::Corvish);
}

// A guest who got a way to log in is none any more, and the secret no longer opens the account.
void ForgetGuestIfGrown(const LinkStatus& linkStatus) {
    if (LoginData::LinkStatus().guest && !linkStatus.guest) GuestLoginKeyChain::Clear();
}

// A page that sends no new token leaves the old one in force. Without any the player could not come back.
void KeepRefreshToken(const std::string& refreshToken, bool isGuest) {
    const PlatformStorage& storage = LoginData::GetPlatformStorage();
    // The player has logged out for good behind the page.
    if (!LoginData::IsLoggedIn() && !LoginManager::CanAutoLogin()) return;
    storage.IsGuest.Set(isGuest ? 1 : 0);
    if (refreshToken.empty()) return;
    storage.RefreshToken.Set(refreshToken);
    if (LoginData::IsLoggedIn()) LoginData::Session().RefreshTokenSet(refreshToken);
}

void ReportLogin(const LoginResponse& response) {
    Reports::UpdatePlatformContext();
    Reports::Identify("login", {{"platform", AccountKind(response.link_status.guest)},
                                {"isTrafficDrommel", false},
                                {"isTrafficDrommelBypass", false},
                                {"waitingId", ""}});
    if (const auto elapsed = PregameTimer::End()) {
        Reports::Track("pregameElapsedTime",
                       {{"elapsedTime", *elapsed}, {"firstInstalled", AppInstalledId::FirstCreated()}});
    }
    Reports::Attribute("af_login", response.member.mid);
}

}

void OnLoginSucceed(LoginPlatform platform, const LoginResponse& response) {
    Log::L("[LoginManager] Login success: " + NameOf(response.code));
    const std::string lastMid = LoginData::LastLoggedInMidOnlyForReference();
    if (!lastMid.empty() && lastMid != response.member.mid) Reports::Alias(response.member.mid, lastMid);
    if (platform == LoginPlatform::Corvish) ForgetGuestIfGrown(response.link_status);

    Terms::DeleteDeviceDependencyTermsWhenLoginFlag();
    Terms::Set(response.terms_type, response.terms_region, response.terms_contents);
    LoginData::GetPlatformStorage().Set(response.member.mid, response.refresh_token, response.link_status.guest);
    LoginData::Session().Set(response.game_access_token, response.trelm_access_token, response.refresh_token,
                             response.member);
    LoginData::SetLoggedIn(response.link_status, response.member.mid);
    ReportLogin(response);
    ABTestGroupStore::Groups() = response.abtest_groups;
    RemoteConfigManager::UpdateRemoteConfigFromLoginRegister(response.remote_configs);
}

void OnLoginFailed(LoginPlatform platform, ResponseCode code) {
    const std::string_view reason = ReasonForHuman(code);
    Log::E("Login failure. Login API Server response: " + std::string(reason));
    Reports::LogError(
        "loginFailure",
        {{"platform", ToCamelCase(platform)}, {"code", std::to_string(static_cast<int>(code))}, {"reason", reason}});
    PregameTimer::Pause();
}

void OnAccountChange(const AccountChangeResponse& response) {
    if (!response.link_status) return;
    KeepRefreshToken(response.refresh_token, response.link_status->guest);
    // The session may have ended behind the page.
    if (!LoginData::IsLoggedIn()) return;
    ForgetGuestIfGrown(*response.link_status);
    LoginData::SetLoggedIn(*response.link_status, "");
    Reports::UpdatePlatformContext();
    Reports::Identify(response.type, {{"platform", response.target}});
}

void OnRefreshTokenChange(const AccountChangeResponse& response) {
    const LinkStatus linkStatus = response.link_status.value_or(LoginData::LinkStatus());
    KeepRefreshToken(response.refresh_token, linkStatus.guest);
    ForgetGuestIfGrown(linkStatus);
}

void OnDeleteSucceed(const std::function<void()>& onComplete) {
    if (!LoginData::IsLoggedIn()) return Log::E("Login is required to delete");
    const bool isGuest = LoginData::LinkStatus().guest;
    Reports::UpdatePlatformContext();
    Reports::Identify("delete", {{"platform", AccountKind(isGuest)}});
    if (isGuest) GuestLoginKeyChain::Clear();
    LoginManager::Logout(LogoutKind::Hard);
    if (onComplete) onComplete();
}

}
