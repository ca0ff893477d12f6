/*
 * Adds the prompt services to the main scene: a static object registers a function under a name,
 * and that function makes the bindings in the container it is given.
 */
#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/Prompts/AcquisitionGuideService.h"
#include "Game/Flows/Prompts/ForceUIMovePopupOpener.h"
#include "Game/Flows/Prompts/NotEnoughOpener.h"
#include "Game/Flows/Prompts/ServerErrorCodePopupOpener.h"

namespace Nimb::Game {

namespace {

void BindPrompts(Container& container) {
    // Bound under its own type as well as its interfaces, unlike the two services below.
    container.BindInterfacesAndSelfSingle<NotEnoughOpener>().WithArguments(std::ref(container));
    container.BindInterfacesSingle<ServerErrorCodePopupOpener>();
    container.BindInterfacesSingle<AcquisitionGuideService>().WithArguments(std::ref(container));
    container.BindSingle<ForceUIMovePopupOpener>();
}

const Framework::RegisterMainScenePart registeredPrompts("Prompts", &BindPrompts);

}

}
