/*
 * Adds the services of dialogues to the main scene as a part called "Dialogues". One function
 * binds them in a container, the other works on a scene and adds the handler for interruptions by
 * trigger behaviours.
 */
#include "Engine/Objects/Scene.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Dialogues/Characters/CharacterPortrait.h"
#include "Features/Dialogues/Characters/CharacterRegistry.h"
#include "Features/Dialogues/Feeds/UISubtitleLayer.h"
#include "Features/Dialogues/Pictures/UIChoiceSelector.h"
#include "Features/Dialogues/Player/DialoguePlayer.h"
#include "Features/Dialogues/Player/TriggerBehaviourDialogueInterruptionHandler.h"
#include "Features/Dialogues/Script/InkGetterService.h"
#include "Features/Dialogues/Situations/RandomSituationDialogueService.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindDialogues(Container& container) {
    Framework::BindCatalog<VoiceCatalog>(container);
    // Made without a parent, so a search that reaches this registry ends here. A registry that has
    // it as parent also finds its characters.
    container.BindInterfacesAndSelfSingle(std::make_shared<CharacterRegistry>());
    container.BindSingle<NpcCharacterFactory>();
    container.BindInterfacesSingle<CharacterFactory>();
    container.BindSingle<CharacterPortraitFactory>();
    container.BindSingle<VoicePlayer>();
    container.BindSingle<UISubtitleManager>();
    container.BindInterfacesSingle<UIChoiceManager>();
    container.BindInterfacesSingle<InkGetterService>();
    container.BindInterfacesAndSelfSingle<DialoguePlayer>();
    container.BindSingle<VillageSituations>();
    container.BindInterfacesAndSelfSingle<RandomSituationDialogueService>();
}

void BindStoryInterruption(Scene& scene) {
    // The InterruptionManager is not among the bindings above, so the container must know it from
    // elsewhere.
    scene.GetContainer().Resolve<InterruptionManager>().BindHandler<TriggerBehaviourDialogueInterruptionHandler>(
        InterruptionType::TriggerBehaviourDialogue);
}

// A static object whose constructor does the registration, so nothing has to call the two
// functions by name.
const Framework::RegisterMainScenePart registeredDialogues("Dialogues", &BindDialogues, &BindStoryInterruption);

}

}
