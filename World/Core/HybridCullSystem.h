#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Jobs/NativeQueue.h"
#include "World/Core/RenderGroupCullSystem.h"

namespace Nimb::Game {

// Shows and hides the scene objects of entities as the camera, the level of detail and the switches want it. It touches
// them only when something changes.
class HybridCullSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    using UpdateAfter = Types<RenderGroupCullSystem, RenderRadiusCullSystem>;
    explicit HybridCullSystem(const RenderMaskProvider& renderMask) : _renderMask(renderMask) {}

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    struct FoundChange {
        Entity Changed;
        bool IsActive = false;
    };

    void FindChanges(const NativeQueue<FoundChange>& changes) const;
    void FindChangesWithElement(const NativeQueue<FoundChange>& changes,
                                const NativeQueue<FoundChange>& elementChanges) const;
    SceneObject* FindSceneObject(Entity entity) const;
    void Show(const FoundChange& change) const;
    void ShowElement(const FoundChange& change) const;

    const RenderMaskProvider& _renderMask;
    EntityQuery _members, _membersWithElement;
};

}
