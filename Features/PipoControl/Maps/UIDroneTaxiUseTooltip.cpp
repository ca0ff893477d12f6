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
    _use.TrySetCancelled();
    _use = CompletionSource<>();
    return _use.GetTask();
}

void UIDroneTaxiUseTooltip::Describe(ComponentRecord<UIDroneTaxiUseTooltip>& record) {
    record.Extends<UITooltipBase>();
    record.Field<&UIDroneTaxiUseTooltip::_simpleFSMController>();
    record.Field<&UIDroneTaxiUseTooltip::_crystalPrice>();
    record.Operation("HandleOnClickUse", &UIDroneTaxiUseTooltip::HandleOnClickUse);
}

}
