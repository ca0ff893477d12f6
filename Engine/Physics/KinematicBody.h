#pragma once

#include <optional>

#include "Engine/Core/Rotation.h"
#include "Engine/Objects/Component.h"
#include "Engine/Physics/Fwd.h"

namespace Nimb::Engine {

// Lets the colliders of its object and of those below move by physics steps. Nothing stops or pushes them.
class KinematicBody : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

    // Where it stands after the next step.
    void MovePosition(Vector3 position) { _position = position; }

    // For the physics step alone.
    void Step();

private:
    std::optional<Vector3> _position;
};

}
