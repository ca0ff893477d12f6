#include "CorvishSDK/Account/Login/LoginDispatch.h"

#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Login/LoginHandler.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Login/Terms.h"
#include "CorvishSDK/Account/Pages/CorvishLogin.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/SignIn/SignIns.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/RemoteLoggingManager.h"
#include "Engine/Core/EnumNames.h"

namespace Nimb::CorvishSDK::LoginDispatch {

namespace {

void Answer(const OnLoginResponse& callback, const LoginResponse& response) {
    if (callback) callback(response);
}

// The player must not stay logged in without the terms.
void RefuseWithoutTerms(const OnLoginResponse& callback, LoginResponse response, ResponseCode code) {
    LoginManager::Logout(LogoutKind::Soft);
    response.code = code;
    Answer(callback, response);
}

void HandleTermsError(const OnLoginResponse& callback, const LoginResponse& response, TermsErrorCode error,
                      ResponseCode serverError) {
    switch (error) {
        case TermsErrorCode::NOT_EXIST_DATA: return Answer(callback, response);
        case TermsErrorCode::SERVER_ERROR:
            Reports::LogMessage("TermsRetryFailed", {{"mid", response.member.mid},
                                                     {"originErrorCode", static_cast<int>(response.code)},
                                                     {"errorCode", static_cast<int>(serverError)}});
            return RefuseWithoutTerms(callback, response, serverError);
        default: return RefuseWithoutTerms(callback, response, ResponseCode::UserCanceledLogin);
    }
}

void AskForTerms(const OnLoginResponse& callback, const LoginResponse& response) {
    // The player may be logged out, or be somebody else, by the time of the answer.
    const auto isOver = [callback, session = LoginData::Session().Number()] {
        if (LoginData::Session().Number() == session) return false;
        Answer(callback, LoginResponse::Of(ResponseCode::UserCanceledLogin));
        return true;
    };
    const bool isOpen = Terms::CheckAndOpen({.OnSucceeded =
                                                 [=] {
                                                     if (!isOver()) Answer(callback, response);
                                                 },
                                             .OnError =
                                                 [=](TermsErrorCode error, ResponseCode serverError) {
                                                     if (isOver()) return;
                                                     HandleTermsError(callback, response, error, serverError);
                                                 }});
    if (!isOpen) Answer(callback, response);
}

// A sign-in without an account yet goes on to the page that makes one.
void Register(const OnLoginResponse& callback, LoginPlatform platform, const LoginResponse& response) {
    SignIns::GetCredential(platform, [=](const SignInCredential& credential) {
        CorvishLogin::Register(callback, response.fallback_email, platform, credential,
                               response.code == ResponseCode::DeletedMember);
    });
}

void Mend(ResponseCode code) {
    if (code == ResponseCode::WrongRefreshToken || code == ResponseCode::ExpiredRefreshToken) {
        LoginData::GetPlatformStorage().Delete();
    }
    if (code == ResponseCode::MustDeleteGuestSecret) GuestLoginKeyChain::Clear();
}

}

void Handle(OnLoginResponse callback, LoginPlatform platform, LoginResponse response) {
    // Nobody can play as an account without an id.
    if (response.success() && response.member.mid.empty()) response.code = ResponseCode::ResponseIsEmpty;
    if (response.code == ResponseCode::HttpError) return HandleFailure(callback, platform, response.code);
    RemoteLoggingManager::LogAPITrace("Login", "Login Response Callback",
                                      "Response Code : " + std::string(ReasonForHuman(response.code)));
    Log::L("[LoginManager] ExtensionMethods.Callback Called : " + EnumName(platform) + " " + response.ToString());
    switch (response.code) {
        case ResponseCode::Success: LoginHandler::OnLoginSucceed(platform, response); break;
        case ResponseCode::SocialJoinNeeded:
        case ResponseCode::DeletedMember: return Register(callback, platform, response);
        case ResponseCode::AccountConflict: break;
        default:
            Mend(response.code);
            LoginHandler::OnLoginFailed(platform, response.code);
            // Terms belong to an account, and there is none.
            return Answer(callback, response);
    }
    AskForTerms(callback, response);
}

void HandleFailure(const OnLoginResponse& callback, LoginPlatform platform, ResponseCode code) {
    RemoteLoggingManager::LogAPITrace("Login", "Login Hard Fail Callback",
                                      "Reason: " + std::string(ReasonForHuman(code)));
    LoginHandler::OnLoginFailed(platform, code);
    Answer(callback, LoginResponse::Of(code));
}

}
