/*
 * Declares the bindings of the onboarding features in three named parts of the main scene. The
 * registration objects at the end hand each name and its function to the framework during static
 * initialisation; the bindings come about when such a function is called with a container.
 */
#include "Engine/Injection/Container.h"
#include "Features/Onboarding/Events/DialogueEventRunner.h"
#include "Features/Onboarding/FirstEntry/FirstEntry.h"
#include "Features/Onboarding/FirstEntry/FirstEntrySkipFlow.h"
#include "Features/Onboarding/FirstEntry/IntroCinematicPlayFlow.h"
#include "Features/Onboarding/Landing/EarthLandingFlow.h"
#include "Features/Onboarding/Landing/EnterHomeTutorialModeEvent.h"
#include "Features/Onboarding/LongTake/FirstEntryModeSettings.h"
#include "Features/Onboarding/LongTake/FirstEntryReplay.h"
#include "Features/Onboarding/LongTake/FirstEntryVillage.h"
#include "Features/Onboarding/LongTake/FirstTutorialModeEvent.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Gains/FakeItemGainFlow.h"

namespace Nimb::Game {

namespace {

void BindFirstRoad(Container& container) {
    // The flow keeps a reference to the container and instantiates the film through it later, so
    // std::ref passes the container itself and not a copy.
    container.BindSingle<IntroCinematicPlayFlow>().WithArguments(std::ref(container));
    container.BindInterfacesSingle<FirstEntry>();
    container.BindSingle<FirstEntrySkipFlow>();
    container.BindSingle<EnterHomeTutorialModeEvent>();
    // Wilderness and Screen only bundle references for the constructor of EarthLandingFlow. They
    // are bound as types of their own because the flow asks for them as arguments.
    container.BindSingle<EarthLandingFlow::Wilderness>();
    container.BindSingle<EarthLandingFlow::Screen>();
    container.BindInterfacesSingle<EarthLandingFlow>().WithArguments(std::ref(container));
}

void BindPractice(Container& container) {
    container.BindValue(FirstEntryModeSettings());
    container.BindSingle<FirstEntryVillage::World>();
    container.BindSingle<FirstEntryVillage>();
    container.BindSingle<FirstTutorialModeEvent::Plans>();
    container.BindSingle<FirstTutorialModeEvent>();
    container.BindInterfacesSingle<FirstEntryReplay>();
}

void BindDialogueEvents(Container& container) {
    container.BindSingle<FakeItemGainFlow::Missions>();
    container.BindSingle<FakeItemGainFlow>();
    container.BindInterfacesSingle<DialogueEventRunner>().WithArguments(std::ref(container));
}

// Nothing reads these objects afterwards. Their constructors do the work.
const Framework::RegisterMainScenePart registeredFirstRoad("FirstRoad", &BindFirstRoad);
const Framework::RegisterMainScenePart registeredPractice("Practice", &BindPractice);
const Framework::RegisterMainScenePart registeredDialogueEvents("DialogueEvents", &BindDialogueEvents);

}

}
