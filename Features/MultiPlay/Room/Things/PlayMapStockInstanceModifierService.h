#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

class PipoBlockTriggerBehaviour;
enum class StockInstanceModifierType;

// What rules can do to a thing besides moving it: hide it, wall it in, or let players pass, use or not use it.
class PlayMapStockInstanceModifierService : public Object {
public:
    explicit PlayMapStockInstanceModifierService(Container& container) : _container(container) {}

    // Both throw an ArgumentOutOfRangeException for what is no modifier.
    void ApplyModifier(Transform& instanceRoot, StockInstance& instance, StockInstanceModifierType type);
    void RemoveModifier(StockInstance& instance, StockInstanceModifierType type);

private:
    void LetUse(SceneObject& thing);

    Container& _container;
};

// Changes the thing once its looks are complete, and changes it back when it goes.
class StockInstanceMute : public Component {
public:
    void OnAwake() override;
    void OnDestroy() override { Unmute(); }

private:
    virtual void Mute() = 0;
    virtual void Unmute() = 0;
};

// Nothing happens to whoever touches or uses the thing.
class MuteBlockTriggerBehaviour : public StockInstanceMute {
    void Mute() override;
    void Unmute() override;
    std::vector<Handle<PipoBlockTriggerBehaviour>> _triggerBehaviours;
};

// Players pass through it.
class MutePropCollisionBehaviour : public StockInstanceMute {
    void Mute() override;
    void Unmute() override;
    std::vector<Handle<Collider>> _colliders;
};

}
