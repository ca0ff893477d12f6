#include "CorvishSDK/Core/ResponseCode.h"

#include <algorithm>
#include <array>

namespace Nimb::CorvishSDK {

namespace {

constexpr std::string_view unknownError = "Unknown Error";

struct CodeTexts {
    ResponseCode Code;
    std::string_view Name, Reason;
};

using enum ResponseCode;

// clang-format off
constexpr auto allCodes = std::to_array<CodeTexts>({
    {Unknown, "Unknown", unknownError},
    {Success, "Success", "Success (20000)"},
    {WrongBundleId, "WrongBundleId", "Wrong Bundle ID (40001)"},
    {WrongClientApiKey, "WrongClientApiKey", "Wrong Client API Key (40002)"},
    {WrongAccessToken, "WrongAccessToken", "Wrong Access Token (40003)"},
    {WrongRefreshToken, "WrongRefreshToken", "Wrong Refresh Token (40004)"},
    {ExpiredRefreshToken, "ExpiredRefreshToken", "Expired Refresh Token (40005)"},
    {WrongAccountInfo, "WrongAccountInfo", "Wrong Account Info (40006)"},
    {WrongLoginType, "WrongLoginType", "Wrong Login Type (40007)"},
    {InvalidLoginCredential, "InvalidLoginCredential", "Invalid Login Credential (40101)"},
    {BlockedAccount, "BlockedAccount", "Blocked Account (40102)"},
    {LoginFailLimitExceeded, "LoginFailLimitExceeded", "Login Failure Limit Exceeded (40103)"},
    {SocialJoinNeeded, "SocialJoinNeeded", "Social Join Needed (40104)"},
    {InvalidPassword, "InvalidPassword", "Invalid Password (40105)"},
    {InvalidEmail, "InvalidEmail", "Invalid Email (40106)"},
    {AccountConflict, "AccountConflict", "Account Conflict (40107)"},
    {NotGuestUser, "NotGuestUser", "Not Guest User (40108)"},
    {DeletedMember, "DeletedMember", "Deleted Member (40109)"},
    {MustDeleteGuestSecret, "MustDeleteGuestSecret", "Must Delete Guest Secret (40110)"},
    {GoogleTokenVerificationError, "GoogleTokenVerificationError", "Google token verification error (41101)"},
    {UnknownFacebookTokenError, "UnknownFacebookTokenError", "Unknown Facebook token error (41300)"},
    {FacebookTokenError, "FacebookTokenError", "Facebook token error (41301)"},
    {NoticeEmpty, "NoticeEmpty", "Notice Empty (48201)"},
    {WrongAppVersion, "WrongAppVersion", "Wrong App Version error (49101)"},
    {WrongDeviceType, "WrongDeviceType", "Wrong Device Type error (49102)"},
    {InternalServerError, "InternalServerError", "Internal Server Error (50000)"},
    {GoogleAuthConnectionServerError, "GoogleAuthConnectionServerError", "Google auth connection server error (51101)"},
    {AppleAuthConnectionServerError, "AppleAuthConnectionServerError", "Apple auth connection server error (51201)"},
    {FacebookAuthConnectionServerError, "FacebookAuthConnectionServerError", "Facebook auth connection server error (51301)"},
    {UnknownLoginPlatform, "UnknownLoginPlatform", "Unknown login platform. (100001)"},
    {OngoingLoginAlreadyExists, "OngoingLoginAlreadyExists", "Ongoing login already exists. Ignoring login request. (100002)"},
    {AlreadyLoggedIn, "AlreadyLoggedIn", "Already logged in. (100003)"},
    {AutoLoginError, "AutoLoginError", "AutoLogin failed. Cannot find last logged in platform from settings. (100004)"},
    {LoginNetworkError, "LoginNetworkError", "Login network failure. No response from server. (100005)"},
    {CannotUseOnThisPlatform, "CannotUseOnThisPlatform", "Cannot use this login on this platform. (100006)"},
    {UserCanceledLogin, "UserCanceledLogin", "User canceled login (100007)"},
    {GameCenterInternalError, "GameCenterInternalError", "Login failed (100008)"},
    {FacebookInternalError, "FacebookInternalError", "Login failed (100009)"},
    {GoogleInternalError, "GoogleInternalError", "Login failed (100010)"},
    {AGCCanceledError, "AGCCanceledError", "User canceled AGC Login (100011)"},
    {DiffersFromExistingPlatformID, "DiffersFromExistingPlatformID", "Differs From Existing Platform ID (100012)"},
    {FacebookPermissionError, "FacebookPermissionError", "User doesn't allow facebook permission (100013)"},
    {NotLoggedIn, "NotLoggedIn", "Not logged in (100014)"},
    {FacebookAppLinkDeleted, "FacebookAppLinkDeleted", "Facebook App Link has been deleted (100015)"},
    {HttpError, "HttpError", "Http Error(100020)"},
    {ResponseIsEmpty, "ResponseIsEmpty", "Response is empty(100021)"},
    {PermissionNotAllowed, "PermissionNotAllowed", "Permission is not allowed(100022)"},
    {GPGSNotInstalled, "GPGSNotInstalled", "Google Play Games is not installed(100023)"},
    {GPGSError, "GPGSError", "GPGS Error(100024)"},
    {SteamLoginError, "SteamLoginError", "SteamLogin failed (100025)"},
    {GoogleLoginError, "GoogleLoginError", "GoogleLogin failed (100026)"},
    {GoogleNotInit, "GoogleNotInit", unknownError},
    {ProvisioningDuplicatedRun, "ProvisioningDuplicatedRun", unknownError},
});
// clang-format on

const CodeTexts* FindCode(ResponseCode code) {
    const auto found = std::ranges::find(allCodes, code, &CodeTexts::Code);
    return found == allCodes.end() ? nullptr : &*found;
}

}

std::string_view ReasonForHuman(ResponseCode code) {
    const CodeTexts* found = FindCode(code);
    return found ? found->Reason : unknownError;
}

std::string NameOf(ResponseCode code) {
    const CodeTexts* found = FindCode(code);
    return found ? std::string(found->Name) : std::to_string(static_cast<int>(code));
}

}
