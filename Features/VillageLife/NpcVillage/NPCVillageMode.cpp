/*
 * Takes the character lock and fades out the control panel when a dialogue starts, and undoes both
 * when it ends.
 */
#include "Features/VillageLife/NpcVillage/NPCVillageMode.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<NPCVillageMode> registeredNPCVillageMode;

constexpr float secondsToFade = 0.3f;

}

void NPCVillageMode::OnStart() {
    _villageInteractionObjectEventBus->OnStartDialogue.Add(*this, &NPCVillageMode::HandleOnStartDialogue);
    _villageInteractionObjectEventBus->OnEndDialogue.Add(*this, &NPCVillageMode::HandleOnEndDialogue);
}

void NPCVillageMode::HandleOnStartDialogue(const std::string&) {
    // Holds a single scope: a second start replaces the first, and the next end releases it.
    _dialogue.emplace(*_characterControllerLock);
    DOFadeOut(*_pipoControlPanel, secondsToFade);
}

void NPCVillageMode::HandleOnEndDialogue(const std::string&) {
    _dialogue.reset();
    // The end is also announced when a dialogue breaks off, possibly while the scene is coming
    // down, so the panel may be gone; the lock is released first either way.
    if (_pipoControlPanel) DOFadeIn(*_pipoControlPanel, secondsToFade);
}

void NPCVillageMode::Describe(ComponentRecord<NPCVillageMode>& record) {
    using Self = NPCVillageMode;
    record.Fields<&Self::_pipoControlPanel>();
    record.Injects<&Self::_villageInteractionObjectEventBus, &Self::_characterControllerLock>();
}

}
