/*
 * Registers a main scene part that binds the quest popup opener by its interface and the
 * completion flow by its own type.
 */
#include "Engine/Injection/Container.h"
#include "Features/Onboarding/Quests/QuestCompleteFlow.h"
#include "Features/Onboarding/Quests/QuestDetailPopupOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindQuestScreens(Container& container) {
    container.BindInterfacesSingle<QuestDetailPopupOpener>();
    container.BindSingle<QuestCompleteFlow>();
}

const Framework::RegisterMainScenePart registeredQuestScreens("QuestScreens", &BindQuestScreens);

}

}
