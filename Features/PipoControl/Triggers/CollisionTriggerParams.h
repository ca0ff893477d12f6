#pragma once

#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Triggers/BlockEvent.h"

namespace Nimb::Game {

struct CollisionParams {
    // Of the block.
    Engine::Collider* Collider = nullptr;
    Vector3 Point;
    // From the block to the Pipo.
    Vector3 Normal;
};

// A hit. Only the player's own device knows where it was.
class CollisionTriggerParams : public BlockTouch {
public:
    CollisionTriggerParams(PipoCharacterController& pipo, const Game::CollisionParams& params)
        : BlockTouch(&pipo, true), _params(params) {}
    explicit CollisionTriggerParams(PipoCharacterController& pipo) : BlockTouch(&pipo, false) {}

    // Throws an InvalidOperationException for hits of other players.
    const Game::CollisionParams& CollisionParams() const;

private:
    Game::CollisionParams _params;
};

}
