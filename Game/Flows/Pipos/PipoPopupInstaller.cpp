/*
 * Registers a main scene part that binds the two Pipo info popup openers as singles in the
 * container it is given.
 */
#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"

namespace Nimb::Game {

namespace {

void BindPipoPopups(Container& container) {
    container.BindSingle<PipoFullImageStoryInfoPopupOpener>();
    container.BindSingle<PipoFullImageTalentInfoPopupOpener>();
}

const Framework::RegisterMainScenePart registeredPipoPopups("PipoPopups", &BindPipoPopups);

}

}
