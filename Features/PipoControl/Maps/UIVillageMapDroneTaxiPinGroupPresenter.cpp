/*
 * Puts a pin on the map for each taxi stop and runs the offer of a ride from the tap to the start.
 * A tap opens the tooltip, whose callback marks the pins and starts the coroutine that waits for
 * the use button. When that wait ends, whether by use or by cancelling, the pins return to
 * SelectWait. The tooltip belongs to the opener and not to this component, so it has to be hidden
 * explicitly.
 */
#include "Features/PipoControl/Maps/UIVillageMapDroneTaxiPinGroupPresenter.h"

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Maps/UIDroneTaxiUseTooltip.h"
#include "Features/PipoControl/Maps/UIVillageMapPins.h"
#include "Features/PipoControl/Taxi/DroneTaxiDriveFlow.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/Widgets/Tooltips/UITooltipOpener.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVillageMapDroneTaxiPinGroupPresenter> registeredUIVillageMapDroneTaxiPinGroupPresenter;
}

using PinState = UIVillageMapDroneTaxiPin::State;

void UIVillageMapDroneTaxiPinGroupPresenter::LoadContents(Vector2 cellMin,
                                                          const std::vector<CMeter2>& droneTaxiPoints) {
    for (const CMeter2& point : droneTaxiPoints) {
        auto& pin = Templates::Instantiate(*_droneTaxiPinTemplate, _droneTaxiPinRoot.Get(), *_container);
        // The index is the size before the pin is added, which is its later position in _pins.
        // HandleOnClickPin relies on this, so pins must not be removed or sorted.
        pin.LoadContents([this](int index) { HandleOnClickPin(index); }, static_cast<int>(_pins.size()),
                         XZ(cellMin + point.ToUnit2F()));
        pin.Owner().SetActive(true);
        _pins.emplace_back(pin);
    }
    SetAllPinSelectWait();
}

void UIVillageMapDroneTaxiPinGroupPresenter::SetAllPinSelectWait() const {
    for (const auto& pin : _pins) {
        // They may go before the offer does.
        if (pin) pin->SetState(PinState::SelectWait);
    }
}

void UIVillageMapDroneTaxiPinGroupPresenter::HandleOnClickPin(int index) {
    UIVillageMapDroneTaxiPin& chosen = *_pins.at(static_cast<std::size_t>(index));
    _soundPlayer->PlayOneShot(SoundEventNames::MinimapTexiSelect);
    _tooltips->OpenByPositionController<UIDroneTaxiUseTooltip>(
        "UIDroneTaxiUseTooltip", *chosen.TooltipTarget,
        [self = Handle(this), pin = Handle(&chosen)](UIDroneTaxiUseTooltip* tooltip) {
            if (!self || !pin) return;
            for (const auto& other : self->_pins) {
                other->SetState(other == pin ? PinState::Selected : PinState::NotSelected);
            }
            self->ProcessDroneTaxiTooltipAsync(*tooltip, pin->TargetPosition());
        },
        AutoHide::No);
}

Task<> UIVillageMapDroneTaxiPinGroupPresenter::ProcessDroneTaxiTooltipAsync(UIDroneTaxiUseTooltip& tooltip, XZ goal) {
    // Read once before the wait, so the ride starts on the terms that were shown, even if the pass
    // changes meanwhile.
    const bool isFree = _veskPass->IsActivatedPaidVeskPass;
    isFree ? tooltip.LoadContentsAsFree() : tooltip.LoadContents(_settings->CrystalPrice);
    _isOffering = true;
    // Set up before the wait, so that it also runs when the wait is cancelled and the lines below
    // are skipped.
    const Subscription asBefore([self = Handle(this)] {
        if (!self) return;
        self->_isOffering = false;
        self->SetAllPinSelectWait();
    });
    co_await IfAlive(*this, tooltip.WaitForUseAsync());
    _tooltips->Hide();
    // The check for crystals, with its alert, is made only for a paid ride.
    if (isFree || !_notEnough->CheckAndAlertNotEnoughCrystal(_settings->CrystalPrice)) _ride->StartAsync(goal, isFree);
}

void UIVillageMapDroneTaxiPinGroupPresenter::OnDestroy() {
    // Only an offer of this group is hidden, so that a tooltip opened by others stays.
    if (_isOffering) _tooltips->Hide();
}

void UIVillageMapDroneTaxiPinGroupPresenter::Describe(ComponentRecord<UIVillageMapDroneTaxiPinGroupPresenter>& record) {
    using Self = UIVillageMapDroneTaxiPinGroupPresenter;
    record.Fields<&Self::_droneTaxiPinRoot, &Self::_droneTaxiPinTemplate>();
    record.Injects<&Self::_container, &Self::_ride, &Self::_settings, &Self::_notEnough, &Self::_veskPass,
                   &Self::_tooltips, &Self::_soundPlayer>();
}

}
