/*
 * Spends stamina while the character runs and refills it while he does not, tick by tick, and
 * reports each switch between the two through SwitchStateEvent.
 */
#include "Features/PipoControl/Character/PipoCharacterRunningManagement.h"

#include <algorithm>

#include "Data/Tables/Pipos/PerkPipoSettings.h"

namespace Nimb::Game {

PipoCharacterRunningManagement::PipoCharacterRunningManagement(const RunningStamina& stamina)
    : _maxStamina(static_cast<float>(stamina.Max)),
      _staminaDecrease(static_cast<float>(stamina.ConsumePerSecond)),
      _staminaIncrease(static_cast<float>(stamina.RecoverPerSecond)),
      _currentStamina(_maxStamina) {}

void PipoCharacterRunningManagement::UpdateTick(Vector2 direction, float deltaTime) {
    if (TryRunState && direction != Vector2::Zero && _currentStamina > 0) {
        SetRunning(true);
        _currentStamina = std::max(_currentStamina - _staminaDecrease * deltaTime, 0.0f);
        // Dropping the wish makes him recover from the next tick on. Left set, it would let him
        // run again with the first bit of regained stamina, and he would flicker between both
        // states.
        if (_currentStamina == 0) TryRunState = false;
    } else if (_currentStamina < _maxStamina) {
        SetRunning(false);
        _currentStamina = std::min(_currentStamina + _staminaIncrease * deltaTime, _maxStamina);
    }
}

void PipoCharacterRunningManagement::SetRunning(bool isRunning) {
    // UpdateTick calls this again and again with the same value, but listeners hear of changes
    // only.
    if (std::exchange(_isRunning, isRunning) != isRunning) SwitchStateEvent(isRunning);
}

}
