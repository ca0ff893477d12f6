#pragma once

#include <map>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Game {

// Where on the screen each kind of gain belongs.
class GainEffectTargetRegistry : public Object {
public:
    Subscription Register(GainEffectType type, RectTransform& target);
    // The one that came last. Null when there is none.
    const RectTransform* Find(GainEffectType type) const;

private:
    std::map<GainEffectType, std::vector<Handle<RectTransform>>> _targets;
};

// Makes its object the place of a kind while it is enabled, or for as long as it exists.
class GainEffectTargetRegisterBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { _registration.Dispose(); }
    static void Describe(ComponentRecord<GainEffectTargetRegisterBehaviour>& record);

private:
    GainEffectType _targetType{};
    bool _persistent = false;
    Optional<GainEffectTargetRegistry> _registry;
    Subscription _registration;
};

}
