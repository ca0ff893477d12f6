#pragma once

#include <string>
#include <vector>

#include "Game/Accounts/Fwd.h"

namespace Nimb::Game {

// Where the game's own servers are.
struct EndpointOrigins {
    std::string GameApi;
    std::vector<std::string> Data;
    // Empty when all assets come with the program.
    std::vector<std::string> Asset;
};

namespace EndpointSetApi {

// As provisioning left them. Throws an InvalidOperationException when it named none.
EndpointOrigins Request();

}

// The pages that the settings lead to, in the player's language.
namespace ServerEndPointBridge {

std::string TermsOfService();
std::string PrivacyPolicy();
std::string CustomerService();
std::string ParentsGuide();
std::string OperationPolicy();

}

}
