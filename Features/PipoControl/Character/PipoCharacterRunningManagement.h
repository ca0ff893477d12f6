#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Whoever runs gets out of breath.
class PipoCharacterRunningManagement {
public:
    explicit PipoCharacterRunningManagement(const RunningStamina& stamina);

    // Set by the button. Without breath it goes, until the button is pressed anew.
    bool TryRunState = false;
    Event<bool> SwitchStateEvent;

    void UpdateTick(Vector2 direction, float deltaTime);
    bool IsRunning() const { return _isRunning; }
    float CurrentStaminaRatio() const { return _currentStamina / _maxStamina; }

private:
    void SetRunning(bool isRunning);

    const float _maxStamina, _staminaDecrease, _staminaIncrease;
    float _currentStamina;
    bool _isRunning = false;
};

}
