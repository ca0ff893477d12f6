#pragma once

#include <string>
#include <string_view>

namespace Nimb::CorvishSDK {

// How an operation ended. Up to 51301 the account service says so, from 100001 on the device does.
enum class ResponseCode {
    Unknown = 0,
    Success = 20000,
    WrongBundleId = 40001,
    WrongClientApiKey,
    WrongAccessToken,
    WrongRefreshToken,
    ExpiredRefreshToken,
    WrongAccountInfo,
    WrongLoginType,
    InvalidLoginCredential = 40101,
    BlockedAccount,
    LoginFailLimitExceeded,
    SocialJoinNeeded,
    InvalidPassword,
    InvalidEmail,
    AccountConflict,
    NotGuestUser,
    DeletedMember,
    MustDeleteGuestSecret,
    GoogleTokenVerificationError = 41101,
    UnknownFacebookTokenError = 41300,
    FacebookTokenError,
    NoticeEmpty = 48201,
    WrongAppVersion = 49101,
    WrongDeviceType,
    InternalServerError = 50000,
    GoogleAuthConnectionServerError = 51101,
    AppleAuthConnectionServerError = 51201,
    FacebookAuthConnectionServerError = 51301,
    UnknownLoginPlatform = 100001,
    OngoingLoginAlreadyExists,
    AlreadyLoggedIn,
    AutoLoginError,
    LoginNetworkError,
    CannotUseOnThisPlatform,
    UserCanceledLogin,
    GameCenterInternalError,
    FacebookInternalError,
    GoogleInternalError,
    AGCCanceledError,
    DiffersFromExistingPlatformID,
    FacebookPermissionError,
    NotLoggedIn,
    FacebookAppLinkDeleted,
    HttpError = 100020,
    ResponseIsEmpty,
    PermissionNotAllowed,
    GPGSNotInstalled,
    GPGSError,
    SteamLoginError,
    GoogleLoginError,
    GoogleNotInit,
    ProvisioningDuplicatedRun,
};

constexpr bool IsSuccess(ResponseCode code) { return code == ResponseCode::Success; }
// A fixed English text, for logs and for callers that show it.
std::string_view ReasonForHuman(ResponseCode code);
// "BlockedAccount", or the number of an unknown one.
std::string NameOf(ResponseCode code);

}
