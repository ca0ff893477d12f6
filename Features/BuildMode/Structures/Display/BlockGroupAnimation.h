#pragma once

#include <span>
#include <unordered_map>

#include "Engine/Core/Object.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

enum class BlockGroupAnimationType { Confirm, Select, Collision, Hint, Autoplay, Rotate, RotateReverse, Change };

// Blocks swell or shake for a moment to show what has happened to them. They come to rest where they are.
class BlockGroupAnimation : public Object {
public:
    // Ends what its blocks still show. They swell and turn together, about that place in the structure.
    void PlayAnimation(std::span<const Entity> blocks, BlockGroupAnimationType type, Vector3 foot = {});
    void Advance(float seconds);
    // Where a block is seen that stands at this place in the structure.
    Matrix4x4 Move(Entity block, const Matrix4x4& place) const;
    // Undo and redo change blocks that nobody looks at, so these flash.
    bool IsLit(Entity block) const;

private:
    struct Playing {
        BlockGroupAnimationType Type;
        Vector3 Foot;
        float Time = 0;
    };
    std::unordered_map<Entity, Playing> _activeAnimations;
};

}
