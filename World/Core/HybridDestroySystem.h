#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// Lets scene objects go, or switches them off, when their entities have gone.
class HybridDestroySystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // Notes the scene objects of entities that have the tag.
    template <class Tag, class Note>
    void Remember(const EntityQuery& tagged);
    void DestroySceneObjects();
    void DisableSceneObjects();

    EntityQuery _toAddDestroy, _toAddDisable, _toDestroy, _toDisable;
};

}
