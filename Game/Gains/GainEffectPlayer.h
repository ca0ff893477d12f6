#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Framework {
class UILayerManager;
}

namespace Nimb::Game {

class GainEffectSettings;
class GainEffectTargetRegistry;

struct GainPace {
    // For how long the pictures stay where they appear, in seconds.
    float MoveDelay = 0;
    float SimulationSpeed = 1;
};

// Lets pictures of what was gained fly to its place on the screen. Their particle system tells when they arrive.
class GainEffectPlayer : public Object, public Framework::IGainEffectPlayer {
public:
    using Interfaces = Types<Framework::IGainEffectPlayer>;

    GainEffectPlayer(const Framework::UILayerManager& layers, const GainEffectTargetRegistry& targets,
                     Framework::IItemIconRepo& icons, const GainEffectSettings& settings)
        : _layers(layers), _targets(targets), _icons(icons), _settings(settings) {}

    ParticleSystem& Play(GainEffectType type, Vector2 hudPosition, int amount, int particleCount) override;
    // As many as the amount, up to the limit of the kind.
    ParticleSystem& Play(GainEffectType type, Vector2 hudPosition, int amount, const GainPace& pace = {});
    ParticleSystem& Play(GainEffectType type, Sprite* icon, Vector2 hudPosition, int amount, const GainPace& pace = {});

private:
    ParticleSystem& Play(GainEffectType type, Sprite* icon, Vector2 hudPosition, int amount, int particleCount,
                         const GainPace& pace);

    const Framework::UILayerManager& _layers;
    const GainEffectTargetRegistry& _targets;
    Framework::IItemIconRepo& _icons;
    const GainEffectSettings& _settings;
};

}
