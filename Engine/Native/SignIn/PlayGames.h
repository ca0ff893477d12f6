#pragma once

#include <functional>
#include <string>

// The players' accounts of the phone's own game service. A desktop has none, so whoever wants to sign in is told that
// the player cancelled it.
namespace Nimb::Engine::PlayGames {

enum class SignInStatus { Success, InternalError, Canceled };
using SignedIn = std::function<void(SignInStatus)>;

void Activate();
// Without a question to the player.
void Authenticate(SignedIn signedIn);
void ManuallyAuthenticate(SignedIn signedIn);

enum class Refresh { Kept, Forced };
// With a code that a server can check; empty when there is none.
void RequestServerSideAccess(Refresh refresh, std::function<void(const std::string& code)> received);
std::string UserId();

}
