/*
 * Carries an action and an index from a signal asset to the receiver's OnReceivedSignal. Other
 * notifications and signals pass without effect.
 */
#include "Features/Gacha/Blocks/Results/SpecialBlockGachaResultCellSignals.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void SpecialBlockGachaResultCellSignalAsset::Describe(Record<SpecialBlockGachaResultCellSignalAsset>& record) {
    using Self = SpecialBlockGachaResultCellSignalAsset;
    record.Extends<SignalAsset>();
    record.Fields<&Self::Action, &Self::Index>();
}

void SpecialBlockGachaResultCellSignalReceiver::OnNotify(const Notification& notification) {
    // The pointer form of dynamic_cast gives null instead of throwing, so a notification that is
    // no marker, a marker without a signal and a signal of another kind all end at the last test.
    const auto* marker = dynamic_cast<const SignalMarker*>(&notification);
    const auto* signal =
        marker ? dynamic_cast<const SpecialBlockGachaResultCellSignalAsset*>(marker->Signal.get()) : nullptr;
    if (signal) OnReceivedSignal(signal->Action, signal->Index);
}

namespace {
const RegisterKind<SignalAsset, SpecialBlockGachaResultCellSignalAsset> registeredResultCellSignalAsset;
const RegisterComponent<SpecialBlockGachaResultCellSignalReceiver> registeredResultCellSignalReceiver;
}

}
