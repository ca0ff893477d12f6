/*
 * Turns an entry of an acquisition guide into an action that opens the gates, or into nothing when
 * that cannot be done now. One provider reads the entry as a gate key, the other as the number of
 * a Pipo for whom a gate is searched.
 */
#include "Features/Gacha/Pipos/Entrances/PipoGateGuides.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Text.h"
#include "Features/Gacha/Pipos/Draws/PipoGates.h"
#include "Features/Gacha/Pipos/Gates/PerkPipoGachaPanelOpener.h"

namespace Nimb::Game {

TextKey AcquisitionGuideActionProvider_StaticPipoGate::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_StaticPipoGate;
}
TextKey AcquisitionGuideActionProvider_DynamicPipoGate::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_DynamicPipoGate;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_StaticPipoGate::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    const PipoGachaGateKey gate(entry.Value);
    if (!_opener.CanOpen() || !_gates.IsOpen(gate)) return {};
    return [this, gate] { return _opener.OpenAsync(gate); };
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_DynamicPipoGate::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    // A value that is not a number gives no action instead of an error.
    const auto pipo = ParseInt(entry.Value);
    if (!pipo || !_opener.CanOpen()) return {};
    const auto gate = _gates.FindFor(PerkKey(*pipo));
    if (!gate) return {};
    // The gate is copied into the action, which may run long after this call. The provider itself
    // is only pointed to and must still exist then.
    return [this, gate = *gate] { return _opener.OpenAsync(gate); };
}

}
