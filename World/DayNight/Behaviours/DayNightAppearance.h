#pragma once

#include <optional>

#include "Base/Scenes/CustomLighting.h"
#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/DayNight/Fwd.h"
#include "World/Pipos/PipoAppearanceAsset.h"

namespace Nimb::Game {

// Nothing changes its looks by the time of day while anybody holds this.
class DayNightOverrideIgnoreFlag : public Object {
public:
    bool Get() const { return static_cast<bool>(_flag); }
    void Set(const FlagOwner& key) { _flag.Set(key); }
    void Unset(const FlagOwner& key) { _flag.Unset(key); }
    std::string ToString() const override { return _flag.ToString(); }

private:
    ObjectSetFlag _flag;
};

class DayNightOverrideIgnoreFlagBehavior : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<DayNightOverrideIgnoreFlagBehavior>& record);

private:
    Optional<DayNightOverrideIgnoreFlag> _flag;
};

// Shows one thing by day and another one at night.
class ChangeAppearanceByDayNightPhase : public Component, public ICustomLightRenderer, public IRealtimeActivePipoPart {
public:
    void ApplyLighting(const CustomLighting& lighting) override;
    void OnEnable() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<ChangeAppearanceByDayNightPhase>& record);

private:
    bool IsDay() const;

    Handle<SceneObject> _dayObject, _nightObject, _nightToDayEffect, _dayToNightEffect;
    Optional<DayNightOverrideIgnoreFlag> _ignoreFlag;
    std::optional<bool> _wasDay, _overrideIsDay;
};

// Faces the other way when it comes at night.
class FlipByDayNight : public Component {
public:
    void OnEnable() override;
};

}
