/*
 * Turns the figures of a settings asset into the live limits of a character and of his motor. The
 * character's limits are worked out from the asset and his overrides each time, never from the
 * former limits, so applying them again does not pile up multipliers.
 */
#include "Features/PipoControl/Character/PipoCharacterControlSettings.h"

#include <cmath>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Features/PipoControl/Character/PipoCharacterState.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PipoCharacterControlSettings> registeredPipoCharacterControlSettings;
}

void PipoCharacterControlSettings::Apply(PipoCharacterState& state) const {
    const PipoCharacterOverrideState& own = state.Overrides;
    state.MaxForwardSpeed = MaxSpeed * own.SpeedMultiplier.value_or(1);
    state.Acceleration = Acceleration * own.AccelerationMultiplier.value_or(1);
    state.MaxRotateSpeed = MaxRotateSpeed * own.RotateSpeedMultiplier.value_or(1);
    // Has to be set before JumpSpeed, which reads it. A height of 6 under a gravity of 40 needs
    // the root of 480, about 21.9.
    state.Gravity = Gravity * own.GravityMultiplier.value_or(1);
    // As much as it takes to get that high.
    state.JumpSpeed = std::sqrt(own.JumpHeightMultiplier.value_or(1) * JumpHeight * state.Gravity * 2);
    state.MaxFallSpeed = MaxFallSpeed * own.MaxFallSpeedMultiplier.value_or(1);
    // This override replaces the asset's number, where the others multiply it.
    state.MaxJumpsInAir = own.MaxJumpsInAir.value_or(MidAirJump);
    state.Drag = Drag;
    state.Friction = Friction;
}

void PipoCharacterControlSettings::Apply(CharacterMotor& motor) const {
    motor.SlopeLimit = SlopeLimit;
    motor.StepOffset = StepHeight;
}

void PipoCharacterControlSettings::Describe(Record<PipoCharacterControlSettings>& record) {
    using Self = PipoCharacterControlSettings;
    record.Fields<&Self::SlopeLimit, &Self::StepHeight, &Self::MaxSpeed, &Self::Acceleration, &Self::MaxRotateSpeed,
                  &Self::JumpHeight, &Self::Gravity, &Self::MaxFallSpeed, &Self::MidAirJump, &Self::Drag,
                  &Self::Friction>();
}

}
