#pragma once

#include "Base/Scenes/HideFlag.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Model {

// Its scene objects are inactive while anybody wants that. They may come later than the first who does.
class SceneObjectsActiveFlag {
public:
    void SetDisable(const FlagOwner& key);
    void UnsetDisable(const FlagOwner& key);
    // Nobody wants them inactive.
    bool Activated() const { return !_flag; }

protected:
    void Attach(SceneObject& target);

private:
    void SetAllActive(bool isActive);

    ObjectSetFlag _flag;
    std::vector<Handle<SceneObject>> _targets;
};

class CleanRobotCenterFxActiveFlag : public SceneObjectsActiveFlag {
public:
    void SetConstructionBox(SceneObject& target) { Attach(target); }
    void SetCompleteFxObject(SceneObject& target) { Attach(target); }
};

class CloudShadowActiveFlag : public SceneObjectsActiveFlag {
public:
    void SetShadowSpawner(Component& spawner);
};

// The systems that lead from village to village rest while something else moves the player.
class VillageTransitionSystemActiveFlag : public SceneObjectsActiveFlag {
public:
    void Init(SceneObject& target) { Attach(target); }
};

// Wanders over a village for as long as nobody wants it to rest.
struct IVillageDecoParticle {
    virtual ~IVillageDecoParticle() = default;
    virtual void Pause() = 0;
    virtual void Resume() = 0;
};

class VillageDecoParticleActiveFlag {
public:
    void SetDisable(const FlagOwner& key);
    void UnsetDisable(const FlagOwner& key);
    bool Activated() const { return !_flag; }

    // One that comes while they rest begins with a pause.
    void RegisterDecoParticle(IVillageDecoParticle& particle);
    void UnregisterDecoParticle(IVillageDecoParticle& particle);

private:
    ObjectSetFlag _flag;
    std::vector<Handle<IVillageDecoParticle>> _particles;
};

// Both are bound by the features that draw these effects, over the root below which they do.
struct CoinFountainEffectVisibleFlag : VisibleFlag {
    using VisibleFlag::VisibleFlag;
};
struct CleanRobotLongTakeVisibleFlag : VisibleFlag {
    using VisibleFlag::VisibleFlag;
};

}
