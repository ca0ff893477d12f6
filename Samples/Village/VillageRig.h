#pragma once

#include <optional>

#include "Base/Geometry/XZ.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Samples {

using namespace Engine;
using namespace Base;

// Looks down on a village: drag to move, W and S for the distance, A and D to turn.
class VillageRig : public Component {
public:
    XZ Root;
    float Spin = 210;
    float Tilt = 45;
    float Distance = 320;

    void OnUpdate() override;
    void Place() const;

private:
    void Drag();
    XZ GroundBelow(Vector2 screen) const;

    std::optional<Vector2> _finger;
};

}
