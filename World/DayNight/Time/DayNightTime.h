#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/DayNight/ProviderStack.h"

namespace Nimb::Game {

// How much of the day has passed: 0 at its beginning, and never quite 1.
struct IDayNightTime {
    virtual ~IDayNightTime() = default;
    virtual float Progress() const = 0;
};

// The time that the clock of the game makes.
class GlobalDayNightTime : public Asset, public IDayNightTime {
public:
    float Progress() const override { return _progress; }
    void SetProgress(float progress) { _progress = progress; }
    // By how long it is since the first day began.
    void UpdateToTime(Milliseconds time);
    static void Describe(Record<GlobalDayNightTime>&) {}

private:
    float _progress = 0;
};

// Stands still.
class FixedDayNightTime : public IDayNightTime {
public:
    FixedDayNightTime() = default;
    explicit FixedDayNightTime(float progress) : _progress(progress) {}

    float Progress() const override { return _progress; }
    void SetProgress(float progress) { _progress = progress; }
    static void Describe(Record<FixedDayNightTime>& record);

private:
    float _progress = 0.3f;
};

class FixedDayNightTimeBehaviour : public Component, public IDayNightTime {
public:
    float Progress() const override { return _time.Progress(); }
    void SetProgress(float progress) { _time.SetProgress(progress); }
    static void Describe(ComponentRecord<FixedDayNightTimeBehaviour>& record);

private:
    FixedDayNightTime _time;
};

// What time it is for a scene. Features have it stand still for a while.
class DayNightTimeProvider : public ProviderStack<IDayNightTime> {
public:
    using ProviderStack::ProviderStack;
    Event<>& OnTimeChanged = OnChanged;
};

// Has its time while it is enabled.
class DayNightTimeOverride : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<DayNightTimeOverride>& record);

private:
    Handle<FixedDayNightTimeBehaviour> _dayNightTime;
    Optional<DayNightTimeProvider> _dayNightTimeProvider;
    // Gone already when the whole scene ends at once.
    Handle<DayNightTimeProvider> _overridden;
};

}
