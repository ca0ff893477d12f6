/*
 * Declares the signals of the editor on a bus, each so that firing it without a subscriber is
 * silent.
 */
#include "Features/MapEditor/Rules/EditorSignals.h"

#include "Engine/Injection/SignalBus.h"

namespace Nimb::Game {

namespace {

// The fold calls bus.Declare once for each type, so a further signal needs only its name in the
// list below.
template <class... Signals>
void Declare(SignalBus& bus) {
    // Most parts of the editor are there for a while only.
    (bus.Declare<Signals>(WithoutSubscriber::IsSilent), ...);
}

}

void DeclareEditorSignals(SignalBus& bus) {
    Declare<BeginDragStockSignal, SelectInstanceSignal, UnSelectInstanceSignal, CreateInstanceSignal,
            RefreshRulesSignal, AfterUpdateInstanceSignal, AfterUpdateSceneSignal, AfterUpdateRuleSignal,
            AfterUpdateSettingSignal, AfterUpdateStockSignal, RequestRefreshInstancePositionByAreaSignal,
            AfterPlayMapPresetStateChangedSignal>(bus);
}

}
