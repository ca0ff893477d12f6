#pragma once

#include "Base/Interface/UIMeshRender.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/DayNight/Model/DayNightModel.h"
#include "World/DayNight/ProviderStack.h"

namespace Nimb::Game {

// Knows the light of each time of day. What it returns is its own, and holds until it is asked again.
class DayNightModelProviderBase : public Asset {
public:
    virtual DayNightModel& Get(float progress) = 0;
    virtual Vector4 CalculatePhase(float progress) const = 0;
    virtual DayNightModel& GetModel(float progress, Vector4 phase) = 0;
};

// The sun goes once around the sky in each day, in small steps, since all shadows move with it.
class DayNightModelDynamicProvider : public DayNightModelProviderBase {
public:
    DayNightModel& Get(float progress) override { return GetModel(progress, CalculatePhase(progress)); }
    Vector4 CalculatePhase(float progress) const override;
    DayNightModel& GetModel(float progress, Vector4 phase) override;

    static Vector3 CalculateEulerAngles(float progress, float altitude, float initialAngle, float throttlingAngle);
    static void Describe(Record<DayNightModelDynamicProvider>& record);

private:
    // In degrees.
    float _throttlingAngle = 1.5f;
    float _shadowStrength = 0.73f;
    Handle<DayNightCurveProvider> _dayNightCurveProvider;
    DayNightColor _dayNightColor;
    DayNightModel _model;
};

// Always the same light.
class DayNightModelStaticProvider : public DayNightModelProviderBase, public ICustomLightSource {
public:
    DayNightModel Model;

    DayNightModel& Get(float) override { return _model = Model; }
    Vector4 CalculatePhase(float) const override { return {0, 1, 0, 0}; }
    DayNightModel& GetModel(float, Vector4) override { return _model = Model; }
    CustomLighting GetCustomLighting() const override { return Model.ToCustomLighting(); }
    // As it is at the beginning of the day.
    void GetFromDynamicProvider(DayNightModelDynamicProvider& provider) { Model = provider.Get(0); }
    static void Describe(Record<DayNightModelStaticProvider>& record);

private:
    DayNightModel _model;
};

// The colours of another one, at other times.
class DayNightModelOverrideProvider : public DayNightModelProviderBase {
public:
    DayNightModel& Get(float progress) override;
    Vector4 CalculatePhase(float) const override { return {0, 1, 0, 0}; }
    DayNightModel& GetModel(float progress, Vector4 phase) override;
    static void Describe(Record<DayNightModelOverrideProvider>& record);

private:
    Handle<DayNightModelProviderBase> _originalProvider;
    Handle<DayNightCurveProvider> _dayNightCurveProvider;
};

// How a scene is lit. Features replace it for a while.
class DayNightModelProviderStack : public ProviderStack<DayNightModelProviderBase> {
public:
    using ProviderStack::ProviderStack;
    Event<>& OnModelProviderChanged = OnChanged;
};

// Lights the scene while it is enabled.
class DayNightModelProviderOverride : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<DayNightModelProviderOverride>& record);

private:
    Handle<DayNightModelProviderBase> _modelProvider;
    Optional<DayNightModelProviderStack> _providerStack;
    // Gone already when the whole scene ends at once.
    Handle<DayNightModelProviderStack> _overridden;
};

}
