#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/Prompts/NotEnoughOpener.h"
#include "Game/Flows/Prompts/ServerErrorCodePopupOpener.h"

namespace Nimb::Game {

namespace {

void BindPrompts(Container& container) {
    container.BindInterfacesAndSelfSingle<NotEnoughOpener>().WithArguments(std::ref(container));
    container.BindInterfacesSingle<ServerErrorCodePopupOpener>();
}

const Framework::RegisterMainScenePart registeredPrompts("Prompts", &BindPrompts);

}

}
