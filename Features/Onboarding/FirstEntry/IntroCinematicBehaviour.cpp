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
        if (phase == PhaseType::Close) _finish.TrySetResult(_clickedSkip);
    });
}

void IntroCinematicBehaviour::Dress() {
    const auto& looks = _mypo->PipoCostumeAppearance;
    _player->LoadContents(_appearances->ToPipoAppearance(looks ? &*looks : nullptr), {});
    const Data::DialogueCharInfo& cosmo = (*_characters)[NpcKey("Cosmo")];
    if (cosmo.PipoPresetKey.HasValue()) _cosmo->LoadContents((*_presets)[cosmo.PipoPresetKey.Value()].Appearance, {});
}

void IntroCinematicBehaviour::HandleOnClickSkipButton() {
    if (!std::exchange(_clickedSkip, true)) _cutsceneReceiver->Jump(*_jumpOnSkipMarker);
}

void IntroCinematicBehaviour::Describe(ComponentRecord<IntroCinematicBehaviour>& record) {
    record.Field<&IntroCinematicBehaviour::_cutsceneReceiver>();
    record.Field<&IntroCinematicBehaviour::_jumpOnSkipMarker>();
    record.Field<&IntroCinematicBehaviour::_player>();
    record.Field<&IntroCinematicBehaviour::_cosmo>();
    record.Inject(&IntroCinematicBehaviour::_mypo);
    record.Inject(&IntroCinematicBehaviour::_appearances);
    record.Inject(&IntroCinematicBehaviour::_characters);
    record.Inject(&IntroCinematicBehaviour::_presets);
    record.Operation("HandleOnClickSkipButton", &IntroCinematicBehaviour::HandleOnClickSkipButton);
}

namespace {
const RegisterComponent<IntroCinematicBehaviour> registeredIntroCinematicBehaviour;
}

}
