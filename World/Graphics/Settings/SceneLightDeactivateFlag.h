#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

// The light of the scene is off while anybody wants it off.
class SceneLightDeactivateFlag : public Object {
public:
    explicit SceneLightDeactivateFlag(Light* light);
    void Set(const FlagOwner& owner);
    void Unset(const FlagOwner& owner);

private:
    Handle<SceneObject> _light;
    ObjectSetFlag _flag;
};

class SceneLightDeactivateBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SceneLightDeactivateBehaviour>& record);

private:
    Optional<SceneLightDeactivateFlag> _flag;
};

// Shadows cost power, which some players would rather save.
class CustomQualitySettings : public Object {
public:
    explicit CustomQualitySettings(const PreferenceCollection& preference) : _preference(preference) {}
    void RefreshShadowQuality() const;

private:
    const PreferenceCollection& _preference;
};

}
