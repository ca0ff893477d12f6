#pragma once

#include <string>

#include "Base/Types/PlayerKeys.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Network {

struct IApiEndpointSet;

}

// Reports errors that nobody handled, all that is logged as an error, and time zones that the game does not know.
namespace Nimb::Game::FirebaseCrashlyticsUtils {

// From then on, until the process ends. Does something only the first time.
void RegisterEventHandler();

// What the reports say besides.
void SetUserId(const Mid& mid);
void SetEndpoint(const Network::IApiEndpointSet& endpointSet);
void SetDetailVersionInfo();

}
