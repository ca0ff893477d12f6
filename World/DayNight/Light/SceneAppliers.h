#pragma once

#include <optional>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Light.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "World/DayNight/Light/DayNightSystem.h"
#include "World/DayNight/Model/DayNightCurveProvider.h"

namespace Nimb::Game {

// Caps the shadows of all scenes while buildings are see-through.
class DayNightOverrideProperties : public Object {
public:
    float MaxShadowStrength() const { return _maxShadowStrength; }
    void SetMaxShadow(float strength) { _maxShadowStrength = strength; }
    void UnsetMaxShadow() { _maxShadowStrength = 1; }

private:
    float _maxShadowStrength = 1;
};

// Lights the scene as a whole.
class DayNightModelSceneApplier : public Component, public IDayNightModelApplier {
public:
    void Apply(const DayNightModel& model) override;
    void OnAwake() override;
    static void Describe(ComponentRecord<DayNightModelSceneApplier>& record);

private:
    Handle<Light> _sun;
    Optional<DayNightOverrideProperties> _dayNightOverrideProperties;
};

// Tells which part of the day has begun.
class DayNightPhaseProvider : public Object, public IDayNightModelApplier, public IDayNightPhaseProvider {
public:
    using Interfaces = Types<IDayNightPhaseProvider>;

    DayNightPhaseVector PhaseVector;
    // Nothing until the scene is lit for the first time.
    std::optional<DayNightPhase> CurrentPhase;
    Event<DayNightPhase> OnFirstPhase;
    Event<DayNightPhase, DayNightPhase> OnChangePhase;

    void Apply(const DayNightModel& model) override;
    std::optional<DayNightPhase> GetCurrentPhase() const override { return CurrentPhase; }
    Event<DayNightPhase>& GetOnFirstPhase() override { return OnFirstPhase; }
    Event<DayNightPhase, DayNightPhase>& GetOnChangePhase() override { return OnChangePhase; }
};

class DayNightPhaseUpdater : public Component, public IDayNightModelApplier {
public:
    void Apply(const DayNightModel& model) override;
    static void Describe(ComponentRecord<DayNightPhaseUpdater>& record);

private:
    Optional<DayNightPhaseProvider> _phaseProvider;
};

// Takes the light from the scene's own sun.
class LightApplyDayNightModelPostProcessor : public DayNightModelPostProcessor {
public:
    void Process(DayNightModel& model) override;
    static void Describe(ComponentRecord<LightApplyDayNightModelPostProcessor>& record);

private:
    Handle<Light> _sun;
    bool _updateSunRotation = true;
};

// Moves the sun on its sky, in degrees.
class RotateSunPostProcessor : public DayNightModelPostProcessor {
public:
    void Process(DayNightModel& model) override;
    void Minus90();
    void Plus90();
    void Zero() { _deltaSpin = 0; }
    static void Describe(ComponentRecord<RotateSunPostProcessor>& record);

private:
    float _deltaTilt = 0;
    float _deltaSpin = 0;
};

}
