/*
 * Logs a guest in: the kept secret goes into the request, the answer's secret is stored, and the
 * result is passed to LoginDispatch. A request starts when Join hands back a callback to run it
 * with.
 */
#include "CorvishSDK/Account/Login/GuestLogin.h"

#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Login/LoginDispatch.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Login/SharedLogin.h"
#include "CorvishSDK/Account/Rest/APIRequest.h"
#include "CorvishSDK/Core/LoginPlatform.h"

namespace Nimb::CorvishSDK::GuestLogin {

namespace {

struct OngoingGuestLogin : SharedLogin {};

Task<> LoginAsync(OnLoginResponse callback) {
    GuestLoginRequest request;
    if (const auto kept = GuestLoginKeyChain::Get()) request.guest_secret = kept->guestSecret;
    const auto response = co_await APIRequest::RunAsync<LoginResponse>("/login", request);
    // Comes before the dispatch, so the secret has been handed to the key chain before the game
    // hears of the login.
    RefreshGuestKeychain(response);
    LoginDispatch::Handle(std::move(callback), LoginPlatform::Guest, response);
}

}

void Login(OnLoginResponse callback) {
    // Two new guests at a time would be two accounts, and one of them would be lost.
    if (auto shared = OngoingGuestLogin::Join<OngoingGuestLogin>(std::move(callback))) LoginAsync(std::move(shared));
}

void RefreshGuestKeychain(const LoginResponse& response) {
    // A failed answer leaves the kept secret as it is. A successful one without a secret merely
    // makes sure that the known one has its file.
    if (!response.success()) return;
    if (response.guest_secret.empty()) return GuestLoginKeyChain::SaveKeychainFileFromLocalLoginInfo();
    GuestLoginKeyChain::Set({response.member.mid, response.guest_secret});
}

}
