#pragma once

#include "CorvishSDK/Account/Fwd.h"
#include "Game/Modes/Fwd.h"
#include "Game/Rules/Fwd.h"
#include "Network/Requests/Fwd.h"

// What the game tells its makers of how it is played, and the game server of who asks.
namespace Nimb::Game {

class FunnelLoggingService;
struct IAdService;
struct IBuildAttractionLogParameterApplier;
struct IContentsCustomDetailTypeApplier;
struct ShownAd;

}
