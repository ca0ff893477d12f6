#pragma once

#include "Engine/Core/Rotation.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// The selected group jumps from place to place. Its picture glides after it, so that the eye can follow.
class GroupGlide {
public:
    // Brings the blocks from where they are to where they are seen. Position and rotation are those of the block that
    // stands for all.
    Matrix4x4 Follow(Entity representative, Vector3 position, Quaternion rotation, float deltaTime);

private:
    struct Pose {
        Vector3 Position;
        Quaternion Rotation;

        Matrix4x4 ToMatrix() const { return Matrix4x4::TRS(Position, Rotation, Vector3::One); }
        bool operator==(const Pose&) const = default;
    };

    Entity _representative;
    Pose _target, _seen;
    // In seconds.
    float _left = 0;
};

}
