/*
 * Binds the invitation code prompt as a single object for the main scene, registered during static
 * initialization.
 */
#include "Engine/Injection/Container.h"
#include "Features/LiveOps/Events/Friends/InvitationCodePrompt.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindFriends(Container& container) { container.BindSingle<InvitationCodePrompt>(); }

const Framework::RegisterMainScenePart registeredFriends("Events.Friends", &BindFriends);

}

}
