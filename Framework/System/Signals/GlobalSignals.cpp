/*
 * Declares the global signals on a bus, in two groups that differ in what happens when nobody
 * listens.
 */
#include "Framework/System/Signals/GlobalSignals.h"

#include "Engine/Injection/SignalBus.h"

namespace Nimb::Framework {

namespace {

// Declares each listed type in turn. Signals belong here when firing them without a subscriber is
// normal, for instance while the interface that shows them is closed.
template <class... Signals>
void DeclareSilent(SignalBus& signalBus) {
    (signalBus.Declare<Signals>(WithoutSubscriber::IsSilent), ...);
}

}

void GlobalSignalInstaller::DeclareSignals(SignalBus& signalBus) {
    DeclareSilent<UIBlockPieceOverrideSignal, UIBlockPieceOverrideRestoreSignal, SuccessSaveSegmentSignal,
                  SelectedSegmentInPipoMoveInModeSignal, RequestSpawnPipoMoveInCompleteBubbleSignal,
                  UIUserNameChangeSignal, ShakeCurrencyIconSignal, UIGreenEssenceChangedSignal, UpdateBlockUnlockSignal,
                  UIFootprintChangedSignal, DialogueEventStartSignal, UIPostcardBadgeRemovedSignal,
                  CheckedPipoLevelInShopSignal, ExpiredAllVeskPassSignal, FirstEntryExitSignal>(signalBus);
    // The book is always there to hear it.
    signalBus.Declare<SelectedCollectingBookBlockCellSignal>();
}

}
