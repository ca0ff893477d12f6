/*
 * Answers sign-ins with Canceled and requests for a code with an empty text, both through
 * RunOnMainThread, and keeps nothing between calls.
 */
#include "Engine/Native/SignIn/PlayGames.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Engine::PlayGames {

void Activate() {}

void Authenticate(SignedIn signedIn) {
    RunOnMainThread([signedIn = std::move(signedIn)] { signedIn(SignInStatus::Canceled); });
}

void ManuallyAuthenticate(SignedIn signedIn) { Authenticate(std::move(signedIn)); }

void RequestServerSideAccess(Refresh, std::function<void(const std::string& code)> received) {
    RunOnMainThread([received = std::move(received)] { received(""); });
}

std::string UserId() { return ""; }

}
