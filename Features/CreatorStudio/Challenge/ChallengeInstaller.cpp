/*
 * Binds the two flows of the creator challenge to their interfaces, as a part of the main scene
 * that a static object registers under its own name.
 */
#include "Engine/Injection/Container.h"
#include "Features/CreatorStudio/Challenge/CreatorChallengeBuildAfterFlow.h"
#include "Features/CreatorStudio/Challenge/CreatorChallengeFlow.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindChallenge(Container& container) {
    container.BindInterfacesSingle<CreatorChallengeFlow>();
    container.BindInterfacesSingle<CreatorChallengeBuildAfterFlow>();
}

const Framework::RegisterMainScenePart registeredChallenge("CreatorStudio.Challenge", &BindChallenge);

}

}
