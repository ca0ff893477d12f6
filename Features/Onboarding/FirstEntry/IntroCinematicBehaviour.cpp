/*
 * Dresses the two figures of a cutscene and reports how it ended. The Close phase completes the
 * task, with true if skip was clicked before. The click itself completes nothing: it jumps to a
 * marker, and the task still waits for Close.
 */
#include "Features/Onboarding/FirstEntry/IntroCinematicBehaviour.h"

#include "Data/Tables/Dialogues/DialogueTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

void IntroCinematicBehaviour::OnStart() {
    Dress();
    _phases = _cutsceneReceiver->OnPhaseMarker.Subscribe([this](PhaseType phase) {
        // OnDestroy tries to set a result as well. With TrySetResult the first one stands, so the
        // later call does no harm.
        if (phase == PhaseType::Close) _finish.TrySetResult(_clickedSkip);
    });
}

void IntroCinematicBehaviour::Dress() {
    const auto& looks = _mypo->PipoCostumeAppearance;
    _player->LoadContents(_appearances->ToPipoAppearance(looks ? &*looks : nullptr), {});
    const Data::DialogueCharInfo& cosmo = (*_characters)[NpcKey("Cosmo")];
    // A character without a preset key gets no appearance loaded here.
    if (cosmo.PipoPresetKey.HasValue()) _cosmo->LoadContents((*_presets)[cosmo.PipoPresetKey.Value()].Appearance, {});
}

void IntroCinematicBehaviour::HandleOnClickSkipButton() {
    // The exchange returns the old value, so a second click cannot send the film back to the
    // marker.
    if (!std::exchange(_clickedSkip, true)) _cutsceneReceiver->Jump(*_jumpOnSkipMarker);
}

void IntroCinematicBehaviour::Describe(ComponentRecord<IntroCinematicBehaviour>& record) {
    using Self = IntroCinematicBehaviour;
    record.Fields<&Self::_cutsceneReceiver, &Self::_jumpOnSkipMarker, &Self::_player, &Self::_cosmo>();
    record.Injects<&Self::_mypo, &Self::_appearances, &Self::_characters, &Self::_presets>();
    record.Operations<&Self::HandleOnClickSkipButton>();
}

namespace {
const RegisterComponent<IntroCinematicBehaviour> registeredIntroCinematicBehaviour;
}

}
