#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/ResponseCode.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::CorvishSDK {

// What Steam says of the player, with its signature.
struct SteamLoginToken {
    std::string id_token, ns, op_endpoint, claimed_id, identity;
    std::string return_to, response_nonce, assoc_handle, signed_fields, sig;

    // Throws a FormatException unless all of it is there.
    static SteamLoginToken Parse(std::string_view json);
    // By the names that the account service has for them.
    std::vector<std::pair<std::string, std::string>> Fields() const;
    static void Describe(Record<SteamLoginToken>& record);
};

// By which the account service asks another service who the player is.
struct SignInCredential {
    std::string Token;
    // How an Apple token was made.
    std::string SignInType = {};
    std::vector<std::string> Permissions = {};
    std::optional<SteamLoginToken> Steam = {};
};

struct SignInResult {
    ResponseCode Code = ResponseCode::Success;
    std::string Message = {};
    SignInCredential Credential = {};
};

// The accounts of other services by which a player can log in.
namespace SignIns {

void Init();
// A second sign-in of the same service is refused until the first has ended.
Task<SignInResult> SignInAsync(LoginPlatform platform);
void Login(LoginPlatform platform, OnLoginResponse callback);
// Of the last sign-in. Some services make a new one.
void GetCredential(LoginPlatform platform, std::function<void(const SignInCredential&)> received);
void SignOut(LoginPlatform platform);
void SignOutAll();
void RefreshFacebookToken(OnLoginResponse callback);

}

}
