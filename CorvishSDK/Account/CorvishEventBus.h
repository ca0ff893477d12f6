#pragma once

#include "Engine/Core/Event.h"

namespace Nimb::Base::NimbCommon::Shared {

struct AppContext;

}

// Tells the game what changed around the player's account.
namespace Nimb::CorvishSDK::CorvishEventBus {

Engine::Event<>& OnSessionTokenExpired();
// After every login and logout.
Engine::Event<>& OnChangedLoginStatus();
// After the servers' addresses were read.
Engine::Event<>& OnChangedFetchMetadata();
// With what events now say of the game's state.
Engine::Event<const Base::NimbCommon::Shared::AppContext&>& OnChangedAppContext();

}
