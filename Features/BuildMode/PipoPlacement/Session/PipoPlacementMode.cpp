/*
 * Starts the mannequin mode and passes taps to its tool. The building model and the mannequin repo
 * are filled first, then the taps are hooked up and the tool is entered with nothing selected.
 * Beside this, a small dispatcher turns block moves that end in a valid placement into a game
 * event.
 */
#include "Features/BuildMode/PipoPlacement/Session/PipoPlacementMode.h"

#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/PipoPlacement/Session/PlacePipoActionMode.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void PipoPlacementMode::OnStart() {
    // Made before Subscribe, because the handlers use _currentActionMode without a check.
    _currentActionMode = _diContainer->Instantiate<PlacePipoActionMode>();
    _buildModeModel->Initialize(_inputModel->Structure);
    _repo->Initialize(_pipoInputModel->PlacedPipoRecords);
    Subscribe();
    _blockSelection->ForceDeselect();
    // Also closes what a removed mannequin or a new one leaves open.
    _currentActionMode->Enter();
}

template <class Signal, class Handle>
void PipoPlacementMode::PassOn(Handle handle) {
    _subscriptions += _signalBus->Subscribe<Signal>([this, handle](const Signal& signal) {
        // The flag is read at each signal, so a hold taken later works at once. A tap that comes
        // meanwhile is dropped, not kept for afterwards.
        if (!_flagCollection->IgnoreInput) (*_currentActionMode.*handle)(signal);
    });
}

void PipoPlacementMode::Subscribe() {
    PassOn<BlockClickedSignal>(&PlacePipoActionMode::HandleBlockClickedSignal);
    PassOn<BackgroundTapSignal>(&PlacePipoActionMode::HandleBackgroundTapSignal);
}

void PipoPlacementMode::Describe(ComponentRecord<PipoPlacementMode>& record) {
    using Self = PipoPlacementMode;
    record.Injects<&Self::_diContainer, &Self::_signalBus, &Self::_buildModeModel, &Self::_blockSelection,
                   &Self::_inputModel, &Self::_pipoInputModel, &Self::_repo, &Self::_flagCollection>();
}

// The callback keeps references to gameEventBus and collisionState, so both must outlive the
// dispatcher.
PutMannequinEventDispatcher::PutMannequinEventDispatcher(SignalBus& signalBus, GameEventBus& gameEventBus,
                                                         const CollisionStateSystem& collisionState)
    : _subscription(signalBus.Subscribe<AfterBlockMoveSignal>([&](const auto&) {
          if (collisionState.IsPlacementValid()) gameEventBus.OnPutMannequin();
      })) {}

namespace {
const RegisterComponent<PipoPlacementMode> registeredPipoPlacementMode;
}

}
