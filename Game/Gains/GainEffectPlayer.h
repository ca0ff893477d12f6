#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Framework {
class UILayerManager;
}

namespace Nimb::Game {

class GainEffectTargetRegistry;

// Lets pictures of what was gained fly to its place on the screen. Their particle system tells when they arrive.
class GainEffectPlayer : public Object, public Framework::IGainEffectPlayer {
public:
    using Interfaces = Types<Framework::IGainEffectPlayer>;

    GainEffectPlayer(const Framework::UILayerManager& layers, const GainEffectTargetRegistry& targets,
                     Framework::IItemIconRepo& icons)
        : _layers(layers), _targets(targets), _icons(icons) {}

    ParticleSystem& Play(GainEffectType type, Vector2 hudPosition, int amount, int particleCount) override;
    ParticleSystem& Play(GainEffectType type, Sprite* icon, Vector2 hudPosition, int particleCount);

private:
    const Framework::UILayerManager& _layers;
    const GainEffectTargetRegistry& _targets;
    Framework::IItemIconRepo& _icons;
};

}
