/*
 * Puts the trigger services into the main scene's container. A static registration hands
 * BindTriggers over under the name "Triggers", and the binding itself happens when that function
 * is called.
 */
#include "Data/Preferences/BootingPrefs.h"
#include "Engine/Injection/Container.h"
#include "Features/Dialogues/Triggers/CloseUIAndGoToRoamingModeService.h"
#include "Features/Dialogues/Triggers/PlayEventSentinel.h"
#include "Features/Dialogues/Triggers/TriggerBehaviourDaemon.h"
#include "Features/Dialogues/Triggers/TriggerBehaviourExecutor.h"
#include "Features/Dialogues/Triggers/TriggerConditionChecker.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindTriggers(Container& container) {
    container.BindSingle<TriggerConditionChecker>();
    container.BindSingle<PlayEventSentinel>();
    container.BindSingle<CloseUIAndGoToRoamingModeService>();
    // Guides and Screens are bound too, since the executor's constructor asks for them as whole
    // structs.
    container.BindSingle<TriggerBehaviourExecutor::Guides>();
    container.BindSingle<TriggerBehaviourExecutor::Screens>();
    container.BindInterfacesSingle<TriggerBehaviourExecutor>();
    // The setting is read once, at binding; without tutorials the other services are still there,
    // but no daemon.
    if (BootingPrefs::IsTutorialEnabled()) container.BindInterfacesSingle<TriggerBehaviourDaemon>().Eager();
}

const Framework::RegisterMainScenePart registeredTriggers("Triggers", &BindTriggers);

}

}
