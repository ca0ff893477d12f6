#pragma once

#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Engine {

class Animator;

}

namespace Nimb::Game {

// The scaffold around a building at work, which stands still together with the world.
class ConstructionBoxSimple : public Component {
public:
    void Initialize(WorldAnimationPauseFlag& flag);

    static void Describe(ComponentRecord<ConstructionBoxSimple>& record);

private:
    Handle<Animator> _animator;
    // A switch of the animator.
    std::string _hideAnimationParam;
    Subscription _subscription;
};

}
