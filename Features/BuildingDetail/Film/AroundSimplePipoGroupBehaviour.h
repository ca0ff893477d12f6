#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

// One side of the crowd around an attraction. Half of them jump while the other half stands.
class AroundSimplePipoGroupBehaviour : public Component {
public:
    Rect GetBound() const;
    // How they stand to look at the attraction.
    Quaternion Direction() const;
    Transform& Up() const { return *_up; }
    Transform& Down() const { return *_down; }

    static void Describe(ComponentRecord<AroundSimplePipoGroupBehaviour>& record);

private:
    // Lies on the ground, and is as long as its side of the attraction.
    Handle<Transform> _bound;
    Handle<Transform> _up, _down;
};

}
