/*
 * Decides whether a request is needed, and takes the placements from the repo and the ejected
 * Pipos from the proxy.
 */
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementSaver.h"

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementResultApplier.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

bool PipoPlacementSaver::IsChanged() const { return !_repo.IsUnchanged(); }

Task<> PipoPlacementSaver::SaveAsync() {
    // Both are checked, as a Pipo may be ejected elsewhere without any change to the mannequins
    // here.
    if (!IsChanged() && _mannequins.EjectedPipos().empty()) co_return;
    co_await _resultApplier.SavePlacementAsync(_repo.GetMannequinStates(), _mannequins.EjectedPipos());
    // Reached only after the save has finished. If it throws, no success is shown.
    _alert.Pop(BuildModeTextKeys::AffirmSaveSuccess);
}

Task<> PipoPlacementSaver::SaveEjectedAsync() {
    // Changes to the mannequins here are not looked at, so they stay unsaved.
    if (_mannequins.EjectedPipos().empty()) return {};
    return _resultApplier.SaveEjectedPiposAsync(_mannequins.EjectedPipos());
}

}
