#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// What characters walk against in one building. The colliders go with it.
class SegmentCollider : public Component {
public:
    // Blocks that count against what the world bears.
    int Count = 0;
    bool HasAllBoxes = false;
    bool HasAllMeshes = false;

    bool IsComplete() const { return HasAllBoxes && HasAllMeshes; }
    // Stands at the building's origin from now on.
    void SetCollider(SceneObject& colliders, int count);
    void OnDestroy() override;

private:
    Handle<SceneObject> _colliderSceneObject;
};

}
