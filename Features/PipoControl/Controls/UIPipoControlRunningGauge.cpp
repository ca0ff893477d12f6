/*
 * Shows the stamina ratio on a slider and colours its fill. OnStart hooks SetValue to the stamina
 * event, and from then on each ratio that arrives decides whether the gauge is visible, how far it
 * is filled and which colour it has. Nothing is polled between events.
 */
#include "Features/PipoControl/Controls/UIPipoControlRunningGauge.h"

#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPipoControlRunningGauge> registeredUIPipoControlRunningGauge;
}

void UIPipoControlRunningGauge::OnStart() {
    _pipoControlModeEventBus->OnUpdateCurrentStaminaRatio.Add(*this, &UIPipoControlRunningGauge::SetValue);
}

void UIPipoControlRunningGauge::SetValue(float value) {
    constexpr double whole = 100'000;
    // A ratio of 1 or more hides the gauge and leaves slider and colour as they were.
    const bool isShown = value < 1;
    SceneObject& gauge = _gaugeSlider->Owner();
    if (gauge.IsActiveSelf() != isShown) gauge.SetActive(isShown);
    if (!isShown) return;
    _gaugeSlider->SetValueWithoutNotify(value);
    // The warning rate counts in hundred-thousandths: 0.25 becomes 25000, which is low for a rate
    // of 30000 but not for one of 25000.
    const bool isLow = value * whole < _perkPipoSettings->Stamina.StaminaWarningRate;
    _gaugeFillImage->Color = isLow ? _enoughColor : _normalColor;
}

void UIPipoControlRunningGauge::Describe(ComponentRecord<UIPipoControlRunningGauge>& record) {
    using Self = UIPipoControlRunningGauge;
    record.Fields<&Self::_gaugeSlider, &Self::_gaugeFillImage, &Self::_normalColor, &Self::_enoughColor>();
    record.Injects<&Self::_perkPipoSettings, &Self::_pipoControlModeEventBus>();
}

}
