#include "Engine/Injection/Container.h"
#include "Features/Onboarding/Events/DialogueEventRunner.h"
#include "Features/Onboarding/FirstEntry/FirstEntry.h"
#include "Features/Onboarding/FirstEntry/IntroCinematicPlayFlow.h"
#include "Features/Onboarding/Landing/EarthLandingFlow.h"
#include "Features/Onboarding/Landing/EnterHomeTutorialModeEvent.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Gains/FakeItemGainFlow.h"

namespace Nimb::Game {

namespace {

void BindFirstRoad(Container& container) {
    container.BindSingle<IntroCinematicPlayFlow>().WithArguments(std::ref(container));
    container.BindSingle<FirstEntry::Services>();
    container.BindInterfacesSingle<FirstEntry>();
    container.BindSingle<EnterHomeTutorialModeEvent>();
    container.BindSingle<EarthLandingFlow::Wilderness>();
    container.BindSingle<EarthLandingFlow::Screen>();
    container.BindInterfacesSingle<EarthLandingFlow>().WithArguments(std::ref(container));
}

void BindDialogueEvents(Container& container) {
    container.BindSingle<FakeItemGainFlow::Missions>();
    container.BindSingle<FakeItemGainFlow>();
    container.BindInterfacesSingle<DialogueEventRunner>();
}

const Framework::RegisterMainScenePart registeredFirstRoad("FirstRoad", &BindFirstRoad);
const Framework::RegisterMainScenePart registeredDialogueEvents("DialogueEvents", &BindDialogueEvents);

}

}
