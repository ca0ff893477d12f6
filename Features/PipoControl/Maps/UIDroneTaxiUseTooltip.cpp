/*
 * Shows the price of a ride or that it is free, and turns the tap on its button into a task the
 * caller can await. The caller loads the contents first, then waits.
 */
#include "Features/PipoControl/Maps/UIDroneTaxiUseTooltip.h"

#include "Framework/Widgets/Prices/UIElementPrice.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIDroneTaxiUseTooltip> registeredUIDroneTaxiUseTooltip;
}

void UIDroneTaxiUseTooltip::LoadContents(Crystal price) {
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(State::Paid));
    _crystalPrice->LoadContents(price, Affordable::Yes);
}

void UIDroneTaxiUseTooltip::LoadContentsAsFree() {
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(State::Free));
}

Task<> UIDroneTaxiUseTooltip::WaitForUseAsync() {
    // Whoever still waits on the former offer is released as cancelled. Without this, replacing
    // the source would leave that wait without an end.
    _use.TrySetCancelled();
    _use = CompletionSource<>();
    return _use.GetTask();
}

void UIDroneTaxiUseTooltip::Describe(ComponentRecord<UIDroneTaxiUseTooltip>& record) {
    using Self = UIDroneTaxiUseTooltip;
    record.Extends<UITooltipBase>();
    record.Fields<&Self::_simpleFSMController, &Self::_crystalPrice>();
    record.Operations<&Self::HandleOnClickUse>();
}

}
