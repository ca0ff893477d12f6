/*
 * Fades the player's controls out when a talk with a resident begins and in again when it ends,
 * told by the spawner of the dialogues.
 */
#include "Features/VillageLife/Residents/WalkControlsFadeBehaviour.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Features/VillageLife/Residents/RandomSituationDialoguePipoSpawner.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<WalkControlsFadeBehaviour> registeredWalkControlsFadeBehaviour;
}

// The spawner is used here unchecked, so it must be injected before the start.
void WalkControlsFadeBehaviour::OnStart() { _residents->OnTalk.Add(*this, &WalkControlsFadeBehaviour::HandleOnTalk); }

void WalkControlsFadeBehaviour::HandleOnTalk(bool isTalking) {
    constexpr float seconds = 0.3f;
    isTalking ? DOFadeOut(*_controls, seconds) : DOFadeIn(*_controls, seconds);
}

void WalkControlsFadeBehaviour::Describe(ComponentRecord<WalkControlsFadeBehaviour>& record) {
    using Self = WalkControlsFadeBehaviour;
    record.Fields<&Self::_controls>();
    record.Injects<&Self::_residents>();
}

}
