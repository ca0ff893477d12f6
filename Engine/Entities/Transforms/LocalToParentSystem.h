#pragma once

#include "Engine/Entities/SystemGroup.h"

namespace Nimb::Engine {

// Places all children whose parent or own LocalToParent moved. Its job goes on after the update.
class EndFrameLocalToParentSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    EntityQuery _roots;
    EntityQueryDescription _placedChildren;
};

}
